import { CN_DIGITS, parseCnInteger } from '../../../src/understand/chineseNumbers.ts';
import { findClock } from '../../../src/understand/schedule.ts';
import { addDays, daysBetween, momentOf, wallTime } from '../../values/clock.ts';
import { type Found, find, without } from '../words/found.ts';
import { dayOf, findPeriod } from './periods.ts';

/** The first clock time of a text with where it stands. */
export function findHour(text: string) {
  const clock = findClock(text);
  return clock && { ...clock, end: clock.at + clock.said.length };
}

/** The text is read anew for each of them, so one of nothing but days would take long. */
const MOST_TIMES = 20;

/** A text with blanks for everything that is found in it, one after the other. */
export function withoutAll(text: string, findNext: (rest: string) => Found | null): string {
  let rest = text;
  for (let count = 0; count < MOST_TIMES; count += 1) {
    const found = findNext(rest);
    if (!found) break;
    rest = without(rest, found);
  }
  return rest;
}

/** A text with blanks for its days and clock times. */
export const withoutTimes = (text: string, today: string) =>
  withoutAll(
    text,
    (rest) => findHour(rest) ?? findPeriod(rest, today, 'past') ?? find(PART_OF_DAY, rest),
  );

/** When something is to happen, as far as a text says so, and what else it says. */
export interface When {
  /** "YYYY-MM-DD HH:MM"; null when no day can be told. */
  at: string | null;
  /** True when no time of day was said, so that one can only be a guess. */
  isGuessed: boolean;
  rest: string;
}

/** Not 忙了一上午, which tells how long. */
export const PART_OF_DAY =
  /(?<!(?<![周十初五六])一)(?:早上|清晨|上午(?!饭)|中午|下午(?!茶)|傍晚|晚上|夜里)/;
/** Taken for a part of the day until the user names the hour. */
const USUAL_TIMES: Readonly<Record<string, string>> = {
  中午: '12:00',
  下午: '15:00',
  傍晚: '18:00',
  晚上: '20:00',
  夜里: '22:00',
};
const DEFAULT_TIME = '09:00';

/** A number of hours or days: 半, 三, 两个半. */
export const COUNT = `(?<count>半|\\d+|[${CN_DIGITS}十]+)来?个?(?<half>半)?`;
const TIMER = '(?:闹[钟铃]|(?:定|倒?计)时器?)';
const AT_THAT_TIME = '[^，,。\\d]{0,3}[，,]到(?:时候?|点)';
/** 半小时后, and as timers are set: 定个十分钟的闹钟, 二十分钟叫我, 再炖十分钟，到时候叫我. */
const DELAY = new RegExp(
  `(?<lead>过|还有|${TIMER}[设定]?)?(?<![每前早晚后隔])${COUNT}(?<unit>小时|钟头|分钟)(?<tail>(?:以|之)?后)?(?=(?<call>[叫喊]我|提醒|的?${TIMER}|${AT_THAT_TIME})?)`,
);
/** What tells the part of the day where nobody names it: 七点起床, dinner at 7. */
const HABITS: readonly (readonly [words: RegExp, part: string, latestHour?: number])[] = [
  [
    /起床|叫醒|闹[钟铃]|早[班饭餐起]|赶早|天亮|上[班学]前|\b(?:wake|alarm|early|breakfast|(?:be|get) up|up (?:by|at)|before (?:i go to )?work)\b/i,
    '早上',
  ],
  [/午[饭餐睡]|\blunch\b/i, '中午'],
  [/晚[饭餐]|睡[前觉]|打烊|夜班|\b(?:dinner|supper|bed(?:time)?)\b/i, '晚上'],
  // In the morning only from nine on.
  [
    /聚[餐会]|酒吧|演唱会|\b(?:party|club|choir|pub|cinema|theatre|concert|drinks|quiz|[a-z]+ night)\b/i,
    '晚上',
    8,
  ],
];
/** Earlier hours tell their part of the day by themselves: 晚饭前四点. */
const FIRST_UNCLEAR = 5;
/** But nobody gets up at four in the afternoon. */
const WAKING = /起床|\b(?:wake|(?:be|get) up)\b/i;
/** Every so often; the day that follows stays: 每月5号, 每两周的周二. */
const REPEATED = new RegExp(
  `每[逢隔]?个?(?=周[一二三四五六日天]|月(?:[底末]|初(?!一)|的?最后一天))|每[逢隔]?(?:\\d+|[半${CN_DIGITS}十]+)?个?(?:(?:周|季度)(?!末)|[天日月年]|小时)的?|天天|每?个?工作日`,
);

/** What is said right behind a day or an hour: 周五之前, 元旦那天. */
const BEHIND =
  /^(?:(?:[之以]?前(?![台门面]))|[之以]后|[那当]天|那会儿|的时候|左右|多钟?(?![\d一两三]))/;

/** A day that only the family knows, beside its hour: 开学那天, 生日, on sports day. */
const UNKNOWN_DAY =
  /[那当]天|[前第]一天|(?:(?<![平作假])日|节)的?\s{2}|\b(?:[a-z']+ day|birthday|anniversary|payday|diwali|eid)\s{2}/i;

/** Whether an hour stood beside a stretch of a text before it was taken out. */
const isBesideTime = (rest: string, { at, end }: Found) =>
  /^[的，]?\s{2}/.test(rest.slice(end)) || /\s{2}$/.test(rest.slice(0, at));

/** Reads when a plan is for: 明天下午三点, 半小时后, 周五晚上, 每月5号. */
export function readWhen(text: string, now: string): When {
  const delay = DELAY.exec(text);
  const { lead, tail, call } = delay?.groups ?? {};
  if (delay?.groups && (lead || tail || call)) {
    const at = new Date(momentOf(now).getTime() + minutesIn(delay.groups) * 60_000);
    const rest = without(text, { at: delay.index, end: delay.index + delay[0].length });
    return { at: wallTime(at).slice(0, 16), isGuessed: false, rest };
  }

  let rest = text;
  const takeOut = (found: Found | null) => {
    const behind = found && BEHIND.exec(rest.slice(found.end))?.[0];
    if (found) rest = without(rest, { at: found.at, end: found.end + (behind?.length ?? 0) });
  };
  const isDaily = /每[天日]|天天/.test(rest);
  const repeated = find(REPEATED, rest);
  takeOut(repeated);
  const today = now.slice(0, 10);
  // The day goes first: the hour of 周二十五点 isn't 二十五.
  const named = findPeriod(rest, today, 'future');
  const day =
    named && (dayOf(named) ?? (/^[那当]天/.test(rest.slice(named.end)) ? named.from : null));
  if (day) takeOut(named);
  const clock = findHour(rest);
  takeOut(clock);
  const isClear = clock && clock.hour < FIRST_UNCLEAR && !(day && WAKING.test(rest));
  const habit = isClear
    ? ''
    : HABITS.find(
        ([words, , latest]) => words.test(rest) && (!latest || (clock && clock.hour <= latest)),
      )?.[1];
  const saidPart = PART_OF_DAY.exec(rest)?.[0];
  const part = clock?.period || saidPart || habit || '';
  takeOut(find(PART_OF_DAY, rest));

  // 下周早上九点 leaves the day open: it is asked for, and the word stays in the title.
  const isOpen = named && named.from > today && isBesideTime(rest, named);
  if (!day && !repeated && (isOpen || UNKNOWN_DAY.test(rest))) {
    return { at: null, isGuessed: !clock, rest };
  }

  if (clock && clock.hour <= 24 && clock.minutes < 60) {
    const hours = hoursMeant(clock.hour, part);
    // 每天七点 is the same hour whenever it is said.
    const likely = repeated ? hours.slice(0, 1) : hours;
    return { at: nextTime(day, likely, clock.minutes, now), isGuessed: false, rest };
  }
  const time = USUAL_TIMES[part] ?? DEFAULT_TIME;
  if (day) return { at: `${day} ${time}`, isGuessed: true, rest };
  // 下午提醒我 means today, as long as it lies ahead, but 早上 comes again tomorrow.
  const isAhead = `${today} ${time}` > now;
  if (isDaily || (part && isAhead) || saidPart === '早上') {
    return { at: `${isAhead ? today : addDays(today, 1)} ${time}`, isGuessed: true, rest };
  }
  return { at: null, isGuessed: true, rest };
}

/** How long a count and its unit are. */
export function minutesIn({
  count = '',
  half,
  unit = '',
}: Record<string, string | undefined>): number {
  const units = count === '半' ? 0.5 : (parseCnInteger(count) ?? Number(count));
  const minutes = { 分钟: 1, 天: 24 * 60, 日: 24 * 60, 周: 7 * 24 * 60 }[unit] ?? 60;
  return (units + (half ? 0.5 : 0)) * minutes;
}

/**
 * The hours that can be meant, the likeliest first. Those from 24 on belong to the next day, as the
 * night does that follows an evening.
 */
function hoursMeant(hour: number, part: string): number[] {
  if (hour > 12) return [hour];
  if (/晚|夜/.test(part)) return [hour === 12 || hour < 5 ? (hour % 12) + 24 : hour + 12];
  if (/下午|傍晚/.test(part)) return [(hour % 12) + 12];
  // Who takes his lunch along at eight means the morning.
  if (part === '中午' && hour < FIRST_UNCLEAR) return [hour + 12];
  if (part || hour === 12) return [hour];
  return hour < 7 ? [hour + 12, hour] : [hour, hour + 12];
}

/** The first of the hours that is still to come, on a day when one is named. */
function nextTime(day: string | null, hours: number[], minutes: number, now: string): string {
  const today = now.slice(0, 10);
  const times = [day ?? today, addDays(day ?? today, 1)].flatMap((date) =>
    hours.map((hour) => {
      const clock = [hour % 24, minutes].map((part) => String(part).padStart(2, '0')).join(':');
      return `${addDays(date, Math.floor(hour / 24))} ${clock}`;
    }),
  );
  const ofDay = day ? times.slice(0, hours.length) : times;
  return ofDay.find((time) => time > now) ?? times[0] ?? '';
}

/** Whether a text speaks of a day to come: 明天, or 1月1号 when the last one is long past. */
export function isAhead(text: string, today: string): boolean {
  const next = findPeriod(text, today, 'future');
  const last = findPeriod(text, today, 'past');
  if (!next || !last || next.from <= today || next.from !== next.to) return false;
  return last.from >= today || daysBetween(today, next.from) < daysBetween(last.from, today);
}
