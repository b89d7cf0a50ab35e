import { CN_DIGITS, MEASURE_WORDS } from '../../src/understand/chineseNumbers.ts';
import type { SpokenNumber } from './numbers.ts';
import { beginsWithTopic } from './words.ts';

/** What a number stands for, as its neighbours tell. */
export type Role =
  /** A sum that was paid or came in. */
  | 'paid'
  /** What it came to in the end: sums named before for the same thing no longer count. */
  | 'settled'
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

/** Words in the same clause, maybe with others between: 本来打车要60, 最后抢到1380. */
const inClause = (words: string) => `(?:${words})[^，,。；;\\s\\d]{0,10}`;

/** What is said right before a number. */
const BEFORE = (
  [
    [
      'name',
      '(?<![a-z][a-z ])[a-z]',
      '\\d[-/.]',
      '第|度|尾号|编号|号楼|[栋幢]|单元',
      '(?:iphone|ipad|mate|switch|windows|model|小米|红米|华为|荣耀) ?(?:pro|plus|max)?',
      '(?:体重|身高|体温|温度|血[压糖]|心率|密码|验证码|取件码|房间|房号|考了|成绩|语文|数学|英语|车牌|工号|电话|手机号|号码)[号是有到了为]{0,2}',
    ],
    ['change', '找[零回]?了?我?', 'change(?: of)?'],
    [
      'total',
      '(?:一共|总共|拢共|合计|总计|加起来)[^\\d，。]{0,4}',
      '(?<!公)共',
      'total(?: of| was)?',
    ],
    [
      'settled',
      '实付',
      '实际[付花用退到]?了?',
      '到手价?',
      '成交价?',
      '[折券]后|打完折',
      '[砍讲谈压]价?到',
      '拿下',
      '每个?人|人均|一个?人',
      '我(?:自己)?(?:那份|这份|的|出|付|掏)了?',
      '自[己费]?[出付掏费]了?',
      '[分平均]摊下?来?|aa下?来?|算下来',
      '[只才就]要?花?了?',
      inClause('最后|最终|结果|后来|终于|这次|这回'),
    ],
    [
      'aside',
      '(?:原价|标价|定价|吊牌价?|市场价|官网|专柜|开价|要价|报价|叫价|起步价|预估|估计|面值|价值|预算|限额)[是要卖]?',
      '(?:立减|减|优惠|省|便宜|折前|抵扣?|[送返赠])了?',
      '[贵多少差]了|[多少]记了?',
      '[还只]剩|余额',
      '[涨跌降升][到至了]?',
      '[超不]过|不到|最[多少]|至少|[大小高低]于|(?<![加充小])满',
      '[卡户行包信宝]里[还只]?有',
      '报销?了?|(?:医保|保险|公司|单位)[报赔付出]销?了?',
      inClause('本来|原本|原来|原先|以前|平时|平常|往常|上次|上回|下次|次月|以后|差点|黄牛|人家要'),
    ],
    ['each', `[一每][${MEASURE_WORDS}]`, '单价', '各自?[给买付充发转]?了?'],
  ] as const
).map(([role, ...words]) => ({
  role,
  beside: new RegExp(`(?:${words.join('|')})[\\s:：]*[¥￥$€£]?\\s*$`, 'i'),
}));

/** What a number counts. Some of these characters also begin other words. */
const MEASURE =
  `(?!支付|人民|本来|天气|包邮|楼[上下]|点[了的外]|提[前现]|堂食|副食|听[歌课书])(?:[${MEASURE_WORDS}升克米度寸码路线室栋幢期倍步页集桌间晚夜节口棵匹罐站段提板捆副束扎听壶册堂针顶组对枚朵头]|` +
  '分(?![期钱给到])|(?:years?|hours?|minutes?|days?|people|miles?|km|kg|steps|pages)\\b|大寿|平(?:米|方|$|[，,的])|公[里斤]|毫升|分钟|小时|单元|房(?![租贷东]))';

/** What is said right behind a number. */
const AFTER = (
  [
    ['each', `(?:一|每|/|per )\\s*(?:[${MEASURE_WORDS}]|kg)`, 'each\\b', 'apiece', 'a piece'],
    ['aside', '减', '的?(?:优惠|代金|抵用|满减|消费)?券', '起送?', '封顶', '-*[→>]'],
    ['name', '(?<!\\s)(?:[a-z%％]|[-/]\\d)'],
  ] as const
).map(([role, ...words]) => ({ role, beside: new RegExp(`^\\s*(?:${words.join('|')})`, 'i') }));
const COUNTS = new RegExp(`^\\s*${MEASURE}`);
/** Nothing but how many there are: 两杯. */
export const COUNT_ALONE = new RegExp(`^\\s*(?:\\d{1,3}|[${CN_DIGITS}十]{1,3})${MEASURE}\\s*$`);

/** As far as the words beside a number can tell what it is. */
const NEAR = 18;

export function roleOf(text: string, { at, end, isMoney }: SpokenNumber): Role {
  const [head, tail] = [text.slice(Math.max(0, at - NEAR), at), text.slice(end, end + NEAR)];
  const role =
    BEFORE.find(({ beside }) => beside.test(head))?.role ??
    AFTER.find(({ beside }) => beside.test(tail))?.role;
  if (role && !(isMoney && role === 'name')) return role;
  // 25盒饭 is a meal for 25, not 25 boxes.
  return !isMoney && COUNTS.test(tail) && !beginsWithTopic(tail.trimStart()) ? 'count' : 'paid';
}
