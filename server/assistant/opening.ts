import { wallTime } from '../values/clock.ts';
import { talkIn } from './talk/topics.ts';

/** The line with which she opens the talk at an hour of the day; the same one all day. */
export function openingLine(now = wallTime()): string {
  const hour = Number(now.slice(11, 13));
  const name =
    hour < 5 ? 'sleepy' : hour < 11 ? 'good_morning' : hour < 18 ? 'afternoon' : 'good_evening';
  const lines = talkIn('zh').topics.find(({ topic }) => topic === name)?.say ?? [];
  return lines[Number(now.slice(8, 10)) % lines.length] ?? '';
}
