/*
 * Checks the reminder service against a fake server that answers by method and path and notes the
 * calls it gets. The tests cover what a new reminder sends, reading from kept copies, telling
 * listeners, and ticking off after a lost answer. Setting an entry of answers to 'lost' in
 * mid-test makes later calls fail.
 */
import { expect, it } from 'vitest';
import { fakeServer } from '../testServer';
import {
  createReminder,
  deleteReminder,
  doneReminder,
  fetchReminders,
  fetchScheduleMonth,
  onReminderChange,
  rescheduleReminder,
} from './service';

const DRAFT = { title: '交电费', client_key: 'k' };
/**
 * An empty remark is sent even when the draft has none, unlike the other optional fields.
 */
const SENT = { ...DRAFT, remark: '' };
const AT = '2026-12-18 09:00';

// The second column holds what is sent beyond SENT; null means all that was given. A rule to
// repeat is dropped without a time, and an assignee of 0 is sent where null is not.
it.each([
  [{ recur_rule: 'daily' }, {}],
  [{ remind_at: '', amount: 0, recur_rule: '', assignee_user_id: null }, {}],
  [{ amount: Number.NaN }, {}],
  [
    { remind_at: AT, recur_rule: 'weekly:1' },
    { remind_at: AT, recur_rule: 'weekly:1' },
  ],
  [{ remark: '国网', amount: 30, assignee_user_id: 0 }, null],
])('creates with %j without what is empty', async (more, sent) => {
  const { calls } = fakeServer({ 'POST /reminders': { data: { id: 1 } } });
  await createReminder({ ...DRAFT, ...more });
  expect(calls).toContainEqual(['POST /reminders', { ...SENT, ...(sent ?? more) }]);
});

it('keeps a copy of each list and each month for the time without a connection', async () => {
  const { answers } = fakeServer({
    'GET /reminders?pageSize=50': { data: ['open'] },
    'GET /reminders?pageSize=30&status=done': { data: ['done'] },
    'GET /schedule/month': { data: 'current' },
    'GET /schedule/month?ym=2026-12': { data: 'December' },
  });
  const readAll = () =>
    Promise.all([
      fetchReminders(),
      fetchReminders({ pageSize: 30, status: 'done' }),
      fetchScheduleMonth(),
      fetchScheduleMonth('2026-12'),
    ]);
  const online = await readAll();
  expect(online).toEqual([['open'], ['done'], 'current', 'December']);
  // From here no call is answered, so the second round can equal the first only through the
  // copies.
  for (const call of Object.keys(answers)) answers[call] = 'lost';
  expect(await readAll()).toEqual(online);
});

it('tells of each change once it is stored, and of none that failed', async () => {
  const { answers } = fakeServer({
    'POST /reminders': { data: { id: 1 } },
    'PUT /reminders/1': { data: { id: 1 } },
    'POST /reminders/1/done': { data: null },
    'DELETE /reminders/1': { data: null },
  });
  let told = 0;
  const stop = onReminderChange(() => {
    told += 1;
  });
  await createReminder(DRAFT);
  await rescheduleReminder(1, AT);
  await doneReminder({ id: 1, title: '交电费' });
  await deleteReminder(1);
  expect(told).toBe(4);
  answers['DELETE /reminders/1'] = 'lost';
  await expect(deleteReminder(1)).rejects.toThrow();
  // Listeners are called after the answer has arrived, so the failed deletion leaves the count at
  // four.
  expect(told).toBe(4);
  stop();
});

it('takes no second time of a reminder off for the first, whose answer was lost', async () => {
  const { answers, calls } = fakeServer({});
  // Same title, different ids: that is how the service recognises the next time of one reminder.
  const today = { id: 1, title: '吃药' };
  const tomorrow = { id: 2, title: '吃药' };
  await expect(doneReminder(today)).rejects.toThrow();
  // Without an answer nothing else is done.
  await expect(doneReminder(tomorrow)).rejects.toThrow();
  // A refusal settles the matter: the first one is done. The service then forgets it and tells the
  // user so, without sending the second.
  answers['POST /reminders/1/done'] = { code: 400, msg: '这条提醒已处理过了' };
  await expect(doneReminder(tomorrow)).rejects.toThrow('「吃药」刚才已经办好了');
  expect(calls.map(([call]) => call)).not.toContain('POST /reminders/2/done');
  // Nothing is left unanswered now, so the second goes out under its own id.
  answers['POST /reminders/2/done'] = { data: null };
  await doneReminder(tomorrow);
});
