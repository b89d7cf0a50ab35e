import type { Account, AccountFields } from '../../contract/ledger';
import { cachedRead, keptRead, lastRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';
import { keyValue } from '../core/store/keyValue';

export const fetchAccounts = () => keptRead('accounts', () => request('GET /accounts'));

/** The same, or without a connection what was read last: good for names, not for balances. */
export const knownAccounts = () => cachedRead('accounts', fetchAccounts);

/** Those that were there when they were read last, at once. */
export const lastAccounts = () => lastRead<Account[]>('accounts');

const sendNew = createSendOnce('POST /accounts');

/** Opens an account; one, though the user tries again after a lost answer. */
export const createAccount = (fields: AccountFields) =>
  sendNew({ type: 'cash', balance: 0, ...fields });

/**
 * Renames an account. Where it is no longer called `before`, as the user saw it, that is refused and the
 * refusal brings the account as it is now.
 */
export const renameAccount = (id: number, name: string, before: string) =>
  request('PUT /accounts/:id', { params: { id }, body: { name, seen: { name: before } } });

/** Sets what is in an account; `before` guards it as it does the name. */
export const setAccountBalance = (id: number, balance: number, before?: number) =>
  request('PATCH /accounts/:id/balance', {
    params: { id },
    body: { balance, balance_before: before },
  });

export const deleteAccount = (id: number) => request('DELETE /accounts/:id', { params: { id } });

/** The account that new entries are paid from unless the user says otherwise. */
export type DefaultAccount = Pick<Account, 'id' | 'name'>;

/** What an entry is paid with: an account or, where it says so, a credit card. */
export type PaidFrom = DefaultAccount & { kind?: 'account' | 'card' };

const DEFAULT = 'tbk.defaultAccount.v1';
const ASKED = 'tbk.defaultAccount.asked.v1';

const ignore = () => {};

/**
 * The default account of this phone, null when there is none. It belongs to the phone, not to the
 * user, so look for it in the account list before you rely on it.
 */
export async function loadDefaultAccount(): Promise<DefaultAccount | null> {
  try {
    const stored = JSON.parse((await keyValue.getItem(DEFAULT)) ?? 'null');
    const id = Number(stored?.id);
    return Number.isFinite(id) && stored.name ? { id, name: stored.name } : null;
  } catch {
    return null;
  }
}

/** Keeps the default for the entries to come; without room on the phone it is not kept. */
export async function saveDefaultAccount({ id, name }: DefaultAccount): Promise<void> {
  await keyValue.setItem(DEFAULT, JSON.stringify({ id, name })).catch(ignore);
}

export async function clearDefaultAccount(): Promise<void> {
  await keyValue.removeItem(DEFAULT).catch(ignore);
}

/** Whether the user has declined to choose a default; the question comes only once. */
export async function hasAskedAccount(): Promise<boolean> {
  return Boolean(await keyValue.getItem(ASKED).catch(() => null));
}

export async function markAccountAsked(): Promise<void> {
  await keyValue.setItem(ASKED, '1').catch(ignore);
}
