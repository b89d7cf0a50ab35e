import type { ToldMoney } from '../../../contract/intent';
import type { Goal } from '../../../contract/money';
import { readSum } from '../../core/money';
import type { Mistakes } from '../../ui/listing/useForm';

/** What the user fills in. */
export interface GoalFields {
  title: string;
  target: string;
  saved: string;
  /** "" for none. */
  dueDate: string;
  note: string;
}

/** What the form begins with; what was told of a goal is added to what is saved for it. */
export const fieldsOf = (goal: Goal | null, told: ToldMoney | null): GoalFields => ({
  title: goal?.title ?? told?.hint ?? '',
  target: goal ? String(goal.targetAmount) : '',
  saved: savedWith(goal, told?.amount ?? 0),
  dueDate: goal?.dueDate ?? '',
  note: goal?.note ?? '',
});

function savedWith(goal: Goal | null, more: number): string {
  const saved = Math.round(((goal?.savedAmount ?? 0) + more) * 100) / 100;
  return goal || more ? String(saved) : '';
}

const savedIn = ({ saved }: GoalFields) => (saved.trim() ? readSum(saved) : 0);

export const mistakesIn = (fields: GoalFields): Mistakes<GoalFields> => ({
  title: fields.title.trim() ? undefined : 'sh.goal.titleErr',
  target: readSum(fields.target) > 0 ? undefined : 'sh.goal.targetErr',
  saved: Number.isNaN(savedIn(fields)) ? 'sh.goal.savedErr' : undefined,
});

/** The goal as the server takes it whole; "" takes its day or its note away. */
export const draftOf = (fields: GoalFields) => ({
  title: fields.title.trim(),
  targetAmount: readSum(fields.target),
  savedAmount: savedIn(fields),
  dueDate: fields.dueDate,
  note: fields.note.trim(),
});
