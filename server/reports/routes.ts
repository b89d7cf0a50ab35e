import { Type } from 'typebox';
import type { Area } from '../http/routes.ts';
import { Day, Month } from '../http/shapes.ts';
import {
  byCategory,
  daysOfMonth,
  monthlyTrend,
  rangeOf,
  sumsOf,
  thisMonth,
  yearlyTotals,
} from './statistics.ts';

const Days = { start: Type.Optional(Day), end: Type.Optional(Day) };
const CategoryType = Type.Union([Type.Literal('expense'), Type.Literal('income')]);

export const reportRoutes: Area = (route, { db }) => {
  route('GET', '/stats/overview', { query: Type.Object(Days) }, ({ user, query }) => {
    const { left: balance, ...sums } = sumsOf(db, user.familyId, 'home', rangeOf(query));
    return { ...sums, balance };
  });

  route(
    'GET',
    '/stats/by-type',
    { query: Type.Object({ ...Days, type: Type.Optional(CategoryType) }) },
    ({ user, query }) => byCategory(db, user.familyId, query.type ?? 'expense', rangeOf(query)),
  );

  route(
    'GET',
    '/stats/monthly-trend',
    { query: Type.Object({ year: Type.Optional(Type.String({ pattern: '^[12]\\d{3}$' })) }) },
    ({ user, query }) => monthlyTrend(db, user.familyId, query.year),
  );

  route('GET', '/stats/yearly', {}, ({ user }) => yearlyTotals(db, user.familyId));

  route(
    'GET',
    '/stats/shop-month',
    { query: Type.Object({ ym: Type.Optional(Month) }) },
    ({ user, query }) => {
      const month = daysOfMonth(query.ym ?? thisMonth());
      const { left: net, ...sums } = sumsOf(db, user.familyId, 'shop', month);
      return { ...sums, net };
    },
  );
};
