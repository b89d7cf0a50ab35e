import type { Line } from '../line.ts';
import { isAhead } from '../when.ts';
import { topicsIn } from '../words.ts';

/** What stands in an outline for sums, other numbers, days and hours, things, and shops and the like. */
const SUM = 'Ⓜ';
const NUMBER = 'Ⓝ';
const TIME = 'Ⓣ';
const THING = 'Ⓖ';
const PLACE = 'Ⓥ';
/** In front of a sentence that speaks of a day to come. */
const AHEAD = 'Ⓐ';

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
  for (const topic of topicsIn(timeless, 'expense')) mark(topic, topic.isVague ? PLACE : THING);
  for (const sum of sums) mark(sum, SUM);
  return (isAhead(said, today) ? AHEAD : '')
    .concat(marks.join(''))
    .replace(/([ⓂⓉⒼⓋ])\1+/g, '$1')
    .replace(/\d+(?:\.\d+)?/g, NUMBER)
    .replace(/\s+/g, ' ');
}

const LONGEST_PIECE = 3;

/** The pieces of an outline by which kinds of sentences are told apart: up to four characters or two words. */
export function piecesOf(outline: string): Set<string> {
  const text = `^${outline}$`;
  const pieces = new Set<string>();
  for (let at = 0; at < text.length; at++) {
    for (let size = 1; size <= LONGEST_PIECE && at + size <= text.length; size++) {
      pieces.add(text.slice(at, at + size));
    }
  }
  const words = outline.match(/[a-z']+|[ⒶⓂⓃⓉⒼⓋ]/g) ?? [];
  for (const [i, word] of words.entries()) {
    pieces.add(`${word} `).add(`${words[i - 1] ?? '^'} ${word} `);
  }
  return pieces;
}
