import {
  AFTER_ONE_PIECE,
  CN_DIGITS,
  MEASURE_WORDS,
} from '../../../src/understand/chineseNumbers.ts';
import { normalizeWords } from '../../../src/understand/normalizeWords.ts';
import { numberOf } from '../sums/numbers.ts';
import { UNIT } from '../sums/roles.ts';
import { fromEnglish, timesFromEnglish } from './english.ts';
import { simplified } from './traditional.ts';

const HOUR = '(?:\\d{1,2}|[一二两三四五六七八九十]{1,3})';
const WEEKDAY = '周[一二三四五六日天]';
const DAY_OF_MONTH = '(?:[12]?\\d|3[01]|(?:[二三]?十)?[一二三四五六七八九]|[二三]?十)';

/** Not the end of another word: 清明早上, 三天后早上. */
const OWN_DAY = '(?<![清小阿]|[天周期拜月年时饭课以之](?=[前后]))';

const AMOUNT = `[\\d.${CN_DIGITS}十百千万]+多?[块元]?`;
const FORMERLY =
  '(?:(?:去年|前年)[^，,\\d]{0,4}|(?:上个?月|上周|昨天|前[天阵])(?:[才只][^，,\\d]{0,3}|还[是要]?)|(?<=这个?月.*)上个?月[^，,\\d]{0,4})';

/** Between a time that slipped out and the right one. */
const SLIP =
  '(?:[哦啊呃哎，,\\s]|应该|是(?!不))*(?:不对|说?错了|不(?=[，,])|\\b(?:no|wait|sorry|i mean|actually|make (?:it|that)|or rather)\\b)' +
  '(?:[，,\\s]|应该|是|\\b(?:no|sorry|i mean|make (?:it|that))\\b)*';
const CLOCK = `${HOUR}点(?:半|\\d\\d)?`;
const DAYS = [
  '大?[前昨今明后]天',
  '[上这下]*个?(?:周[一二三四五六日天末]?|月)',
  '(?:\\d+月)?\\d+号',
  '\\d+月',
].join('|');

/** Different ways to say one thing, and the one that the readers know. */
const VARIANTS: readonly (readonly [RegExp, string])[] = [
  [/嗯+|呃+|额(?=[，,\s])|那个?啥|(?<!\d)那个(?!\d)|就是说|哎呀?|糯糯/g, ''],
  [/^(?:帮我|请)?(?:补?记(?:一下|一笔|个账|账|下)|补记)[，,：:\s]*(?!.*怎么)/g, ''],
  [/(?<=^|(?:^|\s)1[.、)）].*\s)[1-9][.、)）]\s*(?=[^\d\s])/g, ''],
  [/(?<![\d一二三四五六七八九十两几百千])([百千])[来把]块/g, '一$1块'],
  [/(?<=[在去到])711(?=.*\d)/g, '便利店'],
  [new RegExp(`一块(?=[${AFTER_ONE_PIECE}儿])`, 'g'), '一起'],
  [/廿/g, '二十'],
  // 年终奖万二
  [
    /(?<![\d一二两三四五六七八九十百千万几])([百千万])(?=[二三四五六七八九](?:[十百千]|$|[\s块元，,。]))/g,
    '一$1',
  ],
  [new RegExp(`(?<![\\d${CN_DIGITS}十百千万亿纪])元月(?=[份底初\\d${CN_DIGITS}十])`, 'g'), '1月'],
  // 明天 3pm 开会
  [/(\d{1,2})(?:[:.](\d\d))? ?a\.?m\b\.?/gi, '上午$1点$2'],
  [/(\d{1,2})(?:[:.](\d\d))? ?p\.?m\b\.?/gi, '下午$1点$2'],
  [/(?<![点差])一刻钟/g, '15分钟'],
  [/(?<![点差])三刻钟/g, '45分钟'],
  [/(?<=点)1刻/g, '一刻'],
  [/(?<=点)3刻/g, '三刻'],
  [/唔系/g, '不是'],
  // 一周六十 has no Saturday in it.
  [/(?<=[一每]周)(?=[二三四五六]十)/g, ' '],
  [/(?<=[\d一两二三四五六七八九十半]个半?)钟(?![头表点])/g, '小时'],
  [new RegExp(`(\\d) ?([块元]) (\\d)(?![\\d.]|${UNIT})`, 'g'), '$1$2$3'],
  [/(?<=\d) (?=[千万](?!万))/g, ''],
  // 托费一月800 has no January in it.
  [/(?<=[一-龥])(?<![年上去到])一月(?=\s?(?:\d{3}|[一两二三四五六七八九][百千]))/g, '一个月'],
  // 早饭八，午饭十五
  [/(?<=[饭餐菜铁交车料茶果])[二三四五六七八九十](?=$|[，,。]|\s[一-龥])/g, '$&块'],
  // 早8中15晚20
  [/(?<=[中午]\d{1,4})(?=晚\d)/g, ' '],
  // 二十八一瓶: the second number counts.
  [new RegExp(`(?<=[十百千][二两三四五六七八九])(?=一大?${UNIT})`, 'g'), ' '],
  [/(?<=[二三四五六七八九]十)(?=一(?:个?小时|位|晚))/g, ' '],
  // 窗帘五米 四十一米: else there would be no price.
  [
    /(?<=^[^\d十百千块元]*[^\d十百千块元了买要有第][二三四五六七八九]十)(?=一[斤米件条张双][^\d十百千块元]*$)/,
    ' ',
  ],
  [/俩(?=小时|钟头|月)/g, '两'],
  [/仨(?=小时|钟头)/g, '三'],
  [/钟头/g, '小时'],
  [/仨月/g, '三个月'],
  [/俩/g, '两个'],
  [/仨/g, '三个'],
  [/(?<=\d[米尺])\d(?!\d)/g, ''],
  [/(20\d\d)[-/.](\d{1,2})[-/.](\d{1,2})/g, '$1年$2月$3号'],
  // A sum follows, so the first number is the day: 12.15买菜56.
  [/^(?!7-11)(1[0-2]|0?[1-9])[./-](0[1-9]|[12]\d|3[01])(?=\s*[一-龥a-z].*\d)/i, '$1月$2号'],
  [/咋(?!么)/g, '怎么'],
  // What dictation writes for 块 and 元.
  [/(?<=[\d十百千])(?:快(?=[一二三四五六七八九\d]?毛?(?:钱|$|[\s，,。]))|园)/g, '块'],
  // What other regions call the days and their parts.
  [/听日(?![语本])/g, '明天'],
  [/听晚(?![会安])/g, '明晚'],
  [/(?<=[日天])朝早/g, '早上'],
  [/听朝早?/g, '明早'],
  [/([今明])朝(?![代廷有时那])/g, '$1天'],
  [/(?<![钢提胡口电木风古弹学练])[寻噚琴](?=[日晚])/g, '昨'],
  [/([昨今明])夜里?(?![宵班店场间晚头])/g, '$1天夜里'],
  [/夜(?:里头|晚|头|间)|晚(?:黑|头|间)/g, '晚上'],
  [/[下晏]昼|落昼|后晌|午后/g, '下午'],
  [/上昼|头晌/g, '上午'],
  [/晌午/g, '中午'],
  [/([前昨今明后])[日儿]个?|([昨今明])个儿?(?![月周星礼])/g, '$1$2天'],
  [/(?<=每个?月的?(?:\d{1,2}|[一二三四五六七八九十]{1,3}))日/g, '号'],
  [new RegExp(`${OWN_DAY}([前昨今明后])晚(?:上(?![班课学台线山]))?`, 'g'), '$1天晚上'],
  [new RegExp(`${OWN_DAY}([昨今明后])早(?:上(?![班课学]))?(?![饭餐点市])`, 'g'), '$1天早上'],
  [/星期|礼拜/g, '周'],
  [/半夜|深夜/g, '夜里'],
  [/凌晨|早晨|(?<![周初二三四五六七八十])一大?早(?!上)|大清早/g, '早上'],
  [/(\d{1,2})[:：](\d{2})(?!\d)/g, '$1点$2'],
  [new RegExp(`早(?!一点(?!半|\\d))(?=${HOUR}点)`, 'g'), '早上'],
  [new RegExp(`(?<!傍)晚(?!一点(?!半|\\d))(?=${HOUR}点)`, 'g'), '晚上'],
  [/(?<=点)[整正](?![好常式])/g, ''],
  [/(?<=天|号|^)零点(?![\d一二三四五六七八九])/g, '早上0点'],
  [new RegExp(`(?<=点(?:半|\\d\\d)?)[到至~-]${HOUR}点(?:半|\\d\\d)?`, 'g'), ''],
  // What it cost elsewhere or at another time was not paid: 比昨天贵了10块, 去年才3500.
  [new RegExp(`比[^，,\\d]{1,8}[贵多少涨降省宜][^，,\\d]{0,3}${AMOUNT}`, 'g'), ''],
  [new RegExp(`(?<=\\d.*)${FORMERLY}${AMOUNT}(?=$|[\\s，,。])`, 'g'), ''],
  // 明天不对后天, at 6 no make it half past 6: what is said last counts.
  [new RegExp(`(?:${DAYS})${SLIP}(?=${DAYS})`, 'gi'), ''],
  [new RegExp(`${CLOCK}${SLIP}(?=${CLOCK})`, 'gi'), ''],
  [/^[\s，,。、！!—-]+|[\s，,。、！!]+$/g, ''],
];

/** 差一刻九点 and 九点差十分 are 8点45 and 8点50. */
const SHORT_OF = new RegExp(
  `差([一三]刻|[\\d${CN_DIGITS}十]{1,3}分)钟?到?(${HOUR})点|(${HOUR})点差([一三]刻|[\\d${CN_DIGITS}十]{1,3}分)`,
  'g',
);
/** 两点三个字, as Cantonese counts by what the hand points to, is 2点15. */
const BY_FIVES = /(?<=[点點])([一二两三四五六七八九十]{1,2})[个個]?字/g;
const withMinutes = (text: string) =>
  text
    .replace(BY_FIVES, (_, count: string) => `${5 * numberOf(count)}分`)
    .replace(SHORT_OF, (_, short = '', hour = '', laterHour = '', laterShort = '') => {
      const missing: string = short || laterShort;
      const minutes = missing.endsWith('刻')
        ? numberOf(missing[0] ?? '') * 15
        : numberOf(missing.slice(0, -1));
      return `${numberOf(hour || laterHour) - 1}点${60 - minutes}`;
    });

/** Numerals as cheques and some keyboards have them: 叁拾元, ３８. */
const WRITTEN = new Map(
  Array.from('０１２３４５６７８９．壹贰叁肆伍陆柒捌玖拾佰仟', (char, i) => [
    char,
    '0123456789.一二三四五六七八九十百千'.charAt(i),
  ]),
);
/** No clock says 一百九十二点五, nor 八点五. */
const DECIMAL = /([一二两三四五六七八九十百千]+)点([一二三四五六七八九]{1,2})(?=$|[\s，,。])/g;
const inUsualNumerals = (text: string) =>
  text
    .replace(/[０-９．]+|[壹贰叁肆伍陆柒捌玖拾佰仟]+(?=[元圆块万整])/g, (number) =>
      Array.from(number, (char) => WRITTEN.get(char)).join(''),
    )
    .replace(
      DECIMAL,
      (_, whole: string, decimals: string) =>
        `${numberOf(whole)}.${Array.from(decimals, numberOf).join('')}`,
    );

function reword(text: string, translate: (english: string) => string): string {
  const mended = withMinutes(translate(normalizeWords(inUsualNumerals(simplified(text))).text));
  return VARIANTS.reduce((said, [variant, known]) => said.replace(variant, known), mended);
}

/** A sentence in one wording: misheard words mended, fillers gone, days and hours said in one way. */
export const inOneWording = (text: string) => reword(text, fromEnglish);

const BEHIND_DAY =
  '(?<=(?:天|周.|\\d号|[上下中]午|[早晚]上|傍晚|夜里|\\b(?:at|for|around|about|until|till|now|alarm))[\\s,，]*)';
/** Numbers are hours beside the days of a plan: tomorrow 1430, 周五 7.45, at 0600, 明天早上7出发. */
const IN_PLANS: readonly (readonly [RegExp, string])[] = [
  // Dictation has blanks for commas.
  [/(?<=[一-龥])\s(?=[一-龥]|\d{1,2}[点号月])/g, '，'],
  [/每([早晚])上?/g, '每天$1上'],
  // 逢周六, 以后周五都叫我, 一三五早上, 双周五
  [
    /(?:每?逢|[以往今]后每?(?=[^，,。]*都))(?=周[一二三四五六日天])|(?<!周)(?=(?:一三五|二四六)[早晚上下])/g,
    '每',
  ],
  [/每(?=一三五|二四六)/g, '每周'],
  [/[单双](?=周[一二三四五六日天])/g, '每2周的'],
  [/(?<!每)月月/g, '每月'],
  [/(?<![\d月])(\d{1,2})日(?!元)/g, '$1号'],
  [/(?<![\d/])(1[0-2]|0?[1-9])\/([0-3]?\d)(?![\d/]|\s*[片个杯斤])/g, '$1月$2号'],
  // 2.14晚上
  [
    /(?<![\d.月号天])(1[0-2]|0?[1-9])[.-]([12]\d|3[01]|0?[1-9])(?=[早晚]上|[上中下]午|傍晚|夜里)/g,
    '$1月$2号',
  ],
  // 22.01. 8:30
  [/(?<![\d.])([12]?\d|3[01])\.(0[1-9]|1[0-2])\.?(?=,? \d{1,2}点)/g, '$2月$1号'],
  [/(?<=月)中旬/g, '15号'],
  // 26/12
  [/(?<![\d/])(?!24\/7)(1[3-9]|2\d|3[01])\/(1[0-2]|0?[1-9])(?![\d/])/g, '$2月$1号'],
  [/零点(?![\d一二三四五六七八九])/g, '早上0点'],
  [/(?<=月)的?第一天/g, '1号'],
  [/年底的?最后一天|(?<=[今明]年)的?最后一天/g, '12月31号'],
  [/明后两?天/g, '明天'],
  // Beside a date its weekday tells nothing new.
  [
    new RegExp(
      `[上下这]*${WEEKDAY}[\\s，,、(（]*(?=(?:${HOUR}月)?${HOUR}号(?![楼线院店门桌]))`,
      'g',
    ),
    '',
  ],
  [new RegExp(`(?<=月\\S{1,3}号)[\\s，,、(（]*${WEEKDAY}[)）]?`, 'g'), ''],
  // 五一19:30
  [/(?<=[一二三四五六七八九十])(?=\d{1,2}点)/g, ' '],
  // 5月20去体检
  [
    new RegExp(
      `(?<=(?<![\\d个])(?:1[0-2]|[1-9]|十[一二]?|[一二三四五六七八九])月)(${DAY_OF_MONTH})(?![\\d.点号${MEASURE_WORDS}元块${CN_DIGITS}十])`,
      'g',
    ),
    '$1号',
  ],
  [/(?<![上下这])周一[到至~-]周?[五六日天]/g, '每个工作日'],
  [new RegExp(`\\d{1,2}\\.\\d\\d${SLIP}(?=\\d{1,2}\\.\\d\\d)`, 'gi'), ''],
  // 明天去换药不对后天去
  [new RegExp(`(?:${DAYS})([^，,。]{1,8}?)(?:不对|说错了)是?(?=${DAYS})`, 'g'), '$1，'],
  // at 7 no 8
  [new RegExp(`${CLOCK}${SLIP}(\\d{1,2})(?![\\d.点])`, 'gi'), '$1点'],
  // Of several days, the first.
  [/(?<=周[一二三四五六])[二三四五六日]+(?=[早晚]上|[上中下]午|傍晚)/g, ''],
  [/(?<=周.)(?:[和跟、]|，? and )(?:每?周.[和跟、]?)+/g, ''],
  [/(?<=每个?周[一二三四五六日])[一二三四五六日、和]+(?![点月])/g, ''],
  [new RegExp(`(?<=每个?月的?)(${HOUR})(?=$|[，,。\\s])`, 'g'), '$1号'],
  [
    new RegExp(
      `${BEHIND_DAY}([01]?\\d|2[0-4])(?:\\.| (?=\\d[05]))([0-5]\\d)(?!\\d|\\s*[元块])`,
      'gi',
    ),
    '$1点$2',
  ],
  [/(?<![\d.])(0\d|(?<=\bat )\d\d?)([0-5]\d)(?![\d.])/gi, '$1点$2'],
  [
    /(?<=(?:天|周.|[早晚]上|下午)\s?)(1\d|2[0-3])([1-5][05])(?![\d.]|\s*[元块])|(?<![\d.])(1\d|2[0-3])([1-5][05])(?=\s(?:[今明后]天|周.|\d+月))/g,
    '$1$3点$2$4',
  ],
  [
    new RegExp(
      `(?<=[早晚]上|[上下中]午)\\s*(\\d{1,2})(?![\\d.点:]|\\s*[${MEASURE_WORDS}元块号月%])`,
      'g',
    ),
    '$1点',
  ],
  [
    /(?<=\b(?:till?|until|around|now|it's|alarm(?: for| at)?) )(\d{1,2})(?![\d.点月号]| [a-z]+s\b)|(?<![\d.点])(\d{1,2})(?= (?:not|instead of|rather than) \d)/g,
    '$1$2点',
  ],
  [/\bfrom (\d{1,2}) to (\d{1,2})(?![\d.点]| [a-z])/g, 'from $1点 to $2点'],
  // Nobody says 04:30 for the afternoon.
  [/(?<![\d午上里])0([1-9])(?=点)/g, '上午$1'],
];

/** A plan in the same wording, but for what an English one wants done. */
export const inPlanWording = (text: string) =>
  IN_PLANS.reduce(
    (said, [plain, known]) => said.replace(plain, known),
    reword(text, timesFromEnglish),
  );
