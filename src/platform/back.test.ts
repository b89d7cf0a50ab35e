/*
 * Tests back steps and Escape in a browser page. The tests share one listener and one history, so
 * each starts from the entries that the one before left.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { listenForBack, setBackSteps } from './back';

const press = vi.fn(() => true);
const steps = () => history.state?.backSteps ?? 0;
/**
 * History is brought in line by a timer, and going back takes time as well, so the count has to be
 * waited for.
 */
const settled = (count: number) => vi.waitFor(() => expect(steps()).toBe(count));

// Once for all tests: a second listener would count each press twice.
beforeAll(() => listenForBack(press));
beforeEach(() => press.mockClear());

test('each back step of the browser is one press, as long as there is something to go back from', async () => {
  setBackSteps(2);
  await settled(2);
  history.back();
  await vi.waitFor(() => expect(press).toHaveBeenCalledTimes(1));
  setBackSteps(1);
  await settled(1);
  history.back();
  await vi.waitFor(() => expect(press).toHaveBeenCalledTimes(2));
  // The app stays where it is, so it can still go back.
  await settled(1);
});

test('a layer closed otherwise takes its history along and is no press', async () => {
  setBackSteps(3);
  await settled(3);
  // Taking away three entries also fires `popstate`, which must not pass for presses.
  setBackSteps(0);
  await settled(0);
  setBackSteps(1);
  await settled(1);
  expect(press).not.toHaveBeenCalled();
});

test('Escape is a press, unless it ends the composing of a word', () => {
  const field = document.body.appendChild(document.createElement('input'));
  // Keeps keys from bubbling up to the window, so only a listener on the way down gets them.
  field.addEventListener('keydown', (event) => event.stopPropagation());
  const type = (init: KeyboardEventInit) =>
    field.dispatchEvent(new KeyboardEvent('keydown', { bubbles: true, ...init }));
  type({ key: 'Escape', isComposing: true });
  type({ key: 'Escape', keyCode: 229 });
  type({ key: 'a' });
  expect(press).not.toHaveBeenCalled();
  type({ key: 'Escape' });
  expect(press).toHaveBeenCalledTimes(1);
});
