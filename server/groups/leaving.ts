import type { Database } from '../db/database.ts';
import { startPortion } from '../db/portion.ts';
import { forgetRemark, indexRemark } from '../ledger/search.ts';
import type { Services } from '../services.ts';
import { newInviteCode } from '../values/inviteCode.ts';
import { confirmPayment, receiptRemark, returnRemark } from './payments.ts';

/**
 * Takes a user who deletes their account out of all groups. What is owed there stays, between people of
 * whom one has no name any more.
 */
export function leaveGroupsForGood(db: Database, userId: number) {
  forgetName(db, userId);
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

/** What others have booked in their own ledgers names whom money came back from, or went back to. */
function forgetName(db: Database, userId: number) {
  const named = db.all<{ id: number; remark: string; name: string }>(
    `SELECT records.id, remark, nickname AS name
       FROM group_people person JOIN users ON users.id = person.user_id
       JOIN group_payments payment ON from_id = person.id OR to_id = person.id
       JOIN group_bookings ON payment_id = payment.id
       JOIN records ON records.id = record_id AND records.user_id <> person.user_id
      WHERE person.user_id = ? AND type IN ('advance_back', 'debt_out')`,
    userId,
  );
  for (const { id, remark, name } of named) {
    const text = [receiptRemark, returnRemark].find((textFor) => textFor(name) === remark);
    if (!text) continue;
    forgetRemark(db, id);
    db.run('UPDATE records SET remark = ? WHERE id = ?', text('已注销'), id);
    indexRemark(db, id);
  }
}

/** A group without a founder gets the one who has been in it longest; one without people ends. */
function passOn(db: Database, groupId: number) {
  db.run(
    `UPDATE groups SET status = 'over', invite_code = ?2
      WHERE id = ?1 AND NOT EXISTS (
        SELECT 1 FROM group_people WHERE group_id = ?1 AND user_id IS NOT NULL)`,
    groupId,
    newInviteCode(),
  );
  db.run(
    `UPDATE group_people SET is_founder = 1
      WHERE id = (SELECT min(id) FROM group_people WHERE group_id = ?1 AND NOT has_left)
        AND NOT EXISTS (SELECT 1 FROM group_people WHERE group_id = ?1 AND is_founder)`,
    groupId,
  );
}

/**
 * Confirms a payment to somebody who has left for good and can't say any more whether the money arrived,
 * and tells whether there may be others.
 */
export function confirmForLeft({ db }: Pick<Services, 'db'>): boolean {
  const payment = db.get<{ id: number }>(
    `SELECT payment.id FROM group_payments payment JOIN group_people person ON person.id = to_id
      WHERE confirmed_at IS NULL AND user_id IS NULL LIMIT 1`,
  );
  if (payment) db.transaction(() => confirmPayment(db, payment.id));
  return payment !== undefined;
}

/** Deletes some of what groups without people hold and tells whether there may be more. */
export function eraseGroups({ db }: Pick<Services, 'db'>): boolean {
  const group = db.get<{ id: number }>("SELECT id FROM groups WHERE status = 'over' LIMIT 1");
  if (!group) return false;
  const eraseOne = `DELETE FROM group_entries
                     WHERE id = (SELECT id FROM group_entries WHERE group_id = ? LIMIT 1)`;
  db.transaction(() => {
    const isOver = startPortion();
    while (db.run(eraseOne, group.id).changes > 0) if (isOver()) return;
    db.run('DELETE FROM groups WHERE id = ?', group.id);
  });
  return true;
}
