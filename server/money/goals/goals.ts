import type { Database } from '../../db/database.ts';
import { requireRoom } from '../../db/room.ts';
import { insertRow, updateRow } from '../../db/rows.ts';
import { clash, joinedForm } from '../../http/clashes.ts';
import { Refusal } from '../../http/refusal.ts';
import { moneyText, toCents, toPositiveCents, toYuan } from '../../values/cents.ts';
import { wallTime } from '../../values/clock.ts';

export interface GoalForm {
  title: string;
  targetAmount: number;
  savedAmount: number;
  /** A day, or "" for none. */
  dueDate: string;
  note: string;
}

/** What the family saves for, in the order in which it was set; reached goals stay until closed. */
export function goalsOf(db: Database, familyId: number) {
  const goals = db.all<{
    id: number;
    title: string;
    target: number;
    saved: number;
    due_date: string;
    note: string;
  }>(
    `SELECT id, title, target, saved, due_date, note
       FROM goals WHERE family_id = ? AND ended_as IS NULL ORDER BY id`,
    familyId,
  );
  return goals.map(({ id, title, target, saved, due_date, note }) => ({
    id,
    title,
    targetAmount: toYuan(target),
    savedAmount: toYuan(saved),
    remain: toYuan(target - saved),
    // Rounded down: only who is there reads 100.
    percent: Math.floor((saved * 100) / target),
    done: saved >= target,
    status: saved >= target ? 'reached' : 'active',
    dueDate: due_date,
    note,
  }));
}

function valuesOf(form: GoalForm) {
  const title = form.title.trim();
  if (!title) throw new Refusal(400, '给目标起个名字吧');
  return {
    title,
    target: toPositiveCents(form.targetAmount),
    saved: toCents(form.savedAmount),
    due_date: form.dueDate,
    note: form.note.trim(),
  };
}

/** Sets a goal. Under a key that is known it renews the title and the aim of the one set under it. */
export function addGoal(
  db: Database,
  familyId: number,
  { client_key: key = null, ...form }: GoalForm & { client_key?: string | null },
) {
  const values = valuesOf(form);
  const { changes } = db.run(
    `UPDATE goals SET title = :title, target = :target
      WHERE family_id = :family_id AND client_key = :key`,
    { title: values.title, target: values.target, family_id: familyId, key },
  );
  if (changes > 0) return;
  requireRoom(db, 'goals', familyId);
  insertRow(db, 'goals', {
    ...values,
    family_id: familyId,
    created_at: wallTime(),
    client_key: key,
  });
}

/** Changes a goal. `seen` is how the user saw it: what others have changed since stays. */
export function updateGoal(
  db: Database,
  familyId: number,
  id: number,
  form: GoalForm,
  seen?: Partial<GoalForm>,
) {
  const goal = goalsOf(db, familyId).find((one) => one.id === id);
  if (!goal) throw goalGone();
  const wanted = joinedForm<GoalForm>(form, seen, goal, (fields) => {
    const facts = {
      title: `「${goal.title}」`,
      targetAmount: `目标额 ${moneyText(toCents(goal.targetAmount))}`,
      savedAmount: `已存 ${moneyText(toCents(goal.savedAmount))}`,
      dueDate: goal.dueDate && ` ${goal.dueDate}`,
      note: goal.note && `「${goal.note}」`,
    };
    return clash(
      '这个目标',
      fields.map((field) => facts[field]),
      goal,
    );
  });
  updateRow(db, 'goals', id, valuesOf(wanted));
}

/** Takes a goal off the list: it was reached, or given up. */
export function closeGoal(db: Database, familyId: number, id: number, how: 'done' | 'dropped') {
  const { changes } = db.run(
    `UPDATE goals SET ended_as = :how, ended_at = :now
      WHERE id = :id AND family_id = :family_id AND ended_as IS NULL`,
    { how, now: wallTime(), id, family_id: familyId },
  );
  if (changes === 0) throw goalGone();
}

const goalGone = () => new Refusal(404, '这个目标不在了');
