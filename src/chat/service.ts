import type {
  ActionKind,
  ChatPending,
  ChatQuestion,
  ChatReply,
  ChatTurn,
  Drafts,
} from '../../contract/assistant';
import { request } from '../core/net/client';
import { getLocale, type Locale } from '../i18n/i18n';
import { scopeOf } from '../ledger/book';

/** Something that the chat offers to do. Nothing of it is stored before the user agrees. */
export type ChatAction = {
  [Kind in ActionKind]: { kind: Kind; draft: Drafts[Kind]; client_key: string };
}[ActionKind];

const MOST_TURNS = 16;

/** What both ways to ask for a reply send. */
export const chatQuestion = (
  text: string,
  history: readonly ChatTurn[],
  lang: Locale,
  pending?: ChatPending,
): ChatQuestion => ({
  text,
  history: history.slice(-MOST_TURNS),
  lang,
  ...(pending && { pending }),
  scope: scopeOf(),
});

/** Her whole reply to a line at once; fails with `ApiError`. */
export const chatWithPemmo = (question: ChatQuestion) =>
  request('POST /ai/chat', { body: question }) as Promise<ChatReply>;

/** What she says first today; null when she has nothing to say. Fails with `ApiError`. */
export async function fetchOpening(): Promise<string | null> {
  const opening = await request('GET /ai/opening', { query: { lang: getLocale() } });
  const say = opening?.say;
  return typeof say === 'string' && say ? say : null;
}

/** Only the vote travels, not what it is about. */
export const submitChatSat = (vote: 'up' | 'down') =>
  request('POST /ai/chat/sat', { body: { vote } });
