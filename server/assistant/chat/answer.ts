import type { IntentResult } from '../../../src/understand/intent.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import type { Message } from '../../model/service.ts';
import { understandFor } from '../../understanding/household.ts';
import { dangerIn, nearnessToTalk, replyTo, type Said } from '../talk/reply.ts';
import type { Language } from '../talk/topics.ts';
import { actionFor, type ChatAction } from './actions.ts';
import { figuresFor } from './figures.ts';
import { answerTaste, keepsShop, type PendingTaste, placeFor, praises } from './places.ts';
import { inLanguage } from './wording.ts';

export interface ChatQuestion {
  text: string;
  /** What was said before, oldest first. */
  history: readonly Message[];
  lang: Language;
  pending?: PendingTaste | null;
}

/** What she answers: a card, figures of the ledger, or words; free talk may be left to a language model. */
export type ChatAnswer =
  | { kind: 'action'; action: ChatAction }
  | { kind: 'figures'; text: string }
  | { kind: 'words'; text: string }
  | { kind: 'free' };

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

/** So near to what people say when they just talk, a line is nothing else. */
const SURELY_TALK = 0.85;
/** So near, it is talk rather than a question to which the ledger has no answer. */
const LIKELY_TALK = 0.5;

export function answer(db: Database, user: User, question: ChatQuestion): ChatAnswer {
  const { text, lang, pending } = question;
  // Nothing comes before somebody in danger.
  if (dangerIn(text, lang)) return { kind: 'words', text: ownWords(question) };
  const talk = nearnessToTalk(text, lang);
  const taste = pending && talk < SURELY_TALK && answerTaste(pending, text, lang);
  if (taste) return { kind: 'action', action: taste };

  const result = understandFor(db, user, text);
  const place = () => placeFor(db, user, text, lang);
  const action = keepsShop(text) ? place() : (actionFor(result, lang) ?? place());
  if (action) return { kind: 'action', action };
  const say = (zh: string, en: string): ChatAnswer => ({
    kind: 'words',
    text: inLanguage(lang, zh, en),
  });
  if (keepsShop(text)) {
    return say(
      '好，是哪家？连名字说一遍，比如「记住阿兰面馆」。',
      'Gladly. Which one? Say it with its name: "Remember Blue Door Cafe".',
    );
  }
  if (LOOKED_UP.includes(result.intent)) {
    return say(
      '这个我在首页查得到，回去问我一句。',
      'That I can look up on the home page. Ask me there.',
    );
  }

  if (talk >= SURELY_TALK) return { kind: 'free' };
  const figures = figuresFor(db, user, result, lang);
  if (figures && (figures.found || talk < LIKELY_TALK))
    return { kind: 'figures', text: figures.text };
  const justTalks = talk >= LIKELY_TALK || praises(text);
  if (justTalks || !AT_HOME.includes(result.intent)) return { kind: 'free' };
  return say(
    '这句你回首页跟我说，那边有张卡，看清楚了再点头。',
    'Say that to me on the home page: there I have a card for it, and you can look before you nod.',
  );
}

/** What she says by herself to a line of free talk. */
export function ownWords({ text, history, lang }: ChatQuestion): string {
  const by = (role: Message['role']) => history.filter((turn) => turn.role === role);
  const said: Said = {
    line: text,
    before: by('user').at(-1)?.content,
    lately: by('assistant').map(({ content }) => content),
  };
  return replyTo(said, lang);
}
