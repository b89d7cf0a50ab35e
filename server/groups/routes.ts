/*
 * Maps the HTTP paths for groups, their entries, settlement and dues onto functions that take the
 * database, the user and the request's values. Handlers hold no group logic: they pick values out
 * of the path, query or body, and the schema beside each path says which shapes may reach them.
 * The shapes declared first serve the routes on dues and the reminder; the only state kept between
 * requests is the one for joining.
 */
import { Type } from 'typebox';
import { requireFeature } from '../family/features.ts';
import type { Area } from '../http/routes.ts';
import { ClientKey, Day, Id, MaybeNull } from '../http/shapes.ts';
import { createTries } from '../http/tries.ts';
import { confirmDues, sayPaid, unconfirmDues } from './dues.ts';
import { addGroupEntry, entriesOf } from './entries.ts';
import {
  createGroup,
  deleteGroup,
  groupFor,
  groupsOf,
  joinGroup,
  leaveGroup,
  openGroup,
  revokeGroup,
} from './groups.ts';
import { advanceOf, groupNudge, groupSettlement } from './settlement.ts';

const Due = Type.Object({ id: Type.Integer(), userId: Type.Integer() });
const Payee = Type.Object({
  to: Type.Optional(Type.Integer()),
  amount: Type.Optional(Type.Number()),
});
/**
 * Both keys are optional because the settlement gives `paymentId` as null for a debt nobody has
 * said is paid, so a request may name neither.
 */
const Paid = Type.Object({
  payment_id: Type.Optional(Type.Integer()),
  record_id: Type.Optional(Type.Integer()),
});
/**
 * Only '1' or leaving the key out fits: `seen=0` doesn't match the literal, so a handler can take
 * mere presence as yes.
 */
const Flag = Type.Optional(Type.Literal('1'));

export const groupRoutes: Area = (route, { db }) => {
  // Made once for the whole area: one made inside the handler would carry nothing from one attempt
  // to join to the next.
  const tryFor = createTries();

  route(
    'GET',
    '/groups',
    { query: Type.Object({ scope: Type.Optional(Type.String()) }) },
    ({ user, query }) => {
      requireFeature(db, user.familyId, 'groups');
      // Any other scope, or none, counts as false here and isn't an error.
      return groupsOf(db, user, query.scope === 'created');
    },
  );

  // Sums over all groups of the user, so 'mine' stands where other paths have an id.
  route('GET', '/groups/mine/advance', {}, ({ user }) => advanceOf(db, user));

  route(
    'POST',
    '/groups',
    {
      body: Type.Object({
        name: Type.String({ minLength: 1, maxLength: 30 }),
        expected_people: MaybeNull(Type.Integer({ minimum: 1, maximum: 10_000 })),
      }),
    },
    ({ user, body }) => createGroup(db, user, body),
  );

  route(
    'POST',
    '/groups/join',
    { body: Type.Object({ code: Type.String({ maxLength: 32 }) }) },
    ({ user, body, address }) => tryFor(user.id, address, () => joinGroup(db, user, body.code)),
  );

  route('GET', '/groups/:id', { params: Id }, ({ user, params }) => groupFor(db, user, params.id));

  route('DELETE', '/groups/:id', { params: Id }, ({ user, params }) =>
    deleteGroup(db, user, params.id),
  );

  route('GET', '/groups/:id/records', { params: Id }, ({ user, params }) =>
    entriesOf(db, user, params.id),
  );

  route(
    'POST',
    '/groups/:id/records',
    {
      params: Id,
      body: Type.Object({
        amount: Type.Number(),
        record_date: Day,
        remark: Type.String({ maxLength: 500 }),
        category_id: MaybeNull(Type.Integer()),
        my_share: Type.Optional(Type.Number()),
        client_key: ClientKey,
      }),
    },
    ({ user, params, body }) => addGroupEntry(db, user, params.id, body),
  );

  route('GET', '/groups/:id/settlement', { params: Id }, ({ user, params }) =>
    groupSettlement(db, user, params.id),
  );

  // This GET also writes. `seen` stores the time only once: first sent at 12:00 and again at
  // 12:05, it stays 12:00, and the nudge ends at 12:10. With both `off` and `restore`, `off` wins.
  route(
    'GET',
    '/groups/:id/reminder',
    { params: Id, query: Type.Object({ seen: Flag, off: Flag, restore: Flag }) },
    ({ user, params, query: { seen, off, restore } }) =>
      groupNudge(db, user, params.id, {
        seen: seen !== undefined,
        off: off !== undefined,
        restore: restore !== undefined,
      }),
  );

  route('POST', '/groups/:id/open', { params: Id }, ({ user, params }) =>
    openGroup(db, user, params.id),
  );

  route('POST', '/groups/:id/leave', { params: Id }, ({ user, params }) =>
    leaveGroup(db, user, params.id),
  );

  route('POST', '/groups/:id/revoke', { params: Id }, ({ user, params }) =>
    revokeGroup(db, user, params.id),
  );

  route(
    'POST',
    '/groups/:id/dues/:userId/say-paid',
    { params: Due, query: Payee },
    ({ user, params, query }) => sayPaid(db, user, params.id, params.userId, query),
  );

  route(
    'POST',
    '/groups/:id/dues/:userId/confirm',
    { params: Due, query: Paid },
    ({ user, params, query }) => confirmDues(db, user, params.id, params.userId, query),
  );

  route(
    'POST',
    '/groups/:id/dues/:userId/unconfirm',
    { params: Due, query: Paid },
    ({ user, params, query }) => unconfirmDues(db, user, params.id, params.userId, query),
  );
};
