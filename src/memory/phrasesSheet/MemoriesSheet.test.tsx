/*
 * Runs the phrases sheet against a fake server and plays through editing, giving up, deleting, a
 * closed feature and searching. The list that the server knows is set by a helper, both before the
 * sheet opens and in the middle of a test. What counts is the requests that go out, the texts that
 * show and the calls that reach the host.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { MemoriesSheet } from './MemoriesSheet';

vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
// Every request for an overview gets 12, which is why this week and last week show the same sum
// further down.
vi.mock('../../reports/service', () => ({ fetchOverview: async () => ({ expense: 12 }) }));

const mapping = { intent: 'record', type: 'expense', category_id: 7 };
/**
 * The last argument overrides single fields, so a nickname made this way still carries the mapping
 * of an entry.
 */
const phrase = (id: number, words: string, more: object = {}) => ({
  ...{ id, phrase: words, kind: 'phrase_map', meaning: '支出 · 餐饮', evidenceCount: 3, mapping },
  ...more,
});
const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn(), onPemmo: vi.fn() };
let server: ReturnType<typeof fakeServer>;

/**
 * Changes what later reads will get; a list already on the screen isn't touched by it.
 */
const know = (...items: object[]) => {
  server.answers['GET /memories'] = { data: { items, threshold: 3 } };
};

beforeEach(() => {
  // The host's mocks are shared by all tests, so without this their calls would add up from one
  // test to the next.
  vi.clearAllMocks();
  server = fakeServer({
    'GET /categories?children=1': {
      data: [{ id: 9, name: '工资', type: 'income', parent_id: null }],
    },
  });
  know(phrase(1, '老规矩'), phrase(2, '铲屎', { kind: 'nickname' }));
});

const press = (name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));
const open = () => act(async () => render(<MemoriesSheet visible {...host} />));
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });

test('another meaning keeps what else the phrase stands for', async () => {
  server.answers['PUT /memories/1'] = { data: null };
  server.answers['PUT /memories/2'] = { data: null };
  await open();
  await press('更多动作，老规矩');
  await press('改理解');
  await press('收入');
  await press('工资');
  // The second press takes the choice back, hence the category_id of null in the request below.
  await press('工资');
  // A single space has to be refused like an empty phrase; the next attempt shows that spaces
  // around the words are cut off.
  type('说法', ' ');
  await press('改好了');
  expect(screen.getByText('说法不能空着。')).toBeTruthy();
  type('说法', ' 老样子 ');
  await press('改好了');
  expect(server.calls).toContainEqual([
    'PUT /memories/1',
    { phrase: '老样子', mapping: { intent: 'record', type: 'income', category_id: null } },
  ]);
  await press('更多动作，铲屎');
  await press('改理解');
  await press('改好了');
  // Its row does hold a mapping, but the kind is nickname, so the phrase goes out alone.
  expect(server.calls).toContainEqual(['PUT /memories/2', { phrase: '铲屎' }]);
  // One call for each of the two saves; the attempt with the blank phrase doesn't count.
  expect(host.onChanged).toHaveBeenCalledTimes(2);
  expect(screen.getByText('这周花了 ¥12.00，上周 ¥12.00')).toBeTruthy();
});

test('a phrase that is given up or deleted leaves the list; only the first is told to the mascot', async () => {
  server.answers['DELETE /memories/1'] = { data: null };
  server.answers['DELETE /memories/2/purge'] = { data: null };
  await open();
  await press('更多动作，老规矩');
  await press('不再用');
  // Set before the confirming press, so that a read after the removal would no longer find phrase
  // 1 either.
  know(phrase(2, '铲屎'));
  await press('不再用');
  // Has to be waited for, because the row stays in the list until its leaving time is over.
  expect(await screen.findByText('她学会 1 种说法 · 全家共用')).toBeTruthy();
  await press('更多动作，铲屎');
  await press('彻底删掉');
  know();
  await press('确定彻底删');
  expect(await screen.findByText('我还没学会这个家的说法。')).toBeTruthy();
  // Two phrases went, but the one that was purged is not reported.
  expect(host.onPemmo.mock.calls).toEqual([['memory_deleted']]);
});

test('while the feature is closed there is nothing but the sentence that says so', async () => {
  server.answers['GET /memories'] = { code: 404, msg: '管家记忆还没开' };
  // The refused list alone doesn't say when the feature opens; the number of days in the sentence
  // comes from this answer.
  server.answers['GET /family/me'] = {
    data: { features: { memories: false }, featureEta: { memories: { daysLeft: 5 } } },
  };
  await open();
  expect(screen.getByText(/^管家记忆还在长，还差 5 天开门/)).toBeTruthy();
  expect(screen.queryByRole('button', { name: '教它一个新说法' })).toBeNull();
});

test('many phrases can be searched by their words and their meaning', async () => {
  // Seven phrases and one more make exactly eight, the smallest list that gets a search field.
  know(
    ...Array.from({ length: 7 }, (_, n) => phrase(n, `说法${n}`)),
    phrase(8, '充卡', { meaning: '支出 · 交通' }),
  );
  await open();
  // Found through its meaning, as the words 充卡 don't contain the term; the spaces around it are
  // ignored.
  type('找一种说法', ' 交通 ');
  expect(screen.getByText('「充卡」')).toBeTruthy();
  expect(screen.queryByText('「说法1」')).toBeNull();
  type('找一种说法', '没有的');
  expect(screen.getByText('没找到这种说法。')).toBeTruthy();
});
