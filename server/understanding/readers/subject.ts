import { wallTime } from '../../values/clock.ts';
import { lineOf } from '../line.ts';
import { inItsLanguage } from '../wording/ownWords.ts';
import { without } from '../words/found.ts';
import { tellingWords } from './entryWords.ts';

interface Subject {
  /** 打车去机场 of 昨天打车去机场花了30; empty when it only tells sums and days. */
  words: string;
  hasSum: boolean;
}

/** People write the same remarks again and again, and reading one takes half as long as storing its entry. */
const MOST_KNOWN = 5000;
const known = new Map<string, Subject>();

/** What a sentence or a remark is about, however it tells the day and the sum. */
export function subjectOf(text: string): Subject {
  let subject = known.get(text);
  if (!subject) {
    if (known.size >= MOST_KNOWN) known.clear();
    subject = readSubject(text);
    known.set(text, subject);
  }
  return subject;
}

function readSubject(text: string): Subject {
  const line = lineOf(text, { now: wallTime(), people: [] });
  const words = tellingWords(line.sums.reduce(without, line.timeless));
  return { words: inItsLanguage(words, text), hasSum: line.sums.length > 0 };
}
