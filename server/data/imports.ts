import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { findInPortions } from '../db/portion.ts';
import { insertRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { wallTime } from '../values/clock.ts';

/** So long an import can be undone as a whole. */
const UNDO_MS = 24 * 60 * 60 * 1000;
/** What hasn't arrived by then was cut off and counts as failed. */
const ARRIVAL_MS = 10 * 60 * 1000;

const ago = (ms: number) => wallTime(new Date(Date.now() - ms));

export function beginImport(db: Database, user: User, fileName: string, rowTotal: number) {
  const id = insertRow(db, 'imports', {
    user_id: user.id,
    created_at: wallTime(),
    file_name: fileName,
    row_total: rowTotal,
  });
  return { batch_id: id };
}

/** Refuses an import that isn't the user's. */
function requireImport(db: Database, user: User, id: number): { revoked_at: string | null } {
  const found = db.get<{ revoked_at: string | null }>(
    'SELECT revoked_at FROM imports WHERE id = ? AND user_id = ?',
    id,
    user.id,
  );
  if (!found) throw new Refusal(404, '没有这次导入');
  return found;
}

/** Where a row of a bill belongs that is sent as an entry. */
interface Place {
  import_batch_id?: number;
  import_line_no?: number;
}

/**
 * Stores a row of a bill, if it is one, and notes for its import what came of it; `store` gives the entry
 * and whether it was there before. The first outcome of a line stays, unless that was a failure.
 */
export function asImported<T extends { id: number; known: boolean }>(
  db: Database,
  user: User,
  { import_batch_id: importId, import_line_no: line }: Place,
  store: () => T,
): T {
  if (!importId || !line) return store();
  if (requireImport(db, user, importId).revoked_at) throw new Refusal(400, '这次导入已经撤销了');
  const note = (result: 'ok' | 'dup' | 'fail', record_id: number | null) =>
    db.run(
      `INSERT INTO import_rows (import_id, line_no, result, record_id)
       VALUES (:import_id, :line, :result, :record_id)
       ON CONFLICT DO UPDATE SET result = excluded.result, record_id = excluded.record_id
        WHERE result = 'fail'`,
      { import_id: importId, line, result, record_id },
    );
  try {
    return db.transaction(() => {
      const stored = store();
      // What another import or the user has recorded isn't this one's to undo.
      if (stored.known) note('dup', null);
      else note('ok', stored.id);
      return stored;
    });
  } catch (error) {
    if (error instanceof Refusal) note('fail', null);
    throw error;
  }
}

/** A row of a bill in which the payment has a number, and its direction. */
interface NumberedRow {
  key: string;
  type: string | null;
}

/**
 * The entries that other members have imported of some payments and that the user sees, too. Of money that
 * went from one member to another both bills tell under one number, but each in its own direction.
 */
export function importedByOthers(db: Database, user: User, rows: readonly NumberedRow[]) {
  return db.all<{ id: number; key: string }>(
    `SELECT records.id, client_key AS key
       FROM json_each(:rows) AS line CROSS JOIN users CROSS JOIN records
         ON records.user_id = users.id AND client_key = line.value ->> 'key'
      WHERE users.family_id = :family_id AND users.id <> :user_id AND records.family_id = :family_id
        AND records.type = line.value ->> 'type' AND visibility = 'family' AND voided_at IS NULL`,
    { rows: JSON.stringify(rows), family_id: user.familyId, user_id: user.id },
  );
}

/**
 * Of the keys of a bill's rows, or of payments whose answer was lost, those that are recorded: sent again
 * they would store nothing more. A payment that another member has rejected would, a row of a bill would
 * not. Where a row comes with its type, that of another member counts as well.
 */
export async function knownKeys(
  db: Database,
  user: User,
  keys: readonly string[],
  types: readonly (string | null)[] = [],
) {
  const rows = keys.map((key, at) => ({ key, type: types[at] ?? null }));
  const known = await findInPortions(rows, KEYS_AT_ONCE, (some) => knownOf(db, user, some));
  return { known: [...new Set(known)] };
}

/** As many are looked up before others get their turn. */
const KEYS_AT_ONCE = 1000;

function knownOf(db: Database, user: User, rows: readonly NumberedRow[]): string[] {
  const known = db.all<{ client_key: string }>(
    `SELECT client_key FROM records
      WHERE user_id = :user_id AND family_id = :family_id AND voided_at IS NULL
        AND (confirm_status IS NOT 'rejected' OR client_key GLOB 'imp*')
        AND client_key IN (SELECT value FROM json_each(:keys))
     UNION
     SELECT entry.client_key FROM group_entries entry
       JOIN group_people me ON me.id = payer_id JOIN records ON records.id = record_id
      WHERE me.user_id = :user_id AND voided_at IS NULL
        AND entry.client_key IN (SELECT value FROM json_each(:keys))`,
    {
      user_id: user.id,
      family_id: user.familyId,
      keys: JSON.stringify(rows.map(({ key }) => key)),
    },
  );
  const others = importedByOthers(
    db,
    user,
    rows.filter(({ type }) => type),
  );
  return [...known.map(({ client_key }) => client_key), ...others.map(({ key }) => key)];
}

/** The latest imports of a user, newest first. */
export function recentImports(db: Database, user: User, limit: number) {
  return db
    .all<{
      id: number;
      created_at: string;
      revoked_at: string | null;
      row_total: number;
      row_ok: number;
      row_dup: number;
      row_fail: number;
    }>(
      `SELECT imports.id, created_at, revoked_at, row_total, count(*) FILTER (WHERE result = 'ok') AS row_ok,
              count(*) FILTER (WHERE result = 'dup') AS row_dup,
              count(*) FILTER (WHERE result = 'fail') AS row_fail
         FROM imports LEFT JOIN import_rows ON import_id = imports.id
        WHERE user_id = ? GROUP BY imports.id ORDER BY imports.id DESC LIMIT ?`,
      user.id,
      limit,
    )
    .map(({ revoked_at, ...batch }) => ({
      ...batch,
      row_fail:
        batch.created_at > ago(ARRIVAL_MS)
          ? batch.row_fail
          : batch.row_total - batch.row_ok - batch.row_dup,
      status: revoked_at ? 'revoked' : 'open',
      source: 'app',
      can_revoke: !revoked_at && batch.created_at > ago(UNDO_MS),
    }));
}

/** What became of the rows of an import; entries that the user has left behind in a family have no id. */
export function importRows(db: Database, user: User, id: number) {
  requireImport(db, user, id);
  const items = db.all<{ result: string; record_id: number | null }>(
    `SELECT result, records.id AS record_id FROM import_rows
       LEFT JOIN records ON records.id = record_id AND family_id = ?
      WHERE import_id = ? ORDER BY line_no`,
    user.familyId,
    id,
  );
  return { items };
}

/** Notes that all entries of an import were undone. */
export function closeImport(db: Database, user: User, id: number) {
  if (requireImport(db, user, id).revoked_at) return;
  db.run('UPDATE imports SET revoked_at = ? WHERE id = ?', wallTime(), id);
}
