import { CN_DIGITS, parseCnInteger } from '../../src/understand/chineseNumbers.ts';
import { findClock } from '../../src/understand/schedule.ts';
import { addDays, daysBetween, momentOf, wallTime } from '../values/clock.ts';
import { type Found, find, without } from './found.ts';
import { findPeriod } from './periods.ts';

/** The first clock time of a text with where it stands. */
function findHour(text: string) {
  const clock = findClock(text);
  return clock && { ...clock, end: clock.at + clock.said.length };
}

/** The text is read anew for each of them, so one of nothing but days would take long. */
const MOST_TIMES = 20;

/** A text with blanks for its days and clock times. */
export function withoutTimes(text: string, today: string): string {
  let rest = text;
  for (let count = 0; count < MOST_TIMES; count += 1) {
    const time: Found | null =
      findHour(rest) ?? findPeriod(rest, today, 'past') ?? find(PART_OF_DAY, rest);
    if (!time) break;
    rest = without(rest, time);
  }
  return rest;
}

/** When something is to happen, as far as a text says so, and what else it says. */
export interface When {
  /** "YYYY-MM-DD HH:MM"; null when no day can be told. */
  at: string | null;
  /** True when the time of day is only a guess. */
  isGuessed: boolean;
  rest: string;
}

const PART_OF_DAY = /早上|清晨|上午|中午|下午(?!茶)|傍晚|晚上|夜里/;
/** Taken for a part of the day until the user names the hour. */
const USUAL_TIMES: Readonly<Record<string, string>> = {
  中午: '12:00',
  下午: '15:00',
  傍晚: '18:00',
  晚上: '20:00',
  夜里: '22:00',
};
const DEFAULT_TIME = '09:00';

const DELAY = new RegExp(
  `(?<lead>过)?(?<count>半|\\d+|[${CN_DIGITS}十]+)个?(?<half>半)?(?<unit>小时|钟头|分钟)(?<tail>(?:以|之)?后)?`,
);
const WAKING = /起床|叫醒|wake/i;
const REPEATED = /每个?月的?|每(?=周)|每[天年日]|天天/;

const ASKS = /提醒|闹钟|[叫喊](?:醒?我|我们)/;
const EARLIER = new RegExp(
  `提[前早](?<count>半|\\d+|[${CN_DIGITS}十]+)个?(?<half>半)?(?<unit>小时|钟头|分钟|天)`,
);

/** When to remind of a plan: 提前半小时 before it, or at an hour of its own: 三点开会，两点半提醒我. */
export function readWhenToRemind(text: string, now: string): When {
  const earlier = EARLIER.exec(text);
  if (earlier?.groups) {
    const when = readWhen(
      without(text, { at: earlier.index, end: earlier.index + earlier[0].length }),
      now,
    );
    if (!when.at) return when;
    const at = momentOf(when.at).getTime() - minutesIn(earlier.groups) * 60_000;
    return { ...when, at: wallTime(new Date(at)).slice(0, 16) };
  }
  const plan = findHour(text);
  const asking = text
    .split(/[，,。；;\s]+/)
    .find((clause) => ASKS.test(clause) && findHour(clause));
  // The hour of the plan goes, its day and half of the day stay.
  return asking && plan && text.indexOf(asking) > plan.at
    ? readWhen(
        text.slice(0, plan.at) +
          plan.period +
          ' '.repeat(plan.end - plan.at) +
          text.slice(plan.end),
        now,
      )
    : readWhen(text, now);
}

/** Reads when a plan is for: 明天下午三点, 半小时后, 周五晚上, 每月5号. */
export function readWhen(text: string, now: string): When {
  const delay = DELAY.exec(text);
  if (delay?.groups && (delay.groups.lead || delay.groups.tail)) {
    const at = new Date(momentOf(now).getTime() + minutesIn(delay.groups) * 60_000);
    const rest = without(text, { at: delay.index, end: delay.index + delay[0].length });
    return { at: wallTime(at).slice(0, 16), isGuessed: false, rest };
  }

  let rest = text;
  const takeOut = (found: Found | null) => {
    if (found) rest = without(rest, found);
  };
  takeOut(find(REPEATED, rest));
  const clock = findHour(rest);
  takeOut(clock);
  const part = clock?.period || (PART_OF_DAY.exec(rest)?.[0] ?? (WAKING.test(rest) ? '早上' : ''));
  takeOut(find(PART_OF_DAY, rest));
  const named = findPeriod(rest, now.slice(0, 10), 'future');
  // 下周 leaves the day open: it is asked for, and the word stays in the title.
  const isOneDay = named && (named.from === named.to || /^[那当]天/.test(rest.slice(named.end)));
  const day = isOneDay ? named.from : null;
  if (day) takeOut(named);

  if (clock && clock.hour <= 24 && clock.minutes < 60) {
    const hours = hoursMeant(clock.hour, part);
    return { at: nextTime(day, hours, clock.minutes, now), isGuessed: false, rest };
  }
  // 下午提醒我 means today, as long as it lies ahead.
  const date = day ?? (part && now.slice(0, 10));
  const at = date && `${date} ${USUAL_TIMES[part] ?? DEFAULT_TIME}`;
  return at && (day || at > now)
    ? { at, isGuessed: true, rest }
    : { at: null, isGuessed: false, rest };
}

function minutesIn({ count = '', half, unit }: Record<string, string | undefined>): number {
  const units = count === '半' ? 0.5 : (parseCnInteger(count) ?? Number(count));
  return (units + (half ? 0.5 : 0)) * (unit === '分钟' ? 1 : unit === '天' ? 24 * 60 : 60);
}

/**
 * The hours that can be meant, the likeliest first. Those from 24 on belong to the next day, as the
 * night does that follows an evening.
 */
function hoursMeant(hour: number, part: string): number[] {
  if (hour > 12) return [hour];
  if (/晚|夜/.test(part)) return [hour === 12 || hour < 5 ? (hour % 12) + 24 : hour + 12];
  if (/下午|傍晚/.test(part)) return [(hour % 12) + 12];
  if (part === '中午') return [hour < 11 ? hour + 12 : hour];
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
