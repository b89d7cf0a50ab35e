import type { Database } from '../db/database.ts';
import { forgetRemark, indexRemark } from '../ledger/search.ts';
import { receiptRemark } from './dues.ts';

/**
 * Takes a user who deletes their account out of all groups. What is owed there stays, between people of
 * whom one has no name any more.
 */
export function leaveGroupsForGood(db: Database, userId: number) {
  forgetName(db, userId);
  dropVoidedReceipts(db, userId);
  const groups = db.all<{ id: number }>(
    'SELECT group_id AS id FROM group_people WHERE user_id = ?',
    userId,
  );
  db.run(
    'UPDATE group_people SET user_id = NULL, has_left = 1, is_founder = 0 WHERE user_id = ?',
    userId,
  );
  for (const { id } of groups) passOn(db, id);
}

/** What others have booked in their own ledgers names whoever paid them back. */
function forgetName(db: Database, userId: number) {
  const named = db.all<{ id: number }>(
    `SELECT records.id FROM group_people person
       JOIN users ON users.id = person.user_id
       JOIN group_entries entry ON entry.group_id = person.group_id
       JOIN group_receipts receipt ON receipt.entry_id = entry.id AND person.id =
            CASE WHEN receipt.amount > 0 THEN receipt.person_id ELSE entry.payer_id END
       JOIN records ON records.id = receipt.record_id
      WHERE person.user_id = ? AND records.remark = ? || users.nickname`,
    userId,
    receiptRemark(''),
  );
  for (const { id } of named) {
    forgetRemark(db, id);
    db.run('UPDATE records SET remark = ? WHERE id = ?', receiptRemark('已注销'), id);
    indexRemark(db, id);
  }
}

/** Money that did not come back after all is told by its voided entry alone, which goes now. */
function dropVoidedReceipts(db: Database, userId: number) {
  db.run(
    `DELETE FROM group_receipts
      WHERE entry_id IN (SELECT entry.id FROM group_entries entry
                           JOIN group_people me USING (group_id) WHERE me.user_id = ?1)
        AND EXISTS (SELECT 1 FROM records
                     WHERE id = record_id AND user_id = ?1 AND voided_at IS NOT NULL)`,
    userId,
  );
}

/** A group without a founder gets the one who has been in it longest; one without people ends. */
function passOn(db: Database, groupId: number) {
  db.run(
    `DELETE FROM groups
      WHERE id = ?1 AND NOT EXISTS (
        SELECT 1 FROM group_people WHERE group_id = ?1 AND user_id IS NOT NULL)`,
    groupId,
  );
  db.run(
    `UPDATE group_people SET is_founder = 1
      WHERE id = (SELECT min(id) FROM group_people WHERE group_id = ?1 AND NOT has_left)
        AND NOT EXISTS (SELECT 1 FROM group_people WHERE group_id = ?1 AND is_founder)`,
    groupId,
  );
}
