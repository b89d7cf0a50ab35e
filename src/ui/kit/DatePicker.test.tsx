/*
 * Drives the picker as a user would: `open` renders it, `turn` scrolls a wheel, and `shown` reads
 * back what the three wheels stand on. The results are checked through the calls of `onChange`,
 * which show what the owner would receive.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DatePicker } from './DatePicker';

/**
 * The height of a row as `turn` reckons it: the row at index 3 is reached by scrolling to 120. It
 * must match the wheel's own rows.
 */
const ROW = 40;

beforeEach(() => {
  // Only `Date` stands still; timers keep running, as `waitFor` needs them. At this moment it is 5
  // March both in UTC and at +08:00.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-05T10:00+08:00') });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

function open(props: Partial<Parameters<typeof DatePicker>[0]> = {}) {
  const onChange = vi.fn();
  const onClose = vi.fn();
  // `more` comes last and wins over `props`. It isn't remembered: each `again` starts from the
  // props given to `open`.
  const picker = (more = {}) => (
    <DatePicker visible value="" onChange={onChange} onClose={onClose} {...props} {...more} />
  );
  const { rerender } = render(picker());
  return {
    onChange,
    onClose,
    again: (more: object) => rerender(picker(more)),
    confirm: () => screen.getByRole('button', { name: '确定' }).click(),
  };
}

const shown = () => ['年', '月', '日'].map((name) => chosen(name)).join(' ');
const chosen = (name: string) => wheel(name).getAttribute('aria-valuetext');
const wheel = (name: string) => screen.getByRole('slider', { name });

/** Scrolls a wheel to the row with a text and waits until that counts. */
async function turn(name: string, to: string) {
  // The rows are found by the `dir` attribute that `Text` gets on the web.
  const rows = [...wheel(name).querySelectorAll('[dir]')].map((row) => row.textContent);
  wheel(name).scrollTop = rows.indexOf(to) * ROW;
  fireEvent.scroll(wheel(name));
  await waitFor(() => expect(chosen(name)).toBe(to));
}

test('without a day it starts today, ten years around', () => {
  const { confirm, onChange } = open();
  expect(shown()).toBe('2026 年 3 月 5 日');
  const years = wheel('年').textContent ?? '';
  // A row such as "2016 年" is six characters long, so the slices are the first and the last row.
  expect([years.slice(0, 6), years.slice(-6)]).toEqual(['2016 年', '2036 年']);
  confirm();
  expect(onChange).toHaveBeenCalledWith('2026-03-05');
});

// Ten years before 2026 would begin with 2016; the rows reach back to 2004 because of the value,
// and still do after another year is chosen.
test('the year to start on is always among the rows', async () => {
  open({ value: '2004-05-06' });
  expect(wheel('年').textContent?.slice(0, 6)).toBe('2004 年');
  await turn('年', '2010 年');
  expect(wheel('年').textContent?.slice(0, 6)).toBe('2004 年');
});

// 2028 is a leap year, so the 31st becomes the 29th in February. Back in January it stays the
// 29th, since turning the month stores the shortened day. In 2027 February ends on the 28th.
test('the day is held to the month', async () => {
  const { confirm, onChange } = open({ value: '2028-01-31' });
  await turn('月', '2 月');
  expect(shown()).toBe('2028 年 2 月 29 日');
  await turn('月', '1 月');
  expect(shown()).toBe('2028 年 1 月 29 日');
  await turn('月', '2 月');
  await turn('年', '2027 年');
  expect(shown()).toBe('2027 年 2 月 28 日');
  confirm();
  expect(onChange).toHaveBeenCalledWith('2027-02-28');
});

test('what is confirmed lies between the earliest and the latest day', async () => {
  // 5 December lies within the limits and brings no note; the 31st does, and 20 December is
  // confirmed. 31 January then lies before the earliest day, so 3 March is confirmed.
  const { confirm, onChange } = open({ value: '2026-03-05', min: '2026-03-03', max: '2026-12-20' });
  await turn('月', '12 月');
  expect(screen.queryByText(/选不了/)).toBeNull();
  await turn('日', '31 日');
  expect(screen.getByText('这一天选不了，确定后是 12 月 20 日 周日')).toBeTruthy();
  confirm();
  await turn('月', '1 月');
  confirm();
  expect(onChange.mock.calls).toEqual([['2026-12-20'], ['2026-03-03']]);
});

test('leaving changes nothing, and the next opening starts from the value again', async () => {
  const { onChange, onClose, again } = open({ value: '2026-03-05' });
  await turn('日', '9 日');
  screen.getByRole('button', { name: '取消' }).click();
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(onChange).not.toHaveBeenCalled();
  // The value is the same as before, so only the closing in between can bring the start back.
  // Below, a new value does so while the picker is open.
  again({ visible: false });
  again({ visible: true });
  expect(shown()).toBe('2026 年 3 月 5 日');
  again({ value: '2026-04-01' });
  expect(shown()).toBe('2026 年 4 月 1 日');
});
