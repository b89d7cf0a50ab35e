import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';

/** Whether she writes the report; works without a connection, as does the next. */
export const fetchGrowthOptin = () =>
  cachedRead('growth.optin', () => request('GET /growth/optin'));

/** The report on a month, "2026-03". */
export const fetchGrowthMonthly = (month: string) =>
  cachedRead(
    `growth.monthly.${month}`,
    () => request('GET /growth/monthly', { query: { month } }),
    `${month}-31`,
  );

export const setGrowthOptin = (on: boolean) =>
  request('POST /growth/optin', { body: { on: on ? 1 : 0 } });
