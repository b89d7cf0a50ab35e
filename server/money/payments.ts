import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { addEntry } from '../ledger/entries.ts';
import { isOnItsWay } from '../ledger/moving.ts';
import type { StoredRecord } from '../ledger/storedRecord.ts';
import { tellOfEntry } from '../reminders/requests.ts';
import { wallTime } from '../values/clock.ts';

type Entry = Parameters<typeof addEntry>[2];

/** What an action of the user pays, and on which thing: a repeat says the same. */
type Action = Partial<
  Pick<StoredRecord, 'type' | 'amount' | 'card_id' | 'debt_id' | 'plan_id' | 'period_no'>
>;

/**
 * Books what a user pays on a debt, a card or a plan. The same key and action again book nothing more.
 * The app goes on with a key whose answer it never got, so another action under it is a new one, and so
 * is the same one once its entry counts no more. `entryOf` may refuse; with `mayWait` a large amount
 * waits for another member, as `confirm_status` tells.
 */
export function payOnce(
  db: Database,
  user: User,
  key: string,
  action: Action,
  entryOf: () => Entry,
  mayWait: boolean,
): Pick<StoredRecord, 'confirm_status'> {
  return db.transaction(() => {
    const stored = db.get<StoredRecord>(
      'SELECT * FROM records WHERE user_id = ? AND client_key = ?',
      user.id,
      key,
    );
    if (stored && stands(db, stored, user) && isSame(stored, action)) {
      return { confirm_status: stored.confirm_status };
    }
    const entry = entryOf();
    if (stored) db.run('UPDATE records SET client_key = NULL WHERE id = ?', stored.id);
    const { id, waits } = addEntry(
      db,
      user,
      {
        ...entry,
        record_time: `${entry.record_date}${wallTime().slice(10)}`,
        client_key: key,
        via: 'manual',
      },
      mayWait,
    );
    if (!waits) tellOfEntry(db, id);
    return { confirm_status: waits ? 'pending' : 'confirmed' };
  });
}

const stands = (db: Database, stored: StoredRecord, user: User) =>
  (stored.family_id === user.familyId || isOnItsWay(db, stored.id)) &&
  stored.voided_at === null &&
  stored.confirm_status !== 'rejected';

const isSame = (stored: StoredRecord, action: Action) =>
  Object.entries(action).every(([field, value]) => stored[field as keyof Action] === value);
