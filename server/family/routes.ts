/*
 * Binds the paths for the home, its members' profiles and the relay to the functions that do the
 * work. The schema of a route checks the form of a request first; the handler then passes on the
 * signed-in user, or their id and family. No family id is taken from a request, so a handler acts
 * on the home the user lives in. Rules that depend on stored data, such as who may decide on a
 * note, are left to the functions called.
 */
import { Type } from 'typebox';
import { imageAnswer, receiveImage } from '../http/images.ts';
import type { Area } from '../http/routes.ts';
import { ClientKey, Id, MaybeNull } from '../http/shapes.ts';
import { createTries } from '../http/tries.ts';
import { familyFor, renameFamily, requireOwner, setQuietHours, setThreshold } from './families.ts';
import { joinFamily, leaveFamily } from './moving.ts';
import { acknowledgeRelayNote, decideRelayNote, draftRelayNote, relayNotesOf } from './relay.ts';
import {
  avatarOf,
  hasSeenWelcome,
  removeAvatar,
  setAvatar,
  setWelcomeSeen,
  updateProfile,
} from './users.ts';

/**
 * Length is measured before any trimming, so three blanks pass here; for a nickname updateProfile
 * refuses them.
 */
const Name = Type.String({ minLength: 1, maxLength: 20 });
/**
 * Two digits each, from 00:00 to 23:59: "07:30" fits, "7:30" and "24:00" don't. Null stands for no
 * time.
 */
const ClockTime = Type.Union([
  Type.String({ pattern: '^([01]\\d|2[0-3]):[0-5]\\d$' }),
  Type.Null(),
]);
const OneOrZero = Type.Union([Type.Literal(1), Type.Literal(0)]);

export const familyRoutes: Area = (route, { db }) => {
  // Made once, when the routes are registered, and shared by all requests to join. Made inside the
  // handler, it would start anew with each request.
  const tryFor = createTries();

  route('GET', '/family/me', {}, ({ user }) => familyFor(db, user));

  // An invite code is all it takes to get into a home, so attempts go through tryFor with the
  // user's id and address. The 32 characters are counted with the blanks around the code, which
  // are cut off only afterwards.
  route(
    'POST',
    '/family/join',
    { body: Type.Object({ invite_code: Type.String({ maxLength: 32 }) }) },
    ({ user, body, address }) =>
      tryFor(user.id, address, () =>
        db.whenFree(() => joinFamily(db, user, body.invite_code.trim())),
      ),
  );

  route('POST', '/family/leave', {}, ({ user }) => leaveFamily(db, user));

  route(
    'PATCH',
    '/family/settings',
    {
      body: Type.Object({
        name: Type.Optional(Name),
        quiet_start: Type.Optional(ClockTime),
        quiet_end: Type.Optional(ClockTime),
      }),
    },
    ({ user, body }) =>
      db.transaction(() => {
        // Has to come before the writes, as they get only the family's id and can't tell who asks.
        // Name and quiet hours share the transaction, so a failure in the second doesn't leave the
        // first changed.
        requireOwner(db, user);
        if (body.name !== undefined) renameFamily(db, user.familyId, body.name);
        // The two times are written as a pair: a body with only quiet_start "22:00" passes null as
        // the end. With neither given they stay as they are.
        if (body.quiet_start !== undefined || body.quiet_end !== undefined) {
          setQuietHours(db, user.familyId, body.quiet_start ?? null, body.quiet_end ?? null);
        }
      }),
  );

  route(
    'PUT',
    '/family/threshold',
    {
      body: Type.Object({
        large_amount_threshold: Type.Union([Type.Number({ minimum: 0 }), Type.Null()]),
      }),
    },
    ({ user, body }) => {
      // setThreshold isn't told who asks, so the owner is checked here.
      requireOwner(db, user);
      setThreshold(db, user.familyId, body.large_amount_threshold);
    },
  );

  route(
    'PATCH',
    '/users/me',
    {
      body: Type.Object({
        nickname: Type.Optional(Name),
        avatar: Type.Optional(Type.Null()),
        memory_optin: Type.Optional(OneOrZero),
        push_prefs: Type.Optional(
          Type.Object({
            repay: Type.Optional(Type.Boolean()),
            assign: Type.Optional(Type.Boolean()),
            report: Type.Optional(Type.Boolean()),
            partner: Type.Optional(Type.Boolean()),
          }),
        ),
      }),
    },
    ({ user, body }) => {
      updateProfile(db, user.id, body);
      // Null is the one value the schema takes for a picture here, and it removes it; a new one
      // comes by upload. A refused nickname throws in the line before, and the picture stays.
      if (body.avatar === null) removeAvatar(db, user.id);
    },
  );

  route('POST', '/users/me/avatar', { upload: receiveImage }, ({ user, upload }) =>
    setAvatar(db, user.id, upload),
  );

  route('DELETE', '/users/me/avatar', {}, ({ user }) => removeAvatar(db, user.id));

  route(
    'GET',
    '/users/:id/avatar',
    { params: Type.Object({ id: Type.Integer() }) },
    ({ user, params }) => imageAnswer(avatarOf(db, user.familyId, params.id)),
  );

  route('GET', '/onboarding', {}, ({ user }) => ({ welcome_seen: hasSeenWelcome(db, user.id) }));

  route(
    'PUT',
    '/onboarding/welcome-seen',
    { body: Type.Object({ welcome_seen: Type.Boolean() }) },
    ({ user, body }) => setWelcomeSeen(db, user.id, body.welcome_seen),
  );

  route('GET', '/relay', {}, ({ user }) => ({ items: relayNotesOf(db, user) }));

  // A client that sends its draft again under the same client_key changes the first one instead of
  // adding another.
  route(
    'POST',
    '/relay',
    {
      body: Type.Object({
        text: Type.String({ maxLength: 300 }),
        toUserId: MaybeNull(Type.Integer()),
        client_key: Type.Optional(ClientKey),
      }),
    },
    ({ user, body }) => draftRelayNote(db, user, body),
  );

  // "pending" is no choice here: a note that has been decided on can't become a draft again.
  route(
    'PUT',
    '/relay/:id',
    {
      params: Id,
      body: Type.Object({
        status: Type.Union([Type.Literal('confirmed'), Type.Literal('ignored')]),
      }),
    },
    ({ user, params, body }) => decideRelayNote(db, user, params.id, body.status),
  );

  route('POST', '/relay/:id/ack', { params: Id }, ({ user, params }) =>
    acknowledgeRelayNote(db, user, params.id),
  );
};
