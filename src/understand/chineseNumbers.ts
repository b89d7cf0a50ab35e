const DIGITS: Readonly<Record<string, number>> = {
  零: 0,
  〇: 0,
  一: 1,
  二: 2,
  两: 2,
  三: 3,
  四: 4,
  五: 5,
  六: 6,
  七: 7,
  八: 8,
  九: 9,
};
const UNITS: Readonly<Record<string, number>> = {
  十: 10,
  百: 100,
  千: 1000,
  万: 10_000,
  亿: 100_000_000,
};

export const CN_DIGITS = Object.keys(DIGITS).join('');
export const CN_NUMERALS = CN_DIGITS + Object.keys(UNITS).join('');

/**
 * Characters that turn the number before them into something else than money: how many, when, where.
 * Some of them also begin ordinary words, so they only count right behind a number.
 */
export const MEASURE_WORDS =
  '个只件台辆本人天年月日次点斤包瓶杯碗盒袋条张份支根双套位样箱桶串颗粒片盘顿趟楼层号岁周折';

/** What follows 一块 when it means together or a piece, not one yuan: 一块去, 一块橡皮. */
export const AFTER_ONE_PIECE = '去吃玩看聊走回橡香布玉石木姜手披巧蛋豆';

/** A price of two digits or with its unit, and one that ends what is said of a thing. */
const PRICE = `(?:\\d+(?:\\.\\d+)?|[${CN_NUMERALS}]+(?=[块元])|[${CN_NUMERALS}]{2,})`;
const ENDS = '(?=$|[\\s，,。、；;和买]|都[收交付给])';
const PRICE_ENDS = `[块元]?(?:[\\d${CN_DIGITS}]毛?)?钱?${ENDS}`;
/** A thing whose name begins with a number: 一块五花肉. */
const NUMBERED_THING = /^(?:五花|五香|三文鱼|千层)/;

/** What follows the 块 of pieces. */
const PRICE_BEHIND = new RegExp(
  `^(?:${[
    // 两块5元, 两块六块钱
    `\\d+(?:\\.\\d+)?[块元]|[${CN_NUMERALS}]+(?:元|块钱|块${ENDS})`,
    // 两块28, 三块装, 一块九十
    `[1-9]\\d|装|[${CN_DIGITS}]?[十百千]${PRICE_ENDS}`,
    // 两块 15, 两块 一块210
    `[\\s，,]+(?:一块\\s?)?${PRICE}${PRICE_ENDS}`,
  ].join('|')})`,
);
/** The 豆腐5块 of 买了两块豆腐5块, but not the 早饭8块 of 5块早饭8块地铁. */
const THING_AND_PRICE = new RegExp(
  `^(?![的和跟加改应是变到找])[^\\d\\s，,。、；;钱+]{1,6}?\\s?${PRICE}${PRICE_ENDS}`,
);
const BEGINS_THING = /(?:^|[，,。、；;和]|[\d块元钱]\s|[买要吃拿来切点换]了?)$/;

/** Whether a number tells how many there are of a thing, as a price behind its name shows: 两块蛋糕36. */
export const countsThing = (text: string, at: number, end: number) =>
  BEGINS_THING.test(text.slice(0, at)) && THING_AND_PRICE.test(text.slice(end));

/** 三块钱一块, 10元一块 */
const FOR_ONE_PIECE = /(?:[\d元]|块钱?)一块(?=$|[\s，,。的])/;

/** Whether 两块 counts pieces, as the price that follows tells, and is no money. */
export function countsPieces(text: string, at: number, end: number): boolean {
  const after = text.slice(end);
  // 九块 九块钱 says the same twice.
  const isRepeated = after.trimStart().startsWith(text.slice(at, end));
  const isPiece =
    PRICE_BEHIND.test(after) ||
    FOR_ONE_PIECE.test(text.slice(0, end)) ||
    NUMBERED_THING.test(after);
  return !isRepeated && (isPiece || countsThing(text, at, end));
}

/**
 * The number written in Chinese numerals alone, null for any other text. A last digit without its
 * unit counts in the next smaller one, as people speak: 三百五 is 350, 三百零五 is 305.
 */
export function parseCnInteger(text: string): number | null {
  if (!text) return null;
  let total = 0;
  /** What stands before the next 万 or 亿. */
  let section = 0;
  let digit = 0;
  let unit = 0;
  for (const char of text) {
    const value = DIGITS[char];
    if (value !== undefined) {
      digit = value;
      continue;
    }
    unit = UNITS[char] ?? 0;
    if (!unit) return null;
    if (unit < 10_000) {
      section += (digit || 1) * unit;
    } else {
      total += (section + digit) * unit;
      section = 0;
    }
    digit = 0;
  }
  const digitCountsInTenths = unit > 0 && !/[零〇].$/.test(text);
  return total + section + (digitCountsInTenths ? (digit * unit) / 10 : digit);
}
