/*
 * Tests recurring entries from the outside: members of a household set rules over `/recurring`,
 * the faked clock moves to a day, `runRules` books what is due, and `/records` shows the result.
 * Every test gets its household from `start`, whose `on` does the moving, booking and reading in
 * one step.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { runRules } from './recurring.ts';

beforeEach(() => {
  // Only `Date` is faked, so real timers still fire and the awaited requests can finish.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-01-15T10:00:00+08:00') });
});
afterEach(() => vi.useRealTimers());

async function start() {
  const house = await startHousehold();
  const { anna, services } = house;
  const rules = () => anna.ask('GET', '/recurring');
  /** Lets the server work on a day, and gives the entries of all days, oldest first. */
  const on = async (day: string) => {
    // Just after midnight at UTC+8 it is still the day before in UTC, so a date wrongly taken from
    // UTC would show.
    vi.setSystemTime(new Date(`${day}T00:00:10+08:00`));
    while (runRules(services));
    const entries = await anna.ask('GET', '/records?sort=date_asc');
    return entries.map((entry: { record_date: string }) => entry.record_date);
  };
  return { ...house, rules, on };
}

const RENT = { type: 'expense', amount: 3000, freq: 'monthly', remark: '房租', day_of_month: 31 };

test('an entry is booked on each of its days, once, however long the server was off', async () => {
  const { anna, ben, stranger, rules, on } = await start();
  await anna.ask('POST', '/recurring', RENT);
  // 15 January 2026 is a Thursday, so this rule is due on the very day it is set.
  const milk = { type: 'expense', amount: 12, freq: 'weekly', remark: '', day_of_week: 4 };
  await anna.ask('POST', '/recurring', milk);
  expect(await rules()).toMatchObject([
    { freq: 'weekly', day_of_week: 4, day_of_month: null, next_run_at: '2026-01-15' },
    { ...RENT, next_run_at: '2026-01-31', last_run_at: null, enabled: true, visibility: 'family' },
  ]);
  expect((await rules())[1].category_name).toMatch(/居住|房租/);
  expect((await rules())[0].category_name).toBe('其他支出');

  expect(await on('2026-01-15')).toEqual(['2026-01-15']);
  expect(await on('2026-01-15')).toEqual(['2026-01-15']);
  const [{ id }] = await rules();
  await ben.ask('PUT', `/recurring/${id}`, { enabled: false });
  // A rule for the 31st falls on the last day of a shorter month, here 28 February.
  const rent = ['2026-01-31', '2026-02-28', '2026-03-31'];
  expect(await on('2026-04-02')).toEqual(['2026-01-15', ...rent]);
  expect(await rules()).toMatchObject([
    { remark: '房租', last_run_at: '2026-03-31', next_run_at: '2026-04-30' },
    { enabled: false },
  ]);

  // 2 April is a Thursday: it goes on from today.
  await ben.ask('PUT', `/recurring/${id}`, { enabled: true });
  expect(await on('2026-04-02')).toEqual(['2026-01-15', ...rent, '2026-04-02']);
  await ben.ask('PUT', `/recurring/${id}`, { ...milk, amount: 15 });
  // The count stays at five: a new amount on a day that is already booked does not book it again.
  expect(await on('2026-04-02')).toHaveLength(5);
  expect((await rules())[0]).toMatchObject({ amount: 15, next_run_at: '2026-04-09' });
  expect(await stranger.ask('PUT', `/recurring/${id}`, { enabled: false })).toBe(404);
});

test('a large amount waits for the other member', async () => {
  const { anna, ben, on } = await start();
  await anna.ask('PUT', '/family/threshold', { large_amount_threshold: 1000 });
  // Set on the 15th for the 20th, and 3000 is above the threshold of 1000.
  await anna.ask('POST', '/recurring', { ...RENT, day_of_month: 20 });
  await on('2026-01-20');
  expect(await ben.ask('GET', '/records')).toMatchObject([
    { amount: 3000, confirm_status: 'pending' },
  ]);
});

test('a rule that can not run is refused', async () => {
  const { anna, rules } = await start();
  // Each change spoils one thing only. The weekly one still has its `day_of_month` but lacks a
  // `day_of_week`.
  for (const changes of [
    { amount: 0 },
    { day_of_month: 32 },
    { freq: 'weekly' },
    { remark: '长'.repeat(31) },
  ]) {
    expect(await anna.ask('POST', '/recurring', { ...RENT, ...changes })).toBe(400);
  }
  expect(await rules()).toEqual([]);
});
