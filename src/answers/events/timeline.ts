import type { Reminder, ScheduleDayItem } from '../../../contract/reminders';
import { dayDiff, shortDay } from '../../core/dates';
import { textOf } from '../../i18n/i18n';
import { titleOf } from '../../reminders/whose';

/** One thing on the scale of a day; its times are minutes since midnight. */
export interface TimelineItem {
  /** "12-28" on a scale that holds things of several days; empty for those of today. */
  day?: string;
  start: number;
  /** May lie on the next day. */
  end: number;
  title: string;
  /** What is to be heeded about it. */
  warn: string | null;
  /** Its time hasn't come yet. */
  pending: boolean;
}

const HOUR = 60;
const DAY = 24 * HOUR;
const LENGTH = 30;
/** So much of the day shows at least. */
const SHORTEST_SCALE = 8 * HOUR;
const LOWEST_BLOCK = 22;
const LOWEST_WITH_WARNING = 40;
const GAP = 2;

/** "09:30"; minutes beyond midnight belong to the other day. */
export function fmt(minutes: number): string {
  const ofDay = ((minutes % DAY) + DAY) % DAY;
  return [Math.floor(ofDay / HOUR), ofDay % HOUR]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}

/** The minutes since midnight of a time such as 7:05; null for one that no day has. */
function minutesOf(text: string | null | undefined): number | null {
  const [, hours, minutes] = /^([01]?\d|2[0-3]):([0-5]\d)$/.exec((text ?? '').trim()) ?? [];
  return hours && minutes ? Number(hours) * HOUR + Number(minutes) : null;
}

/** What a day holds and still stands, by time. */
export function dayItemsToTimeline(items: readonly ScheduleDayItem[]): TimelineItem[] {
  return items
    .flatMap((item) => {
      const { hhmm, amount, status, cancelled } = item;
      const start = minutesOf(hhmm);
      if (cancelled || start === null) return [];
      const warn =
        amount == null ? null : textOf(['预计 ¥', 'About ¥']) + Number(amount).toFixed(2);
      const title = titleOf(item);
      return { start, end: start + LENGTH, title, warn, pending: status === 'pending' };
    })
    .sort((a, b) => a.start - b.start);
}

/** Reminders by their time of day, apart from those without one. */
export function toTimelineItems(reminders: readonly Reminder[]) {
  const timed: TimelineItem[] = [];
  const untimed: Reminder[] = [];
  for (const reminder of reminders) {
    const start = minutesOf(reminder.remind_at?.slice(11, 16));
    if (start === null) {
      untimed.push(reminder);
    } else {
      const { status, overdue, remind_at } = reminder;
      const title = titleOf(reminder);
      const warn = overdue ? textOf(['已逾期', 'Overdue']) : null;
      const day = dayDiff(remind_at?.slice(0, 10)) === 0 ? '' : shortDay(remind_at);
      timed.push({ day, start, end: start + LENGTH, title, warn, pending: status === 'pending' });
    }
  }
  return { timed, untimed };
}

interface Block {
  item: TimelineItem;
  /** In points from the top of the scale. */
  y: number;
  height: number;
}

/** The hour lines of a scale that shows all items, and where each item stands on it; none covers another. */
export function layOut(items: readonly TimelineItem[], hourHeight: number) {
  const first = Math.min(...items.map(({ start }) => start));
  const last = Math.max(...items.map(({ end }) => end));
  const top = Math.floor(Math.max(0, first - HOUR) / HOUR) * HOUR;
  const needed = Math.ceil(Math.min(DAY, last + HOUR) / HOUR) * HOUR;
  const bottom = Math.max(needed, Math.min(DAY, top + SHORTEST_SCALE));
  const hours = (bottom - top) / HOUR;
  const heightOf = (minutes: number) => (minutes / HOUR) * hourHeight;

  const blocks: Block[] = [];
  let free = 0;
  for (const item of [...items].sort((a, b) => a.start - b.start)) {
    const y = Math.max(heightOf(item.start - top), free);
    const lowest = item.warn ? LOWEST_WITH_WARNING : LOWEST_BLOCK;
    const height = Math.max(heightOf(item.end - item.start), lowest);
    blocks.push({ item, y, height });
    free = y + height + GAP;
  }
  return {
    lines: Array.from({ length: hours + 1 }, (_, index) =>
      top + index * HOUR === DAY ? '24:00' : fmt(top + index * HOUR),
    ),
    blocks,
    height: Math.max(hours * hourHeight, free),
  };
}
