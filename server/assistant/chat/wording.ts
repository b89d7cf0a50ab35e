import { englishCategory } from '../../../src/understand/categoryNames.ts';
import { wallDay } from '../../values/clock.ts';
import type { Language } from '../talk/topics.ts';

/** Writes one thing in the language of the talk. */
export const inLanguage = (language: Language, zh: string, en: string) =>
  language === 'en' ? en : zh;

/** What a category is called; entries may have none. */
export const categoryIn = (language: Language, name: string | null) =>
  name
    ? inLanguage(language, name, englishCategory(name))
    : inLanguage(language, '未分类', 'Other');

export const isThisYear = (day: string) => day.slice(0, 4) === wallDay().slice(0, 4);

/** A day as people say it, with its year when that is another one: 12月28日, Dec 28. */
export function dayInWords(language: Language, day: string, thisYear = isThisYear(day)): string {
  return new Intl.DateTimeFormat(inLanguage(language, 'zh-CN', 'en-US'), {
    ...(!thisYear && { year: 'numeric' }),
    month: 'short',
    day: 'numeric',
    timeZone: 'UTC',
  }).format(new Date(day));
}

const FIGURE = /[¥￥$€£]\s*\d|\d[\d,.]*\s*(?:元|块|角|万|yuan|rmb|cny|dollars?|bucks)/i;
const LEDGER_WORDS = /记账|记一笔|账本|流水|预算|余额|花了|多少钱|元|块/;

/**
 * What a language model wrote, as it may be said; null when it speaks of sums or of the ledger, of
 * which it knows nothing.
 */
export function fitToSay(text: string): string | null {
  // It sees notes on what became of cards and may take them for its own words.
  const said = text.replace(/（(?:动作|已记|Recorded)[^）]*）?/g, '').trim();
  return said && !FIGURE.test(said) && !LEDGER_WORDS.test(said) ? said.slice(0, 600) : null;
}
