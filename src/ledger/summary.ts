import type { HomeSummary } from '../../contract/ledger';
import { cachedRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';

/** The figures of today and this month; without a connection those that the user saw last. */
export const fetchToday = () =>
  cachedRead('summary.today', () => request('GET /summary/today') as Promise<HomeSummary>);
