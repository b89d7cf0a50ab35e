/*
 * Puts mocked bridges on `NativeModules.WxAuth` and checks the ways in which `sendWxAuth` settles:
 * refusal without a usable bridge, the bridge's own answer, and the timeout. The clock is faked,
 * so fifteen seconds pass at once and the timer count shows whether a timer was left behind. The
 * bridge is global state, which is why it is deleted after each test.
 */
import { NativeModules } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cancelWxAuth, sendWxAuth } from './wxAuth.ts';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  delete NativeModules.WxAuth;
});

test.each([
  ['no bridge', undefined],
  ['a bridge of an older version', {}],
])('with %s the refusal comes at once', async (_name, bridge) => {
  NativeModules.WxAuth = bridge;
  await expect(sendWxAuth()).rejects.toThrow('这个版本还没有"微信登录"能力，请升级到最新版');
  expect(vi.getTimerCount()).toBe(0);
});

test('what WeChat answers in time is handed on, and the clock stops', async () => {
  const refusal = Object.assign(new Error('用户取消'), { code: 'E_WX_CANCEL' });
  const sendAuth = vi.fn().mockResolvedValueOnce('c1').mockRejectedValueOnce(refusal);
  NativeModules.WxAuth = { sendAuth };
  expect(await sendWxAuth()).toBe('c1');
  await expect(sendWxAuth()).rejects.toBe(refusal);
  expect(vi.getTimerCount()).toBe(0);
});

test('after 15 seconds WeChat is told to stop, even when it fails at that', async () => {
  const cancelAuth = vi.fn(() => Promise.reject(new Error('gone')));
  NativeModules.WxAuth = { sendAuth: () => new Promise(() => {}), cancelAuth };
  // The expectation is attached before the clock moves, so that the rejection already has a
  // handler when it comes.
  const waiting = expect(sendWxAuth()).rejects.toMatchObject({ code: 'E_WX_TIMEOUT' });
  await vi.advanceTimersByTimeAsync(14_999);
  expect(cancelAuth).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  await waiting;
  expect(cancelAuth).toHaveBeenCalledOnce();

  // This bridge throws at once instead of returning a rejected promise, and that must be swallowed
  // too.
  NativeModules.WxAuth = {
    cancelAuth() {
      throw new Error('gone');
    },
  };
  expect(cancelWxAuth).not.toThrow();
});
