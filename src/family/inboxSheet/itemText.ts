/** The keys of what is said of an item's state. */
const LABELS: Readonly<Record<string, string>> = {
  captured: 'sh2.inbox.stCaptured',
  parsing: 'sh2.inbox.stParsing',
  needs_confirm: 'sh2.inbox.stPending',
  confirmed: 'sh2.inbox.stParsing',
  executing: 'sh2.inbox.stParsing',
  done: 'sh2.inbox.stDone',
  failed: 'sh2.inbox.stFailed',
  cancelled: 'sh2.inbox.stCancelled',
};

export const labelOf = (status: string) => LABELS[status] ?? 'sh2.inbox.stPending';

/** Whether an item waits for somebody at home. */
export const isWaiting = (status: string) => status === 'needs_confirm' || status === 'failed';
