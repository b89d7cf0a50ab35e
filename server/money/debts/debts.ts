/*
 * Keeps what a user owes and is owed, and books what is paid back. The repaid sum is taken from
 * the ledger's entries through obligations.ts, so a debt opens or settles as entries are confirmed
 * or voided, with no write to its own row. Reading goes from the stored rows through withPayments
 * to the list; paying goes through findDebt, which checks the owner, to payOnce, whose callback
 * checks what is owed and builds the entry. Sums are cents in the tables and in debtsIn, yuan in
 * forms and in the lists.
 */
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { requireRoom } from '../../db/room.ts';
import { insertRow } from '../../db/rows.ts';
import { Refusal } from '../../http/refusal.ts';
import {
  paidPeriods,
  type repaidOnDebt,
  repaidOnDebts,
  requireOwed,
} from '../../ledger/obligations.ts';
import { toPositiveCents, toYuan } from '../../values/cents.ts';
import { payOnce } from '../payments.ts';

export interface DebtForm {
  /** Out: the user owes. */
  direction: 'out' | 'in';
  debtor: string;
  total_amount: number;
  remark: string;
  due_date?: string;
}

interface StoredDebt {
  id: number;
  user_id: number;
  direction: DebtForm['direction'];
  debtor: string;
  /**
   * In cents, unlike `total_amount` in the form.
   */
  total: number;
  remark: string;
  due_date: string | null;
  /**
   * SQLite's answer to EXISTS; a debt with 0 is spared the query for its periods.
   */
  has_periods: 0 | 1;
}

const DEBTS = `
  SELECT *, EXISTS (SELECT 1 FROM debt_periods WHERE debt_id = debts.id) AS has_periods FROM debts`;

/** What a user owes and is owed: what is open first, by the day on which it falls due. */
export function debtsOf(db: Database, userId: number) {
  const debts = db.all<StoredDebt>(`${DEBTS} WHERE user_id = ? ORDER BY id`, userId);
  // Takes the whole list at once and gives back a lookup by the debt's id.
  const paidOn = repaidOnDebts(db, debts);
  return debts
    .map((debt) => withPayments(db, debt, paidOn(debt.id)))
    .sort((one, other) => compare(placeOf(one), placeOf(other)));
}

/** What the user was to pay back in a month, with what was paid for it, in cents. */
export function debtsIn(db: Database, userId: number, month: string) {
  const debts = db.all<StoredDebt>(
    `${DEBTS} WHERE user_id = ? AND direction = 'out' ORDER BY id`,
    userId,
  );
  const paidOn = repaidOnDebts(db, debts);
  return debts.flatMap(({ id, total, due_date, has_periods }) => {
    // With a plan, the periods count in the months of their own days and the debt's `due_date` is
    // passed over. A debt of 500 with 250 due in March and 250 in April gives 250 for March. A
    // period without a day belongs to no month.
    if (has_periods) {
      return periodsOf(db, id)
        .filter((period) => period.due_date?.startsWith(month))
        .map(({ amount, paid }) => ({ due: amount, paid, done: paid > 0 }));
    }
    if (!due_date?.startsWith(month)) return [];
    // Counts all that was repaid on the debt, in whatever month it was paid, against the whole of
    // it.
    const { repaid } = paidOn(id);
    return { due: total, paid: repaid, done: repaid >= total };
  });
}

type Debt = ReturnType<typeof withPayments>;

function withPayments(
  db: Database,
  { id, direction, debtor, total, remark, due_date, has_periods }: StoredDebt,
  { repaid, waiting }: ReturnType<typeof repaidOnDebt>,
) {
  // Sorted by day, so the first open one found below is the next to pay.
  const periods = has_periods ? periodsOf(db, id) : [];
  return {
    id,
    direction,
    debtor,
    total_amount: toYuan(total),
    repaid_amount: toYuan(repaid),
    status: repaid >= total ? 'done' : 'open',
    due_date,
    next_plan_date: periods.find(({ status }) => status === 'open')?.due_date ?? null,
    pending_repay_count: waiting.count,
    pending_repay_amount: toYuan(waiting.amount),
    repay_type: periods.length > 0 ? 'plan' : null,
    remark,
  };
}

/** Days stand before what has none, and that before what is settled. */
const placeOf = ({ status, next_plan_date, due_date }: Debt) =>
  status === 'done' ? '~~' : (next_plan_date ?? due_date ?? '~');

/**
 * Compares by code unit, which placeOf relies on: digits stand before "~", and "~" before "~~".
 * Equal places give 0, and as sorting is stable such debts stay in the order of their ids.
 */
const compare = (one: string, other: string) => Number(one > other) - Number(one < other);

export function addDebt(db: Database, userId: number, form: DebtForm): number {
  const debtor = form.debtor.trim();
  if (!debtor) throw new Refusal(400, '先写上是谁');
  requireRoom(db, 'debts', userId);
  // The sum is converted while the row is being built, so one that is refused, such as 0, inserts
  // nothing.
  return insertRow(db, 'debts', {
    user_id: userId,
    direction: form.direction,
    debtor,
    total: toPositiveCents(form.total_amount),
    remark: form.remark.trim(),
    due_date: form.due_date ?? null,
  });
}

export function deleteDebt(db: Database, userId: number, id: number) {
  // The DELETE goes by id alone, so this is what keeps it to the user's own debts.
  findDebt(db, userId, id);
  db.run('DELETE FROM debts WHERE id = ?', id);
}

/**
 * A debt of someone else is refused just like one that does not exist.
 */
function findDebt(db: Database, userId: number, id: number): StoredDebt {
  const debt = db.get<StoredDebt>(`${DEBTS} WHERE id = ? AND user_id = ?`, id, userId);
  if (!debt) throw new Refusal(404, '这笔欠款不在了');
  return debt;
}

/** The periods of a debt's plan by their days; most debts have none. */
export function debtPlans(db: Database, userId: number, id: number) {
  findDebt(db, userId, id);
  return periodsOf(db, id).map(({ paid, ...period }) => ({
    ...period,
    amount: toYuan(period.amount),
  }));
}

/**
 * Undated periods come last; SQLite would otherwise put them first. `paid` is in cents, and 0
 * while a period is open.
 */
function periodsOf(db: Database, debtId: number) {
  const periods = db.all<{ id: number; remark: string; due_date: string | null; amount: number }>(
    `SELECT id, remark, due_date, amount FROM debt_periods
      WHERE debt_id = ? ORDER BY due_date IS NULL, due_date, id`,
    debtId,
  );
  if (periods.length === 0) return [];
  const paid = paidPeriods(db, 'debt_id', debtId);
  return periods.map((period) => ({
    ...period,
    status: paid.has(period.id) ? 'done' : 'open',
    paid: paid.get(period.id) ?? 0,
  }));
}

/** So many repayments of a debt are listed. */
const LISTED = 200;

/** What was paid back on a debt, newest first. */
export function repaymentsOf(db: Database, user: User, id: number) {
  // The query below picks entries by debt alone, so the owner is checked here.
  findDebt(db, user.id, id);
  return db
    .all<{
      id: number;
      record_date: string;
      /**
       * In cents until the last step. A refund comes out negative, as it takes a repayment back.
       */
      amount: number;
      confirm_status: string;
      /**
       * Null without an account, and also when the account is another person's and not shared with
       * the family; the entry is listed all the same.
       */
      account_name: string | null;
    }>(
      `SELECT entry.id, record_date, iif(entry.type = 'refund', -value, value) AS amount,
              confirm_status,
              CASE WHEN accounts.visibility = 'family' OR accounts.user_id = :user_id
                   THEN accounts.name END AS account_name
         FROM records entry LEFT JOIN accounts ON accounts.id = account_id
        WHERE debt_id = :id AND voided_at IS NULL AND confirm_status <> 'rejected'
        ORDER BY record_date DESC, entry.id DESC LIMIT :most`,
      { user_id: user.id, id, most: LISTED },
    )
    .map((entry) => ({ ...entry, amount: toYuan(entry.amount) }));
}

interface Payment {
  record_date: string;
  client_key: string;
}

/** Books money that was paid back; refuses more than is still owed. */
export function repayDebt(
  db: Database,
  user: User,
  id: number,
  form: Payment & { amount: number },
) {
  const debt = findDebt(db, user.id, id);
  const amount = toPositiveCents(form.amount);
  // What a repeated key is matched against. The day is not in it, so a retry on the next day is
  // still the same payment, while another sum is a new one.
  const action = { debt_id: id, amount, period_no: null };
  return payOnce(
    db,
    user,
    form.client_key,
    action,
    () => {
      // Stands in the callback, which a repeat does not reach: 200 on a debt of 300, sent twice,
      // would otherwise be refused the second time.
      requireOwed(db, id, amount);
      return { ...action, ...entryOf(debt), record_date: form.record_date };
    },
    true,
  );
}

/** Notes a debt with money that was paid back on it, both or neither; under the same key only once. */
export function addRepaidDebt(
  db: Database,
  user: User,
  form: DebtForm,
  repaid: Payment & { amount: number },
) {
  // A refused repayment throws, which also undoes the debt inserted just before.
  return db.transaction(() => {
    // Finds the debt that an earlier try under this key has noted. Without it a retry would add a
    // second debt, whose new id would make the repayment a new one too.
    const known = db.get<{ id: number }>(
      `SELECT debts.id FROM debts JOIN records ON debt_id = debts.id
        WHERE debts.user_id = ? AND records.user_id = debts.user_id AND client_key = ?`,
      user.id,
      repaid.client_key,
    );
    return repayDebt(db, user, known?.id ?? addDebt(db, user.id, form), repaid);
  });
}

/** Pays a period of a debt's plan in full. */
export function settlePeriod(
  db: Database,
  user: User,
  id: number,
  periodId: number,
  form: Payment,
) {
  const debt = findDebt(db, user.id, id);
  // Holds no sum, as that comes from the period.
  const action = { debt_id: id, period_no: periodId };
  return payOnce(
    db,
    user,
    form.client_key,
    action,
    () => {
      // Looks among this debt's periods only, so the id of another debt's period gives 404.
      const period = periodsOf(db, id).find((each) => each.id === periodId);
      if (!period) throw new Refusal(404, '没有这一期');
      // A payment that waits for confirmation has to block a second one as well, or both could be
      // confirmed.
      const waits = db.get(
        `SELECT 1 FROM records WHERE debt_id = ? AND period_no = ? AND voided_at IS NULL
                                 AND confirm_status = 'pending'`,
        id,
        periodId,
      );
      if (period.status === 'done' || waits) throw new Refusal(400, '这一期已经还过了');
      // Repayments outside the plan count too: with 400 of 500 repaid that way, an open period of
      // 250 is refused.
      requireOwed(db, id, period.amount);
      return {
        ...action,
        ...entryOf(debt),
        amount: period.amount,
        record_date: form.record_date,
      };
    },
    true,
  );
}

/**
 * Debtor 小王 with direction "in" gives a "debt_in" entry with the remark 小王还款.
 */
const entryOf = ({ direction, debtor }: StoredDebt) =>
  direction === 'out'
    ? ({ type: 'debt_out', remark: `还给${debtor}` } as const)
    : ({ type: 'debt_in', remark: `${debtor}还款` } as const);
