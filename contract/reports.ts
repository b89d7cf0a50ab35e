export interface ReportCalls {
  'GET /reports/monthly': { query: { month?: string }; reply: MonthlyReport };
  'GET /stats/by-tag': { query: Days; reply: TagStats['rows'] };
  'GET /stats/by-type': {
    query: Days & InBook & { type?: 'expense' | 'income' };
    reply: TypeShareRow[];
  };
  'GET /stats/collab': { query: { ym?: string }; reply: CollabFacts | null };
  'GET /stats/monthly-trend': { query: { year?: string }; reply: MonthTrendRow[] };
  'GET /stats/overview': { query: Days & InBook; reply: StatsOverview };
  'GET /stats/shop-month': { query: { ym?: string }; reply: ShopMonthTotals };
  'GET /stats/spent-on': {
    query: Days & InBook & { word: string; type?: 'income' };
    reply: SpentOn;
  };
  'GET /stats/yearly': { reply: YearTotalsRow[] };
  'GET /topics': { query: { limit: number }; reply: { items: Topic[] } };
}

/** Days, both included. */
interface Days {
  start?: string;
  end?: string;
}

/** Figures are those of the household's book, unless the shop's is named. */
interface InBook {
  scope?: 'shop';
}

/** The server reckons all figures; they are in yuan. */
export interface StatsOverview {
  expense: number;
  income: number;
  balance: number;
}

/** What was spent on something, by so many entries, or came in from it. */
export interface SpentOn {
  expense: number;
  /** Above 0 only for sources of income. */
  income: number;
  count: number;
  /** What came back after the days that were asked about, of what was bought in them. */
  refunded_later: number;
}

/** What was booked under one category. */
export interface TypeShareRow {
  /** Null or empty: uncategorised. */
  name?: string | null;
  /** Less what was refunded, so it may lie below 0. Convert it with `Number` first, as the next two. */
  amount: number | string;
  count: number | string;
  /** What was refunded. */
  refund?: number | string;
}

export interface TagStats {
  rows: { tag: string; count: number; amount: number | string }[];
  /** A remark to show under the rows. */
  note: string | null;
}

/** Anything else means that it stayed as it was. */
export type Trend = 'up' | 'down' | (string & {});

/** How the family keeps its book together. */
export interface CollabFacts {
  /** Entries that a second member agreed to. */
  confirm: { n: number; trend: Trend };
  cases: { done: number; total: number; trend: Trend };
  /** Spending against the budget in percent. */
  budget: { set: boolean; diff_pct: number | null; trend: Trend };
  /** Why spending differs from last month's. */
  cause?: {
    /** Anything else means that more was spent, on several categories. */
    kind: 'first' | 'flat' | 'less' | 'category' | (string & {});
    /** Below 0 when less was spent. */
    total_delta: number;
    category: string | null;
  } | null;
}

export interface PeriodTotals {
  income: number;
  expense: number;
  net: number;
}

export interface MonthTrendRow extends PeriodTotals {
  /** "YYYY-MM" */
  month: string;
}

export interface YearTotalsRow extends PeriodTotals {
  year: number | string;
}

export type ShopMonthTotals = PeriodTotals;

export interface ReportCategoryRow {
  name: string;
  amount: number;
  /** Percent of the month's spending. */
  share: number;
}

/** All that is told of a month. */
export interface MonthlyReport {
  month: string;
  expense: number;
  income: number;
  balance: number;
  /** It was read from the archive, where it was put at `generated_at`. */
  from_snapshot: boolean;
  generated_at: string | null;
  /** What the spending counts, in words. */
  expense_rule_note: string | null;
  /** Both with the largest first. */
  top_expense: ReportCategoryRow[];
  category_share: ReportCategoryRow[];
  /** Against the month before, whose spending is `expense`. */
  mom: {
    has_prev: boolean;
    expense: number;
    /** Percent; below 0 when less was spent. */
    expense_rate: number | null;
    top_delta: { name: string; delta: number }[];
  } | null;
  repay: {
    plan_total: number;
    plan_done: number;
    completion_rate: number | null;
    plan_amount_due: number;
    plan_amount_paid: number;
    card_repay_amount: number;
  } | null;
  /** Of the user's own entries. */
  mine: {
    hasAny: boolean;
    count: number;
    top: { name: string; count: number } | null;
    privateCount: number;
    privateAmount: number;
    nightCount: number;
  } | null;
  trip: {
    on: boolean;
    name: string;
    days: number;
    total: number;
    perDay: number;
    homeDays: number;
    homePerDay: number | null;
  } | null;
  /** Categories that were used for the first time. */
  firsts: { name: string; date: string }[];
}

/** Entries that belong together. */
export interface Topic {
  kind: 'trip' | 'tag' | 'group';
  /** What lists of entries filter by: the name of the trip, the tag, or the id of the group. */
  key: string;
  name: string;
  /** Days, or "". */
  first_day: string;
  last_day: string;
  /** The number of entries. */
  n: number;
  expense: number;
}
