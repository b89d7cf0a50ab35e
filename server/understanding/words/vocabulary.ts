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
const isLetter = (char = '') =>
  (char >= 'a' && char <= 'z') || (char >= '0' && char <= '9') || char === 'é';
/** Whether a place lies within a word of an alphabet. */
const isInWord = (text: string, at: number) => isLetter(text[at]) && isLetter(text[at - 1]);

/** A word as it is said of one and of more: pies, buses, cherries. */
function numbersOf(word: string): string[] {
  if (CHINESE.test(word)) return [word];
  if (word.endsWith('y')) return [word, `${word}s`, `${word.slice(0, -1)}ies`];
  if (word.endsWith('o')) return [word, `${word}s`, `${word}es`];
  return [word, /(?:[sxz]|[cs]h)$/.test(word) ? `${word}es` : `${word}s`];
}

/**
 * Prepares a search for all the words that a text holds, in order. Of words that overlap the longest
 * counts, and of equal ones the later: 买车厘子 speaks of 车厘子, not of 买车. English ones are whole words, in any number.
 */
export function wordFinder<Meaning>(meanings: ReadonlyMap<string, Meaning>) {
  const known = new Map<string, Pick<FoundWord<Meaning>, 'word' | 'meaning'>>();
  const longest = { chinese: 0, english: 0 };
  for (const [word, meaning] of meanings) {
    for (const form of numbersOf(word)) {
      if (form === word || !meanings.has(form)) known.set(form, { word, meaning });
      const kind = isLetter(form[0]) ? 'english' : 'chinese';
      longest[kind] = Math.max(longest[kind], form.length);
    }
  }

  function longestAt(text: string, at: number): FoundWord<Meaning> | null {
    if (isInWord(text, at)) return null;
    const most = isLetter(text[at]) ? longest.english : longest.chinese;
    for (let end = Math.min(text.length, at + most); end > at; end--) {
      const found = isInWord(text, end) ? undefined : known.get(text.slice(at, end));
      if (found) return { ...found, at, end };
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
      if (!word || (overlaps && word.end - at < last.end - last.at)) continue;
      if (overlaps) words.pop();
      words.push(word);
    }
    return words;
  };
}
