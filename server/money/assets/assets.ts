/*
 * Keeps a household's things in the assets table: lists them by day, notes them down or changes
 * them, and deletes them. Reads share one query helper that turns stored cents into yuan, while
 * writes turn yuan into cents first. Adding ends by reading the row back through that helper, so
 * its answer has the same form as a listing.
 */
import type { Asset, NewAsset } from '../../../contract/money.ts';
import type { Database } from '../../db/database.ts';
import { MOST_LISTED, requireRoom } from '../../db/room.ts';
import { insertRow, updateRow } from '../../db/rows.ts';
import type { Named } from '../../db/statement.ts';
import { Refusal } from '../../http/refusal.ts';
import { toCents, toYuan } from '../../values/cents.ts';
import { wallTime } from '../../values/clock.ts';

/**
 * `condition` becomes part of the SQL as it stands, so it has to be fixed text; whatever varies is
 * bound through `values`.
 */
function readAssets(db: Database, condition: string, values: Named): Asset[] {
  return db
    .all<Asset>(
      `SELECT id, name, kind, qty, amount, note, created_at AS createdAt
         FROM assets WHERE ${condition} ORDER BY id DESC`,
      values,
    )
    .map((asset) => ({ ...asset, amount: asset.amount === null ? null : toYuan(asset.amount) }));
}

/** The household's things, latest first; `start` and `end` limit the days they were noted on. */
export function assetsOf(
  db: Database,
  familyId: number,
  { start = '0000', end = '9999' }: { start?: string; end?: string },
): Asset[] {
  // Days compare as text, both ends included, so '0000' and '9999' leave that side open.
  return readAssets(db, 'family_id = :family_id AND date(created_at) BETWEEN :start AND :end', {
    family_id: familyId,
    start,
    end,
  });
}

/** Notes a thing down. Under a key that is known it changes the one that was noted under it. */
export function addAsset(
  db: Database,
  familyId: number,
  form: Omit<NewAsset, 'kind'> & { kind: string },
): Asset {
  if (!form.name.trim()) throw new Refusal(400, '名字不能空着');
  const key = form.client_key ?? null;
  const values: Required<Omit<Asset, 'id' | 'createdAt'>> = {
    name: form.name.trim(),
    kind: form.kind === 'consumable' ? 'consumable' : 'asset',
    qty: form.qty ?? null,
    amount: typeof form.amount === 'number' ? toCents(form.amount) : null,
    note: form.note?.trim() || null,
  };
  // In SQL `client_key = NULL` matches no row, so a form without a key goes on to be a new thing.
  const [known] = readAssets(db, 'family_id = :family_id AND client_key = :key', {
    family_id: familyId,
    key,
  });
  if (known) {
    // Replaces all fields in `values`: a quantity left out becomes null. The time of noting stays.
    updateRow(db, 'assets', known.id, values);
    return assetOf(db, known.id);
  }
  // Checked after the look for a known key, so a full list can still be changed.
  requireRoom(db, 'assets', familyId, MOST_LISTED);
  const id = insertRow(db, 'assets', {
    ...values,
    family_id: familyId,
    created_at: wallTime(),
    client_key: key,
  });
  return assetOf(db, id);
}

function assetOf(db: Database, id: number): Asset {
  const [asset] = readAssets(db, 'id = :id', { id });
  if (!asset) throw gone();
  return asset;
}

const gone = () => new Refusal(404, '这件东西不在了');

export function deleteAsset(db: Database, familyId: number, id: number) {
  // An id of another household deletes nothing and ends in the same 404 as one that is gone.
  const { changes } = db.run('DELETE FROM assets WHERE id = ? AND family_id = ?', id, familyId);
  if (changes === 0) throw gone();
}
