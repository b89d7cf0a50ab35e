/** The written examples that sentences are understood by. */
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import path from 'node:path';

const FOLDER = path.join(import.meta.dirname, '../server/understanding/learnt/examples');

/** The files that each classifier learns from. */
export const LEARNT_FROM = {
  numbers: ['sums.txt'],
  kinds: ['entries.txt', 'requests.txt', 'sums.txt'],
  categories: ['entries.txt', 'requests.txt'],
};
export type Learnt = keyof typeof LEARNT_FROM;

const textOf = (file: string) => readFileSync(path.join(FOLDER, file), 'utf8');
const linesOf = (file: string) => textOf(file).split('\n').filter(Boolean);

/** Changes with the examples of a classifier. */
export function examplesMark(name: Learnt): string {
  const hash = createHash('sha256');
  for (const file of LEARNT_FROM[name]) hash.update(textOf(file));
  return hash.digest('hex').slice(0, 16);
}

export interface Example {
  said: string;
  kind: string;
  /** Of an entry, where it is known. */
  category: string | undefined;
}

/** Examples stand under headings: "[sum]", "[spent 餐饮]". */
export function labelledExamples(): Example[] {
  return LEARNT_FROM.categories.flatMap((file) => {
    let [kind = '', category]: (string | undefined)[] = [];
    return linesOf(file).flatMap((said) => {
      const heading = /^\[(.+)\]$/.exec(said)?.[1];
      if (heading) [kind = '', category] = heading.split(' ');
      return heading ? [] : [{ said, kind, category }];
    });
  });
}

/** Those with sums tell of entries, too, unless money went both ways. */
export const entriesWithSums = (): Example[] =>
  examplesWithSums().flatMap(({ said, sums }) => {
    const signs = new Set(sums.map(Math.sign));
    return signs.size === 1
      ? [{ said, kind: signs.has(-1) ? 'spent' : 'earned', category: undefined }]
      : [];
  });

/** Sentences with what was spent and what came in: 学生价29.9一张，两张 || -59.8. */
export const examplesWithSums = () =>
  LEARNT_FROM.numbers.flatMap(linesOf).map((example) => {
    const [said = '', sums = ''] = example.split(' || ');
    return { said, sums: sums.split(' ').map(Number) };
  });
