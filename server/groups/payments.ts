import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { addEntry, memberIdsOf } from '../ledger/entries.ts';
import { voidEntry } from '../ledger/voiding.ts';
import { wallDay, wallTime } from '../values/clock.ts';

/** What one person of a group gave another, in cents, with all that it settled between the two. */
export interface Payment {
  id: number;
  from_id: number;
  to_id: number;
  /** 0: they were even by themselves. */
  amount: number;
  /** Null while it is only said to be paid. */
  confirmed_at: string | null;
}

const paymentFor = (db: Database, id: number) =>
  db.get<Payment>('SELECT * FROM group_payments WHERE id = ?', id);

/** A payment settles all that is open between two people, and others wait for it. */
const MOST_OPEN = 2000;

const tooMuchOpen = () => new Refusal(400, '没结清的账太多了，先结一次再记');

/**
 * Keeps that one person gave another the difference of all that was open between them. Whatever becomes
 * of the entries later, these sums are settled by it. Gives its id.
 */
export function keepPayment(db: Database, from: number, to: number, amount: number): number {
  const id = insertRow(db, 'group_payments', { from_id: from, to_id: to, amount });
  for (const [payer, sharer] of [
    [from, to],
    [to, from],
  ] as const) {
    db.run(
      `INSERT INTO group_payment_parts (payment_id, entry_id, person_id, amount)
       SELECT :id, entry_id, person_id, amount - covered FROM group_shares
        WHERE payer_id = :payer AND person_id = :sharer AND amount <> covered`,
      { id, payer, sharer },
    );
  }
  return id;
}

/** The money has arrived: what the payment settled is booked where each of the two lives. */
export function confirmPayment(db: Database, id: number) {
  const payment = paymentFor(db, id);
  if (!payment || payment.confirmed_at !== null) return;
  const { from_id, to_id } = payment;
  db.run('UPDATE group_payments SET confirmed_at = ? WHERE id = ?', wallTime(), id);
  bookFor(db, id, from_id, to_id);
  bookFor(db, id, to_id, from_id);
}

/**
 * Takes a confirmation back, with all that it has booked. Where nobody is left to confirm it again, what
 * it settled is open anew.
 */
export function undoPayment(db: Database, id: number) {
  const payment = paymentFor(db, id);
  if (!payment || payment.confirmed_at === null) return;
  const { from_id, to_id } = payment;
  const booked = db.all<{ record_id: number }>(
    `SELECT record_id FROM group_bookings JOIN records ON records.id = record_id
      WHERE payment_id = ? AND NOT undone AND voided_at IS NULL`,
    id,
  );
  for (const { record_id } of booked) voidEntry(db, record_id);
  db.run('UPDATE group_bookings SET undone = 1 WHERE payment_id = ?', id);
  db.run('UPDATE group_payment_parts SET spent = NULL WHERE payment_id = ?', id);
  if (accountOf(db, to_id)) {
    db.run('UPDATE group_payments SET confirmed_at = NULL WHERE id = ?', id);
  } else {
    db.run('DELETE FROM group_payments WHERE id = ?', id);
    const isFull = db.get(
      `SELECT 1 FROM group_sums
        WHERE (payer_id, person_id) IN (VALUES (:from_id, :to_id), (:to_id, :from_id))
          AND open > :most`,
      { from_id, to_id, most: MOST_OPEN },
    );
    if (isFull) throw tooMuchOpen();
  }
}

/** The payment whose confirmation says that money came back with this entry. */
export const paymentBehind = (db: Database, recordId: number) =>
  db.get<Pick<Payment, 'id'>>(
    `SELECT payment.id FROM group_bookings JOIN group_payments payment ON payment.id = payment_id
       JOIN records ON records.id = record_id
      WHERE record_id = ? AND NOT undone AND type = 'advance_back' AND payment.amount > 0`,
    recordId,
  );

export const wasUndone = (db: Database, recordId: number) =>
  db.get('SELECT 1 FROM group_bookings WHERE record_id = ? AND undone', recordId) !== undefined;

/**
 * Settles what has come out even by itself with the entry of a group, or with a refund of it. Refuses one
 * that leaves more open than two people can settle in a moment.
 */
export function settleEven(db: Database, recordId: number) {
  const open = db.all<{ payer: number; sharer: number; is_even: 0 | 1; is_full: 0 | 1 }>(
    `SELECT share.payer_id AS payer, share.person_id AS sharer,
            mine.amount - mine.covered = coalesce(theirs.amount - theirs.covered, 0) AS is_even,
            share.amount <> share.covered AND mine.open > ? AS is_full
       FROM records JOIN group_entries entry ON entry.record_id IN (records.id, refund_of)
       JOIN group_shares share ON share.entry_id = entry.id AND share.person_id <> share.payer_id
       JOIN group_sums mine ON mine.payer_id = share.payer_id AND mine.person_id = share.person_id
       LEFT JOIN group_sums theirs
            ON theirs.payer_id = share.person_id AND theirs.person_id = share.payer_id
      WHERE records.id = ? AND mine.open + coalesce(theirs.open, 0) > 0`,
    MOST_OPEN,
    recordId,
  );
  for (const { payer, sharer, is_even, is_full } of open) {
    if (is_even) confirmPayment(db, keepPayment(db, sharer, payer, 0));
    else if (is_full) throw tooMuchOpen();
  }
}

interface Account extends Pick<User, 'id' | 'familyId'> {
  groupId: number;
}

/** Who a person of a group is, unless they have no account any more. */
export const accountOf = (db: Database, personId: number) =>
  db.get<Account>(
    `SELECT users.id, family_id AS familyId, group_id AS groupId
       FROM group_people JOIN users ON users.id = user_id
      WHERE group_people.id = ? AND deleted_at IS NULL`,
    personId,
  );

/** What an entry says by which money of a group came back from somebody, or went back. */
export const receiptRemark = (name: string) => `收回垫款 · ${name}`;
export const returnRemark = (name: string) => `还给${name}`;

/** Books one side of a payment: what the other had paid is spending now, and what one had paid has come back. */
function bookFor(db: Database, paymentId: number, personId: number, otherId: number) {
  const user = accountOf(db, personId);
  if (!user) return;
  const entry = {
    record_date: wallDay(),
    record_time: wallTime(),
    account_id: accountPaidFrom(db, user, personId),
  };
  const book = (more: Omit<Parameters<typeof addEntry>[2], keyof typeof entry>) => {
    const { id } = addEntry(db, user, { ...entry, ...more }, false);
    db.run('INSERT INTO group_bookings (record_id, payment_id) VALUES (?, ?)', id, paymentId);
  };
  const group = db.get<{ name: string }>('SELECT name FROM groups WHERE id = ?', user.groupId);
  const shared_by = JSON.stringify(bearersOf(db, user));
  noteSpent(db, paymentId, personId);
  for (const { category_id, amount, spent } of spentIn(db, user, paymentId, personId)) {
    book({
      type: amount > 0 ? 'expense' : 'refund',
      amount: Math.abs(amount),
      own_share: spent === amount ? null : Math.abs(spent),
      category_id,
      remark: group?.name ?? '',
      group_id: user.groupId,
      shared_by,
    });
  }
  const back = broughtBack(db, paymentId, personId);
  const name = nameOf(db, otherId);
  if (back > 0) book({ type: 'advance_back', amount: back, remark: receiptRemark(name) });
  // Where no account is moved there is nothing to tell of.
  if (back < 0 && entry.account_id !== null) {
    book({ type: 'debt_out', amount: -back, remark: returnRemark(name) });
  }
}

/** So many of their latest entries tell from which account somebody pays in a group. */
const LATEST = 100;

/** The account of the latest entry that somebody paid from one in the group, if they can still use it. */
function accountPaidFrom(db: Database, { id, familyId, groupId }: Account, personId: number) {
  const paid = db.get<{ id: number }>(
    `SELECT accounts.id
       FROM (SELECT id, record_id, record_date FROM group_entries
              WHERE group_id = :groupId AND payer_id = :personId
              ORDER BY record_date DESC, id DESC LIMIT :latest) entry
       CROSS JOIN records ON records.id = record_id
       CROSS JOIN accounts ON accounts.id = account_id
      WHERE voided_at IS NULL AND accounts.family_id = :familyId AND deleted_at IS NULL
        AND (accounts.visibility = 'family' OR accounts.user_id = :id)
      ORDER BY entry.record_date DESC, entry.id DESC LIMIT 1`,
    { groupId, personId, latest: LATEST, familyId, id },
  );
  return paid?.id ?? null;
}

/** Who in a household bears what a member paid for themselves: all but those with a part of their own. */
export function bearersOf(db: Database, { familyId, groupId, id }: Account): number[] {
  const sharers = db
    .all<{ user_id: number | null }>(
      'SELECT user_id FROM group_people WHERE group_id = ? AND NOT has_left',
      groupId,
    )
    .map(({ user_id }) => user_id);
  return memberIdsOf(db, familyId).filter((member) => member === id || !sharers.includes(member));
}

const nameOf = (db: Database, personId: number) =>
  db.get<{ name: string }>(
    `SELECT coalesce(nickname, username, '已注销') AS name
       FROM group_people LEFT JOIN users ON users.id = user_id WHERE group_people.id = ?`,
    personId,
  )?.name ?? '';

/**
 * Notes what each share of a person adds to spending, unless it counted as spending of their household at
 * once: together as much as was given for it. What comes back lowers that by no more than had been booked,
 * and counts fully once that is.
 */
function noteSpent(db: Database, paymentId: number, personId: number) {
  const booked = (column: string) =>
    `(SELECT coalesce(sum(${column}), 0) FROM group_payment_parts other
       WHERE other.entry_id = part.entry_id AND other.person_id = part.person_id
         AND other.spent IS NOT NULL)`;
  const missing = `max(0, amount + ${booked('amount')}) - ${booked('spent')}`;
  db.run(
    `UPDATE group_payment_parts AS part
        SET spent = max(min(0, amount), min(max(0, amount), ${missing}))
      WHERE payment_id = ? AND person_id = ?
        AND NOT (SELECT counted FROM group_shares share
                  WHERE share.entry_id = part.entry_id AND share.person_id = part.person_id)`,
    paymentId,
    personId,
  );
}

/** Each is an entry of its own; what is in others is filed under all other things. */
const MOST_CATEGORIES = 50;

/** What a person gave for their shares, and what they got back of them, by the categories of their own home. */
const spentIn = (db: Database, { familyId }: Account, paymentId: number, personId: number) =>
  db.all<{ category_id: number | null; amount: number; spent: number }>(
    `WITH given AS (
       SELECT iif(row_number() OVER (ORDER BY abs(sum(part.amount)) DESC) <= :most, categories.name,
                  NULL) AS name, sum(part.amount) AS amount, sum(spent) AS spent
         FROM group_payment_parts part CROSS JOIN group_entries entry ON entry.id = entry_id
              LEFT JOIN records ON records.id = record_id
              LEFT JOIN categories ON categories.id = records.category_id
        WHERE payment_id = :paymentId AND person_id = :personId AND spent IS NOT NULL
        GROUP BY categories.name, part.amount > 0)
     SELECT (SELECT id FROM categories own
              WHERE family_id = :familyId AND book = 'home' AND type = 'expense'
                AND own.name IN (given.name, '其他支出')
              ORDER BY own.name IS NOT given.name, parent_id IS NOT NULL, id LIMIT 1) AS category_id,
            sum(amount) AS amount, sum(spent) AS spent
       FROM given GROUP BY category_id, amount > 0 ORDER BY abs(sum(amount)) DESC`,
    { most: MOST_CATEGORIES, paymentId, personId, familyId },
  );

/**
 * What a payment brought back to a person of what they had paid for the other, less what they gave for a
 * share that their household had counted already; below 0: what they gave back.
 */
function broughtBack(db: Database, paymentId: number, personId: number): number {
  const sum = db.get<{ amount: number | null }>(
    `SELECT sum(CASE WHEN person_id <> ? THEN amount WHEN spent IS NULL THEN -amount ELSE 0 END) AS amount
       FROM group_payment_parts WHERE payment_id = ?`,
    personId,
    paymentId,
  );
  return sum?.amount ?? 0;
}
