import { addDays } from '../../values/clock.ts';

/**
 * The lunar calendar, year by year in hexadecimal. The last digit is the number of the month that comes
 * twice, if any. Before it each month has a bit, the first one the highest, that is set where it has 30
 * days instead of 29; a 1 in front says the same of the month that is added.
 */
const YEARS =
  '07954 06aa0 0ad50 05b52 04b60 0a6e6 0a4e0 0d260 0ea65 0d530 05aa0 076a3 096d0 04afb 04ad0 0a4d0 1d0b6 0d250 0d520 0dd45 0b5a0 056d0 055b2 049b0 0a577 0a4b0';
const FIRST_YEAR = 2020;
const FIRST_DAY = '2020-01-25';

interface LunarMonth {
  year: number;
  /** From 1 to 12; the one that is added has the number of the one before it. */
  month: number;
  from: string;
  length: number;
}

function monthsOfAll(): LunarMonth[] {
  const months: LunarMonth[] = [];
  let from = FIRST_DAY;
  const add = (year: number, month: number, length: number) => {
    months.push({ year, month, from, length });
    from = addDays(from, length);
  };
  for (const [i, code] of YEARS.split(' ').entries()) {
    const bits = Number.parseInt(code, 16);
    for (let month = 1; month <= 12; month++) {
      add(FIRST_YEAR + i, month, bits & (0x10000 >> month) ? 30 : 29);
      if (month === (bits & 0xf)) add(FIRST_YEAR + i, month, bits & 0x10000 ? 30 : 29);
    }
  }
  return months;
}
const MONTHS = monthsOfAll();

/** Every day that a day of the lunar calendar falls on; of any month when none is named. */
export const lunarDays = (month: number | null, day: number): string[] =>
  MONTHS.filter((each) => (month === null || each.month === month) && day <= each.length).map(
    ({ from }) => addDays(from, day - 1),
  );

/** The same in one lunar year; null beyond the years that are known. */
export function lunarDayIn(year: number, month: number, day: number): string | null {
  const found = MONTHS.find((each) => each.year === year && each.month === month);
  return found ? addDays(found.from, day - 1) : null;
}
