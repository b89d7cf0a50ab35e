import { CN_DIGITS } from '../../../src/understand/chineseNumbers.ts';
import { addDays, daysBetween, momentOf, wallTime } from '../../values/clock.ts';
import { numberOf } from '../sums/numbers.ts';
import { type Found, find, without, withoutAll } from '../words/found.ts';
import { EACH_LUNAR } from './dayNames.ts';
import { findHour, hoursMeant, nextTime, PART_OF_DAY, usualPart, usualTime } from './hours.ts';
import { dayOf, findPeriod } from './periods.ts';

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

/** Reads when a plan is for: 明天下午三点, 半小时后, 周五晚上, 每月5号. */
export const readWhen = (text: string, now: string): When =>
  readDelay(text, now) ?? readTime(text, now);

/** A number of hours or days: 半, 三, 两个半. */
export const COUNT = `(?<count>半|\\d+|[${CN_DIGITS}十]+)来?个?(?<half>半)?`;
const TIMER = '(?:闹[钟铃]|(?:定|倒?计)时器?)';
const AT_THAT_TIME = '[^，,。\\d]{0,3}[，,]到(?:时候?|点)';
/** 半小时后, and as timers are set: 定个十分钟的闹钟, 二十分钟叫我, 再炖十分钟，到时候叫我. */
const DELAY = new RegExp(
  `(?<lead>再?过|还有|${TIMER}[设定]?)?(?<![每前早晚后隔])${COUNT}(?<unit>小时|分钟)(?<tail>(?:以|之)?后)?(?=(?<call>[叫喊]我|提醒|的?${TIMER}|${AT_THAT_TIME})?)`,
);

/** Whether a text says how long it is until something: 半小时后. */
export const hasDelay = (text: string) => {
  const { lead, tail, call } = DELAY.exec(text)?.groups ?? {};
  return Boolean(lead || tail || call);
};

function readDelay(text: string, now: string): When | null {
  const delay = DELAY.exec(text);
  const { lead, tail, call, ...length } = delay?.groups ?? {};
  if (!delay || !(lead || tail || call)) return null;
  const at = new Date(momentOf(now).getTime() + minutesIn(length) * 60_000);
  const rest = without(text, { at: delay.index, end: delay.index + delay[0].length });
  return { at: wallTime(at).slice(0, 16), isGuessed: false, rest };
}

/** How long a count and its unit are. */
export function minutesIn({
  count = '',
  half,
  unit = '',
}: Record<string, string | undefined>): number {
  const units = count === '半' ? 0.5 : numberOf(count);
  const minutes = { 分钟: 1, 天: 24 * 60, 日: 24 * 60, 周: 7 * 24 * 60 }[unit] ?? 60;
  return (units + (half ? 0.5 : 0)) * minutes;
}

/** Every so often; the day that follows stays: 每月5号, 每两周的周二. Of 每月初一 all belongs to the day. */
const REPEATED = new RegExp(
  `(?!${EACH_LUNAR})(?:每[逢隔]?个?(?=周[一二三四五六日天末]|月(?:[底末]|初|的?最后一天))|每[逢隔]?(?:\\d+|[半${CN_DIGITS}十]+)?个?(?:(?:周|季度)(?!末)|[天日月年]|小时)的?|天天|每?个?工作日)`,
);

/** What is said right behind a day or an hour: 周五之前, 元旦那天. */
const BEHIND =
  /^(?:(?:[之以]?前(?![台门面]))|[之以]后|[那当]天|那会儿|的时候|左右|多钟?(?![\d一两三]))/;

/** A text with blanks for a time that was found in it, and for what belongs to it. */
function withoutTime(text: string, time: Found | null): string {
  if (!time) return text;
  const behind = BEHIND.exec(text.slice(time.end))?.[0].length ?? 0;
  return without(text, { at: time.at, end: time.end + behind });
}

/** A day that only the family knows, beside its hour: 开学那天, 生日, on sports day. */
const UNKNOWN_DAY =
  /[那当]天|[前第]一天|(?:(?<![平作假])日|节)的?\s{2}|\b(?:[a-z']+ day|birthday|anniversary|payday|diwali|eid)\s{2}/i;

function readTime(text: string, now: string): When {
  const today = now.slice(0, 10);
  const repeated = find(REPEATED, text);
  const isDaily = /每[天日]|天天/.test(text);

  // The day goes first: the hour of 周二十五点 isn't 二十五.
  const whole = withoutTime(text, repeated);
  const named = findPeriod(whole, today, 'future');
  const day = named && dayOf(named);
  const dayless = day ? withoutTime(whole, named) : whole;
  const clock = findHour(dayless);
  const clockless = withoutTime(dayless, clock);
  const saidPart = PART_OF_DAY.exec(clockless)?.[0];
  const part = clock?.period || saidPart || usualPart(clockless, clock, day);
  const rest = withoutTime(clockless, find(PART_OF_DAY, clockless));

  // 下周早上九点 leaves the day open: it is asked for, and the word stays in the title.
  const isOpen = named && named.from > today && /^[的，]?\s{2}/.test(rest.slice(named.end));
  if (!day && !repeated && (isOpen || UNKNOWN_DAY.test(rest))) {
    return { at: null, isGuessed: !clock, rest };
  }

  if (clock && clock.hour <= 24 && clock.minutes < 60) {
    const hours = hoursMeant(clock.hour, part);
    // 每天七点 is the same hour whenever it is said.
    const likely = repeated ? hours.slice(0, 1) : hours;
    return { at: nextTime(day, likely, clock.minutes, now), isGuessed: false, rest };
  }
  const time = usualTime(part);
  if (day) return { at: `${day} ${time}`, isGuessed: true, rest };
  // 下午提醒我 means today, as long as it lies ahead, but 早上 comes again tomorrow.
  const isToCome = `${today} ${time}` > now;
  if (isDaily || (part && isToCome) || saidPart === '早上') {
    return { at: `${isToCome ? today : addDays(today, 1)} ${time}`, isGuessed: true, rest };
  }
  return { at: null, isGuessed: true, rest };
}

/** Whether a text speaks of a day to come: 明天, or 1月1号 when the last one is long past. */
export function isAhead(text: string, today: string): boolean {
  const next = findPeriod(text, today, 'future');
  const last = findPeriod(text, today, 'past');
  if (!next || !last || next.from <= today || next.from !== next.to) return false;
  return last.from >= today || daysBetween(today, next.from) < daysBetween(last.from, today);
}
