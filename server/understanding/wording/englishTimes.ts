/*
 * Holds ordered pairs that turn the days, dates and hours of an English sentence into Chinese
 * wording. The rows are only strings here; english.ts compiles them without regard to case and
 * lets them match whole words alone. Each group works on what the groups before it left: names
 * become 周 and 月 forms, dates and distances build on those, and clock times come last. Some rows
 * therefore write English that only a later row understands, such as "2 weeks" or "the 23th", and
 * moving a row can break others far below it.
 */
import { FOREIGN_NAMES } from '../sums/currencies.ts';

/** A pattern of English words, and the same in the wording that the readers know. */
export type Phrase = readonly [said: string, meant: string];

/**
 * Monday comes first, as the index picks the Chinese numeral and also the short name in
 * SHORT_WEEKDAYS. The entries are patterns cut apart at blanks, so none may contain one.
 */
const WEEKDAYS =
  'monday tues(?:day)? wed(?:nesday|s) thu(?:rs?(?:day)?)? fri(?:day)? saturday sunday'.split(' ');
/** Some also stand for something else: we sat down, sun cream. */
export const SHORT_WEEKDAYS = 'mon tue wed thur fri sat sun'.split(' ');
const MONTHS =
  'january february march april may(?=\\s\\d) june july august september october november december'.split(
    ' ',
  );
/**
 * Serves twice in ORDINALS, for 1 to 9 and behind a 20 for 21 to 29, so that the index plus one is
 * the day: "20-third" has index 22 and becomes "the 23th".
 */
const TO_NINTH = 'first second third fourth fifth sixth seventh eighth ninth'.split(' ');
/** The tens of the longer ones are digits by now: 20-eighth. */
const ORDINALS = [
  ...TO_NINTH,
  ...'tenth eleventh twelfth thirteenth fourteenth fifteenth sixteenth seventeenth eighteenth nineteenth twentieth'.split(
    ' ',
  ),
  ...TO_NINTH.map((name) => `20[ -]${name}`),
  'thirtieth',
  '30[ -]first',
];
/**
 * The patterns must not capture: the rows that embed them count their own groups, and one more
 * here would shift $2 in "in 3 days" and its like.
 */
export const UNITS = [
  ['min(?:ute)?s?', '分钟'],
  ['h(?:ou)?rs?', '小时'],
  ['days?', '天'],
  ['(?:weeks?|wks?)', '周'],
  ['months?', '个月'],
  ['years?', '年'],
] as const;
const UNIT = `(?:${UNITS.map(([unit]) => unit).join('|')})`;
/**
 * Fits any number with any ending, which the rows for ordinals rely on, as they write "the 1th"
 * and "the 23th".
 */
export const TH = '(?:st|nd|rd|th)';
/**
 * Captures a day from 1 to 31. The short form is tried first, so 25 is read as 2 until the guard
 * or blank that follows in the row forces the longer reading.
 */
const DAY = '(0?[1-9]|[12]\\d|3[01])';
/** What ordinals count that are no days: the 2nd floor. */
const COUNTED =
  'floor|time|grade|birthday|year|row|avenue|street|one|half|season|edition|class|lesson|session|visit|round|term|semester|instal?lment|child|bottle|cup';
/**
 * Is looked for while it is still English; 每月 replaces "every month" only near the end of TIMES.
 * "The 5th of every month" becomes 每月5号.
 */
const EACH_MONTH = '(?:of )?(?:every|each) month';

/**
 * Captures an hour from 1 to 12. The check behind it keeps 13 from being read as 1, and 4.50 from
 * being read as 4.
 */
export const HOUR = '(1[0-2]|0?[1-9])(?!\\d|[.,]\\d)';

/**
 * Half an hour goes before the single units, or "half an hour ago" would turn into "half 1 hour
 * ago". A fortnight becomes "2 weeks", so "in a fortnight" ends as 2周后 by way of DISTANCES.
 */
const COUNTS: readonly Phrase[] = [
  [
    '(?<=\\b(?:half|past|to|till|by|at) )one(?= ?(?:$|[,.]|[ap]m|on|in the|to(?:day|morrow|night)|\\w+day))',
    '1',
  ],
  ['half an hour', '30 minutes'],
  [
    `(?<=\\b(?:in|after) )an?(?= (?:hour|day|week|year))|(?:an?|one)(?= ${UNIT} (?:ago|from|today|tomorrow|on|before|earlier))`,
    '1',
  ],
  ['(?:1|an?) fortnight', '2 weeks'],
  // a week ago today
  ['ago today', 'ago'],
  ['an? couple of(?= (?:hours|days|weeks))', '2'],
];

/** Words that are written in many ways, or come from other languages. */
const SPELLINGS: readonly Phrase[] = [
  ['tmrw?|tmw|tomoz|2mor+ow?|tom+or+ow?|bukas|kesho|b?esok', 'tomorrow'],
  ['tonite|2nite|2night', 'tonight'],
  ['last nite|lastnight', 'last night'],
  ['y(?:est?|st)?(?:e?r|ur)?da?y|yest|kahapon', 'yesterday'],
  ['arvo', 'afternoon'],
];

/**
 * Weekdays and months go before the ordinals, which look for 周 or 月 beside them: "March third"
 * turns into "3月 third", then "3月 the 3th", and DATES makes 3月3号 of it.
 */
const NAMES: readonly Phrase[] = [
  ...WEEKDAYS.flatMap((name, i): Phrase[] => {
    const day = `周${'一二三四五六日'[i]}`;
    const short = SHORT_WEEKDAYS[i];
    // The plural has to be tried first, since the second row would also take "Mondays" and lose
    // the 每. That second row leaves "Sunday roast" alone, and the third accepts a short name only
    // beside words that make it a day, so "we sat down" stays.
    return [
      [`on ${name}s|${name}s(?= at| and| to| \\d|[,.]|$)`, `每${day}`],
      [`(?:on )?${name}(?:'?s)?(?! (?:wages?|job|shift|paper|roast)(?![a-z]))`, day],
      [
        `on ${short}|${short}'s|(?<=\\b(?:next|this|last|every|by|before|until|till) )${short}|` +
          `${short}(?= (?:\\d|morning|afternoon|evening|night|week\\b))`,
        day,
      ],
    ];
  }),
  ...MONTHS.map(
    (name, i): Phrase => [
      `(?:(?<!\\d )in |on )?(?:${name}|${name.slice(0, 3)}\\.?(?= \\d)|(?<=\\d${TH}? )${name.slice(0, 3)})`,
      `${i + 1}月`,
    ],
  ),
  // The longer ones first: thirty first holds a first.
  ...ORDINALS.map(
    (name, i): Phrase => [
      `(?:on )?(?:the )?${name}(?= of (?:\\d+月|the month)| ${EACH_MONTH})|(?<=\\b(?:on|by|before) |周.,? )the ${name}|(?<=\\d月 )(?:the )?${name}|(?<=\\b(?:to|until|till) )the ${name}(?=$|[,.;]| at | same | instead)`,
      `the ${i + 1}th`,
    ],
  ).toReversed(),
];

/**
 * After "on" any such pair is a date, even 1/2. Without it another number must stand in the text,
 * and common fractions and 24/7 are left out.
 */
const BEFORE_DATE = '(?<![\\d/])(?:on |(?!1/[2-5]|2/3|3/4|24/7)(?:(?<=\\d.* )|(?=\\S+ .*\\d)))';
/**
 * With a slash the month is tried first: 5/6 is 5月6号, while 23/12 falls through to the second row
 * and gives 12月23号. The row for "2 January 5 in the morning" must precede the plain month and day,
 * which would take the 5 for the day.
 */
const DATES: readonly Phrase[] = [
  // gym 200 on 12/23, gym 200 23/12, but 1/2 a cake 12 and open 24/7
  [`${BEFORE_DATE}(1[0-2]|0?[1-9])/(3[01]|[12]\\d|0?[1-9])(?![\\d/])`, '$1月$2号'],
  [`${BEFORE_DATE}(3[01]|[12]\\d)/(1[0-2]|0?[1-9])(?![\\d/])`, '$2月$1号'],
  // 2 January 5 in the morning
  [
    `(\\d{1,2})(?:${TH}|\\.)? (?:of )?(\\d+月)(?= ${HOUR}(?:[:.]\\d\\d)? ?(?:[ap]\\.?m|in |and half|o'?clock|早|下午|晚))`,
    '$2$1号',
  ],
  [`(\\d+月) (?:the )?${DAY}${TH}?(?![.:,]?\\d)`, '$1$2号'],
  [`(?<!\\d[.,]?)${DAY}(?:${TH}|\\.)? (?:of )?(\\d+月)(?!\\d)`, '$2$1号'],
  ['(?:from |between )?(\\d+月(?:\\d+号)?) (?:to|until|till|through|and) (?=\\d+月)', '$1到'],
  [
    `(?:on )?the (\\d{1,2})${TH} ${EACH_MONTH}|(?:every|each) month on (?:the )?(\\d{1,2})${TH}?`,
    '每月$1$2号',
  ],
  [`(?:on )?(?:the )?(\\d{1,2})${TH} (?:of )?next month`, '下个月$1号'],
  [`(?:on )?(?:the )?(\\d{1,2})${TH} (?:of )?last month`, '上个月$1号'],
  [`(?:on )?the (\\d{1,2})${TH}(?! (?:${COUNTED})s?(?![a-z]))`, '$1号'],
  // salary 900 came on 5, remind me to pay the rent on 5
  [
    '(?<=(?:\\d|\\b(?:pay|remind|remember|due)\\b).*)(?<!(?:hang|hold) )on ([12]?\\d|3[01])(?=$|[,.;]$)|on ([12]?\\d|3[01])(?=, .*\\d)',
    '$1$2号',
  ],
  [
    `(?<=\\b(?:by|before|due) )(\\d{1,2})${TH}|on (\\d{1,2})${TH}(?! avenue| street| floor)`,
    '$1$2号',
  ],
];

/** Which weekday, and the days around today. */
const NEAR_DAYS: readonly Phrase[] = [
  // at 9.40 tonight, Thursday after 4
  ['(?<=\\bat )(1[0-2]|[1-9])\\.([0-5]\\d)(?= (?:tonight|tomorrow|in the))', '$1:$2'],
  ['(?<=周. )(?:after|before|by) (1[0-2]|[1-9])(?=$|[,;])', '$1点'],
  ['(周.) next week|next week (?:on )?(周.)', '下$1$2'],
  ['(周.) last week', '上$1'],
  ['the (周.) after next', '下下$1'],
  ['next (?=周)', '下'],
  ['(?:on )?(?:the )?last 周. of (?:every|each) month', '每月'],
  ['last (?=周)', '上'],
  ['this (?=周)', '这'],
  ['(?:every|each) (?=周)', '每'],
  ['(?:on )?(?:the )?day after tomorrow|next tomorrow', '后天'],
  ['(?:the )?day before yesterday', '前天'],
  ["tomorrow(?:'?s)?", '明天'],
  ["yesterday(?:'?s)?", '昨天'],
  ["today(?:'?s)?", '今天'],
  ['tonight', '今天晚上'],
  ['(?:the )?night before last', '前天晚上'],
  ['last night', '昨天晚上'],
  ['this(?= (?:morning|afternoon|evening))', '今天'],
  ['(?:every|each)(?= (?:morning|afternoon|evening|night))', '每天'],
  ['(?:first thing )?in the morning|first thing(?= 明天| 周|$|,)|(?:in )?morning', '早上'],
  ['(?:in (?:the )?)?afternoon', '下午'],
  ["(?<!parents'? )(?:in (?:the )?)?evening|at night|(?<=天|周.) ?nights?", '晚上'],
];

/**
 * Comparisons come first, because they need "this month" still in English to complete a bare
 * "last". "The week before last" takes several steps: "last last week", "last 上周", then 上上周, so
 * the row that joins "last" to 上 has to follow the units.
 */
const PERIODS: readonly Phrase[] = [
  // more this month than last
  ...['week', 'month', 'year'].map(
    (unit): Phrase => [`(?<=\\bthis ${unit}\\b.* than )last(?=$|[?.!])`, `last ${unit}`],
  ),
  ['(?:in )?the year before last', '前年'],
  ['(\\d{1,2}月),? (?:of )?(20[12]\\d)(?![\\d.,:])', '$2年$1'],
  ['in (20[12]\\d)(?=,? (?:i|we)\\b|$|[,.!?])', '$1年'],
  ['last (?:christmas|x-?mas)(?: day)?', '去年圣诞节'],
  ['(?:the )?(?:christmas|x-?mas) before last', '前年圣诞节'],
  ['(?:on )?black 周五', '黑五'],
  ["since new year'?s?(?: day)?", '1月1号以来'],
  ['since easter', '复活节当天以来'],
  ['since thanksgiving(?: day)?', '感恩节当天以来'],
  ['since (?:christmas|x-?mas)(?: day)?', '圣诞节以来'],
  ['on hallowe.?en', '万圣节当天'],
  ['on thanksgiving(?: day)?', '感恩节当天'],
  ["on mother'?s day", '母亲节当天'],
  ["on father'?s day", '父亲节当天'],
  ["on valentine'?s(?: day)?", '2月14号'],
  ['(?:in )?(?:the )?(week|month) before last', 'last last $1'],
  ['(?:(?:on|over) )?(?:the )?weekend before last', '上上个周末'],
  ['last weekend', '上周末'],
  ['next weekend', '下周末'],
  ["(?:the )?weekend(?:'s)?", '周末'],
  ['(?:over |on |at )?this 周末', '这周末'],
  ['(?:over|on|at) 周末', '周末'],
  ...(
    [
      ['week', '上周', '这周', '下周'],
      ['month', '上个月', '这个月', '下个月'],
      ['quarter', '上季度', '这季度', '下季度'],
      ['year', '去年', '今年', '明年'],
    ] as const
  ).flatMap(([unit, last, current, next]): Phrase[] => [
    [`last ${unit}(?:'?s)?`, last],
    [`this (?:(?:whole|entire) )?${unit}(?:'?s)?`, current],
    [`next ${unit}(?:'?s)?`, next],
  ]),
  ['last (?=上)', '上'],
  ['(?:the |di )?(?:(?:start|beginning) of (?:the |this )?year|year start)', '年初'],
  ['(?:the |di )?(?:(?:start|beginning) of (?:the |this )?month|month start)', '月初'],
  ['(?:the |di )?(?:(?:start|beginning) of (?:the |this )?week|week start)', '周一'],
  ['(?:early|(?:the )?(?:start|beginning) of) (\\d+月|[这下]个月|今年|明年)', '$1初'],
  ['(?:in )?q([1-4])', '第$1季度'],
  ['(?:in |over )?(?:the )?first half of (?:the|this) year', '上半年'],
  ['(?:in |over )?(?:the )?second half of (?:the|this) year', '下半年'],
];

/** 3 days ago · in a week's time · ten days from now · a week on Sunday */
const DISTANCES: readonly Phrase[] = [
  ['in (\\d+)(?:(?: hours?)? and a half(?: hours?)?|\\.5 hours)(?! \\d)', '$1个半小时后'],
  ['(\\d+) weeks? (?:from )?(周.|明天)', '$2后$1周'],
  ['(周.) week', '$1后1周'],
  ['(周.) fortnight', '$1后2周'],
  ...UNITS.flatMap(([unit, known]): Phrase[] => [
    [`(?:in |over )?(?:the |this )?(?:last|past) (\\d+) ${unit}`, `最近$1${known}`],
    [`(?:in |over )?(?:the |this )past ${unit}`, `最近1${known}`],
    [`(?:(?:in|over) )?(?:the )?next (\\d+) ${unit}`, `接下来$1${known}`],
    [`(\\d+) ${unit} (?:ago|back)`, `$1${known}前`],
    [
      `(?:in|after|within) (\\d+) ${unit}(?:'s|s'|')?(?: time)?|(\\d+) ${unit} (?:(?:from )?(?:now|今天)|later)`,
      `$1$2${known}后`,
    ],
  ]),
  ['(?:in |over )?(?:the )?(?:last|past) half(?: a)? year', '最近半年'],
];

/**
 * Of a span only the start is kept, and it must be cut before the pm row sees it: 4-5pm becomes
 * 4pm, then 下午4点, while 11 to 1pm starts at 11am. The last row takes a bare number after "at",
 * "by" or "past", so "quarter past 4" has to become 4点15 above it. Its long exclusion leaves
 * prices, shares and amounts of time alone, as in "at 20 each".
 */
const CLOCKS: readonly Phrase[] = [
  // 4-5pm, 11 to 1pm
  ['(?<![\\d:.-])([1-7](?::\\d\\d)?)(?: ?[-–] ?| to )\\d{1,2}(?::\\d\\d)? ?pm', '$1pm'],
  ['(?<![\\d:.-])((?:[89]|1[01])(?::\\d\\d)?)(?: ?[-–] ?| to )\\d{1,2}(?::\\d\\d)? ?pm', '$1am'],
  [`(?:between|from) ${HOUR} (?:and|to|till|until) \\d{1,2}(?= ?[ap]m)`, '$1'],
  ['(?:at |12 )?(?:noon|midday)', '中午12点'],
  ['(?:at )?midnight', '夜里12点'],
  [`(?:at |by )?half (?:past )?${HOUR}`, '$1点半'],
  [`(?:at |by )?(?:a )?quarter past ${HOUR}`, '$1点15'],
  [`(?:at |by )?(?:a )?quarter (?:to|till|before) ${HOUR}`, '差一刻$1点'],
  [`(?:at |by )?(\\d\\d?)(?: minutes)? past ${HOUR}`, '$2点$1分'],
  [`(?:at |by )?(?<!from |\\d)(5|[12]0|25)(?: minutes)? to ${HOUR}`, '差$1分$2点'],
  [`(?:at |by )?(\\d{1,2})(?:[:.](\\d\\d))? ?a\\.?m\\.?`, '上午$1点$2'],
  [`(?:at |by )?(\\d{1,2})(?:[:.](\\d\\d))? ?p\\.?m\\.?`, '下午$1点$2'],
  [`(?:at |by )?${HOUR} ?(?:o'? ?clock|clock|-?ish|sharp|on the dot)(?: sharp)?`, '$1点'],
  [
    `(?:at|by|past) (1?\\d|2[0-4])(?::(\\d\\d))?(?![\\d:月点号天周个小分年-]|[.,]\\d| ?(?:percent|%|each|an?|the|one|per|for|${UNIT}|${FOREIGN_NAMES})(?![a-z]))`,
    '$1点$2',
  ],
];

/** English words for days and hours; later rows build on earlier ones. */
export const TIMES: readonly Phrase[] = [
  ...COUNTS,
  ...SPELLINGS,
  ...NAMES,
  ...DATES,
  ...NEAR_DAYS,
  ...PERIODS,
  ...DISTANCES,
  ['(?:every|each) day|everyday|daily', '每天'],
  ['(?:every|each) month|monthly', '每月'],
  ...CLOCKS,
];
