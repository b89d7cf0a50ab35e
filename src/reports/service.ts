import type { Book } from '../../contract/ledger';
import type {
  MonthlyReport,
  StatsOverview,
  TagStats,
  Topic,
  TypeShareRow,
} from '../../contract/reports';
import { cachedRead } from '../core/net/cachedRead';
import { request, requestEnvelope } from '../core/net/client';
import { queryOf } from '../core/net/query';
import { scopeOf } from '../ledger/book';

/** Days, both included. */
interface Days {
  start?: string;
  end?: string;
}

/** Figures are those of the household's book, unless the shop's is named. */
interface InBook {
  scope?: Book;
}

/** The totals of some days, of this month when none are named; without a connection those seen last. */
export function fetchOverview({ start, end, scope }: Days & InBook = {}): Promise<StatsOverview> {
  const query = { start, end, scope: scopeOf(scope ?? 'home') };
  return cachedRead(
    `stats.overview${queryOf(query)}`,
    () => request('GET /stats/overview', { query }),
    end,
  );
}

/** The spending of some days on what a word names: a category, or a part of the remarks. */
export const fetchSpentOn = ({
  scope = 'home',
  ...query
}: Days & InBook & { word: string; type?: 'income' | null }) =>
  request('GET /stats/spent-on', { query: { ...query, scope: scopeOf(scope) } });

export const fetchByType = ({
  start,
  end,
  type,
  scope = 'home',
}: Days & InBook & { type?: 'expense' | 'income' } = {}): Promise<TypeShareRow[]> =>
  request('GET /stats/by-type', { query: { start, end, type, scope: scopeOf(scope) } });

export async function fetchByTag(start?: string, end?: string): Promise<TagStats> {
  const { data, meta } = await requestEnvelope('GET /stats/by-tag', { query: { start, end } });
  return { rows: data, note: typeof meta.note === 'string' ? meta.note : null };
}

/** Null when there is nothing to tell. */
export const fetchCollabFacts = (ym?: string) => request('GET /stats/collab', { query: { ym } });

/** The months of a year, or the last twelve, oldest first. */
export const fetchMonthlyTrend = (year?: number | string) =>
  request('GET /stats/monthly-trend', { query: { year: year ? String(year) : null } });

export const fetchYearly = () => request('GET /stats/yearly');

/** The month of the shop's book, this one unless another is named. */
export const fetchShopMonth = (ym?: string) => request('GET /stats/shop-month', { query: { ym } });

/** The report of a month, "YYYY-MM", or of this one; without a connection the one seen last. */
export function fetchMonthlyReport(month?: string): Promise<MonthlyReport> {
  return cachedRead(
    `reports.monthly${queryOf({ month })}`,
    () => request('GET /reports/monthly', { query: { month } }),
    month && `${month}-31`,
  );
}

export async function fetchTopics(limit = 20): Promise<Topic[]> {
  const reply = await request('GET /topics', { query: { limit } });
  return Array.isArray(reply?.items) ? reply.items : [];
}
