/*
 * Drives the budget sheet from outside, through its buttons and fields, and checks the requests
 * that reach a fake server as well as the sentences on the screen. The server is replaced before
 * every test, and a test that needs a failure swaps a single answer between two presses. The last
 * two tables leave the sheet aside and call the pure functions for typed parts and for the
 * proposed split directly.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer, readRefusal } from '../../testServer';
import { setPendingPageCommand } from '../../understand/pageCommand';
import { BudgetSheet } from './BudgetSheet';
import { mistakeIn, poolsOf, typedPool } from './poolForm';
import { proposedPools } from './split';

// Vitest hoists this above the imports, so the sheet's modules already find the crypto export
// undefined when they load.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const month = {
  set: true,
  total: 3000,
  spent: 100,
  remain: 2900,
  daily: 90,
  daysLeft: 9,
  state: 'within',
};
const food = { name: '餐饮', amount: 1000, spent: 100, remain: 900, used: false };
/**
 * Agrees with the month above: 1000 in parts and 2000 not divided make its total of 3000.
 */
const shelf = {
  pools: [food],
  current: '餐饮',
  allocated: 1000,
  unallocated: 2000,
  limits: { maxPools: 6 },
};
const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

// The host's mocks are shared by all tests, so their calls are cleared, and a new server keeps an
// answer changed in one test out of the next.
beforeEach(() => {
  vi.clearAllMocks();
  server = fakeServer({
    'GET /summary/today': { data: { budget: month } },
    'GET /family/budget-pools': { data: shelf },
    'PATCH /family/budget': { data: null },
    'PUT /family/budget-pools': { data: null },
  });
});

const show = () => act(async () => void render(<BudgetSheet visible {...host} />));
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });
/**
 * What would change something on the server, in the order it was sent, as pairs of call and body.
 */
const written = () => server.calls.filter(([call]) => !call.startsWith('GET'));

test('three steps make a budget and its parts; after a lost answer both are sent again', async () => {
  server.answers['GET /summary/today'] = { data: { budget: { set: false } } };
  await show();
  await press(/三步建预算/);
  await press('下一步');
  expect(screen.getByText(/先填一下这个月大概能进多少/)).toBeTruthy();
  fireEvent.change(screen.getByLabelText('月收入（大概）'), { target: { value: '1,500' } });
  await press('下一步');
  fireEvent.change(screen.getByLabelText('房租 / 房贷'), { target: { value: '300' } });
  await press('下一步');
  expect(screen.getByText('¥1,200.00')).toBeTruthy();
  server.answers['PUT /family/budget-pools'] = 'lost';
  await press('就用这套');
  server.answers['PUT /family/budget-pools'] = { data: null };
  await press('就用这套');
  // Income 1500 less rent 300 leaves 1200; 35, 15, 10, 8, 15 and 17 per cent of that are these
  // six, with no remainder.
  const pools = [420, 180, 120, 96, 180, 204];
  // The first attempt stored the total and lost only the answer for the parts, so the repeated
  // request names 1200 as the total already seen.
  expect(written().at(-2)).toEqual([
    'PATCH /family/budget',
    { month_budget: 1200, seen: { month_budget: 1200 } },
  ]);
  expect(written().at(-1)?.[1]).toMatchObject({ pools: pools.map((amount) => ({ amount })) });
  expect(screen.getByText('预算建好了：这个月 ¥1,200.00，分成 6 项。')).toBeTruthy();
});

test('a part that was told waits in the editor, and its sentence until it is stored', async () => {
  const onStored = vi.fn();
  setPendingPageCommand({ page: 'budget', name: '交通', amount: 500, onStored });
  await show();
  // Filling the editor is not storing: the callback has to wait for the successful PUT.
  expect(onStored).not.toHaveBeenCalled();
  await press('存好');
  expect(written()).toEqual([
    [
      'PUT /family/budget-pools',
      {
        pools: [
          { name: '餐饮', amount: 1000 },
          { name: '交通', amount: 500 },
        ],
        seen: { pools: [{ name: '餐饮', amount: 1000 }] },
      },
    ],
  ]);
  expect(onStored).toHaveBeenCalledOnce();
});

test('parts that somebody else has changed come into the editor beside those that were typed', async () => {
  setPendingPageCommand({ page: 'budget', name: '交通', amount: 500 });
  await show();
  const pools = [
    { name: '餐饮', amount: 1200 },
    { name: '宠物', amount: 300 },
  ];
  server.answers['PUT /family/budget-pools'] = { code: 409, msg: '放不下', data: { pools } };
  await press('存好');
  expect(screen.getByText('放不下')).toBeTruthy();
  server.answers['PUT /family/budget-pools'] = { data: null };
  readRefusal();
  await press('存好');
  // The untouched part takes the other person's 1200, the typed one keeps its place, and the part
  // that was added follows. What the refusal brought is now what was seen.
  expect(written().at(-1)?.[1]).toEqual({
    pools: [pools[0], { name: '交通', amount: 500 }, pools[1]],
    seen: { pools },
  });
});

test('a total below its parts is refused, and an empty one cancels the budget after a question', async () => {
  await show();
  await press('更多');
  await press('改总额');
  const total = screen.getByRole('textbox', { name: '本月总预算' });
  fireEvent.change(total, { target: { value: '400' } });
  await press('保存');
  expect(screen.getByText(/分装合计 ¥1,000.00，比新总额多 ¥600.00/)).toBeTruthy();
  fireEvent.change(total, { target: { value: ' ' } });
  await press('保存');
  // Neither the refused total nor the open question has sent anything so far.
  expect(written()).toEqual([]);
  await press('确定取消');
  expect(written()).toEqual([
    ['PATCH /family/budget', { month_budget: null, seen: { month_budget: 3000 } }],
  ]);
  expect(screen.getByText('这个月的预算取消了。')).toBeTruthy();
});

// The order of the checks matters: a missing or repeated name is reported before an empty amount.
// Sums are compared in cents, so 60.1 and 39.91 exceed 100, while 60.101 counts as 60.10 and just
// fits with 39.9.
test.each([
  [
    [
      ['', '5'],
      ['a', ''],
    ],
    100,
    /每封都要有个名字/,
  ],
  [
    [
      ['a', ''],
      [' a ', '3'],
    ],
    100,
    /「a」写了两遍/,
  ],
  [
    [
      ['a', '3'],
      ['b', '0'],
    ],
    100,
    /「b」的金额要大于 0/,
  ],
  [
    [
      ['a', '60.1'],
      ['b', '39.91'],
    ],
    100,
    /超过总额 ¥100.00/,
  ],
  [
    [
      ['a', '60.101'],
      ['b', '39.9'],
      ['', ''],
    ],
    100,
    undefined,
  ],
] as [string[][], number, RegExp | undefined][])(
  'of the parts %j and a total of %s: %s',
  (typed, total, mistake) => {
    // The amount is put in as raw text, because typedPool takes a number and would lose cases such
    // as an empty one.
    const rows = typed.map(([name, amount]) => ({ ...typedPool(name), amount: amount ?? '' }));
    const found = mistakeIn(rows, total);
    if (mistake) expect(found).toMatch(mistake);
    else expect([found, poolsOf(rows).length]).toEqual([undefined, 2]);
  },
);

// Shares are rounded down and the last part takes the rest: of 1234 the six floors add up to 1231,
// so the last grows from 209 to 212.
test.each([
  ['1234', {}, [431, 185, 123, 98, 185, 212]],
  ['5', {}, [1, 0, 0, 0, 0, 4]],
  ['100', { rent: '100' }, [0, 0, 0, 0, 0, 0]],
])('an income of %s with %o is divided into %j', (income, fixed, amounts) => {
  expect(proposedPools(income, fixed).map(({ amount }) => Number(amount))).toEqual(amounts);
});
