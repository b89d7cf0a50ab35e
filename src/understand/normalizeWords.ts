import {
  AFTER_ONE_PIECE,
  CN_DIGITS,
  CN_NUMERALS,
  countsPieces,
  MEASURE_WORDS,
  parseCnInteger,
} from './chineseNumbers.ts';

/** Words of money talk that speech recognition mishears, longer ones first. */
const WORD_FIXES: readonly (readonly [heard: string, meant: string])[] = [
  ['环房贷', '还房贷'],
  ['信用咔', '信用卡'],
  ['信用开', '信用卡'],
  ['支付保', '支付宝'],
  ['支付包', '支付宝'],
  ['环款', '还款'],
  ['换款', '还款'],
  ['还宽', '还款'],
  ['借宽', '借款'],
  ['花贝', '花呗'],
  ['花被', '花呗'],
  ['花倍', '花呗'],
  ['房袋', '房贷'],
  ['房代', '房贷'],
  ['房组', '房租'],
  ['威信', '微信'],
  ['薇信', '微信'],
  ['转帐', '转账'],
  ['转涨', '转账'],
  ['余鹅', '余额'],
  ['于额', '余额'],
  ['公资', '工资'],
  ['工姿', '工资'],
  ['报消', '报销'],
  ['报效', '报销'],
  ['红抱', '红包'],
  ['记帐', '记账'],
  ['计账', '记账'],
];

const MONEY_CUES = '花|付|充|收|退|借|还|赚|工资|报销|生活费|红包|转账|收入|支出|一共|总共';
const COUNT_WORDS = '个只件台辆本人天年月日次点半';
const NOT_MONEY_BEFORE = '周星期月号日点岁个人天年次分秒楼层折';

const DIGIT = `[${CN_DIGITS}]`;
const NUMERAL = `[${CN_NUMERALS}]`;

/** A digit behind 块 that doesn't count tenths but begins what is said next: 三十块一共, 两块钱一个. */
const NEXT_WORD = [
  `[一两](?![毛角分的]|${DIGIT})[一-龥]`,
  `${DIGIT}(?:[十百千万亿块元]|分钟)`,
  `(?<=钱)${DIGIT}(?![毛角])[一-龥]`,
  `(?:两三|三四|三五|四五|五六|六七|七八|八九|${DIGIT})[${MEASURE_WORDS}](?![邮民])`,
  `五一(?![${MEASURE_WORDS}])`,
  '零[花用钱食售]|二手|三明治|三文鱼|三餐|四季|四川|五花|五香|五金|六神|七夕|八宝',
].join('|');

/**
 * Where a number begins: never inside another (3百五十块 and 几百块 are left as they are), but the first
 * 三 of 周三三十块 belongs to the day.
 */
const NUMBER_START = [
  `(?<=^|[^${CN_NUMERALS}廿卅]|[周期拜]${DIGIT})`,
  `(?<!(?<![一每两])[周期拜](?=${DIGIT}{2}|[一二三四五六]十[块元${CN_DIGITS}]))`,
  `(?<![\\d几](?=[十百千万亿]))`,
].join('');

const SPOKEN_AMOUNT = new RegExp(
  `${NUMBER_START}((?:${NUMERAL}+点(?=${DIGIT}{1,2}[块元]))?${NUMERAL}+)[块元]钱?(?:零(?=${DIGIT}[毛角]))?` +
    `(?:(?!${NEXT_WORD})(${DIGIT}|\\d(?![\\d.]|[${MEASURE_WORDS}](?!邮)))(?![分块元])[毛角]?)?` +
    `(?:(?!${NEXT_WORD})(${DIGIT})分?)?`,
  'g',
);
const CUED_AMOUNT = new RegExp(
  `((?:${MONEY_CUES})了?)(${NUMERAL}{2,})(?![${CN_NUMERALS}${COUNT_WORDS}\\d])`,
  'g',
);
const TRAILING_AMOUNT = new RegExp(
  `^(.*[^${CN_NUMERALS}${NOT_MONEY_BEFORE}])(${NUMERAL}{2,})(\\s*[。！!？?]?\\s*)$`,
  's',
);

interface Normalized {
  text: string;
  /** What was changed, each as "old→new". */
  fixes: string[];
}

/** Mends misheard words and turns amounts spoken in Chinese numerals into digits; takes any text. */
export function normalizeWords(text: string | null | undefined): Normalized {
  let mended = text ?? '';
  const fixes: string[] = [];
  for (const [heard, meant] of WORD_FIXES) {
    if (!mended.includes(heard)) continue;
    mended = mended.replaceAll(heard, meant);
    fixes.push(`${heard}→${meant}`);
  }
  const money = normalizeMoney(mended);
  return { text: money.text, fixes: [...fixes, ...money.fixes] };
}

/** 一块半 is 一块五, but 两块半斤 are two things. */
const HALF_YUAN = new RegExp(`(?<=${NUMERAL})([块元])半(?![${MEASURE_WORDS}价小天])`, 'g');

/** Turns spoken amounts into digits, their 块 and 元 included: 午饭三十五块钱 becomes 午饭35. */
export function normalizeMoney(said: string): Normalized {
  const text = said
    .replace(HALF_YUAN, '$1五')
    .replace(/[俩兩](?=[百千万萬])/g, '两')
    .replace(/(?<=[一两二三四五六七八九十百千])萬/g, '万');
  const fixes: string[] = [];
  const inDigits = (said: string, value: number) => {
    const digits = String(Math.round(value * 100) / 100);
    fixes.push(`${said}→${digits}`);
    return digits;
  };
  /** Below ten, numerals without a unit of money are too often no money. */
  const largeInDigits = (run: string) => {
    const value = numberOf(run);
    return value < 10 ? run : inDigits(run, value);
  };

  /** Where the last amount ended. */
  let lastEnd = -1;
  let result = text.replace(
    SPOKEN_AMOUNT,
    (said: string, run: string, tenths?: string, hundredths?: string, ...rest: unknown[]) => {
      const [at, whole] = rest as [number, string];
      const end = at + said.length;
      // Two numbers must not run into one: 三十块2斤 is not 302斤.
      const before = lastEnd === at || /[\d块]/.test(whole.charAt(at - 1)) ? ' ' : '';
      const after = /\d/.test(whole.charAt(end)) ? ' ' : '';
      if (isNoMoney(said, whole, at, end)) return said + after;
      const value = numberOf(run) + numberOf(tenths) / 10 + numberOf(hundredths) / 100;
      const digits = inDigits(said.replace('钱', ''), value);
      lastEnd = end;
      return before + digits + after;
    },
  );
  result = result.replace(CUED_AMOUNT, (_, cue: string, run: string) => cue + largeInDigits(run));
  if (!/\d/.test(result) && result.trim().length <= 12) {
    result = result.replace(
      TRAILING_AMOUNT,
      (_, before: string, run: string, end: string) =>
        before.replace(/块$/, '块 ') + largeInDigits(run) + end,
    );
  }
  return { text: result, fixes };
}

/** The number in digits or numerals, which may have decimals: 5, 三十五, 三点五. */
function numberOf(said = '0'): number {
  const [whole = '', decimals = ''] = said.split('点');
  const digits = Array.from(decimals, (digit) => parseCnInteger(digit)).join('');
  return Number(`${parseCnInteger(whole) ?? whole}.${digits}`);
}

/** 一块儿 and 一块去 speak of doing something together, 一块橡皮 of a piece, none of them of one yuan. */
function isNoMoney(said: string, text: string, at: number, end: number): boolean {
  const next = text.charAt(end);
  const isOne = said === '一块' && next !== '' && AFTER_ONE_PIECE.includes(next);
  return next === '儿' || isOne || (/^.块$/.test(said) && countsPieces(text, at, end));
}
