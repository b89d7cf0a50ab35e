import { normalizeWords } from '../../../src/understand/normalizeWords.ts';
import { exceptNames } from '../words/names.ts';
import { beginsWithTopic } from '../words/words.ts';
import { FROM_CHINESE } from './chinese.ts';
import { fromEnglish, timesFromEnglish } from './english.ts';
import { inUsualNumerals, withMinutes } from './numerals.ts';
import { OF_PLANS } from './plans.ts';
import { reworded } from './rewordings.ts';
import { SLIPS } from './slips.ts';
import { simplified } from './traditional.ts';

/** Behind the price of something, where another thing may begin. */
const GAP = /(?<=[一-龥].*\d[块元]?钱?) +(?=[一-龥])/g;

const LONGEST_NAME = 10;

/** A text with a comma before things that begin like a unit: 奶茶12 点心8 has no twelve o'clock in it. */
const withPartedThings = (text: string) =>
  text.replace(GAP, (gap, at: number) =>
    beginsWithTopic(text.slice(at).trimStart().slice(0, LONGEST_NAME)) ? '，' : gap,
  );

function reword(text: string, translate: (english: string) => string): string {
  const said = exceptNames(withPartedThings(simplified(text)), (words) => {
    const mended = normalizeWords(inUsualNumerals(words)).text;
    return reworded(withMinutes(translate(mended)), [...FROM_CHINESE, ...SLIPS]);
  });
  return said.replace(/^[\s，,。、！!—-]+|[\s，,。、！!]+$/g, '');
}

/** A sentence in one wording: misheard words mended, fillers gone, days and hours said in one way. */
export const inOneWording = (text: string) => reword(text, fromEnglish);

/** A plan in the same wording, but for what an English one wants done. */
export const inPlanWording = (text: string) => reworded(reword(text, timesFromEnglish), OF_PLANS);
