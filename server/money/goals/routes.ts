/*
 * Takes requests about a family's goals, checks their shape and hands them on with the family of
 * the signed-in user, never one named in the request. Shapes are only the first gate: a blank
 * title or an aim of 0 passes here and is refused once the values are converted.
 */
import { Type } from 'typebox';
import { requireFeature } from '../../family/features.ts';
import type { Area } from '../../http/routes.ts';
import { ClientKey, Day, Id } from '../../http/shapes.ts';
import { addGoal, closeGoal, goalsOf, updateGoal } from './goals.ts';

const Aim = { title: Type.String({ maxLength: 500 }), targetAmount: Type.Number() };
/**
 * Kept apart from the aim because a new goal may leave these out, while a change has to send them
 * all.
 */
const Details = Type.Object({
  savedAmount: Type.Number({ minimum: 0 }),
  dueDate: Type.Union([Day, Type.Literal('')]),
  note: Type.String({ maxLength: 100 }),
});
const Goal = Type.Object({ ...Aim, ...Details.properties });

export const goalRoutes: Area = (route, { db }) => {
  route('GET', '/goals', {}, ({ user }) => {
    requireFeature(db, user.familyId, 'goals');
    return { items: goalsOf(db, user.familyId) };
  });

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

  route(
    'PUT',
    '/goals/:id',
    {
      params: Id,
      body: Type.Object({
        ...Goal.properties,
        seen: Type.Optional(Goal),
        /** Older apps tell only of what was saved. */
        savedBefore: Type.Optional(Type.Number()),
      }),
    },
    ({ user, params, body: { savedBefore, seen, ...goal } }) => {
      // Compared with undefined because 0 is a real earlier sum. When given, it outranks `seen`,
      // and only the saved sum is then compared.
      const known = savedBefore === undefined ? seen : { savedAmount: savedBefore };
      return updateGoal(db, user.familyId, params.id, goal, known);
    },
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
};
