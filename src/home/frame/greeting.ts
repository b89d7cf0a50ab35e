import { dayStr } from '../../core/dates';
import { keyValue } from '../../core/store/keyValue';
import type { Entry } from '../../i18n/dictionary';
import { enterScene, type Scene } from '../lines/mascotLines';

const GREET_DAY = 'tbk.greetDay';

/** What the mascot greets with, once a day; null when she has greeted today or the store failed. */
export async function greetingOfTheDay(today = dayStr(0)): Promise<Scene | null> {
  try {
    const last = await keyValue.getItem(GREET_DAY);
    if (last === today) return null;
    await keyValue.setItem(GREET_DAY, today);
    return last ? enterScene() : 'enter_first';
  } catch {
    return null;
  }
}

/** How the header greets in a part of the day. */
interface DayPart {
  title: Entry;
  line: Entry;
  /** The name of the part. */
  chip: Entry;
}

const SMALL_HOURS: DayPart = {
  title: ['夜深了', "It's late"],
  line: ['有事说事，没事也可以说两句', "Something to note, or just a word? I'm here"],
  chip: ['丑时 · 凌晨', 'Small hours'],
};

/** Each part lasts from its hour to the next; before the first come the small hours. */
const DAY_PARTS: readonly (DayPart & { from: number })[] = [
  {
    from: 5,
    title: ['早上好', 'Good morning'],
    line: ['新的一天，从记一笔开始', 'A new day starts with one entry'],
    chip: ['卯时 · 清晨', 'Early morning'],
  },
  {
    from: 7,
    title: ['上午好', 'Good morning'],
    line: ['该记的、该办的，都倒给我', 'Entries, errands: just tell me'],
    chip: ['辰巳 · 上午', 'Morning'],
  },
  {
    from: 11,
    title: ['中午好', 'Good afternoon'],
    line: ['吃过饭了吗，花了多少我记着', "Had lunch? I'll note what it cost"],
    chip: ['午时 · 正午', 'Midday'],
  },
  {
    from: 13,
    title: ['下午好', 'Good afternoon'],
    line: ['今天也辛苦了', "You've done plenty today"],
    chip: ['未申 · 下午', 'Afternoon'],
  },
  {
    from: 17,
    title: ['傍晚好', 'Good evening'],
    line: ['回来路上，带份奶茶？', 'Milk tea on the way home?'],
    chip: ['酉时 · 黄昏', 'Dusk'],
  },
  {
    from: 19,
    title: ['晚上好', 'Good evening'],
    line: ['今天的事，我都替你收着', "I've kept today's things for you"],
    chip: ['戌亥 · 夜', 'Night'],
  },
];

/** The part of the day that an hour, 0 to 23, belongs to. */
export const dayPart = (hour: number): DayPart =>
  DAY_PARTS.findLast(({ from }) => from <= hour) ?? SMALL_HOURS;
