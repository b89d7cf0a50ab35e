/*
 * Stores what a deletion removed, as counts in JSON with a time and a text on its scope, and reads
 * it back by number. No user is stored with a receipt or asked for when it is read.
 */
import { randomBytes } from 'node:crypto';
import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { wallTime } from '../values/clock.ts';

const BACKUP_POLICY = '服务器的备份最晚 30 天后过期，过期后里面也不再有这些内容。';

/** Keeps proof of what was deleted for good and gives its number, which is all one needs to read it. */
export function giveReceipt(
  db: Database,
  scopeText: string,
  deleted: Record<string, number>,
): string {
  // 18 random bytes give 24 characters without padding, which fit into a URL path as they are.
  const number = randomBytes(18).toString('base64url');
  insertRow(db, 'receipts', {
    number,
    deleted_at: wallTime(),
    scope_text: scopeText,
    deleted: JSON.stringify(deleted),
  });
  return number;
}

export function readReceipt(db: Database, number: string) {
  const receipt = db.get<{ deleted_at: string; scope_text: string; deleted: string }>(
    'SELECT deleted_at, scope_text, deleted FROM receipts WHERE number = ?',
    number,
  );
  if (!receipt) throw new Refusal(404, '没有这个回执编号，请再核对一下');
  // `deleted` must follow the spread, to replace the stored JSON text.
  return {
    ...receipt,
    deleted: JSON.parse(receipt.deleted) as Record<string, number>,
    backup_policy: BACKUP_POLICY,
    cannot_verify: [],
  };
}
