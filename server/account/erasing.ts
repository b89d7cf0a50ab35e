import { SHORT_MS, startPortion } from '../db/portion.ts';
import { eraseRows } from '../family/belongings.ts';
import { handOverPayments } from '../ledger/moving.ts';
import { forgetAuthor } from '../reminders/requests.ts';
import type { Services } from '../services.ts';

/** Deletes some of what deleted accounts have left behind and tells whether there may be more. */
export function eraseAccounts({ db }: Pick<Services, 'db'>): boolean {
  // Entries may still be on their way into the family, or out of it to somebody who has left.
  const account = db.get<{ id: number; family_id: number }>(
    `SELECT id, family_id FROM users
      WHERE deleted_at IS NOT NULL
        AND NOT EXISTS (SELECT 1 FROM moves WHERE family_id IN (from_id, to_id))`,
  );
  if (!account) return false;
  const { id, family_id: familyId } = account;
  db.transaction(() => {
    if (handOverPayments(db, familyId)) return;
    const isOver = startPortion(SHORT_MS);
    for (const _ of eraseRows(db, 'families', familyId)) if (isOver()) return;
    for (const _ of eraseRows(db, 'users', id)) if (isOver()) return;
    for (const _ of forgetAuthor(db, id)) if (isOver()) return;
    db.run('DELETE FROM users WHERE id = ?', id);
    db.run('DELETE FROM families WHERE id = ?', familyId);
  });
  return true;
}

/** Deletes some of what families have left behind that have moved in with others, and tells whether there may be more. */
export function eraseFamilies({ db }: Pick<Services, 'db'>): boolean {
  const family = db.get<{ id: number }>('SELECT id FROM families WHERE is_over = 1');
  if (!family) return false;
  db.transaction(() => {
    const isOver = startPortion(SHORT_MS);
    for (const _ of eraseRows(db, 'families', family.id)) if (isOver()) return;
    db.run('DELETE FROM families WHERE id = ?', family.id);
  });
  return true;
}
