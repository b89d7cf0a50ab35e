/*
 * Lets members list, add and change the recurring rules of their family; a PUT with `enabled` only
 * switches a rule, any other rewrites it.
 */
import { Type } from 'typebox';
import type { Area } from '../../http/routes.ts';
import { Id } from '../../http/shapes.ts';
import { addRule, rulesOf, switchRule, updateRule } from './recurring.ts';

/**
 * Bare fields rather than an object type, so that PUT can add `seen` beside them. Both days are
 * optional because the schema does not tie them to `freq`; `valuesOf` refuses a form that lacks
 * the one it needs.
 */
const Rule = {
  type: Type.Union([Type.Literal('expense'), Type.Literal('income')]),
  amount: Type.Number(),
  freq: Type.Union([Type.Literal('monthly'), Type.Literal('weekly')]),
  remark: Type.String({ maxLength: 30 }),
  day_of_month: Type.Optional(Type.Integer({ minimum: 1, maximum: 31 })),
  day_of_week: Type.Optional(Type.Integer({ minimum: 0, maximum: 6 })),
};

export const recurringRoutes: Area = (route, { db }) => {
  route('GET', '/recurring', {}, ({ user }) => rulesOf(db, user.familyId));

  route('POST', '/recurring', { body: Type.Object(Rule) }, ({ user, body }) =>
    addRule(db, user, body),
  );

  route(
    'PUT',
    '/recurring/:id',
    {
      params: Id,
      body: Type.Union([
        Type.Object({ ...Rule, seen: Type.Optional(Type.Object(Rule)) }),
        Type.Object({ enabled: Type.Boolean() }),
      ]),
    },
    ({ user, params, body }) =>
      'enabled' in body
        ? switchRule(db, user.familyId, params.id, body.enabled)
        : updateRule(db, user, params.id, body),
  );
};
