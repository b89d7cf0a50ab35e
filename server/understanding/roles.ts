import { CN_DIGITS, MEASURE_WORDS } from '../../src/understand/chineseNumbers.ts';
import type { SpokenNumber } from './numbers.ts';
import { beginsWithTopic, topicsIn } from './words.ts';

/** What a number stands for, as its neighbours tell. */
export type Role =
  /** A sum that was paid or came in. */
  | 'paid'
  /** What it came to in the end: the sum named before it no longer counts. */
  | 'settled'
  /** The same, unless something else was bought in between. */
  | 'later'
  /** What several things cost together. */
  | 'total'
  /** The price of one. */
  | 'each'
  /** What came back of a sum that was handed over. */
  | 'change'
  /** A sum beside the one that was paid: an old price, a discount, what others paid. */
  | 'aside'
  /** How many there are. */
  | 'count'
  /** A part of a name, or something read off or dialled. */
  | 'name';

/** What prices are for. */
const UNIT = `(?:小时|钟头|公斤|平米|千字|月|[${MEASURE_WORDS}晚周板节克米桌页])`;

/** Words in the same clause, maybe with others between: 本来打车要60, 最后抢到1380. */
const inClause = (words: string) => `(?:${words})[^，,。；;\\s\\d]{0,10}`;

/** What is said right before a number. */
const BEFORE = (
  [
    [
      'name',
      '第|度|总分|得分|分数|尾号|编号|号楼|[栋幢]|单元',
      '\\b(?:size|year|grade|level|room|flat|unit|gate|terminal|floor|season|part|no\\.?|number|aged?|x)|×|#',
      '(?:发烧|烧到|体重|身高|体温|温度|血[压糖]|心率|密码|验证码|取件码|房间|房号|考了|成绩|车牌|工号|电话|手机号|号码)[号是有到了为]{0,2}',
    ],
    ['change', '找[零回]?(?:来|给)?了?我?', 'change(?: of)?'],
    [
      'total',
      '(?:一共|总共|拢共|合计|总计|加起来)[^\\d，。]{0,4}',
      '(?<!公)共',
      '\\b(?:total|altogether|comes? to|came to)(?: of| was)?',
    ],
    [
      'settled',
      '实付|实际[付花用退到]?了?|(?:到手|成交)价?|[折券税]后|打完折|[砍讲谈压]价?到|拿下',
      '每个?人|人均|一个?人',
      '给我(?:结|转|打|发)了?|退(?:给)?[他她我]了?|进账|入账|到账',
      '我(?:自己)?(?:只)?(?:那份|这份|的|出|付|掏|拿|分)了?',
      '自[己费]?[出付掏费]了?',
      '[分平均]摊下?来?|aa下?来?|算下来',
      '(?:不对|不是不是|错了|说错了?|哦不|应该是)[，,。\\s]*(?:应该)?是?',
      "\\b(?:my (?:share|half|part|bit)(?: was| is| came to)?|no|no wait|i mean|make that|sorry|actually|end(?:ed)? up (?:at|paying|paid|花了)|bought (?:it )?(?:at|for)|in the end|down to|reduced to|now)[,\\s]*(?:it'?s)?",
    ],
    [
      'aside',
      '(?:原价|标价|定价|吊牌价?|市场价|官网|专柜|开价|要价|报价|叫价|起步价|预估|估计|面值|价值|预算|限额|税前)[是要卖]?',
      '(?:师傅|老板娘?|人家|[他她]们?|[卖店商]家|司机|中介|摊主)(?:张?口)?要',
      '(?:立减|减|优惠|省|便宜|折前|抵扣?|[送返赠])了?',
      '[贵多少差]了|[多少]记了?',
      '[还只]剩|余额|小|将近|快|差不多|大概',
      '(?:[他她]|对方|[哥姐弟妹叔舅姑姨爸妈]|同[事学]|朋友|室友|老[公婆]|媳妇)[出付掏]了?',
      '[涨跌降升]了?|从',
      '[超不]过|不到|最[多少]|至少|[大小高低]于|(?<![加充小])满',
      '[卡户行包信宝]里[还只]?有',
      '报销?了?|(?:医保|保险|公司|单位)[报赔付出]销?了?',
      inClause(
        '本来|原本|原来|原先|以前|平时|平常|往常|上次|上回|下次|次月|以后|差点|黄牛|人家要|其中',
      ),
      '\\b(?:(?:that|which|it) (?:was|were)|(?<!bill |total |fee |fare |cost |ticket )was|wanted|quoted(?: me)?|ask(?:ed|ing)(?: price)?(?: for| was)?|listed (?:at|for)|usual price|(?:menu|tag) says?|usually|normally|instead of|rather than|down from|reduced from|originally|worth|saved?)',
    ],
    [
      'later',
      '收了?我|[只才就]要?花?了?|[涨跌降升][到至]',
      inClause('最后|最终|结果|后来|终于|这次|这回'),
    ],
    [
      'each',
      `(?:[一每]|(?<!\\d)1)个?${UNIT}[^\\d\\s，,。了]{0,3}`,
      '单价|时薪|日薪',
      '\\beach',
      '各自?[给买付充发转]?了?',
    ],
  ] as const
).map(([role, ...words]) => ({
  role,
  beside: new RegExp(`(?:${words.join('|')})[\\s:：]*(?:[¥￥$€£]\\s*)?$`, 'i'),
}));
/** Letters or a sign without a blank between: PS5, 7-11, 15.99 of $15.99 is none. */
const NAME_BEFORE = /(?<![a-z])[a-z]{1,2}$|\d[-/.]$/i;
/** Things that are told apart by a small number: iPhone 15. */
const MODEL =
  /(?:iphone|ipad|mate|switch|windows|model|小米|红米|华为|荣耀) ?(?:pro|plus|max)?\s*$/i;

/** What a number counts. Some of these characters also begin other words. */
const MEASURE =
  `(?!支付|人民|本来|天气|包邮|楼[上下]|点[了的外]|提[前现醒]|堂食|副食|听[歌课书])(?:[${MEASURE_WORDS}升克米度寸码路线室栋幢期倍步页集桌间晚夜节口棵匹罐站段提板捆副束扎听壶册堂针顶组对枚朵头字抽]|班(?!费)|年级|` +
  '分(?![期钱给到])|(?:years?|months?|hours?|minutes?|weeks?|days?|people|miles?|km|kg|steps|pages|gallons?|lit(?:er|re)s?|packs?|pints?|bags?|bottles?|boxes|tins|nights?|of (?:us|them|you)|ways|shirts?|pairs?|tickets?)\\b|大寿|平(?:米|方|$|[，,的])|公[里斤]|毫升|分钟|小时|单元|房(?![租贷东]))';

/** What is said right behind a number. */
const AFTER = (
  [
    [
      'each',
      `(?:一|每|/|per )\\s*个?(?:${UNIT}|kg)`,
      '(?:per|an?) (?:hour|day|night|week|month|night|kilo|head|person|piece|box)\\b',
      'each\\b',
      'apiece\\b',
      'a piece\\b',
    ],
    [
      'aside',
      '减|的?(?:优惠|代金|抵用|满减|消费)?券|起送?|封顶|-*[→>]',
      '(?:off|vouchers?|coupon|discount|gift card)\\b',
    ],
    ['change', 'change\\b'],
    ['total', '(?:in )?total\\b|altogether\\b|all in\\b'],
    ['name', '的?(?:租客|房客|住户|业主)'],
  ] as const
).map(([role, ...words]) => ({ role, beside: new RegExp(`^\\s*(?:${words.join('|')})`, 'i') }));
const NAME_AFTER = /^(?:[a-z%％]|-[\da-z]|\/\d)/i;
const COUNTS = new RegExp(`^\\s*${MEASURE}`, 'i');
/** 2 pizzas 30, dinner for 4 120: a sum is still to come. */
const COUNTS_IN_ENGLISH = /^ (?:[a-z]+ ){0,2}?[a-z]*[a-z]s\b[^\d]{0,30}\d/i;
/** Nothing but how many there are: 两杯. */
export const COUNT_ALONE = new RegExp(
  `^\\s*(?:\\d{1,3}|[${CN_DIGITS}十]{1,3})${MEASURE}\\s*$`,
  'i',
);

/** As far as the words beside a number can tell what it is. */
const NEAR = 18;
const FURTHER = 40;

export function roleOf(text: string, number: SpokenNumber): Role {
  const { at, end, isMoney } = number;
  const [head, tail] = [text.slice(Math.max(0, at - NEAR), at), text.slice(end, end + NEAR)];
  if (!isMoney && isName(head, tail, number.value)) return 'name';
  // 一根2块 两根: the second number counts, whatever stands before it.
  const isPlainCount = !isMoney && number.isSpoken && COUNTS.test(tail);
  if (isPlainCount && !beginsWithTopic(tail.trimStart())) return 'count';
  const role =
    BEFORE.find(({ beside }) => beside.test(head))?.role ??
    AFTER.find(({ beside }) => beside.test(tail))?.role;
  if (role && !(isMoney && role === 'name')) return role;
  return !isMoney && isCount(text, number, tail) ? 'count' : 'paid';
}

function isName(head: string, tail: string, value: number): boolean {
  if (NAME_AFTER.test(tail) || (value < 50 && MODEL.test(head))) return true;
  // 拍CT280 names what was paid for, G102 a train.
  return NAME_BEFORE.test(head) && topicsIn(head, 'expense').at(-1)?.end !== head.length;
}

function isCount(text: string, { at, end, value }: SpokenNumber, tail: string): boolean {
  // 25盒饭 is a meal for 25, not 25 boxes.
  if (COUNTS.test(tail)) return !/^\s*[一-龥]/.test(tail) || !beginsWithTopic(tail.trimStart());
  if (!Number.isInteger(value) || value > 20) return false;
  const head = text.slice(Math.max(0, at - NEAR), at);
  // 41 for 2, 3 at 20 each
  if (/\d[^,;]{0,12} for\s*$/.test(head) || /^ at \d/.test(tail)) return true;
  const isFirst =
    value <= 3 || /(?:^|[,;]|\b(?:and|for|of|bought|got|sold|the|took|buy))\s*$/i.test(head);
  if (isFirst && value === 1 && /^ [a-z]+ \d/i.test(tail)) return true;
  return isFirst && (COUNTS_IN_ENGLISH.test(text.slice(end, end + FURTHER)) || /^,? \d/.test(tail));
}

const MEASURE_BEFORE = new RegExp(`(?:[一每]|(?<!\\d)1)个?(${UNIT})[^\\d\\s，,。半了]{0,3}\\s*$`);
const MEASURE_BEHIND = new RegExp(
  `^\\s*(?:(?:一|每|/)个?|(?:per|an?) )(${UNIT}|hour|day|week|month|night|kilo|box)`,
  'i',
);

/** What a price is for: 斤 of 5块一斤; null when it doesn't say. */
export const measureOf = (text: string, { at, end }: SpokenNumber): string | null =>
  (MEASURE_BEFORE.exec(text.slice(Math.max(0, at - NEAR), at)) ??
    MEASURE_BEHIND.exec(text.slice(end, end + NEAR)))?.[1] ?? null;
