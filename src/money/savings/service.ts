import type { Replies } from '../../../contract/replies';
import { request } from '../../core/net/client';

/** Money that is put aside period by period. */
export interface SavingsPlan {
  id: number;
  title: string;
  /** A period has begun for which nothing is saved yet. */
  dueNow: boolean;
}

export const fetchSavings = async () => (await request<Replies['GET /savings']>('/savings')).items;
