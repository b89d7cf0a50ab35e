import type { SavingChanges, SavingPlan } from '../../../contract/money';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';

/** The plans of the family; works without a connection. */
export const fetchSavings = () =>
  cachedRead('savings', async () => (await request('GET /savings')).items);

/** Makes a new plan; one, though the user tries again after a lost answer. */
export const createSaving = createSendOnce('POST /savings');

/** Stops a plan or lets it go on. */
export const switchSaving = (id: SavingPlan['id'], status: SavingPlan['status']) =>
  request('PATCH /savings/:id', { params: { id }, body: { status } });

/** Changes a plan as the user saw it; what others have changed since stays. */
export const updateSaving = ({ id, title, amount }: SavingPlan, changes: SavingChanges) =>
  request('PATCH /savings/:id', { params: { id }, body: { ...changes, seen: { title, amount } } });

export const deleteSaving = (id: SavingPlan['id']) =>
  request('DELETE /savings/:id', { params: { id } });

/** Notes that the money of the next period is put aside; refused when that was done since it was read. */
export const checkinSaving = ({ id, savedPeriods }: SavingPlan) =>
  request('POST /savings/:id/checkin', { params: { id }, query: { period: savedPeriods + 1 } });

export const fetchSavingRecords = (id: SavingPlan['id']) =>
  request('GET /savings/:id/records', { params: { id } });
