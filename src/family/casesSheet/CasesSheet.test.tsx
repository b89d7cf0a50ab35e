/*
 * Tests the sheet of things to do from the outside, by pressing its buttons against a fake server,
 * and the pure helpers behind it with tables of cases. The sheet tests change `server.answers`
 * just before a press, so that the next request meets the new state, and then look at the screen
 * and at the recorded `server.calls`. User 1 is the one who is logged in throughout.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { CaseCard } from '../../../contract/cases';
import { todayParts } from '../../core/dates';
import { fakeServer } from '../../testServer';
import { EMPTY_TASK, isComplete, taskOf } from '../task/taskForm';
import { CasesSheet } from './CasesSheet';
import { dueDay, offersFor, reminderOfCase } from './caseText';

// Vitest hoists this above the imports, so the sheet is loaded with the replacement already in
// place.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * The base that the tests vary: open, given to nobody, with no due day and an amount of 0.
 */
const card: CaseCard = {
  id: 5,
  status: 'open',
  title: '看牙',
  detail: null,
  next_step: null,
  due_at: null,
  amount: 0,
  assignee_user_id: null,
  assignee_name: null,
  created_by_name: '小满',
  receipt_text: null,
};
/**
 * Only id 1 is `isSelf`, which is what decides in `CaseActions` whose card it is.
 */
const person = (user_id: number, nickname: string) => ({
  user_id,
  nickname,
  isSelf: user_id === 1,
  has_photo: false,
});
const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

/**
 * Answers for a single card, with the base overridden by the given changes and an empty history.
 */
const detail = (changes: Partial<CaseCard>) => ({
  data: { card: { ...card, ...changes }, events: [] },
});

// A fresh server for each test, because tests overwrite its answers. Clearing the mocks resets the
// counts on the shared `host`, without which the count of `onChanged` below would include earlier
// tests.
beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /family/me': { data: { members: [person(1, '小满'), person(2, '阿山')] } },
    'GET /cases?status=live': { data: { cards: [card] } },
    'GET /cases?status=closed': { data: { cards: [] } },
    'GET /cases/5': detail({}),
  });
});

/**
 * The async `act` lets the first reads settle before a test looks at the screen.
 */
const open = () => act(async () => void render(<CasesSheet visible {...host} />));
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
const write = (label: string, text: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value: text } });

// Follows one user through adding, a refused take and finishing, all in one mounted sheet.
test('a thing is added, taken and done with a receipt', async () => {
  await open();
  await press('记一件事');
  write('什么事', ' 买灯 ');
  await press(/^还有/);
  write('这件事要花的钱（可空）', '0');
  // An amount of 0 is complained about, and the press that follows must send nothing. That is
  // proved further down, where exactly one POST is found.
  expect(screen.getByText('金额要大于 0')).toBeTruthy();
  await press('记下这件事');
  write('这件事要花的钱（可空）', '12.5');
  server.answers['POST /cases'] = { data: null };
  await press('记下这件事');
  // The title goes out trimmed, ' 买灯 ' as '买灯', and the amount as a number.
  expect(server.calls.filter(([call]) => call === 'POST /cases')).toEqual([
    ['POST /cases', { title: '买灯', amount: 12.5, assignee_user_id: null }],
  ]);
  expect(screen.getByText('记下了。谁有空谁点「我来」。')).toBeTruthy();

  await press('看牙');
  // An amount of 0 gives no row at all, not a row with a zero sum.
  expect(screen.queryByText('¥0.00')).toBeNull();
  // The take is refused, while the card's next read already says that user 2 has it. The sheet
  // must show the server's message and also read the card again, which removes the take button.
  server.answers['POST /cases/5/accept'] = { code: 409, msg: '这件事已经有人接了' };
  server.answers['GET /cases/5'] = detail({ status: 'accepted', assignee_user_id: 2 });
  await press('我来');
  expect(screen.getByText('这件事已经有人接了')).toBeTruthy();
  expect(screen.queryByRole('button', { name: '我来' })).toBeNull();
  // The card is accepted, but by user 2, so user 1 gets no button to decline it.
  expect(screen.queryByRole('button', { name: '我不接' })).toBeNull();

  write('办完了，留一句话（回执）', ' 补了一颗 ');
  server.answers['POST /cases/5/done'] = { data: null };
  server.answers['GET /cases/5'] = detail({ status: 'done', receipt_text: '补了一颗' });
  await press('办完了');
  expect(server.calls).toContainEqual(['POST /cases/5/done', { receipt_text: '补了一颗' }]);
  expect(screen.getByText('补了一颗')).toBeTruthy();
  expect(screen.queryByRole('button', { name: '撤销' })).toBeNull();
  // Once for the added thing and once for the finished one; the refused take does not count.
  expect(host.onChanged).toHaveBeenCalledTimes(2);
});

test('a thing that was given to somebody is not called free', async () => {
  // Still 'open' by status, but with an assignee's name, which `stateOf` tells apart.
  const given = { ...card, id: 6, title: '交水费', assignee_user_id: 2, assignee_name: '阿山' };
  server.answers['GET /cases?status=live'] = { data: { cards: [card, given] } };
  await open();
  // Two open cards are listed, and only the one without an assignee may say that it is free.
  expect(screen.getAllByText('还没人接')).toHaveLength(1);
  expect(screen.getByText('指给了人')).toBeTruthy();
});

test('a reminder is set once for a thing', async () => {
  await open();
  await press('看牙');
  server.answers['POST /reminders'] = { data: { id: 1 } };
  await press('设个提醒');
  // The card has no due day, so `reminderOfCase` yields no time and the expected body holds none.
  // The client key differs from run to run, hence only its type is checked.
  expect(server.calls).toContainEqual([
    'POST /reminders',
    { title: '看牙', remark: '事卡#5', client_key: expect.any(String) },
  ]);
  // Going back unmounts the detail. The button must still know of the reminder afterwards, and
  // pressing it must not send a second one.
  await press('‹ 回到列表');
  await press('看牙');
  await press('已设提醒');
  expect(server.calls.filter(([call]) => call === 'POST /reminders')).toHaveLength(1);
});

// The names are listed in the key order of `offersFor`, since the result is compared as an array.
// 'lost' is a status the code does not know: it is not closed, so it can still be changed, but
// nothing else. For '' the split gives [''], which the filter empties.
test.each([
  ['open', 'take change'],
  ['declined', 'take change'],
  ['accepted', 'finish begin change decline'],
  ['doing', 'finish change decline'],
  ['done', ''],
  ['cancelled', ''],
  ['lost', 'change'],
])('a card that is %s offers its assignee: %s', (status, wanted) => {
  const offers = offersFor({ ...card, status: status as 'open', assignee_user_id: 1 }, 1);
  const offered = Object.entries(offers).flatMap(([name, offer]) => (offer ? [name] : []));
  expect(offered).toEqual(wanted.split(' ').filter(Boolean));
});

// The clock stands at 07:59, one minute before a bare day rings at 08:00, so the first row is
// still in the future. Its `remind_at` is the bare day, without the hour. A past time and a text
// that is no date both give null, and a title of 150 characters is cut to 100.
test.each([
  ['2026-11-02', '2026-11-02'],
  ['2026-11-02T18:30:00', '2026-11-02 18:30'],
  ['2026-11-01 18:30', null],
  ['soon', null],
  [null, null],
])('of a thing due %s a reminder rings at %s', (due_at, remind_at) => {
  const now = new Date('2026-11-02T07:59:00+08:00');
  const title = '长'.repeat(150);
  const reminder = reminderOfCase({ ...card, title, due_at }, now);
  expect([reminder.remind_at, reminder.title.length]).toEqual([remind_at, 100]);
});

// Spaces around the value are accepted and trimmed off, but day and hour need two digits each and
// a plain space between date and time.
test.each([
  ['2026-11-02', true],
  [' 2026-11-02 09:00 ', true],
  ['2026-11-2', false],
  ['2026-11-02T09:00', false],
  ['2026/11/02', false],
  ['2026-11-02 9:00', false],
])('a thing can be due %s: %s', (due, fits) => {
  const fields = { ...EMPTY_TASK, title: '灯', due };
  expect(isComplete(fields)).toBe(fits);
  expect(taskOf(fields).due_at).toBe(due.trim());
});

// This year is taken from the clock at run time, so the expectation holds in whichever year the
// test runs.
test('a due day shows its year only when that is another one', () => {
  const { year } = todayParts();
  const days = [`${year}-11-02 09:00:00`, '2020-11-02'];
  expect(days.map((due_at) => dueDay({ ...card, due_at }))).toEqual(['11-02', '2020-11-02']);
});
