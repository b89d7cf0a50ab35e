import type { IntentResult } from '../../../src/understand/intent.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import type { Message } from '../../model/service.ts';
import { understandFor } from '../../understanding/household.ts';
import { dangerIn, replyTo, type Said } from '../talk/reply.ts';
import type { Language } from '../talk/topics.ts';
import { actionFor, type ChatAction } from './actions.ts';
import { figuresFor } from './figures.ts';
import { answerTaste, type PendingTaste, placeFor } from './places.ts';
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
  ...(['record', 'reminder', 'asset', 'relay', 'goal', 'correct', 'query'] as const),
  ...(['quote', 'info', 'help', 'budget'] as const),
];

export function answer(db: Database, user: User, question: ChatQuestion): ChatAnswer {
  const { text, lang, pending } = question;
  // Nothing comes before somebody in danger.
  if (dangerIn(text, lang)) return { kind: 'words', text: ownWords(question) };
  const taste = pending && answerTaste(pending, text, lang);
  if (taste) return { kind: 'action', action: taste };

  const result = understandFor(db, user, text);
  const action = actionFor(result, lang) ?? placeFor(db, user, text, lang);
  if (action) return { kind: 'action', action };
  const figures = figuresFor(db, user, result, lang);
  if (figures) return { kind: 'figures', text: figures };
  if (!AT_HOME.includes(result.intent)) return { kind: 'free' };
  return {
    kind: 'words',
    text: inLanguage(
      lang,
      '这句你回首页跟我说，那边有张卡，看清楚了再点头。',
      'Say that to me on the home page: there I have a card for it, and you can look before you nod.',
    ),
  };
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
