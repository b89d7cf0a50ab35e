/*
 * Registers the calls for signing up, in and out and for changing a password. The handlers hold no
 * account rules themselves: they hand the body on to the functions of signIn.ts and sessions.ts.
 * Calls that carry a password run inside one of two counters, which live as long as the registered
 * routes.
 */
import { Type } from 'typebox';
import type { Area } from '../http/routes.ts';
import { createTries } from '../http/tries.ts';
import { closeSession } from './sessions.ts';
import {
  changePassword,
  registerByPhone,
  signIn,
  signInByWechat,
  signUpByWechat,
} from './signIn.ts';

/**
 * Spread into both sign-up bodies. The lengths apply before accountOf trims, so an 11-digit number
 * with a few spaces around it still fits.
 */
const SignUp = {
  phone: Type.String({ maxLength: 20 }),
  nickname: Type.Optional(Type.String({ maxLength: 20 })),
  invite_code: Type.Optional(Type.String({ maxLength: 32 })),
};

export const authRoutes: Area = (route, services) => {
  const tryFor = createTries();
  // Its refusals tell which phone numbers and invite codes exist, and each try can name others, so
  // all from one address count together.
  const trySignUp = createTries(50, Number.POSITIVE_INFINITY);

  route(
    'POST',
    '/auth/app-login',
    {
      access: 'none',
      body: Type.Object({ username: Type.String({ maxLength: 64 }), password: Type.String() }),
    },
    ({ body, address }) => {
      // Trimmed before both uses, so the count and the lookup mean the same name. Only the count
      // ignores case: "Anna" and "anna" share one, while signIn looks up the name as typed.
      const username = body.username.trim();
      return tryFor(username.toLowerCase(), address, () =>
        signIn(services, username, body.password),
      );
    },
  );

  route(
    'POST',
    '/auth/phone-register',
    {
      access: 'none',
      body: Type.Object({ ...SignUp, password: Type.String({ minLength: 6 }) }),
    },
    ({ body, address }) => trySignUp('new', address, () => registerByPhone(services, body)),
  );

  // Shares the key 'new' with phone sign-up, so switching between the two gives no extra tries.
  route(
    'POST',
    '/auth/wechat-app/complete',
    {
      access: 'none',
      body: Type.Object({
        ...SignUp,
        password: Type.String({ minLength: 6, maxLength: 64 }),
        ticket: Type.String(),
        privacy_version: Type.String(),
        terms_version: Type.String(),
        agreed: Type.Literal(true),
      }),
    },
    ({ body, address }) =>
      trySignUp('new', address, () =>
        signUpByWechat(services, body.ticket, body, {
          privacy_app: body.privacy_version,
          terms_app: body.terms_version,
        }),
      ),
  );

  // For an unknown account the refusal carries the ticket that the complete call needs.
  route(
    'POST',
    '/auth/wechat-app',
    { access: 'none', body: Type.Object({ code: Type.String({ minLength: 1, maxLength: 200 }) }) },
    ({ body }) => signInByWechat(services, body.code),
  );

  route('POST', '/auth/logout', { whenFull: true }, ({ user }) => closeSession(services, user));

  // Counted by user id, as the body names no account. Success also ends the session that made the
  // call.
  route(
    'POST',
    '/auth/change-password',
    {
      body: Type.Object({
        old_password: Type.String(),
        new_password: Type.String({ minLength: 6 }),
      }),
    },
    ({ user, body, address }) =>
      tryFor(user.id, address, () =>
        changePassword(services, user, body.old_password, body.new_password),
      ),
  );
};
