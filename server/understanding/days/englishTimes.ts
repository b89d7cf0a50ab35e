/*
 * Builds ordered tables that turn English wording for days, hours and distances in time into
 * Chinese wording. Each row is only text, the source of a regular expression and a replacement
 * with $1 and $2, and nothing here runs them. Articles and small counts become digits first, then
 * come day names and dates, then distances such as 3 days ago, then clock times. A row often looks
 * for the Chinese that an earlier table wrote, so moving a row or a table can stop others from
 * matching. Two lists come out: a general one, and a wider one for plans that wraps the general
 * one in extra rows.
 */
import { FOREIGN_NAMES } from '../sums/numbers.ts';

/** A pattern of English words, and the same in the wording that the readers know. */
export type Phrase = readonly [said: string, meant: string];

/**
 * Each entry is a piece of a regular expression and must hold no space, since the list is split on
 * spaces. The order from Monday to Sunday is shared with SHORT_WEEKDAYS and with the characters 一
 * to 日, which are looked up by the same index.
 */
const WEEKDAYS =
  'monday tues(?:day)? wed(?:nesday|s) thu(?:rs?(?:day)?)? fri(?:day)? saturday sunday'.split(' ');
/** Some also stand for something else: we sat down, sun cream. */
const SHORT_WEEKDAYS = 'mon tue wed thur fri sat sun'.split(' ');
/**
 * The place in the list gives the number, so march at index 2 becomes 3月. The first three letters
 * of an entry also serve as its short form, beside a number only: jan 5, 5th jan. May is a verb
 * too and needs a number after it; that is written \s because a plain space would split the entry.
 */
const MONTHS =
  'january february march april may(?=\\s\\d) june july august september october november december'.split(
    ' ',
  );
/**
 * Used twice in ORDINALS, for 1 to 9 and behind 20 for 21 to 29. The index plus one is taken as
 * the number there, so the count of entries matters: 9 names and 11 more put twentieth at index
 * 19, and 20-first at index 20 becomes the 21th.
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
 * The patterns are pasted bare into longer ones, so one with alternatives at its top level needs
 * its own group, as weeks and wks have; otherwise the bar would cut the whole row in two. The
 * groups must not capture, or $1 and $2 in those rows would shift.
 */
const UNITS = [
  ['min(?:ute)?s?', '分钟'],
  ['h(?:ou)?rs?', '小时'],
  ['days?', '天'],
  ['(?:weeks?|wks?)', '周'],
  ['months?', '个月'],
  ['years?', '年'],
] as const;
/**
 * Any unit at all, for rows that only check what stands beside a number and do not translate it.
 * It captures nothing, so it leaves the group numbers of a row alone.
 */
const UNIT = `(?:${UNITS.map(([unit]) => unit).join('|')})`;
/**
 * A week starts with a plain weekday here: start of the week becomes 周一, while month start becomes
 * 月初.
 */
const STARTS = [
  ['year', '年初'],
  ['month', '月初'],
  ['week', '周一'],
] as const;
/**
 * Any ending goes with any number. The rows depend on that, because the ordinals are first written
 * as the 21th or the 1th and then read again by the date rows, which make 21号 and 1号 of them.
 */
const TH = '(?:st|nd|rd|th)';
/**
 * Captures 1 to 31. The single digit is tried first, so a row must also say what may follow: in 1月
 * 15 the first try takes the 1, and the check for a further digit pushes it on to 15. The same
 * check keeps 1月 5:30 from becoming the fifth.
 */
const DAY = '(0?[1-9]|[12]\\d|3[01])';
/** What ordinals count that are no days: the 2nd floor. */
const COUNTED =
  'floor|time|grade|birthday|year|row|avenue|street|one|half|season|edition|class|lesson|session|visit|round|term|semester|instal?lment|child|bottle|cup';
/**
 * Has to be read together with the day before the later row turns a bare every month into 每月: on
 * the 5th of every month becomes 每月5号. The ordinals only look ahead at it, so the words are still
 * there for that row.
 */
const EACH_MONTH = '(?:of )?(?:every|each) month';

/**
 * Captures an hour from 1 to 12, so rows that use it must count it among their groups: 10 past 7
 * fills $1 with 10 and $2 with 7. In 13 the 1 is refused because a digit follows, and 7.50 is
 * refused as a decimal. A colon may follow, as in 5:30.
 */
const HOUR = '(1[0-2]|0?[1-9])(?!\\d|[.,]\\d)';

/**
 * Comes before the distances because those want digits: an hour ago becomes 1 hour ago and later
 * 1小时前. Half an hour has to stand before the row for a single an, which would otherwise make half
 * 1 hour ago of half an hour ago.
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
  ['an? couple of(?= (?:hours|days|weeks))', '2'],
];

/**
 * Odd spellings are evened out first, then weekdays and months become 周 and 月, which the date rows
 * below look for. Longer phrases stand before their parts: with tomorrow replaced first, day after
 * tomorrow could no longer become 后天. Some rows work in steps: the month before last turns into
 * last last month, then last 上个月, then 上上个月.
 */
const DAYS: readonly Phrase[] = [
  ['tmrw?|tmw|tomoz|2mor+ow?|tom+or+ow?|bukas|kesho|b?esok', 'tomorrow'],
  ['tonite|2nite|2night', 'tonight'],
  ['last nite|lastnight', 'last night'],
  ['y(?:est?|st)?(?:e?r|ur)?da?y|yest|kahapon', 'yesterday'],
  ['arvo', 'afternoon'],
  ['(?<=\\d weeks? )on(?= \\w+day)', 'from'],
  ...WEEKDAYS.flatMap((name, i): Phrase[] => {
    // Always 周 and one more character, which is what the later rows match as 周 and a dot.
    const day = `周${'一二三四五六日'[i]}`;
    const short = SHORT_WEEKDAYS[i];
    // The plural goes first, since the second row also accepts a final s and would lose the
    // repetition: mondays at 7 gives 每周一 at 7, but mondays meeting gives 周一 meeting. The short
    // names need a telling neighbour; sat week becomes 周六 week here, and DISTANCES makes 周六后1周 of
    // it.
    return [
      [`on ${name}s|${name}s(?= at| and| to| \\d|[,.]|$)`, `每${day}`],
      [`(?:on )?${name}(?:'?s)?`, day],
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
  [`(?:on )?the (\\d{1,2})${TH}(?! (?:${COUNTED})s?(?![a-z]))`, '$1号'],
  // salary 900 came on 5
  [
    '(?<=\\d.*)(?<!(?:hang|hold) )on ([12]?\\d|3[01])(?=$|[,.;]$)|on ([12]?\\d|3[01])(?=, .*\\d)',
    '$1$2号',
  ],
  [
    `(?<=\\b(?:by|before|due) )(\\d{1,2})${TH}|on (\\d{1,2})${TH}(?! avenue| street| floor)`,
    '$1$2号',
  ],
  ['(周.) next week|next week (?:on )?(周.)', '下$1$2'],
  ['(周.) last week', '上$1'],
  ['the (周.) after next', '下下$1'],
  ['(?:in )?(?:the )?(week|month) before last', 'last last $1'],
  ['last weekend', '上周末'],
  ['next weekend', '下周末'],
  ['next (?=周)', '下'],
  ['(?:on )?(?:the )?last 周. of (?:every|each) month', '每月'],
  ['last (?=周)', '上'],
  ['this (?=周)', '这'],
  ['(?:on )?(?:the )?day after tomorrow|next tomorrow', '后天'],
  ['(?:the )?day before yesterday', '前天'],
  ["tomorrow(?:'s)?", '明天'],
  ["yesterday(?:'s)?", '昨天'],
  ["today(?:'s)?", '今天'],
  ['tonight', '今天晚上'],
  ['last night', '昨天晚上'],
  ['this(?= (?:morning|afternoon|evening))', '今天'],
  ['(?:every|each) (?=周)', '每'],
  ['(?:every|each)(?= (?:morning|afternoon|evening|night))', '每天'],
  ['(?:first thing )?in the morning|first thing(?= 明天|$|,)|(?:in )?morning', '早上'],
  ['(?:in (?:the )?)?afternoon', '下午'],
  ["(?<!parents'? )(?:in (?:the )?)?evening|at night|(?<=天|周.) ?nights?", '晚上'],
  ["(?:the )?weekend(?:'s)?", '周末'],
  ['(?:over |on |at )?this 周末', '这周末'],
  ['(?:over|on|at) 周末', '周末'],
  ["last week(?:'?s)?", '上周'],
  ["this (?:(?:whole|entire) )?week(?:'?s)?", '这周'],
  ["next week(?:'?s)?", '下周'],
  ["last month(?:'?s)?", '上个月'],
  ["this (?:(?:whole|entire) )?month(?:'?s)?", '这个月'],
  ["next month(?:'?s)?", '下个月'],
  ['下个月 (\\d+号)|(\\d+号) (?:of )?下个月', '下个月$1$2'],
  ...STARTS.map(
    ([unit, day]): Phrase => [
      `(?:the |di )?(?:(?:start|beginning) of (?:the |this )?${unit}|${unit} start)`,
      day,
    ],
  ),
  ['last 上周', '上上周'],
  ['last 上个月', '上上个月'],
  ['(?:the )?(?:start|beginning) of (\\d+月)', '$1初'],
  ['last quarter', '上季度'],
  ['this quarter', '这季度'],
  ['(?:in )?q([1-4])', '第$1季度'],
  ['(?:in |over )?(?:the )?first half of (?:the|this) year', '上半年'],
  ['(?:in |over )?(?:the )?second half of (?:the|this) year', '下半年'],
  ["last year(?:'?s)?", '去年'],
  ["this (?:(?:whole|entire) )?year(?:'?s)?", '今年'],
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
  ['(?:in )?this half[ -]year', '这半年'],
];

/**
 * Ranges come first and keep only their start, with the half of the day it must have: 4-5pm
 * becomes 4pm, 11 to 1pm becomes 11am. Were they later, 5 to 7pm would be read as five minutes to
 * seven. The last row takes a bare number after at, by or past, so it refuses those followed by a
 * unit, a percentage or words like each, and hours that already carry 点.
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
  ['black 周五', '感恩节后1天'],
];
/** Alone these mostly tell what something is for: Christmas cards. */
const SHORT_FEASTS: readonly Phrase[] = [
  ['christmas|x-?mas', '圣诞节'],
  ["new year'?s", '1月1号'],
  ["valentine'?s", '情人节'],
  ['easter', '复活节'],
  ['thanksgiving', '感恩节'],
];
/**
 * Only looks behind, so the preposition stays in the text for other rows.
 */
const BEFORE_DAY = '(?<=\\b(?:on|by|before|at|until|till|this) )';
/** Not a festival for which something is got: buy flowers for Mother's Day. */
const WHEN = `(?:${BEFORE_DAY}|(?<!\\b(?:buy|order|get|book(?! club)|send|write|post|make|bake|wrap|plan)(?: [a-z']+){0,3} ))`;
/**
 * Matches hours as CLOCKS has left them, so it is of use only after that table: sat at 7pm has
 * become sat 下午7点 by then, and the 下午 lets sat turn into 周六. It consumes text by itself, so rows
 * wrap it in a lookahead.
 */
const BEFORE_HOUR = ',? (?:(?:at )?\\d\\d?[:点]|[上中下]午|[早晚]上)';
/**
 * Refuses a following word unless it is one of those listed, which lead on to the task or the
 * time. By christmas to passes, by christmas cards does not; the end of the text, digits and
 * Chinese pass as well.
 */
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
  [`(?<=${UNIT} before )${HOUR}(?=$|[,.] )`, '$1点'],
  ['(?:in )?(?:mid[- ]|the middle of )(\\d+月)', '$115号'],
  ['(?:(?:at|around) )?lunch ?time', '中午'],
  [`(?:on )?the (\\d{1,2})${TH} of the month|(\\d{1,2})号 of the month`, '$1$2号'],
  ['(?:at |by )?(?:(?:the )?(?:end|last day) of (?:(?:the|this) )?month|eom)', '月底'],
  ['(?:at |by )?(?:the )?end of (?:(?:the|this) )?week|(?:at |by )?eow', '周五'],
  ['(?:at |by )?(?:the )?end of 下周', '下周五'],
  ['(?:at |by )?(?:the )?end of (?:the )?day|(?:at |by )?eod', '今天下午'],
  ['(?:the )?(?:end|last day) of (\\d+月)', '$1底'],
  [`(?:the )?(\\d{1,2})(?:${TH}|号) (?:of )?下个月`, '下个月$1号'],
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
  ['every weekday|(?:on )?weekdays', '每个工作日'],
  ['(?:every|each) year|once a year|yearly|annually', '每年'],
  ...UNITS.flatMap(([unit, known]): Phrase[] => [
    [`every (\\d+) ${unit}`, `每$1${known}`],
    [`every (?:other|second) ${unit}`, `每2${known}`],
  ]),
  ['every (?:other|second) (?=周.)', '每2周的'],
];

/** English words for days and hours; later rows build on earlier ones. */
export const TIMES: readonly Phrase[] = [
  ...COUNTS,
  ...DAYS,
  ...DISTANCES,
  ['(?:every|each) day|everyday|daily', '每天'],
  ['(?:every|each) month|monthly', '每月'],
  ...CLOCKS,
];
/**
 * The sign @ becomes at before anything else, so that @ 7 reaches the clock rows as at 7 and ends
 * as 7点. The rows for plans come last because they build on finished Chinese: end of next week is
 * end of 下周 by then and becomes 下周五.
 */
export const PLAN_TIMES: readonly Phrase[] = [['@ ?(?=\\d)', 'at '], ...TIMES, ...OF_PLANS];
