import type { MemoryTimeline, TimelineDay } from '../../../contract/memory';
import { fmtDate } from '../../core/dates';

/** The day some days after another, or before it. */
export function shiftDay(day: string, days: number): string {
  const [year = 0, month = 0, date = 0] = day.split('-').map(Number);
  const shifted = new Date(Date.UTC(year, month - 1, date + days));
  return fmtDate(shifted.getUTCFullYear(), shifted.getUTCMonth() + 1, shifted.getUTCDate());
}

/** The days of a timeline in weeks from Monday on; null stands for each weekday before the first. */
export function buildTimelineGrid(days: readonly TimelineDay[]): (TimelineDay | null)[] {
  const [first] = days;
  if (!first) return [];
  const weekday = new Date(first.day).getUTCDay();
  const before = Number.isNaN(weekday) ? 0 : (weekday + 6) % 7;
  return [...Array<null>(before).fill(null), ...days];
}

/** A day without its year: 3月5日. Other texts stay as they are. */
export function dayCn(day: string): string {
  const [, month, date] = /^\d{4}-(\d{2})-(\d{2})$/.exec(day) ?? [];
  return month ? `${Number(month)}月${Number(date)}日` : day;
}

export interface StoryLine {
  text: string;
  /** The day that it tells of; missing when it tells of them all. */
  day?: string;
}

/** Below it nothing but a fragment is left. */
export const FADED = 0.5;
const MOST_NAMED = 2;

/** What a timeline tells, in a few sentences; she writes them in Chinese. */
export function buildTimelineStory({ days, from, to, summary }: MemoryTimeline): StoryLine[] {
  const active = days.filter(
    ({ silent, cards, fragments }) => !silent && cards.length + fragments.length > 0,
  );
  const latest = active.at(-1);
  if (!latest) return [];
  const peak = active.reduce((most, each) => (each.intensity >= most.intensity ? each : most));
  const { cards = 0, fragments = 0, silent_days = 0 } = summary;
  const faded = days
    .flatMap(({ day, fragments: left }) => left.map((fragment) => ({ day, ...fragment })))
    .find(({ decayed, gist }) => decayed < FADED && gist);

  const story: (StoryLine | false | undefined | 0)[] = [
    { text: `从 ${dayCn(from)} 到 ${dayCn(to)}，有 ${active.length} 天留下了痕迹。` },
    { text: `${dayCn(peak.day)}记得最清楚：${namedOn(peak)}。`, day: peak.day },
    latest === peak
      ? cards + fragments > 0 && {
          text: `一共记住了 ${cards} 件事，留下了 ${fragments} 段碎片。`,
        }
      : { text: `最近一次是 ${dayCn(latest.day)}：${namedOn(latest)}。`, day: latest.day },
    faded && { text: `有些细节已经淡成碎片，比如「${faded.gist}」。`, day: faded.day },
    silent_days > 0 && { text: `也有 ${silent_days} 天没有留下任何痕迹。` },
  ];
  return story.filter((line) => Boolean(line)) as StoryLine[];
}

/** The first things of a day. */
function namedOn({ cards, fragments }: TimelineDay): string {
  const names =
    cards.length > 0
      ? cards.map(({ title, cut }) => `${title}${cut ? '…' : ''}`)
      : fragments.map(({ gist }) => gist);
  return names
    .slice(0, MOST_NAMED)
    .map((name) => `「${name}」`)
    .join('、');
}
