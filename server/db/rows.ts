import type { SQLInputValue } from 'node:sqlite';
import type { Database } from './database.ts';

/** Values by the names of their columns. Write each name out: what came from outside may hold others. */
type Values = Record<string, SQLInputValue>;

/** Adds a row and gives its id. */
export function insertRow(db: Database, table: string, row: Values): number {
  const columns = Object.keys(row);
  const marks = columns.map(() => '?').join(', ');
  return db.run(
    `INSERT INTO ${table} (${columns.join(', ')}) VALUES (${marks})`,
    ...Object.values(row),
  ).id;
}

/** Changes what is named of the row with an id. */
export function updateRow(db: Database, table: string, id: number, changes: Values) {
  const columns = Object.keys(changes).map((column) => `${column} = ?`);
  db.run(`UPDATE ${table} SET ${columns.join(', ')} WHERE id = ?`, ...Object.values(changes), id);
}
