import type { NewCase } from '../../../contract/cases';
import { readSum } from '../../core/money';

/** What the user fills in of a thing to do. */
export interface TaskFields {
  title: string;
  next: string;
  due: string;
  amount: string;
  /** Null leaves open who is on it. */
  who: number | null;
}

export const EMPTY_TASK: TaskFields = { title: '', next: '', due: '', amount: '', who: null };

const DUE = /^\d{4}-\d\d-\d\d( \d\d:\d\d)?$/;

export const isDueWrong = ({ due }: TaskFields) => due.trim() !== '' && !DUE.test(due.trim());

export const isAmountWrong = ({ amount }: TaskFields) =>
  amount.trim() !== '' && !(readSum(amount) > 0);

/** Whether it could be stored; also what isn't shown counts. */
export const isComplete = (fields: TaskFields) =>
  fields.title.trim() !== '' && !isDueWrong(fields) && !isAmountWrong(fields);

export function taskOf({ title, next, due, amount, who }: TaskFields): NewCase {
  return {
    title: title.trim(),
    ...(next.trim() && { next_step: next.trim() }),
    ...(due.trim() && { due_at: due.trim() }),
    ...(amount.trim() && { amount: readSum(amount) }),
    assignee_user_id: who,
  };
}
