/*
 * Binds the debt functions to their HTTP paths, with the shape of params and body for each. The
 * handlers pass on the user of the request, and debts.ts decides whether the debt is theirs and
 * what may still be paid.
 */
import { Type } from 'typebox';
import type { Area } from '../../http/routes.ts';
import { ClientKey, Day, Id } from '../../http/shapes.ts';
import {
  addDebt,
  addRepaidDebt,
  debtPlans,
  debtsOf,
  deleteDebt,
  repayDebt,
  repaymentsOf,
  settlePeriod,
} from './debts.ts';

/**
 * Common to all ways of paying; the sum is added where the caller chooses it.
 */
const Payment = { record_date: Day, client_key: ClientKey };

export const debtRoutes: Area = (route, { db }) => {
  route('GET', '/debts', {}, ({ user }) => debtsOf(db, user.id));

  route(
    'POST',
    '/debts',
    {
      body: Type.Object({
        direction: Type.Union([Type.Literal('out'), Type.Literal('in')]),
        debtor: Type.String({ maxLength: 20 }),
        total_amount: Type.Number(),
        remark: Type.String({ maxLength: 40 }),
        due_date: Type.Optional(Day),
        /** What was paid back on it already. */
        repaid: Type.Optional(Type.Object({ ...Payment, amount: Type.Number() })),
      }),
    },
    ({ user, body: { repaid, ...debt } }) => {
      // `repaid` is split off the body because it is no column of a debt. With it the answer is
      // that of the payment, such as its confirm_status; without it the id from addDebt is dropped
      // and nothing is answered.
      if (repaid) return addRepaidDebt(db, user, debt, repaid);
      addDebt(db, user.id, debt);
      return undefined;
    },
  );

  route('DELETE', '/debts/:id', { params: Id }, ({ user, params }) =>
    deleteDebt(db, user.id, params.id),
  );

  route('GET', '/debts/:id/plans', { params: Id }, ({ user, params }) =>
    debtPlans(db, user.id, params.id),
  );

  route('GET', '/debts/:id/repay-records', { params: Id }, ({ user, params }) =>
    repaymentsOf(db, user, params.id),
  );

  route(
    'POST',
    '/debts/:id/repay',
    { params: Id, body: Type.Object({ ...Payment, amount: Type.Number() }) },
    ({ user, params, body }) => repayDebt(db, user, params.id, body),
  );

  // `period` is the id of the period's row, not its place in the plan. The body has no sum, as a
  // period is paid in full.
  route(
    'POST',
    '/debts/:id/plans/:period/settle',
    {
      params: Type.Object({ id: Type.Integer(), period: Type.Integer() }),
      body: Type.Object(Payment),
    },
    ({ user, params, body }) => settlePeriod(db, user, params.id, params.period, body),
  );
};
