import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { moneyText, toCents } from '../values/cents.ts';
import { debtsWith } from './debts.ts';
import { idOf, peopleOf, requireGroup } from './groups.ts';
import { accountOf, confirmPayment, keepPayment, type Payment, undoPayment } from './payments.ts';

/**
 * The user says that they have paid what they owe somebody in a group, or everybody. It counts once it is
 * confirmed, or at once where nobody is left to do that. `amount` is the sum that the user saw: where
 * another is owed by now, they didn't give that.
 */
export async function sayPaid(
  db: Database,
  user: User,
  groupId: number,
  userId: number,
  { to, amount }: { to?: number; amount?: number } = {},
) {
  const { me } = requireGroup(db, user, groupId);
  if (userId !== user.id) throw new Refusal(403, '只能说自己付了没有');
  const payee = to === undefined ? undefined : personOf(db, groupId, to);
  const payees = debtsWith(db, me.id).filter((debt) => debt.from === me.id);
  await oneByOne(db, payee ? [payee.id] : payees.map((debt) => debt.to), (each) => {
    const debt = debtsWith(db, me.id).find(({ from, to }) => from === me.id && to === each);
    if (!debt) return;
    if (amount !== undefined && toCents(amount) !== debt.amount) {
      throw new Refusal(409, `团里刚有新的账，现在该付 ${moneyText(debt.amount)}`);
    }
    const payment = keepPayment(db, debt.from, debt.to, debt.amount);
    if (!accountOf(db, debt.to)) confirmPayment(db, payment);
  });
}

/**
 * Does something for each payment as a whole: while one is written to the disk, others get their turn. The
 * last one gets there together with the note that the call was answered.
 */
async function oneByOne<T>(db: Database, payments: readonly T[], work: (payment: T) => void) {
  for (const payment of payments) {
    await db.settled();
    await db.whenFree(() => db.transaction(() => work(payment)));
  }
}

function personOf(db: Database, groupId: number, userId: number) {
  const person = peopleOf(db, groupId).find((one) => idOf(one) === userId);
  if (!person) throw new Refusal(404, '团里没有这个人');
  return person;
}

/** Which payments are meant: a single one, those for an entry, or all. */
interface Named {
  payment_id?: number;
  record_id?: number;
}

/** What somebody has given the user in a group, or says that they have. */
function paymentsFrom(db: Database, debtor: number, me: number, named: Named) {
  return db.all<Payment>(
    `SELECT * FROM group_payments
      WHERE from_id = :debtor AND to_id = :me AND amount > 0 AND id = coalesce(:payment, id)
        AND (:entry IS NULL
             OR id IN (SELECT payment_id FROM group_payment_parts WHERE entry_id = :entry))`,
    { debtor, me, payment: named.payment_id ?? null, entry: named.record_id ?? null },
  );
}

/** The user got the money that somebody says to have paid; without their word all that they owe. */
export async function confirmDues(
  db: Database,
  user: User,
  groupId: number,
  userId: number,
  named: Named = {},
) {
  const { me } = requireGroup(db, user, groupId);
  const debtor = personOf(db, groupId, userId);
  const payments = paymentsFrom(db, debtor.id, me.id, named);
  const said = payments.filter(({ confirmed_at }) => confirmed_at === null);
  await oneByOne(db, said, ({ id }) => confirmPayment(db, id));
  // What was named and has arrived already says nothing of what else is open.
  const isNamed = named.payment_id !== undefined || named.record_id !== undefined;
  if (said.length > 0 || (isNamed && payments.length > 0)) return;
  if (named.payment_id !== undefined) throw new Refusal(404, '没有这笔付款');
  await oneByOne(db, [debtor.id], (from) => {
    const debt = debtsWith(db, me.id).find((one) => one.from === from);
    if (debt) confirmPayment(db, keepPayment(db, from, me.id, debt.amount));
  });
}

/** Takes back that the user got the money, with all that was booked for it: it is only said to be paid again. */
export async function unconfirmDues(
  db: Database,
  user: User,
  groupId: number,
  userId: number,
  named: Named = {},
) {
  const { me } = requireGroup(db, user, groupId);
  const debtor = personOf(db, groupId, userId);
  const payments = paymentsFrom(db, debtor.id, me.id, named);
  await oneByOne(db, payments, ({ id }) => undoPayment(db, id));
}
