/*
 * Holds a table of patterns for the ways people name days in Chinese, each with a function that
 * turns the match into a span of days. The named groups of a pattern are the arguments of its
 * function, next to today and the lean, which decides between past and coming days where the words
 * leave it open. Names without a year or month are worked out for several candidates, of which the
 * nearest fitting one is taken. The order of the rows carries meaning, as many short patterns also
 * fit inside longer names.
 */
import { parseCnInteger } from '../../../src/understand/chineseNumbers.ts';
import { addDays, addMonths, daysBetween } from '../../values/clock.ts';
import { FESTIVALS, PLANNED_DAYS } from './festivals.ts';
import { lunarDays } from './lunar.ts';
import {
  dayOfMonth,
  lastOnes,
  monthOf,
  months,
  monthsOfYear,
  type Span,
  singleDay,
  stepsFrom,
  type Unit,
  week,
} from './spans.ts';

/** Which 3号 or 周五 is meant: the last one, as of a spending, or the next, as of a plan. */
export type Lean = 'past' | 'future';

/**
 * What a name is read against. Days are compared as text throughout, which works because the year
 * comes first, then month and day, in fixed widths.
 */
export interface Place {
  today: string;
  lean: Lean;
}

/**
 * The parts from here to WHICH are put together into larger patterns. A group name may occur only
 * once in such a pattern, so this one has none and can be used for days and months alike.
 */
const NUMBER = '(?:\\d{1,2}|[一二两三四五六七八九十]{1,3})';
/** How many days, weeks or months: 3, 一百. */
export const COUNT = '(?:\\d{1,3}|[一二两三四五六七八九十百]{1,4})';
const TO_TEN = '一二三四五六七八九十';
/**
 * The lookbehind keeps the end of a longer number from passing as a month: 13月 isn't read as 3月.
 */
const MONTH = '(?<month>(?<![\\d十])(?:1[0-2]|0?[1-9]|十[一二]?|[一二三四五六七八九]))月份?';
/**
 * The year may be missing altogether; its group is then undefined, and ofYear picks a year by the
 * lean.
 */
const YEAR = '(?:(?<year>大?前年|[去今明后]年|20\\d\\d年?)的?)?';
/** Behind 上, 上上, 这 or 下: 上个月, 下周. */
const WHICH = '(?<which>上+|[这本当]|下+)个?';
/**
 * Today is at index 3, so the index less 3 is the number of days from today: 前天 is 1 - 3 = -2.
 */
const DAYS = ['大前天', '前天', '昨天', '今天', '明天', '后天', '大后天'];
const WEEKDAYS = '一二三四五六日';

/**
 * What neither way can read becomes NaN, so the patterns should let through only numbers that one
 * of them knows.
 */
export const numberOf = (said = '') => parseCnInteger(said) ?? Number(said);
/**
 * Counts the characters by splitting: 上上 gives 1 - 3 = -2, 下 gives 2 - 1 = 1, and 这 or nothing
 * gives 0.
 */
const stepsOf = (which = '') => which.split('下').length - which.split('上').length;

/** The last of some spans that has begun, or the first that isn't over. */
function nearest(spans: (Span | null)[], { today, lean }: Place): Span | null {
  // The spans must come in order of time, as the search takes the last or the first that fits.
  // Candidates that don't exist are null and drop out here.
  const known = spans.filter((span) => span !== null);
  const meant =
    lean === 'past'
      ? known.findLast((span) => span.from <= today)
      : known.find((span) => span.to >= today);
  return meant ?? null;
}

/** Something of every year, in the year that was named or in the one that suits. */
function ofYear(said: string | undefined, place: Place, inYear: (year: number) => Span | null) {
  // Without a year, last year, this one and the next are tried. In January a past 12月 is thus the
  // one of last year, and in December a planned 1月 that of the next.
  const thisYear = Number(place.today.slice(0, 4));
  if (!said)
    return nearest(
      [-1, 0, 1].map((steps) => inYear(thisYear + steps)),
      place,
    );
  // 大前年 gives -3 and 后年 gives 2. A year in digits isn't in the list, so it gives -1 - 3 = -4 and
  // is read as a number; parseInt stops at the 年 of 2024年.
  const steps = ['大前年', '前年', '去年', '今年', '明年', '后年'].indexOf(said) - 3;
  return inYear(steps < -3 ? Number.parseInt(said, 10) : thisYear + steps);
}

function inWeek(which: string | undefined, { today, lean }: Place, part: (w: Span) => Span) {
  const steps = stepsOf(which);
  const meant = part(week(today, steps));
  // 上周 or 下周 fixes the week, so the lean has no say any more.
  if (steps) return meant;
  // On a Thursday, a plan for 周四 is one for the next week.
  if (lean === 'future') return meant.to > today ? meant : part(week(today, 1));
  // A past 周五 said on a Wednesday is still to come this week, so the one of last week is taken.
  // 这周五 stays in this week.
  return which || meant.from <= today ? meant : part(week(today, -1));
}

/** 最近三天 are those gone by, and of plans those to come. */
function recently(count: number, unit: Unit, { today, lean }: Place, gone?: string): Span | null {
  if (lean === 'past') return lastOnes(today, count, unit);
  // 过去 and 前 can't point ahead, so for a plan they name no days.
  return gone ? null : { from: today, to: stepsFrom(today, count, unit) };
}

/**
 * The named groups of a match; those of an alternative that wasn't taken are undefined.
 */
type Said = Record<string, string | undefined>;
type Name = readonly [RegExp, (said: Said, place: Place) => Span | null];

/**
 * The brackets around the names make the optional year apply to all alternatives and not just to
 * the first.
 */
const festivalName = ([names, inYear]: (typeof FESTIVALS)[number]): Name => [
  new RegExp(`${YEAR}(?:${names})`),
  ({ year }, place) => ofYear(year, place, inYear),
];

/**
 * In days: how near the new year has to be for a bare 初七 of a plan to mean the one in the
 * holidays.
 */
const MOST_BEFORE_NEW_YEAR = 60;

/** A day of each lunar month: 每月初一, 每月农历十五. */
export const EACH_LUNAR = `每个?月的?(?=[农阴]历|初[${TO_TEN}](?!次))`;

/** 农历八月十五, 腊月二十三, 大年初二, 每月初一; 初二 alone is a school year. */
const LUNAR_DAY: Name = [
  new RegExp(
    `(?:(?<each>${EACH_LUNAR})|(?=农历|阴历|[正腊冬]月|(?<![上下这本个])${NUMBER}月初[${TO_TEN}]|大?年初[${TO_TEN}]|初(?:[四五六七八九十](?!中)|[一二三](?=[早晚]上|[上中下]午))))` +
      `(?:[农阴]历的?)?(?:(?<month>[正腊冬]|${NUMBER})月|(?<first>大?年))?(?<day>初[${TO_TEN}]|廿[${TO_TEN}]|${NUMBER})` +
      // 每月初一十五
      `(?:(?<=每个?月的?(?:[农阴]历的?)?初.)[和、]?(?:十五|三十))?(?!点)`,
  ),
  ({ each, month = '', first, day = '' }, place) => {
    // Null means that no month was said, which is different from the first month.
    const known = { 正: 1, 冬: 11, 腊: 12 }[month] ?? (month ? numberOf(month) : null);
    // 初二 becomes 二 and so 2, 廿三 becomes 二十三 and so 23.
    const number = numberOf(day.replace('初', '').replace('廿', '二十'));
    const next = (of: number | null) => nearest(lunarDays(of, number).map(singleDay), place);
    const ofNewYear = next(1);
    // 初七上班 is said before the holidays.
    const isSoon = ofNewYear && daysBetween(place.today, ofNewYear.from) < MOST_BEFORE_NEW_YEAR;
    // If 初七 of the first month is 12 days off, a plan for 初七 means that one, as 12 < 60. A named
    // month, 每月 or a past lean goes by the other branch, unless 年初 was said.
    return first || (!known && !each && place.lean === 'future' && isSoon)
      ? ofNewYear
      : next(known);
  },
];

/** The day that is like today in another month or year: 去年今天, 上个月今天. */
const LIKE_TODAY: Name = [
  /(?:(?<year>大?前年|去年|20\d\d年)|(?<before>上+)个?月)的?(?:今天|这一?天)/,
  ({ year, before = '' }, place) => {
    const { today } = place;
    // The length of 上上 is 2, so 上上个月今天 goes two months back.
    if (!year) return singleDay(stepsFrom(today, -before.length, '月'));
    const thisYear = Number(today.slice(0, 4));
    // ofYear gives the year as a number and this turns it back into steps: in 2026, 前年 is 2024 -
    // 2026 = -2.
    return ofYear(year, place, (named) => singleDay(stepsFrom(today, named - thisYear, '年')));
  },
];

/**
 * The position counts the tens of days before the part begins: 0, 10 or 20.
 */
const TENTHS = '上中下';

/** 5月下旬, 6月第一周, 上个月最后一周 */
const PART_OF_MONTH: Name = [
  new RegExp(
    `(?:${WHICH}月|${YEAR}${MONTH})的?(?:(?<tenth>[${TENTHS}])旬|第(?<nth>[一二三四1-4])个?周|(?<last>最后一?个?周))`,
  ),
  ({ which, year, month, tenth, nth, last }, place) => {
    // 中旬 begins 10 days after the 1st and runs from the 11th to the 20th, and 下旬 runs to the end
    // of the month however long that is. Weeks count from the 1st and not from a Monday: 第二周 is
    // the 8th to the 14th. The last week is the last seven days.
    const partOf = (named: string): Span => {
      const { from, to } = months(named);
      if (last) return { from: addDays(to, -6), to };
      const first = tenth ? 10 * TENTHS.indexOf(tenth) : 7 * (numberOf(nth) - 1);
      const isEnd = tenth === '下';
      return {
        from: addDays(from, first),
        to: isEnd ? to : addDays(from, first + (tenth ? 9 : 6)),
      };
    };
    // The month group is only set when a month was named by number; otherwise 上, 这 or 下 leads from
    // the current one.
    return month
      ? ofYear(year, place, (y) => partOf(monthOf(y, numberOf(month))))
      : partOf(addMonths(place.today.slice(0, 7), stepsOf(which)));
  },
];

/**
 * A bare 5号 stands last, behind those with a month. It is looked for from two months back to one
 * ahead: on 10 March a past 31号 is 31 January, as February has none and that of March is to come.
 * In 下周三 the step is one week and 三 is at index 2, two days after the start of that week.
 */
const SINGLE_DAYS: readonly Name[] = [
  LUNAR_DAY,
  LIKE_TODAY,
  // 去年3月5号
  [
    new RegExp(`${YEAR}${MONTH}的?(?<day>${NUMBER})[号日]`),
    ({ year, month, day }, place) =>
      ofYear(year, place, (y) => dayOfMonth(monthOf(y, numberOf(month)), numberOf(day))),
  ],
  // 上个月5号
  [
    new RegExp(`${WHICH}月的?(?<day>${NUMBER})[号日]`),
    ({ which, day }, { today }) =>
      dayOfMonth(addMonths(today.slice(0, 7), stepsOf(which)), numberOf(day)),
  ],
  // 前天
  [
    new RegExp(`(?<day>${DAYS.toReversed().join('|')})`),
    ({ day = '' }, { today }) => singleDay(stepsFrom(today, DAYS.indexOf(day) - 3, '天')),
  ],
  // 下周三
  [
    new RegExp(`(?<!(?:第.|最后一?)个)(?:${WHICH})?周(?<day>[${WEEKDAYS}天])(?![次个天共])`),
    ({ which, day = '' }, place) =>
      inWeek(which, place, ({ from }) =>
        singleDay(stepsFrom(from, WEEKDAYS.indexOf(day.replace('天', '日')), '天')),
      ),
  ],
  // 三天前, 两周后
  [
    new RegExp(`(?<count>${COUNT})个?(?<unit>[天周月年])(?:以|之)?(?<way>[前后])`),
    ({ count, unit, way }, { today }) =>
      singleDay(stepsFrom(today, numberOf(count) * (way === '前' ? -1 : 1), unit as Unit)),
  ],
  // 过三天
  [
    new RegExp(`(?:过|还有|[缓等]个?)(?<count>${COUNT})个?(?<unit>[天周月年])`),
    ({ count, unit }, { today, lean }) =>
      lean === 'future' ? singleDay(stepsFrom(today, numberOf(count), unit as Unit)) : null,
  ],
  [/过半个?月|半个?月(?:以|之)?后/, (_, { today }) => singleDay(stepsFrom(today, 15, '天'))],
  [/半年后/, (_, { today }) => singleDay(stepsFrom(today, 6, '月'))],
  // 5号, which is no house: 5号楼
  [
    new RegExp(
      `(?<!(?<!每个?)月|\\d|[大小])(?<day>${NUMBER})号(?![楼线院店门桌电食餐馆柜窗机色]|房(?![租贷]))`,
    ),
    ({ day }, place) =>
      nearest(
        // Of two months in a row one has a 31st.
        [-2, -1, 0, 1].map((steps) =>
          dayOfMonth(addMonths(place.today.slice(0, 7), steps), numberOf(day)),
        ),
        place,
      ),
  ],
];

/**
 * The planned days occur twice: with 那天 or the like they count under either lean, while the bare
 * name gives null as of the past.
 */
const HOLIDAYS: readonly Name[] = [
  ...FESTIVALS.map(festivalName),
  // 万圣节那天买糖45, while 母亲节的花 only tells what they were for.
  ...PLANNED_DAYS.map(([names, inYear]) => festivalName([`(?:${names})[那当][天晚]`, inYear])),
  ...PLANNED_DAYS.map(festivalName).map(
    ([name, spanOf]): Name => [
      name,
      (said, place) => (place.lean === 'future' ? spanOf(said, place) : null),
    ],
  ),
  [
    new RegExp(`(?:${WHICH})?周末`),
    ({ which }, place) =>
      inWeek(which, place, ({ to }) => {
        // The span of a week ends on Sunday, so one day back is Saturday, which also stands for
        // the weekend where a single day is needed.
        const saturday = stepsFrom(to, -1, '天');
        return { from: saturday, to, day: saturday };
      }),
  ],
];

/**
 * The gone group is set by 过去 and 前 alone; recently needs it to turn these down for plans.
 */
const RECENT = '(?:最近|近|这|(?<gone>过去|前))';

/**
 * Longer names have to stay ahead of those they contain: 上个月底 before 上个月, 去年3月 before 去年.
 * Otherwise the shorter one would be taken and the rest of the name lost.
 */
const PERIODS: readonly Name[] = [
  PART_OF_MONTH,
  // 接下来两周
  [
    new RegExp(`(?:接下来|未来|往后)(?:的?这?)(?<count>${COUNT})个?(?<unit>[天周月年])`),
    ({ count, unit }, { today }) => ({
      from: today,
      to: stepsFrom(today, numberOf(count), unit as Unit),
    }),
  ],
  // 最近三个月
  [
    new RegExp(`${RECENT}(?<count>${COUNT})个?(?<unit>[天周月年])`),
    ({ count, unit, gone }, place) => recently(numberOf(count), unit as Unit, place, gone),
  ],
  [new RegExp(`${RECENT}半年`), ({ gone }, place) => recently(6, '月', place, gone)],
  [new RegExp(`${RECENT}半个?月`), ({ gone }, place) => recently(15, '天', place, gone)],
  [new RegExp(`${WHICH}周`), ({ which }, { today }) => week(today, stepsOf(which))],
  // 下个月初, 12月底, 月底
  [
    new RegExp(
      `(?:${WHICH}月|${YEAR}${MONTH}|月)(?<end>初(?!${NUMBER}(?![\\d点]))|[底末]|的?最后一天)`,
    ),
    ({ which, year, month, end }, place) => {
      // 初 gives the first day of the month; 底, 末 and 最后一天 give the last.
      const endOf = (named: string) => singleDay(months(named)[end === '初' ? 'from' : 'to']);
      if (month) return ofYear(year, place, (y) => endOf(monthOf(y, numberOf(month))));
      const inMonth = (steps: number) => endOf(addMonths(place.today.slice(0, 7), steps));
      // Only a bare 月初 or 月底 of a plan can move on: on 5 March the 1st is over, so 月初 means 1
      // April. 这个月初 stays where it is.
      const isNext = !which && place.lean === 'future' && inMonth(0).to < place.today;
      return inMonth(isNext ? 1 : stepsOf(which));
    },
  ],
  // 腊月里
  [
    /(?<month>正月|腊月)(?![初底末一二三四五六七八九十廿\d])里?/,
    ({ month }, place) =>
      nearest(
        lunarDays(month === '正月' ? 1 : 12, 1).map((from) => ({ from, to: addDays(from, 28) })),
        place,
      ),
  ],
  // 去年这个月, 去年这个时候
  [
    /(?<year>前年|去年)的?这个?(?:月|时候)/,
    ({ year }, place) =>
      ofYear(year, place, (y) => months(monthOf(y, Number(place.today.slice(5, 7))))),
  ],
  // 上个月
  [
    new RegExp(`${WHICH}月`),
    ({ which }, { today }) => months(addMonths(today.slice(0, 7), stepsOf(which))),
  ],
  // 去年3月
  [
    new RegExp(`${YEAR}${MONTH}`),
    ({ year, month }, place) => ofYear(year, place, (y) => months(monthOf(y, numberOf(month)))),
  ],
  // 上季度
  [
    new RegExp(`${WHICH}季度`),
    ({ which }, { today }) => {
      // The first month of the current quarter: for August, floor(7 / 3) * 3 + 1 = 7.
      const first = Math.floor((Number(today.slice(5, 7)) - 1) / 3) * 3 + 1;
      // Moves by three months for each step, so 上季度 said in August begins in April and ends with
      // June. In the first quarter this leads into the year before.
      const month = addMonths(monthOf(Number(today.slice(0, 4)), first), 3 * stepsOf(which));
      return months(month, addMonths(month, 2));
    },
  ],
  // 第三季度
  [
    new RegExp(`${YEAR}第?(?<quarter>[一二三四1-4])季度`),
    ({ year, quarter }, place) => {
      // The third quarter ends with month 9 and begins two months earlier, with 7.
      const last = 3 * numberOf(quarter);
      return ofYear(year, place, (y) => monthsOfYear(y, last - 2, last));
    },
  ],
  // 去年上半年
  [
    new RegExp(`${YEAR}(?<half>[上下])半年`),
    ({ year, half }, place) =>
      ofYear(year, place, (y) => (half === '上' ? monthsOfYear(y, 1, 6) : monthsOfYear(y, 7))),
  ],
  // 年底
  [
    new RegExp(`${YEAR}年(?<end>[初底])`),
    ({ year, end }, place) =>
      ofYear(year ?? '今年', place, (y) =>
        end === '初' ? monthsOfYear(y, 1, 1) : monthsOfYear(y, 12),
      ),
  ],
  [
    /(?<year>大?前年|[去今明]年|(?!2000年[货终])20\d\d年)/,
    ({ year }, place) => ofYear(year, place, monthsOfYear),
  ],
  [/最近|近期|这段时间/, (_, place) => recently(30, '天', place)],
];

/** How people name days, from the exact to the vague: of two that fit, the earlier row is meant. */
export const NAMES: readonly Name[] = [...SINGLE_DAYS, ...HOLIDAYS, ...PERIODS];
