import { type EntryType, topicsIn } from './words.ts';

/**
 * What a sentence is about: of the stretches between words that tell nothing of it, the first that
 * names a thing, or else the longest.
 */
export function subjectBetween(text: string, around: RegExp): string | null {
  const pieces = text.split(around).map((piece = '') => piece.trim());
  const longest = pieces.reduce((best, piece) => (piece.length > best.length ? piece : best), '');
  const names = (type: EntryType) => (piece: string) => topicsIn(piece, type).length > 0;
  return (pieces.find(names('expense')) ?? pieces.find(names('income')) ?? longest) || null;
}

/** What may follow a known word within one name: 药费, 健身卡, coffee pods. */
const ADDED = /^(?:费用?|[钱卡票款课班店本子机块片粉液膏水油纸布袋盒架灯证]| [a-z]{3,}s\b)/i;

/** Words without what is said behind the thing that they name: phone bill of "phone bill went up". */
export function thingIn(words: string): string | null {
  const last = topicsIn(words, 'expense').at(-1) ?? topicsIn(words, 'income').at(-1);
  return last ? words.slice(0, last.end) + (ADDED.exec(words.slice(last.end)) ?? '') : null;
}
