/*
 * Connects the HTTP calls under /savings to the functions of savings.ts. The schemas limit the
 * shape and range of what comes in, while rules that depend on the kind of plan or on what is
 * stored are left to those functions. Handlers pass on the family or user of the session together
 * with the id, so the lookup of a plan is bound to the caller's family.
 */
import { Type } from 'typebox';
import { requireFeature } from '../../family/features.ts';
import type { Area } from '../../http/routes.ts';
import { Id } from '../../http/shapes.ts';
import {
  addSaving,
  deleteSaving,
  editSaving,
  pauseSaving,
  savedPeriodsOf,
  saveForPeriod,
  savingsOf,
} from './savings.ts';

/** Of days or periods: some people write 9999 for a plan without an end. */
const Many = Type.Integer({ minimum: 1, maximum: 100_000 });

/**
 * Serves both for the new values and for `seen`, so the two can be compared field by field.
 */
const Changes = Type.Object({ title: Type.String({ maxLength: 500 }), amount: Type.Number() });

export const savingRoutes: Area = (route, { db }) => {
  route('GET', '/savings', {}, ({ user }) => {
    requireFeature(db, user.familyId, 'savings');
    return { items: savingsOf(db, user.familyId) };
  });

  route(
    'POST',
    '/savings',
    {
      body: Type.Object({
        title: Type.String({ maxLength: 500 }),
        engine: Type.Union([Type.Literal('A'), Type.Literal('B'), Type.Literal('C')]),
        periodDays: Many,
        totalPeriods: Type.Union([Many, Type.Null()]),
        amount: Type.Optional(Type.Number()),
        targetAmount: Type.Optional(Type.Number()),
        incrementAmount: Type.Optional(Type.Number({ minimum: 0 })),
      }),
    },
    ({ user, body }) => addSaving(db, user.familyId, body),
  );

  // `status` tells the two bodies apart: with it a plan is paused or goes on, without it title and
  // amount are edited together.
  route(
    'PATCH',
    '/savings/:id',
    {
      params: Id,
      body: Type.Union([
        Type.Object({ status: Type.Union([Type.Literal('paused'), Type.Literal('active')]) }),
        Type.Object({ ...Changes.properties, seen: Type.Optional(Changes) }),
      ]),
    },
    ({ user, params, body }) =>
      'status' in body
        ? pauseSaving(db, user.familyId, params.id, body.status)
        : editSaving(db, user.familyId, params.id, body, body.seen),
  );

  route('DELETE', '/savings/:id', { params: Id }, ({ user, params }) =>
    deleteSaving(db, user.familyId, params.id),
  );

  // Without `period` the next unsaved period is taken. With it, a second try for period 1 gets 400
  // instead of paying for period 2.
  route(
    'POST',
    '/savings/:id/checkin',
    { params: Id, query: Type.Object({ period: Type.Optional(Many) }) },
    ({ user, params, query }) => saveForPeriod(db, user, params.id, query.period),
  );

  route('GET', '/savings/:id/records', { params: Id }, ({ user, params }) =>
    savedPeriodsOf(db, user, params.id),
  );
};
