import { addDays } from '../values/clock.ts';
import { lunarDayIn } from './lunar.ts';
import { monthOf, type Span } from './spans.ts';

type InYear = (year: number) => Span | null;

/** Every year from a day on, so many days long. */
const solar =
  (month: number, day: number, days = 1): InYear =>
  (year) => {
    const from = `${monthOf(year, month)}-${String(day).padStart(2, '0')}`;
    return { from, to: addDays(from, days - 1) };
  };

/** From a day of the lunar calendar on, or from some days after it. */
const lunar =
  (month: number, day: number, days = 1, after = 0): InYear =>
  (year) => {
    const first = lunarDayIn(year, month, day);
    const from = first && addDays(first, after);
    return from ? { from, to: addDays(from, days - 1) } : null;
  };

/** Festivals and holidays by what people call them; a name within a longer one stands behind it. */
export const FESTIVALS: readonly (readonly [names: string, inYear: InYear])[] = [
  ['除夕|年三十', lunar(1, 1, 1, -1)],
  ['春节|过年|大年', lunar(1, 1, 8, -1)],
  ['元宵节?', lunar(1, 15)],
  ['端午节?', lunar(5, 5, 3)],
  ['中秋节?', lunar(8, 15, 3)],
  ['七夕节?', lunar(7, 7)],
  ['重阳节?', lunar(9, 9)],
  ['元旦', solar(1, 1, 3)],
  ['情人节', solar(2, 14)],
  ['妇女节|三八节', solar(3, 8)],
  ['清明节?', solar(4, 4, 3)],
  ['(?<![十百])五一(?!\\d)|劳动节', solar(5, 1, 5)],
  ['(?<![十百])六一|儿童节', solar(6, 1)],
  ['(?<![\\d花发转付了])520(?=\\s*[给送那礼买节].*\\d)', solar(5, 20)],
  // 冰箱2618 and 衣服618 tell what they cost.
  [
    '(?:(?<=^|年)618(?![\\d.元块])(?=.*[\\d花多])|(?<!\\d)618(?=[买购囤抢那期大活].*[\\d花多]))',
    solar(6, 18),
  ],
  ['暑假', solar(7, 1, 62)],
  [
    '国庆节?|(?<![二三四五六七八九百])十一(?=假期|长假|黄金周|期间|放假|结婚|出去|去|回)',
    solar(10, 1, 7),
  ],
  [
    '(?:(?<![\\d一二两三四五六七八九十])双\\s*(?:十一|11)|(?<=^|年)11\\.11(?=.*\\d))',
    solar(11, 11),
  ],
  ['(?<![\\d一二两三四五六七八九十])双(?:十二|12)', solar(12, 12)],
  ['平安夜', solar(12, 24)],
  ['圣诞节?', solar(12, 25)],
];
