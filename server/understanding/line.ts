import type { IntentResult } from '../../src/understand/intent.ts';
import { inOneWording } from './wording.ts';

/** A sentence with what is needed to understand it. */
export interface Line {
  /** As it came. */
  text: string;
  /** In the one wording that the readers know. */
  said: string;
  /** The wall clock, "YYYY-MM-DD HH:MM:SS". */
  now: string;
  today: string;
  /** What the members of the family are called. */
  people: readonly string[];
}

export type Answer = Omit<IntentResult, 'text'>;

/** Understands one kind of sentence; null for all others. */
export type Reader = (line: Line) => Answer | null;

export function lineOf(text: string, { now, people }: Pick<Line, 'now' | 'people'>): Line {
  return { text, said: inOneWording(text), now, today: now.slice(0, 10), people };
}

/** A text without a stretch of it, which leaves blanks, so that nothing runs together or moves. */
export const without = (text: string, { at, end }: { at: number; end: number }) =>
  text.slice(0, at) + ' '.repeat(end - at) + text.slice(end);
