/*
 * Runs all the due work on a household while the date is moved under it. Only `Date` is faked, so
 * the pauses between two looks pass in real time.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { afterEach, expect, test, vi } from 'vitest';
import { doDueWork } from './dueWork.ts';
import { startHousehold } from './ledger/testHousehold.ts';

afterEach(() => vi.useRealTimers());

test('weeks switched off are made up for at once, a clock that jumps is not believed at once', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-01-15T10:00:00+08:00') });
  const { anna, services } = await startHousehold();
  const rent = { type: 'expense', amount: 3000, freq: 'monthly', remark: '房租', day_of_month: 1 };
  await anna.ask('POST', '/recurring', rent);
  const flowers = { title: '买花', remind_at: '2026-04-01 08:00', client_key: 'a' };
  await anna.ask('POST', '/reminders', flowers);
  const booked = () => services.db.all('SELECT id FROM records').length;

  // Set before the work starts, so the work sees no jump here. The first of a month has come twice
  // since 15 January, in February and in March: two bookings.
  vi.setSystemTime(new Date('2026-03-10T10:00:00+08:00'));
  const stopping = new AbortController();
  const onFailure = vi.fn();
  const work = doDueWork(services, stopping.signal, onFailure);
  await vi.waitUntil(() => booked() === 2);
  // This jump happens while the work runs. It lasts longer than the second between two looks, yet
  // far less than the work waits before it believes a new time.
  vi.setSystemTime(new Date('2036-03-10T10:00:00+08:00'));
  await pause(1500);
  vi.setSystemTime(new Date('2026-03-10T10:00:03+08:00'));
  await pause(1500);
  stopping.abort();
  await work;
  expect(booked()).toBe(2);
  const [reminder] = services.db.all("SELECT status FROM reminders WHERE title = '买花'");
  expect(reminder).toEqual({ status: 'pending' });
  expect(onFailure).not.toHaveBeenCalled();
});
