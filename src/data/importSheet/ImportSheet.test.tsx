/*
 * Runs the whole import sheet against a fake server and a mocked file picker, from choosing a bill
 * to importing and undoing it. Each test picks CSV rows, presses buttons by their Chinese labels,
 * and checks both the texts on screen and the requests sent. Answers of the server are swapped in
 * the middle of a test, so the order of the swap and the press matters.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { pickBill } from '../../platform/billPicker';
import { fakeServer } from '../../testServer';
import { ImportSheet } from './ImportSheet';

// The factory replaces the whole module, so the real one isn't loaded; importers get undefined for
// envelopeCrypto.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));
// Turns pickBill into a mock, whose file each test sets before pressing the button.
vi.mock('../../platform/billPicker');

const host = {
  onClose: vi.fn(),
  onChanged: vi.fn(),
  onUnauthorized: vi.fn(),
  onOpenRecords: vi.fn(),
};
/**
 * The only category there is. The first test's bill says 午饭 and still gets id 7, so matching goes
 * beyond equal names.
 */
const categories = [{ id: 7, name: '餐饮', type: 'expense', parent_id: null }];
let server: ReturnType<typeof fakeServer>;

// Calls are cleared so that "called once" counts the current test alone, and a new server keeps
// swapped answers from reaching the next test.
beforeEach(async () => {
  vi.clearAllMocks();
  // Two members and a limit of 100 make the large-amount warning possible. Nothing is known or
  // alike unless a test says so.
  server = fakeServer({
    'GET /categories?children=1': { data: categories },
    'GET /summary/today': { data: { family: { large_amount_threshold: 100, member_count: 2 } } },
    'POST /imports': { data: { batch_id: 5 } },
    'POST /imports/known': { data: { known: [] } },
    'POST /imports/alike': { data: { items: [] } },
    'POST /records': { data: { id: 1, confirm_status: 'confirmed' } },
  });
  // The awaited act gives the sheet's first reads, categories and summary, time to settle before a
  // test goes on.
  await act(async () => void render(<ImportSheet visible {...host} />));
});

/**
 * The async act lets promises started by the click settle too. getByRole throws when the button is
 * missing, so a press also checks that it is there.
 */
const press = (name: string | RegExp) =>
  act(async () => void fireEvent.click(screen.getByRole('button', { name })));

/**
 * Puts the header above the rows and opens them as a bill, which leaves the sheet at the preview.
 */
async function pick(...rows: string[]) {
  const text = ['日期,收支,金额,分类,商户,订单号', ...rows].join('\n');
  vi.mocked(pickBill).mockResolvedValue({ name: '三月.csv', text });
  await press('选一份账单');
}

/**
 * The bodies of the record requests, in the order they were made and over all imports of the test.
 */
const sent = () => server.calls.flatMap(([call, body]) => (call === 'POST /records' ? [body] : []));

test('a bill is looked over, imported and undone', async () => {
  // An amount of exactly 100 isn't over the limit, 100.5 is, hence one large row. The time 9:07
  // must go out padded as 09:07.
  await pick('2020-03-05 9:07,支出,100,午饭,面馆,A', '2020-03-06,支出,100.5,,面馆,B');
  expect(screen.getByText('通用账单 · 三月.csv')).toBeTruthy();
  expect(screen.getByText(/其中 1 笔超过 ¥100.00/)).toBeTruthy();
  expect(screen.getByText('2020-03-05 · 餐饮')).toBeTruthy();
  await press('开始导入 2 笔');
  await press('确认导入');
  expect(sent()).toMatchObject([
    {
      amount: 100,
      record_date: '2020-03-05',
      record_time: '2020-03-05 09:07',
      category_id: 7,
      remark: '面馆',
      via: 'manual',
      import_batch_id: 5,
      import_line_no: 1,
    },
    { category_id: null, import_line_no: 2 },
  ]);
  // A row without a time leaves the field out altogether.
  expect(sent()[1]).not.toHaveProperty('record_time');
  expect(screen.getByText('已入账 2 笔')).toBeTruthy();
  expect(host.onChanged).toHaveBeenCalledOnce();

  // Four good items name three records, since record 1 comes twice, and the failed item names
  // none.
  const items = [1, 1, 2, 3].map((record_id) => ({ result: 'ok', record_id }));
  server.answers['GET /imports/5'] = { data: { items: [...items, { result: 'fail' }] } };
  server.answers['DELETE /records/1'] = { data: null };
  // A refusal because the record is void already counts as undone. Record 3 has no answer yet and
  // is the one that fails, which makes 2 undone and 1 not.
  server.answers['DELETE /records/2'] = { code: 400, msg: '已经作废了' };
  await press(/^撤销这一批/);
  await press('确定撤销');
  expect(screen.getByText('撤销了 2 笔，1 笔没撤成（可以再点一次）。')).toBeTruthy();
  const isClosed = () => server.calls.some(([call]) => call === 'POST /imports/5/close');
  // The batch must stay open while a record of it is left, or the second try would have nothing to
  // work on.
  expect(isClosed()).toBe(false);
  server.answers['DELETE /records/3'] = { data: null };
  await press(/^撤销这一批/);
  await press('确定撤销');
  expect(screen.getByText('已撤销 3 笔，余额已退回。')).toBeTruthy();
  expect(isClosed()).toBe(true);
});

test('what is probably there already stays out until the user wants it', async () => {
  const there = (id: number, changes: object) => ({
    id,
    date: '2020-03-05',
    type: 'expense',
    amount: 30,
    remark: '午饭',
    category_id: 7,
    who: '小雨',
    key: null,
    ...changes,
  });
  // Entry 1 can stand for just one of the equal rows A and B. Entry 2 shares day and sum with row
  // C, but not remark or category. So one row is held back and two are ready.
  server.answers['POST /imports/alike'] = {
    data: { items: [there(1, {}), there(2, { amount: 8, remark: '充值', category_id: 9 })] },
  };
  await pick(
    '2020-03-05,支出,30,餐饮,面馆,A',
    '2020-03-05,支出,30,餐饮,面馆,B', // for which there is no entry
    '2020-03-05,支出,8,,小卖部,C', // another thing of the same sum
  );
  expect(screen.getByText('1 笔可能已经记过了，点「也导入」才会导：')).toBeTruthy();
  expect(screen.getByText('已有：午饭 · 小雨')).toBeTruthy();
  expect(screen.getByRole('button', { name: '开始导入 2 笔' })).toBeTruthy();
  await press(/^也导入/);
  await press('开始导入 3 笔');
  await press('确认导入');
  expect(sent()).toHaveLength(3);
});

test('of a long bill the earliest rows come first that are not there yet', async () => {
  // Counts down from day 620 of 2020 to January 1, so the newest row comes first in the file. The
  // earliest 500 days end on day 134 of 2021, which is May 14.
  const days = Array.from({ length: 620 }, (_, n) => new Date(Date.UTC(2020, 0, 620 - n)));
  const rows = days.map((day, n) => `${day.toISOString().slice(0, 10)},支出,1,,店,T${n}`);
  await pick(...rows);
  expect(screen.getByText(/这份有 620 笔，一次最多导 500 笔/)).toBeTruthy();
  await press('开始导入 500 笔');
  // The import goes on without a batch: rows carry no batch id, and no undo is offered afterwards.
  server.answers['POST /imports'] = { code: 500, msg: '出错了' };
  await press('确认导入');
  expect(await screen.findByText('已入账 500 笔')).toBeTruthy();
  const imported = sent() as { record_date: string; client_key: string }[];
  expect(
    imported
      .map(({ record_date }) => record_date)
      .sort()
      .at(-1),
  ).toBe('2021-05-14');
  expect(imported[0]).not.toHaveProperty('import_batch_id');
  expect(screen.queryByRole('button', { name: /^撤销这一批/ })).toBeNull();

  // Telling the server's side of the first import makes the second pick leave out those 500, and
  // 620 - 500 = 120 remain.
  const known = imported.map(({ client_key }) => client_key);
  server.answers['POST /imports/known'] = { data: { known } };
  await press('再导一份');
  await pick(...rows);
  expect(screen.getByText('其中 500 笔以前导过，这次不再导。')).toBeTruthy();
  expect(screen.getByRole('button', { name: '开始导入 120 笔' })).toBeTruthy();
});

test('of rows whose answer was lost the server tells whether they are there', async () => {
  await pick('2020-03-05,支出,1,,店,A', '2020-03-05,支出,2,,店,B', '2020-03-05,支出,3,,店,C');
  server.answers['POST /records'] = 'lost';
  await press('开始导入 3 笔');
  // The keys exist only once the rows were sent, so the timer reads them later; read at once, the
  // list would be empty. Two of three keys come back, which makes two added and one failed.
  server.answers['POST /imports/known'] = new Promise((resolve) => {
    setTimeout(() => {
      const [first, second] = sent() as { client_key: string }[];
      resolve({ data: { known: [first?.client_key, second?.client_key] } });
    });
  });
  await press('确认导入');
  expect(await screen.findByText('已入账 2 笔')).toBeTruthy();
  expect(screen.getByText(/^失败 1 笔：/)).toBeTruthy();
});

test('the end of the login ends the import; a refused row doesn’t', async () => {
  const rows = Array.from({ length: 9 }, (_, n) => `2020-03-05,支出,${n + 1},,店,T${n}`);
  await pick(...rows);
  server.answers['POST /records'] = { code: 400, msg: '不行' };
  await press('开始导入 9 笔');
  await press('确认导入');
  expect(screen.getByText('失败 9 笔：不行')).toBeTruthy();
  await press('再导一份');
  await pick(...rows);
  server.answers['POST /records'] = { code: 401, msg: '请重新登录' };
  await press('开始导入 9 笔');
  await press('确认导入');
  // All 9 refused rows were sent. In the second import 3 were under way when the login ended, and
  // no further row was started.
  expect(sent()).toHaveLength(9 + 3);
  expect(host.onUnauthorized).toHaveBeenCalledOnce();
});

test.each([
  ['a,b', /没找到账单表头/],
  [
    '日期,收支,金额\n2020-03-05,/,5\n2020-03-06,支出,0',
    /表头认出来了（通用账单）.*跳过 1 笔.*、1 行看不懂/,
  ],
])('a file without entries says why: %s', async (text, why) => {
  // The first press stands for a closed picker and must leave the sheet ready for a second one.
  vi.mocked(pickBill).mockResolvedValueOnce(null).mockResolvedValue({ name: 'x.csv', text });
  await press('选一份账单');
  await press('选一份账单');
  expect(screen.getByText(why)).toBeTruthy();
});
