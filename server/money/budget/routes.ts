import { Type } from 'typebox';
import type { Area } from '../../http/routes.ts';
import { setMonthBudget } from './budget.ts';
import { poolsOf, setPools } from './pools.ts';

export const budgetRoutes: Area = (route, { db }) => {
  route(
    'PATCH',
    '/family/budget',
    {
      body: Type.Object({
        month_budget: Type.Union([Type.Number({ minimum: 0 }), Type.Null()]),
      }),
    },
    ({ user, body }) => setMonthBudget(db, user.familyId, body.month_budget),
  );

  route('GET', '/family/budget-pools', {}, ({ user }) => poolsOf(db, user.familyId));

  route(
    'PUT',
    '/family/budget-pools',
    {
      body: Type.Object({
        pools: Type.Array(
          Type.Object({ name: Type.String({ maxLength: 12 }), amount: Type.Number() }),
          { maxItems: 100 },
        ),
      }),
    },
    ({ user, body }) => setPools(db, user.familyId, body.pools),
  );
};
