import type { Replies } from '../../../contract/replies';

import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';

/** Something that the family saves for; the server works out how far it is. */
export interface Goal {
  id: number;
  title: string;
  targetAmount: number;
  savedAmount: number;
  /** Below 0 when more than the target is saved. */
  remain: number;
  /** May pass 100. */
  percent: number;
  /** The target is reached; the goal stays until it is closed. */
  done: boolean;
  status: 'active' | (string & {});
  /** A day, or "" for none. */
  dueDate: string;
  note: string;
}

export type GoalDraft = Pick<Goal, 'title' | 'targetAmount'> &
  Partial<Pick<Goal, 'savedAmount' | 'dueDate' | 'note'>> & {
    /** A goal that was set under the same key before is renewed. */
    client_key?: string;
  };

export const fetchGoals = async () => (await request<Replies['GET /goals']>('/goals')).items;

/** Sets a goal that was said; the sentence's key keeps another try from setting a second one. */
export const createGoal = (goal: GoalDraft) => request('/goals', { method: 'POST', body: goal });

/** Sets a goal that was typed; one, though the user tries again after a lost answer. */
export const addGoal: (goal: GoalDraft) => Promise<void> = createSendOnce('/goals');

/** All that the user can say of a goal; "" is no date and no note. */
type WholeGoal = Pick<Goal, 'title' | 'targetAmount' | 'savedAmount' | 'dueDate' | 'note'>;

/** Changes a goal; `seen` is how the user saw it, so that what others have changed since stays. */
export const updateGoal = (id: Goal['id'], goal: WholeGoal, seen: WholeGoal) =>
  request(`/goals/${id}`, { method: 'PUT', body: { ...goal, seen } });

/** Takes a goal off the list: it was reached, or given up. */
export const closeGoal = (id: Goal['id'], how: 'done' | 'dropped' = 'done') =>
  request(`/goals/${id}/close`, { method: 'POST', body: { how } });
