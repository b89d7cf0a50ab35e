import type { DatabaseSync, SQLInputValue } from 'node:sqlite';

/** Values by their names: `{ day }` for the `:day` of a statement. */
export type Named = Record<string, SQLInputValue>;

/**
 * What a statement is given: values by name, or one or two in the order of their `?`. Of more, somebody
 * would swap two.
 */
export type Values = [] | [SQLInputValue] | [SQLInputValue, SQLInputValue] | [Named];

/**
 * Prepares a statement. It finds the values by their names itself: SQLite takes twice as long for it,
 * and NULL for one that is missing.
 */
export function prepare(connection: DatabaseSync, sql: string) {
  const names: string[] = [];
  const numbered = sql.replace(/:([a-z]\w*)/gi, (_, name: string) => {
    if (!names.includes(name)) names.push(name);
    return `?${names.indexOf(name) + 1}`;
  });
  // SQLite would take NULL for it.
  if (names.length > 0 && /\?(?!\d)/.test(numbered))
    throw new Error(`Values with and without names in ${sql}`);
  const statement = connection.prepare(numbered);

  function inOrder(values: Values): SQLInputValue[] {
    // Whoever names values that have no name here hears of it from SQLite.
    if (names.length === 0) return values as SQLInputValue[];
    const named = values[0] as Named;
    const ordered: SQLInputValue[] = [];
    for (const name of names) {
      const value = named[name];
      if (value === undefined) throw new Error(`No value for :${name} in ${sql}`);
      ordered.push(value);
    }
    return ordered;
  }

  return {
    get: (...values: Values) => statement.get(...inOrder(values)),
    all: (...values: Values) => statement.all(...inOrder(values)),
    run: (...values: Values) => statement.run(...inOrder(values)),
  };
}
