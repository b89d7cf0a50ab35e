import { findClock } from '../../../src/understand/schedule.ts';
import { addDays } from '../../values/clock.ts';

type Clock = NonNullable<ReturnType<typeof findHour>>;

/** The first clock time of a text with where it stands. */
export function findHour(text: string) {
  const clock = findClock(text);
  return clock && { ...clock, end: clock.at + clock.said.length };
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
export const usualTime = (part: string) => USUAL_TIMES[part] ?? '09:00';

/** What tells the part of the day where nobody names it: 七点起床, dinner at 7. */
const HABITS: readonly { words: RegExp; part: string; latestHour?: number }[] = [
  {
    words:
      /起床|叫醒|闹[钟铃]|早[班饭餐起]|赶早|天亮|上[班学]前|\b(?:wake|alarm|early|breakfast|(?:be|get) up|up (?:by|at)|before (?:i go to )?work)\b/i,
    part: '早上',
  },
  { words: /午[饭餐睡]|\blunch\b/i, part: '中午' },
  { words: /晚[饭餐]|睡[前觉]|打烊|夜班|\b(?:dinner|supper|bed(?:time)?)\b/i, part: '晚上' },
  // In the morning only from nine on.
  {
    words:
      /聚[餐会]|酒吧|演唱会|\b(?:party|club|choir|pub|cinema|theatre|concert|drinks|quiz|[a-z]+ night)\b/i,
    part: '晚上',
    latestHour: 8,
  },
];
/** Earlier hours tell their part of the day by themselves: 晚饭前四点. */
const FIRST_UNCLEAR = 5;
/** But nobody gets up at four in the afternoon. */
const WAKING = /起床|\b(?:wake|(?:be|get) up)\b/i;

/** The part of the day at which people do what a text speaks of; empty when that tells none. */
export function usualPart(text: string, clock: Clock | null, day: string | null): string {
  const isClear = clock && clock.hour < FIRST_UNCLEAR && !(day && WAKING.test(text));
  const habit = HABITS.find(
    ({ words, latestHour }) =>
      words.test(text) && (!latestHour || (clock && clock.hour <= latestHour)),
  );
  return (!isClear && habit?.part) || '';
}

/**
 * The hours that can be meant, the likeliest first. Those from 24 on belong to the next day, as the
 * night does that follows an evening.
 */
export function hoursMeant(hour: number, part: string): number[] {
  if (hour > 12) return [hour];
  if (/晚|夜/.test(part)) return [hour === 12 || hour < 5 ? (hour % 12) + 24 : hour + 12];
  if (hour === 0) return [0];
  if (/下午|傍晚/.test(part)) return [(hour % 12) + 12];
  // Who takes his lunch along at eight means the morning.
  if (part === '中午' && hour < FIRST_UNCLEAR) return [hour + 12];
  if (part || hour === 12) return [hour];
  return hour < 7 ? [hour + 12, hour] : [hour, hour + 12];
}

/** The first of the hours that is still to come, on a day when one is named. */
export function nextTime(
  day: string | null,
  hours: readonly number[],
  minutes: number,
  now: string,
): string {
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
