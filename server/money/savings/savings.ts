import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { requireRoom } from '../../db/room.ts';
import { insertRow, updateRow } from '../../db/rows.ts';
import { clash, joinedForm } from '../../http/clashes.ts';
import { Refusal } from '../../http/refusal.ts';
import { moneyText, toCents, toPositiveCents, toYuan } from '../../values/cents.ts';
import { addDays, daysBetween, wallDay } from '../../values/clock.ts';

/** How many saved periods of a plan are listed. */
const LISTED = 100;

export interface SavingForm {
  title: string;
  /** A: the same each time; B: towards a target; C: more each time. */
  engine: 'A' | 'B' | 'C';
  periodDays: number;
  /** Null: without an end, for A only. */
  totalPeriods: number | null;
  amount?: number;
  targetAmount?: number;
  incrementAmount?: number;
}

interface Plan {
  id: number;
  title: string;
  engine: SavingForm['engine'];
  period_days: number;
  total_periods: number | null;
  amount: number;
  increment: number;
  target: number | null;
  start_date: string;
  next_due_at: string;
  paused: 0 | 1;
  saved: number;
  periods: number;
}

const PLANS = `
  SELECT plan.*, coalesce(sum(period.amount), 0) AS saved, count(period.period_no) AS periods
    FROM saving_plans AS plan LEFT JOIN saved_periods AS period ON period.plan_id = plan.id`;

/** The plans of a family, in the order in which they were made. */
export function savingsOf(db: Database, familyId: number) {
  const today = wallDay();
  return db
    .all<Plan>(`${PLANS} WHERE plan.family_id = ? GROUP BY plan.id ORDER BY plan.id`, familyId)
    .map((plan) => {
      const { total_periods: total, saved, periods } = plan;
      const remain = remainOf(plan);
      const done = remain === 0;
      return {
        id: plan.id,
        title: plan.title,
        engine: plan.engine,
        periodDays: plan.period_days,
        totalPeriods: total,
        amount: toYuan(plan.amount),
        incrementAmount: toYuan(plan.increment),
        savedAmount: toYuan(saved),
        savedPeriods: periods,
        // Rounded down: only who is there reads 100.
        percent: remain === null ? null : Math.floor((saved * 100) / (saved + remain)),
        done,
        status: plan.paused ? ('paused' as const) : ('active' as const),
        dueNow: !plan.paused && !done && plan.next_due_at <= today,
        daysUntilDue: daysBetween(today, plan.next_due_at),
        nextDueAt: plan.next_due_at,
        startDate: plan.start_date,
        remainAmount: remain === null ? null : toYuan(remain),
        remainPeriods: done ? 0 : total && total - periods,
        visibility: 'family',
      };
    });
}

/** What is still to be put aside; null without an end. */
function remainOf(plan: Plan) {
  const { total_periods: total, periods } = plan;
  return total === null ? null : costOf(plan, total) - costOf(plan, periods);
}

/**
 * What the first periods of a plan take together, at what each takes today. Since each is rounded
 * up, a small target can be reached before the last one.
 */
function costOf({ amount, increment, target }: Plan, periods: number) {
  const whole = periods * amount + (increment * periods * (periods - 1)) / 2;
  return Math.min(whole, target ?? whole);
}

/** Makes a plan whose first period begins today. */
export function addSaving(db: Database, familyId: number, form: SavingForm) {
  const { engine, periodDays, totalPeriods } = form;
  if (engine !== 'A' && totalPeriods === null) throw new Refusal(400, '期数必填');
  const target = engine === 'B' ? toPositiveCents(form.targetAmount ?? 0) : null;
  const amount =
    target === null ? toPositiveCents(form.amount ?? 0) : Math.ceil(target / (totalPeriods ?? 1));
  const increment = engine === 'C' ? toCents(form.incrementAmount ?? 0) : 0;
  // The last period may take no more than an amount can be.
  toCents(toYuan(amount + increment * ((totalPeriods ?? 1) - 1)));
  const today = wallDay();
  requireRoom(db, 'saving_plans', familyId);
  insertRow(db, 'saving_plans', {
    family_id: familyId,
    title: titleOf(form.title),
    engine,
    period_days: periodDays,
    total_periods: totalPeriods,
    amount,
    increment,
    target,
    start_date: today,
    next_due_at: today,
  });
}

function titleOf(text: string) {
  const title = text.trim();
  if (!title) throw new Refusal(400, '名字不能空着');
  return title;
}

interface SavingChanges {
  title: string;
  amount: number;
}

/** Changes a plan. `seen` is how the user saw it: what others have changed since stays. */
export function editSaving(
  db: Database,
  familyId: number,
  id: number,
  form: SavingChanges,
  seen?: SavingChanges,
) {
  const plan = findPlan(db, familyId, id);
  const now = { title: plan.title, amount: toYuan(plan.amount) };
  const wanted = joinedForm(form, seen, now, (fields) => {
    const facts = { title: `「${plan.title}」`, amount: `每期 ${moneyText(plan.amount)}` };
    const item = savingsOf(db, familyId).find((one) => one.id === id);
    return clash(
      '这个存钱罐',
      fields.map((field) => facts[field]),
      item,
    );
  });
  const amount = toPositiveCents(wanted.amount);
  if (plan.engine !== 'A' && amount !== plan.amount) {
    throw new Refusal(400, '这种存法的金额建好后不能改');
  }
  updateRow(db, 'saving_plans', id, { title: titleOf(wanted.title), amount });
}

/** Stops a plan for a while, or goes on with it: periods that passed meanwhile aren't asked for. */
export function pauseSaving(
  db: Database,
  familyId: number,
  id: number,
  status: 'paused' | 'active',
) {
  const { paused, next_due_at: due, period_days: days } = findPlan(db, familyId, id);
  if (status === 'paused') {
    db.run('UPDATE saving_plans SET paused = 1 WHERE id = ?', id);
  } else if (paused) {
    const passed = Math.max(0, Math.floor(daysBetween(due, wallDay()) / days));
    db.run(
      'UPDATE saving_plans SET paused = 0, next_due_at = ? WHERE id = ?',
      addDays(due, passed * days),
      id,
    );
  }
}

/**
 * Notes that the next period of a plan is put aside; refuses one that hasn't begun. `period` is the one
 * that the user was asked about: somebody else, or another try, may have saved it already.
 */
export function saveForPeriod(db: Database, user: User, id: number, period = Infinity) {
  db.transaction(() => {
    const plan = findPlan(db, user.familyId, id);
    if (remainOf(plan) === 0) throw new Refusal(400, '已经存满了');
    if (plan.paused) throw new Refusal(400, '这个计划停着，先继续再存');
    const today = wallDay();
    if (plan.next_due_at > today || period <= plan.periods) {
      throw new Refusal(400, '这一期已经存过了');
    }
    const next = addDays(plan.next_due_at, plan.period_days);
    insertRow(db, 'saved_periods', {
      plan_id: id,
      period_no: plan.periods + 1,
      due_date: plan.next_due_at,
      user_id: user.id,
      amount: costOf(plan, plan.periods + 1) - costOf(plan, plan.periods),
      late: next <= today ? 1 : 0,
    });
    db.run('UPDATE saving_plans SET next_due_at = ? WHERE id = ?', next, id);
  });
}

export function deleteSaving(db: Database, familyId: number, id: number) {
  if (findPlan(db, familyId, id).periods > 0) {
    throw new Refusal(400, '已经存过的计划不能删，可以先停着');
  }
  db.run('DELETE FROM saving_plans WHERE id = ?', id);
}

/** The latest saved periods of a plan, newest first. */
export function savedPeriodsOf(db: Database, user: User, id: number) {
  const { engine } = findPlan(db, user.familyId, id);
  const periods = db.all<{
    period_no: number;
    due_date: string;
    user_id: number;
    nickname: string | null;
    amount: number;
    late: 0 | 1;
  }>(
    `SELECT period_no, due_date, user_id, nickname, amount, late
       FROM saved_periods LEFT JOIN users ON users.id = user_id
      WHERE plan_id = ? ORDER BY period_no DESC LIMIT ?`,
    id,
    LISTED + 1,
  );
  return {
    items: periods.slice(0, LISTED).map((period) => ({
      id: period.period_no,
      periodNo: period.period_no,
      dueDate: period.due_date,
      mine: period.user_id === user.id,
      byName: period.nickname ?? '已注销',
      // Only this amount can have changed since the period was due.
      amountIsCurrent: engine === 'A' && period.late === 1,
      amount: toYuan(period.amount),
    })),
    hasMore: periods.length > LISTED,
  };
}

function findPlan(db: Database, familyId: number, id: number): Plan {
  const plan = db.get<Plan>(
    `${PLANS} WHERE plan.id = ? AND plan.family_id = ? GROUP BY plan.id`,
    id,
    familyId,
  );
  if (!plan) throw new Refusal(404, '这个计划不在了');
  return plan;
}
