/*
 * Checks which account a new entry opens with, and whether the user is to be asked for a usual
 * one. The list of accounts is faked, while the stored default and the mark for having asked go
 * through the real functions. Clearing the key-value store before each test keeps one test's
 * default out of the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { keyValue } from '../../core/store/keyValue';
import {
  type Account,
  fetchAccounts,
  loadDefaultAccount,
  markAccountAsked,
  saveDefaultAccount,
} from '../../ledger/accounts';
import { openingAccount } from './openingAccount';

vi.mock('../../ledger/accounts', async (original) => ({
  ...(await original<object>()),
  fetchAccounts: vi.fn(),
}));

const wechat = { id: 1, name: '微信零钱' };
const huabei = { id: 2, name: '花呗' };
const asAccounts = (...accounts: object[]) => accounts as Account[];

beforeEach(async () => {
  await keyValue.clear();
  vi.mocked(fetchAccounts)
    .mockReset()
    .mockResolvedValue(asAccounts(wechat, huabei, { id: 3, name: '信用卡' }));
});

test('an account that the sentence names goes before the default', async () => {
  await saveDefaultAccount(huabei);
  expect(await openingAccount(' 微信 ', '用花呗付的')).toEqual({ account: wechat, ask: false });
  expect(await openingAccount('', '午饭')).toEqual({ account: huabei, ask: false });
  await saveDefaultAccount(wechat);
  expect((await openingAccount('', '用花呗付的')).account).toEqual(huabei);
  // The sentence names two of the accounts, so the default stands.
  expect((await openingAccount('', '用花呗还信用卡')).account).toEqual(wechat);
});

test('without a connection the default is trusted and the sentence ignored', async () => {
  // With no list there is nothing to match the hint 花呗 against, and the default cannot be called
  // gone.
  vi.mocked(fetchAccounts).mockRejectedValue(new Error('offline'));
  await saveDefaultAccount(wechat);
  expect(await openingAccount('花呗', '')).toEqual({ account: wechat, ask: false });
});

test('the user is asked while there is no account, once, and again when the default is gone', async () => {
  expect(await openingAccount('', '午饭')).toEqual({ account: null, ask: true });
  expect(fetchAccounts).not.toHaveBeenCalled();
  await markAccountAsked();
  expect(await openingAccount('', '午饭')).toEqual({ account: null, ask: false });

  // The list holds the ids 1, 2 and 3, so 404 counts as gone: the default is cleared and the
  // question returns although it was marked as asked.
  await saveDefaultAccount({ id: 404, name: '旧卡' });
  expect(await openingAccount('', '午饭')).toEqual({ account: null, ask: true });
  expect(await loadDefaultAccount()).toBeNull();
});
