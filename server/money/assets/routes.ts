/*
 * Puts the list of things on HTTP: GET lists, POST notes down or changes, DELETE removes. The
 * family comes from `user`, not from the request, so a caller can't name another one.
 */
import { Type } from 'typebox';
import type { Area } from '../../http/routes.ts';
import { ClientKey, Count, Day, Id, MaybeNull } from '../../http/shapes.ts';
import { addAsset, assetsOf, deleteAsset } from './assets.ts';

export const assetRoutes: Area = (route, { db }) => {
  route(
    'GET',
    '/assets',
    { query: Type.Object({ start: Type.Optional(Day), end: Type.Optional(Day) }) },
    ({ user, query }) => ({ items: assetsOf(db, user.familyId, query) }),
  );

  // A name of blanks passes this shape and is refused by addAsset after trimming; a `kind` other
  // than 'consumable' is stored as 'asset'.
  route(
    'POST',
    '/assets',
    {
      body: Type.Object({
        name: Type.String({ minLength: 1, maxLength: 20 }),
        kind: Type.String(),
        amount: MaybeNull(Type.Number({ minimum: 0 })),
        qty: MaybeNull(Count),
        note: MaybeNull(Type.String({ maxLength: 40 })),
        client_key: Type.Optional(ClientKey),
      }),
    },
    ({ user, body }) => addAsset(db, user.familyId, body),
  );

  route('DELETE', '/assets/:id', { params: Id }, ({ user, params }) =>
    deleteAsset(db, user.familyId, params.id),
  );
};
