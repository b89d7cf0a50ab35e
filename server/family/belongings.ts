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
