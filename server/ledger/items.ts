/*
 * Keeps the list of a household's things in one table. Amounts lie there in cents and are handed
 * out in yuan; `readItems` makes that change for the listing as well as for the item returned
 * after a write.
 */
import type { SQLInputValue } from 'node:sqlite';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { toCents, toYuan } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';

/** A thing the household keeps or uses up. */
interface Item {
  id: number;
  name: string;
  kind: 'asset' | 'consumable';
  qty: number | null;
  amount: number | null;
  note: string | null;
  createdAt: string;
}

/**
 * The condition becomes part of the SQL text, so callers pass fixed clauses and bind their values
 * through the question marks.
 */
function readItems(db: Database, condition: string, ...values: SQLInputValue[]): Item[] {
  return db
    .all<Item>(
      `SELECT id, name, kind, qty, amount, note, created_at AS createdAt
         FROM household_items WHERE ${condition} ORDER BY id DESC`,
      ...values,
    )
    .map((item) => ({ ...item, amount: item.amount === null ? null : toYuan(item.amount) }));
}

/** The household's things, latest first; `start` and `end` limit the days they were noted on. */
export function itemsOf(
  db: Database,
  familyId: number,
  { start = '0000', end = '9999' }: { start?: string; end?: string },
): Item[] {
  // Days compare as text, so the defaults '0000' and '9999' enclose any ordinary date. `date()`
  // cuts off the time, which keeps things noted late on the last day.
  return readItems(db, 'family_id = ? AND date(created_at) BETWEEN ? AND ?', familyId, start, end);
}

/** Notes a thing down. Under a key that is known it changes the one that was noted under it. */
export function addItem(
  db: Database,
  familyId: number,
  form: {
    name: string;
    kind: string;
    amount?: number | null;
    qty?: number | null;
    note?: string | null;
    client_key?: string;
  },
): Item | undefined {
  if (!form.name.trim()) throw new Refusal(400, '名字不能空着');
  const key = form.client_key ?? null;
  // The order must match the first five columns of both statements below. A quantity of 0 is kept,
  // while a blank note becomes null.
  const values = [
    form.name.trim(),
    form.kind === 'consumable' ? 'consumable' : 'asset',
    form.qty ?? null,
    typeof form.amount === 'number' ? toCents(form.amount) : null,
    form.note?.trim() || null,
  ];
  // In SQL nothing equals null, so without a key no row is found and a new one is added.
  const [known] = readItems(db, 'family_id = ? AND client_key = ?', familyId, key);
  if (known) {
    db.run(
      'UPDATE household_items SET name = ?, kind = ?, qty = ?, amount = ?, note = ? WHERE id = ?',
      ...values,
      known.id,
    );
    // Reads the row again, as the update leaves `created_at` at the time it was first noted.
    return readItems(db, 'id = ?', known.id)[0];
  }
  const { id } = db.run(
    `INSERT INTO household_items
       (name, kind, qty, amount, note, family_id, created_at, client_key)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?)`,
    ...values,
    familyId,
    wallTime(),
    key,
  );
  return readItems(db, 'id = ?', id)[0];
}

export function deleteItem(db: Database, familyId: number, id: number) {
  const { changes } = db.run(
    'DELETE FROM household_items WHERE id = ? AND family_id = ?',
    id,
    familyId,
  );
  // The family is part of the condition, so an id of another household ends here like one that
  // does not exist.
  if (changes === 0) throw new Refusal(404, '这件东西不在了');
}
