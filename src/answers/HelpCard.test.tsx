/*
 * Pins the pose for given topics and walks one card through three destinations: none, one without
 * a name, and a named one.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { HelpCard, poseOf } from './HelpCard';

// By hand: a is code 97, and 97 % 3 is 1, so sit; b is 98, which leaves 2, so hug.
test.each([
  ['', 'peek'],
  ['a', 'sit'],
  ['b', 'hug'],
  ['abc', 'peek'],
])('the mascot has one pose for the topic "%s": %s', (id, pose) => {
  expect(poseOf(id)).toBe(pose);
});

test('help leads to its place, where it knows one', () => {
  const [go, close] = [vi.fn(), vi.fn()];
  const help = { id: 'export', title: '怎么导出', steps: ['点更多', '点导出'] };
  const { rerender } = render(<HelpCard help={help} onGo={go} onClose={close} />);
  // Without a destination only the closing button is there.
  expect(screen.getAllByRole('button')).toHaveLength(1);
  // No place name is known for stats, so the button keeps its general text.
  rerender(<HelpCard help={{ ...help, go: 'stats' }} onGo={go} onClose={close} />);
  expect(screen.getByText('带我去')).toBeTruthy();
  rerender(<HelpCard help={{ ...help, go: 'export' }} onGo={go} onClose={close} />);
  // The spoken name differs from the visible text, which the click below uses.
  expect(screen.getByRole('button', { name: '带我去：导出备份' })).toBeTruthy();
  fireEvent.click(screen.getByText('带我去「导出备份」'));
  expect(go).toHaveBeenCalledWith('export');
  fireEvent.click(screen.getByText('知道了'));
  expect(close).toHaveBeenCalledOnce();
});
