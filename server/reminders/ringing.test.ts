/*
 * Runs the reminder server against a faked clock and checks who is pushed what, and how each
 * reminder then stands in the list. Members create, move and finish reminders by requests; then
 * the clock is set and ringReminders is called until it has no more to do. The pushes table is the
 * record of what was told, emptied after each look. Moments within a test have to run forward, as
 * each look builds on the rows the last one left.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startHousehold } from '../ledger/testHousehold.ts';
import { ringReminders } from './ringing.ts';

// Only Date is faked; real timers keep running, so awaited requests aren't held up by a clock that
// stands still.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

/**
 * The offset is written out, so '2026-03-01 08:00' is the same instant in whatever zone the tests
 * run.
 */
const setClock = (time: string) => vi.setSystemTime(`${time.replace(' ', 'T')}+08:00`);

async function startRinging(time: string) {
  setClock(time);
  const household = await startHousehold();
  const { db } = household.services;
  let keys = 0;
  return {
    ...household,
    remind: (remind_at: string, more: object = {}) => {
      // A fresh client_key for each call, as the requests may be alike in everything else.
      keys += 1;
      const form = { title: '吃药', client_key: `r${keys}`, remind_at, ...more };
      return household.anna.ask('POST', '/reminders', form);
    },
    /** Lets the server look at its reminders at a moment; gives who is told of what. */
    ringAt: (time: string) => {
      setClock(time);
      // One call takes at most 50 reminders and returns true after a full batch, so 122 need three
      // calls: 50, 50 and 22.
      while (ringReminders(household.services));
      const pushes = db.all<{ user_id: number; extras: string }>('SELECT * FROM pushes');
      // Emptied so that the next look shows only what was sent since, which includes pushes caused
      // by requests in between.
      db.run('DELETE FROM pushes');
      return pushes.map(({ user_id, extras }) => ({ user_id, ...JSON.parse(extras) }));
    },
    open: async (): Promise<{ id: number; remind_at: string; status: string }[]> =>
      (await household.anna.ask('GET', '/reminders')) as never,
  };
}

test('a reminder rings once at its time, and once more when it was moved', async () => {
  const { anna, ben, remind, ringAt, open } = await startRinging('2026-03-01 07:00:00');
  const { id } = await remind('2026-03-01 08:00', { assignee_user_id: ben.id, remark: '饭后' });
  // Nothing is due yet. This push comes from giving Ben the reminder, and has no extras.
  expect(ringAt('2026-03-01 07:59:59')).toEqual([{ user_id: ben.id }]);
  expect(ringAt('2026-03-01 08:00:00')).toEqual([
    {
      user_id: ben.id,
      type: 'reminder_call',
      reminder_id: id,
      due_at: '2026-03-01 08:00:00',
      title: '吃药',
      body: '饭后',
    },
  ]);
  // A reminder without a rule has no next time, so ringing sets its wakes_at to null and the query
  // no longer finds it.
  expect(ringAt('2026-03-01 08:00:01')).toEqual([]);
  expect(await open()).toMatchObject([
    { status: 'sent', sent_at: '2026-03-01 08:00:00', overdue: true },
  ]);

  // Read first, so that the null read_at below shows that moving it made it unread again.
  await ben.ask('POST', `/reminders/${id}/read`);
  const moved = await anna.ask('PUT', `/reminders/${id}`, { remind_at: '2026-03-01 09:30' });
  expect(moved).toMatchObject({ status: 'pending', sent_at: null, overdue: false });
  expect(await ben.ask('GET', '/reminders')).toMatchObject([{ read_at: null }]);
  expect(ringAt('2026-03-01 09:30:00')).toEqual([
    { user_id: ben.id }, // that somebody has moved it
    expect.objectContaining({ user_id: ben.id, reminder_id: id }),
  ]);
  expect(ringAt('2026-03-03 09:30:00')).toEqual([]);
});

test('what fell due while the server was off is told once, and no longer as a call', async () => {
  const { anna, remind, ringAt, open } = await startRinging('2026-03-01 07:00:00');
  for (let n = 0; n < 120; n += 1) await remind('2026-03-01 08:00');
  await remind('2026-03-01 08:00', { recur_rule: 'daily' });
  await remind('2026-03-05 11:30');
  // The 120 are four days late. The daily one skips the missed days and stands at 08:00 today,
  // four hours late. Only the one of 11:30 is within the hour that still allows a call.
  const told = ringAt('2026-03-05 12:00:00');
  expect(told).toHaveLength(122);
  expect(told.filter(({ type }) => type === 'reminder_call')).toHaveLength(1);
  expect(told.every(({ user_id }) => user_id === anna.id)).toBe(true);
  expect((await open())[1]).toMatchObject({ remind_at: '2026-03-05 08:00:00', status: 'sent' });
  expect(ringAt('2026-03-05 12:00:01')).toEqual([]);
});

test('a repeating reminder comes back whether or not somebody finished it', async () => {
  const { anna, remind, ringAt, open } = await startRinging('2026-03-01 07:00:00');
  const times = async () => (await open()).map(({ status, remind_at }) => [status, remind_at]);
  await remind('2026-03-01 08:00', { recur_rule: 'daily' });
  expect(ringAt('2026-03-01 08:00:00')).toHaveLength(1);

  // Left alone, it stands overdue until its next time is near.
  expect(ringAt('2026-03-02 01:59:59')).toEqual([]);
  expect(await times()).toEqual([['sent', '2026-03-01 08:00:00']]);
  // Six hours before 08:00 it moves on to its next time, without a push.
  expect(ringAt('2026-03-02 02:00:00')).toEqual([]);
  expect(await times()).toEqual([['pending', '2026-03-02 08:00:00']]);
  expect(ringAt('2026-03-02 08:00:00')).toHaveLength(1);

  // Moved, only this time moves.
  const [today] = await open();
  // The rule goes on counting from the planned 08:00, so after 21:15 on the 2nd comes 08:00 on the
  // 3rd.
  await anna.ask('PUT', `/reminders/${today?.id}`, { remind_at: '2026-03-02 21:15' });
  expect(ringAt('2026-03-02 21:15:00')).toHaveLength(1);
  await anna.ask('POST', `/reminders/${today?.id}/done`);
  expect(await times()).toEqual([['pending', '2026-03-03 08:00:00']]);

  // Done before its time, it doesn't ring for that time any more.
  const [tomorrow] = await open();
  // The next time stands in a row of its own, so its id has to be read anew after each finish.
  expect(tomorrow?.id).not.toBe(today?.id);
  await anna.ask('POST', `/reminders/${tomorrow?.id}/done`);
  expect(await times()).toEqual([['pending', '2026-03-04 08:00:00']]);

  // Moved to an earlier moment, it rings then and not again at its own.
  const [later] = await open();
  // Its planned time is still 08:00 on the 4th. Finishing it counts on from there, which gives the
  // 5th and leaves the 4th silent.
  await anna.ask('PUT', `/reminders/${later?.id}`, { remind_at: '2026-03-03 22:00' });
  expect(ringAt('2026-03-03 22:00:00')).toHaveLength(1);
  await anna.ask('POST', `/reminders/${later?.id}/done`);
  expect(await times()).toEqual([['pending', '2026-03-05 08:00:00']]);
  // Cancelling ends the whole repetition, not just this one time.
  await anna.ask('DELETE', `/reminders/${(await open())[0]?.id}`);
  expect(ringAt('2026-03-09 08:00:00')).toEqual([]);
});

test('what others recorded today is told until the day is over', async () => {
  const { anna, ben, ringAt, open } = await startRinging('2026-03-01 12:00:00');
  const entry = { type: 'expense', amount: 35, record_date: '2026-03-01', client_key: 'lunch' };
  await ben.ask('POST', '/records', entry);
  ringAt('2026-03-01 23:59:59');
  expect(await open()).toMatchObject([{ title: '小本今天记了 1 笔', user_id: ben.id }]);
  // At midnight the notice wakes, and ringReminders deletes a notice that wakes instead of pushing
  // it.
  ringAt('2026-03-02 00:00:00');
  expect(await anna.ask('GET', '/reminders')).toEqual([]);
});
