import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { createSendOnce } from '../../core/net/sendOnce';

/** Money that is put aside period by period; the server does all of its arithmetic. */
export interface SavingPlan {
  id: number;
  title: string;
  /** A: the same each time; B: towards a target; C: more each time. */
  engine: 'A' | 'B' | 'C';
  periodDays: number;
  /** Null: without an end. */
  totalPeriods: number | null;
  /** For one period; for C for the first one. */
  amount: number;
  incrementAmount: number;
  savedAmount: number;
  savedPeriods: number;
  /** Null without an end. */
  percent: number | null;
  done: boolean;
  status: 'active' | 'paused';
  /** A period has begun for which nothing is saved yet. */
  dueNow: boolean;
  /** Below 0 when the day is over. */
  daysUntilDue: number;
  nextDueAt: string;
  startDate: string;
  remainAmount: number | null;
  remainPeriods: number | null;
  visibility: 'private' | (string & {});
}

export type SavingDraft = Pick<SavingPlan, 'title' | 'engine' | 'periodDays' | 'totalPeriods'> &
  Partial<Pick<SavingPlan, 'amount' | 'incrementAmount'>> & { targetAmount?: number };

/** A period for which money was put aside. */
interface SavingRecord {
  periodNo: number;
  dueDate: string;
  mine: boolean;
  byName: string;
  /** It was filled in later, at what a period takes today. */
  amountIsCurrent: boolean;
  amount: number;
}

export interface SavingRecordsPage {
  items: SavingRecord[];
  /** Only the latest are listed. */
  hasMore: boolean;
}

/** The plans of the family; works without a connection. */
export const fetchSavings = () =>
  cachedRead('savings', async () => (await request<{ items: SavingPlan[] }>('/savings')).items);

/** Makes a new plan; one, though the user tries again after a lost answer. */
export const createSaving: (draft: SavingDraft) => Promise<void> = createSendOnce('/savings');

/** Stops a plan or lets it go on. */
export const switchSaving = (id: SavingPlan['id'], status: SavingPlan['status']) =>
  request(`/savings/${id}`, { method: 'PATCH', body: { status } });

/** What the user can change of a plan. */
export type SavingChanges = Pick<SavingPlan, 'title' | 'amount'>;

/** Changes a plan as the user saw it; what others have changed since stays. */
export const updateSaving = ({ id, title, amount }: SavingPlan, changes: SavingChanges) =>
  request(`/savings/${id}`, { method: 'PATCH', body: { ...changes, seen: { title, amount } } });

export const deleteSaving = (id: SavingPlan['id']) =>
  request(`/savings/${id}`, { method: 'DELETE' });

/** Notes that the money of the next period is put aside; refused when that was done since it was read. */
export const checkinSaving = ({ id, savedPeriods }: SavingPlan) =>
  request(`/savings/${id}/checkin?period=${savedPeriods + 1}`, { method: 'POST' });

export const fetchSavingRecords = (id: SavingPlan['id']) =>
  request<SavingRecordsPage>(`/savings/${id}/records`);
