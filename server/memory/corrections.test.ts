/*
 * Checks, through the routes of a test household, what is kept by month or day: the count of
 * corrections, and when a phrase was learned and retired. Both tests start on the last day of
 * March and move the clock to 1 April, so a count or a day put in the wrong month shows.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-31T10:00:00+08:00') });
});
afterEach(() => vi.useRealTimers());

test('each thing that a user puts right counts once, in its month', async () => {
  const { anna, services, entry } = await startHousehold();
  const lunch = entry({ corrected: true });
  const { id } = await anna.ask('POST', '/records', lunch);
  await anna.ask('POST', '/records', lunch);
  await anna.ask('POST', '/records', entry());
  const tell = (changes: object) =>
    anna.ask('PUT', `/records/${id}`, { ...changes, corrected: true });
  await tell({ remark: '和同事' });
  vi.setSystemTime(new Date('2026-04-01T10:00:00+08:00'));
  // Two flagged changes make 2 for April; the amount of 36 comes without the flag and adds
  // nothing. March stays at 1, although the lunch, sent twice, and the remark all carried it.
  await tell({ amount: 35 });
  await tell({ record_date: '2026-03-30' });
  await anna.ask('PUT', `/records/${id}`, { amount: 36 });
  expect(services.db.all('SELECT * FROM corrections ORDER BY month')).toEqual([
    { user_id: anna.id, month: '2026-03', count: 1 },
    { user_id: anna.id, month: '2026-04', count: 2 },
  ]);
});

test('the day on which a phrase was learned stays, and so does the one on which it was given up', async () => {
  const { anna, services, entry, categoryOf } = await startHousehold();
  const category_id = await categoryOf('餐饮');
  const phrases = () => services.db.all('SELECT phrase, learned_on, retired_on FROM phrases');
  const hear = () => anna.ask('POST', '/records', entry({ remark: '豆浆', category_id }));
  await hear();
  await hear();
  // Two hearings store the phrase without a day. The third dates it, and the fourth, a day later,
  // leaves that date alone.
  expect(phrases()).toMatchObject([{ learned_on: null }]);
  await hear();
  vi.setSystemTime(new Date('2026-04-01T10:00:00+08:00'));
  await hear();
  const [{ id }] = (await anna.ask('GET', '/memories')).items;
  await anna.ask('DELETE', `/memories/${id}`);
  expect(phrases()).toEqual([
    { phrase: '豆浆', learned_on: '2026-03-31', retired_on: '2026-04-01' },
  ]);
});
