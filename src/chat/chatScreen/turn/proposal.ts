import type { ActionKind, ProposedAction } from '../../../../contract/assistant';
import { fill, t } from '../../../i18n/i18n';
import { newClientKey } from '../../../ledger/clientKeys';
import { isDirectRecordOn } from '../../directRecord';
import type { ChatAction } from '../../service';
import { type ChatAct, categoryOf, UNDO_MS, waitUntil } from '../cards/act';
import { bookOf, carryOut, createProposed, recordedNote } from '../cards/carryOut';
import { withAccount } from '../cards/paidFrom';
import type { Chat, ChatHost } from '../chat';
import type { Answer } from './answer';
import type { Said } from './turns';

const KINDS: readonly string[] = [
  'record',
  'reminder',
  'place',
  'asset',
  'taste',
] satisfies ActionKind[];

/** A clear request to record something, in front of what it is. */
const RECORD_PHRASE = /(?:^|[\s，,。])(?:记一笔|记上|帮我记|给我记|记一下)|^record\s/i;

type Offer = Pick<Answer, 'act' | 'note' | 'atHome'> & { text?: string };

/**
 * The card for what the server proposes; undefined when this app doesn't know such a thing. What the
 * user has asked for clearly enough is stored at once.
 */
export async function proposed(
  chat: Chat,
  { kind, draft, client_key, ttl }: ProposedAction,
  said: Said,
  praise: string | undefined,
  isCurrent: () => boolean,
): Promise<Offer | undefined> {
  const { host } = chat;
  if (!KINDS.includes(kind) || !draft) return undefined;
  const righted = client_key && putRight(chat, client_key, draft);
  if (righted) return righted;
  const action = { kind, draft, client_key: client_key || newClientKey() } as ChatAction;
  if (action.kind === 'record') action.draft = await withAccount(action.draft, said.line);
  const waiting = (): ChatAct => ({ action, state: 'pending', deadline: waitUntil(ttl) });

  if (action.kind === 'taste') {
    const { stage, rating, shop_name } = action.draft;
    const act = { ...waiting(), deadline: waitUntil(ttl, 120), praise: praise ?? said.shown };
    return stage === 'rating' && rating && shop_name ? rated(host, act) : { act };
  }

  // What the user no longer sees may not be stored without a word.
  const direct =
    action.kind === 'record' &&
    said.by === 'text' &&
    RECORD_PHRASE.test(said.line) &&
    bookOf(action.draft) === 'home' &&
    isCurrent() &&
    (await isDirectRecordOn());
  if (!direct) return { act: waiting() };
  try {
    const { id } = await createProposed(action);
    host.onChanged();
    const { draft: entry } = action;
    return {
      text: fill(t('chat.act.autoSay'), {
        c: categoryOf(entry),
        a: Number(entry.amount).toFixed(2),
      }),
      act: { action, state: 'auto', deadline: Date.now() + UNDO_MS, recordId: id },
      note: recordedNote(entry),
    };
  } catch {
    // The same card by hand: it has the same key.
    return { act: waiting() };
  }
}

/** Has the card with a key offer what a correction made of it; undefined when there is no such card. */
function putRight({ store, cards }: Chat, key: string, draft: object): Offer | undefined {
  const card = store.getState().messages.find(({ act }) => act?.action.client_key === key);
  switch (card?.act?.state) {
    case 'pending':
    case 'expired':
      cards.offerAgain(card.id, draft);
      return {};
    case 'auto':
    case 'done':
      return { text: t('chat.act.rightedLate'), atHome: true };
    default:
      return undefined;
  }
}

/** The user has told shop and stars already. */
async function rated(host: ChatHost, act: ChatAct): Promise<Offer> {
  try {
    const note = await carryOut(act, { line: '', onReminder() {} });
    host.onChanged();
    return { act: { ...act, state: 'done' }, note };
  } catch {
    return { act: { ...act, state: 'failed' } };
  }
}
