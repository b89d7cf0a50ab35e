import type { ChatLogEntry } from '../log/chatLog';
import { dayKeyOf } from '../log/days';

/** How the log is shown, as the user has chosen. */
export interface LogView {
  by: 'day' | 'topic';
  query: string;
  /** Only what was said on this day. */
  day: string | null;
}

/** The entries that the user wants to see; the order stays. */
export function shownEntries(entries: readonly ChatLogEntry[], { query, day }: LogView) {
  const wanted = query.trim().toLowerCase();
  return entries.filter(
    ({ q, a, topic, at }) =>
      (!day || dayKeyOf(at) === day) &&
      [q, a, topic].some((text) => text.toLowerCase().includes(wanted)),
  );
}

export interface Topic {
  name: string;
  /** Oldest first. */
  items: ChatLogEntry[];
  lastAt: number;
}

/** All that was said about each topic, however often the talk came back to it; the latest first. */
export function topicsOf(newestFirst: readonly ChatLogEntry[]): Topic[] {
  const topics = new Map<string, Topic>();
  for (const entry of newestFirst) {
    const { topic: name, at: lastAt } = entry;
    const topic = topics.get(name) ?? { name, items: [], lastAt };
    topics.set(name, topic);
    topic.items.unshift(entry);
  }
  return [...topics.values()];
}
