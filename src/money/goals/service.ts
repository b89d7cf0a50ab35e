import type { Replies } from '../../../contract/replies';
import { ApiError } from '../../core/net/apiError';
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

/**
 * Replaces all that the user can say of a goal; "" takes the date or the note away. Where somebody else
 * has changed what is saved meanwhile, that is refused once: see `savedNow`.
 */
export const updateGoal = (
  { id, savedAmount }: Goal,
  goal: Pick<Goal, 'title' | 'targetAmount' | 'savedAmount' | 'dueDate' | 'note'>,
) => request(`/goals/${id}`, { method: 'PUT', body: { ...goal, savedBefore: savedAmount } });

/** What is saved by now for a goal whose change was refused for that; else undefined. */
export const savedNow = (error: unknown) =>
  error instanceof ApiError && error.code === 409
    ? (error.data as Pick<Goal, 'savedAmount'>).savedAmount
    : undefined;

/** Takes a goal off the list: it was reached, or given up. */
export const closeGoal = (id: Goal['id'], how: 'done' | 'dropped' = 'done') =>
  request(`/goals/${id}/close`, { method: 'POST', body: { how } });
