/*
 * Turns the status and creation time of an inbox item into a StateLine.
 */
import type { InboxItem } from '../../../contract/cases';
import { useT } from '../../i18n/i18n';
import { StateLine } from '../task/StateLine';

/**
 * Parsing, confirmed and executing share one label, so the steps in between look alike. A status
 * without an entry gets the pending label, yet isn't marked as waiting.
 */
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

/** What has become of a sentence, and when it was said. */
export function ItemState({ item: { status, created_at } }: { item: InboxItem }) {
  const t = useT();
  return (
    <StateLine
      state={t(LABELS[status] ?? 'sh2.inbox.stPending')}
      waits={status === 'needs_confirm' || status === 'failed'}
      when={created_at.slice(5, 16)}
    />
  );
}
