import { CN_DIGITS } from '../../../src/understand/chineseNumbers.ts';
import { numberOf } from '../sums/numbers.ts';

/** Numerals as cheques and some keyboards have them: 叁拾元, ３８. */
const WRITTEN = new Map(
  Array.from('０１２３４５６７８９．壹贰叁肆伍陆柒捌玖拾佰仟', (char, i) => [
    char,
    '0123456789.一二三四五六七八九十百千'.charAt(i),
  ]),
);
/** What a Chinese keyboard writes for a decimal point: 买菜 23。5. */
const FULL_STOP = /(?<=\d)。(?=\d{1,2}(?:[元块]|[\s，,]|$))/g;
/** No clock says 一百九十二点五, nor 八点五. */
const DECIMAL = /([一二两三四五六七八九十百千]+)点([一二三四五六七八九]{1,2})(?=$|[\s，,。])/g;

/** A text with the numerals that everybody uses. */
export const inUsualNumerals = (text: string) =>
  text
    .replace(/[０-９．]+|[壹贰叁肆伍陆柒捌玖拾佰仟]+(?=[元圆块万整])/g, (number) =>
      Array.from(number, (char) => WRITTEN.get(char)).join(''),
    )
    .replace(FULL_STOP, '.')
    .replace(
      DECIMAL,
      (_, whole: string, decimals: string) =>
        `${numberOf(whole)}.${Array.from(decimals, numberOf).join('')}`,
    );

/** Numbers that can be hours, days or months. */
export const HOUR = '(?:\\d{1,2}|[一二两三四五六七八九十]{1,3})';
const SHORT = `([一三]刻|[\\d${CN_DIGITS}十]{1,3}分)`;
const SHORT_OF = new RegExp(`差${SHORT}钟?到?(${HOUR})点|(${HOUR})点差${SHORT}`, 'g');
/** What the long hand points to, as Cantonese counts: 两点三个字. */
const BY_FIVES = /(?<=[点點])([一二两三四五六七八九十]{1,2})[个個]?字/g;

/** A text with its minutes in digits: 8点45 for 差一刻九点, and 8点50 for 九点差十分. */
export const withMinutes = (text: string) =>
  text
    .replace(BY_FIVES, (_, count: string) => `${5 * numberOf(count)}分`)
    .replace(SHORT_OF, (_, short = '', hour = '', laterHour = '', laterShort = '') => {
      const missing: string = short || laterShort;
      const minutes = missing.endsWith('刻')
        ? numberOf(missing.charAt(0)) * 15
        : numberOf(missing.slice(0, -1));
      return `${numberOf(hour || laterHour) - 1}点${60 - minutes}`;
    });
