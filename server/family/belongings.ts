import type { Database } from '../db/database.ts';

/**
 * The tables whose rows the database deletes together with their row of another table, or lets forget it,
 * and the column that names it. Starting from `families` and `users`, all that is somebody's is found so.
 */
export function belongingsOf(
  db: Database,
  table: string,
  onDelete: 'CASCADE' | 'SET NULL' = 'CASCADE',
) {
  return db.all<{ name: string; column: string }>(
    `SELECT tables.name, keys."from" AS column
       FROM sqlite_schema AS tables, pragma_foreign_key_list(tables.name) AS keys
      WHERE tables.type = 'table' AND keys."table" = ? AND keys.on_delete = ?`,
    table,
    onDelete,
  );
}

/**
 * Deletes what belongs to a row of a table and lets all else forget it, with a pause after each thing, so
 * that the row itself is then deleted in a moment.
 */
export function* eraseRows(db: Database, owner: string, id: number) {
  for (const { name, column } of belongingsOf(db, owner)) {
    yield* changeEach(db, name, column, id, `DELETE FROM ${name}`);
  }
  for (const { name, column } of belongingsOf(db, owner, 'SET NULL')) {
    yield* changeEach(db, name, column, id, `UPDATE ${name} SET ${column} = NULL`);
  }
}

/** Makes a change to one row after the other that names something, until none does any more. */
function* changeEach(db: Database, table: string, column: string, id: number, change: string) {
  const key = keyOf(db, table);
  const changeOne = `${change}
                      WHERE (${key}) = (SELECT ${key} FROM ${table} WHERE ${column} = ? LIMIT 1)`;
  while (db.run(changeOne, id).changes > 0) yield;
}

/** The columns that tell the rows of a table apart. */
function keyOf(db: Database, table: string): string {
  const columns = db.all<{ name: string }>(
    'SELECT name FROM pragma_table_info(?) WHERE pk > 0 ORDER BY pk',
    table,
  );
  return columns.map(({ name }) => name).join() || 'rowid';
}
