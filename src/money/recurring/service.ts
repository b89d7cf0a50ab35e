import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';

/** Has the server book an entry by itself, every month on a day or every week on a weekday. */
export interface RecurringRule {
  id: number;
  type: 'expense' | 'income';
  amount: number;
  freq: 'monthly' | 'weekly';
  /** 1 to 31; a shorter month books on its last day. */
  day_of_month: number | null;
  /** 0 is Sunday. */
  day_of_week: number | null;
  /** Its name. */
  remark: string | null;
  enabled: boolean;
  /** A day, as is `last_run_at`. */
  next_run_at: string | null;
  last_run_at: string | null;
  category_name: string | null;
  account_name: string | null;
  visibility: 'private' | (string & {});
}

/** What the user sets of a rule; of the two days the one that belongs to `freq`. */
export type RecurringRuleDraft = Pick<RecurringRule, 'type' | 'amount' | 'freq'> & {
  remark: string;
  day_of_month?: number;
  day_of_week?: number;
};

/** The rules, the one that runs next first; works without a connection. */
export const fetchRecurring = () =>
  cachedRead('recurring', () => request<RecurringRule[]>('/recurring'));

const sendNew = createSendOnce('/recurring');

/** Sets a new rule; one, though the user tries again after a lost answer. */
export const createRecurring = (draft: RecurringRuleDraft) => sendNew(draft);

/** Changes a rule; `seen` is how the user saw it, so that what others have changed since stays. */
export const updateRecurring = (id: number, draft: RecurringRuleDraft, seen: RecurringRuleDraft) =>
  request(`/recurring/${id}`, { method: 'PUT', body: { ...draft, seen } });

/** Stops a rule or lets it go on. */
export const switchRecurring = (id: number, enabled: boolean) =>
  request(`/recurring/${id}`, { method: 'PUT', body: { enabled } });
