import type { Database } from '../db/database.ts';
import { closeRequests } from '../reminders/requests.ts';
import { rebook } from './bookings.ts';
import { forgetRemark, indexRemark } from './search.ts';

/** What names a category of its family. */
const NAMES_CATEGORY = ['records', 'phrases', 'totals'];

/** Makes one ledger of two: all of the first family's goes to the second. */
export function mergeLedgers(db: Database, from: number, to: number) {
  const records = idsOf(db, 'SELECT id FROM records WHERE family_id = ?', from);
  for (const id of records) forgetRemark(db, id);

  for (const old of idsOf(db, 'SELECT id FROM categories WHERE family_id = ?', from)) {
    const counterpart = counterpartOf(db, old, to);
    for (const table of NAMES_CATEGORY) {
      db.run(
        `UPDATE ${table} SET category_id = ? WHERE family_id = ? AND category_id = ?`,
        counterpart,
        from,
        old,
      );
    }
  }
  mergeAccounts(db, from, to);
  for (const table of ['records', 'accounts']) {
    db.run(`UPDATE ${table} SET family_id = ? WHERE family_id = ?`, to, from);
  }
  db.run(
    `INSERT INTO totals (family_id, book, span, period, kind, category_id, amount, count)
     SELECT ?, book, span, period, kind, category_id, amount, count FROM totals WHERE family_id = ?
     ON CONFLICT DO UPDATE SET amount = amount + excluded.amount, count = count + excluded.count`,
    to,
    from,
  );
  db.run(
    `INSERT INTO owed (family_id, debtor_id, creditor_id, amount)
     SELECT ?, debtor_id, creditor_id, amount FROM owed WHERE family_id = ?
     ON CONFLICT DO UPDATE SET amount = amount + excluded.amount`,
    to,
    from,
  );
  for (const id of records) indexRemark(db, id);
}

/** Shared accounts of one name and type become one, with the money of both. */
function mergeAccounts(db: Database, from: number, to: number) {
  const twins = db.all<{ old: number; kept: number; balance: number }>(
    `SELECT old.id AS old, min(kept.id) AS kept, old.balance
       FROM accounts old JOIN accounts kept USING (name, type, visibility)
      WHERE old.family_id = ? AND kept.family_id = ? AND visibility = 'family'
        AND old.deleted_at IS NULL AND kept.deleted_at IS NULL
      GROUP BY old.id`,
    from,
    to,
  );
  for (const { old, kept, balance } of twins) {
    db.run('UPDATE accounts SET balance = balance + ? WHERE id = ?', balance, kept);
    for (const column of ['account_id', 'to_account_id']) {
      db.run(
        `UPDATE records SET ${column} = ? WHERE family_id = ? AND ${column} = ?`,
        kept,
        from,
        old,
      );
    }
    db.run('DELETE FROM accounts WHERE id = ?', old);
  }
}

/** Takes what only one user saw of a family's ledger into another family's. */
export function takePrivateLedger(db: Database, userId: number, from: number, to: number) {
  const mine = "family_id = ? AND user_id = ? AND visibility = 'private'";
  for (const column of ['account_id', 'to_account_id']) {
    // Where an entry and its account part ways, neither may touch the other any more.
    db.run(
      `UPDATE records SET ${column} = NULL
        WHERE family_id = ? AND ${column} IS NOT NULL
          AND (user_id = ? AND visibility = 'private')
              <> (${column} IN (SELECT id FROM accounts WHERE ${mine}))`,
      from,
      userId,
      from,
      userId,
    );
  }
  db.run(`UPDATE accounts SET family_id = ? WHERE ${mine}`, to, from, userId);
  const records = db.all<{ id: number; category_id: number | null }>(
    `SELECT id, category_id FROM records WHERE ${mine}`,
    from,
    userId,
  );
  for (const { id, category_id } of records) {
    const category = category_id === null ? null : counterpartOf(db, category_id, to);
    forgetRemark(db, id);
    rebook(db, id, () =>
      db.run(
        'UPDATE records SET family_id = ?, category_id = ?, for_user_id = NULL WHERE id = ?',
        to,
        category,
        id,
      ),
    );
    indexRemark(db, id);
  }
}

/** Books every entry that waits for another member, since there is none any more. */
export function bookWaiting(db: Database, familyId: number) {
  const waiting = "SELECT id FROM records WHERE family_id = ? AND confirm_status = 'pending'";
  for (const id of idsOf(db, waiting, familyId)) {
    rebook(db, id, () =>
      db.run("UPDATE records SET confirm_status = 'confirmed' WHERE id = ?", id),
    );
    closeRequests(db, id);
  }
}

/** The category of the same name and place in another family, made there when it has none. */
function counterpartOf(db: Database, categoryId: number, to: number): number | null {
  const category = db.get<{ book: string; type: string; name: string; parent_id: number | null }>(
    'SELECT book, type, name, parent_id FROM categories WHERE id = ?',
    categoryId,
  );
  if (!category) return null;
  const { book, type, name } = category;
  const parent = category.parent_id === null ? null : counterpartOf(db, category.parent_id, to);
  const known = db.get<{ id: number }>(
    `SELECT id FROM categories
      WHERE family_id = ? AND book = ? AND type = ? AND name = ? AND parent_id IS ?`,
    to,
    book,
    type,
    name,
    parent,
  );
  if (known) return known.id;
  return db.run(
    `INSERT INTO categories (family_id, book, type, parent_id, name, icon, is_system, sort_order)
     SELECT ?, book, type, ?, name, icon, is_system,
            (SELECT 1 + coalesce(max(sort_order), -1) FROM categories WHERE family_id = ?)
       FROM categories WHERE id = ?`,
    to,
    parent,
    to,
    categoryId,
  ).id;
}

function idsOf(db: Database, sql: string, familyId: number): number[] {
  return db.all<{ id: number }>(sql, familyId).map(({ id }) => id);
}
