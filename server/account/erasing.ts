import type { Database } from '../db/database.ts';
import { startPortion } from '../db/portion.ts';
import { belongingsOf } from '../family/belongings.ts';
import { handOverPayments } from '../ledger/moving.ts';
import type { Services } from '../services.ts';

/** Short, since it may go on for a minute and nobody waits for it. */
const PORTION_MS = 8;

/** Deletes some of what deleted accounts have left behind and tells whether there may be more. */
export function eraseAccounts({ db }: Pick<Services, 'db'>): boolean {
  // Entries may still be on their way into the family, or out of it to somebody who has left.
  const account = db.get<{ id: number; family_id: number }>(
    `SELECT id, family_id FROM users
      WHERE deleted_at IS NOT NULL
        AND NOT EXISTS (SELECT 1 FROM moves WHERE family_id IN (from_id, to_id))`,
  );
  if (!account) return false;
  const { id, family_id: familyId } = account;
  db.transaction(() => {
    if (handOverPayments(db, familyId)) return;
    const isOver = startPortion(PORTION_MS);
    for (const _ of eraseRows(db, 'families', familyId)) if (isOver()) return;
    for (const _ of eraseRows(db, 'users', id)) if (isOver()) return;
    db.run('DELETE FROM users WHERE id = ?', id);
    db.run('DELETE FROM families WHERE id = ?', familyId);
  });
  return true;
}

/** Deletes what belongs to a row of a table, with a pause after each thing. */
function* eraseRows(db: Database, owner: string, id: number) {
  for (const { name, column } of belongingsOf(db, owner)) {
    const key = keyOf(db, name);
    const eraseOne = `DELETE FROM ${name}
                       WHERE (${key}) = (SELECT ${key} FROM ${name} WHERE ${column} = ? LIMIT 1)`;
    while (db.run(eraseOne, id).changes > 0) yield;
  }
}

/** The columns that tell the rows of a table apart. */
function keyOf(db: Database, table: string): string {
  const columns = db.all<{ name: string }>(
    'SELECT name FROM pragma_table_info(?) WHERE pk > 0 ORDER BY pk',
    table,
  );
  return columns.map(({ name }) => name).join() || 'rowid';
}
