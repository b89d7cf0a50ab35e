import { HOUR, type Phrase, SHORT_WEEKDAYS, TH, TIMES, UNITS } from './englishTimes.ts';

/** Festivals by their whole names; the weekdays in them are known by now. */
const FEASTS: readonly Phrase[] = [
  ['(?:christmas|x-?mas) eve', '平安夜'],
  ['(?:christmas|x-?mas)(?: day| (?=早上|下午|晚上))', '圣诞节'],
  ['boxing day', '12月26号'],
  ["new year'?s eve|nye", '12月31号'],
  ["new year'?s day", '1月1号'],
  ["(?:chinese|lunar) new year(?:'?s day)?", '大年初一'],
  ["valentine'?s day", '情人节'],
  ["(?:st\\.? )?(?:patrick|paddy)'?s day", '3月17号'],
  ['good 周五', '复活节前2天'],
  ['easter 周日', '复活节'],
  ['easter 周一', '复活节后1天'],
  ['may day|labour day', '5月1号'],
  ["mother'?s day", '母亲节'],
  ["father'?s day", '父亲节'],
  ['hallowe.?en', '10月31号'],
  ['bonfire night', '11月5号'],
];
/** Alone these mostly tell what something is for: Christmas cards. */
const SHORT_FEASTS: readonly Phrase[] = [
  ['christmas|x-?mas', '圣诞节'],
  ["new year'?s", '1月1号'],
  ["valentine'?s", '情人节'],
  ['easter', '复活节'],
  ['thanksgiving', '感恩节'],
];
const BEFORE_DAY = '(?<=\\b(?:on|by|before|at|until|till|this) )';
/** Not a festival for which something is got: buy flowers for Mother's Day. */
const WHEN = `(?:${BEFORE_DAY}|(?<!\\b(?:buy|order|get|book(?! club)|send|write|post|make|bake|wrap|plan)(?: [a-z']+){0,3} ))`;
const BEFORE_HOUR = ',? (?:(?:at )?\\d\\d?[:点]|[上中下]午|[早晚]上)';
const NO_THING = '(?! (?!(?:to|and|at|by|before|after|around|about|i|we|please|remind)\\b)[a-z])';

/** A word that names a day beside an hour, or where only a day can follow: remind me 28th to. */
const besideTime = (name: string, known: string): Phrase[] => [
  [`(?<!\\b(?:my|our|his|her|the|\\w+'s) )${name}(?=${BEFORE_HOUR}|,|$)`, known],
  [`(?<=(?:\\b(?:me|us)|点\\S*|\\d[:.]\\d\\d|[上中下]午|[早晚]上),? )${name}${NO_THING}`, known],
];

/** What only a plan means so: to spend, there are weekly shops and yearly fees. */
const OF_PLANS: readonly Phrase[] = [
  // 15h · at 9h30 · at the 17 hours
  ['(?:(?:at|by|around)(?: the)?|to the) (\\d\\d?) ?(?:h|hrs?|hours?)(\\d\\d)?', '$1点$2'],
  ['(?<=(?:天|周.),? )(\\d\\d?)h(\\d\\d)?', '$1点$2'],
  ['(?<!\\b(?:for|in|takes?) )(1[3-9]|2[0-3]|\\d\\d?(?=h\\d\\d))h(\\d\\d)?', '$1点$2'],
  // 9 and half in the morning
  [`(?:(?:at|by) )?${HOUR}点? and half|(?:at|by) (\\d\\d?)\\.5(?!\\d)`, '$1$2点半'],
  ['at (\\d\\d?)(?= (?:for|the|my|our|an?) (?!\\d))', '$1点'],
  [`(?<![\\d点.-])${HOUR} (早上|下午|晚上)(?!\\d)`, '$2$1点'],
  ...besideTime(`(\\d{1,2})${TH}`, '$1号'),
  ...SHORT_WEEKDAYS.flatMap((short, i) => besideTime(short, `周${'一二三四五六日'[i]}`)),
  ['(?<=点\\S*) night', '晚上'],
  [`(?<=(?:minutes?|hours?) before )${HOUR}(?![月号]| [a-z]+s\\b)`, '$1点'],
  ['(?:in )?(?:mid[- ]|the middle of )(\\d+月)', '$115号'],
  ['(?:(?:at|around) )?lunch ?time', '中午'],
  [`(?:on )?the (\\d{1,2})${TH} of the month|(\\d{1,2})号 of the month`, '$1$2号'],
  ['(?:at |by )?(?:(?:the )?(?:end|last day) of (?:(?:the|this) )?month|eom)', '月底'],
  ['(?:at |by )?(?:the )?end of (?:(?:the|this) )?week|(?:at |by )?eow', '周五'],
  ['(?:at |by )?(?:the )?end of 下周', '下周五'],
  ['(?:at |by )?(?:the )?end of (?:the )?day|(?:at |by )?eod', '今天下午'],
  ['(?:the )?(?:end|last day) of (\\d+月|下个月|[今明]年)', '$1底'],
  ['(?:the )?(?:end|last day) of 每月|每月 end', '每月底'],
  ['(?<=\\b(?:me|us) )in (\\d+)(?= to\\b|$)|^in (\\d+)(?= remind\\b)', '$1$2分钟后'],
  [`between ${HOUR} and \\d{1,2}(?! [a-z]+s\\b)`, '$1点'],
  ['(周.) next', '下$1'],
  ['(?<=\\bsnooze\\b.* for )an?', '1'],
  ...UNITS.flatMap(([unit, known]): Phrase[] => [
    [`(?<=\\b(?:snooze|timer)\\b.* )(?:for )?(\\d+) ${unit}`, `$1${known}后`],
    [`(\\d+)[ -]${unit}(?= timer)`, `$1${known}后`],
  ]),
  ...FEASTS.map(([name, known]): Phrase => [`${WHEN}(?:${name})`, known]),
  ...SHORT_FEASTS.map(
    ([name, known]): Phrase => [
      `${BEFORE_DAY}(?:${name})${NO_THING}|(?<=\\b(?:days?|weeks?|months?) (?:before|after) )(?:${name})|${WHEN}(?:${name})(?=${BEFORE_HOUR})`,
      known,
    ],
  ),
  ['(?:the )?following (周.)', '下$1'],
  ['(?:on )?the day before', '前一天'],
  ['(?:on )?the day after', '后一天'],
  ['(?:on )?the (?:night|晚上) before', '前一晚'],
  ...UNITS.map(
    ([unit, known]): Phrase => [
      `(\\d+) ${unit} (?:before(?:hand)?|earlier|ahead)`,
      `提前$1${known}`,
    ],
  ),
  [`every (\\d{1,2})${TH}(?: of the month)?`, '每月$1号'],
  ['(?:every|each) week|once a week|weekly', '每周'],
  ['once a month', '每月'],
  ['(?:every|each) quarter|quarterly(?= to\\b|[,.]|$)', '每季度'],
  ['every weekday|(?:on )?weekdays|(?:on |every )?work(?:ing)? ?days?', '每个工作日'],
  ['(?:on |at )?(?:the )?weekends', '每周末'],
  ['(?:every|each) year|once a year|yearly|annually', '每年'],
  ...UNITS.flatMap(([unit, known]): Phrase[] => [
    [`every (\\d+) ${unit}`, `每$1${known}`],
    [`every (?:other|second) ${unit}`, `每2${known}`],
  ]),
  ['every (?:other|second) (?=周.)', '每2周的'],
];

const LUNAR_MONTH = '(?: day)? of (?:each|every|the) lunar month';
/** Before a first is taken for that of a month by the sun. */
const LUNAR_DAYS: readonly Phrase[] = [
  [`(?:on )?(?:the )?first${LUNAR_MONTH}`, '每月农历初一'],
  [`(?:on )?(?:the )?(\\d{1,2})${TH}${LUNAR_MONTH}|every lunar (\\d{1,2})${TH}`, '每月农历$1$2'],
];

/** English words for the days and hours of a plan. */
export const PLAN_TIMES: readonly Phrase[] = [
  ['@ ?(?=\\d)', 'at '],
  ...LUNAR_DAYS,
  ...TIMES,
  ...OF_PLANS,
];
