import type { Database } from './database.ts';
import type { Named } from './statement.ts';

/*
 * Writes of one row, with its values by the names of their columns. Write each name out: what came
 * from outside may hold others.
 */

/** Adds a row and gives its id. */
export function insertRow(db: Database, table: string, row: Named): number {
  return db.run(insertion('INSERT', table, row), row).id;
}

/** Adds a row unless its key is taken. */
export function insertNewRow(db: Database, table: string, row: Named) {
  const sql = written(['new', table, ...Object.keys(row)], () => {
    return `${insertion('INSERT', table, row)} ON CONFLICT DO NOTHING`;
  });
  db.run(sql, row);
}

/** Adds a row, in the place of the one that has its key. */
export function replaceRow(db: Database, table: string, row: Named) {
  db.run(insertion('INSERT OR REPLACE', table, row), row);
}

/** Adds to the counts of the row with a key, which begin at 0. */
export function addToRow(db: Database, table: string, key: Named, counts: Record<string, number>) {
  const row = { ...key, ...counts };
  const columns = Object.keys(counts);
  const sql = written(['add', table, ...Object.keys(key), 'to', ...columns], () => {
    const sums = columns.map((column) => `${column} = ${column} + excluded.${column}`);
    return `${insertion('INSERT', table, row)} ON CONFLICT DO UPDATE SET ${sums.join(', ')}`;
  });
  db.run(sql, row);
}

/** Changes what is named of the row with an id. */
export function updateRow(db: Database, table: string, id: number, changes: Named) {
  const columns = Object.keys(changes);
  const sql = written(['update', table, ...columns], () => {
    const values = columns.map((column) => `${column} = :${column}`);
    return `UPDATE ${table} SET ${values.join(', ')} WHERE id = :id`;
  });
  db.run(sql, { ...changes, id });
}

function insertion(verb: string, table: string, row: Named): string {
  const columns = Object.keys(row);
  return written([verb, table, ...columns], () => {
    return `${verb} INTO ${table} (${columns.join(', ')}) VALUES (:${columns.join(', :')})`;
  });
}

interface Place {
  sql?: string;
  next: Map<string, Place>;
}

const start: Place = { next: new Map() };

/** The statement that some words stand for. To write it anew for each row would take a tenth of a save. */
function written(words: string[], write: () => string): string {
  let place = start;
  for (const word of words) {
    let next = place.next.get(word);
    if (!next) {
      next = { next: new Map() };
      place.next.set(word, next);
    }
    place = next;
  }
  place.sql ??= write();
  return place.sql;
}
