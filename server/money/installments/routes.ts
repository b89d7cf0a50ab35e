/*
 * Takes requests about a user's installment plans, checks their shape and passes them on with the
 * user, since plans belong to one member and not to the family.
 */
import { Type } from 'typebox';
import type { Area } from '../../http/routes.ts';
import { ClientKey, Day, Id } from '../../http/shapes.ts';
import {
  addInstallment,
  deleteInstallment,
  installmentsOf,
  payInstallment,
} from './installments.ts';

export const installmentRoutes: Area = (route, { db }) => {
  route('GET', '/installments', {}, ({ user }) => installmentsOf(db, user.id));

  // `rate` is percent per period on the whole sum: 600 over 6 months at 1 costs 636.
  route(
    'POST',
    '/installments',
    {
      body: Type.Object({
        method: Type.Literal('avg_capital'),
        card_id: Type.Integer(),
        title: Type.String({ maxLength: 40 }),
        total_amount: Type.Number(),
        months: Type.Integer({ minimum: 1 }),
        rate: Type.Number({ minimum: 0 }),
      }),
    },
    ({ user, body }) => addInstallment(db, user.id, body),
  );

  // With `period_no`, a period that was paid meanwhile is refused instead of the next one being
  // booked.
  route(
    'POST',
    '/installments/:id/pay',
    {
      params: Id,
      body: Type.Object({
        record_date: Day,
        client_key: ClientKey,
        period_no: Type.Optional(Type.Integer({ minimum: 1 })),
      }),
    },
    ({ user, params, body }) => payInstallment(db, user, params.id, body),
  );

  route('DELETE', '/installments/:id', { params: Id }, ({ user, params }) =>
    deleteInstallment(db, user.id, params.id),
  );
};
