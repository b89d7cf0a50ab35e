import type { Database } from '../db/database.ts';

/**
 * The tables whose rows the database deletes together with their row of another table, and the
 * column that names it. Starting from `families` and `users`, all that is somebody's is found so.
 */
export function belongingsOf(db: Database, table: string) {
  return db.all<{ name: string; column: string }>(
    `SELECT tables.name, keys."from" AS column
       FROM sqlite_schema AS tables, pragma_foreign_key_list(tables.name) AS keys
      WHERE tables.type = 'table' AND keys."table" = ? AND keys.on_delete = 'CASCADE'`,
    table,
  );
}

/** Deletes what belongs to a row of a table, with a pause after each thing. */
export function* eraseRows(db: Database, owner: string, id: number) {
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
