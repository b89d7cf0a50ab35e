import { dayNumberOf, dayStr, todayParts } from '../../core/dates';
import { MONTHS } from '../../i18n/days';
import { textOf } from '../../i18n/i18n';
import type { ChatLogEntry } from './chatLog';

/** The day of a time in ms, as YYYY-MM-DD. */
export const dayKeyOf = (ms: number) => dayStr(0, new Date(ms));

/** "今天", "昨天" or "3月7日"; "Today", "Yesterday" or "Mar 7". */
export function dayLabel(ms: number): string {
  const time = new Date(ms);
  const { month, day } = todayParts(time);
  const daysAgo = dayNumberOf(new Date()) - dayNumberOf(time);
  if (daysAgo <= 0) return textOf(['今天', 'Today']);
  return daysAgo === 1
    ? textOf(['昨天', 'Yesterday'])
    : textOf([`${month}月${day}日`, `${MONTHS[month - 1]} ${day}`]);
}

/** Entries that stand together in a list under one title. */
export interface ChatLogGroup {
  key: string;
  title: string;
  items: ChatLogEntry[];
}

function groupBy(
  entries: readonly ChatLogEntry[],
  subjectOf: (entry: ChatLogEntry) => string,
  name: (entry: ChatLogEntry) => Pick<ChatLogGroup, 'key' | 'title'>,
): ChatLogGroup[] {
  const groups: ChatLogGroup[] = [];
  let subject: string | undefined;
  for (const entry of entries) {
    const next = subjectOf(entry);
    if (next !== subject) groups.push({ ...name(entry), items: [] });
    subject = next;
    groups.at(-1)?.items.push(entry);
  }
  return groups;
}

/** Neighbours of one day. */
export const groupByDay = (entries: readonly ChatLogEntry[]) =>
  groupBy(
    entries,
    ({ at }) => dayKeyOf(at),
    ({ at }) => ({ key: dayKeyOf(at), title: dayLabel(at) }),
  );

/** Neighbours of one topic, which may so come more than once. */
export const groupByTopic = (entries: readonly ChatLogEntry[]) =>
  groupBy(
    entries,
    ({ topic }) => topic,
    ({ id, topic }) => ({ key: `${topic}-${id}`, title: topic }),
  );

/** How much was said on each day on which something was. */
export function countDays(entries: readonly ChatLogEntry[]): { date: string; count: number }[] {
  const counts = new Map<string, number>();
  for (const { at } of entries) counts.set(dayKeyOf(at), (counts.get(dayKeyOf(at)) ?? 0) + 1);
  return Array.from(counts, ([date, count]) => ({ date, count }));
}
