import type { Database } from '../db/database.ts';
import { updateRow } from '../db/rows.ts';
import { closeRequests } from '../reminders/requests.ts';
import { wallTime } from '../values/clock.ts';
import { rebook } from './bookings.ts';

/** Takes an entry out of the books, with its refunds, whoever may see it: check that first. */
export function voidEntry(db: Database, id: number) {
  const now = wallTime();
  const refunds = db.all<{ id: number }>(
    'SELECT id FROM records WHERE refund_of = ? AND voided_at IS NULL',
    id,
  );
  for (const each of [...refunds.map((refund) => refund.id), id]) {
    rebook(db, each, () =>
      updateRow(db, 'records', each, { voided_at: now, voided_with_paid: each === id ? 0 : 1 }),
    );
  }
  closeRequests(db, id);
}
