import type { IntentResult } from '../../contract/intent.ts';
import { isChinese } from '../../src/understand/traditional.ts';
import { withoutTimes } from './days/when.ts';
import { figuresIn } from './sums/englishFigures.ts';
import { englishSumsIn } from './sums/englishSums.ts';
import { isAmount } from './sums/numbers.ts';
import { type Sum, sumsIn, toldIn } from './sums/sums.ts';
import { inOneWording } from './wording/wording.ts';
import type { Found } from './words/found.ts';
import { withoutNumberedNames } from './words/words.ts';

/** A sentence with what several readers want to know of it. */
export interface Line {
  /** As it came. */
  text: string;
  /** In the one wording that the readers know. */
  said: string;
  /** The same with blanks for days and hours, whose numbers are no money. */
  timeless: string;
  sums: readonly Sum[];
  /** The wall clock, "YYYY-MM-DD HH:MM:SS". */
  now: string;
  today: string;
  /** What the members of the family are called. */
  people: readonly string[];
}

export type Answer = Omit<IntentResult, 'text'>;

/** Understands one kind of sentence; null for all others. */
export type Reader = (line: Line) => Answer | null;

/** The sums among words of a sentence, which are read as its language has it. */
export const sumsOf = (words: string, sentence: string) =>
  isChinese(sentence) ? sumsIn(words) : englishSumsIn(words);

/** The numbers among words of a sentence, with what the words beside them say that they stand for. */
export const numbersOf = (words: string, sentence: string) =>
  isChinese(sentence) ? toldIn(words) : figuresIn(words);

/** The sums among them, also those that were not paid, such as an old price. */
export const amountsOf = (words: string, sentence: string): Found[] =>
  numbersOf(words, sentence).filter(isAmount);

/** A sentence in one wording, with blanks for days and hours. */
export function timelessOf(said: string, today: string): string {
  // The 1点 of 1点点 is no hour.
  const named = withoutNumberedNames(said);
  const open = withoutTimes(named, today);
  const isTime = (at: number) => open[at] === ' ' && named[at] !== ' ';
  return said.replace(/./gs, (char, at: number) => (isTime(at) ? ' ' : char));
}

export function lineOf(text: string, { now, people }: Pick<Line, 'now' | 'people'>): Line {
  const said = inOneWording(text);
  const today = now.slice(0, 10);
  const timeless = timelessOf(said, today);
  return {
    text,
    said,
    timeless,
    sums: sumsOf(timeless, text),
    now,
    today,
    people,
  };
}
