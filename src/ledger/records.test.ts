/*
 * Runs the record functions against a replaced `fetch`, so that the URLs, bodies and headers they
 * build and the store they read from can be checked without a network. A test sets what `server`
 * gives with `answer` or a rejection, calls a function, then reads the last request through `sent`
 * or the mock's calls. Book, user and store are set anew before each test, because the list cache
 * and the scope of an entry depend on them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { LedgerRecord, RecordDraft } from '../../contract/ledger';
import { saveUid } from '../core/net/session';
import { keyValue } from '../core/store/keyValue';
import { setBook } from './book';
import { actionClientKey, clearActionKey, newClientKey } from './clientKeys';
import { createRecord, ensureVoided, fetchRecords, updateRecordRow } from './records';

// `sent` parses the body as plain JSON, so the module is given no `envelopeCrypto`.
vi.mock('../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const server = vi.fn<typeof fetch>();
/**
 * Builds a new Response for each call, since the body of one can be read just once.
 */
const answer = (data: unknown, meta = {}) =>
  server.mockImplementation(async () => Response.json({ code: 0, data, ...meta }));
const sent = () => JSON.parse(String(server.mock.lastCall?.[1]?.body));

beforeEach(async () => {
  await keyValue.clear();
  await setBook('home');
  await saveUid(7);
  // `mockReset` gives back the same mock, rid of the answers and calls of the test before.
  vi.stubGlobal('fetch', server.mockReset());
});

test('an action keeps its key until it has succeeded', () => {
  expect(newClientKey()).toMatch(/^[\w-]{9,64}$/);
  const key = actionClientKey('card-repay-1');
  expect(actionClientKey('card-repay-1')).toBe(key);
  expect(actionClientKey('card-repay-2')).not.toBe(key);
  clearActionKey('card-repay-1');
  expect(actionClientKey('card-repay-1')).not.toBe(key);
});

test('the first page is there without a connection, for the same question only', async () => {
  // Two rows fill a page of 2, so more may follow; against the usual 20 the same two rows are the
  // end.
  answer([{ id: 1 }, { id: 2 }]);
  expect(await fetchRecords({ pageSize: 2, remark: ' 猫 & 狗 ' })).toMatchObject({ hasMore: true });
  // The remark is trimmed and its "&" escaped, else it would start another parameter.
  expect(server.mock.lastCall?.[0]).toMatch(
    /\/records\?page=1&pageSize=2&remark=%E7%8C%AB%20%26%20%E7%8B%97$/,
  );
  expect(await fetchRecords()).toMatchObject({ hasMore: false });
  expect(server.mock.lastCall?.[0]).toMatch(/\/records\?page=1&pageSize=20$/);
  // Lets work that was not awaited end before the connection fails.
  await new Promise((resolve) => setTimeout(resolve));

  server.mockRejectedValue(new TypeError('Failed to fetch'));
  expect((await fetchRecords()).list).toHaveLength(2);
  // Page 2 skips the cache; the other two have keys under which nothing was kept.
  for (const other of [{ page: 2 }, { includeVoided: true }, { scope: 'shop' as const }]) {
    await expect(fetchRecords(other)).rejects.toMatchObject({ code: -1 });
  }
});

test('a list read over several pages is what the first page shows without a connection', async () => {
  answer(Array.from({ length: 20 }, () => ({ id: 1 })));
  await fetchRecords();
  // 30 rows of 40 asked for end the list, but its first 20 are kept under the key of the usual
  // size, with `hasMore` true as 20 >= 20.
  answer(Array.from({ length: 30 }, () => ({ id: 2 })));
  await fetchRecords({ pageSize: 40 });
  await new Promise((resolve) => setTimeout(resolve));
  server.mockRejectedValue(new TypeError('Failed to fetch'));
  const { list, hasMore } = await fetchRecords();
  expect([list.length, list[0]?.id, hasMore]).toEqual([20, 2, true]);
});

test('an entry goes to the open book and tells whether the server knew it', async () => {
  const draft: RecordDraft = {
    type: 'expense',
    amount: 30,
    record_date: '2026-03-05',
    client_key: 'k',
  };
  answer({ id: 1 }, { idempotent: true });
  expect(await createRecord(draft)).toEqual({ id: 1, idempotent: true });
  // In the home book `scope` is undefined, which JSON leaves out.
  expect(sent()).toEqual({ ...draft, via: 'text_ai' });
  await setBook('shop');
  answer({ id: 2 });
  expect(await createRecord({ ...draft, via: 'manual' })).toEqual({ id: 2, idempotent: false });
  expect(sent()).toEqual({ ...draft, via: 'manual', scope: 'shop' });
});

test('a changed row is sent whole, with its amount as a number', async () => {
  answer(null);
  const row = { id: 4, type: 'expense', amount: '12.50', record_date: '2026-03-05', card_id: 3 };
  await updateRecordRow(row as LedgerRecord, { category_id: 8 });
  // `seen` has null because the row named no category.
  expect(sent()).toEqual({
    type: 'expense',
    amount: 12.5,
    record_date: '2026-03-05',
    remark: '',
    category_id: 8,
    account_id: null,
    to_account_id: null,
    card_id: 3,
    seen: { category_id: null },
  });
  const changed = () =>
    new Headers(server.mock.lastCall?.[1]?.headers).get('X-Changed')?.split(',');
  expect(changed()).toEqual(['category_id']);
  const abroad = { ...row, remark: '面', currency: 'USD', fx_rate: 7 } as LedgerRecord;
  // "12.50" counts as 12.5 and the remark is the same, so neither is named; the new rate takes the
  // unchanged currency along.
  await updateRecordRow(abroad, { amount: 12.5, remark: '面', currency: 'USD', fx_rate: 7.1 });
  expect(changed()).toEqual(['currency', 'fx_rate']);
});

test('an entry that is voided already counts as voided, other refusals do not', async () => {
  const refuse = (code: number) =>
    server.mockImplementation(async () => Response.json({ code, msg: '不行' }));
  // Code 400 is swallowed; a throw here would fail the test.
  refuse(400);
  await ensureVoided(1);
  refuse(404);
  await expect(ensureVoided(1)).rejects.toMatchObject({ code: 404 });
});
