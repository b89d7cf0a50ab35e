/*
 * Drives the recurring sheet through its buttons and texts against a fake server, and checks the
 * pure form functions directly. Each sheet test sets the answers, opens the sheet, presses buttons
 * by their accessible names and then reads the screen or the recorded calls. An answer must be set
 * before the press that asks for it. The server is made anew before each test, while the host
 * callbacks are shared and cleared.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { RecurringRule } from '../../../contract/money';
import { markOffline, markOnline } from '../../core/net/connection';
import { fakeServer } from '../../testServer';
import { RecurringSheet } from './RecurringSheet';
import { draftOf, fieldsOf, mistakesIn } from './ruleFields';

// Vitest lifts this above the imports, so the sheet's modules already load with the replaced one.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * A running monthly spending of 3500 on the 5th; `more` is spread last, so it overrides these
 * defaults.
 */
const rule = (id: number, more: Partial<RecurringRule> = {}): RecurringRule => ({
  id,
  type: 'expense',
  amount: 3500,
  freq: 'monthly',
  day_of_month: 5,
  day_of_week: null,
  remark: '房贷',
  enabled: true,
  next_run_at: '2026-04-05',
  last_run_at: null,
  category_name: null,
  account_name: null,
  visibility: 'family',
  ...more,
});

const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  // The host callbacks live as long as the file, so calls from earlier tests would spoil the check
  // for exactly one onChanged.
  vi.clearAllMocks();
  // The connection state lives in a module, and one test goes offline; each test has to start
  // online.
  markOnline();
  server = fakeServer({ 'GET /recurring': { data: [] } });
});

const open = (...rules: RecurringRule[]) => {
  // Set before rendering, because the sheet asks for the list as it mounts. The async act lets
  // that answer arrive before the test goes on.
  server.answers['GET /recurring'] = { data: rules };
  return act(async () => render(<RecurringSheet visible {...host} />));
};

/**
 * The async act also waits for the promises that the press starts, so expectations can follow
 * directly.
 */
const press = (name: string) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

/**
 * Leaves the calls that change something, each as a pair of the call's name and its body.
 */
const written = () => server.calls.filter(([call]) => !call.startsWith('GET'));

test('the first that runs is the next; only others of the same day count beside it', async () => {
  await open(
    rule(1),
    rule(2, { remark: '  ', type: 'income' }),
    rule(3, { remark: '话费', next_run_at: '2026-04-09' }),
    rule(4, { remark: '会费', enabled: false }),
  );
  // Four rules with one stopped leave 3 running, and the first of them gives the date.
  expect(screen.getByText('3 条在记 · 下次 04-05')).toBeTruthy();
  expect(screen.getByText('房贷 · ¥3,500.00')).toBeTruthy();
  // Rules 1 and 2 share 04-05, rule 3 runs on 04-09 and rule 4 is stopped: 2 − 1 = 1.
  expect(screen.getByText('那天还有 1 笔')).toBeTruthy();
  // A remark of blanks is trimmed to nothing, so the row falls back to the default name.
  expect(screen.getByRole('button', { name: '周期记账' })).toBeTruthy();
  expect(screen.getByText('+¥3,500.00')).toBeTruthy();
  expect(screen.getByText('停了的')).toBeTruthy();
});

test('a new rule is set once, though its first answer was lost', async () => {
  await open();
  await press('新建周期记账');
  // The amount is still empty, so the form's check stops this press and no call is recorded for
  // it.
  await press('记下它');
  expect(screen.getByText('金额要大于 0')).toBeTruthy();
  fireEvent.change(screen.getByLabelText('多少钱'), { target: { value: '12.5' } });
  await press('月末');
  server.answers['POST /recurring'] = { code: 500, msg: '稍等' };
  await press('记下它');
  expect(screen.getByText('稍等')).toBeTruthy();
  server.answers['POST /recurring'] = { data: null };
  server.answers['GET /recurring'] = { data: [rule(1)] };
  await press('记下它');
  const draft = { type: 'expense', amount: 12.5, freq: 'monthly', remark: '', day_of_month: 31 };
  // Two calls for three presses, both with the same draft. The month-end chip gave day 31, and the
  // empty name made it an expense.
  expect(written()).toEqual([
    ['POST /recurring', draft],
    ['POST /recurring', draft],
  ]);
  expect(screen.getByText('记下了，到日子我替你记。')).toBeTruthy();
  expect(screen.getByText('1 条在记 · 下次 04-05')).toBeTruthy();
  expect(host.onChanged).toHaveBeenCalledOnce();
});

test('a new rule is income where its name mostly means that, or where the user says so', async () => {
  const typeFor = (name: string) => draftOf({ ...fieldsOf(null), name }).type;
  const names = ['工资', '收房租', 'Salary', '房租', '给阿姨发工资', "cleaner's wages", ''];
  // The last two wages are refused because a word for paying others outweighs the word for income;
  // 房租 alone and the empty name match no income word.
  expect(names.filter((name) => typeFor(name) === 'income')).toEqual(['工资', '收房租', 'Salary']);

  await open(rule(1, { remark: '工资' }));
  await press('工资');
  await press('改一改');
  // It has stood as a spending: only the user turns it round.
  expect(screen.getByRole('button', { name: '支出' }).getAttribute('aria-pressed')).toBe('true');
  await press('收入');
  server.answers['PUT /recurring/1'] = { data: null };
  await press('存好');
  // `seen` holds the rule as it was before the edit, so its type is still expense.
  expect(written()).toMatchObject([
    ['PUT /recurring/1', { type: 'income', amount: 3500, seen: { type: 'expense' } }],
  ]);
});

test('a rule is stopped after a question, and not without a connection', async () => {
  await open(rule(1));
  await press('房贷');
  expect(screen.getByText('每月 5 号')).toBeTruthy();
  act(markOffline);
  await press('不记了');
  expect(screen.getByText('离线不能改')).toBeTruthy();
  // Offline, the press puts up the message instead of the question, so there is nothing to
  // confirm.
  expect(screen.queryByRole('button', { name: '确定不记' })).toBeNull();
  act(markOnline);
  await press('不记了');
  server.answers['PUT /recurring/1'] = { data: null };
  server.answers['GET /recurring'] = { data: [rule(1, { enabled: false })] };
  await press('确定不记');
  expect(written()).toEqual([['PUT /recurring/1', { enabled: false }]]);
  expect(screen.getByText('0 条在记')).toBeTruthy();
  expect(screen.getByText('现在没有要自动记的。想恢复，点下面任意一条「接着记」。')).toBeTruthy();
});

test.each([
  [{ dayOfMonth: '0' }, ['dayOfMonth']],
  [{ dayOfMonth: '1.5' }, ['dayOfMonth']],
  [{ dayOfMonth: '', freq: 'weekly' as const }, []],
  [{ amount: '-5', dayOfMonth: '32' }, ['amount', 'dayOfMonth']],
])('a form with %o is wrong in %o', (typed, wrong) => {
  // Keys come in the order the checks run, hence amount before dayOfMonth. An empty day is no
  // mistake for a weekly rule.
  expect(Object.keys(mistakesIn({ ...fieldsOf(rule(1)), ...typed }))).toEqual(wrong);
});

test('of the two days only that of the frequency is sent; an income stays one', () => {
  // Sunday is 0, which only a null check keeps; a plain truth test would turn it into the default
  // 1.
  const salary = rule(1, { type: 'income', freq: 'weekly', day_of_month: null, day_of_week: 0 });
  expect(draftOf(fieldsOf(salary))).toEqual({
    type: 'income',
    amount: 3500,
    freq: 'weekly',
    remark: '房贷',
    day_of_week: 0,
  });
});
