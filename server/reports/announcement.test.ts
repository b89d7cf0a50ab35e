/*
 * Checks when the monthly letter is announced and to whom, by moving a faked clock through early
 * 2030 and reading the pushes left after each step.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { announceLetter } from './announcement.ts';

afterEach(() => vi.useRealTimers());

test('the letter about a month is announced once, on the first of the next, to who wants to know', async () => {
  const { anna, ben, stranger, services, entry } = await startHousehold();
  const { db } = services;
  vi.useFakeTimers({ toFake: ['Date'] });
  const announcedAt = (time: string) => {
    vi.setSystemTime(new Date(`${time}+08:00`));
    // Emptied first, so that pushes from the requests before don't count.
    db.run('DELETE FROM pushes');
    // Each call deals with one family at most, so it repeats until none waits.
    while (announceLetter(services));
    const sent = db.all<{ user_id: number; extras: string }>('SELECT user_id, extras FROM pushes');
    return sent.map(({ user_id, extras }) => [user_id, JSON.parse(extras).month]);
  };
  await anna.ask('POST', '/records', entry({ record_date: '2030-01-31' }));
  await anna.ask('POST', '/records', entry({ record_date: '2030-02-01' }));
  // Without January entries the stranger's family is marked as told but gets no push; its first
  // letter is February's.
  await stranger.ask('POST', '/records', entry({ record_date: '2030-02-01' }));

  expect(announcedAt('2030-02-01T08:59:00')).toEqual([]);
  expect(announcedAt('2030-02-01T09:00:00')).toEqual([
    [anna.id, '2030-01'],
    [ben.id, '2030-01'],
  ]);
  // Still within the days for announcing, but letter_month already holds 2030-01.
  expect(announcedAt('2030-02-02T09:00:00')).toEqual([]);
  await ben.ask('PATCH', '/users/me', { push_prefs: { report: false } });
  // The server was off on the first.
  expect(announcedAt('2030-03-02T07:00:00')).toEqual([
    [anna.id, '2030-02'],
    [stranger.id, '2030-02'],
  ]);
  // March has an entry, but by the 20th its letter is no news any more.
  await anna.ask('POST', '/records', entry({ record_date: '2030-03-01' }));
  expect(announcedAt('2030-04-20T09:00:00')).toEqual([]);
});
