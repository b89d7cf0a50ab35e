import { act, render, screen } from '@testing-library/react';
import { useMemo } from 'react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { keyValue } from '../core/store/keyValue';
import { fill, getLocale, loadLocale, setLocale, t, useT } from './i18n';

beforeEach(() => keyValue.clear());
afterEach(() => {
  setLocale('zh');
  vi.restoreAllMocks();
});

test.each([
  ['home.todoItemUnit', '件', ''],
  ['pg.stats.causeLessSuf', '', ' less than last month'],
  ['sh.saving.tpl.w52', '52 周', '52 weeks'],
  ['rec.int.reason.moon', 'rec.int.reason.moon', 'rec.int.reason.moon'],
])('%s reads "%s" and "%s"', (key, zh, en) => {
  expect(t(key)).toBe(zh);
  setLocale('en');
  expect(t(key)).toBe(en);
});

function Heading() {
  const t = useT();
  return <Text>{useMemo(() => t('sh.debt.title').toUpperCase(), [t])}</Text>;
}

test('a showing screen follows a switch, with what it derived from its texts', () => {
  render(<Heading />);
  screen.getByText('欠款');
  act(() => setLocale('en'));
  screen.getByText('DEBTS');
});

test('only a real switch is stored', async () => {
  const write = vi.spyOn(keyValue, 'setItem');
  setLocale('zh');
  expect(write).not.toHaveBeenCalled();
  setLocale('en');
  expect(await keyValue.getItem('tbk.locale')).toBe('en');
});

test.each([
  ['en', 'en'],
  ['EN', 'zh'],
  ['en-GB', 'zh'],
  ['', 'zh'],
])('a start that finds "%s" stored speaks %s', async (stored, spoken) => {
  await keyValue.setItem('tbk.locale', stored);
  await loadLocale();
  expect(getLocale()).toBe(spoken);
});

test('filling puts each value in as it is, everywhere its mark stands', () => {
  expect(fill('{n}/{max}, {max}', { n: 1, max: 2 })).toBe('1/2, 2');
  expect(fill('{a} {b} {c}', { a: '{b}', b: '$&' })).toBe('{b} $& {c}');
});

test('words follow the number before them', () => {
  setLocale('en');
  const left = '{n} day[s] left, {m} [person|people]';
  expect(fill(left, { n: 1, m: 2 })).toBe('1 day left, 2 people');
  expect(fill(left, { n: '[a]', m: 1 })).toBe('[a] days left, 1 person');
  expect([0, 1, 2].map((n) => t('pg.unitRecords', n))).toEqual(['entries', 'entry', 'entries']);
});
