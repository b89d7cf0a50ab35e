import { mkdtempSync, readdirSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { expect, test } from 'vitest';
import { openDatabase } from '../db/database.ts';
import { gramsOf } from '../db/grams.ts';
import { refundRecord } from '../ledger/refunds.ts';
import { restoreRecord } from '../ledger/status.ts';
import { confirmDues } from './dues.ts';
import { groupSettlement } from './settlement.ts';

/** A database as it was while each share of a group was confirmed by itself, and nothing was spent by it. */
function openEarlier(rows: string) {
  const file = path.join(mkdtempSync(path.join(tmpdir(), 'tallybrook-')), 'a.db');
  const folder = path.join(import.meta.dirname, '../db/migrations');
  const old = new DatabaseSync(file);
  old.function('grams', (familyId, remark) => gramsOf(Number(familyId), String(remark)));
  old.exec('PRAGMA synchronous = OFF');
  old.exec('CREATE TABLE migrations (name TEXT PRIMARY KEY) STRICT');
  for (const name of readdirSync(folder).sort()) {
    if (name >= '0030') continue;
    old.exec(readFileSync(path.join(folder, name), 'utf8'));
    old.prepare('INSERT INTO migrations (name) VALUES (?)').run(name);
  }
  old.exec(rows);
  old.close();
  return openDatabase(file);
}

test('what was confirmed or said before stays as it is, and adds nothing to what was spent', async () => {
  const db = openEarlier(`
    INSERT INTO families (id, invite_code, created_at) VALUES (1, 'one', ''), (2, 'two', '');
    INSERT INTO users (id, family_id, username, nickname, role, created_at, joined_family_at)
      VALUES (1, 1, 'anna', '安娜', 'owner', '', ''), (2, 2, 'ben', '小本', 'owner', '', '');
    INSERT INTO records (id, family_id, user_id, book, type, amount, currency, value, record_date,
                         created_at, remark, visibility, confirm_status, group_id, own_share, voided_at)
      VALUES (1, 1, 1, 'home', 'expense', 400, 'CNY', 400, '2026-01-01', '', '', 'family', 'confirmed', 1, 200, NULL),
             (2, 1, 1, 'home', 'advance_back', 200, 'CNY', 200, '2026-01-02', '', '', 'family', 'confirmed', NULL, NULL, NULL),
             (3, 1, 1, 'home', 'advance_back', 200, 'CNY', 200, '2026-01-02', '', '', 'family', 'confirmed', NULL, NULL, '');
    INSERT INTO groups (id, name, status, invite_code, created_at) VALUES (1, '海边', 'open', 'sea', '');
    INSERT INTO group_people (id, group_id, user_id, is_founder) VALUES (1, 1, 1, 1), (2, 1, 2, 0);
    INSERT INTO group_entries (id, group_id, payer_id, record_id, value, net, record_date, remark, is_even, client_key)
      VALUES (1, 1, 1, 1, 400, 400, '2026-01-01', '', 1, 'a'),
             (2, 1, 1, NULL, 100, 100, '2026-01-01', '', 1, 'b'),
             (3, 1, 2, NULL, 60, 60, '2026-01-01', '', 1, 'c');
    INSERT INTO group_shares (entry_id, person_id, amount, said_paid)
      VALUES (1, 1, 200, 0), (1, 2, 200, 0), (2, 1, 50, 0), (2, 2, 50, 1), (3, 1, 30, 0), (3, 2, 30, 0);
    INSERT INTO group_receipts (entry_id, person_id, amount, record_id) VALUES (1, 2, 200, 2);
  `);
  const anna = { id: 1, familyId: 1, sessionId: 0 };
  const ben = { id: 2, familyId: 2, sessionId: 0 };
  expect(groupSettlement(db, anna, 1)).toMatchObject({
    transfers: [],
    dues: [
      { userId: 2, amount: 0.2, saidPaid: true, received: false },
      { userId: 2, amount: 2, saidPaid: true, received: true },
    ],
    myClaims: [],
  });
  expect(() => restoreRecord(db, anna, 3)).toThrow();

  refundRecord(db, anna, { refund_of: 1, amount: 2, record_date: '2026-01-03' });
  expect(groupSettlement(db, anna, 1).myClaims).toMatchObject([{ payeeUserId: 2, amount: 1 }]);
  await confirmDues(db, ben, 1, 1);
  expect(db.all('SELECT type, value, own_share FROM records WHERE family_id = 2')).toEqual([
    { type: 'refund', value: 100, own_share: 0 },
  ]);
  db.close();
});
