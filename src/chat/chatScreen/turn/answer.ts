import type { ChatPending, ChatQuestion, ChatReply } from '../../../../contract/assistant';
import { pause } from '../../../core/pause';
import { getLocale, t } from '../../../i18n/i18n';
import { isCry } from '../../../understand/danger/danger';
import { helpWords } from '../../../understand/danger/helpWords';
import { respond } from '../../../understand/persona';
import { filterByContext } from '../../../understand/replyFilter';
import { chatReply, soundsLikeLedger } from '../../../understand/smallTalk';
import { loadAiCloudConsent } from '../../cloudConsent';
import { recentTurns } from '../../log/chatLog';
import { chatQuestion, chatWithPemmo } from '../../service';
import { chatStream } from '../../stream';
import { type ChatAct, FRESH_MS } from '../cards/act';
import type { Chat, ChatMessage } from '../chat';
import { proposed } from './proposal';
import type { Said } from './turns';

/** What she answers, with what goes under her last bubble. */
export interface Answer
  extends Pick<ChatMessage, 'act' | 'note' | 'cards' | 'cloud' | 'psyche' | 'atHome'> {
  text: string;
  /** One bubble, because the user has seen it grow as one. */
  whole?: boolean;
}

/** How many questions of the log the server hears of at first. */
const TURNS_AT_FIRST = 8;

/** Who is in danger waits no longer for the server. */
const HELP_MS = 4_000;

/** Has the server answer a line or, where it may not or can't, the phone itself. */
export async function answerTo(chat: Chat, said: Said, isCurrent: () => boolean): Promise<Answer> {
  if (await loadAiCloudConsent()) {
    let waits = true;
    const isWanted = () => waits && isCurrent();
    try {
      const hers = fromServer(chat, said, isWanted);
      return await (isCry(said.line) ? Promise.race([hers, tooLate()]) : hers);
    } catch {
      // Whatever went wrong there, she answers.
    } finally {
      waits = false;
      if (isCurrent()) chat.turns.typewriter.resetTypewriter();
    }
  }
  const help = helpWords(said.line);
  if (help) return { text: help };
  if (soundsLikeLedger(said.line)) return { text: t('chat.offlineBiz'), atHome: true };
  const written = await respond(said.line);
  if (written) return { text: filterByContext(written, false) };
  if (isCurrent()) chat.tell(t('chat.offlineNoModel'));
  return { text: chatReply(said.line) };
}

async function tooLate(): Promise<never> {
  await pause(HELP_MS);
  throw new Error('too late');
}

async function fromServer(chat: Chat, said: Said, isCurrent: () => boolean): Promise<Answer> {
  const { store } = chat;
  if (store.getState().history.length === 0) {
    const about = await recentTurns(TURNS_AT_FIRST, store.getState().topic);
    // Who turns to something new still talks with the same one.
    const history = about.length > 0 ? about : await recentTurns(TURNS_AT_FIRST);
    if (isCurrent()) store.setState({ history });
  }
  const { history, messages } = store.getState();
  // An older card still waits when a newer one has got its answer, and would take any line for that.
  const newest = messages.findLast(({ act }) => act?.action.kind === 'taste')?.act;
  const taste = newest?.state === 'pending' ? newest : undefined;
  const question = chatQuestion(
    said.line,
    history,
    getLocale(),
    pendingOf(taste) ?? entryOffered(messages),
  );
  const { streamed = false, ...reply } = await streamReply(chat, question, isCurrent);
  if (isCurrent()) await chat.turns.typewriter.waitTypewriter();

  const words = reply.reply?.trim();
  const answer: Answer = {
    text: words || chatReply(said.line),
    whole: streamed,
    cloud: true,
    cards: reply.cards?.length ? reply.cards : undefined,
    psyche: reply.psyche?.on === 1,
    atHome: reply.at_home === true,
  };
  const offer =
    reply.action && (await proposed(chat, reply.action, said, taste?.praise, isCurrent));
  if (offer) return { ...answer, ...offer };
  return words ? { ...answer, text: filterByContext(words, Boolean(reply.facts)) } : answer;
}

/** The entry that was offered last and isn't stored, also when its time has run out. */
function entryOffered(messages: readonly ChatMessage[]): ChatPending | undefined {
  const { at = 0, act } = messages.findLast((message) => message.act) ?? {};
  const isOffered = act?.state === 'pending' || act?.state === 'expired';
  if (!isOffered || act.action.kind !== 'record' || Date.now() - at > FRESH_MS) return undefined;
  const { client_key, draft } = act.action;
  return { kind: 'record', client_key, draft };
}

function pendingOf(taste: ChatAct | undefined): ChatPending | undefined {
  if (taste?.action.kind !== 'taste') return undefined;
  const { record_id, stage, shop_name, shop_city } = taste.action.draft;
  return {
    kind: 'taste',
    record_id,
    stage,
    shop_name: shop_name ?? null,
    shop_city: shop_city ?? null,
  };
}

/** Her reply as she types it; where that breaks off, she is asked for the whole of it. */
async function streamReply(
  { say, turns }: Chat,
  question: ChatQuestion,
  isCurrent: () => boolean,
): Promise<ChatReply & { streamed?: boolean }> {
  const { feedTypewriter, resetTypewriter } = turns.typewriter;
  const result = await chatStream(question, {
    onDelta: (piece) => isCurrent() && feedTypewriter(piece),
    onCorrection: (text) => say({ role: 'assistant', text, correction: true }),
  });
  switch (result.mode) {
    case 'stream':
      return { ...result, reply: result.full, streamed: true };
    case 'final':
      return { reply: result.reply };
    case 'action':
      return { reply: result.say, action: result.action };
    default:
      if (isCurrent()) resetTypewriter();
      return chatWithPemmo(question);
  }
}
