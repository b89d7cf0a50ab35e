/*
 * Renders the answer cards against a fake server and checks what the user gets to read. Answers
 * are keyed by method, path and query, so the tests also spell out what each card is expected to
 * ask for. Most tests render, wait with `settle` for the reads to finish and then look at the
 * screen; the budget test has no need to wait, as its figures come in as props. Picked dates come
 * from a mocked picker whose answers are queued in the order of the calls.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { setToken } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';
import { pickDate } from '../../platform/datePicker';
import { fakeServer } from '../../testServer';
import { BudgetCard } from './BudgetCard';
import { QueryAnswerCard } from './QueryAnswerCard';
import { RangeConfirmCard } from './RangeConfirmCard';

// Vitest lifts this call above the imports, so the cards get the mocked picker as well. `pickDate`
// gives undefined unless a test has queued an answer.
vi.mock('../../platform/datePicker', () => ({ canPickDate: () => true, pickDate: vi.fn() }));

// Every test starts with an emptied store and the same token, so that values stored by one don't
// reach the next.
beforeEach(async () => {
  await keyValue.clear();
  await setToken('mine');
});

/**
 * Waits 5 ms of real time inside `act`, so that the fake answers can arrive and React applies the
 * state they set before the next check.
 */
const settle = () => act(async () => void (await new Promise((resolve) => setTimeout(resolve, 5))));
/**
 * `getByText` throws when the text is missing or found twice, so each press also checks that its
 * label is shown exactly once.
 */
const press = async (name: string) => {
  fireEvent.click(screen.getByText(name));
  await settle();
};

/**
 * Takes two-digit days of March 2020. With one argument the range is a single day: days('05')
 * starts and ends on 2020-03-05.
 */
const days = (from: string, to = from) => ({ from: `2020-03-${from}`, to: `2020-03-${to}` });
/**
 * Without income the balance is the expense negated. Subtracting from 0 gives 0 for an expense of
 * 0, where a bare minus would give -0.
 */
const sums = (expense: number) => ({ data: { expense, income: 0, balance: 0 - expense } });

test('other days show at the first tab, and answers for the old ones no more', async () => {
  let answerLate = (_: { data: unknown }) => {};
  const { answers } = fakeServer({
    'GET /stats/overview?start=2020-03-05&end=2020-03-05': new Promise((resolve) => {
      // Keeps the answer for March 5 back until the test releases it, which lets it arrive after
      // the range has changed.
      answerLate = resolve;
    }),
    'GET /stats/overview?start=2020-03-01&end=2020-03-31': sums(31),
  });
  const props = { onUnauthorized: vi.fn(), onRangeChange: vi.fn() };
  const { rerender } = render(<QueryAnswerCard {...props} query={days('05')} />);
  // The fake server has no answer for the entries, so this tab shows the text for a failed
  // request.
  await press('明细');
  expect(screen.getByText('网络不太好，稍后再试')).toBeTruthy();

  await press('不是这段？改一下');
  // The first pick is the start and the second the end, so this range runs backwards, from the
  // 31st to the 1st. It must not be reported, and the button has to stay for another try.
  vi.mocked(pickDate).mockResolvedValueOnce('2020-03-31').mockResolvedValueOnce('2020-03-01');
  await press('自己选起止');
  expect(props.onRangeChange).not.toHaveBeenCalled();
  vi.mocked(pickDate).mockResolvedValueOnce('2020-03-01').mockResolvedValueOnce('2020-03-31');
  await press('自己选起止');
  expect(props.onRangeChange).toHaveBeenCalledWith('2020-03-01', '2020-03-31');
  expect(screen.queryByText('自己选起止')).toBeNull();

  // The card only reports the picked range; it shows the new days once its parent passes them in
  // as `query`.
  rerender(<QueryAnswerCard {...props} query={days('01', '31')} />);
  await settle();
  // The old answer of 5 comes in only now. The card has to go on showing the 31 that belongs to
  // its present range.
  answerLate(sums(5));
  await settle();
  expect(screen.getByText('¥31.00')).toBeTruthy();

  // A 401 is handed to `onUnauthorized` once and must not show up as an alert besides.
  answers['GET /stats/overview?start=2020-03-06&end=2020-03-06'] = { code: 401 };
  rerender(<QueryAnswerCard {...props} query={days('06')} />);
  await settle();
  expect(props.onUnauthorized).toHaveBeenCalledOnce();
  expect(screen.queryByRole('alert')).toBeNull();
});

// With `who` set the card makes two requests, one for spending and one for income. Their 8 and 50
// give the expected balance of 50 - 8 = 42, and no view by category is offered.
test('what one of the family spent is no sum of all', async () => {
  const me = 'word=%E6%88%91';
  const range = 'start=2020-03-01&end=2020-03-31';
  fakeServer({
    [`GET /stats/spent-on?${me}&${range}`]: { data: { expense: 8, income: 0, count: 2 } },
    [`GET /stats/spent-on?${me}&type=income&${range}`]: {
      data: { expense: 0, income: 50, count: 1 },
    },
  });
  const query = { ...days('01', '31'), who: '我' };
  render(<QueryAnswerCard query={query} onUnauthorized={vi.fn()} />);
  await settle();
  expect(screen.getByText('¥42.00')).toBeTruthy();
  expect(screen.queryByText('按分类')).toBeNull();
});

// `largest` shows up in the request as sort=largest, next to the type from the query. `initialTab`
// opens the entries without a press, and an income is shown with a plus sign.
test('the largest entry is shown first to those who ask for it', async () => {
  const largest = { id: 1, type: 'income', amount: 900, record_date: '2020-03-05', remark: '奖金' };
  fakeServer({
    'GET /records?page=1&pageSize=8&sort=largest&type=income&start=2020-03-01&end=2020-03-31': {
      data: [largest],
    },
  });
  const query = { ...days('01', '31'), type: 'income' as const };
  render(<QueryAnswerCard query={query} initialTab="list" largest onUnauthorized={vi.fn()} />);
  await settle();
  expect(screen.getByText('+¥900.00')).toBeTruthy();
});

test('categories share what was spent on those that took any; entries show what they are worth', async () => {
  // Only amounts above zero count: 300 + 100 = 400 gives shares of 75% and 25%, while the -50 is
  // left out. Amounts may come as text or as numbers, and a null name is shown as 未分类.
  const shares = [
    { name: '餐饮', amount: '300.00', count: 1 },
    { name: null, amount: 100, count: 1 },
    { name: '购物', amount: -50, count: 1 },
  ];
  // The amount of 10 at a rate of 7 is worth 70. The entries below that set the rate to null are
  // shown at their plain amount.
  const entry = { id: 1, type: 'expense', amount: '10', fx_rate: 7, record_date: '2020-03-05' };
  const { answers } = fakeServer({
    'GET /stats/by-type?start=2020-03-05&end=2020-03-05&type=expense': { data: shares },
    'GET /records?page=1&pageSize=8&about=nas&start=2020-03-05&end=2020-03-05': {
      data: [
        { ...entry, remark: ' ', category_name: '娱乐', currency: 'USD' },
        { ...entry, id: 2, type: 'income', fx_rate: null },
        { ...entry, id: 3, type: 'refund', amount: 20, fx_rate: null, remark: '退款' },
        {
          ...entry,
          id: 4,
          type: 'transfer',
          remark: '还卡',
          fx_rate: null,
          confirm_status: 'pending',
        },
      ],
    },
  });
  answers['GET /stats/spent-on?word=nas&start=2020-03-05&end=2020-03-05'] = {
    data: { expense: 70, count: 1 },
  };
  // The keyword goes to the entries as `about` and to the sum as `word`, while the request for the
  // categories doesn't carry it.
  const query = { ...days('05'), keyword: 'nas' };
  render(<QueryAnswerCard query={query} initialTab="cat" onUnauthorized={vi.fn()} />);
  await settle();
  expect(screen.getByRole('img', { name: '餐饮 75%, 未分类 25%' })).toBeTruthy();
  expect(screen.queryByText('购物')).toBeNull();
  expect(screen.getByText('¥70.00')).toBeTruthy();
  await press('明细');
  // A remark of blanks gives way to the name of the category; the second entry has neither and is
  // shown as 未分类.
  expect(screen.getByText('娱乐')).toBeTruthy();
  expect(screen.getByText('-¥70.00')).toBeTruthy();
  expect(screen.getByText('未分类')).toBeTruthy();
  expect(screen.getByText('+¥10.00')).toBeTruthy();
  expect(screen.getByText('+¥20.00')).toBeTruthy();
  expect(screen.getByText('-¥10.00')).toBeTruthy();
  expect(screen.getByText('2020-03-05 · 待确认')).toBeTruthy();
});

test('a budget that is not set is never overspent', () => {
  // A total of 0 against 30 spent has no sensible ratio, and the last check expects 0% for it.
  // When `set` is false, the card says so even though the state is 'over'.
  const budget = { set: true, total: 0, spent: 30, remain: -30, daily: 0, perDay: 0, daysLeft: 3 };
  const { rerender } = render(<BudgetCard budget={{ ...budget, state: 'over' }} />);
  expect(screen.getByText('本月已经用过了预算')).toBeTruthy();
  rerender(<BudgetCard budget={{ ...budget, set: false, state: 'over' }} />);
  expect(screen.getByText('还没设这个月的预算')).toBeTruthy();
  rerender(<BudgetCard budget={{ ...budget, state: 'within' }} />);
  expect(screen.getByText(/已用 0%/)).toBeTruthy();
});

test('days that end before they begin are refused, with both named', async () => {
  const onPick = vi.fn();
  const candidates = [{ key: 'last6', label: '最近半年', from: '2019-09-06', to: '2020-03-05' }];
  // The default key matches none of the candidates, so no choice may be marked as the default.
  const query = {
    kind: 'spend_sum',
    ...days('05'),
    range_ambiguity: { candidates, default_key: 'other' },
  };
  render(<RangeConfirmCard query={query} onPick={onPick} onCancel={vi.fn()} />);
  expect(screen.queryByText('默认')).toBeNull();
  // The start is picked first, so the end lies before it. The message names both days, and nothing
  // is passed to `onPick`.
  vi.mocked(pickDate).mockResolvedValueOnce('2020-03-05').mockResolvedValueOnce('2019-12-31');
  await press('自己选起止');
  expect(screen.getByText('结束（2019年12月31日）比开始（2020年3月5日）早。')).toBeTruthy();
  // Null stands for a pick that was called off. It clears the earlier message and still reports no
  // range.
  vi.mocked(pickDate).mockResolvedValueOnce(null);
  await press('重选一次');
  expect(screen.queryByRole('alert')).toBeNull();
  expect(onPick).not.toHaveBeenCalled();
  await press('最近半年');
  expect(onPick).toHaveBeenCalledWith('2019-09-06', '2020-03-05');
});
