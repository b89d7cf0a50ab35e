import type { Database } from '../db/database.ts';
import { doPortion } from '../db/portion.ts';
import { updateRow } from '../db/rows.ts';
import { closeRequests } from '../reminders/requests.ts';
import type { Services } from '../services.ts';
import { rebook } from './bookings.ts';
import { forgetRemark, indexRemark } from './search.ts';

/** What is on its way from one family to another; its statements name these values. */
export type Move = {
  id: number;
  user_id: number;
  from_id: number;
  to_id: number;
  /** 0: only what is the user's own. */
  takes_all: 0 | 1;
};

/** As many as are looked up at once. */
const AT_ONCE = 100;

/** Moves what entries name: all accounts and categories, or only the private accounts of the user. */
export function moveAccounts(db: Database, move: Move) {
  if (move.takes_all) {
    takeAccounts(db, move);
    takeCategories(db, move);
  } else {
    db.run(
      `UPDATE accounts SET family_id = :to_id
        WHERE family_id = :from_id AND user_id = :user_id AND visibility = 'private'`,
      move,
    );
  }
}

/** Moves the entries, or only the private ones of the user, the latest first; with a pause after each. */
export function* moveEntries(db: Database, move: Move) {
  const own = move.takes_all ? 'TRUE' : "visibility = 'private' AND user_id = :user_id";
  for (;;) {
    const entries = db.all<MovingEntry>(
      `SELECT id, category_id, account_id, to_account_id FROM records
        WHERE family_id = :from_id AND ${own}
        ORDER BY book DESC, record_date DESC, id DESC LIMIT ${AT_ONCE}`,
      move,
    );
    if (entries.length === 0) return;
    for (const entry of entries) {
      moveEntry(db, entry, move.to_id);
      yield;
    }
  }
}

/** Whether an entry is still on its way to its author from the family in which they lived before. */
export const isOnItsWay = (db: Database, id: number): boolean =>
  db.get(
    `SELECT 1 FROM records JOIN moves ON moves.user_id = records.user_id AND from_id = family_id
      WHERE records.id = ? AND (takes_all OR visibility = 'private')`,
    id,
  ) !== undefined;

/**
 * Lets the entries that stay behind touch the private accounts of who has left no more, with a pause now
 * and then.
 */
export function* releaseAccounts(db: Database, move: Move) {
  for (const column of ['account_id', 'to_account_id']) {
    const release = `
      UPDATE records SET ${column} = NULL
       WHERE id IN (SELECT records.id FROM accounts CROSS JOIN records ON ${column} = accounts.id
                     WHERE accounts.family_id = :to_id AND accounts.user_id = :user_id
                       AND accounts.visibility = 'private'
                       AND records.family_id = :from_id AND records.visibility = 'family'
                     LIMIT ${AT_ONCE})`;
    while (db.run(release, move).changes > 0) yield;
  }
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
function takeAccounts(db: Database, move: Move) {
  const shared = "visibility = 'family' AND deleted_at IS NULL";
  db.run(
    `UPDATE accounts AS old SET became = kept.id
       FROM (SELECT min(id) AS id, name, type FROM accounts
              WHERE family_id = :to_id AND ${shared} GROUP BY name, type) AS kept
      WHERE family_id = :from_id AND ${shared} AND old.name = kept.name AND old.type = kept.type`,
    move,
  );
  db.run(
    `UPDATE accounts AS kept SET balance = kept.balance + old.balance
       FROM (SELECT became, sum(balance) AS balance FROM accounts
              WHERE family_id = :from_id AND became IS NOT NULL GROUP BY became) AS old
      WHERE kept.id = old.became`,
    move,
  );
  db.run(
    'UPDATE accounts SET family_id = :to_id WHERE family_id = :from_id AND became IS NULL',
    move,
  );
}

/**
 * Moves all categories. Those that the new family has at the same place become the one there, and so
 * do the ones under them.
 */
function takeCategories(db: Database, move: Move) {
  // The top-level ones first: where the others stand depends on what these became.
  for (const level of ['old.parent_id IS NULL', 'old.parent_id IS NOT NULL']) {
    db.run(
      `UPDATE categories AS old SET became = kept.id
         FROM categories AS kept
        WHERE ${level} AND old.family_id = :from_id AND kept.family_id = :to_id
          AND kept.book = old.book AND kept.type = old.type AND kept.name = old.name
          AND coalesce(kept.parent_id, 0) = iif(old.parent_id IS NULL, 0,
                (SELECT became FROM categories AS top WHERE top.id = old.parent_id))`,
      move,
    );
  }
  db.run(
    `UPDATE categories
        SET family_id = :to_id,
            parent_id = coalesce(
              (SELECT became FROM categories AS top WHERE top.id = categories.parent_id), parent_id),
            sort_order = sort_order + (
              SELECT 1 + coalesce(max(sort_order), -1) FROM categories WHERE family_id = :to_id)
      WHERE family_id = :from_id AND became IS NULL`,
    move,
  );
}

type Named = 'accounts' | 'categories';

/** What the account or category with an id is in the family `:to_id`; null where the two have parted. */
const counterpart = (table: Named, id: string) => `
  (SELECT kept.id FROM ${table} old JOIN ${table} kept ON kept.id = coalesce(old.became, old.id)
    WHERE old.id = ${id} AND kept.family_id = :to_id)`;

function counterpartIn(db: Database, table: Named, id: number | null, to: number): number | null {
  if (id === null) return null;
  const sql = `SELECT ${counterpart(table, ':id')} AS id`;
  return db.get<{ id: number | null }>(sql, { id, to_id: to })?.id ?? null;
}

/** What rows of a family may name of its ledger. */
const NAMED: Record<string, Named> = { category_id: 'categories', account_id: 'accounts' };

/** What has to change in rows of a table so that they name the ledger of the family `:to_id`. */
export const ledgerNamesIn = (db: Database, table: string): string[] =>
  db.all<{ name: string }>('SELECT name FROM pragma_table_info(?)', table).flatMap(({ name }) => {
    const named = NAMED[name];
    return named ? `${name} = ${counterpart(named, name)}` : [];
  });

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
      WHERE family_id = :to AND book = :book AND type = :type
        AND coalesce(parent_id, 0) = :parent AND name = :name`,
    { to, book, type, parent: parent ?? 0, name },
  );
  if (known) return known.id;
  return db.run(
    `INSERT INTO categories (family_id, book, type, parent_id, name, icon, is_system, sort_order)
     SELECT :to, book, type, :parent, name, icon, is_system,
            (SELECT 1 + coalesce(max(sort_order), -1) FROM categories WHERE family_id = :to)
       FROM categories WHERE id = :category_id`,
    { to, parent, category_id: categoryId },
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
