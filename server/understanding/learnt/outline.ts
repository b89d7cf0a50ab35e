import { findPeriod } from '../days/periods.ts';
import { isAhead } from '../days/when.ts';
import type { Line } from '../line.ts';
import { type Topic, topicsIn } from '../words/words.ts';
import { wordPieces } from './wordPieces.ts';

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
function outlineOf({ said, timeless, sums, today }: Line): string {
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

/** The pieces by which kinds of sentences are told apart: those of the outline, and the words that were said. */
export function piecesOf(line: Line): Set<string> {
  const { said } = line;
  const outline = outlineOf(line);
  const text = `^${outline}$`;
  const pieces = new Set(wordPieces(said));
  for (let at = 0; at < text.length; at++) {
    for (let size = 1; size <= LONGEST_PIECE && at + size <= text.length; size++) {
      pieces.add(text.slice(at, at + size));
    }
  }
  const words = outline.match(/[a-z']+|[ⒶⓄⓂⓃⓉⒼⓋⒺ]/g) ?? [];
  for (const [i, word] of words.entries()) {
    pieces.add(`${word} `).add(`${words[i - 1] ?? '^'} ${word} `);
  }
  return pieces;
}
