import type { Database } from '../db/database.ts';
import { doPortion, SHORT_MS, startPortion } from '../db/portion.ts';
import { eraseRows } from '../family/belongings.ts';
import { forgetRemark, indexRemark } from '../ledger/search.ts';
import type { Services } from '../services.ts';
import { newInviteCode } from '../values/inviteCode.ts';
import { confirmPayment, receiptRemark, returnRemark } from './payments.ts';

/**
 * Takes a user who deletes their account out of all groups. What is owed there stays, between people of
 * whom one has no name any more.
 */
export function leaveGroupsForGood(db: Database, userId: number) {
  db.run(
    `INSERT INTO names_to_forget (person_id, name)
     SELECT person.id, coalesce(nickname, username, '已注销')
       FROM group_people person JOIN users ON users.id = user_id WHERE user_id = ?`,
    userId,
  );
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

/** A group without a founder gets the one who has been in it longest; one without people ends. */
function passOn(db: Database, groupId: number) {
  db.run(
    `UPDATE groups SET status = 'over', invite_code = :code
      WHERE id = :groupId AND NOT EXISTS (
        SELECT 1 FROM group_people WHERE group_id = :groupId AND user_id IS NOT NULL)`,
    { groupId, code: newInviteCode() },
  );
  db.run(
    `UPDATE group_people SET is_founder = 1
      WHERE id = (SELECT min(id) FROM group_people WHERE group_id = :groupId AND NOT has_left)
        AND NOT EXISTS (SELECT 1 FROM group_people WHERE group_id = :groupId AND is_founder)`,
    { groupId },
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

/** As many payments as are looked up at once. */
const AT_ONCE = 200;

/**
 * Takes out of some entries the name of somebody who has left for good, and tells whether there may be
 * others: what people have booked in their own ledgers says whom money came back from, or went back to.
 */
export function forgetNames({ db }: Pick<Services, 'db'>): boolean {
  const person = db.get<{ person_id: number; name: string; payment_id: number }>(
    'SELECT * FROM names_to_forget LIMIT 1',
  );
  if (!person) return false;
  const { person_id, name, payment_id } = person;
  const payments = db.all<{ id: number }>(
    `SELECT id FROM group_payments WHERE (from_id = :person_id OR to_id = :person_id) AND id > :payment_id
      ORDER BY id LIMIT :most`,
    { person_id, payment_id, most: AT_ONCE },
  );
  db.transaction(() => {
    const done = doPortion(payments, ({ id }) => forgetName(db, id, name));
    const last = payments[done - 1];
    if (last)
      db.run('UPDATE names_to_forget SET payment_id = ? WHERE person_id = ?', last.id, person_id);
    else db.run('DELETE FROM names_to_forget WHERE person_id = ?', person_id);
  });
  return true;
}

function forgetName(db: Database, paymentId: number, name: string) {
  for (const textFor of [receiptRemark, returnRemark]) {
    const named = db.all<{ id: number }>(
      `SELECT id FROM group_bookings JOIN records ON records.id = record_id
        WHERE payment_id = ? AND remark = ?`,
      paymentId,
      textFor(name),
    );
    for (const { id } of named) {
      forgetRemark(db, id);
      db.run('UPDATE records SET remark = ? WHERE id = ?', textFor('已注销'), id);
      indexRemark(db, id);
    }
  }
}

/** Deletes some of what groups without people hold and tells whether there may be more. */
export function eraseGroups({ db }: Pick<Services, 'db'>): boolean {
  // By their payments the names are found that others are to forget.
  const group = db.get<{ id: number }>(
    `SELECT id FROM groups
      WHERE status = 'over' AND NOT EXISTS (
        SELECT 1 FROM names_to_forget JOIN group_people person ON person.id = person_id
         WHERE group_id = groups.id)
      LIMIT 1`,
  );
  if (!group) return false;
  db.transaction(() => {
    const isOver = startPortion(SHORT_MS);
    for (const _ of eraseGroup(db, group.id)) if (isOver()) return;
    db.run('DELETE FROM groups WHERE id = ?', group.id);
  });
  return true;
}

/** Deletes what a group holds: its entries before the people whom they name. */
function* eraseGroup(db: Database, id: number) {
  const eraseOne = `DELETE FROM group_entries
                     WHERE id = (SELECT id FROM group_entries WHERE group_id = ? LIMIT 1)`;
  while (db.run(eraseOne, id).changes > 0) yield;
  const people = db.all<{ id: number }>('SELECT id FROM group_people WHERE group_id = ?', id);
  for (const person of people) yield* eraseRows(db, 'group_people', person.id);
}
