import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { biometricStatus, biometricUnlock } from '../platform/biometrics';
import { PinLockScreen } from './PinLockScreen';
import { PinSetupSheet } from './PinSetupSheet';
import { clearPin, hasPin, isBiometricEnabled, setBiometricEnabled, setPin } from './pin';

vi.mock('../platform/biometrics', () => ({
  biometricStatus: vi.fn(async () => ({ available: true, enrolled: true, code: '' })),
  biometricUnlock: vi.fn(async () => false),
}));

const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const key = (name: string) => screen.getByRole('button', { name });
const shows = (text: string) => screen.queryByText(text) !== null;

/** Second by second, since each one drawn starts the next. */
async function countDown(seconds: number) {
  for (let passed = 0; passed < seconds; passed += 1) await pass(1_000);
}

async function tap(name: string) {
  fireEvent.click(key(name));
  await pass(0);
}

async function enter(pin: string) {
  for (const digit of pin) fireEvent.click(screen.getByLabelText(`数字 ${digit}`));
  await pass(120);
}

beforeEach(async () => {
  vi.useFakeTimers();
  vi.mocked(biometricUnlock).mockClear();
  await clearPin();
});
afterEach(() => vi.useRealTimers());

test('the third wrong PIN closes the pad for ten seconds', async () => {
  await setPin('1234');
  const onUnlocked = vi.fn();
  render(<PinLockScreen onUnlocked={onUnlocked} />);
  for (const left of [2, 1]) {
    await enter('0000');
    expect([shows('不对，再试一次'), shows(`还剩 ${left} 次`)]).toEqual([true, true]);
  }
  fireEvent.click(key('数字 1'));
  expect(shows('不对，再试一次')).toBe(false);
  fireEvent.click(key('退格'));
  await enter('0000');
  expect(shows('输了 3 次，等 10 秒')).toBe(true);
  await countDown(1);
  expect(shows('稍等 9 秒再试')).toBe(true);
  await enter('1234');
  expect(onUnlocked).not.toHaveBeenCalled();
  await countDown(9);
  expect(screen.queryByText(/不对|稍等|还剩/)).toBeNull();
  await enter('1234');
  expect(onUnlocked).toHaveBeenCalledTimes(1);
});

test('the pad takes its digits from the keyboard too', async () => {
  await setPin('1234');
  const onUnlocked = vi.fn();
  render(<PinLockScreen onUnlocked={onUnlocked} />);
  for (const key of ['1', '2', '9', 'Backspace', 'x', '3', '4']) {
    expect(onUnlocked).not.toHaveBeenCalled();
    fireEvent.keyDown(document.body, { key });
    await pass(500);
  }
  expect(onUnlocked).toHaveBeenCalledTimes(1);
});

test('a fingerprint is asked for once by itself, and then by its button', async () => {
  await setPin('1234');
  await setBiometricEnabled(true);
  const onUnlocked = vi.fn();
  const { rerender } = render(<PinLockScreen onUnlocked={() => {}} />);
  await pass(0);
  rerender(<PinLockScreen onUnlocked={onUnlocked} />);
  await pass(0);
  expect(biometricUnlock).toHaveBeenCalledTimes(1);
  vi.mocked(biometricUnlock).mockResolvedValueOnce(true);
  await tap('用指纹解锁');
  expect(onUnlocked).toHaveBeenCalledTimes(1);
});

test('without a fingerprint to use, only the pad opens the lock', async () => {
  await setBiometricEnabled(true);
  vi.mocked(biometricStatus).mockResolvedValueOnce({ available: false, enrolled: false, code: '' });
  render(<PinLockScreen onUnlocked={() => {}} />);
  await pass(0);
  expect([shows('用指纹解锁'), vi.mocked(biometricUnlock).mock.calls]).toEqual([false, []]);
});

test('a lock is set by two equal entries and taken off by the current one', async () => {
  const onChanged = vi.fn();
  render(<PinSetupSheet visible onClose={() => {}} onChanged={onChanged} />);
  await pass(500);
  await tap('开启密码锁');
  for (let tries = 0; tries < 2; tries += 1) {
    await enter('1234');
    await enter('4321');
    expect([shows('两次不一样，再来一次'), shows('设一个 4 位数字')]).toEqual([true, true]);
  }
  await enter('1234');
  await enter('1234');
  expect([shows('密码锁开好了。'), shows('已开启'), await hasPin()]).toEqual([true, true, true]);
  fireEvent.click(screen.getByRole('switch'));
  await pass(0);
  expect(await isBiometricEnabled()).toBe(true);
  expect(onChanged).toHaveBeenCalledTimes(1);

  // The two entries that differed count as wrong tries too.
  await tap('关闭密码锁');
  await enter('0000');
  expect(shows('稍等 10 秒再试')).toBe(true);
  await tap('取消');
  await tap('关闭密码锁');
  expect(shows('稍等 10 秒再试')).toBe(true);
  await countDown(10);
  await enter('1234');
  expect(shows('密码锁关掉了，指纹也一起关了。')).toBe(true);
  expect([await hasPin(), await isBiometricEnabled()]).toEqual([false, false]);
  expect(onChanged).toHaveBeenCalledTimes(2);
});
