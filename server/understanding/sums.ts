import { CN_DIGITS, MEASURE_WORDS, parseCnInteger } from '../../src/understand/chineseNumbers.ts';
import type { Found } from './found.ts';
import { beginsWithTopic } from './words.ts';

/** A sum of money that a text speaks of. */
export interface Sum extends Found {
  /** Null when it was said in another currency than yuan. */
  yuan: number | null;
  /** Whether it is what several things cost together, or one's own share of it. */
  isTotal: boolean;
}

const DIGITS = '\\d{1,3}(?:,\\d{3})+(?:\\.\\d+)?|\\d+(?:\\.\\d+)?';
const NUMERALS = `[${CN_DIGITS}十][${CN_DIGITS}十百千万]*`;
const YUAN = '[元块圆蚊]|人民币|rmb|cny|yuan|kuai|bucks';
const FOREIGN =
  '美[元金刀]|刀(?![具片架])|[日韩港澳加欧]元|[日韩港澳台新]币|円|欧(?!洲)|英镑|泰铢|卢布|' +
  'usd|eur|jpy|hkd|gbp|krw|dollars?|euros?|pounds?|yen';

/** 1,280 · 3万5 · 9块9 · 30块零5毛 · 两百多块 · 五毛 · 20美元 */
const NUMBER = new RegExp(
  `(?:(?<digits>${DIGITS})(?:(?<scale>[千万]|[kw](?![a-z]))(?:(?<next>\\d)[百千]?)?)?|(?<numerals>${NUMERALS}))` +
    `[多来]?\\s*(?:(?<foreign>${FOREIGN})|(?<unit>${YUAN}|[毛角])钱?` +
    `(?:零?(?<tenths>[\\d${CN_DIGITS}])(?:[毛角]|(?=$|[^一-龥\\d.])|(?<=\\d)(?![\\d.${MEASURE_WORDS}])))?)?`,
  'gi',
);
const SCALES: Readonly<Record<string, number>> = { 千: 1000, k: 1000, 万: 10_000, w: 10_000 };
const SIGN = /[¥￥]\s*$/;
const FOREIGN_SIGN = /(?:[$€£]|hk\$)\s*$/i;

const TOTAL =
  /(?:共|合计|加起来|总计|算下来|实付|实际[付花用退到]|折后|每人|人均|total)[^\d，。]{0,4}$/i;
/** A price that wasn't paid, what was taken off it or came on top, and how it compares. */
const ASIDE = new RegExp(
  '(?:(?:原价|减|优惠|省|便宜|折前|还剩|余额|[多少]记|抵扣?|\\d[块元]?[返送])了?|[贵多少]了|' +
    '(?:平[时常]|以前|往常|原来|上次)[都也才只]?[是要卖]?|[涨跌降升][到至]|超过|最[多少]|[大小高低]于|(?<![加充小])满|' +
    '[卡户行包信宝]里[还只]?有)\\s*$',
);
/** What a price had to reach or a coupon was worth. */
const CONDITION = /^\s*(?:减|的?(?:优惠|代金|抵用|满减|消费)券)/;
/** What others paid of a sum that was named before. */
const PAID_BACK = /报销?了?\s*$|(?:医保|保险|公司|单位)[报赔付出]销?了?\s*$/;
const CHANGE = /找[零回]?了?我?\s*$/;

/** What makes a number part of a name: 第3次, 7-11, PS5, iPhone 15, 小米14. */
const NAME_BEFORE =
  /(?:[a-z]|\d[-/.]|第|度|尾号|编号|号楼|[栋幢]|单元|(?:iphone|ipad|mate|switch|windows|model|小米|红米|华为|荣耀)\s*)$/i;
const NAME_AFTER = /^(?:[a-z%％]|[-/]\d)/i;
/** Makers and shops whose name begins with a number. */
const BRAND =
  /^(?:12306|1688|360(?:行车|摄像|路由|儿童|手[表机])|361度?|999(?:感冒|皮炎)|58(?:同城|到家)|85度c)/i;
/** What is read off or dialled, not paid. */
const READING =
  /(?:体重|身高|体温|温度|血[压糖]|心率|密码|验证码|取件码|房间|房号|考了|成绩|语文|数学|英语|车牌|工号|电话|手机号|号码)[号是有到了为:：\s]{0,3}$/;
/** What a number counts. Some of these characters also begin other words. */
const MEASURE =
  `(?!支付|人民|本来|天气|包邮|楼[上下]|点[了的外]|提[前现]|堂食|副食|听[歌课书])(?:[${MEASURE_WORDS}升克米度寸码路线室栋幢期倍步页集桌间晚夜节口棵匹罐站段提板捆副束扎听壶册堂针顶组]|` +
  '分(?![期钱给到])|(?:years?|hours?|minutes?|days?|people|miles?|km|kg|steps|pages)\\b|大寿|平(?:米|方|$|[，,的])|公[里斤]|毫升|分钟|小时|单元|房(?![租贷东]))';
const COUNTED = new RegExp(`^${MEASURE}`);
/** Between a price for one and what all of them cost: 18两杯36. */
const COUNT_ALONE = new RegExp(`^\\s*(?:${DIGITS}|${NUMERALS})${MEASURE}\\s*$`);
const UNIT_PRICE = new RegExp(`^\\s*(?:一|每|/)([${MEASURE_WORDS}])`);

/** Every sum of money in a text. Numbers that count, order or belong to a name are left out. */
export function sumsIn(text: string): Sum[] {
  const found = [...text.matchAll(NUMBER)].flatMap((match) => {
    const { foreign, unit, numerals } = match.groups ?? {};
    const at = match.index;
    const end = at + match[0].trimEnd().length;
    const [before, after] = [text.slice(0, at), text.slice(end)];
    const isForeign = foreign !== undefined || FOREIGN_SIGN.test(before);
    const isMoney = isForeign || unit !== undefined || SIGN.test(before);
    const isBrand = BRAND.test(text.slice(at));
    if (isBrand || (!isMoney && !isPlainNumber(numerals, before, after))) return [];
    const value = readValue(match.groups ?? {}) * countFor(after, text);
    if (value < 0.01 || value > MOST) return [];
    const yuan = isForeign ? null : cents(value);
    return { at, end, yuan, isTotal: TOTAL.test(before), before };
  });

  const paid = found.filter(
    ({ before, end }, i) =>
      !ASIDE.test(before) &&
      !CONDITION.test(text.slice(end)) &&
      !CHANGE.test(before) &&
      !COUNT_ALONE.test(text.slice(end, found[i + 1]?.at ?? end)),
  );
  const own = paid.filter(({ before }, i) => i === 0 || !PAID_BACK.test(before));
  const change = found.find(({ before }) => CHANGE.test(before))?.yuan;
  const [first] = own;
  // 给了100找回65 is a spending of 35.
  if (first?.yuan && change) first.yuan = cents(first.yuan - change);
  return own;
}

/** Beyond it a number is one of a phone or an order. */
const MOST = 99_999_999.99;

const cents = (yuan: number) => Math.round(yuan * 100) / 100;

/** Whether a number without a unit can be a sum of money. */
function isPlainNumber(numerals: string | undefined, before: string, after: string): boolean {
  if (numerals && !/^.+[十百千万]|十./.test(numerals)) return false;
  const next = after.trimStart();
  // 25盒饭 is a meal for 25, not 25 boxes.
  const counts = COUNTED.test(next) && !beginsWithTopic(next);
  const isName = NAME_BEFORE.test(before) || READING.test(before) || NAME_AFTER.test(after);
  return !counts && !isName;
}

function readValue({
  digits,
  scale,
  next,
  numerals,
  unit,
  tenths,
}: Record<string, string | undefined>): number {
  const factor = SCALES[scale?.toLowerCase() ?? ''] ?? 1;
  const whole = numerals
    ? (parseCnInteger(numerals) ?? 0)
    : Number(digits?.replaceAll(',', '')) * factor + (Number(next ?? 0) * factor) / 10;
  if (unit && /[毛角]/.test(unit)) return whole / 10;
  return whole + numberOf(tenths ?? '0') / 10;
}

const numberOf = (said: string) => parseCnInteger(said) ?? Number(said);

/** How many were bought at a price for one: 3 for 5块一斤买了3斤, 1 without a number. */
function countFor(after: string, text: string): number {
  const measure = UNIT_PRICE.exec(after)?.[1];
  if (!measure) return 1;
  const others = text.replace(new RegExp(`(?:一|每|/)${measure}`), '');
  const count = new RegExp(`(${DIGITS}|${NUMERALS})${measure}`).exec(others)?.[1];
  return count ? numberOf(count) : 1;
}
