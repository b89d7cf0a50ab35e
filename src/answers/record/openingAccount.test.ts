/*
 * Checks which account an entry opens with and when the user is asked for one. The stored default
 * and the mark of having asked go through the real account helpers and the key-value store, while
 * the family's list is a mock that a test can swap or make fail.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Account } from '../../../contract/ledger';
import { keyValue } from '../../core/store/keyValue';
import {
  knownAccounts,
  loadDefaultAccount,
  markAccountAsked,
  saveDefaultAccount,
} from '../../ledger/accounts';
import { openingAccount } from './openingAccount';

vi.mock('../../ledger/accounts', async (original) => ({
  ...(await original<object>()),
  knownAccounts: vi.fn(),
}));

const wechat = { id: 1, name: '微信零钱' };
const huabei = { id: 2, name: '花呗' };
const asAccounts = (...accounts: object[]) => accounts as Account[];

// Both the default and the asked mark outlive a test, so without the clearing one case would
// decide the next.
beforeEach(async () => {
  await keyValue.clear();
  vi.mocked(knownAccounts)
    .mockReset()
    .mockResolvedValue(asAccounts(wechat, huabei, { id: 3, name: '信用卡' }));
});

/**
 * What an untroubled lookup returns besides its account; tests override the fields that differ.
 */
const found = { choices: [], missing: null, sure: true, ask: false };

test('an account that the sentence names goes before the default', async () => {
  await saveDefaultAccount(huabei);
  const spoken = await openingAccount(' 微信 ', '用花呗付的');
  expect(spoken).toEqual({ ...found, account: wechat });
  expect(await openingAccount('', '午饭')).toEqual({ ...found, account: huabei });
  await saveDefaultAccount(wechat);
  expect((await openingAccount('', '用花呗付的')).account).toEqual(huabei);
  // This sentence contains 花呗 as well, yet the entry opens with the default.
  expect((await openingAccount('', '用花呗还信用卡')).account).toEqual(wechat);
});

test.each([
  ['as it is missing', '支付宝', async () => asAccounts(wechat)],
  ['as nothing is known of it', null, () => Promise.reject(new Error('offline'))],
])(
  'the default never stands in for another account that was named, %s',
  async (_, missing, accounts) => {
    vi.mocked(knownAccounts).mockImplementation(accounts);
    await saveDefaultAccount(wechat);
    // With a list at hand 支付宝 is missing for sure; with the lookup rejected, missing is null and
    // sure is false. The account is null both times.
    expect(await openingAccount('支付宝', '')).toEqual({
      ...found,
      account: null,
      missing,
      sure: missing !== null,
    });
    // Offline, the stored default is the one known account, and 微信 still fits its name.
    expect(await openingAccount('微信', '')).toEqual({ ...found, account: wechat });
    // Bought, not paid with.
    expect(await openingAccount('', '买基金')).toEqual({ ...found, account: wechat });
  },
);

test('the user is asked while there is no account, once, and again for one that is named or gone', async () => {
  const none = { account: null, choices: [], missing: null, sure: true };
  expect(await openingAccount('', '午饭')).toEqual({ ...none, ask: true });
  // With neither a default nor a named account there is nothing to look up.
  expect(knownAccounts).not.toHaveBeenCalled();
  await markAccountAsked();
  expect(await openingAccount('', '午饭')).toEqual({ ...none, ask: false });
  expect(await openingAccount('支付宝', '买鞋')).toMatchObject({ missing: '支付宝', ask: true });

  // No listed account has the id 404, so the default is forgotten and the question returns
  // although it was marked as asked.
  await saveDefaultAccount({ id: 404, name: '旧卡' });
  expect(await openingAccount('', '午饭')).toEqual({ ...none, ask: true });
  expect(await loadDefaultAccount()).toBeNull();
});
