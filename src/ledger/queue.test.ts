/*
 * Checks the offline queue from `enqueue` to `flush` with only `fetch` replaced, so that the real
 * store, session and book take part. Before each test the store is emptied, the book is set to
 * home and user 7 is signed in. The stub gathers what is posted in `posted` and asks `answer` for
 * the reply, which a test swaps to refuse, fail or change something in the middle of a run.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { RecordDraft } from '../../contract/ledger';
import { saveUid } from '../core/net/session';
import { keyValue } from '../core/store/keyValue';
import { setBook } from './book';
import {
  blockedList,
  enqueue,
  fixCategory,
  flush,
  queueInfo,
  readAll,
  removeByKey,
  subscribeSent,
} from './queue';

vi.mock('../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

/**
 * Has to equal the key in the queue's own code, since the last test writes and reads the store
 * directly.
 */
const KEY = 'tbk.offline.records';

/**
 * `more` is spread last, so it can replace any of the defaults.
 */
const draft = (client_key: string, more: Partial<RecordDraft> = {}): RecordDraft => ({
  type: 'expense',
  amount: 30,
  record_date: '2026-03-05',
  client_key,
  ...more,
});

/** What the server was asked to record, and what it answers to that. */
let posted: Record<string, unknown>[];
let answer: () => { code: number; msg?: string; data?: unknown } | Promise<never>;

beforeEach(async () => {
  await keyValue.clear();
  await setBook('home');
  await saveUid(7);
  posted = [];
  // Called anew for each post, so a test can also use it to act while an entry is being sent.
  answer = () => ({ code: 0, data: { id: 1 } });
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) => {
    if (method === 'GET') {
      // Each book has its own id for the same category, so a posted `category_id` tells which
      // book's list was used.
      const category = { id: url.includes('shop') ? 92 : 12, name: '餐饮', type: 'expense' };
      return Response.json({ code: 0, data: [category] });
    }
    posted.push(JSON.parse(String(body)));
    return Response.json(await answer());
  });
});

test('an entry is sent once, to its own book and with the category that its sentence named', async () => {
  await enqueue(draft('home'), ' 奶茶 ');
  await setBook('shop');
  expect(await enqueue(draft('shop'), '奶茶')).toBe(true);
  // The key waits already, so this is refused and the first amount, 30, is the one posted below.
  expect(await enqueue(draft('shop', { amount: 9 }))).toBe(false);
  await enqueue(draft('unknown word'), '火星');
  expect(await flush()).toEqual({ sent: 3, failed: 0, unauthorized: false });
  expect(posted).toEqual([
    expect.objectContaining({ client_key: 'home', category_id: 12 }),
    expect.objectContaining({ client_key: 'shop', category_id: 92, scope: 'shop', amount: 30 }),
    expect.not.objectContaining({ category_id: expect.anything() }),
  ]);
  // Made while the home book was open, it gets no scope, though the shop is open by the time it is
  // sent.
  expect(posted[0]).not.toHaveProperty('scope');
  await flush();
  expect(posted).toHaveLength(3);
});

test('a refused entry waits for its repair, one that got no answer for the next run', async () => {
  await enqueue(draft('a', { category_id: 5 }), '餐饮');
  answer = () => ({ code: 400, msg: '分类不在了' });
  expect(await flush()).toMatchObject({ sent: 0, failed: 1 });
  expect(await queueInfo()).toEqual({ n: 1, blocked: 1, firstError: '分类不在了' });
  // Nothing failed because nothing was tried: a blocked entry is skipped.
  expect(await flush()).toMatchObject({ failed: 0 });

  // Lifts the block and replaces category 5, which is why the last post carries 12.
  await fixCategory('a', 12);
  expect(await blockedList()).toEqual([]);
  // Neither trouble is an answer from 400 to 499, so the entry counts as failed but isn't blocked,
  // and the next run tries it again.
  for (const trouble of [
    () => ({ code: 503, msg: '忙' }),
    () => Promise.reject(new TypeError('Failed to fetch')),
  ]) {
    answer = trouble;
    expect(await flush()).toMatchObject({ failed: 1 });
    expect(await queueInfo()).toMatchObject({ n: 1, blocked: 0 });
  }
  answer = () => ({ code: 0, data: {} });
  expect(await flush()).toMatchObject({ sent: 1 });
  expect(posted.at(-1)).toMatchObject({ client_key: 'a', category_id: 12 });
  expect(await readAll()).toEqual([]);
});

test('an entry that an earlier try had stored becomes what was confirmed last', async () => {
  const calls: string[] = [];
  // Parses a body for every request; that works because these drafts carry no hint, so no
  // categories are fetched.
  vi.stubGlobal('fetch', async (url: string, { method, body }: RequestInit) => {
    calls.push(`${method} ${url.replace(/^.*\/api/, '')} ${JSON.parse(String(body)).amount}`);
    return Response.json({ code: 0, data: { id: 1 }, idempotent: true });
  });
  await enqueue(draft('a', { amount: 1 }));
  await enqueue(draft('b', { amount: 2 }), '', { corrects: true });
  await flush();
  // Both posts are answered as known already, but only `b` was queued with `corrects`, so it alone
  // is followed by a PUT with its amount.
  expect(calls).toEqual(['POST /records 1', 'POST /records 2', 'PUT /records/1 2']);
});

test('nothing of one user is sent in the name of another', async () => {
  await enqueue(draft('first of 7'));
  await enqueue(draft('second of 7'));
  // Signs in user 9 while the first entry is being answered. The run asks for the user before each
  // entry, so it skips the second.
  answer = () => {
    void saveUid(9);
    return { code: 0, data: {} };
  };
  expect(await flush()).toMatchObject({ sent: 1 });
  // The second entry still waits, but `queueInfo` counts only what belongs to the signed-in user.
  expect(await queueInfo()).toMatchObject({ n: 0 });
  expect(await flush()).toMatchObject({ sent: 0 });

  await saveUid(7);
  answer = () => ({ code: 401 });
  // A 401 ends the run without marking the entry, so it counts neither as failed nor as blocked
  // and keeps no error.
  expect(await flush()).toEqual({ sent: 0, failed: 0, unauthorized: true });
  expect(await queueInfo()).toEqual({ n: 1, blocked: 0, firstError: null });
});

test('nothing is sent in the name of a user who signs in while the categories come', async () => {
  // The hint is needed here: without it the run fetches no categories, and the user would not
  // change between the two checks.
  await enqueue(draft('of 7'), '午饭');
  vi.stubGlobal('fetch', async (_url: string, { method }: RequestInit) => {
    if (method === 'GET') await saveUid(9);
    else posted.push({});
    return Response.json({ code: 0, data: [] });
  });
  expect(await flush()).toMatchObject({ sent: 0, failed: 0 });
  expect(posted).toEqual([]);
});

test('an entry added or dropped while others are being sent stays so', async () => {
  await enqueue(draft('a'));
  answer = () => {
    // Not sent by this run, which goes through the list it read at its start. It has to outlast
    // the removal of `a`, which must edit the queue as it is by then.
    void enqueue(draft('b'));
    return { code: 0, data: {} };
  };
  await flush();
  expect((await readAll()).map(({ client_key }) => client_key)).toEqual(['b']);
  await removeByKey('b');
  expect(await readAll()).toEqual([]);
});

test('what another tab sends is told here, too', async () => {
  const sent = vi.fn();
  const end = subscribeSent(sent);
  // The next import gives a second instance of the queue with listeners of its own, so the news
  // can reach `sent` only by way of the tabs.
  vi.resetModules();
  const otherTab = await import('./queue');
  await otherTab.enqueue(draft('a'));
  await otherTab.flush();
  // News from another tab comes some time after `flush` has ended, hence the wait.
  await vi.waitFor(() =>
    expect(sent).toHaveBeenCalledWith(new Map([['a', { id: 1, idempotent: false }]])),
  );
  end();
});

test('a failing store loses nothing and is not taken for success', async () => {
  await enqueue(draft('a'));
  // A failed read must not pass for an empty queue, or storing `b` would wipe out `a`.
  const read = vi.spyOn(keyValue, 'getItem').mockRejectedValue(new Error('locked'));
  expect(await enqueue(draft('b'))).toBe(false);
  read.mockRestore();
  const write = vi.spyOn(keyValue, 'setItem').mockRejectedValue(new Error('full'));
  expect(await enqueue(draft('b'))).toBe(false);
  write.mockRestore();
  expect((await readAll()).map(({ client_key }) => client_key)).toEqual(['a']);
});

test('what is no entry is left out, and a text that can not be read is set aside', async () => {
  // An object without a payload, a number and null: `readAll` has to drop them without throwing.
  await keyValue.setItem(KEY, JSON.stringify([draft('no payload'), 5, null]));
  expect(await readAll()).toEqual([]);
  await keyValue.setItem(KEY, '{"half":');
  expect(await enqueue(draft('a'))).toBe(true);
  expect(await queueInfo()).toMatchObject({ n: 1 });
  // The broken text is kept under a second key, so the new entry could be stored without
  // destroying it.
  expect(await keyValue.getItem(`${KEY}.unreadable`)).toBe('{"half":');
});
