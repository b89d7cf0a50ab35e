import { addDays, momentOf, wallTime } from '../../values/clock.ts';
import { type Find, type Found, find, findAll, without, withoutAll } from '../words/found.ts';
import { findHour, PART_OF_DAY } from './hours.ts';
import { dayOf, findPeriod } from './periods.ts';
import { COUNT, minutesIn, readWhen, type When } from './when.ts';

const dayFinder =
  (today: string): Find =>
  (text) =>
    findPeriod(text, today, 'future');
const findPart: Find = (text) => find(PART_OF_DAY, text);

/** Where a sentence asks to be reminded. */
const ASKS =
  /提醒|闹[钟铃]|[叫喊催提](?:醒?我|我们)|(?:告诉|通知|跟)我|吱一?声|\b(?:remind|wake|tell|ping|nudge|alert|warn|buzz|ring) (?:me|us)\b|\b(?:set|put|need|want) (?:an? |my )?(?:reminder|alarm|something)\b|\balarm\b/i;
const CLAUSE_END = /[，,。；;！!]/g;

/** 提前半小时, 到期前一周提醒我 */
const EARLIER = new RegExp(
  `(?:提[前早]|前(?=[^，,。]{2,6}(?:提醒|[叫喊催告通跟])))${COUNT}(?<unit>小时|分钟|[天日周])`,
);
const DAY_BESIDE =
  /(?:提?[前早]一|头一?|(?<=[，,。]\s*)当)[天日晚](?:晚?上)?|(?:(?<!最)后一|第二)天/;

/** Days that tell which thing is got or looked after, not when: 订周六的票, book the Friday class. */
const OF_THINGS =
  /(?<=[买订定抢备办做写选挑查看问交发])[^，,。；\s提叫点]{2,6}(?=的(?!闹|提醒|[定计]时)[一-龥])|(?<=\b(?:book|buy|order|get|check|prepare|pack|print|write|send|plan|pay) (?:(?:the|an?|my|our) )?)(?:周.|\d+月|[上下这]个?[周月])(?= [a-z])/gi;

/**
 * When to remind of a plan, which needn't be when it is for: 提前半小时, 前一天晚上 or at a time of its own,
 * as in 三点开会，两点半提醒我. The times of the plan stay in the rest then.
 */
export function readWhenToRemind(said: string, now: string): When {
  const text = withDayBeside(said, now);
  const earlier = EARLIER.exec(text);
  if (earlier?.groups) {
    const found = { at: earlier.index, end: earlier.index + earlier[0].length };
    const when = readWhen(without(text, found), now);
    if (!when.at) return when;
    const at = momentOf(when.at).getTime() - minutesIn(earlier.groups) * 60_000;
    return { ...when, at: wallTime(new Date(at)).slice(0, 16) };
  }
  const plain = text.replace(OF_THINGS, (days) => ' '.repeat(days.length));
  const asked = withTimesOfAsking(plain, now.slice(0, 10));
  const when = readWhen(asked, now);
  const rest = text.replace(/./gs, (char, at: number) =>
    asked[at] === char ? (when.rest[at] ?? '') : char,
  );
  return { ...when, rest };
}

/** 周五考试，前一晚提醒我 with the day that is meant. */
export function withDayBeside(text: string, now: string): string {
  const found = find(DAY_BESIDE, text);
  const plan = found && findPeriod(without(text, found), now.slice(0, 10), 'future');
  const said = found ? text.slice(found.at, found.end) : '';
  const isEvening = said.includes('晚');
  // 元旦后一天 is read as one.
  const isBeside = plan?.end === found?.at;
  if (!found || !plan || (isBeside && !isEvening)) return text;
  const steps = /当/.test(said) ? 0 : /后|二/.test(said) ? 1 : -1;
  const [, month, day] = addDays(dayOf(plan) ?? plan.from, steps)
    .split('-')
    .map(Number);
  return `${text.slice(0, isBeside ? plan.at : found.at)}${month}月${day}号${isEvening ? '晚上' : ''}${text.slice(found.end)}`;
}

/** A text with blanks for the days and hours of its plan, where it names others for the reminder. */
function withTimesOfAsking(text: string, today: string): string {
  const asking = find(ASKS, text);
  if (!asking) return text;
  const ends = [...text.matchAll(CLAUSE_END)].map(({ index }) => index);
  const start = (ends.findLast((end) => end < asking.at) ?? -1) + 1;
  const places = [
    { at: start + startOfLastTimes(text.slice(start, asking.at), today), end: asking.at },
    { at: asking.at, end: ends.find((end) => end >= asking.end) ?? text.length },
  ];
  // 两点提醒我 names it in front, "remind me at 2" behind.
  if (/[a-z]/i.test(text.charAt(asking.at))) places.reverse();

  const findDay = dayFinder(today);
  const findClock: Find = (part) => {
    const clock = findHour(part);
    return clock && { at: clock.at + clock.period.length, end: clock.end };
  };
  const placeOf = (findTime: Find) => places.find(({ at, end }) => findTime(text.slice(at, end)));
  const [ownDay, ownClock] = [placeOf(findDay), placeOf(findClock)];
  const rest = ownDay ? withoutOthers(text, ownDay, findDay) : text;
  if (ownClock) return withoutOthers(rest, ownClock, findClock);
  // 三点的高铁，前一晚提醒我 isn't at three.
  const isVague = ownDay && PART_OF_DAY.test(text.slice(ownDay.at, ownDay.end));
  const findHourOrPart: Find = (part) => findHour(part) ?? findPart(part);
  return isVague ? withoutAll(rest.slice(0, start), findHourOrPart) + rest.slice(start) : rest;
}

/** The times of a text in the order in which they stand there. */
const allIn = (text: string, findTime: Find) =>
  findAll(text, findTime).toSorted((one, other) => one.at - other.at);

/** Between the time of a reminder and the asking for it: 六点你再提醒我. */
const BESIDE = /^[\s的你您再就可要得先请]*$/;

/** Where the times begin that a text ends with, as 周六早上九点 after 周日请客; 0 when it ends otherwise. */
function startOfLastTimes(text: string, today: string): number {
  const times = [dayFinder(today), findHour, findPart].flatMap((findTime) => allIn(text, findTime));
  const start = times
    .toSorted((one, other) => other.end - one.end)
    .reduce(
      (at, time) => (BESIDE.test(text.slice(time.end, at)) ? Math.min(at, time.at) : at),
      text.length,
    );
  return start < text.length ? start : 0;
}

/** A text with blanks for the times that stand outside a stretch of it. */
const withoutOthers = (text: string, { at, end }: Found, findTime: Find) =>
  withoutAll(text.slice(0, at), findTime) +
  text.slice(at, end) +
  withoutAll(text.slice(end), findTime);

/** What isn't so any more: at 7 instead of 6; and by how much it changes: 提前两天. */
const OLD_TIME = new RegExp(
  `(?:不是|\\b(?:instead of|rather than|not)\\b)\\s*(?:\\d{1,2}(?:\\.\\d\\d)?(?![\\d点])|[^\\s，,是]*(?:天|周.|号|节|夜|点(?:半|\\d*)))|${EARLIER.source}`,
  'gi',
);
const BEFORE_NEW =
  /(?:[改推延挪换调移变前][^，,。\d]{0,3}[到成至在为去做]|[改挪换约]|\b(?:to|until|till?))\s*$/i;
const BEHIND_NEW = /^\s*(?:再|才|instead|now)/i;

/** The text of a change with blanks for all days and hours but the new ones: 从七点改到八点. */
export function withNewTimes(text: string, today: string): string {
  const current = text.replace(OLD_TIME, (old) => ' '.repeat(old.length));
  return [dayFinder(today), findHour].reduce((rest, findTime) => {
    const times = allIn(rest, findTime);
    const isNew = ({ at, end }: Found) =>
      BEFORE_NEW.test(text.slice(0, at)) || BEHIND_NEW.test(text.slice(end));
    const meant = times.findLast(isNew) ?? times.at(-1);
    return times.filter((time) => time !== meant).reduce(without, rest);
  }, current);
}
