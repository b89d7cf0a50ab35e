import {
  CN_DIGITS,
  countsPieces,
  MEASURE_WORDS,
  parseCnInteger,
} from '../../../src/understand/chineseNumbers.ts';
import type { Found } from '../words/found.ts';
import { withoutNumberedNames } from '../words/words.ts';
import { currencyBeside, FOREIGN_NAMES } from './currencies.ts';

/** A number of a text, with what stands beside it as its unit. */
export interface SpokenNumber extends Found {
  value: number;
  /** Where the sign of its currency begins, or itself. */
  signAt: number;
  /** The currency that was named; null for yuan or none. */
  currency: string | null;
  /** Whether a unit or sign of money stands beside it. */
  isMoney: boolean;
  /** Whether it was said in Chinese numerals. */
  isSpoken: boolean;
  /** Whether it only tells about how much: 三百多, 40左右. */
  isRough: boolean;
}

/** 1,250,000 · 12,50,000 */
const DIGITS = '\\d{1,3}(?:,\\d{2,3})*,\\d{3}(?:\\.\\d+)?|\\d+(?:\\.\\d+)?';
/** The 两 of 三两 is a weight, that of 三两百 and 一两天 a number. */
const NUMERAL = `(?:[零〇一二三四五六七八九十]|(?<![\\d一二两三四五六七八九十半])两|两(?=[百千万块毛角天周个点]))`;
/** 几十 tells no number. */
const NUMERALS = `(?<!几)${NUMERAL}(?:${NUMERAL}|[百千万])*`;
const DIGIT = `[\\d${CN_DIGITS}]`;
const YUAN = '[元块圆蚊]|人民币|rmb|cny|yuan|kuai|r(?![a-z])';
/** There are never ten of them, and 毛巾 is a towel. */
const JIAO = `(?<=(?<![\\d${CN_DIGITS}十百千万.])${DIGIT})[毛角](?![巾衣笔毯线裤肚豆绒尖落])`;
const MEASURE = `[${MEASURE_WORDS}](?!邮)`;
const ENDS = '(?=$|[^一-龥\\d.])';
/** What Cantonese calls 元 before a half: 五十二个半. */
const HALVED = `(?<=[十百][${CN_DIGITS}]?)个(?=半(?:$|[\\s，,。]))`;
const SOME = '(?:[多几](?!肉)|来(?![回了]))';
const ABOUT = '多(?!肉)点?|左右|上下|出头';

/** What begins like a hundred or more: 橙子12百香果9, 油条4万能胶6. */
const NO_SCALE = '香果|合花|洁布|叶[包结]|层[饼糕]|岛酱|张(?=\\d)|能胶|宝路|用表';

const YUAN_SIGN = /[¥￥]\s*$/;

/** What follows the yuan: 9块9 · 3块2毛7 · 30块零5毛 · 1块08 · 12块半 */
const REST =
  `零?(?<tenths>${DIGIT})(?:[毛角](?:(?<cents>${DIGIT})分?)?|${ENDS}|(?<=\\d)(?![\\d.块元]|${MEASURE}))|` +
  `(?<hundredths>\\d\\d)${ENDS}|(?<half>半)(?!${MEASURE}|[价小天])`;

/** Of the next number: tea for 2 £48. */
const SIGN_AHEAD = '(?<=\\s)(?:[£€₹]|r)\\d';

/** 1,280 · 3万5 · 两百多块 · 五毛 · 20美元 · 三十左右 */
const NUMBER = new RegExp(
  `(?:(?<digits>${DIGITS})(?:(?<scale>[百千万](?!${NO_SCALE})|[kw](?![a-z]))(?<next>\\d(?:[百千]\\d?)?)?)?|(?<numerals>${NUMERALS}))` +
    `(?<some>${SOME})?` +
    `(?:\\s*(?!${SIGN_AHEAD})(?:(?<foreign>${FOREIGN_NAMES})(?![a-z])|(?<unit>${YUAN}|${JIAO}|${HALVED}))钱?(?:${REST})?)?` +
    `(?<about>${ABOUT})?`,
  'gi',
);
const SCALES: Readonly<Record<string, number>> = {
  百: 100,
  千: 1000,
  k: 1000,
  万: 10_000,
  w: 10_000,
};

const LONGEST_SIGN = 8;

/** Two yuan or two pieces: 两块. */
const FEW = /^[^十百千万]块$/;

/** Every number of a text, in order, but for those in the names of things. */
export function numbersIn(text: string): SpokenNumber[] {
  let last = 0;
  return [...withoutNumberedNames(text).matchAll(NUMBER)].map((match) => {
    const { foreign = '', unit, numerals, some, about } = match.groups ?? {};
    const isCount = FEW.test(match[0]) && countsPieces(text, match.index, match.index + 2);
    const said = isCount ? match[0].charAt(0) : match[0].trimEnd();
    // The rupees of 100 rs 5 litres aren't those of the 5.
    const before = text.slice(Math.max(last, match.index - LONGEST_SIGN), match.index);
    last = match.index + match[0].length;
    const currency = currencyBeside(before, foreign);
    return {
      at: match.index,
      signAt: match.index - (currency?.sign.length ?? 0),
      end: match.index + said.length,
      value: amountOf(match.groups ?? {}),
      currency: currency?.name ?? null,
      isMoney: currency !== null || (unit !== undefined && !isCount) || YUAN_SIGN.test(before),
      isSpoken: numerals !== undefined,
      isRough: some !== undefined || about !== undefined,
    };
  });
}

/** Single numerals such as 三 only count money with a unit beside them. */
export const isSum = ({ isMoney, isSpoken, at, end }: SpokenNumber) =>
  isMoney || !isSpoken || end - at > 1;

/** Whether a number can be a sum of money, paid or not. */
export const isAmount = (number: SpokenNumber & { role: string }) =>
  isSum(number) && number.role !== 'count' && number.role !== 'name';

type Parts = Record<string, string | undefined>;

function amountOf(parts: Parts): number {
  const { digits, scale, next, numerals, unit = '', tenths = '0', cents = '0' } = parts;
  const factor = SCALES[scale?.toLowerCase() ?? ''] ?? 1;
  const whole = numerals
    ? numberOf(numerals)
    : Number(digits?.replaceAll(',', '')) * factor + restOf(next, factor);
  if (/[毛角]/.test(unit)) return whole / 10 + numberOf(tenths) / 100;
  const rest = parts.half ? 50 : Number(parts.hundredths ?? 0) + numberOf(cents);
  return whole + numberOf(tenths) / 10 + rest / 100;
}

/** What stands behind 万 or 千: 5000 in 3万5, 2300 in 1万2千3. */
function restOf(said = '0', factor: number): number {
  const [digit = 0, unit = '', tenths = 0] = said;
  const size = SCALES[unit] ?? factor / 10;
  return Number(digit) * size + (Number(tenths) * size) / 10;
}

/** The number that was said in digits or in Chinese numerals. */
export const numberOf = (said: string) => parseCnInteger(said) ?? Number(said);

/** An amount that was worked out, in whole cents. */
export const cents = (amount: number) => Math.round(amount * 100) / 100;
