import { topicsIn } from './words.ts';

/**
 * What a sentence is about: of the stretches between words that tell nothing of it, the first that
 * names a thing, or else the longest.
 */
export function subjectBetween(text: string, around: RegExp): string | null {
  const pieces = text.split(around).map((piece = '') => piece.trim());
  const longest = pieces.reduce((best, piece) => (piece.length > best.length ? piece : best), '');
  const named = pieces.find((piece) => topicsIn(piece, 'expense').length > 0);
  return (named ?? longest) || null;
}
