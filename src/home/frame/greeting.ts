import { dayStr } from '../../core/dates';
import { keyValue } from '../../core/store/keyValue';
import { enterScene, type Scene } from '../lines/mascotLines';

const GREET_DAY = 'tbk.greetDay';

/** What the mascot greets with, once a day; null when she has greeted today or the store failed. */
export async function greetingOfTheDay(): Promise<Scene | null> {
  try {
    const today = dayStr(0);
    const last = await keyValue.getItem(GREET_DAY);
    if (last === today) return null;
    await keyValue.setItem(GREET_DAY, today);
    return last ? enterScene() : 'enter_first';
  } catch {
    return null;
  }
}

/** Each part of the day lasts from its hour to the next. */
const DAY_PARTS = [
  { from: 0, name: 'smallHours' },
  { from: 5, name: 'dawn' },
  { from: 7, name: 'morning' },
  { from: 11, name: 'noon' },
  { from: 13, name: 'afternoon' },
  { from: 17, name: 'dusk' },
  { from: 19, name: 'evening' },
] as const;

/** The part of the day that an hour, 0 to 23, belongs to, as the header's texts name it. */
export const dayPart = (hour: number): string =>
  DAY_PARTS.findLast(({ from }) => from <= hour)?.name ?? 'smallHours';
