import type {
  CollabFacts,
  MonthlyReport,
  MonthTrendRow,
  ShopMonthTotals,
  SpentOn,
  StatsOverview,
  TagStats,
  Topic,
  TypeShareRow,
  YearTotalsRow,
} from '../src/reports/service';

export interface ReportReplies {
  'GET /reports/monthly': MonthlyReport;
  'GET /stats/by-tag': TagStats['rows'];
  'GET /stats/by-type': TypeShareRow[];
  'GET /stats/collab': CollabFacts | null;
  'GET /stats/monthly-trend': MonthTrendRow[];
  'GET /stats/overview': StatsOverview;
  'GET /stats/shop-month': ShopMonthTotals;
  'GET /stats/spent-on': SpentOn;
  'GET /stats/yearly': YearTotalsRow[];
  'GET /topics': { items: Topic[] };
}
