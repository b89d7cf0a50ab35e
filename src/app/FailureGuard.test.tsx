/*
 * Checks the failure screen with a child that throws until a flag is turned: the error is reported
 * once, and the button brings the child back.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { reportError } from '../core/telemetry/reports';
import { restart } from '../platform/restart';
import { FailureGuard } from './FailureGuard';

vi.mock('../core/telemetry/reports', () => ({ reportError: vi.fn() }));
// False stands for a platform that can't restart, which sends the guard down its other way of
// drawing the children again.
vi.mock('../platform/restart', () => ({ restart: vi.fn(() => false) }));

const broken = new Error('no such place');
let works = false;

function Screen() {
  if (!works) throw broken;
  return <Text>home</Text>;
}

test('an error while drawing is told, reported, and leaves a way back', () => {
  // React logs caught errors to the console; this keeps the expected one out of the test's output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  render(
    <FailureGuard>
      <Screen />
    </FailureGuard>,
  );
  screen.getByText('出了点问题');
  expect(reportError).toHaveBeenCalledExactlyOnceWith(broken);
  // Has to come before the click, since the guard draws the child again at once and a second error
  // would bring the failure screen back.
  works = true;
  fireEvent.click(screen.getByRole('button', { name: '重新打开' }));
  expect(restart).toHaveBeenCalledOnce();
  screen.getByText('home');
  vi.restoreAllMocks();
});
