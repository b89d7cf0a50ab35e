import { afterEach, expect, test } from 'vitest';
import { DAY_OPTIONS, dayStr, REMIND_DAY_OPTIONS } from '../core/dates';
import { dayText, optionText } from './days';
import { setLocale } from './i18n';

afterEach(() => setLocale('zh'));

test('days are named in the language in force', () => {
  const year = dayStr(0).slice(0, 4);
  expect(dayText('2020-03-05')).toBe('2020 年 3 月 5 日 周四');
  setLocale('en');
  expect(dayText('2020-03-05')).toBe('Thu, Mar 5, 2020');
  expect(dayText(`${year}-12-01`)).toMatch(/^\w{3}, Dec 1$/);
  expect(dayText('')).toBe('');
  const options = [...DAY_OPTIONS, ...REMIND_DAY_OPTIONS].map(optionText);
  expect(options.join()).toMatch(/^[\w ,]+$/);
});
