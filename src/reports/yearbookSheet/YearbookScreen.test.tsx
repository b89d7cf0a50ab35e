/*
 * Renders the yearbook against a fake server and checks which year, figures and phrases it shows.
 * Each test changes the prepared answers before it calls `open`, because the screen reads as it
 * opens.
 */
import { act, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { todayParts } from '../../core/dates';
import { fakeServer } from '../../testServer';
import { YearbookScreen } from './YearbookScreen';

// Vitest moves this above the imports, so the screen already loads with the replaced module.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * Taken from the clock as the screen does, so the tests hold in any year.
 */
const { year } = todayParts();
/**
 * The fake server looks a call up by its exact text, order of the query included; one that isn't
 * listed fails like a lost connection.
 */
const overviewOf = (year: number) => `GET /stats/overview?start=${year}-01-01&end=${year}-12-31`;
const trendOf = (year: number) => `GET /stats/monthly-trend?year=${year}`;
const overview = overviewOf(year);
const phrase = (id: number) => ({ id, phrase: `话${id}`, meaning: '餐饮' });
let server: ReturnType<typeof fakeServer>;

beforeEach(() => {
  // Made anew for each test, since the tests overwrite its answers.
  server = fakeServer({
    'GET /family/me': { data: { name: '小院' } },
    [overview]: { data: { expense: 1000, income: 500, balance: -500 } },
    [overviewOf(year - 1)]: { data: { expense: 0, income: 0, balance: 0 } },
    [trendOf(year)]: { data: [{ month: `${year}-01`, expense: 1000, income: 500, net: -500 }] },
    'GET /memories': { data: { items: [1, 2, 3, 4].map(phrase), threshold: 3 } },
  });
});

const open = () =>
  act(async () => render(<YearbookScreen visible onClose={vi.fn()} onUnauthorized={vi.fn()} />));
const shown = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

test('the year is told with what she has learned first', async () => {
  await open();
  // The title has a no-break space before the dot; the query turns white space into plain spaces
  // before it compares.
  expect(shown(`小院 · ${year}`)).toBe(true);
  expect(screen.getByRole('img', { name: '1 ¥1,000.00' })).toBeTruthy();
  // Four phrases are answered and three are shown, so the fourth must be missing.
  expect([shown('你的这一年'), shown(/话3/), shown(/话4/)]).toEqual([true, true, false]);
});

test('a year without money shows a sample, whatever its months say', async () => {
  // The trend still answers with 1,000 for January, which must not get into the sample's chart.
  server.answers[overview] = { data: { expense: 0, income: 0, balance: 0 } };
  await open();
  expect([shown('样品'), shown('¥38,620.00'), shown('12')]).toEqual([true, true, true]);
  expect(screen.queryByRole('img', { name: /1,000/ })).toBeNull();
});

test('while only the last year has entries, that is told', async () => {
  // Has to come before the next line, which overwrites the answer copied here.
  server.answers[overviewOf(year - 1)] = server.answers[overview] ?? { data: null };
  server.answers[overview] = { data: { expense: 0, income: 0, balance: 0 } };
  // The months must follow the year whose totals are shown, so they are asked for last year too.
  server.answers[trendOf(year - 1)] = {
    data: [{ month: `${year - 1}-12`, expense: 1000, income: 500, net: -500 }],
  };
  await open();
  expect([shown('样品'), shown(`小院 · ${year - 1}`), shown('¥500.00')]).toEqual([
    false,
    true,
    true,
  ]);
  expect(screen.getByRole('img', { name: '12 ¥1,000.00' })).toBeTruthy();
});

test('what fails leaves the rest as it is', async () => {
  server.answers[overview] = { code: 500 };
  server.answers['GET /family/me'] = { code: 500 };
  await open();
  expect(shown('有块没拉到，下面只显示拉到的。')).toBe(true);
  // One for each of expense, income and balance.
  expect(screen.getAllByText('—')).toHaveLength(3);
  expect(shown(`我家 · ${year}`)).toBe(true);
  expect(screen.getByRole('img', { name: '1 ¥1,000.00' })).toBeTruthy();
});
