import { daysBetween } from '../../values/clock.ts';
import { findHour } from '../days/hours.ts';
import { findPeriod } from '../days/periods.ts';
import { isAhead } from '../days/when.ts';
import type { Line } from '../line.ts';
import { without } from '../words/found.ts';
import { topicsIn } from '../words/words.ts';

/** A year tells when something was done, but 去年的物业费 names a thing. */
const YEAR = /^(?:大?前年|[去今]年|20\d\d年|年[初中底]|[上下]半年)/;
const DONE =
  /^(?!的|.*(?:今[年天]|现在|又)).*(?:[花买去玩]|[交付]的|了|\b(?:i|we|spent|bought|cost|went)\b)/i;

/** 三月体检花了900, but 三月的电费 may have been paid later. */
const inMonth = (name: string, behind: string) =>
  /^[\d一二三四五六七八九十]+月份?$/.test(name) && /^(?!的).*[花买去玩]了/.test(behind);

/** 中秋给岳母包了红包1000, but 过年买新衣服 can be for the next one. */
const isPastFeast = (name: string, text: string, today: string) =>
  /^(?:春节|过年|[^\d月周天]{0,2}节|元旦|五一|国庆|中秋|端午|清明|圣诞)$/.test(name) &&
  text.includes('了') &&
  !isAhead(text, today);

/** How many days back a name still tells when money was spent, and not what for. */
function mostDaysBack(name: string, isOneDay: boolean): number {
  // 8月电费 that is entered in December was paid for August, not then.
  if (!isOneDay) return 31;
  // 物业费 of the 28号 that is entered on the 27th is the next one's.
  if (/^\D{0,2}\d+号$/.test(name)) return 20;
  // 三八节的补贴
  return /[月年前]/.test(name) ? Number.POSITIVE_INFINITY : 60;
}

/** Signs that a day to come isn't the one on which the money goes: 他说明天给我. */
const PAID =
  /了|[付交]过|今天|说|\b(?:paid|bought|booked|ordered|got|sent|gave|spent|cost|was|were)\b/i;

/** Paid before the day that it is for. */
const BOOKED = /票|订|\b(?:tickets?|flights?|book(?:ed|ing))\b/i;

/** The day of an entry, null for today; without a word for it, the day given. */
export function dateIn(
  text: string,
  today: string,
  otherwise: string | null = null,
): string | null {
  const period = findPeriod(text, today, 'past');
  // 比上个月贵 is of today, and so is what somebody gets for 每周六.
  if (!period || /[比每]$/.test(text.slice(0, period.at))) return otherwise;
  const { from, to, at, end } = period;
  const name = text.slice(at, end);
  // 十一月三十号买的火车票 was paid then, whenever the train goes.
  const isBooked = BOOKED.test(text) && !/^[买订]/.test(text.slice(end));
  if (from === to && from > today) {
    // 明天午饭30 is meant for tomorrow; 后天的机票800 and 买了明早的票100 were paid today.
    const isPaid = isBooked || PAID.test(text) || text[end] === '的' || name.endsWith('后');
    return isPaid || /[\d十百]/.test(text.slice(0, at)) ? null : from;
  }
  // 刚把上个月的水电交了
  if (/^刚|刚刚|刚才/.test(text)) return null;
  // ticket for Saturday 34, a cake for the 28th
  if ((isBooked || isAhead(text, today)) && /\bfor\s*$/.test(text.slice(0, at))) return null;
  const isOfThisMonth = to.slice(0, 7) === today.slice(0, 7);
  const behind = text.slice(end);
  const isThen =
    (YEAR.test(name) && DONE.test(behind)) ||
    inMonth(name, behind) ||
    isPastFeast(name, text, today);
  const usual = isOfThisMonth ? 31 : mostDaysBack(name, from === to);
  // 23号的机票 that is entered on the 17th is for a day to come.
  const most = isBooked ? Math.min(usual, 20) : usual;
  if (to >= today) return null;
  if (isThen || daysBetween(to, today) <= most) return to;
  // 圣诞礼物180，上周买的 names another day behind the one that it was for.
  return dateIn(without(text, period), today);
}

/** Whether a month or a year only tells which wages or rent came in: 11月的工资8000发了. */
export function isForSpan(text: string, today: string): boolean {
  const period = findPeriod(text, today, 'past');
  if (!period || period.from === period.to) return false;
  const [wages] = topicsIn(text.slice(period.end), 'income');
  return (
    wages !== undefined && /^(?:份?的?|'s)\s*$/.test(text.slice(period.end).slice(0, wages.at))
  );
}

/** What speaks of something that is still to be paid, or that comes again. */
const TO_PAY =
  /提醒|[叫喊催]我|[号天日一二三四五六末]之?前(?=[^，,。了过]*$)|到时|记得|忘|到期|每|要|该|得[交付还]|\b(?:remind|remember|forget|due|pay|need|must|have to|has to|will|monthly|each|every|until|by)\b/i;

/** 3号交房租 may be the next 3号, unlike 12月3号交房租 on the 24th. */
const DAY_TO_PAY = /(?<!月[^月]{1,3})[号日天][交付还缴](?![了的过])/;

/** 28号要交宽带费120, before the 28th. */
const STILL_TO_PAY =
  /[号天日一二三四五六末](?:要|得|该)(?:去|给[^\s\d]{1,4})?[交付还缴]|\b(?:due|to be paid)\b/;

/** Is still to be paid, whenever that is: 牙医那边还要交2000尾款. */
const STILL_OPEN = /^(?!.*(?:了|提醒)).*还(?:要|得|需要?)(?:再|去)?[交付给缴]/;

/** Whether a sum was paid on a day that its sentence names, or is to be: rent 6500 on the 1st. */
export function dayOfSum({ said, sums, today }: Line): 'over' | 'ahead' | null {
  if (sums.length === 1 && STILL_OPEN.test(said)) return 'ahead';
  const last = sums.length > 0 ? findPeriod(said, today, 'past') : null;
  if (last && last.from === last.to && STILL_TO_PAY.test(said)) return 'ahead';
  if (
    !last ||
    last.from !== last.to ||
    TO_PAY.test(said) ||
    DAY_TO_PAY.test(said) ||
    findHour(said)
  )
    return null;
  // On the 17th the 1st is that of this month, though the next one may be nearer.
  if (last.to <= today && last.to.slice(0, 7) === today.slice(0, 7)) return 'over';
  const name = said.slice(last.at, last.end);
  if (!isAhead(said, today)) return name.includes('月') ? 'over' : null;
  // A flight is paid when it is booked.
  return /[月号]/.test(name) && !BOOKED.test(said) && !PAID.test(said) ? 'ahead' : null;
}
