/*
 * Runs the root screen with the real lock, PIN store and dialogs, while the home and the consent
 * gate are replaced by stubs. The tests set a PIN, draw a phase and imitate returns to the app,
 * then look for either the PIN pad or the word "home". Between them they cover entering,
 * returning, an unreadable store and errands outside the app.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPin, setPin } from '../auth/pin';
import { duringErrand } from '../core/errand';
import { keyValue } from '../core/store/keyValue';
import { fakeServer } from '../testServer';
import { ask } from '../ui/kit/Dialog';
import { Root } from './Root';

vi.mock('../home/HomeShell', () => ({ default: () => <Text>home</Text> }));
vi.mock('../auth/LegalConsentGate', () => ({ LegalConsentGate: () => null }));

const PAD = '输入 4 位密码';
/**
 * Imitates coming back to the foreground. The async act lets the lock's reading of the PIN settle
 * before the test goes on.
 */
const returnToApp = () => act(async () => document.dispatchEvent(new Event('visibilitychange')));

/**
 * The pad needs no confirming key: the last digit unlocks, and the wait ends once the home is
 * drawn.
 */
async function enter(pin: string) {
  for (const digit of pin) fireEvent.click(screen.getByLabelText(`数字 ${digit}`));
  await screen.findByText('home');
}

// The stored PIN outlives a single test, so each one begins without it.
beforeEach(clearPin);
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a PIN covers the home on entering and at each return', async () => {
  await setPin('1234');
  render(<Root phase="home" setPhase={() => {}} />);
  await screen.findByText(PAD);
  expect(screen.queryByText('home')).toBeNull();
  await enter('1234');
  await returnToApp();
  await screen.findByText(PAD);
  expect(screen.queryByText('home')).toBeNull();
});

// Without a PIN the home is already there behind the login screen; with one, the same phase shows
// the pad and no home.
test('what follows the login is drawn while the login screen still fades', async () => {
  fakeServer({});
  const { unmount } = render(<Root phase="entering" setPhase={() => {}} />);
  await screen.findByText('home');
  screen.getByText('账号密码登录');
  unmount();
  await setPin('1234');
  render(<Root phase="entering" setPhase={() => {}} />);
  await screen.findByText(PAD);
  expect(screen.queryByText('home')).toBeNull();
});

test('what the home had asked is withdrawn when the lock covers it', async () => {
  render(<Root phase="home" setPhase={() => {}} />);
  await screen.findByText('home');
  // Set after the home has opened, so the lock notices it only at the next return.
  await setPin('1234');
  let answer: Promise<boolean> | undefined;
  act(() => {
    answer = ask({ title: '删掉午饭 35 元？', confirm: '删掉' });
  });
  screen.getByText('删掉午饭 35 元？');
  await returnToApp();
  // Withdrawing a question answers it with false, so the code that asked isn't left waiting and
  // nothing gets deleted.
  expect(await answer).toBe(false);
});

test('a lock that cannot be read opens nothing, is asked again, and says so when that goes on', async () => {
  vi.useFakeTimers();
  await setPin('1234');
  const store = vi.spyOn(keyValue, 'getItem').mockRejectedValue(new Error('disk'));
  const { container } = render(<Root phase="home" setPhase={() => {}} />);
  // The store is asked at 0, 1000 and 2000 ms. At 1900 ms two tries have failed and the screen is
  // still empty; the next 100 ms bring the third failure and with it the message.
  await act(() => vi.advanceTimersByTimeAsync(1900));
  expect(container.textContent).toBe('');
  await act(() => vi.advanceTimersByTimeAsync(100));
  screen.getByText('这里什么也存不下');
  store.mockRestore();
  // Asking goes on after the message, so the try at 3000 ms finds the store working and shows the
  // pad.
  await act(() => vi.advanceTimersByTimeAsync(1000));
  screen.getByText(PAD);
});

test('a return from where the app itself had sent the user does not lock it', async () => {
  // Only the date is faked; the waiting of findByText needs real timers.
  vi.useFakeTimers({ toFake: ['Date'] });
  render(<Root phase="home" setPhase={() => {}} />);
  await screen.findByText('home');
  await setPin('1234');
  await duringErrand(returnToApp);
  screen.getByText('home');
  // The errand still counts for a moment after it ends, so the clock moves on two seconds before a
  // return locks again.
  vi.advanceTimersByTime(2_000);
  await returnToApp();
  await screen.findByText(PAD);
});
