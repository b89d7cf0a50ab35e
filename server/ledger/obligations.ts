import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { moneyText } from '../values/cents.ts';
import type { RecordType, StoredRecord } from './storedRecord.ts';

/**
 * What is owed on cards and debts, and which periods of their plans are paid: all of it is read off the
 * entries that name them. So voiding, editing, refunding or rejecting one sets it right by itself. The
 * indexes `records_card`, `records_debt` and `records_plan` hold what is read here.
 */

/** Of an entry that names one of them, in cents of yuan: refunds take back what was paid. */
const PAID = "iif(type = 'refund', -value, value)";

/**
 * What is owed on a card: what was owed before the app knew it and its charges, less what came back and
 * what was paid back on it.
 */
export function owedOnCard(db: Database, cardId: number): number {
  const card = db.get<{ owed: number }>(
    // Installment plans have figures of their own.
    `SELECT coalesce((SELECT owed FROM cards WHERE id = :card_id), 0)
            + coalesce(sum(CASE WHEN type = 'expense' THEN value
                                WHEN type IN ('refund', 'transfer') THEN -value END), 0) AS owed
       FROM records
      WHERE card_id = :card_id AND plan_id IS NULL AND voided_at IS NULL AND confirm_status = 'confirmed'`,
    { card_id: cardId },
  );
  return card?.owed ?? 0;
}

/**
 * What was bought with a card and paid back on it, day by day, in cents. What came back counts on the day
 * on which it had been bought.
 */
export function cardDays(db: Database, cardId: number) {
  const booked = (type: RecordType) =>
    `entry.card_id = :card_id AND entry.plan_id IS NULL AND entry.voided_at IS NULL
       AND entry.confirm_status = 'confirmed' AND entry.type = '${type}'`;
  return db.all<{ day: string; charged: number; repaid: number }>(
    // Each of them comes out of the index day by day.
    `SELECT record_date AS day, sum(value) AS charged, 0 AS repaid
       FROM records entry WHERE ${booked('expense')} GROUP BY record_date
     UNION ALL
     SELECT record_date, 0, sum(value)
       FROM records entry WHERE ${booked('transfer')} GROUP BY record_date
     UNION ALL
     SELECT coalesce(bought.record_date, entry.record_date) AS day, -sum(entry.value), 0
       FROM records entry LEFT JOIN records bought ON bought.id = entry.refund_of
      WHERE ${booked('refund')} GROUP BY day`,
    { card_id: cardId },
  );
}

/** What was paid back on a debt, and the payments that still wait for another member. */
export const repaidOnDebt = (db: Database, debtId: number) =>
  repaidOnDebts(db, [{ id: debtId }])(debtId);

/** The same of many debts, read at once. */
export function repaidOnDebts(db: Database, debts: readonly { id: number }[]) {
  const sums = db.all<{ debt_id: number; status: string; amount: number; count: number }>(
    `SELECT debt_id, confirm_status AS status, sum(${PAID}) AS amount, count(*) AS count
       FROM records WHERE debt_id IN (SELECT value FROM json_each(?)) AND voided_at IS NULL
      GROUP BY debt_id, confirm_status`,
    JSON.stringify(debts.map(({ id }) => id)),
  );
  const byDebt = new Map(sums.map((sum) => [`${sum.debt_id} ${sum.status}`, sum]));
  return (id: number) => {
    const waiting = byDebt.get(`${id} pending`);
    return {
      repaid: byDebt.get(`${id} confirmed`)?.amount ?? 0,
      waiting: { amount: waiting?.amount ?? 0, count: waiting?.count ?? 0 },
    };
  };
}

/**
 * The periods of an installment plan, or of the plan of a debt, that are paid, with what was paid for
 * each. One whose money came back altogether is open again.
 */
export function paidPeriods(
  db: Database,
  of: 'plan_id' | 'debt_id',
  id: number,
): Map<number, number> {
  const periods = db.all<{ period_no: number; paid: number }>(
    `SELECT period_no, sum(${PAID}) AS paid FROM records
      WHERE ${of} = ? AND period_no IS NOT NULL AND voided_at IS NULL
        AND confirm_status = 'confirmed'
      GROUP BY period_no HAVING paid > 0 ORDER BY period_no`,
    id,
  );
  return new Map(periods.map(({ period_no, paid }) => [period_no, paid]));
}

/** What may still be paid back on a debt, as what waits for another member may yet count. */
function openOnDebt(db: Database, debtId: number): number {
  const debt = db.get<{ total: number }>('SELECT total FROM debts WHERE id = ?', debtId);
  const { repaid, waiting } = repaidOnDebt(db, debtId);
  return (debt?.total ?? 0) - repaid - waiting.amount;
}

/** Refuses to pay back more on a debt than is open. */
export function requireOwed(
  db: Database,
  debtId: number,
  amount: number,
  open = openOnDebt(db, debtId),
) {
  if (amount <= Math.max(0, open)) return;
  if (open > 0) throw new Refusal(400, `这笔只差 ${moneyText(open)} 了`);
  const { waiting } = repaidOnDebt(db, debtId);
  throw new Refusal(400, waiting.amount > 0 ? '剩下的都在等确认' : '这笔已经还清了');
}

/** Changes an entry inside a transaction, and refuses what thereby pays back more than was open. */
export function changePayment(db: Database, { debt_id }: StoredRecord, change: () => void) {
  // The entries of a debt that was deleted are entries like any other.
  if (debt_id === null || !db.get('SELECT 1 FROM debts WHERE id = ?', debt_id)) return change();
  const open = openOnDebt(db, debt_id);
  change();
  requireOwed(db, debt_id, open - openOnDebt(db, debt_id), open);
}

/** Refuses to let a payment count again whose period another one has paid since, or is about to. */
export function requireOpenPeriod(
  db: Database,
  id: number,
  { plan_id, debt_id, period_no }: StoredRecord,
) {
  const other = db.get(
    `SELECT 1 FROM records
      WHERE ${plan_id === null ? 'debt_id' : 'plan_id'} = :owed_id AND period_no = :period_no
        AND id <> :id AND refund_of IS NOT :id AND voided_at IS NULL AND confirm_status <> 'rejected'
      GROUP BY period_no HAVING sum(${PAID}) > 0`,
    { owed_id: plan_id ?? debt_id, period_no, id },
  );
  if (other) throw new Refusal(400, '这一期已经还过了');
}
