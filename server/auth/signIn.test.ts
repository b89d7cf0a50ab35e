/*
 * Checks signing up, in and out from the outside: requests go through the routes, and what they
 * changed is read back with further requests. Each test starts its own app, so the same phone
 * number can register anew in every one. Sessions and users are made directly only where the way
 * they came about doesn't matter.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { startTestApp } from '../testApp.ts';
import { openSession } from './sessions.ts';

// The last test replaces the global fetch; undoing it here works even when an expectation fails
// halfway.
afterEach(() => vi.unstubAllGlobals());

const anna = { phone: '13900001111', password: 'green tea' };
/**
 * Both must be published versions, or signUpByWechat refuses before it looks at the ticket.
 */
const versions = { privacy_version: '3.0', terms_version: '1.1', agreed: true };

test('a new phone number gets an account with its own family and both consents', async () => {
  const { call } = await startTestApp();
  const { data } = await call('POST', '/auth/phone-register', anna);
  const { data: family } = await call('GET', '/family/me', undefined, data.token);
  // No nickname was sent, so the name is made from the last four digits of the number, 1111.
  expect(family).toMatchObject({
    role: 'owner',
    members: [{ user_id: data.user.id, nickname: '用户1111', isSelf: true }],
  });
  const { data: consent } = await call('GET', '/legal/consent', undefined, data.token);
  expect(consent.items).toMatchObject({
    privacy_app: { agreed_version: '3.0', need_major: 0 },
    terms_app: { agreed_version: '1.1', need_major: 0 },
  });

  // The other password shows that the number alone decides, and that registering again is no way
  // to sign in.
  const taken = await call('POST', '/auth/phone-register', { ...anna, password: 'another one' });
  expect(taken).toMatchObject({ status: 400, code: 400, data: null });
});

test('an invite code leads into its family, an unknown one makes no account', async () => {
  const { call, signUp } = await startTestApp();
  const host = signUp();
  const { data: family } = await call('GET', '/family/me', undefined, host.token);
  const register = (invite_code: string) =>
    call('POST', '/auth/phone-register', { ...anna, invite_code });

  expect((await register('nowhere')).status).toBe(400);
  // The spaces and small letters stand for a code typed by hand. That the same number registers
  // now also proves that the refused try left no user behind.
  const { data } = await register(` ${family.inviteCode.toLowerCase()} `);
  const { data: joined } = await call('GET', '/family/me', undefined, data.token);
  expect(joined).toMatchObject({ role: 'member', memberCount: 2, inviteCode: family.inviteCode });
});

test('a wrong password and an unknown name read alike and never end a session', async () => {
  const { call } = await startTestApp();
  const { data } = await call('POST', '/auth/phone-register', anna);
  const signIn = (username: string, password: string) =>
    call('POST', '/auth/app-login', { username, password });

  // Differs from the real password only in the case of its last letter.
  const wrong = await signIn(anna.phone, 'green teA');
  expect(wrong.status).toBe(400);
  // Compares the whole reply, so even a different message would fail.
  expect(await signIn('13900002222', anna.password)).toEqual(wrong);
  expect((await signIn(` ${anna.phone}`, anna.password)).data.user).toEqual(data.user);
});

test('guessing at one account is stopped, while others at the same address still get in', async () => {
  const { call } = await startTestApp();
  const ben = { phone: '13900002222', password: 'black tea' };
  await call('POST', '/auth/phone-register', anna);
  await call('POST', '/auth/phone-register', ben);
  const signIn = ({ phone, password }: typeof anna) =>
    call('POST', '/auth/app-login', { username: phone, password });

  const guesses = await Promise.all(
    Array.from({ length: 12 }, () => signIn({ ...anna, password: 'guess' })),
  );
  // Of 12 guesses 10 are let through and 2 stopped. They are sent at once, so tries must count
  // while earlier ones are still being checked.
  expect(guesses.map((reply) => reply.status).filter((status) => status === 429)).toHaveLength(2);
  // Even the right password is turned away now, or a guesser could simply go on.
  expect((await signIn(anna)).status).toBe(429);
  expect((await signIn(ben)).status).toBe(200);
});

test('a new password signs the user out on every phone', async () => {
  const { call } = await startTestApp();
  const { data: first } = await call('POST', '/auth/phone-register', anna);
  const signIn = (password: string) =>
    call('POST', '/auth/app-login', { username: anna.phone, password });
  const { data: second } = await signIn(anna.password);
  const change = (old_password: string) =>
    call('POST', '/auth/change-password', { old_password, new_password: 'oolong' }, first.token);

  // Comes first because a failed change must leave the session alive: the next call uses the same
  // token.
  expect((await change('wrong')).status).toBe(400);
  expect((await change(anna.password)).status).toBe(200);
  // The first token is the one that asked for the change; it ends as well.
  for (const { token } of [first, second]) {
    expect((await call('GET', '/family/me', undefined, token)).status).toBe(401);
  }
  expect((await signIn(anna.password)).status).toBe(400);
  expect((await signIn('oolong')).status).toBe(200);
});

test('logging out ends the session of that phone alone', async () => {
  const { call, services, signUp } = await startTestApp();
  const { id, token } = signUp();
  // A second session of the same user, like that of another phone.
  const other = openSession(services, id);
  expect((await call('POST', '/auth/logout', undefined, token)).code).toBe(0);
  expect((await call('GET', '/family/me', undefined, token)).status).toBe(401);
  expect((await call('GET', '/family/me', undefined, other)).status).toBe(200);
});

test('a WeChat account signs up once with its ticket and then signs in by itself', async () => {
  const { call, signUp } = await startTestApp({ env: { TALLYBROOK_WECHAT_STANDIN: '1' } });
  // Takes the number that the first try below is refused for.
  signUp({ phone: '13900002222' });
  const { code, data } = await call('POST', '/auth/wechat-app', { code: 'anna' });
  expect(code).toBe(1001);
  // The refusal's data holds the ticket, and `change` is spread last so that it overrides one
  // field at a time.
  const complete = (change: object) =>
    call('POST', '/auth/wechat-app/complete', { ...anna, ...versions, ...data, ...change });

  // Three refusals for different reasons: a taken number, an unpublished version, no agreement.
  // The success after them, with the same ticket, shows that none used it up.
  expect((await complete({ phone: '13900002222' })).status).toBe(400);
  expect((await complete({ terms_version: '7.0' })).status).toBe(400);
  expect((await complete({ agreed: false })).status).toBe(400);
  const { data: done } = await complete({});
  // The number is free, so only the spent ticket can be the reason.
  expect((await complete({ phone: '13900003333' })).status).toBe(400);
  expect((await call('POST', '/auth/wechat-app', { code: 'anna' })).data.user).toEqual(done.user);
});

test('without its settings WeChat is refused; with them the provider is asked for the account', async () => {
  const none = await startTestApp();
  expect((await none.call('POST', '/auth/wechat-app', { code: 'x' })).status).toBe(400);

  const ask = vi.fn(async (_url: string) => Response.json({ openid: 'o-1' }));
  vi.stubGlobal('fetch', ask);
  const { call, signUp } = await startTestApp({
    env: { TALLYBROOK_WECHAT_ID: 'app', TALLYBROOK_WECHAT_SECRET: 's&cret' },
  });
  // Already linked to the openid that the fake reply gives, so the call signs in instead of
  // handing out a ticket.
  const user = signUp({ wechatId: 'o-1' });
  expect((await call('POST', '/auth/wechat-app', { code: 'c&1' })).data.user.id).toBe(user.id);
  // Unescaped, the "&" would end the value and leave just "s".
  expect(new URL(ask.mock.calls[0]?.[0] ?? '').searchParams.get('secret')).toBe('s&cret');

  // 40029 is among BAD_CODES, so the user is asked to try again. 40125 below isn't: it concerns
  // the server's own settings and surfaces as an error, 500.
  ask.mockImplementation(async () => Response.json({ errcode: 40029, errmsg: 'invalid code' }));
  expect((await call('POST', '/auth/wechat-app', { code: 'old' })).status).toBe(400);
  ask.mockImplementation(async () => Response.json({ errcode: 40125, errmsg: 'invalid secret' }));
  expect((await call('POST', '/auth/wechat-app', { code: 'new' })).status).toBe(500);
});
