import { CN_DIGITS, countsThing, MEASURE_WORDS } from '../../../src/understand/chineseNumbers.ts';
import type { Found } from '../words/found.ts';
import { ANYBODY } from '../words/people.ts';
import { beginsWithTopic, topicsIn } from '../words/words.ts';
import type { SpokenNumber } from './numbers.ts';

/** What a number stands for, as its neighbours tell. */
export type Role =
  /** A sum that was paid or came in. */
  | 'paid'
  /** What it came to in the end: the sum named before it no longer counts. */
  | 'settled'
  /** The same, as far as a thing was named before. */
  | 'later'
  /** One's own share of a bill. */
  | 'own'
  /** About as much as was paid: the next sum may tell it better. */
  | 'rough'
  /** What several things cost together. */
  | 'total'
  /** The price of one. */
  | 'each'
  /** What came back of a sum that was handed over. */
  | 'change'
  /** What was taken off the price. */
  | 'off'
  /** A sum beside the one that was paid: an old price, a discount, what others paid. */
  | 'aside'
  /** How many there are. */
  | 'count'
  /** A part of a name, or something read off or dialled. */
  | 'name';

/** What is both counted and has a price of its own. */
export const MEASURES = `${MEASURE_WORDS}升克吨米尺码筒株碟屉篓沓摞封坛缸剂篇度门锅道笔期页集桌间晚夜周节口棵罐站段提板捆副束扎听壶册堂针顶组对枚朵枝注把场餐单平卷课亩头回盆笼筐篮兜管贴盏架幅扇部块刀两匹尾床`;

/** What prices are for. */
export const UNIT = `(?![楼层号岁折])(?:小时|钟头|公斤|平米|千字|月|[${MEASURES}])`;

/** 一斤 of 一斤5块, but not of 二十一斤, nor of 买了一斤 18. */
export const ONE = `(?:每|(?<![${CN_DIGITS}十百千万]|[买要拿点来喝吃订添]了)一|(?<!\\d)1)`;

/** The 一斤 behind 5块, but not the 每人 of 54 每人18, which tells of what follows. */
export const FOR_ONE =
  `(?!每[一-龥]{1,2}[\\d${CN_DIGITS}十])(?<!\\s(?=[一-龥]{1,3}[\\d${CN_DIGITS}十]))` +
  '(?:一|每|/|per )\\s*个?';

/** Spent, not a flower. */
const SPENT = '(?<!^|[买卖送订鲜插养束朵支枝盆兰菜棉瑰合桂菊爆麻])花';

/** Words in the same clause, maybe with others between: 本来打车要60, 最后抢到1380. */
const inClause = (words: string) => `(?:${words})[^，,。；;\\s\\d]{0,10}`;

/** What tells that something came out otherwise than it was to. */
export const LATELY = '最后|最终|结果|后来|终于|这次|这回';

/** What is said right before a number. */
const BEFORE = (
  [
    [
      'name',
      '第|(?<!季)度|度数|色号|百分之|沪深|中证|标普|总分|得分|分数|尾号|编号|号楼|[栋幢]|[a-z][区座]|单元|[一-龥][*×]',
      '(?:发烧|烧到|体重|身高|[裙裤衣袖身脚]长|体温|温度|血[压糖]|步数|读数|[水电气]表|[高低]压|近视|心率|房间|成绩|车牌|电话|[鞋尺]码|[腰胸臀]围)[号是有到了为]{0,2}',
      '(?:密码|口令|客服|热线|证件|身份证|(?:验证|取件|邀请|兑换|付款|条形)码|(?:单|票|卡|账|帐|房|工|学|税|货|批|证|编|会员|手机|电话|微信|序列|合同|订单|流水|车位)号|号码|挂号单|qq|邮编|后[四六\\d]位)(?:码|后.位)?[是有为了]?',
    ],
    ['change', '找[零回返补]?(?:来|给)?了?我?|[他她]A了?我'],
    ['off', '(?<!不)减[免去]?了?我?|立减|抹[了掉]*|抵扣?[了掉]?|(?:[折砍让少]|少[收要算])了我?'],
    [
      'total',
      '(?:一共|总共|拢共|合计|总计|加起来|全部|总(?:价|费用|额)|一起[收付给算]|total)[^\\d，。:：]{0,4}',
      '(?<!公)共',
    ],
    [
      'settled',
      // What was paid or came in after all.
      '实[付给收得]|实际[付花用退到掏]?了?|到我?手里?|拿到手?|成交|拿下|净[赚得落收挣]?了?',
      '(?:到手|成交|优惠|现|活动|会员|体验|团购|学生|特)价|[折券税]后|打[^，,\\s\\d]{0,3}折|减完|满减后?|用完?券',
      '(?:[砍讲谈压降减抢]|优惠|便宜|打折)价?到',
      '(?:每个?人|人均|一个?人)[出交付凑摊掏分]了?',
      '扣[^\\d，,]{1,6}剩下?',
      '(?:第一[笔期]|首[付期笔])款?',
      '抹零头?[^\\d，,。\\s]{0,3}',
      // What it was exactly, or said wrongly before.
      '(?:账单|小票|单子|收据)(?:上|显示|写的?)?是?',
      '其实|具体|准确[说地来讲]*是?|精确点?|就[按记算]个?|按|(?<!\\S)[记算]个?',
      '给我(?:结|转|打|发)了?|退(?:给)?[他她我]了?|进账|入账|到账',
      '(?:不对|不是不是|错了|说错了?|哦不|应该是)[，,。\\s]*(?:应该)?是?',
      '不是[，,\\s]+|(?<=[，,。]|\\S\\s)是',
    ],
    [
      'own',
      '(?<!欠)我们?家?(?:自己)?[就只]?(?:[那这][份杯碗]|的|[出付掏拿分摊贴])了?是?',
      '自[己费]?[就只]?[出付掏费添贴给]了?(?:部分)?|[付交打给]了?一半[，,\\s]*',
      '[分平均]摊下?来?|aa下?来?|算下来',
    ],
    ['rough', '将近|快|差不多|大概|大约|(?<!大)小'],
    [
      'aside',
      // What it costs elsewhere or was to cost.
      '(?:[原标定正开要报叫喊]价|(?:吊牌|市场|门市|零售|起步)价|吊牌|预估|估计|面值|价?值|预算|限额|税前|(?<!目)标|(?<!登)挂)[是要卖]?',
      '(?:官网|专柜|单买)[是要卖]?|(?:商场|外面|别[处家人]|同款|门市)[都也]?[是要卖]|(?:师傅|老板娘?|人家|[他她]们?|[卖店商]家|司机|中介|摊主)(?:张?口)?要',
      `(?:平均|算下来|合)[每一]个?(?!人)${UNIT}[^\\d，,]{0,2}`,
      // What was saved, and what is left or owed.
      '(?:优惠|省|便宜|折前|[送返赠])了?我?',
      '[贵多少差](?:了|花了?)|[多少]记了?|少[发给付收][了我]*',
      '[卡户行包信宝]里[还只]?有',
      '剩下?了?|还差|欠[^，,\\d]{0,4}|手[里头]有?|[取带]了|余额|贷款|成本|本钱|应发|本金|买的时候|开口|新的要',
      // What somebody else pays.
      `(?<![给帮替][^\\s，,]{0,3})(?:[他她]|对方|${ANYBODY})[出付掏]了?`,
      '报销?[了掉]?|(?:医保卡?|保险|公司|单位|统筹|社保)(?:统筹|支付|[报赔付出刷抵]销?)了?',
      // Bounds and changes, and what it was at other times.
      `(?:[涨跌降]|(?<![\\d${CN_DIGITS}十])升)[了到至]?|[改调]成|[改升换]到|从|含[^\\d，]{0,4}`,
      '[超不]过|不到|最[多少]|至少|[大小高低]于|(?<![加充小])满',
      '(?<![饭班课门车])之前[要卖是得]?',
      inClause(
        '尾款还?|本来|原本|原来|原先|一?开始|起初|以前|平时|平常|往常|上次|上回|下次|以后|差点|当初',
      ),
    ],
    [
      'later',
      `收了?我|(?:(?<![每\\d${CN_DIGITS}十])只|[才就])要?花?了?|还是`,
      `(?<![又再还])(?:[给收][了的]|(?:[付交结刷扣]|${SPENT})[了的掉]?)`,
      '(?:老板娘?|师傅|司机|零头)收',
      inClause(LATELY),
    ],
    [
      'each',
      `${ONE}个?${UNIT}[^\\d\\s，,。了]{0,3}`,
      '[单油克袋斤箱瓶]价|(?:进货?|收购|批发)价|时薪|日薪|单程',
      '每[人位][^\\d\\s，,。]{0,5}|千字',
      '各自?[给买付充发转包送寄打换配订塞]?了?',
    ],
  ] as const
).map(([role, ...words]) => ({
  role,
  beside: new RegExp(`(?:${words.join('|')})[\\s:：]*(?:[¥￥$€£]\\s*)?$`, 'i'),
}));

/** What only the words on both sides tell of a number, which stands as #. */
const AROUND = (
  [
    [
      'name',
      '分期?#期',
      '#的?[宿寝]舍',
      '住#的',
      '考了#(?![次门回])',
      '考了?.*(?:语文|数学|英语|物理|化学|生物|地理|历史|政治)#',
    ],
    [
      'aside',
      '不是#[^\\d]{0,4}是',
      '#(?:[块元]钱?|也|都|全|给)*免[了掉]',
      '[提取]现了?#[^\\d]*手续费',
      '#[^\\d，,。\\s]{0,4}(?:不算|里头|在内)|押[金了]#[^\\d]{0,8}退|[定订]金[^\\d]{0,6}总[^\\d，,]{0,3}#',
      '#[，,]?(?!块?钱?[^\\d，,]{0,2}(?:费|袋))[^\\d，,]{0,4}(?:没舍得|舍不得|嫌贵|没[买要办点拿订换做修](?=$|[\\s，,。了成]))',
      '买了?[^\\d]{0,3}#的?[^\\d，,。\\s]{0,4}[券卡]',
    ],
    ['each', '\\d[一-龥]\\s*[×*x乘]\\s*#'],
    ['change', '[给付拿]了?[^\\d]{0,3}[\\d.]+[块元]?[，,]?退我?#'],
    ['off', '[用有抵拿]了?[^\\d，。]{0,4}#的?(?:[^\\d，,。\\s]{0,3}券|红包|积分|满减)'],
    [
      'settled',
      '给#不用?找',
      '先[付交给打还]了?#',
      '尾款#都?[付交结给]',
      '#的?[定订]金',
      '不是[^\\s]{1,8}是#',
    ],
  ] as const
).map(([role, ...words]) => ({ role, around: new RegExp(words.join('|')) }));

/** Letters or a sign without a blank between: PS5, 7-11, 15.99 of $15.99 is none. */
const NAME_BEFORE = /(?<![a-z])(?!aa)[a-z]{1,2}$|\d[-/.]$/i;
/** Things that are told apart by a small number: iPhone 15. */
const MODEL =
  /(?:iphone|ipad|mate|switch|windows|model|小米|红米|华为|荣耀) ?(?:pro|plus|max)?\s*$/i;

/** 看了流浪地球2，票45 */
const FILM = /看了?[^，,\s\d]{3,}$/;

/** A sum behind such a number. */
const ANY_NUMBER = new RegExp(`\\d|[${CN_DIGITS}十][十百千万块元]`);
const NEXT_SUM = /^\s(?:\d+[块元]钱?|\d{3,})(?:$|[\s，,。])/;

/** Words that begin like a measure: 30包邮, 15回家. */
const NO_MEASURE =
  `两[${MEASURES}十百千万]|支付|人民|回[来去家头\\d]|套餐(?!具)|本来|门[票诊口面市锁铃]|锅[贴巴底盖铲]|道[具路]|笔[记筒芯袋]|盒马|磅数|天气|年[费卡货夜终]|月[费饼]|` +
  '包[邮安装月年半]|单[价买独位程车]|平[时均常摊分]|课本|场地|对[面方]|管[理道家]|部分|扇贝|篮球|架子|贴[膜纸]|' +
  '刀[具片]|床[单品垫头]|尾[款号]|把[它他她]|楼[上下]|点[了的外]|提[前现醒]|堂食|副食|听[歌课书]|袋子?[没不免]';

/** What a number counts. */
const MEASURE =
  `(?!${NO_MEASURE})(?:[${MEASURES}寸路线室栋幢倍步磅字抽]|` +
  '面(?=[镜旗\\d\\s，,])|打(?=鸡蛋|啤酒|[\\d\\s，,])|班(?!费)|年级|' +
  '分(?![期钱给到]|[\\d一二三四六九十]+(?:期|个月))|(?:ways|people)\\b|平(?:米|方|$|[，,的])|家(?=[平均分摊合凑]|[一各]出)|公[里斤]|毫升|分钟|小时|单元|房(?![租贷东]))';

/** What is said right behind a number. */
const AFTER = (
  [
    ['each', `${FOR_ONE}(?:${UNIT}|kg)`],
    ['aside', '的?(?:优惠|代金|抵用|满减|消费)?券|起送?|封顶|[涨跌降升改][到成]|-*[→>]'],
    ['settled', '拿下|到手|入手|成交'],
    [
      'name',
      '价(?![位格])|的?(?:租客|房客|住户|业主|邻居)|年?款|版|届|级|大寿|岁|[排座键瓦兆]|毫安',
    ],
  ] as const
).map(([role, ...words]) => ({ role, beside: new RegExp(`^\\s*(?:${words.join('|')})`, 'i') }));
const NAME_AFTER = /^(?!t恤)(?:[a-z%％]|-[\da-z]|\/\d)/i;
/** Behind a blank only what begins no other word as easily as 天 and 夜 do. */
const COUNTS = new RegExp(
  `^(?:${MEASURE}|\\s+(?=[a-z个斤瓶杯盒袋箱件份只条公号路]|[碗张盘根颗辆台双套本支把卷桶罐]\\s*\\d)${MEASURE})`,
  'i',
);
/** Nothing but how many there are: 两杯. */
export const COUNT_ALONE = new RegExp(
  `^\\s*(?:(?:\\d{1,3}|[${CN_DIGITS}十]{1,3})${MEASURE}\\s*){1,2}$`,
  'i',
);

/** As far as the words beside a number can tell what it is. */
const NEAR = 18;

export function roleOf(text: string, number: SpokenNumber): Role {
  const { at, end, isMoney } = number;
  const [head, tail] = [text.slice(Math.max(0, at - NEAR), at), text.slice(end, end + NEAR)];
  if (
    !isMoney &&
    (isReadOff(text, number) || isName(head, tail, number) || isOfThing(text, number))
  )
    return 'name';
  const role =
    AROUND.find(({ around }) => around.test(`${head}#${tail}`))?.role ??
    BEFORE.find(({ beside }) => leadsTo(beside, head))?.role ??
    AFTER.find(({ beside }) => beside.test(tail))?.role;
  // 一根2块 两根: the second number counts, whatever stands before it.
  if (!isMoney && role !== 'name' && counts(tail, number, text)) return 'count';
  if (role && !(isMoney && role === 'name')) return role;
  return number.isRough ? 'rough' : 'paid';
}

/** Whether such words lead to a number, and don't just end the name of a thing as in 牙刷 and 爆米花. */
function leadsTo(words: RegExp, head: string): boolean {
  const at = head.search(words);
  const thing = at >= 0 && topicsIn(head.trimEnd(), 'expense').at(-1);
  return at >= 0 && !(thing && thing.at < at && thing.end === head.trimEnd().length);
}

/** What comes by the bottle or the bowl. */
const FILLED = /^[瓶碗袋桶盒箱份杯壶斤束盆][水面粉油米饭奶花酒茶]/;

/** Whether a number counts what follows it; 25盒饭 is a meal for 25, 两份饭 and 5盒饭60 are several. */
function counts(tail: string, number: SpokenNumber, text: string): boolean {
  if (!COUNTS.test(tail)) return false;
  const { at, end, value, isSpoken } = number;
  const isDigit = isSpoken && end - at === 1;
  // 中午3碗面45, but not 中午8盒饭.
  const isOther = ANY_NUMBER.test(`${text.slice(0, at)} ${text.slice(end)}`);
  const isFew = isDigit || (value < 10 && isOther && FILLED.test(tail));
  return isFew || !beginsWithTopic(tail.trimStart()) || countsThing(text, at, end);
}

/** Whether a number belongs to the thing behind it, which has a price: 302房租1900, 711买咖啡 20. */
const isOfThing = (text: string, { at, end, value, isSpoken }: SpokenNumber) =>
  !isSpoken &&
  Number.isInteger(value) &&
  !COUNTS.test(text.slice(end)) &&
  countsThing(text, at, end) &&
  // 20买菜打车35
  topicsIn(text.slice(end).split(/\d/)[0] ?? '', 'expense').length < 2;

/** 02188776, 12345678: nobody pays such a sum, and those who do say of what money. */
export const isReadOff = (text: string, { at, end }: Found) =>
  /^0\d|^\d{5,}(?!00)\d\d$/.test(text.slice(at, end));

const endsWithTopic = (text: string) => topicsIn(text, 'expense').at(-1)?.end === text.length;

function isName(head: string, tail: string, { value, isSpoken }: SpokenNumber): boolean {
  // 加了三百块的95
  if ([92, 95, 98].includes(value) && /加.*(?:升|[\d块元钱]的)$/.test(head)) return true;
  // Of 小米手环8 229 the 8 is a part of the name, but 小米15 alone is millet for 15.
  const isSmall = value < 100 && Number.isInteger(value) && !isSpoken;
  if (isSmall && (MODEL.test(head) ? ANY_NUMBER : NEXT_SUM).test(tail)) return true;
  if (value < 10 && FILM.test(head) && /^，.*票/.test(tail) && !endsWithTopic(head)) return true;
  if (NAME_AFTER.test(tail)) return true;
  // 拍CT280 names what was paid for, G102 a train.
  return NAME_BEFORE.test(head) && !endsWithTopic(head);
}
