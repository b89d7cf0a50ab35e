import { maybeDone } from '../core/net/apiError';
import { loadUid } from '../core/net/session';
import { createKept, type Kept, parseMap } from '../core/store/kept';
import { fetchKnownKeys } from '../data/imports';
import { fill, t } from '../i18n/i18n';
import { actionClientKey, clearActionKey, resumeActionKey } from './clientKeys';

/** A payment that was sent and never answered: it may be booked. */
interface Unanswered {
  /** What the user reads of it, such as its sum. */
  what: string;
  /** Its form was closed since: who pays now may mean another payment. */
  isOver: boolean;
  /** The next payment is refused with what became of this one, so the form needn't tell it. */
  isTold?: boolean;
  /** The question what became of it, while that runs. */
  asking?: Promise<string> | undefined;
}

const unanswered = new Map<string, Unanswered>();

/** The same by their actions, for when the app is closed before the answer comes. */
type Sent = Readonly<Record<string, { what: string; clientKey: string }>>;

let kept: { uid: number | null; sent: Kept<Sent>; isRecalled: Promise<void> } | undefined;

/** Knows again what the user had sent when the app was closed; gives where that is kept. */
async function recall(): Promise<Kept<Sent>> {
  const uid = await loadUid();
  if (kept?.uid !== uid) {
    const sent = createKept(`tbk.unanswered.${uid}`, parseMap<Sent[string]>);
    kept = { uid, sent, isRecalled: sent.read().then(resume, () => {}) };
  }
  const { sent, isRecalled } = kept;
  await isRecalled;
  return sent;
}

function resume(sent: Sent) {
  for (const [action, { what, clientKey }] of Object.entries(sent)) {
    if (unanswered.has(action)) continue;
    unanswered.set(action, { what, isOver: true });
    resumeActionKey(action, clientKey);
  }
}

/** It is known what became of a payment. */
function settle(action: string) {
  unanswered.delete(action);
  void kept?.sent.change(({ [action]: _settled, ...others }) => others).catch(() => {});
}

/**
 * Books a payment under the key of its action; one, though the user tries again after a lost answer.
 * `what` names it. When the one before may be booked and this is another, the server is asked first,
 * and what it has booked already makes this reject: the user has to see that before they pay more.
 */
export async function bookOnce<T>(
  action: string,
  what: string,
  send: (clientKey: string) => Promise<T>,
): Promise<T> {
  const sent = await recall();
  const before = unanswered.get(action);
  if (before && (before.isOver || before.what !== what)) {
    before.isTold = true;
    const booked = await askAfter(action, before).catch((error) => {
      before.isTold = false;
      throw error;
    });
    if (booked) throw new Error(booked);
  }
  const isRepeat = unanswered.has(action);
  unanswered.set(action, { what, isOver: false });
  const clientKey = actionClientKey(action);
  await sent.change((all) => ({ ...all, [action]: { what, clientKey } })).catch(() => {});
  try {
    const answer = await send(clientKey);
    clearActionKey(action);
    settle(action);
    return answer;
  } catch (error) {
    if (!isRepeat && !maybeDone(error)) settle(action);
    throw error;
  }
}

/** Tells that a form for payments opens: those from before are another's. */
export function noteNewForm(action: string): void {
  const before = unanswered.get(action);
  if (before) before.isOver = true;
}

/**
 * What the user should know of a payment from before the form, "" when there is nothing. Rejects when
 * the server doesn't say; the next payment then asks again.
 */
export async function bookedAfterAll(action: string): Promise<string> {
  await recall();
  const before = unanswered.get(action);
  if (!before?.isOver) return '';
  const booked = await askAfter(action, before);
  return before.isTold ? '' : booked;
}

/** Only a payment that is booked gives its key away: another may still be on its way. */
function askAfter(action: string, before: Unanswered): Promise<string> {
  const key = actionClientKey(action);
  before.asking ??= fetchKnownKeys([key])
    .then((known) => {
      settle(action);
      if (!known.has(key)) return '';
      clearActionKey(action);
      return fill(t('sh.common.bookedAfterAll'), { what: before.what });
    })
    .finally(() => {
      before.asking = undefined;
    });
  return before.asking;
}
