/*
 * Binds the requests for a family's budget, goals, recurring rules and savings to the functions
 * that do the work. A schema checks the shape of each body, and the handler passes on the family
 * of the user with the id from the path, so that a function can keep to that family's own rows.
 * Where one path takes two kinds of body, a telling field picks the function.
 */
import { Type } from 'typebox';
import { requireFeature } from '../family/features.ts';
import type { Area } from '../http/routes.ts';
import { ClientKey, Day, Id } from '../http/shapes.ts';
import { setMonthBudget } from './budget.ts';
import { addGoal, closeGoal, goalsOf, updateGoal } from './goals.ts';
import { addRule, rulesOf, switchRule, updateRule } from './recurring.ts';
import {
  addSaving,
  deleteSaving,
  editSaving,
  pauseSaving,
  savedPeriodsOf,
  saveForPeriod,
  savingsOf,
} from './savings.ts';

/**
 * Plain fields, not an object type, as they are spread into the bodies of both POST and PUT.
 */
const Aim = { title: Type.String({ maxLength: 2000 }), targetAmount: Type.Number() };
/**
 * `dueDate` takes an empty text as well as a day; that is also what POST fills in when the field
 * is left out.
 */
const Details = Type.Object({
  savedAmount: Type.Number({ minimum: 0 }),
  dueDate: Type.Union([Day, Type.Literal('')]),
  note: Type.String({ maxLength: 100 }),
});

/**
 * The schema lets a weekly rule through without `day_of_week`, as it does not tie the days to
 * `freq`.
 */
const Rule = Type.Object({
  type: Type.Union([Type.Literal('expense'), Type.Literal('income')]),
  amount: Type.Number(),
  freq: Type.Union([Type.Literal('monthly'), Type.Literal('weekly')]),
  remark: Type.String({ maxLength: 30 }),
  day_of_month: Type.Optional(Type.Integer({ minimum: 1, maximum: 31 })),
  day_of_week: Type.Optional(Type.Integer({ minimum: 0, maximum: 6 })),
});

/** Of days or periods: some people write 9999 for a plan without an end. */
const Many = Type.Integer({ minimum: 1, maximum: 100_000 });

export const moneyRoutes: Area = (route, { db }) => {
  // Null is let through beside zero, so the two reach `setMonthBudget` as different values.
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

  route('GET', '/goals', {}, ({ user }) => {
    requireFeature(db, user.familyId, 'goals');
    return { items: goalsOf(db, user.familyId) };
  });

  // The details may be left out here. The defaults stand before `...body`, so whatever was sent
  // replaces them; the other way round they would wipe it.
  route(
    'POST',
    '/goals',
    {
      body: Type.Object({
        ...Aim,
        ...Type.Partial(Details).properties,
        client_key: Type.Optional(ClientKey),
      }),
    },
    ({ user, body }) =>
      addGoal(db, user.familyId, { savedAmount: 0, dueDate: '', note: '', ...body }),
  );

  // Unlike POST this has no defaults: each detail must be sent, or the request does not fit the
  // schema.
  route(
    'PUT',
    '/goals/:id',
    { params: Id, body: Type.Object({ ...Aim, ...Details.properties }) },
    ({ user, params, body }) => updateGoal(db, user.familyId, params.id, body),
  );

  route(
    'POST',
    '/goals/:id/close',
    {
      params: Id,
      body: Type.Object({ how: Type.Union([Type.Literal('done'), Type.Literal('dropped')]) }),
    },
    ({ user, params, body }) => closeGoal(db, user.familyId, params.id, body.how),
  );

  route('GET', '/recurring', {}, ({ user }) => rulesOf(db, user.familyId));

  route('POST', '/recurring', { body: Rule }, ({ user, body }) => addRule(db, user, body));

  // `enabled` is no field of `Rule`, so its presence tells a switch from a full form.
  route(
    'PUT',
    '/recurring/:id',
    { params: Id, body: Type.Union([Rule, Type.Object({ enabled: Type.Boolean() })]) },
    ({ user, params, body }) =>
      'enabled' in body
        ? switchRule(db, user.familyId, params.id, body.enabled)
        : updateRule(db, user.familyId, params.id, body),
  );

  route('GET', '/savings', {}, ({ user }) => {
    requireFeature(db, user.familyId, 'savings');
    return { items: savingsOf(db, user.familyId) };
  });

  // None of the three amounts is required, whichever engine is chosen, so `addSaving` must cope
  // with a missing one. `totalPeriods` has to be sent, though it may be null.
  route(
    'POST',
    '/savings',
    {
      body: Type.Object({
        title: Type.String({ maxLength: 2000 }),
        engine: Type.Union(['A', 'B', 'C'].map((engine) => Type.Literal(engine))),
        periodDays: Many,
        totalPeriods: Type.Union([Many, Type.Null()]),
        amount: Type.Optional(Type.Number()),
        targetAmount: Type.Optional(Type.Number()),
        incrementAmount: Type.Optional(Type.Number({ minimum: 0 })),
      }),
    },
    ({ user, body }) => addSaving(db, user.familyId, body),
  );

  // `status` leads to pausing or resuming. An edit needs title and amount together, even if only
  // one of them changes.
  route(
    'PATCH',
    '/savings/:id',
    {
      params: Id,
      body: Type.Union([
        Type.Object({ status: Type.Union([Type.Literal('paused'), Type.Literal('active')]) }),
        Type.Object({ title: Type.String({ maxLength: 2000 }), amount: Type.Number() }),
      ]),
    },
    ({ user, params, body }) =>
      'status' in body
        ? pauseSaving(db, user.familyId, params.id, body.status)
        : editSaving(db, user.familyId, params.id, body),
  );

  route('DELETE', '/savings/:id', { params: Id }, ({ user, params }) =>
    deleteSaving(db, user.familyId, params.id),
  );

  // The request names neither a period nor an amount, so `saveForPeriod` has to find both from the
  // plan. It gets the whole user, not just the family.
  route('POST', '/savings/:id/checkin', { params: Id }, ({ user, params }) =>
    saveForPeriod(db, user, params.id),
  );

  route('GET', '/savings/:id/records', { params: Id }, ({ user, params }) =>
    savedPeriodsOf(db, user, params.id),
  );
};
