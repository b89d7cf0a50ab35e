import { isClash } from '../../src/core/joined.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { requireRoom } from '../db/room.ts';
import { insertRow } from '../db/rows.ts';
import { requireOwner } from '../family/families.ts';
import { clash } from '../http/clashes.ts';
import { Refusal } from '../http/refusal.ts';
import { moneyText, toCents, toYuan } from '../values/cents.ts';
import { addDays, wallDay, wallTime } from '../values/clock.ts';

export const ACCOUNT_TYPES = [
  { value: 'cash', label: '现金' },
  { value: 'card', label: '银行卡/信用卡' },
  { value: 'debt', label: '借款' },
  { value: 'other', label: '其他' },
];

interface Account {
  id: number;
  name: string;
  type: string;
  balance: number;
  visibility: 'family' | 'private';
}

/** The accounts a user sees: the family's shared ones and their own private ones. */
export function accountsOf(db: Database, user: User): Account[] {
  return db
    .all<Account>(
      `SELECT id, name, type, balance, visibility FROM accounts
        WHERE family_id = ? AND deleted_at IS NULL AND (visibility = 'family' OR user_id = ?)
        ORDER BY id`,
      user.familyId,
      user.id,
    )
    .map((account) => ({ ...account, balance: toYuan(account.balance) }));
}

/** The id itself when the user may use that account now, else null. */
export function reachableAccount(db: Database, user: User, id: number | null): number | null {
  if (id === null) return null;
  const account = db.get<{ id: number }>(
    `SELECT id FROM accounts
      WHERE id = :id AND family_id = :family_id AND deleted_at IS NULL
        AND (visibility = 'family' OR user_id = :user_id)`,
    { id, family_id: user.familyId, user_id: user.id },
  );
  return account?.id ?? null;
}

const USUAL_DAYS = 90;

/** The account that a member has used most of late, as far as the user sees that. */
export function usualAccount(db: Database, user: User, memberId: number): number | null {
  const usual = db.get<{ id: number }>(
    `SELECT accounts.id FROM records entry JOIN accounts ON accounts.id = account_id
      WHERE entry.family_id = :family_id AND book = 'home' AND record_date > :since
        AND entry.user_id = :member_id AND entry.type IN ('expense', 'income')
        AND (entry.visibility = 'family' OR entry.user_id = :user_id)
        AND (accounts.visibility = 'family' OR accounts.user_id = :user_id)
        AND voided_at IS NULL AND deleted_at IS NULL
      GROUP BY accounts.id ORDER BY count(*) DESC, max(record_date) DESC LIMIT 1`,
    {
      family_id: user.familyId,
      since: addDays(wallDay(), -USUAL_DAYS),
      member_id: memberId,
      user_id: user.id,
    },
  );
  return usual?.id ?? null;
}

function requireAccount(db: Database, user: User, id: number): Account {
  const account = accountsOf(db, user).find((known) => known.id === id);
  if (!account) throw new Refusal(404, '没有这个账户');
  return account;
}

/** Names and ends of shared accounts are the family owner's to decide. */
function requireOwnAccount(db: Database, user: User, id: number) {
  const account = requireAccount(db, user, id);
  if (account.visibility === 'family') requireOwner(db, user);
  return account;
}

function nameOf(name: string): string {
  if (!name.trim()) throw new Refusal(400, '账户名字不能空着');
  return name.trim();
}

export function addAccount(
  db: Database,
  user: User,
  form: { name: string; type?: string; balance?: number; visibility?: 'family' | 'private' },
): Account {
  const { type = 'cash', balance = 0, visibility = 'family' } = form;
  if (!ACCOUNT_TYPES.some(({ value }) => value === type)) throw new Refusal(400, '没有这种账户');
  requireRoom(db, 'accounts', user.familyId);
  const id = insertRow(db, 'accounts', {
    family_id: user.familyId,
    user_id: user.id,
    name: nameOf(form.name),
    type,
    balance: toCents(balance),
    visibility,
  });
  return requireAccount(db, user, id);
}

/** Renames an account, unless somebody else has done that since its name was `seen`. */
export function renameAccount(db: Database, user: User, id: number, name: string, seen?: string) {
  const account = requireOwnAccount(db, user, id);
  if (seen !== undefined && isClash(seen, nameOf(name), account.name)) {
    throw clash('这个账户', [`「${account.name}」`], account);
  }
  db.run('UPDATE accounts SET name = ? WHERE id = ?', nameOf(name), id);
}

/**
 * Sets what is in an account. `seen` is the balance that the user saw: where an entry or somebody else
 * has moved it since, they look at the new one first.
 */
export function setBalance(
  db: Database,
  user: User,
  id: number,
  balance: number,
  seen?: number,
): Account {
  const account = requireAccount(db, user, id);
  const now = account.balance;
  if (seen !== undefined && isClash(seen, balance, now)) {
    const text = moneyText(toCents(now));
    throw new Refusal(409, `余额刚变过，现在是 ${text}。再存一次就按你的来`, account);
  }
  db.run('UPDATE accounts SET balance = ? WHERE id = ?', toCents(balance), id);
  return requireAccount(db, user, id);
}

/** Closes an account; entries that were paid from it go on naming it. */
export function deleteAccount(db: Database, user: User, id: number) {
  requireOwnAccount(db, user, id);
  db.run('UPDATE accounts SET deleted_at = ? WHERE id = ?', wallTime(), id);
}
