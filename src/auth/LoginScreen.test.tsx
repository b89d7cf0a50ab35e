/*
 * Drives the whole sign-in screen through its visible texts and labels, against a fake server and
 * a fake WeChat module. Each test sets the server's answers just before the press that needs them,
 * then looks at the requests sent, the stored session and the onLoggedIn callback. These three are
 * shared by the tests, so they are reset before each one. Moving between the views takes real
 * time, which the tests have to wait out.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { NativeModules } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearToken, clearUid, getToken, loadUid } from '../core/net/session';
import { fakeServer } from '../testServer';
import { SWAP } from '../ui/theme/motion';
import { takeInvitation } from './invitation';
import { LoginScreen } from './LoginScreen';

// The explicit extension settles which file the screen gets, whatever the resolver would pick for
// the bare path.
vi.mock('../platform/wxAuth', () => import('../platform/wxAuth.ts'));

const session = { data: { token: 'T', user: { id: 7 } } };
const meta = { data: { version: '2.1', effective_date: '' } };
const onLoggedIn = vi.fn();
let server: ReturnType<typeof fakeServer>;

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const tap = (name: string) => fireEvent.click(button(name));
/**
 * Finds the box by its role alone, so it works only while exactly one is on the screen.
 */
const tick = () => fireEvent.click(screen.getByRole('checkbox'));
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });
/** What arrived beside the readings of the legal versions. */
const signIns = () => server.calls.filter(([call]) => call.startsWith('POST /auth/'));

/** Goes to the other view of the screen and waits until it can be used. */
async function swapBy(name: string) {
  tap(name);
  // The wait uses the real clock and lasts 10 ms longer than the swap. Inside act, the state
  // changes that fall into it are applied before the test goes on.
  await act(() => new Promise((resolve) => setTimeout(resolve, SWAP.duration + 10)));
}

beforeEach(async () => {
  onLoggedIn.mockReset();
  // The session is stored outside of the screen, so a token from one test would spoil the next
  // one's check that none was kept.
  await clearToken();
  await clearUid();
  // A new server has an empty list of calls and only these two answers; what a test adds to it
  // ends with that test.
  server = fakeServer({
    'GET /legal/privacy_app?meta=1': meta,
    'GET /legal/terms_app?meta=1': meta,
  });
});
afterEach(() => {
  // Otherwise the fake of one test would still be there for the next.
  delete NativeModules.WxAuth;
});

test('nothing leads on before the box is ticked', async () => {
  render(<LoginScreen onLoggedIn={onLoggedIn} />);
  expect([button('微信登录').disabled, button('账号密码登录').disabled]).toEqual([true, true]);
  // One tick frees both ways of signing in.
  tick();
  expect([button('微信登录').disabled, button('账号密码登录').disabled]).toEqual([false, false]);
  await screen.findByText('《用户协议》 v2.1 · 生效 —');
});

test('registering sends what was filled in, keeps the session and leaves', async () => {
  // The invitation comes in with the address, so it has to be there before the screen is rendered.
  history.replaceState(null, '', '/?invite=HOME42');
  render(<LoginScreen onLoggedIn={onLoggedIn} />);
  tick();
  await swapBy('账号密码登录');
  tap('没有账号？点这里用手机号注册');
  type('密码', 'tea');
  expect(screen.getByText('密码 · 至少 6 位')).toBeTruthy();
  // Six characters only if both spaces count, and the request below carries them unchanged: the
  // password is not trimmed.
  type('密码', ' tea s');
  expect(screen.queryByText('密码 · 至少 6 位')).toBe(null);
  // Eleven digits with a wrong start, ten digits, and nothing. The password is long enough by now,
  // so it is the phone number that holds the button back.
  for (const phone of ['23900001111', '1390000111', '']) {
    type('手机号（11 位）', phone);
    expect(button('注册并登录').disabled).toBe(true);
  }
  // The country code and the spaces are taken off: the request carries 13900001111.
  type('手机号（11 位）', '+86 139 0000 1111');
  expect(screen.getByText('你会和发邀请码的人共用一个账本')).toBeTruthy();
  // A nickname of nothing but spaces is left out of the request.
  type('昵称（选填，怎么称呼你）', '  ');
  server.answers['POST /auth/phone-register'] = session;
  tap('注册并登录');

  await waitFor(() => expect(onLoggedIn).toHaveBeenCalledOnce());
  expect(signIns()).toEqual([
    [
      'POST /auth/phone-register',
      { phone: '13900001111', password: ' tea s', invite_code: 'HOME42' },
    ],
  ]);
  expect(await takeInvitation()).toBe('');
  expect([await getToken(), await loadUid()]).toEqual(['T', 7]);
});

test('a failure is told in its own words and takes nothing from the form', async () => {
  render(<LoginScreen onLoggedIn={onLoggedIn} />);
  tick();
  await swapBy('账号密码登录');
  type('手机号 / 账号', 'lin');
  type('密码', 'x');
  // The text expected on the screen, with the answer that leads to it: the first is the server's
  // own message, the second stands for a lost connection.
  const answers = {
    账号或密码不对: { code: 400, msg: '账号或密码不对' },
    '网络不太好，稍后再试': 'lost',
  } as const;
  // The second round presses the button without typing again, which works only if the first
  // failure left the fields filled.
  for (const [message, answer] of Object.entries(answers)) {
    server.answers['POST /auth/app-login'] = answer;
    tap('登 录');
    await screen.findByText(message);
    expect(button('登 录').disabled).toBe(false);
  }
  tap('没有账号？点这里用手机号注册');
  // What was typed as the account moves over to the phone field, even when it is no phone number.
  expect(screen.getByLabelText('手机号（11 位）')).toHaveProperty('value', 'lin');
  expect(onLoggedIn).not.toHaveBeenCalled();
});

test('what an abandoned WeChat attempt still brings is dropped', async () => {
  // Receives the resolve function of the pending request, so the test can let WeChat answer after
  // the user has left.
  let agree = (_code: string) => {};
  const cancelAuth = vi.fn();
  NativeModules.WxAuth = {
    sendAuth: () =>
      new Promise<string>((resolve) => {
        agree = resolve;
      }),
    cancelAuth,
  };
  render(<LoginScreen onLoggedIn={onLoggedIn} />);
  tick();
  tap('微信登录');
  await swapBy('账号密码登录');
  expect(cancelAuth).toHaveBeenCalledOnce();
  await act(async () => agree('late'));
  // The late code must not even reach the server.
  expect(signIns()).toEqual([]);

  // The second half leaves one step later: WeChat answers at once, and now it is the server that
  // keeps the user waiting.
  let reply = (_session: typeof session) => {};
  server.answers['POST /auth/wechat-app'] = new Promise((resolve) => {
    reply = resolve;
  });
  NativeModules.WxAuth = { sendAuth: async () => 'code', cancelAuth };
  await swapBy('‹ 换一种方式登录');
  tap('微信登录');
  // The request has to be on its way before the view is left, or this would only repeat the first
  // half.
  await waitFor(() => expect(signIns()).toHaveLength(1));
  await swapBy('账号密码登录');
  await act(async () => reply(session));
  // The session did arrive, but it is neither stored nor reported.
  expect(await getToken()).toBe(null);
  expect(onLoggedIn).not.toHaveBeenCalled();
});

test('an unknown WeChat user completes the account and is in', async () => {
  NativeModules.WxAuth = { sendAuth: async () => 'code' };
  render(<LoginScreen onLoggedIn={onLoggedIn} />);
  tick();
  server.answers['POST /auth/wechat-app'] = { code: 1001, data: { ticket: '' } };
  tap('微信登录');
  await screen.findByText('这个微信还没注册，接着填一步就好');

  // With this ticket the screen goes on to the form for the missing details; coming back from
  // there keeps the tick.
  server.answers['POST /auth/wechat-app'] = { code: 1001, data: { ticket: 'ticket' } };
  tap('微信登录');
  fireEvent.click(await screen.findByText('‹ 返回微信登录'));
  expect(screen.getByRole('checkbox').getAttribute('aria-checked')).toBe('true');

  // One of the two versions now fails to load, while the other is still answered.
  server.answers['GET /legal/terms_app?meta=1'] = 'lost';
  tap('微信登录');
  await screen.findByText('最后一步，把账号补全');
  type('手机号', '139-0000-1111');
  type('设置密码', 'secret');
  type('邀请码（选填）', ' AB12 ');
  tick();
  await screen.findByText('协议版本没取到，点重试再来');
  // The box is ticked and the fields are filled, so only the missing version keeps the button
  // disabled.
  expect(button('建好并进入').disabled).toBe(true);
  server.answers['GET /legal/terms_app?meta=1'] = { data: { version: '3', effective_date: '' } };
  tap('重试');
  await waitFor(() => expect(button('建好并进入').disabled).toBe(false));
  server.answers['POST /auth/wechat-app/complete'] = session;
  tap('建好并进入');

  await waitFor(() => expect(onLoggedIn).toHaveBeenCalledOnce());
  // Phone and invitation code go out without dashes and outer spaces. The terms version is the 3
  // that the retry brought, beside the 2.1 of the other document.
  expect(signIns().at(-1)?.[1]).toEqual({
    ticket: 'ticket',
    phone: '13900001111',
    password: 'secret',
    invite_code: 'AB12',
    privacy_version: '2.1',
    terms_version: '3',
    agreed: true,
  });
  expect(await getToken()).toBe('T');
});

test('backing out in WeChat is no error', async () => {
  // The code marks the error as the user's own choice; its message must not appear on the screen.
  const cancelled = Object.assign(new Error('用户取消'), { code: 'E_WX_CANCEL' });
  NativeModules.WxAuth = { sendAuth: () => Promise.reject(cancelled) };
  render(<LoginScreen onLoggedIn={onLoggedIn} />);
  tick();
  tap('微信登录');
  expect(button('微信登录').getAttribute('aria-busy')).toBe('true');
  // Waits for the end of the attempt first, since the missing text would prove nothing while the
  // button is still busy.
  await waitFor(() => expect(button('微信登录').disabled).toBe(false));
  expect(screen.queryByText('用户取消')).toBe(null);
});
