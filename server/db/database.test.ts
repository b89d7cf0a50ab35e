import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { expect, test } from 'vitest';
import { type Database, openDatabase } from './database.ts';
import { addToRow, insertNewRow, replaceRow } from './rows.ts';

test('what fails leaves nothing behind, and all else is on the disk once it has settled', async () => {
  const file = path.join(mkdtempSync(path.join(tmpdir(), 'tallybrook-')), 'a.db');
  const db = openDatabase(file);
  const add = (code: string) =>
    db.run('INSERT INTO families (invite_code, created_at) VALUES (?, ?)', code, '');
  const reader = openDatabase(file);
  const seen = () => reader.all<{ code: string }>('SELECT invite_code AS code FROM families');

  add('first');
  expect(() =>
    db.transaction(() => {
      add('half');
      add('first');
    }),
  ).toThrow();
  db.transaction(() => db.transaction(() => add('second')));
  expect(seen()).toEqual([]);
  await db.settled();
  expect(seen().map(({ code }) => code)).toEqual(['first', 'second']);

  add('third');
  db.close();
  expect(seen()).toHaveLength(3);
});

test('while another program writes, calls go on and writes wait for it', async () => {
  const file = path.join(mkdtempSync(path.join(tmpdir(), 'tallybrook-')), 'a.db');
  const db = openDatabase(file);
  const other = openDatabase(file);
  const write = (writer: Database, code: string) =>
    writer.transaction(() => {
      writer.run('INSERT INTO families (invite_code, created_at) VALUES (?, ?)', code, '');
    });
  const seen = () =>
    db.all<{ code: string }>('SELECT invite_code AS code FROM families ORDER BY id');

  write(other, 'theirs');
  const writing = db.whenFree(() => write(db, 'ours'));
  expect(seen()).toEqual([]);
  await other.settled();
  await writing;
  await db.settled();
  expect(seen().map(({ code }) => code)).toEqual(['theirs', 'ours']);
});

test('values find their places by name, and none may be missing', () => {
  const db = openDatabase(':memory:');
  const ask = (values: Record<string, string>) =>
    db.get("SELECT :a || :b || :a || ' 08:00' AS said", values)?.said;
  expect(ask({ b: 'B', a: 'A' })).toBe('ABA 08:00');
  expect(() => ask({ a: 'A', c: 'C' })).toThrow(':b');
  expect(() => db.get('SELECT ?', { a: 1 })).toThrow("'a'");
  expect(() => db.get('SELECT :a, ?', { a: 1 })).toThrow('without names');
});

test('a row that has its key already is left, replaced or added to', () => {
  const db = openDatabase(':memory:');
  const day = { day: '2026-03-01', vote: 'up' };
  const count = () => db.all('SELECT count FROM chat_votes');
  insertNewRow(db, 'chat_votes', { ...day, count: 2 });
  insertNewRow(db, 'chat_votes', { ...day, count: 7 });
  addToRow(db, 'chat_votes', day, { count: 3 });
  expect(count()).toEqual([{ count: 5 }]);
  replaceRow(db, 'chat_votes', { count: 1, ...day });
  expect(count()).toEqual([{ count: 1 }]);
});
