/*
 * Ties the addresses of statistics, reports and topics to the functions that work them out, after
 * checking each query's shape and filling in what was left out. Handlers that pass on only the
 * family's id give sums for the whole home, private entries included; those that pass on the user
 * can answer by what that person may see.
 */
import { Type } from 'typebox';
import { Answer } from '../http/answers.ts';
import type { Area } from '../http/routes.ts';
import { Day, Month } from '../http/shapes.ts';
import { bookOf } from '../ledger/seeds.ts';
import { collabFacts } from './collab.ts';
import { monthlyReport } from './monthlyReport.ts';
import { spentOn } from './spentOn.ts';
import {
  byCategory,
  daysOfMonth,
  monthlyTrend,
  rangeOf,
  sumsOf,
  thisMonth,
  yearlyTotals,
} from './statistics.ts';
import { spentByTag, topicsFor } from './tags.ts';

/**
 * Either end may be missing; `rangeOf` makes a full range of what is given.
 */
const Days = { start: Type.Optional(Day), end: Type.Optional(Day) };
/** "shop" for that book. */
const Scope = Type.Optional(Type.String({ maxLength: 10 }));
const SEVERAL_TAGS = '一笔账有几个标签的，每个标签都算上它。';

/**
 * Refunds are no choice of their own, as they lower the expense of their category.
 */
const CategoryType = Type.Union([Type.Literal('expense'), Type.Literal('income')]);

export const reportRoutes: Area = (route, { db }) => {
  route(
    'GET',
    '/stats/overview',
    { query: Type.Object({ ...Days, scope: Scope }) },
    ({ user, query }) => {
      const book = bookOf(query.scope);
      const { expense, income, left } = sumsOf(db, user.familyId, book, rangeOf(query));
      return { expense, income, balance: left };
    },
  );

  // Leaving `type` out is not the same as asking for expenses: for a category such as salaries,
  // what came in is then told as well.
  route(
    'GET',
    '/stats/spent-on',
    {
      query: Type.Object({
        ...Days,
        word: Type.String({ minLength: 1, maxLength: 500 }),
        type: Type.Optional(Type.Literal('income')),
        scope: Scope,
      }),
    },
    ({ user, query: { word, type, scope, ...days } }) =>
      spentOn(db, user, word, rangeOf(days), type, bookOf(scope)),
  );

  route(
    'GET',
    '/stats/by-type',
    { query: Type.Object({ ...Days, type: Type.Optional(CategoryType), scope: Scope }) },
    ({ user, query: { type = 'expense', scope, ...days } }) =>
      byCategory(db, user, type, rangeOf(days), bookOf(scope)),
  );

  // Takes years from 1000 to 2999; without one, the twelve months up to the current one are told.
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
      const { expense, income, left } = sumsOf(db, user.familyId, 'shop', month);
      return { expense, income, net: left };
    },
  );

  // An entry of 900 with two tags shows up as 900 in two rows. The note warns against adding rows
  // up, so it is left out when there are fewer than two.
  route('GET', '/stats/by-tag', { query: Type.Object(Days) }, ({ user, query }) => {
    const rows = spentByTag(db, user, rangeOf(query));
    return new Answer(rows, { note: rows.length > 1 ? SEVERAL_TAGS : null });
  });

  route(
    'GET',
    '/stats/collab',
    { query: Type.Object({ ym: Type.Optional(Month) }) },
    ({ user, query }) => collabFacts(db, user, query.ym ?? thisMonth()),
  );

  route(
    'GET',
    '/reports/monthly',
    { query: Type.Object({ month: Type.Optional(Month) }) },
    ({ user, query }) => monthlyReport(db, user, query.month ?? thisMonth()),
  );

  route(
    'GET',
    '/topics',
    { query: Type.Object({ limit: Type.Optional(Type.Integer({ minimum: 1, maximum: 500 })) }) },
    ({ user, query }) => ({ items: topicsFor(db, user, query.limit ?? 20) }),
  );
};
