import type { Replies } from '../../../contract/replies';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { queryOf } from '../../core/net/query';

/** What the assistant reports on herself for a month; a part that is missing is empty. */
export interface GrowthSections {
  has_data: boolean;
  learned?: {
    items: { phrase: string; category: string }[];
    /** All of the month, also those that are not among the items. */
    count: number;
  };
  /** What she has stopped doing. */
  changed?: { items: { phrase: string }[] };
  remembered?: {
    tags: string[];
    /** In yuan. */
    goals: { title: string; saved: number; target: number }[];
  };
  promised?: { total: number; fulfilled: number; withdrawn: number };
  missed?: { corrections: number; overdue: number };
}

/** Whether she writes the report; works without a connection, as does the next. */
export const fetchGrowthOptin = () =>
  cachedRead('growth.optin', () => request<Replies['GET /growth/optin']>('/growth/optin'));

/** The report on a month, "2026-03". */
export const fetchGrowthMonthly = (month: string) =>
  cachedRead(
    `growth.monthly.${month}`,
    () => request<Replies['GET /growth/monthly']>(`/growth/monthly${queryOf({ month })}`),
    `${month}-31`,
  );

export const setGrowthOptin = (on: boolean) =>
  request('/growth/optin', { method: 'POST', body: { on: on ? 1 : 0 } });
