import type { RecurringRuleDraft } from '../../../contract/money';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';

/** The rules, the one that runs next first; works without a connection. */
export const fetchRecurring = () => cachedRead('recurring', () => request('GET /recurring'));

const sendNew = createSendOnce('POST /recurring');

/** Sets a new rule; one, though the user tries again after a lost answer. */
export const createRecurring = (draft: RecurringRuleDraft) => sendNew(draft);

/** Changes a rule; `seen` is how the user saw it, so that what others have changed since stays. */
export const updateRecurring = (id: number, draft: RecurringRuleDraft, seen: RecurringRuleDraft) =>
  request('PUT /recurring/:id', { params: { id }, body: { ...draft, seen } });

/** Stops a rule or lets it go on. */
export const switchRecurring = (id: number, enabled: boolean) =>
  request('PUT /recurring/:id', { params: { id }, body: { enabled } });
