/** A stretch of a text that a reader found something in. */
export interface Found {
  at: number;
  end: number;
}

/** A text with blanks in place of a stretch, so that nothing runs together and nothing moves. */
export const without = (text: string, { at, end }: Found) =>
  text.slice(0, at) + ' '.repeat(end - at) + text.slice(end);

/** The first place in a text that a pattern fits. */
export function find(pattern: RegExp, text: string): Found | null {
  const match = pattern.exec(text);
  return match && { at: match.index, end: match.index + match[0].length };
}

/** Finds the next of something in a text. */
export type Find = (text: string) => Found | null;

/** The text is read anew for each of them, so one of nothing but days would take long. */
const MOST_FOUND = 20;

/** All of something that a text holds, in the order in which it is found; what was found is gone for the next. */
export function findAll(text: string, findNext: Find): Found[] {
  const all: Found[] = [];
  let rest = text;
  while (all.length < MOST_FOUND) {
    const found = findNext(rest);
    if (!found) break;
    all.push(found);
    rest = without(rest, found);
  }
  return all;
}

/** A text with blanks for all of something that it holds. */
export const withoutAll = (text: string, findNext: Find) =>
  findAll(text, findNext).reduce(without, text);
