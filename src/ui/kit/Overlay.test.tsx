/*
 * Drives one overlay through opening, both ways of asking to close, a reopening during the way out
 * and a full close, with a single `onClose` mock counting the requests.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { takeBackPress } from './backLayers';
import { Overlay } from './Overlay';

/**
 * Waits in real time; `act` lets React apply what the timers set off meanwhile.
 */
const pass = (ms: number) => act(() => new Promise((done) => setTimeout(done, ms)));

test('a panel shows its last content on the way out, and may turn round', async () => {
  const onClose = vi.fn();
  const panel = (text: string | null) => (
    <Overlay open={text !== null} onClose={onClose} side="bottom" label="面板">
      {text && <Text>{text}</Text>}
    </Overlay>
  );
  const { rerender } = render(panel('早饭'));
  act(() => void takeBackPress());
  expect(onClose).toHaveBeenCalledOnce();
  const beside = screen.getByRole('dialog').firstElementChild?.firstElementChild as Element;
  fireEvent.click(beside);
  expect(onClose).toHaveBeenCalledTimes(2);

  // Nothing waits before the next `rerender`, so 午饭 arrives while the panel is still leaving.
  rerender(panel(null));
  expect(screen.getByText('早饭')).toBeTruthy();
  rerender(panel('午饭'));
  await pass(300);
  expect(screen.getByText('午饭')).toBeTruthy();
  rerender(panel(null));
  // Leaving takes 180 ms for this side, so 300 ms outlasts it.
  await pass(300);
  expect(screen.queryByRole('dialog')).toBeNull();
});
