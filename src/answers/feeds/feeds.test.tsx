/*
 * Checks the quote and news cards against a fake server, from the request to the words on the
 * screen. Each test sets answers under a key of method, path and query, draws a card, and then
 * looks for text or counts the calls that were made. Answers can be replaced halfway through a
 * test, which is how retries and news that arrive late are played out.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Linking } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeServer } from '../../testServer';
import { InfoCard } from './InfoCard';
import { QuoteCard } from './QuoteCard';

// The module is replaced for the whole file, as vitest lifts this call above the imports.
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const onUnauthorized = vi.fn();
let server: ReturnType<typeof fakeServer>;
// A new server for each test keeps answers and recorded calls from leaking into the next.
beforeEach(() => {
  server = fakeServer({});
});

/**
 * A string must match the whole text of an element, with runs of spaces folded into one; that is
 * why the two spaces between change and percentage are written as one below. No match gives an
 * empty list where a getBy query would throw.
 */
const sees = (text: string | RegExp) => screen.queryAllByText(text).length > 0;
/**
 * The async act lets the pending read settle before anything is expected. Cards drawn earlier in
 * the same test stay on the screen, so each expectation needs words of its own.
 */
const askPrice = (symbol: string | null) =>
  act(async () => void render(<QuoteCard symbol={symbol} onUnauthorized={onUnauthorized} />));

test('a price shows with its change, currencies with four decimals', async () => {
  // The null high must show as a dash, and the lack of a source brings the default one to the
  // foot.
  const rate = { name: '美元', price: 7.1234, change: -0.0123, change_pct: -0.17, high: null };
  server.answers['GET /market/quote?symbol=usdcny'] = { data: rate };
  await askPrice('usdcny');
  expect([sees('7.1234'), sees('-0.0123 -0.17%'), sees('最高 —')]).toEqual([true, true, true]);
  expect(sees('公开行情 ·')).toBe(true);

  const gold = { price: 612.5, change: 12, change_pct: 2, date: '2026-12-23', time: '15:00' };
  server.answers['GET /market/quote?symbol=gold'] = { data: { ...gold, source: '金价网' } };
  await askPrice('gold');
  expect([sees('612.50'), sees('12.00 +2.00%')]).toEqual([true, true]);
  expect(sees('金价网 · 2026-12-23 15:00')).toBe(true);
});

test('several prices stand in a list; without figures none is made up', async () => {
  // The first row has all its figures; the second has neither change nor percentage and must show
  // a dash.
  const items = [
    { code: 'a', name: '上证', price: 3000, change: 5, change_pct: 0.2 },
    { code: 'b', name: '深证', price: 9000, change: null, change_pct: null },
  ];
  const list = { name: 'A 股', items, as_of: '2026-10-23T14:05:09+08:00' };
  server.answers['GET /market/quote?symbol=index'] = { data: list };
  await askPrice('index');
  expect([sees('+5.00 +0.20%'), sees('—')]).toEqual([true, true]);
  expect(sees('公开行情 · 2026-10-23 14:05')).toBe(true);

  // The ampersand of the symbol has to arrive encoded, or this answer would not be found. The
  // items are there to show that unavailable outweighs them.
  server.answers['GET /market/quote?symbol=oil%26x'] = { data: { unavailable: true, items } };
  await askPrice('oil&x');
  expect(sees(/这会儿取不到行情/)).toBe(true);
  await askPrice(null);
  expect(sees(/想看哪个的行情/)).toBe(true);
  // Two symbols were read; the card without one sent nothing.
  expect(server.calls).toHaveLength(2);
});

test('a price that could not be read is read again', async () => {
  // The server has no answer for gold yet, so the first read fails and the retry button appears.
  await askPrice('gold');
  server.answers['GET /market/quote?symbol=gold'] = { data: { price: 1 } };
  await act(async () => {
    fireEvent.click(screen.getByText('重试'));
  });
  expect(sees('1.00')).toBe(true);
});

const askNews = (topic: string) =>
  act(async () => {
    render(<InfoCard topic={topic} onClose={vi.fn()} onUnauthorized={onUnauthorized} />);
  });
const NEWS = 'GET /interest/digest?topic=tech&days=3&limit=5';
const article = { url: 'https://a/1', title: '新芯片', summary: '更快', source: '科技报' };

test('news are asked for when there are none, and only pages of the web open', async () => {
  const open = vi.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  // Holds the place of the promise's resolve, so that the test can keep the request open and look
  // at the waiting words first.
  let answer = (_: { data: unknown }) => {};
  server.answers[NEWS] = { data: { items: [], as_of: '' } };
  server.answers['POST /interest/request'] = new Promise((resolve) => {
    answer = resolve;
  });
  await askNews('tech');
  expect(sees(/我去找一下/)).toBe(true);
  const items = [article, { ...article, url: 'javascript:alert(1)', title: '坏链接' }];
  // The new digest must be in place before the request is answered, because the card then reads
  // the digest again.
  server.answers[NEWS] = { data: { items, as_of: '2026-12-23 15:00' } };
  await act(async () => answer({ data: { status: 'ready' } }));
  expect(sees('截至 2026-12-23 15:00')).toBe(true);
  // Both titles are pressed, but only the https address may reach openURL.
  for (const title of ['新芯片', '坏链接']) fireEvent.click(screen.getByText(title));
  expect(open.mock.calls).toEqual([['https://a/1']]);
});

test.each([
  [{ data: { status: 'preparing' } }, /我去找一下/],
  [{ data: { status: 'ready' } }, '今天还没收到新的。'],
  [{ code: 404, msg: '这里还没有接上新闻来源' }, '这里还没有接上新闻来源'],
] as const)('without news, asking that brings %o ends in %s', async (answer, text) => {
  server.answers[NEWS] = { data: { items: [], as_of: '' } };
  server.answers['POST /interest/request'] = answer;
  await askNews('tech');
  expect(sees(text)).toBe(true);
  // One request per card, however it ends: an answer that brings no news must not set off another.
  expect(server.calls.filter(([call]) => call.startsWith('POST'))).toHaveLength(1);
});
