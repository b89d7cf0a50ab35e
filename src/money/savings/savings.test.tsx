/*
 * Tests saving from the sheet down to its small functions. The first two tests render
 * `SavingSheet` against a fake server and press its buttons; the others call the form, shelf and
 * text functions directly. They all start from one weekly plan and change only the fields that
 * matter to them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { SavingPlan } from '../../../contract/money';
import { fakeServer } from '../../testServer';
import { tagOf, thisPeriod } from './planText';
import { SavingSheet } from './SavingSheet';
import { draftOf, EMPTY_PLAN, mistakesIn, SAVING_TEMPLATES } from './savingForm';
import { shelfOf, subtitleOf } from './shelf';

// Vitest moves this call above the imports, so the modules loaded there already find no
// `envelopeCrypto`.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * Due today with nothing saved yet: 52 periods of 200 make the 10400 that remain.
 */
const weekly: SavingPlan = {
  id: 1,
  title: '每周一笔',
  engine: 'A',
  periodDays: 7,
  totalPeriods: 52,
  amount: 200,
  incrementAmount: 0,
  savedAmount: 0,
  savedPeriods: 0,
  percent: 0,
  done: false,
  status: 'active',
  dueNow: true,
  daysUntilDue: 0,
  nextDueAt: '2026-12-24',
  startDate: '2026-12-24',
  remainAmount: 10400,
  remainPeriods: 52,
  visibility: 'family',
};

const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  // The callbacks in `host` are shared, so calls from an earlier test would otherwise be counted
  // in `toHaveBeenCalledOnce`.
  vi.clearAllMocks();
  server = fakeServer({ 'GET /savings': { data: { items: [weekly] } } });
});

/**
 * Waiting for the async `act` lets the answer to a press reach the screen before the next line
 * looks at it.
 */
const press = (name: string | RegExp) =>
  act(async () => {
    fireEvent.click(screen.getByRole('button', { name }));
  });

test('the plan that is due asks at once, and a refusal leaves the question open', async () => {
  await act(async () => void render(<SavingSheet visible {...host} />));
  await press('这一期存了');
  expect(screen.getByText('这一期存了 ¥200.00？只动进度，不动账户。')).toBeTruthy();
  // The check-in names the period after those saved, so 0 saved periods ask for period 1.
  server.answers['POST /savings/1/checkin?period=1'] = { code: 400, msg: '这一期已经存过了' };
  await press('确认存了');
  expect(screen.getByText('这一期已经存过了')).toBeTruthy();
  server.answers['POST /savings/1/checkin?period=1'] = { data: null };
  // The same button is pressed without opening the question again, which works only if the refusal
  // left it there.
  await press('确认存了');
  expect(screen.getByText('存上了。')).toBeTruthy();
  // Two presses, one change: the refused one must not be told to the host.
  expect(host.onChanged).toHaveBeenCalledOnce();
});

test('a plan without anything due says when its next period begins, and asks for nothing', async () => {
  const saved = { ...weekly, dueNow: false, daysUntilDue: 6, nextDueAt: '2026-12-31' };
  // Replaces the list from `beforeEach`, and has to do so before the sheet is rendered and reads
  // it.
  server.answers['GET /savings'] = { data: { items: [saved] } };
  await act(async () => void render(<SavingSheet visible {...host} />));
  await press('看这罐');
  expect(screen.getByText('下一期 12 月 31 日 周四开始，到时再存。')).toBeTruthy();
  expect(screen.queryByRole('button', { name: '这一期存了' })).toBeNull();
});

// An object on the right is the draft of a form without mistakes; an array names the fields that
// have one. What a row leaves out comes from `EMPTY_PLAN`, so an amount of 20 alone gives 52
// weekly periods of 20.
test.each([
  [
    { template: 'd365', ...SAVING_TEMPLATES.d365 },
    { engine: 'C', periodDays: 1, totalPeriods: 365, amount: 1, incrementAmount: 1 },
  ],
  [{ amount: '20' }, { engine: 'A', periodDays: 7, totalPeriods: 52, amount: 20 }],
  [
    { ...SAVING_TEMPLATES.flat, amount: '5' },
    { engine: 'A', periodDays: 7, totalPeriods: null, amount: 5 },
  ],
  [
    { engine: 'B', target: '1,000', periods: '10' },
    { engine: 'B', periodDays: 7, totalPeriods: 10, targetAmount: 1000 },
  ],
  [
    { engine: 'C', amount: '1', periods: '3' },
    { engine: 'C', periodDays: 7, totalPeriods: 3, amount: 1, incrementAmount: 0 },
  ],
  [{}, ['amount']],
  [{ amount: '1', periods: '2.5' }, ['periods']],
  [{ engine: 'B', target: '500', periods: '' }, ['periods']],
  [{ engine: 'C', amount: '1', increment: '-1' }, ['increment']],
])('the form with %o gives %o', (typed, wanted) => {
  const fields = { ...EMPTY_PLAN, title: '存', ...typed } as typeof EMPTY_PLAN;
  // A field that is right is there too, with undefined as its value, so only names with a text key
  // are kept.
  const mistakes = Object.entries(mistakesIn(fields)).flatMap(([name, key]) => (key ? [name] : []));
  if (Array.isArray(wanted)) expect(mistakes).toEqual(wanted);
  else expect([mistakes, draftOf(fields)]).toEqual([[], { title: '存', ...wanted }]);
});

test('the shelf shows the first plan that is due, and counts no paused one', () => {
  const later = { ...weekly, id: 2, dueNow: false, daysUntilDue: 3 };
  const paused = { ...weekly, id: 3, status: 'paused' as const };
  // The due plan stands last in the list and still becomes the head; `toBe` asks for that very
  // object, not a copy.
  expect(shelfOf([paused, later, weekly]).head).toBe(weekly);
  expect([subtitleOf([later, weekly]), subtitleOf([paused]), subtitleOf([])]).toEqual([
    '2 个在存 · 1 个今天该存',
    '0 个存满了',
    undefined,
  ]);
  // The paused plan is also due, as it is spread from `weekly`, but its pause is what the tag
  // tells.
  expect([later, paused, { ...later, daysUntilDue: -2 }].map((plan) => tagOf(plan)?.text)).toEqual([
    '还差 3 天',
    '暂停',
    '过了 2 天',
  ]);
  // Nine periods are saved, so the tenth takes 1 + 9 × 1 = 10.
  const step = { ...weekly, engine: 'C' as const, amount: 1, incrementAmount: 1, savedPeriods: 9 };
  expect(thisPeriod(step)).toBe(10);
});
