import type { NewInstallment } from '../../../contract/money.ts';
import { daysInMonth, fmtDate } from '../../../src/core/dates.ts';
import { roundCents } from '../../../src/core/money.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { requireRoom } from '../../db/room.ts';
import { insertRow } from '../../db/rows.ts';
import { Refusal } from '../../http/refusal.ts';
import { paidPeriods } from '../../ledger/obligations.ts';
import { toCents, toPositiveCents, toYuan } from '../../values/cents.ts';
import { addDays, addMonths, wallDay } from '../../values/clock.ts';
import { dueAfter } from '../cards/bill.ts';
import { requireCard } from '../cards/cards.ts';
import { payOnce } from '../payments.ts';

interface StoredPlan {
  id: number;
  card_id: number;
  title: string;
  amount: number;
  months: number;
  first_month: string;
  card_name: string;
  repay_day: number | null;
}

const PLANS = `
  SELECT installments.*, cards.name AS card_name, cards.repay_day
    FROM installments JOIN cards ON cards.id = card_id
   WHERE installments.user_id = ?`;

/** The installment plans of a user in the order in which they were made, each with its periods. */
export function installmentsOf(db: Database, userId: number) {
  return db.all<StoredPlan>(`${PLANS} ORDER BY installments.id`, userId).map((plan) => {
    const periods = scheduleOf(db, plan);
    const open = periods.filter(({ status }) => status === 'open');
    return {
      id: plan.id,
      title: plan.title,
      card_name: plan.card_name,
      months: plan.months,
      paid_months: plan.months - open.length,
      /** Of the one that is paid next. */
      per_amount: toYuan((open[0] ?? periods[0])?.amount ?? 0),
      remaining: toYuan(open.reduce((sum, { amount }) => sum + amount, 0)),
      schedules: periods.map(({ status, due_date }) => ({ status, due_date })),
    };
  });
}

function scheduleOf(db: Database, plan: StoredPlan) {
  const paid = paidPeriods(db, 'plan_id', plan.id);
  return Array.from({ length: plan.months }, (_, index) => ({
    status: paid.has(index + 1) ? 'paid' : 'open',
    due_date: dueDay(plan, index),
    amount: amountOf(plan, index + 1),
    paid: paid.get(index + 1) ?? 0,
  }));
}

/** What was to be paid in a month, with what was paid for it, in cents. */
export const installmentsIn = (db: Database, userId: number, month: string) =>
  db.all<StoredPlan>(PLANS, userId).flatMap((plan) =>
    scheduleOf(db, plan)
      .filter(({ due_date }) => due_date?.startsWith(month))
      .map(({ amount, paid }) => ({ due: amount, paid, done: paid > 0 })),
  );

/** All periods cost the same; the last one takes the odd cents, too. */
function amountOf({ amount, months }: Pick<StoredPlan, 'amount' | 'months'>, period: number) {
  const each = Math.floor(amount / months);
  return period === months ? amount - each * (months - 1) : each;
}

/** The card's due day of that month, or its last day; a card without one says none. */
function dueDay({ first_month, repay_day }: StoredPlan, after: number): string | null {
  if (repay_day === null) return null;
  // By plain arithmetic: a list may hold thousands of periods.
  const months = Number(first_month.slice(0, 4)) * 12 + Number(first_month.slice(5)) - 1 + after;
  const year = Math.floor(months / 12);
  const month = (months % 12) + 1;
  return fmtDate(year, month, Math.min(repay_day, daysInMonth(year, month)));
}

/** No bank offers nearly as many. */
const MOST_MONTHS = 360;
/** All plans are read with all of their periods; who splits each purchase has many short ones. */
const MOST_PERIODS = 100 * MOST_MONTHS;

/** Splits a sum over periods, the first of which falls due when something bought today does. */
export function addInstallment(db: Database, userId: number, form: NewInstallment) {
  const { months, rate } = form;
  const card = requireCard(db, userId, form.card_id);
  if (months > MOST_MONTHS) throw new Refusal(400, `最多分 ${MOST_MONTHS} 期`);
  const total = toPositiveCents(form.total_amount);
  const amount = toCents(toYuan(total + roundCents((total * rate * months) / 100)));
  if (amount < months) throw new Refusal(400, '一期还不到一分钱，少分几期吧');
  requireRoom(db, 'installments', userId);
  const kept = db.get<{ periods: number }>(
    'SELECT total(months) AS periods FROM installments WHERE user_id = ?',
    userId,
  );
  if ((kept?.periods ?? 0) + months > MOST_PERIODS) throw new Refusal(400, '这里放不下更多了');
  // What is bought on a due day isn't due on that day.
  const from = card.bill_day === null ? addDays(wallDay(), 1) : wallDay();
  insertRow(db, 'installments', {
    user_id: userId,
    card_id: card.id,
    title: form.title.trim(),
    amount,
    months,
    first_month: dueAfter(card, from)?.slice(0, 7) ?? addMonths(wallDay().slice(0, 7), 1),
  });
}

function findPlan(db: Database, userId: number, id: number): StoredPlan {
  const plan = db.get<StoredPlan>(`${PLANS} AND installments.id = ?`, userId, id);
  if (!plan) throw new Refusal(404, '这个分期不在了');
  return plan;
}

/**
 * Books the next period that isn't paid yet, or `period_no`, the one that the user saw as the next: when
 * it has been paid elsewhere meanwhile, they don't mean the one after it.
 */
export function payInstallment(
  db: Database,
  user: User,
  id: number,
  form: { record_date: string; client_key: string; period_no?: number },
) {
  const plan = findPlan(db, user.id, id);
  const { months, card_id, card_name, title } = plan;
  const asked = form.period_no;
  return payOnce(
    db,
    user,
    form.client_key,
    { plan_id: id, ...(asked && { period_no: asked }) },
    () => {
      const periods = scheduleOf(db, plan);
      const open = periods.findIndex(({ status }) => status === 'open') + 1;
      if (open === 0) throw new Refusal(400, '这个分期已经还完了');
      const period = asked ?? open;
      if (periods[period - 1]?.status !== 'open') throw new Refusal(400, '这一期已经还过了');
      return {
        type: 'debt_out',
        amount: amountOf(plan, period),
        card_id,
        plan_id: id,
        period_no: period,
        remark: `${title || card_name} 第 ${period}/${months} 期`,
        record_date: form.record_date,
      };
    },
    false,
  );
}

/** What was paid stays in the ledger. */
export function deleteInstallment(db: Database, userId: number, id: number) {
  findPlan(db, userId, id);
  db.run('DELETE FROM installments WHERE id = ?', id);
}
