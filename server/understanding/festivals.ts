import { addDays } from '../values/clock.ts';
import { monthOf, type Span } from './spans.ts';

/** Days of the lunar calendar as month and day, year by year. */
const FIRST_YEAR = 2020;
const NEW_YEAR =
  '0125 0212 0201 0122 0210 0129 0217 0206 0126 0213 0203 0123 0211 0131 0219 0208 0128 0215 0204 0124 0212 0201 0122 0210 0130 0217';
const DRAGON_BOAT =
  '0625 0614 0603 0622 0610 0531 0619 0609 0528 0616 0605 0624 0612 0601 0620 0610 0530 0618 0607 0527 0614 0603 0622 0611 0531 0619';
const MID_AUTUMN =
  '1001 0921 0910 0929 0917 1006 0925 0915 1003 0922 0912 1001 0919 0908 0927 0916 1004 0924 0913 1002 0920 0910 0928 0917 1005 0925';

type InYear = (year: number) => Span | null;

/** Every year from a day on, so many days long. */
const solar =
  (month: number, day: number, days = 1): InYear =>
  (year) => {
    const from = `${monthOf(year, month)}-${String(day).padStart(2, '0')}`;
    return { from, to: addDays(from, days - 1) };
  };

/** From some days after a day of the lunar calendar on; null beyond the years that are known. */
const lunar =
  (dates: string, after = 0, days = 1): InYear =>
  (year) => {
    const date = dates.split(' ')[year - FIRST_YEAR];
    if (!date) return null;
    const from = addDays(`${year}-${date.slice(0, 2)}-${date.slice(2)}`, after);
    return { from, to: addDays(from, days - 1) };
  };

/** Festivals and holidays by what people call them; a name within a longer one stands behind it. */
export const FESTIVALS: readonly (readonly [names: string, inYear: InYear])[] = [
  ['除夕|年三十', lunar(NEW_YEAR, -1)],
  ['春节|过年|大年', lunar(NEW_YEAR, -1, 8)],
  ['元宵节?', lunar(NEW_YEAR, 14)],
  ['端午节?', lunar(DRAGON_BOAT, 0, 3)],
  ['中秋节?', lunar(MID_AUTUMN, 0, 3)],
  ['元旦', solar(1, 1, 3)],
  ['情人节', solar(2, 14)],
  ['妇女节|三八节', solar(3, 8)],
  ['清明节?', solar(4, 4, 3)],
  ['五一(?!\\d)|劳动节', solar(5, 1, 5)],
  ['六一|儿童节', solar(6, 1)],
  ['(?<![\\d花发转付了])520(?=\\s*[给送那礼买节].*\\d)', solar(5, 20)],
  // 冰箱2618 and 衣服618 tell what they cost.
  [
    '(?:(?<=^|年)618(?![\\d.元块])(?=.*[\\d花多])|(?<!\\d)618(?=[买购囤抢那期大活].*[\\d花多]))',
    solar(6, 18),
  ],
  ['暑假', solar(7, 1, 62)],
  ['国庆节?|十一(?=假期|长假|黄金周|期间|放假|结婚|出去|去|回)', solar(10, 1, 7)],
  ['(?:双\\s*(?:十一|11)|(?<=^|年)11\\.11(?=.*\\d))', solar(11, 11)],
  ['双(?:十二|12)', solar(12, 12)],
  ['平安夜', solar(12, 24)],
  ['圣诞节?', solar(12, 25)],
];
