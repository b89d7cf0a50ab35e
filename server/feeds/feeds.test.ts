import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { startTestApp } from '../testApp.ts';

/** What each address answers: some text, a number for a status of failure, another address, or null to stay silent. */
let pages: Record<string, string | Buffer | number | URL | null> = {};
const asked: string[] = [];
const host = createServer(({ url = '' }, response) => {
  asked.push(url);
  const page = pages[url] ?? 404;
  if (pages[url] === null) return;
  if (typeof page === 'number') response.writeHead(page).end();
  else if (page instanceof URL) response.writeHead(302, { location: page.href }).end();
  else response.end(page);
});
await new Promise<void>((listening) => host.listen(0, '127.0.0.1', listening));
const at = `http://127.0.0.1:${(host.address() as AddressInfo).port}`;
afterAll(() => {
  host.closeAllConnections();
  host.close();
});

beforeEach(() => {
  pages = {};
  asked.length = 0;
});

const ENV = {
  TALLYBROOK_QUOTES: `${at}/{symbol}.json`,
  TALLYBROOK_NEWS_TECH: `${at}/rss ${at}/atom ${at}/json`,
  TALLYBROOK_NEWS_FINANCE: `${at}/old`,
};

async function start(env: NodeJS.ProcessEnv = ENV) {
  const { call, signUp } = await startTestApp({ env });
  const { token } = signUp();
  return async (method: string, path: string, body?: object) => {
    const reply = await call(method, path, body, token);
    return reply.code === 0 ? reply.data : reply.msg;
  };
}

const rss = (items: string, encoding = 'utf-8') =>
  `<?xml version="1.0" encoding="${encoding}"?><rss version="2.0"><channel><title>Daily</title>${items}</channel></rss>`;
const item = (title: string, link: string, date: string, description = '') =>
  `<item><title>${title}</title><link>${link}</link><pubDate>${date}</pubDate><description>${description}</description></item>`;
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toUTCString();

test('a price comes from the source, with what follows from it, and is asked for once in a while', async () => {
  const ask = await start();
  pages['/usdcny.json'] = '{"name":"美元","price":"7.2","prev_close":7.5,"high":null}';
  const quote = await ask('GET', '/market/quote?symbol=usdcny');
  expect(quote).toMatchObject({
    name: '美元',
    price: 7.2,
    prev_close: 7.5,
    high: null,
    source: '',
  });
  expect(quote.change).toBeCloseTo(-0.3);
  expect(quote.change_pct).toBeCloseTo(-4);
  await Promise.all([1, 2, 3].map(() => ask('GET', '/market/quote?symbol=usdcny')));
  expect(asked).toEqual(['/usdcny.json']);

  pages['/index.json'] =
    '{"items":[{"code":"a","name":"上证","price":3000,"change":1},{"name":"空"}],"as_of":"2026-12-23 15:00"}';
  expect(await ask('GET', '/market/quote?symbol=index')).toMatchObject({
    as_of: '2026-12-23 15:00',
    items: [{ code: 'a', price: 3000, change: 1, change_pct: null }],
  });
});

test('without a source, a price or sense in the answer there is no quote', async () => {
  const none = await start({});
  expect(await none('GET', '/market/quote?symbol=usdcny')).toEqual({ unavailable: true });

  const ask = await start();
  pages['/usdcny.json'] = '{"name":"美元","price":null}';
  pages['/eurcny.json'] = 'soon';
  pages['/gold.json'] = 500;
  pages['/oil.json'] = `{"price":80,"name":"${'x'.repeat(2 * 1024 * 1024)}"}`;
  for (const symbol of ['usdcny', 'eurcny', 'gold', 'oil', 'index', '..%2Fsecret']) {
    expect(await ask('GET', `/market/quote?symbol=${symbol}`)).toEqual({ unavailable: true });
  }
  expect(asked).toHaveLength(5);
});

test('a source that has moved is followed on its own host, and to no other machine', async () => {
  const ask = await start();
  pages['/gold.json'] = new URL('/new.json', at);
  pages['/new.json'] = '{"price":900}';
  pages['/oil.json'] = new URL('/inside.json', at.replace('127.0.0.1', 'localhost'));
  pages['/inside.json'] = '{"price":1}';
  expect(await ask('GET', '/market/quote?symbol=gold')).toMatchObject({ price: 900 });
  expect(await ask('GET', '/market/quote?symbol=oil')).toEqual({ unavailable: true });
  expect(asked).toEqual(['/gold.json', '/new.json', '/oil.json']);
});

test('news come newest first from all feeds that answer, as plain text that can be opened', async () => {
  const ask = await start();
  pages['/rss'] = rss(
    item('A &amp;amp; B', 'https://a/1', daysAgo(1), '&lt;p&gt;fast&lt;/p&gt;') +
      item('Old', 'https://a/2', daysAgo(9)) +
      item('Script', 'javascript:alert(1)', daysAgo(0)),
  );
  pages['/atom'] =
    `<feed xmlns="http://www.w3.org/2005/Atom"><title>Atom</title><entry><title>C</title><link href="https://c/1"/><summary>s</summary><updated>${new Date().toISOString()}</updated></entry></feed>`;
  pages['/json'] = 404;
  const { items } = await ask('GET', '/interest/digest?topic=tech&days=3&limit=5');
  expect(items).toEqual([
    { url: 'https://c/1', title: 'C', summary: 's', source: 'Atom' },
    { url: 'https://a/1', title: 'A & B', summary: 'fast', source: 'Daily' },
  ]);
  expect(await ask('POST', '/interest/request', { topic: 'tech' })).toEqual({ status: 'ready' });

  // "新" as an older Chinese feed writes it.
  const [before = '', after = ''] = rss(item('新', 'https://n/1', daysAgo(0)), 'gb2312').split(
    '新',
  );
  pages['/old'] = Buffer.concat([
    Buffer.from(before),
    Buffer.from([0xd0, 0xc2]),
    Buffer.from(after),
  ]);
  const old = await ask('GET', '/interest/digest?topic=finance');
  expect(old.items).toMatchObject([{ title: '新' }]);
});

test('who asks for news without any source is told so, and a silent one holds nobody up', async () => {
  const none = await start({});
  expect((await none('GET', '/interest/digest?topic=tech')).items).toEqual([]);
  expect(await none('POST', '/interest/request', { topic: 'tech' })).toMatch('还没有接上');

  const ask = await start();
  pages['/old'] = null;
  vi.spyOn(AbortSignal, 'timeout').mockReturnValue(AbortSignal.abort());
  expect((await ask('GET', '/interest/digest?topic=finance')).items).toEqual([]);
  expect(await ask('POST', '/interest/request', { topic: 'finance' })).toMatch('没有回应');
  vi.restoreAllMocks();
});
