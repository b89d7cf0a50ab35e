/*
 * Plays a user's visits to the goal sheet: it renders the sheet, presses its buttons by the names
 * shown, and checks both the words on the screen and the calls that reached a fake server. The
 * tests share the server and the spies, which are set up anew before each one. An answer has to be
 * put into `server.answers` before the press or render that asks for it, so the order of lines
 * within a test tells the story.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { refreshShown } from '../../core/net/shown';
import { fakeServer, readRefusal } from '../../testServer';
import { setPendingPageCommand } from '../../understand/pageCommand';
import { GoalSheet } from './GoalSheet';

// Vitest lifts this above the imports, so the sheet already loads with no envelope crypto.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const sea = {
  id: 1,
  title: '去海边',
  targetAmount: 8000,
  savedAmount: 3000,
  remain: 5000,
  percent: 37,
  done: false,
  status: 'active',
  dueDate: '2027-07-01',
  note: '机票',
};
/**
 * Only `remain` tells how far it is over; the two sums are still those of `sea`, so "超出 ¥50.00"
 * can't come from subtracting them.
 */
const camera = { ...sea, id: 2, title: '相机', remain: -50, percent: 130, done: true };
const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({ 'GET /goals': { data: { items: [sea, camera] } } });
});

/**
 * The async `act` lets the answers to the first reads arrive before the test looks at the screen.
 */
const show = () => act(async () => render(<GoalSheet visible {...host} />));
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
/**
 * Calls are kept as pairs of name and body; leaving out the reads lets a test state exactly what
 * was changed.
 */
const written = () => server.calls.filter(([call]) => !call.startsWith('GET'));

test('money that was told is added to its goal, by the list of this visit, and stored whole', async () => {
  server.answers['GET /goals'] = { data: { items: [] } };
  const { rerender } = await show();
  // Hidden but not unmounted, so anything the sheet still held from the empty first list would
  // show up on the second visit.
  await act(async () => rerender(<GoalSheet visible={false} {...host} />));
  server.answers['GET /goals'] = { data: { items: [sea] } };
  server.answers['PUT /goals/1'] = { data: null };
  const onStored = vi.fn();
  setPendingPageCommand({ page: 'goals', hint: '海边', amount: 500, onStored });
  await act(async () => rerender(<GoalSheet visible {...host} />));
  await press('不限日期');
  await press('改好了');
  const { title, targetAmount, savedAmount, dueDate, note } = sea;
  const seen = { title, targetAmount, savedAmount, dueDate, note };
  // 3000 saved and 500 told make 3500, while `seen` keeps the 3000 that the user started from. The
  // day is emptied by "不限日期".
  expect(written()).toEqual([['PUT /goals/1', { ...seen, savedAmount: 3500, dueDate: '', seen }]]);
  expect(onStored).toHaveBeenCalledOnce();
});

test('a reached goal is greeted once on a phone, and leaves the list when it is put away', async () => {
  const { unmount } = await show();
  expect(await screen.findByText('「相机」攒到了。')).toBeTruthy();
  expect(screen.getAllByText('超出 ¥50.00')).toHaveLength(1);
  // Unmounting drops the component's state, so the silence on the second visit has to come from
  // what was stored on the phone.
  unmount();
  await show();
  expect(screen.queryByText('「相机」攒到了。')).toBeNull();
  await press('相机');
  await press('收下这个里程碑');
  // After a refusal "收下" must still be there to press again, with the reason beside it.
  server.answers['POST /goals/2/close'] = { code: 400, msg: '慢了一步' };
  await press('收下');
  expect(screen.getByText('慢了一步')).toBeTruthy();
  server.answers['POST /goals/2/close'] = { data: null };
  await press('收下');
  expect(written().at(-1)).toEqual(['POST /goals/2/close', { how: 'done' }]);
  expect(screen.getByText('收下了。')).toBeTruthy();
});

test('a feature that is closed says so in place of the list, without a way to add', async () => {
  server.answers['GET /goals'] = { code: 404, msg: '没有' };
  server.answers['GET /family/me'] = {
    data: { features: { goals: false }, featureEta: { goals: { label: '', daysLeft: 3 } } },
  };
  await show();
  expect(await screen.findByText(/攒钱目标还在长，还差 3 天开门/)).toBeTruthy();
  // `queryByRole` gives null for what is absent, where `getByRole` would throw.
  expect(screen.queryByRole('button', { name: '立一个目标' })).toBeNull();
});

test('what is wrong with a goal is told all at once, beside its fields', async () => {
  await show();
  await press('立一个目标');
  // Name and target stay empty, so three fields are wrong at the same press.
  fireEvent.change(screen.getByLabelText('已存'), { target: { value: '-1' } });
  await press('立下了');
  for (const mistake of ['名字不能空着', '目标额要大于 0', '已存不能小于 0']) {
    expect(screen.getByText(mistake)).toBeTruthy();
  }
  expect(written()).toEqual([]);
});

test('what somebody else has made of a goal comes into its form, around what was typed', async () => {
  setPendingPageCommand({ page: 'goals', hint: '海边', amount: 500 });
  await show();
  // Reading the list again must neither lose the told 500 nor add it twice; the 3900 further down
  // depends on that.
  await act(() => refreshShown());
  fireEvent.change(screen.getByLabelText('名字'), { target: { value: '海岛' } });
  const newer = { ...sea, savedAmount: 3400, note: '船票' };
  server.answers['PUT /goals/1'] = { code: 409, msg: '这个目标刚被改过', data: newer };
  await press('改好了');
  expect(screen.getByText('这个目标刚被改过')).toBeTruthy();
  const typed = ['名字', '目标额', '已存', '一句话'].map(
    (label) => (screen.getByLabelText(label) as HTMLInputElement).value,
  );
  // The typed name stays and the untouched note follows the newer goal. The saved sum is worked
  // out again from it: 3400 + 500 = 3900.
  expect(typed).toEqual(['海岛', '8000', '3900', '船票']);
  // The second of two quick taps, before anybody could read.
  await press('改好了');
  expect(written()).toHaveLength(1);
  server.answers['PUT /goals/1'] = { data: null };
  // Without this the next press would be held back like the one before it.
  readRefusal();
  await press('改好了');
  // `seen` has moved on to the goal that came with the refusal, so its title is the server's and
  // not the typed "海岛".
  expect(written().at(-1)?.[1]).toMatchObject({
    savedAmount: 3900,
    seen: { title: '去海边', savedAmount: 3400 },
  });
});
