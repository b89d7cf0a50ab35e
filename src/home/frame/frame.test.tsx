/*
 * Checks parts of the home frame. The layers are drawn with a shell whose store was filled
 * beforehand, pressed as a user would press them, and judged by the store's state and the texts on
 * the screen. The greeting and the closing rule of panels are tested as plain functions. The clock
 * is fake unless a test asks for the real one, and the locale goes back to Chinese after each test
 * because most texts are looked up in that language.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setLocale } from '../../i18n/i18n';
import { fakeServer } from '../../testServer';
import { createShell } from '../shell/createShell';
import { ShellContext } from '../shell/ShellContext';
import type { ShellState } from '../shell/shell';
import { Drawer } from './Drawer';
import { closesPanel } from './dragDown';
import { dayPart, greetingOfTheDay } from './greeting';
import { PushBanner } from './PushBanner';
import { TypingDock } from './TypingDock';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  act(() => setLocale('zh'));
});

// The three calls share one key-value store: the first finds no day, the second finds today's, and
// the third finds yesterday's and so gets an ordinary scene, at 22 o'clock the one for night.
test('the mascot greets once a day, the first time by introducing herself', async () => {
  vi.setSystemTime(new Date('2026-03-14T12:00+08:00'));
  expect(await greetingOfTheDay()).toBe('enter_first');
  expect(await greetingOfTheDay()).toBeNull();
  vi.setSystemTime(new Date('2026-03-15T22:00+08:00'));
  expect(await greetingOfTheDay()).toBe('enter_night');
});

// Both sides of an edge: 5 starts the first part, so 4 falls to the small hours; 18 still belongs
// to the part from 17, and 19 starts the next.
test.each([
  [4, '夜深了'],
  [5, '早上好'],
  [18, '傍晚好'],
  [19, '晚上好'],
])('at %i o’clock the header says %s', (hour, title) => {
  expect(dayPart(hour).title[0]).toBe(title);
});

// A quarter of 400 is 100. Either limit is enough to close the panel, but it has to be passed, not
// just reached.
test.each([
  [100, 0, false],
  [101, 0, true],
  [20, 0.5, false],
  [20, 0.6, true],
])('a panel of 400 let go after %i at speed %f closes: %s', (dy, speed, closes) => {
  expect(closesPanel(dy, speed, 400)).toBe(closes);
});

function show(layer: React.ReactNode, state: Partial<ShellState>) {
  const [shell] = createShell(vi.fn());
  shell.store.setState(state);
  render(<ShellContext value={shell}>{layer}</ShellContext>);
  return shell;
}

/**
 * The cases count among what is assigned, so the total of 11 is 2 + 0 + 9. When all 9 are cases,
 * the press leads to the sheet of cases and not to the page.
 */
const pending = { reminders: 2, confirms: 0, assigned_to_me: 9, cases: 2 };
const summary = { pending } as ShellState['summary'];

test('the drawer lists what is open and leads there', () => {
  const { store } = show(<Drawer />, { drawerOpen: true, summary });
  expect(screen.getByText('你有 11 件待办')).toBeTruthy();
  expect(screen.queryByText(/等我确认/)).toBeNull();
  act(() => setLocale('en'));
  fireEvent.click(screen.getByText('Assigned to me · 9'));
  expect(store.getState()).toMatchObject({ nextPage: 'remind', drawerOpen: false });

  const onlyCases = { pending: { ...pending, cases: 9 } } as ShellState['summary'];
  act(() => store.setState({ drawerOpen: true, summary: onlyCases }));
  fireEvent.click(screen.getByText('Assigned to me · 9'));
  expect(store.getState()).toMatchObject({ openSheet: { key: 'cases' }, drawerOpen: false });
});

test('the dock says what was typed; an empty line asks for one and stays', () => {
  const { store, talk } = show(<TypingDock />, {
    dockOpen: true,
    dockText: '  ',
  });
  // Put in place before the first press, so no line reaches the real `sayText`.
  const say = vi.spyOn(talk, 'sayText').mockResolvedValue();
  fireEvent.click(screen.getByRole('button', { name: '发送' }));
  expect(store.getState()).toMatchObject({ dockOpen: true, dockText: '  ' });
  expect(store.getState().homeToast?.text).toContain('说一句');

  fireEvent.change(screen.getByRole('textbox'), { target: { value: ' 午饭 30 ' } });
  fireEvent.click(screen.getByRole('button', { name: '发送' }));
  expect(store.getState()).toMatchObject({ dockOpen: false, dockText: '' });
  expect(say).toHaveBeenCalledWith('午饭 30');
});

test('a note from home goes when its author knows that it was read', async () => {
  // The request and `waitFor` need a clock that runs.
  vi.useRealTimers();
  const note = {
    status: 'confirmed',
    fromUserId: 2,
    toUserId: null,
    ackAt: null,
    createdAt: '2026-12-24 09:00:00',
  } as const;
  const notes = [
    { ...note, id: 1, text: '冰箱里有水果' },
    { ...note, id: 2, text: '晚点回来' },
  ];
  const server = fakeServer({ 'POST /relay/1/ack': 'lost' });
  const { store } = show(<PushBanner />, { incomingRelays: notes });
  const read = async () => {
    fireEvent.click(screen.getByText('查看详情'));
    fireEvent.click(screen.getByText('知道了'));
    await waitFor(() => expect(store.getState().homeToast).not.toBeNull());
  };
  await read();
  expect(store.getState().incomingRelays).toHaveLength(2);

  server.answers['POST /relay/1/ack'] = { data: null };
  // The old toast has to go, or `read` would stop waiting at once, before the second answer.
  act(() => store.setState({ homeToast: null }));
  await read();
  expect(store.getState().incomingRelays).toEqual(notes.slice(1));
  fireEvent.click(screen.getByText('查看详情'));
  expect(screen.getByText('晚点回来')).toBeTruthy();

  // All of them, until another one comes.
  act(() => store.setState({ incomingRelays: notes }));
  // The card is still unfolded from the press above, so its button can be pressed directly.
  fireEvent.click(screen.getByText('稍后再说'));
  expect(screen.queryByText(/新留言/)).toBeNull();
  act(() => store.setState({ incomingRelays: [{ ...note, id: 3, text: '买菜' }, ...notes] }));
  expect(screen.getByText(/3 条新留言/)).toBeTruthy();
});
