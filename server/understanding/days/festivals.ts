import { addDays } from '../../values/clock.ts';
import { lunarDayIn } from './lunar.ts';
import { monthOf, type Span } from './spans.ts';

type InYear = (year: number) => Span | null;

const dateOf = (year: number, month: number, day: number) =>
  `${monthOf(year, month)}-${String(day).padStart(2, '0')}`;

/** Every year from a day on, so many days long. */
const solar =
  (month: number, day: number, days = 1) =>
  (year: number): Span => {
    const from = dateOf(year, month, day);
    return { from, to: addDays(from, days - 1), day: from };
  };

/** From a day of the lunar calendar on, or from some days after it. */
const lunar =
  (month: number, day: number, days = 1, after = 0): InYear =>
  (year) => {
    const first = lunarDayIn(year, month, day);
    if (!first) return null;
    const from = addDays(first, after);
    return { from, to: addDays(from, days - 1), day: days > 1 ? first : from };
  };

/** A day that the sun tells, such as 冬至, by how far into the month it was in 2000. */
const solarTerm = (month: number, start: number) => (year: number) => {
  const years = year - 2000;
  return solar(month, Math.floor(start + years * 0.2422) - Math.floor(years / 4))(year);
};

/** The second Sunday of a month, and the like; Sunday is 0. */
const nth =
  (count: number, weekday: number, month: number): InYear =>
  (year) => {
    const first = new Date(`${dateOf(year, month, 1)}T00:00:00Z`).getUTCDay();
    return solar(month, 1 + ((weekday - first + 7) % 7) + 7 * (count - 1))(year);
  };

const dayAfter =
  (inYear: InYear): InYear =>
  (year) => {
    const span = inYear(year);
    if (!span) return null;
    const day = addDays(span.from, 1);
    return { from: day, to: day, day };
  };

/** Easter Sunday, reckoned for the years from 1900 to 2099. */
const easter: InYear = (year) => {
  const moon = (19 * (year % 19) + 24) % 30;
  const weekday = (2 * (year % 4) + 4 * (year % 7) + 6 * moon + 5) % 7;
  const isLate = weekday === 6 && (moon === 29 || (moon === 28 && year % 19 > 10));
  const day = addDays(dateOf(year, 3, 22), moon + weekday - (isLate ? 7 : 0));
  return { from: day, to: day, day };
};

/** Festivals and holidays by what people call them; a name within a longer one stands behind it. */
export const FESTIVALS: readonly (readonly [names: string, inYear: InYear])[] = [
  ['除夕夜?(?!里)|大?年三十', lunar(1, 1, 1, -1)],
  ['春节|过年|大年', lunar(1, 1, 8, -1)],
  ['元宵节?', lunar(1, 15)],
  ['端午节?', lunar(5, 5, 3)],
  ['中秋节?', lunar(8, 15, 3)],
  ['七夕节?', lunar(7, 7)],
  ['重阳节?', lunar(9, 9)],
  ['元旦', solar(1, 1, 3)],
  ['情人节', solar(2, 14)],
  ['(?:三八)?妇女节|三八节', solar(3, 8)],
  ['清明节?', (year) => ({ ...solar(4, 4, 3)(year), day: solarTerm(4, 4.81)(year).from })],
  ['(?<![十百])五一(?!\\d)(?:国际)?(?:劳动节)?|劳动节', solar(5, 1, 5)],
  ['(?<![十百])六一(?:儿童节)?|儿童节', solar(6, 1)],
  ['(?<![\\d花发转付了])520(?=\\s*[给送那礼买节].*\\d)', solar(5, 20)],
  // 冰箱2618 and 衣服618 tell what they cost.
  [
    '(?:(?<=^|年)618(?![\\d.元块])(?=.*[\\d花多])|(?<!\\d)618(?=[买购囤抢那期大活].*[\\d花多]))',
    solar(6, 18),
  ],
  ['暑假', solar(7, 1, 62)],
  [
    '国庆节?|(?<![二三四五六七八九百双])十一(?=假期|长假|黄金周|期间|放假|结婚|[那当]天|出去|去|回)',
    solar(10, 1, 7),
  ],
  [
    '(?:(?<![\\d一二两三四五六七八九十])双\\s*(?:十一|11)|(?<=^|年)11\\.11(?=.*\\d))',
    solar(11, 11),
  ],
  ['(?<![\\d一二两三四五六七八九十])双(?:十二|12)', solar(12, 12)],
  ['(?<![傍摸天开抹擦])黑(?:色周)?五(?![点人个块元百十千斤])', dayAfter(nth(4, 4, 11))],
  ['平安夜', solar(12, 24)],
  ['圣诞节?', solar(12, 25)],
];

/** Days that plans are made for. Of a spending the same names tell what it was for: 腊八粥, 母亲节的花. */
export const PLANNED_DAYS: typeof FESTIVALS = [
  ['新年(?:的?第一|那|当)天', solar(1, 1)],
  ['腊八节?', lunar(12, 8)],
  ['小年(?!轻)夜?', lunar(12, 23)],
  ['龙抬头', lunar(2, 2)],
  ['复活节', easter],
  ['母亲节', nth(2, 0, 5)],
  ['父亲节', nth(3, 0, 6)],
  ['教师节', solar(9, 10)],
  ['中元节?|七月半', lunar(7, 15)],
  ['万圣[节夜]', solar(10, 31)],
  ['感恩节', nth(4, 4, 11)],
  ['冬至', solarTerm(12, 21.94)],
  ['跨年夜?', solar(12, 31)],
];
