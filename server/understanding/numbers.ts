import { CN_DIGITS, MEASURE_WORDS, parseCnInteger } from '../../src/understand/chineseNumbers.ts';
import type { Found } from './found.ts';

/** A number of a text, with what stands beside it as its unit. */
export interface SpokenNumber extends Found {
  value: number;
  /** The currency that was named, empty for one that the ledger doesn't know; null for yuan or none. */
  currency: string | null;
  /** Whether a unit or sign of money stands beside it. */
  isMoney: boolean;
  /** Whether it was said in Chinese numerals. */
  isSpoken: boolean;
}

const DIGITS = '\\d{1,3}(?:,\\d{3})+(?:\\.\\d+)?|\\d+(?:\\.\\d+)?';
const NUMERALS = `[${CN_DIGITS}十][${CN_DIGITS}十百千万]*`;
const DIGIT = `[\\d${CN_DIGITS}]`;
const YUAN = '[元块圆蚊]|人民币|rmb|cny|yuan|kuai|r(?![a-z])';

/** What other currencies than yuan are called, and the signs before their sums. */
const FOREIGN = (
  [
    ['HKD', '港[元币纸]|hkd|hong kong dollars?', /hk\$\s*$/i],
    ['EUR', '欧元?(?!洲)|eur(?:os?)?', /€\s*$/],
    ['JPY', '日[元币]|円|jpy|yen', /jp¥\s*$/i],
    [
      '',
      '[加澳]元|[加澳新台]币|泰铢|韩[元币]|英镑|卢布|gbp|krw|thb|sgd|aud|cad|myr|inr|php|twd|' +
        'quid|pounds?|rupees?|baht|ringgit|won|naira|pesos?|rand|dirhams?|francs?|zloty|kron[ae]r?|dong|' +
        '越南盾|比索|卢比|瑞郎|迪拉姆|林吉特|令吉',
      /(?:[£₹₩฿₱]|(?:nt|[asc])\$|\b(?:rm|rs?\.?))\s*$/i,
    ],
    ['USD', '美[元金刀]|刀(?![具片架])|usd|dollars?|bucks?', /\$\s*$/],
  ] as const
).map(([code, names, sign]) => ({ code, names, sign, name: new RegExp(`^(?:${names})$`, 'i') }));
const YUAN_SIGN = /[¥￥]\s*$/;

/** 1,280 · 3万5 · 9块9 · 3块2毛7 · 30块零5毛 · 两百多块 · 五毛 · 20美元 */
const NUMBER = new RegExp(
  `(?:(?<digits>${DIGITS})(?:(?<scale>[百千万]|[kw](?![a-z]))(?:(?<next>\\d)[百千]?)?)?|(?<numerals>${NUMERALS}))` +
    `[多来]?\\s*(?:(?<foreign>${FOREIGN.map(({ names }) => names).join('|')})(?![a-z])|` +
    `(?<unit>${YUAN}|[毛角])钱?(?:零?(?<tenths>${DIGIT})` +
    `(?:[毛角](?:(?<cents>${DIGIT})分?)?|(?=$|[^一-龥\\d.])|(?<=\\d)(?![\\d.${MEASURE_WORDS}])))?)?`,
  'gi',
);
const SCALES: Readonly<Record<string, number>> = {
  百: 100,
  千: 1000,
  k: 1000,
  万: 10_000,
  w: 10_000,
};

/** Every number of a text, in order. */
export function numbersIn(text: string): SpokenNumber[] {
  return [...text.matchAll(NUMBER)].map((match) => {
    const { foreign = '', unit, numerals } = match.groups ?? {};
    const before = text.slice(Math.max(0, match.index - 5), match.index);
    const currency = FOREIGN.find(({ name, sign }) => sign.test(before) || name.test(foreign));
    return {
      at: match.index,
      end: match.index + match[0].trimEnd().length,
      value: amountOf(match.groups ?? {}),
      currency: currency?.code ?? null,
      isMoney: currency !== undefined || unit !== undefined || YUAN_SIGN.test(before),
      isSpoken: numerals !== undefined,
    };
  });
}

type Parts = Record<string, string | undefined>;

function amountOf({ digits, scale, next, numerals, unit, tenths, cents }: Parts): number {
  const factor = SCALES[scale?.toLowerCase() ?? ''] ?? 1;
  const whole = numerals
    ? numberOf(numerals)
    : Number(digits?.replaceAll(',', '')) * factor + (Number(next ?? 0) * factor) / 10;
  if (unit && /[毛角]/.test(unit)) return whole / 10 + numberOf(tenths ?? '0') / 100;
  return whole + numberOf(tenths ?? '0') / 10 + numberOf(cents ?? '0') / 100;
}

/** The number that was said in digits or in Chinese numerals. */
export const numberOf = (said: string) => parseCnInteger(said) ?? Number(said);
