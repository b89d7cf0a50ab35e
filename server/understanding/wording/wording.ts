import { normalizeWords } from '../../../src/understand/normalizeWords.ts';
import { simplified } from '../../../src/understand/traditional.ts';
import { exceptNames } from '../words/names.ts';
import { FROM_CHINESE } from './chinese.ts';
import { fromEnglish, timesFromEnglish } from './english.ts';
import { inUsualNumerals, withMinutes } from './numerals.ts';
import { withPartedThings } from './partedThings.ts';
import { OF_PLANS } from './plans.ts';
import { reworded } from './rewordings.ts';
import { SLIPS } from './slips.ts';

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
