import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';

export type Row = Record<string, unknown>;

/** The embedded database. Values are always bound, never written into the SQL. */
export interface Database {
  /** The first row, or undefined. */
  get: <T = Row>(sql: string, ...values: SQLInputValue[]) => T | undefined;
  all: <T = Row>(sql: string, ...values: SQLInputValue[]) => T[];
  /** Runs a write; gives the id of an inserted row and the number of rows changed. */
  run: (sql: string, ...values: SQLInputValue[]) => { id: number; changes: number };
  /** All of the work or none of it; inside another transaction it is part of that one. */
  transaction: <T>(work: () => T) => T;
  close: () => void;
}

/** Opens the database file (":memory:" for a fleeting one) and brings its schema up to date. */
export function openDatabase(file: string): Database {
  const connection = new DatabaseSync(file);
  // FULL makes each commit durable before it is answered for.
  connection.exec(`
    PRAGMA journal_mode = WAL;
    PRAGMA synchronous = FULL;
    PRAGMA foreign_keys = ON;
    PRAGMA busy_timeout = 5000;
    PRAGMA cache_size = -65536;
  `);
  const statements = new Map<string, StatementSync>();
  let inTransaction = false;

  function prepared(sql: string): StatementSync {
    let statement = statements.get(sql);
    if (!statement) {
      statement = connection.prepare(sql);
      statements.set(sql, statement);
    }
    return statement;
  }

  function transaction<T>(work: () => T): T {
    if (inTransaction) return work();
    connection.exec('BEGIN IMMEDIATE');
    inTransaction = true;
    try {
      const result = work();
      connection.exec('COMMIT');
      return result;
    } catch (error) {
      connection.exec('ROLLBACK');
      throw error;
    } finally {
      inTransaction = false;
    }
  }

  const database: Database = {
    get: <T>(sql: string, ...values: SQLInputValue[]) => prepared(sql).get(...values) as T,
    all: <T>(sql: string, ...values: SQLInputValue[]) => prepared(sql).all(...values) as T[],
    run(sql, ...values) {
      const { lastInsertRowid, changes } = prepared(sql).run(...values);
      return { id: Number(lastInsertRowid), changes: Number(changes) };
    },
    transaction,
    close: () => connection.close(),
  };
  migrate(connection, database);
  return database;
}

/** Runs the files of migrations/ that this database has not seen, in the order of their names. */
function migrate(connection: DatabaseSync, database: Database) {
  connection.exec('CREATE TABLE IF NOT EXISTS migrations (name TEXT PRIMARY KEY) STRICT');
  const done = new Set(
    database.all<{ name: string }>('SELECT name FROM migrations').map((r) => r.name),
  );
  const folder = path.join(import.meta.dirname, 'migrations');
  for (const name of readdirSync(folder).sort()) {
    if (done.has(name)) continue;
    database.transaction(() => {
      connection.exec(readFileSync(path.join(folder, name), 'utf8'));
      database.run('INSERT INTO migrations (name) VALUES (?)', name);
    });
  }
}
