/*
 * Tests the form helpers and `pickList` directly, and the three cards by rendering them against a
 * fake server. A request without an entry in `answers` fails; several tests start that way, then
 * add the entry and press again to see what a retry sends. Buttons are found by their Chinese
 * text, so a changed wording breaks these tests too. Expected days are counted from today, except
 * where the clock is set or only fixed dates are compared.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { FamilyMember } from '../../../contract/people';
import type { Reminder, ScheduleDayItem } from '../../../contract/reminders';
import { dayStr, dayTimeStr } from '../../core/dates';
import { refreshShown } from '../../core/net/shown';
import { keyValue } from '../../core/store/keyValue';
import { fakeServer } from '../../testServer';
import { pickList } from './pickList';
import { ReminderConfirmCard } from './ReminderConfirmCard';
import { ReminderDoneCard } from './ReminderDoneCard';
import { ReminderPickCard } from './ReminderPickCard';
import { clashAt, openingForm, type ReminderCardInitial } from './reminderForm';

// Clears the stored values, so that no test starts with what an earlier one left there.
beforeEach(() => keyValue.clear());

const press = (name: string) => fireEvent.click(screen.getByText(name));
/**
 * Waits 20 ms of real time inside `act`, so that answers and state updates are through. It serves
 * where there is no new text to wait for, or where something must not have happened.
 */
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

/**
 * The blanks around the title are on purpose: what is sent is expected without them.
 */
const SAID: ReminderCardInitial = {
  title: ' 交电费 ',
  amount: null,
  remindAt: dayTimeStr(1, '08:00'),
  forPartner: false,
  assigneeId: null,
};
const member = (user_id: number, isSelf = false) =>
  ({ user_id, nickname: `成员${user_id}`, isSelf }) as FamilyMember;
const FAMILY = [member(1, true), member(2)];

// The two date helpers count in opposite directions: `dayTimeStr(5, …)` and `dayStr(-5)` are the
// same day, five days ahead. Whatever gives no usable time falls back to tomorrow at 09:00, but
// `timed` is false only if no time was said at all.
test.each([
  ['nothing', null, { timed: false, day: dayStr(-1), time: '09:00' }],
  ['a text that is no time', 'soon', { timed: true, day: dayStr(-1), time: '09:00' }],
  [
    'a time that has passed',
    dayTimeStr(-1, '18:00'),
    { timed: true, day: dayStr(-1), time: '09:00' },
  ],
  ['a time to come', dayTimeStr(5, '07:30'), { timed: true, day: dayStr(-5), time: '07:30' }],
])('a card that was told %s', (_, remindAt, form) => {
  expect(openingForm({ ...SAID, remindAt }, [])).toMatchObject(form);
});

test('a repeat that was said is on the card', () => {
  // A rule that isn't known, such as "yearly", counts as no repeat, with weekday and day of the
  // month at 1.
  const said = (recurRule: string | null) => openingForm({ ...SAID, recurRule }, []);
  expect(said('weekly:0')).toMatchObject({ repeat: 'weekly', weekday: 0 });
  expect(said('monthly:31')).toMatchObject({ repeat: 'monthly', dayOfMonth: 31 });
  expect(said('daily')).toMatchObject({ repeat: 'daily' });
  expect(said('yearly')).toMatchObject({ repeat: 'none', weekday: 1, dayOfMonth: 1 });
});

test('what repeats begins with its next time when that of today has passed', () => {
  // Only `Date` is faked, so real timers go on running. At 20:00 on 31 December the 09:00 of that
  // day is over, and the next 31st is in January of the following year.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-31T20:00+08:00') });
  const said = { ...SAID, remindAt: '2026-12-31 09:00', recurRule: 'monthly:31' };
  expect(openingForm(said, [])).toMatchObject({ day: '2027-01-31', time: '09:00' });
  vi.useRealTimers();
});

test('a partner is only who is the only other one', () => {
  const forPartner = { ...SAID, forPartner: true };
  // With one other member the partner is clear, with two it stays open. A named assignee wins over
  // `forPartner`, even one who isn't among the members.
  expect(openingForm(forPartner, FAMILY).assigneeId).toBe(2);
  expect(openingForm(forPartner, [...FAMILY, member(3)]).assigneeId).toBeNull();
  expect(openingForm({ ...forPartner, assigneeId: 3 }, FAMILY).assigneeId).toBe(3);
});

test('things clash within an hour', () => {
  const at = (hhmm: string) => [{ hhmm } as ScheduleDayItem];
  // The limit itself still counts: 08:00 and 10:00 are exactly 60 minutes from 09:00 and clash,
  // 10:01 is 61 away and doesn't. "9:30" would be near enough, but without its leading zero it
  // isn't taken as a time.
  const clashes = ['08:00', '09:45', '10:00', '10:01', '9:30'].map((hhmm) =>
    Boolean(clashAt('09:00', at(hhmm))),
  );
  expect(clashes).toEqual([true, true, true, false, false]);
});

/**
 * Renders the card with a server that answers nothing, so saving fails until the test adds to the
 * returned `answers`.
 */
function confirm(initial: Partial<ReminderCardInitial> = {}) {
  const server = fakeServer({});
  const onSaved = vi.fn();
  render(
    <ReminderConfirmCard
      initial={{ ...SAID, ...initial }}
      members={FAMILY}
      clientKey="K"
      onSaved={onSaved}
      onCancel={vi.fn()}
      onUnauthorized={vi.fn()}
    />,
  );
  // A function rather than a list, so that it includes the requests made up to the moment it is
  // called.
  const sent = () =>
    server.calls
      .filter(([call]) => call === 'POST /reminders')
      .map(([, body]) => body as Record<string, unknown>);
  return { ...server, sent, onSaved };
}

test('a reminder keeps its key until something else is sent', async () => {
  const { answers, sent, onSaved } = confirm();
  press('记下');
  await settle();
  press('记下');
  await settle();
  press('改时间 / 重复');
  press('每天');
  answers['POST /reminders'] = { data: { id: 7, title: '交电费', remind_at: null } };
  press('记下');
  await waitFor(() => expect(onSaved).toHaveBeenCalledOnce());
  // Two failed attempts with the same content share the key K, so the server can tell a repeated
  // request from a new reminder. The third has another rule and needs another key, or it could be
  // taken for the first.
  const [first, second, third] = sent();
  expect(first).toEqual({
    title: '交电费',
    remark: '',
    client_key: 'K',
    remind_at: SAID.remindAt,
    via: 'text_ai',
  });
  expect(second).toEqual(first);
  expect(third).toMatchObject({ recur_rule: 'daily' });
  expect(third?.client_key).not.toBe('K');
});

test('a thing to do gets no time unless the user adds one', async () => {
  const { sent } = confirm({ remindAt: null });
  expect(screen.getByText('先记着 · 不提醒')).toBeTruthy();
  press('记上');
  await settle();
  press('加个时间（让它提醒）');
  press('返回');
  press('记下');
  await settle();
  // The first attempt has no `remind_at` at all. Opening the fields switches the time on, and
  // going back keeps it, so the second carries the default of tomorrow at 09:00.
  expect(sent().map(({ remind_at }) => remind_at)).toEqual([undefined, dayTimeStr(1, '09:00')]);
});

test('several things are stored together, and again under the same keys', async () => {
  const remindAt = dayTimeStr(1, '08:00');
  const items = ['交水费', '取快递'].map((title) => ({ title, remindAt }));
  const { answers, sent, onSaved } = confirm({ items, remark: '明天交水费，取快递' });
  press('一起记');
  await settle();
  answers['POST /reminders'] = { data: { id: 7, title: '', remind_at: null } };
  press('一起记');
  await waitFor(() => expect(onSaved.mock.calls[0]?.[0]).toHaveLength(2));
  // The items are sent one after another and the first failure ends the round: K-0 fails alone,
  // then the retry sends K-0 again and K-1 after it.
  expect(sent().map(({ client_key }) => client_key)).toEqual(['K-0', 'K-0', 'K-1']);
  expect(sent()[2]).toMatchObject({ title: '取快递', remark: '明天交水费，取快递' });
});

const reminder = (id: number, title: string, more: Partial<Reminder> = {}) =>
  ({ id, title, status: 'pending', type: 'custom', remind_at: null, ...more }) as Reminder;

// Number 4 is done and so never on offer. For "理发" no title fits, so all open ones return, with
// number 3 first because its day earns it points; 1 and 2 tie and keep their order. A hint that is
// only a mark rules nothing out and doesn't count as not found.
test.each([
  ['the one that fits best', '体检', null, [2], false],
  ['that day first', '', '2026-12-18', [3], false],
  ['all of them when none fits', '理发', '2026-12-18', [3, 1, 2], true],
  ['the others when none is on that day', '体检', '2026-12-19', [2], true],
  ['all of them for a mark', '！', null, [1, 2, 3], false],
])('to pick from: %s', (_, hint, day, ids, notFound) => {
  const list = [
    reminder(1, '交水费'),
    reminder(2, '带妈妈体检', { remind_at: '2026-12-20 09:00' }),
    reminder(3, '开会', { remind_at: '2026-12-18 09:00' }),
    reminder(4, '体检', { status: 'done' }),
  ];
  const picked = pickList(list, hint, day);
  expect(picked.reminders.map(({ id }) => id)).toEqual(ids);
  expect(picked.notFound).toBe(notFound);
});

test('only the first ten that fit are looked at closer', () => {
  // The eleventh fits the hint better than the others, but the list is cut to ten before it is
  // ranked, so it doesn't appear.
  const list = Array.from({ length: 10 }, (_, id) => reminder(id, '水费'));
  const { reminders } = pickList([...list, reminder(10, '交水费')], '交水费', null);
  expect(reminders.map(({ id }) => id)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9]);
});

test('a reminder is moved to the day that was said, wherever it is now', async () => {
  const list = [reminder(1, '交水费'), reminder(2, '体检', { remind_at: dayTimeStr(1, '09:00') })];
  const { answers, calls } = fakeServer({ 'GET /reminders?pageSize=200': { data: list } });
  const onDone = vi.fn();
  render(
    <ReminderPickCard
      mode="reschedule"
      hint="体检"
      at={dayTimeStr(9, '15:30')}
      onClose={vi.fn()}
      onDone={onDone}
      onUnauthorized={vi.fn()}
    />,
  );
  // This text needs a match in the list, so finding it means that the list has arrived.
  await screen.findByText('和「体检」有关的');
  press('改成这个时间');
  await settle();
  // The PUT has no answer yet, so the move failed. The card stays open, keeps its choice and reads
  // the list again.
  expect(onDone).not.toHaveBeenCalled();

  // Somebody else finishes it: a second tap moves no other one.
  const checkUps = [reminder(3, '爸爸体检'), reminder(4, '体检报告')];
  answers['GET /reminders?pageSize=200'] = { data: checkUps };
  press('改成这个时间');
  await screen.findByText('爸爸体检');
  // Number 2 has gone from the list, so nothing is selected and the button is disabled. Only calls
  // after this count belong to the next tap.
  const sent = calls.length;
  press('改成这个时间');
  await settle();
  expect(calls.slice(sent)).toEqual([]);

  answers['GET /reminders?pageSize=200'] = { data: list };
  // With number 2 back in the list, the remembered choice applies again without a new tap on its
  // row.
  await act(refreshShown);
  answers['PUT /reminders/2'] = { data: list[1] };
  press('改成这个时间');
  await waitFor(() => expect(onDone).toHaveBeenCalledOnce());
  expect(calls).toContainEqual(['PUT /reminders/2', { remind_at: dayTimeStr(9, '15:30') }]);
});

test.each([
  ['another day', { at: dayTimeStr(9, '09:00'), keeps: 'time' }, dayTimeStr(9, '15:30')],
  ['another hour', { at: dayTimeStr(0, '16:00'), keeps: 'day' }, dayTimeStr(3, '16:00')],
  ['an hour more', { at: null, shiftMinutes: 60 }, dayTimeStr(3, '16:30')],
  ['a day less', { at: null, shiftMinutes: -24 * 60 }, dayTimeStr(2, '15:30')],
] as const)('a reminder that gets %s keeps the rest', async (_, change, moved) => {
  // It is due in three days at 15:30, and each row changes one part: the day becomes the ninth
  // from now, the time 16:00, or the whole shifts by 60 minutes to 16:30 or by a day to the second
  // from now.
  const checkUp = reminder(2, '体检', { remind_at: dayTimeStr(3, '15:30') });
  const { calls } = fakeServer({
    'GET /reminders?pageSize=200': { data: [checkUp] },
    'PUT /reminders/2': { data: checkUp },
  });
  const nothing = { onClose: vi.fn(), onDone: vi.fn(), onUnauthorized: vi.fn() };
  render(<ReminderPickCard mode="reschedule" hint="体检" {...change} {...nothing} />);
  await screen.findByText('和「体检」有关的');
  press('改成这个时间');
  await settle();
  expect(calls).toContainEqual(['PUT /reminders/2', { remind_at: moved }]);
});

test('a second tap moves a reminder by no further hour', async () => {
  const checkUp = reminder(2, '体检', { remind_at: dayTimeStr(3, '15:30') });
  const { answers, calls } = fakeServer({
    'GET /reminders?pageSize=200': { data: [checkUp] },
    'PUT /reminders/2': { data: checkUp },
  });
  const nothing = { at: null, onClose: vi.fn(), onDone: vi.fn(), onUnauthorized: vi.fn() };
  render(<ReminderPickCard mode="reschedule" hint="体检" shiftMinutes={60} {...nothing} />);
  await screen.findByText('和「体检」有关的');
  // The server's list now holds the moved time. The shift is still counted from the time at which
  // the reminder was chosen, so the second tap sends 16:30 again and not 17:30.
  const remind_at = dayTimeStr(3, '16:30');
  answers['GET /reminders?pageSize=200'] = { data: [{ ...checkUp, remind_at }] };
  press('改成这个时间');
  await settle();
  press('改成这个时间');
  await settle();
  const moves = calls.filter(([call]) => call === 'PUT /reminders/2');
  expect(moves).toEqual([
    ['PUT /reminders/2', { remind_at }],
    ['PUT /reminders/2', { remind_at }],
  ]);
});

test('what was seen to is marked done once and then asked for its cost', async () => {
  const list = [reminder(1, '交电费', { amount: 200 }), reminder(2, '买菜')];
  const { calls, answers } = fakeServer({
    'GET /reminders?pageSize=50': { data: list },
    'GET /categories': { data: [] },
  });
  const [onDone, onCancel] = [vi.fn(), vi.fn()];
  render(
    <ReminderDoneCard
      hint="电费"
      onDone={onDone}
      onRecorded={vi.fn()}
      onCancel={onCancel}
      onUnauthorized={vi.fn()}
    />,
  );
  const row = await screen.findByRole('button', { name: '把「交电费」标记为办完' });
  // A refusal shows the server's message and leaves the row usable for another try.
  answers['POST /reminders/1/done'] = { code: 400, msg: '这条提醒已处理过了' };
  fireEvent.click(row);
  await screen.findByText('这条提醒已处理过了');
  answers['POST /reminders/1/done'] = { data: null };
  fireEvent.click(row);
  fireEvent.click(row);
  await screen.findByText('这笔 ¥200.00 记上了吗？');
  // Three clicks make two requests: the refused one and one for the two quick clicks, the second
  // of which is ignored.
  expect(calls.filter(([call]) => call === 'POST /reminders/1/done')).toHaveLength(2);
  expect(onDone.mock.calls).toEqual([['交电费']]);

  // The amount of the reminder is already in the expense form. Going back leads to the receipt,
  // where saying that it was recorded before closes the card.
  press('还没记，记一笔');
  await settle();
  expect(screen.getByText('200.00')).toBeTruthy();
  press('‹ 回到这件事');
  press('记过了');
  expect(onCancel).toHaveBeenCalledOnce();
});
