import type { Goal, GoalDraft, WholeGoal } from '../../../contract/money';

import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';

export const fetchGoals = async () => (await request('GET /goals')).items;

/** Sets a goal that was said; the sentence's key keeps another try from setting a second one. */
export const createGoal = (goal: GoalDraft) => request('POST /goals', { body: goal });

/** Sets a goal that was typed; one, though the user tries again after a lost answer. */
export const addGoal = createSendOnce('POST /goals');

/** Changes a goal; `seen` is how the user saw it, so that what others have changed since stays. */
export const updateGoal = (id: Goal['id'], goal: WholeGoal, seen: WholeGoal) =>
  request('PUT /goals/:id', { params: { id }, body: { ...goal, seen } });

/** Takes a goal off the list: it was reached, or given up. */
export const closeGoal = (id: Goal['id'], how: 'done' | 'dropped' = 'done') =>
  request('POST /goals/:id/close', { params: { id }, body: { how } });
