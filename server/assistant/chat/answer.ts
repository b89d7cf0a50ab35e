import type { IntentResult } from '../../../contract/intent.ts';
import { dangerIn, isCry } from '../../../src/understand/danger/danger.ts';
import { needIn } from '../../../src/understand/danger/need.ts';
import { parseOpenCommand, suggestNavFromChat } from '../../../src/understand/navEntries.ts';
import { timeAlone } from '../../../src/understand/timeAlone.ts';
import { matchReminders } from '../../../src/understand/titleMatch.ts';
import { isNo, isYes } from '../../../src/understand/yesOrNo.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { bookOf } from '../../ledger/seeds.ts';
import type { Message } from '../../model/service.ts';
import { openReminders } from '../../reminders/list.ts';
import type { Services } from '../../services.ts';
import { goOnFrom } from '../../understanding/goingOn.ts';
import { understandFor } from '../../understanding/household.ts';
import { keepsShop, praises } from '../../understanding/readers/places.ts';
import {
  nearnessToTalk,
  type Reply,
  replyTo,
  type Said,
  saysInDanger,
  topicSpokenOf,
} from '../talk/reply.ts';
import type { Language } from '../talk/topics.ts';
import { actionFor, type ChatAction } from './actions.ts';
import {
  asksBack,
  type Closeness,
  closenessTo,
  tabooIn,
  whatSheKnows,
  withoutHerName,
} from './closeness.ts';
import { figuresFor } from './figures.ts';
import { answerTaste, type PendingTaste, placeFor } from './places.ts';
import { type PendingEntry, putRight } from './putRight.ts';
import { inLanguage } from './wording.ts';

export interface ChatQuestion {
  text: string;
  /** What was said before, oldest first. */
  history: readonly Message[];
  lang: Language;
  /** The card that waits. */
  pending?: PendingTaste | PendingEntry | null;
  /** "shop" while that book is open. */
  scope?: string;
}

/**
 * What she answers: a card, figures of the ledger, where the home page has a card for it, or words; free
 * talk may be left to a language model.
 */
export type ChatAnswer =
  | { kind: 'action'; action: ChatAction }
  | { kind: 'figures'; text: string }
  | { kind: 'home'; text: string }
  | { kind: 'words'; text: string }
  | { kind: 'free'; close: Closeness };

/** What the home page has a card for and the talk has not. */
const AT_HOME: readonly IntentResult['intent'][] = [
  'record',
  'reminder',
  'asset',
  'relay',
  'goal',
  'correct',
  'query',
  'help',
  'budget',
];

/** What the home page looks up in the world. */
const LOOKED_UP: readonly IntentResult['intent'][] = ['info', 'quote'];

/** Tells of something that was paid, not of a present. */
const PAYS = /买|付|充值|[交花退]了|\b(?:bought|paid|returned|spent|got|ordered)\b/i;

/** As many as the home page looks at. */
const MOST_REMINDERS = 50;

/** Wants to know, or tells, a figure. */
const ASKS_FOR_FIGURES =
  /\d|多少|几|哪|吗|总共|一共|[?？]|\b(?:how|what|when|which|total|show|list)\b/i;

/** So near to what people say when they just talk, a line is nothing else. */
const SURELY_TALK = 0.85;

export async function answer(
  { db, settings }: Services,
  user: User,
  question: ChatQuestion,
): Promise<ChatAnswer> {
  const { lang, pending } = question;
  const helping = (): ChatAnswer => ({ kind: 'words', text: ownWords(question).text });
  const lately = saidByHer(question);
  // Nothing comes before somebody in danger.
  if (isCry(question.text) || saysInDanger(question.text, lately, lang)) return helping();
  const close = closenessTo(db, user, question.text);
  const text = withoutHerName(question.text, close.relation);
  const known = whatSheKnows(text, close, lang);
  if (known) return { kind: 'words', text: known };
  if (asksBack(text) && close.memories.length > 0) return { kind: 'free', close };
  if (needIn(text) || isYes(text) || isNo(text)) return { kind: 'free', close };
  const talk = nearnessToTalk(text, lang);
  const taste = pending?.kind === 'taste' && talk < SURELY_TALK && answerTaste(pending, text, lang);
  if (taste) return { kind: 'action', action: taste };

  const open = bookOf(question.scope);
  const before = by(question, 'user');
  const result =
    (await goOnFrom(db, user, before, text, open)) ??
    (await understandFor(db, user, text, undefined, open));
  const righted = pending?.kind === 'record' && (await putRight(db, user, pending, result, lang));
  if (righted) return { kind: 'action', action: righted };
  if (result.help?.tells) {
    const { title, steps } = result.help;
    return { kind: 'figures', text: [title, ...steps].join(inLanguage(lang, '；', '; ')) };
  }
  const say = (kind: 'words' | 'home', zh: string, en: string): ChatAnswer => ({
    kind,
    text: inLanguage(lang, zh, en),
  });
  if (timeAlone(text)) {
    return say(
      'words',
      '这个时间要提醒什么？连事一起说。',
      'What for? Say it together with the time.',
    );
  }
  const place = () => placeFor(db, user, text, lang);
  const action = keepsShop(text) ? place() : (actionFor(db, user, result, lang) ?? place());
  if (action) return { kind: 'action', action };
  if (/unknown|record/.test(result.intent) && dangerIn(text)) return helping();
  if (keepsShop(text)) {
    return say(
      'words',
      '好，是哪家？连名字说一遍，比如「记住阿兰面馆」。',
      'Gladly. Which one? Say it with its name: "Remember Blue Door Cafe".',
    );
  }
  if (LOOKED_UP.includes(result.intent)) {
    return hasSource(settings, result)
      ? say('home', '这个我在首页查得到。', 'That I can look up on the home page.')
      : say(
          'words',
          '外面的消息我这儿看不到，查不了。',
          "I can't see the outside world from here, sorry.",
        );
  }

  // 外婆生病了要花好多钱，好愁 asks for no sum.
  const isGrave = topicSpokenOf(text, lang)?.grave && !ASKS_FOR_FIGURES.test(text);
  if (talk >= SURELY_TALK || (isGrave && result.intent === 'query')) return { kind: 'free', close };
  const figures = await figuresFor(db, user, result, lang);
  if (figures) return { kind: 'figures', text: figures };
  if (result.record && !result.record.amount && !result.records) {
    return PAYS.test(text)
      ? say(
          'words',
          '多少钱？连数再说一遍，我就摆张卡出来。',
          "How much was it? Say it again with the sum, and I'll show you a card.",
        )
      : { kind: 'free', close };
  }
  const isTalk = praises(text) || isNews(db, user, result);
  if (isTalk || !AT_HOME.includes(result.intent)) return { kind: 'free', close };
  const page = parseOpenCommand(text);
  // Under these words the talk offers the page itself.
  if (page && page === suggestNavFromChat(text)) {
    return say('words', '在这儿，点开就是。', 'Here it is, one tap away.');
  }
  if (result.help && result.correct) {
    return say(
      'home',
      '我带你去那一笔，「作废」就在下面。',
      'I will take you to that entry. "Void" is right under it.',
    );
  }
  // Beside an entry, the way out is only one of the things it may be.
  if (result.help && !result.record) {
    const { title } = result.help;
    return say(
      'home',
      `「${title}」，首页那张卡带你去。`,
      `${title}: the card on the home page leads there.`,
    );
  }
  return say(
    'home',
    '这件事首页有张卡，看清楚了再点头。',
    'There is a card for that on the home page, so you can look before you nod.',
  );
}

/** Whether this server has anywhere to look up what is asked for. */
function hasSource({ news, quotes }: Services['settings'], { intent, info }: IntentResult) {
  if (intent === 'quote') return Boolean(quotes);
  const topics =
    info?.topic === 'tech' || info?.topic === 'finance' ? [news[info.topic]] : Object.values(news);
  return topics.some((feeds) => feeds.length > 0);
}

/** Whether somebody tells what they have done and nobody had asked to be reminded of it. */
function isNews(db: Database, user: User, { reminder }: IntentResult): boolean {
  if (reminder?.action !== 'done') return false;
  const open = openReminders(db, user, { pageSize: MOST_REMINDERS });
  return matchReminders(open, reminder.target_hint).length === 0;
}

const by = ({ history }: ChatQuestion, role: Message['role']) =>
  history.filter((turn) => turn.role === role).map(({ content }) => content);

export const saidByHer = (question: ChatQuestion) => by(question, 'assistant');

/** What she says by herself to a line of free talk, and as little as may be of what is taboo. */
export function ownWords(question: ChatQuestion, close?: Closeness): Reply {
  const { text, lang } = question;
  const said: Said = {
    line: close ? withoutHerName(text, close.relation) : text,
    before: by(question, 'user').at(-1),
    lately: saidByHer(question),
    isTaboo: close && tabooIn(close.relation),
  };
  return replyTo(said, lang);
}
