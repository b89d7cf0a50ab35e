/*
 * Drives `AddPage` through its buttons against a fake server, and checks what is shown as well as
 * which writes go out. Each test starts from a page with one pending reminder that has no time; a
 * test that needs other replies sets them in `server.answers` afterwards. The last test calls the
 * text functions directly, without using the page.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Reminder } from '../../../contract/reminders';
import { fakeServer } from '../../testServer';
import { AddPage } from './AddPage';
import { factsText, timeText } from './rowText';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const rent = { id: 1, title: '交房租', status: 'pending', type: 'custom', remind_at: null };
const onSay = vi.fn();
const onDecide = vi.fn();
let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /reminders?pageSize=50': { data: [rent] },
    'POST /reminders/1/done': { data: null },
    'DELETE /reminders/1': { code: 500, msg: '稍等' },
  });
  await act(async () =>
    render(<AddPage {...{ onSay, onDecide }} onChanged={vi.fn()} onUnauthorized={vi.fn()} />),
  );
});

/**
 * The async `act` lets promises started by the click settle, so a test can look at the result
 * right after.
 */
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

/**
 * Reads are left out, so the expectations hold however often the list is read again.
 */
const written = () => server.calls.filter(([call]) => !call.startsWith('GET'));

test('a sample is said in place of what stands in the box', async () => {
  const box = screen.getByRole('textbox');
  // Two blanks trim to nothing, so nothing may be said.
  fireEvent.change(box, { target: { value: '  ' } });
  await press('记');
  expect(onSay).not.toHaveBeenCalled();
  fireEvent.change(box, { target: { value: '交话费' } });
  await press('给爸妈打个电话');
  expect(onSay.mock.calls).toEqual([['给爸妈打个电话']]);
  expect(box).toHaveProperty('value', '');
});

test('each thing of the user that is done is asked about, whether it had an amount or not', async () => {
  await press(/^办了/);
  expect(screen.getByText('这件事花钱了吗？')).toBeTruthy();
  await press('花了，记一笔');
  // Leaving the recording without an entry must not send a second write; the reminder was done
  // before the question came.
  await press('‹ 返回记事');
  expect(written()).toEqual([['POST /reminders/1/done']]);
});

test('what somebody else has done already is no failure of the user', async () => {
  // This message matches the pattern in `refuse`, so the page reads the list again, finds it empty
  // and shows that along with the message.
  server.answers['POST /reminders/1/done'] = { code: 409, msg: '这条提醒已处理' };
  server.answers['GET /reminders?pageSize=50'] = { data: [] };
  await press(/^办了/);
  expect(screen.getByText('这条别人已经办过了。')).toBeTruthy();
  expect(screen.getByText('还没记事。')).toBeTruthy();
});

test('an entry that waits for the user’s word leads to where it gets that, and to nothing else', async () => {
  const asked = {
    id: 2,
    title: '安娜记了一笔大额',
    notify_type: 'confirm_request',
    ref_record_id: 7,
  };
  // The page still shows its first read. Finishing the rent reminder brings about the read that
  // gets this answer.
  server.answers['GET /reminders?pageSize=50'] = {
    data: [{ ...rent, ...asked, amount: 6888, remark: '新电脑' }],
  };
  await press(/^办了/);
  expect(screen.getByText('新电脑')).toBeTruthy();
  expect(screen.queryByRole('button', { name: /^(办了|更多动作)/ })).toBeNull();
  await press(/^去确认/);
  expect(onDecide).toHaveBeenCalled();
});

test('a reminder is moved from now on; the question whether it shall go stays when that fails', async () => {
  // Only `Date` is faked, so real timers go on working for the page. An hour after 23:30:59 is
  // 00:30 on the 6th, a day after it is 23:30 on the 6th, and the seconds are dropped.
  vi.useFakeTimers({ now: new Date('2026-03-05T23:30:59+08:00'), toFake: ['Date'] });
  server.answers['PUT /reminders/1'] = { data: rent };
  await press(/^更多动作/);
  await press('缓缓一小时');
  await press(/^更多动作/);
  await press('改到明天');
  vi.useRealTimers();
  expect(written()).toEqual([
    ['PUT /reminders/1', { remind_at: '2026-03-06 00:30' }],
    ['PUT /reminders/1', { remind_at: '2026-03-06 23:30' }],
  ]);
  await press(/^更多动作/);
  // The server answers this delete with code 500, so both its message and the question must
  // remain.
  await press('删掉这条');
  await press('确定删');
  expect(screen.getByText('稍等')).toBeTruthy();
  expect(screen.getByText('删掉「交房租」？')).toBeTruthy();
});

// The first case has an amount too, but being overdue goes before it, so the 30 isn't shown. The
// second shows that an amount may come as text.
test.each<[Partial<Reminder>, text: string]>([
  [{ remind_at: '2026-11-09 09:00', overdue: true, amount: 30 }, '11-09 09:00 · 该办了'],
  [{ amount: '30' }, '待办 · 未定时间 · 预计 ¥30.00'],
  [{ recur_rule: 'yearly' }, '先记着，不提醒 · 重复'],
])('a reminder with %o reads %s', (more, text) => {
  vi.useFakeTimers({ now: new Date('2026-03-05T00:00+08:00'), toFake: ['Date'] });
  expect(factsText({ ...rent, ...more } as Reminder)).toBe(text);
  // The faked year is 2026, so a time in 2027 keeps its year while the one in the first case loses
  // it.
  expect(timeText('2027-11-09T09:00:00')).toBe('2027-11-09 09:00');
  vi.useRealTimers();
});
