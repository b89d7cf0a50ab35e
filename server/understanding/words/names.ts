import { wordFinder, wordsOf } from './vocabulary.ts';

/** Names that speak of a day and mean none: 疯狂星期四, 明日方舟. */
const ofDays = wordFinder(
  new Map(wordsOf('names.txt').filter(([, heading]) => heading === '名字里的日子')),
);

/** Stand for names while the words around them are changed. */
const FIRST_SIGN = 0xe100;

/** Changes the words of a text, but for such names in it. */
export function exceptNames(text: string, change: (words: string) => string): string {
  const names = ofDays(text);
  if (names.length === 0) return change(text);
  const signOf = (i: number) => String.fromCharCode(FIRST_SIGN + i);
  const open = names.reduceRight(
    (rest, { at, end }, i) => rest.slice(0, at) + signOf(i) + rest.slice(end),
    text,
  );
  return names.reduce(
    (rest, { at, end }, i) => rest.replace(signOf(i), text.slice(at, end)),
    change(open),
  );
}
