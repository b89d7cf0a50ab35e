import type { Line } from '../line.ts';
import { findPeriod } from '../periods.ts';
import { isAhead } from '../when.ts';
import { type Topic, topicsIn } from '../words.ts';
import { CUES } from './cues.ts';

/** What stands in an outline for sums, other numbers, days and hours, things, and shops and the like. */
const SUM = 'Ⓜ';
const NUMBER = 'Ⓝ';
const TIME = 'Ⓣ';
const THING = 'Ⓖ';
const PLACE = 'Ⓥ';
const INCOME = 'Ⓔ';
/** In front of a sentence that speaks of a day to come, or of one that is over. */
const AHEAD = 'Ⓐ';
const OVER = 'Ⓞ';

/** How a sentence is built, whatever it speaks of: 昨天打车38 and 昨天买菜 20 are both 昨ⓉⒼⓂ. */
export function outlineOf({ said, timeless, sums, today }: Line): string {
  const isTime = (at: number) => timeless[at] === ' ' && said[at] !== ' ';
  const marks = said
    .toLowerCase()
    .split('')
    // 明天 and 昨天 tell much: the first character of a time stays.
    .map((char, at) => (isTime(at) && isTime(at - 1) ? TIME : char));
  const mark = ({ at, end }: { at: number; end: number }, sign: string) =>
    marks.fill(sign, at, end);
  const [spentOn, earnedBy] = [topicsIn(timeless, 'expense'), topicsIn(timeless, 'income')];
  const isIn = (others: Topic[], { at, end }: Topic) =>
    others.some((other) => other.at <= at && other.end >= end);
  // 房租 and 红包 are paid and received: such words stay.
  for (const topic of spentOn) {
    if (!isIn(earnedBy, topic)) mark(topic, topic.isVague ? PLACE : THING);
  }
  for (const topic of earnedBy) if (!isIn(spentOn, topic)) mark(topic, INCOME);
  for (const sum of sums) mark(sum, SUM);
  const day = findPeriod(said, today, 'past');
  const when = isAhead(said, today) ? AHEAD : day && day.to < today ? OVER : '';
  return when
    .concat(marks.join(''))
    .replace(/([ⓂⓉⒼⓋⒺ])\1+/g, '$1')
    .replace(/\d+(?:\.\d+)?/g, NUMBER)
    .replace(/\s+/g, ' ');
}

const LONGEST_PIECE = 3;
/** A cue counts as much as so many pieces. */
const CUE_WEIGHT = 3;

/** The pieces of an outline by which kinds of sentences are told apart: up to four characters or two words. */
export function piecesOf(outline: string, said: string): Set<string> {
  const text = `^${outline}$`;
  const pieces = new Set<string>();
  for (let at = 0; at < text.length; at++) {
    for (let size = 1; size <= LONGEST_PIECE && at + size <= text.length; size++) {
      pieces.add(text.slice(at, at + size));
    }
  }
  const words = outline.match(/[a-z']+|[ⒶⓄⓂⓃⓉⒼⓋⒺ]/g) ?? [];
  for (const [i, word] of words.entries()) {
    pieces.add(`${word} `).add(`${words[i - 1] ?? '^'} ${word} `);
  }
  CUES.forEach((cue, i) => {
    if (cue.test(said)) for (let n = 0; n < CUE_WEIGHT; n++) pieces.add(`cue ${i} ${n}`);
  });
  return pieces;
}
