import { Type } from 'typebox';
import type { Area } from '../../http/routes.ts';
import { setMonthBudget } from './budget.ts';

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
};
