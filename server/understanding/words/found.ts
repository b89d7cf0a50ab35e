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
