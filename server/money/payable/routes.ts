/*
 * Serves `/payables`: the user and the query, whose two days are required and whose other fields
 * may be left out, go straight to `payablesFor`.
 */
import { Type } from 'typebox';
import type { Area } from '../../http/routes.ts';
import { Day } from '../../http/shapes.ts';
import { payablesFor } from './payable.ts';

const Question = Type.Object({
  from: Day,
  to: Day,
  of: Type.Optional(Type.Union([Type.Literal('card'), Type.Literal('installment')])),
  about: Type.Optional(Type.String({ maxLength: 100 })),
  next: Type.Optional(Type.String()),
});

export const payableRoutes: Area = (route, { db }) => {
  route('GET', '/payables', { query: Question }, ({ user, query }) => payablesFor(db, user, query));
};
