/*
 * Puts the month's budget and its named parts on HTTP. Both changes may carry what the user last
 * saw as `seen`, which the functions behind them use to notice what somebody else has changed
 * since.
 */
import { Type } from 'typebox';
import type { Area } from '../../http/routes.ts';
import { setMonthBudget } from './budget.ts';
import { poolsOf, setPools } from './pools.ts';

const Total = Type.Object({ month_budget: Type.Union([Type.Number({ minimum: 0 }), Type.Null()]) });
/**
 * Wider than the six parts setPools allows, so a seventh gets its refusal with a text.
 */
const Pools = Type.Array(
  Type.Object({ name: Type.String({ maxLength: 12 }), amount: Type.Number() }),
  { maxItems: 100 },
);

export const budgetRoutes: Area = (route, { db }) => {
  route(
    'PATCH',
    '/family/budget',
    {
      body: Type.Object({ ...Total.properties, seen: Type.Optional(Total) }),
    },
    ({ user, body }) =>
      setMonthBudget(db, user.familyId, body.month_budget, body.seen?.month_budget),
  );

  route('GET', '/family/budget-pools', {}, ({ user }) => poolsOf(db, user.familyId));

  // Without `seen`, setPools takes what is stored now as what the user saw.
  route(
    'PUT',
    '/family/budget-pools',
    {
      body: Type.Object({ pools: Pools, seen: Type.Optional(Type.Object({ pools: Pools })) }),
    },
    ({ user, body }) => setPools(db, user.familyId, body.pools, body.seen?.pools),
  );
};
