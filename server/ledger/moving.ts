import type { Database } from '../db/database.ts';
import { doPortion } from '../db/portion.ts';
import { insertRow, updateRow } from '../db/rows.ts';
import { closeRequests } from '../reminders/requests.ts';
import type { Services } from '../services.ts';
import { rebook } from './bookings.ts';
import { forgetRemark, indexRemark } from './search.ts';

/** Entries on their way from one family to another. */
interface Move {
  id: number;
  user_id: number;
  from_id: number;
  to_id: number;
  /** 0: only the private ones of the user. */
  takes_all: 0 | 1;
}

/** As many as are looked up at once. */
const AT_ONCE = 100;

/**
 * Takes the ledger of one family into another, or only what is private to a user. The first entries
 * are there at once, the latest before the others; `moveEntries` brings the rest.
 */
export function moveLedger(db: Database, move: Omit<Move, 'id'>) {
  const { user_id, from_id, to_id, takes_all } = move;
  if (takes_all) {
    takeAccounts(db, from_id, to_id);
    takeCategories(db, from_id, to_id);
  } else {
    takePrivateAccounts(db, user_id, from_id, to_id);
  }
  nameCounterparts(db, from_id, to_id);
  const id = insertRow(db, 'moves', { user_id, from_id, to_id, takes_all });
  moveSome(db, { ...move, id });
}

/** Whether entries of a user are still on their way. */
export const isMoving = (db: Database, userId: number): boolean =>
  db.get('SELECT 1 FROM moves WHERE user_id = ?', userId) !== undefined;

/** Moves some of the entries that are on their way and tells whether there may be more. */
export function moveEntries({ db }: Pick<Services, 'db'>): boolean {
  const move = db.get<Move>('SELECT * FROM moves ORDER BY id LIMIT 1');
  if (move) db.transaction(() => moveSome(db, move));
  return move !== undefined;
}

function moveSome(db: Database, { id, user_id, from_id, to_id, takes_all }: Move) {
  const entries = db.all<MovingEntry>(
    `SELECT id, category_id, account_id, to_account_id FROM records
      WHERE family_id = ? AND (? OR (visibility = 'private' AND user_id = ?))
      ORDER BY book DESC, record_date DESC, id DESC LIMIT ?`,
    from_id,
    takes_all,
    user_id,
    AT_ONCE,
  );
  const moved = doPortion(entries, (entry) => moveEntry(db, entry, to_id));
  if (moved < entries.length || moved === AT_ONCE) return;
  db.run('DELETE FROM moves WHERE id = ?', id);
  if (takes_all) db.run('DELETE FROM families WHERE id = ?', from_id);
}

/**
 * Gives people who have left a family the entries there on which their cards, debts and plans rest, as
 * private ones, so that the family can be deleted. Tells whether there may be others.
 */
export function handOverPayments(db: Database, familyId: number): boolean {
  const entries = db.all<MovingEntry & { home: number }>(
    `SELECT records.id, category_id, account_id, to_account_id, users.family_id AS home
       FROM records JOIN users ON users.id = user_id
      WHERE records.family_id = ? AND users.family_id <> records.family_id AND deleted_at IS NULL
        AND (card_id IS NOT NULL OR debt_id IS NOT NULL OR plan_id IS NOT NULL)
        AND voided_at IS NULL AND confirm_status = 'confirmed'
      LIMIT ?`,
    familyId,
    AT_ONCE,
  );
  doPortion(entries, ({ home, ...entry }) => {
    rebook(db, entry.id, () =>
      db.run("UPDATE records SET visibility = 'private' WHERE id = ?", entry.id),
    );
    moveEntry(db, entry, home);
  });
  return entries.length > 0;
}

interface MovingEntry {
  id: number;
  category_id: number | null;
  account_id: number | null;
  to_account_id: number | null;
}

function moveEntry(db: Database, { id, ...entry }: MovingEntry, to: number) {
  forgetRemark(db, id);
  // The accounts have been settled as a whole: what they hold stays as it is.
  updateRow(db, 'records', id, {
    account_id: counterpartIn(db, 'accounts', entry.account_id, to),
    to_account_id: counterpartIn(db, 'accounts', entry.to_account_id, to),
  });
  const category = categoryIn(db, entry.category_id, to);
  rebook(db, id, () => updateRow(db, 'records', id, { family_id: to, category_id: category }));
  indexRemark(db, id);
}

/** Moves all accounts. Shared ones of one name and type become one, with the money of both. */
function takeAccounts(db: Database, from: number, to: number) {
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
    db.run('UPDATE accounts SET became = ? WHERE id = ?', kept, old);
  }
  db.run('UPDATE accounts SET family_id = ? WHERE family_id = ? AND became IS NULL', to, from);
}

/** Moves a user's private accounts. The entries that stay behind may not touch them any more. */
function takePrivateAccounts(db: Database, userId: number, from: number, to: number) {
  const mine = "family_id = ? AND user_id = ? AND visibility = 'private'";
  if (!db.get(`SELECT 1 FROM accounts WHERE ${mine}`, from, userId)) return;
  for (const column of ['account_id', 'to_account_id']) {
    db.run(
      `UPDATE records SET ${column} = NULL
        WHERE family_id = ? AND NOT (user_id = ? AND visibility = 'private')
          AND ${column} IN (SELECT id FROM accounts WHERE ${mine})`,
      from,
      userId,
      from,
      userId,
    );
  }
  db.run(`UPDATE accounts SET family_id = ? WHERE ${mine}`, to, from, userId);
}

/**
 * Moves all categories. Those that the new family has at the same place become the one there, and so
 * do the ones under them.
 */
function takeCategories(db: Database, from: number, to: number) {
  // The top-level ones first: where the others stand depends on what these became.
  for (const level of ['old.parent_id IS NULL', 'old.parent_id IS NOT NULL']) {
    db.run(
      `UPDATE categories AS old SET became = kept.id
         FROM categories AS kept
        WHERE ${level} AND old.family_id = ? AND kept.family_id = ?
          AND kept.book = old.book AND kept.type = old.type AND kept.name = old.name
          AND coalesce(kept.parent_id, 0) = iif(old.parent_id IS NULL, 0,
                (SELECT became FROM categories AS top WHERE top.id = old.parent_id))`,
      from,
      to,
    );
  }
  db.run(
    `UPDATE categories
        SET family_id = ?1,
            parent_id = coalesce(
              (SELECT became FROM categories AS top WHERE top.id = categories.parent_id), parent_id),
            sort_order = sort_order + (
              SELECT 1 + coalesce(max(sort_order), -1) FROM categories WHERE family_id = ?1)
      WHERE family_id = ?2 AND became IS NULL`,
    to,
    from,
  );
}

/** What an account or a category is in a new family; null where the two have parted. */
function counterpartIn(
  db: Database,
  table: 'accounts' | 'categories',
  id: number | null,
  to: number,
): number | null {
  if (id === null) return null;
  const kept = db.get<{ id: number }>(
    `SELECT kept.id FROM ${table} old JOIN ${table} kept ON kept.id = coalesce(old.became, old.id)
      WHERE old.id = ? AND kept.family_id = ?`,
    id,
    to,
  );
  return kept?.id ?? null;
}

/** What rows of a family may name of its ledger. */
const NAMED = { category_id: 'categories', account_id: 'accounts' };

/** Lets all that has come along beside the entries name the ledger of its new family. */
function nameCounterparts(db: Database, from: number, to: number) {
  for (const [column, table] of Object.entries(NAMED)) {
    const naming = db.all<{ name: string }>(
      `SELECT tables.name FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns
        WHERE tables.type = 'table' AND tables.name NOT IN ('records', 'totals')
          AND columns.name IN ('family_id', ?)
        GROUP BY tables.name HAVING count(*) = 2`,
      column,
    );
    for (const { name } of naming) {
      db.run(
        `UPDATE ${name} SET ${column} = (SELECT became FROM ${table} WHERE id = ${name}.${column})
          WHERE family_id = ? AND ${column} IN (SELECT id FROM ${table} WHERE family_id = ?)`,
        to,
        from,
      );
    }
  }
}

/** The category of an entry in its new family, made there when only a private entry needs it. */
function categoryIn(db: Database, categoryId: number | null, to: number): number | null {
  const kept = counterpartIn(db, 'categories', categoryId, to);
  if (kept !== null || categoryId === null) return kept;
  const category = db.get<{ book: string; type: string; name: string; parent_id: number | null }>(
    'SELECT book, type, name, parent_id FROM categories WHERE id = ?',
    categoryId,
  );
  if (!category) return null;
  const { book, type, name } = category;
  const parent = categoryIn(db, category.parent_id, to);
  const known = db.get<{ id: number }>(
    `SELECT id FROM categories
      WHERE family_id = ? AND book = ? AND type = ? AND coalesce(parent_id, 0) = ? AND name = ?`,
    to,
    book,
    type,
    parent ?? 0,
    name,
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

/**
 * Books entries that wait for another member in families that have none any more, some at a time, and
 * tells whether there may be others.
 */
export function bookWaiting({ db }: Pick<Services, 'db'>): boolean {
  const waiting = db.all<{ id: number }>(
    `SELECT id FROM records
      WHERE confirm_status = 'pending'
        AND (SELECT count(*) FROM users WHERE users.family_id = records.family_id) = 1
      LIMIT ?`,
    AT_ONCE,
  );
  doPortion(waiting, ({ id }) =>
    db.transaction(() => {
      rebook(db, id, () =>
        db.run("UPDATE records SET confirm_status = 'confirmed' WHERE id = ?", id),
      );
      closeRequests(db, id);
    }),
  );
  return waiting.length > 0;
}
