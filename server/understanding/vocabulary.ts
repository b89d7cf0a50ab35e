import { readFileSync } from 'node:fs';
import path from 'node:path';

/** The words of a file of the vocabulary, which stand under the names of their categories: "[餐饮]". */
export function wordsOf(file: string): [word: string, category: string][] {
  const text = readFileSync(path.join(import.meta.dirname, 'vocabulary', file), 'utf8');
  let category = '';
  return text.split('\n').flatMap((line) => {
    const heading = /^\[(.+)\]$/.exec(line)?.[1];
    category = heading ?? category;
    const words = heading ?? line;
    return words.split(',').flatMap((word) => (word.trim() ? [[word.trim(), category]] : []));
  });
}

interface FoundWord<Meaning> {
  /** As the vocabulary has it. */
  word: string;
  at: number;
  end: number;
  meaning: Meaning;
}

const CHINESE = /[一-龥]/;
const isLetter = (char = '') => /[a-z0-9é]/.test(char);

/**
 * Prepares a search for all the words that a text holds, in order. Of words that overlap the longest
 * counts: 买车厘子 speaks of 车厘子, not of 买车. English ones are whole words, in any number.
 */
export function wordFinder<Meaning>(meanings: ReadonlyMap<string, Meaning>) {
  const longest = { chinese: 0, english: 0 };
  for (const word of meanings.keys()) {
    const kind = CHINESE.test(word) ? 'chinese' : 'english';
    longest[kind] = Math.max(longest[kind], word.length);
  }

  function longestAt(text: string, at: number): FoundWord<Meaning> | null {
    const begins = isLetter(text[at]);
    const most = begins ? longest.english + 'es'.length : longest.chinese;
    for (let end = Math.min(text.length, at + most); end > at; end--) {
      const said = text.slice(at, end);
      const isEnglish = begins && !CHINESE.test(said);
      if (isEnglish && (isLetter(text[at - 1]) || isLetter(text[end]))) continue;
      for (const word of isEnglish ? inSingular(said) : [said]) {
        const meaning = meanings.get(word);
        if (meaning) return { word, at, end, meaning };
      }
    }
    return null;
  }

  return (text: string): FoundWord<Meaning>[] => {
    const lower = text.toLowerCase();
    const words: FoundWord<Meaning>[] = [];
    for (let at = 0; at < lower.length; at++) {
      const word = longestAt(lower, at);
      const last = words.at(-1);
      const overlaps = word && last && at < last.end;
      if (!word || (overlaps && word.end - at <= last.end - last.at)) continue;
      if (overlaps) words.pop();
      words.push(word);
    }
    return words;
  };
}

/** What a word may be the plural of, itself first: pies, buses, cherries. */
const inSingular = (word: string) => [
  word,
  word.replace(/(?<!s)s$/, ''),
  word.replace(/(?<=[sxzo]|[cs]h)es$/, ''),
  word.replace(/ies$/, 'y'),
];
