/*
 * Runs the whole sheet against a fake server and checks what the user sees, what is sent and when
 * the host is told. The tests share two reminders and one set of host callbacks; each starts with
 * a new server, whose answers it may replace before or after the sheet opens. The last test calls
 * groupsOf directly, without drawing anything.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Reminder } from '../../../contract/reminders';
import { fakeServer } from '../../testServer';
import { DialogHost } from '../../ui/kit/Dialog';
import { setNoteAskOn } from '../afterDone/noteAsk';
import { groupsOf } from './lists';
import { RemindersSheet } from './RemindersSheet';

// vi.mock is hoisted above the imports, so the modules under test already find envelopeCrypto
// undefined when they load.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * The amount is text here and a number in the next one, so both forms pass through the sheet.
 */
const power = {
  id: 1,
  title: '交电费',
  amount: '58',
  remind_at: '2026-12-23 09:00',
  status: 'pending',
  type: 'custom',
};
/**
 * The notify type and the record id together make this an entry that waits for a word; the 7
 * returns in the paths under /records.
 */
const asking = {
  id: 2,
  title: '冰箱',
  amount: 3000,
  status: 'pending',
  notify_type: 'confirm_request',
  ref_record_id: 7,
};
const host = {
  onClose: vi.fn(),
  onChanged: vi.fn(),
  onItemDone: vi.fn(),
  onGoSay: vi.fn(),
  onUnauthorized: vi.fn(),
};
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  // The callbacks are shared, so calls from an earlier test would otherwise count in
  // toHaveBeenCalledOnce.
  vi.clearAllMocks();
  server = fakeServer({
    'GET /reminders?pageSize=50': { data: [power, asking] },
    'GET /reminders?pageSize=50&status=done': { data: [] },
    'GET /reminders?pageSize=50&status=cancelled': { data: [] },
    'POST /reminders/1/done': { data: null },
    'POST /notes': { data: null },
  });
});

/**
 * The async act lets the first reads settle, so that a test can look at the rows right after it.
 */
const open = (more = {}) => act(async () => render(<RemindersSheet visible {...host} {...more} />));

/**
 * getByRole throws unless exactly one button matches. A pattern such as /^办了/ thus also relies on
 * one listed reminder alone offering that button.
 */
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

test('money and note are asked about before the sheet is told that something is done', async () => {
  await open();
  await press(/^办了/);
  expect(screen.getByText('这笔 ¥58.00 记上了吗？')).toBeTruthy();
  await press('还没记');
  await press('‹ 返回提醒');
  expect(screen.getByText('要把「办完了」记进记事吗？')).toBeTruthy();
  // Still silent here: the money question is answered, but the one about the note is open.
  expect(host.onItemDone).not.toHaveBeenCalled();

  // Held in a variable and clicked twice with no wait in between; one note may come of it, and one
  // message to the host.
  const note = screen.getByRole('button', { name: '记进记事' });
  await act(async () => {
    fireEvent.click(note);
    fireEvent.click(note);
  });
  // Each recorded call is a pair of method with path, and body. The title begins with the current
  // day, hence the pattern.
  const notes = server.calls.filter(([call]) => call === 'POST /notes');
  expect(notes).toEqual([
    [
      'POST /notes',
      { title: expect.stringMatching(/^\d\d-\d\d 办完：交电费$/), body: '', remind_id: null },
    ],
  ]);
  expect(host.onItemDone).toHaveBeenCalledOnce();
});

test('another member’s reminder bears their name, and is only closed by who means that', async () => {
  server.answers['GET /reminders?pageSize=50'] = { data: [{ ...power, whose: '小雨' }] };
  // The question whether somebody else's reminder is meant needs this host to appear in.
  render(<DialogHost />);
  await open();
  expect(screen.getByText('小雨的')).toBeTruthy();
  // Gives the number of requests sent so far, not those of this try alone: 0 after backing out,
  // then 1 after agreeing.
  const tickOff = async (answer: string) => {
    await press(/^办了/);
    expect(screen.getByText('这是小雨的提醒')).toBeTruthy();
    await press(answer);
    return server.calls.filter(([call]) => call === 'POST /reminders/1/done').length;
  };
  expect(await tickOff('算了')).toBe(0);
  expect(await tickOff('办完了')).toBe(1);
});

test('what an open reminder costs is recorded in its place, and the reminder stays', async () => {
  await open();
  await press(/^记这笔/);
  expect(screen.getByText(/58\.00/)).toBeTruthy();
  // Backing out of the record brings the list back with the reminder still open, and the host
  // hears nothing.
  await press('不记了');
  expect(screen.getByRole('button', { name: /^办了/ })).toBeTruthy();
  expect(host.onItemDone).not.toHaveBeenCalled();
});

test('with nothing to ask it is told at once, but not after the sheet has closed', async () => {
  await setNoteAskOn(false);
  // With the note question off and this type instead of custom, no question is left, so the press
  // itself leads to onItemDone.
  server.answers['GET /reminders?pageSize=50'] = { data: [{ ...power, type: 'bill' }] };
  const { rerender } = await open();
  await press(/^办了/);
  expect(host.onItemDone).toHaveBeenCalledOnce();

  // Keeps the second answer back until the test calls answer, which leaves time to close the sheet
  // first.
  let answer = () => {};
  server.answers['POST /reminders/1/done'] = new Promise((resolve) => {
    answer = () => resolve({ data: null });
  });
  // The fake server goes on listing the reminder as pending, so its button can be pressed again.
  await press(/^办了/);
  rerender(<RemindersSheet visible={false} {...host} />);
  await act(async () => answer());
  // Still the one call from the first press; the late answer adds none.
  expect(host.onItemDone).toHaveBeenCalledOnce();
  // beforeEach doesn't touch this setting, so it is put back for the tests that follow.
  await setNoteAskOn(true);
});

test('the user gives a word on an entry that waits for it, but not offline', async () => {
  await open();
  // A refusal shows the server's own words and doesn't count as done; the rejection below succeeds
  // and does.
  server.answers['POST /records/7/confirm'] = { code: 400, msg: '已经退回了' };
  await press(/^确认入账/);
  expect(screen.getByText('已经退回了')).toBeTruthy();
  expect(host.onItemDone).not.toHaveBeenCalled();
  server.answers['POST /records/7/reject'] = { data: null };
  await press(/^不同意，退回/);
  expect(host.onItemDone).toHaveBeenCalledOnce();

  // Replaces every answer, those for the reads included, so nothing gets through any more.
  for (const call of Object.keys(server.answers)) server.answers[call] = 'lost';
  await press(/^确认入账/);
  await press(/^确认入账/);
  expect(screen.getByText('离线不能改')).toBeTruthy();
});

test('a reminder is moved by its menu, whose paper stays while that fails', async () => {
  await open();
  await press('更多动作，交电费');
  await press('改时间');
  // The hour lacks its leading zero, so the form objects. The next try has a space in front
  // instead, which is accepted and cut off before sending.
  fireEvent.change(screen.getByLabelText('或自己写一个时间'), {
    target: { value: '2026-12-28 9:00' },
  });
  await press('就这个时间');
  expect(screen.getByText('日期写成 2026-11-09 09:00 这样')).toBeTruthy();
  fireEvent.change(screen.getByLabelText('或自己写一个时间'), {
    target: { value: ' 2026-12-28 09:00' },
  });
  // The refused time stays in the open paper: the next press sends it again without typing.
  server.answers['PUT /reminders/1'] = { code: 400, msg: '这个时间不对' };
  await press('就这个时间');
  expect(screen.getByText('这个时间不对')).toBeTruthy();
  server.answers['PUT /reminders/1'] = { data: power };
  await press('就这个时间');
  expect(server.calls).toContainEqual(['PUT /reminders/1', { remind_at: '2026-12-28 09:00' }]);
  expect(screen.getByText('时间改好了。')).toBeTruthy();
});

test('what was read shows when part of the history is missing', async () => {
  // A failed history empties just its own list and sets incomplete; the open reminders still show.
  server.answers['GET /reminders?pageSize=50&status=done'] = { code: 500, msg: '坏了' };
  // One day after the first reminder, and the second has no time, so the day is empty until it is
  // cleared.
  await open({ focusDate: '2026-12-24' });
  expect(screen.getByText('已办 / 已取消里有一块没读到，先只显示读到的。')).toBeTruthy();
  expect(screen.getByText('这一天没有提醒。')).toBeTruthy();
  await press('看全部');
  expect(screen.getByText('待办 2')).toBeTruthy();
  expect(screen.getByText('交电费')).toBeTruthy();
});

test('those behind the first fifty are read when the user wants them', async () => {
  // Ids count from 0 and titles from 1, so 第60件 has id 59 and lies beyond the first fifty.
  const many = (count: number) =>
    Array.from({ length: count }, (_, id) => ({ ...power, id, title: `第${id + 1}件` }));
  server.answers['GET /reminders?pageSize=50'] = { data: many(50) };
  // 50 answers to a request for 50 mean there may be more. 60 answers to one for 200 mean that was
  // all, and the button goes.
  server.answers['GET /reminders?pageSize=200'] = { data: many(60) };
  await open();
  expect(screen.queryByText('第60件')).toBeNull();
  await press('加载更多');
  expect(screen.getByText('第60件')).toBeTruthy();
  expect(screen.queryByRole('button', { name: '加载更多' })).toBeNull();
});

test('reminders stand in groups: first what waits for a word, then what is overdue', () => {
  const one = (id: number, more: object) => ({ ...power, id, ...more }) as unknown as Reminder;
  // Number 3 waits for a word and is overdue too, and the word wins. Number 4 has no record to
  // decide on, so it is merely overdue.
  const lists = {
    open: [
      one(1, { overdue: false }),
      one(2, { overdue: true }),
      one(3, { notify_type: 'confirm_request', ref_record_id: 9, overdue: true }),
      one(4, { notify_type: 'confirm_request', ref_record_id: null, overdue: true }),
    ],
    done: [one(5, { remind_at: null })],
    cancelled: [one(6, { title: '买菜' })],
    incomplete: false,
    hasMore: false,
  };
  const ids = (view: object) =>
    groupsOf(lists, { tab: 'all', day: null, search: '', ...view }).map(({ items }) =>
      items.map(({ id }) => id),
    );
  expect(ids({})).toEqual([[3], [2, 4], [1], [5], [6]]);
  // Number 5 has a matching title but no time, number 6 the right day but another title. The
  // spaces around the search don't count.
  expect(ids({ day: '2026-12-23', search: ' 电费 ' })).toEqual([[3], [2, 4], [1]]);
  expect(ids({ tab: 'done' })).toEqual([[5]]);
});
