/*
 * Drives a whole shell through its navigation calls and reads the outcome from the store, without
 * drawing anything. A page change by `openPage` or `handleBack` takes effect only after the fade,
 * so the tests advance fake timers by `PAGE_OUT_MS` before they look; `showPage` and `goSay` need
 * no such wait. The chosen mode outlives a single shell, which one test uses to imitate a restart.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { PageName } from '../../core/places';
import { NAV_ENTRIES } from '../../understand/navEntries';
import { createShell } from './createShell';
import { opensDock } from './layers';
import { backSteps, PAGE_OUT_MS } from './navigation';
import type { ShellState } from './shell';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

function start(state: Partial<ShellState> = {}) {
  const [shell, end] = createShell(vi.fn());
  shell.store.setState(state);
  const { navigation, store } = shell;
  const settled = () => vi.advanceTimersByTime(PAGE_OUT_MS);
  return {
    ...shell,
    end,
    now: store.getState,
    // Lets each fade end before the next page is asked for; otherwise a later wish would cancel
    // the earlier one and only the last page would be reached.
    visit(...pages: PageName[]) {
      for (const page of pages) {
        navigation.openPage(page);
        settled();
      }
    },
    /** The pages that back presses lead to, until the next one would leave the app. */
    wayBack() {
      const pages: PageName[] = [];
      // Asks `backSteps` anew before each press, so the length of the result can be held against
      // the number announced at the start.
      while (backSteps(store.getState()) > 0) {
        navigation.handleBack();
        settled();
        pages.push(store.getState().page);
      }
      return pages;
    },
  };
}

test('back presses retrace the pages and end at home, as many as were announced', () => {
  const shell = start();
  shell.visit('records', 'stats', 'records');
  // The history is home, records, stats with records showing: length 3 minus index 0 of home gives
  // 3.
  expect(backSteps(shell.now())).toBe(3);
  expect(shell.wayBack()).toEqual(['stats', 'records', 'home']);

  const others: PageName[] = ['records', 'stats', 'mine'];
  shell.visit(...Array.from({ length: 30 }, (_, i) => others[i % 3] ?? 'mine'));
  const announced = backSteps(shell.now());
  // Thirty visits overflow the history, which keeps the newest 20 names and so loses home.
  // `lastIndexOf` then gives -1, and 20 + 1 makes 21: the last press falls back to home on an
  // empty history.
  expect(announced).toBe(21);
  expect(shell.wayBack()).toHaveLength(announced);
});

test('home, reached by any way, has nothing behind it', () => {
  const shell = start();
  shell.visit('records', 'stats', 'home');
  expect(shell.wayBack()).toEqual([]);
  shell.visit('records', 'stats');
  shell.navigation.goSay();
  expect(shell.now()).toMatchObject({ page: 'home', pageHistory: [] });
});

test('who chose the mode with tabs has it again once they have talked, and at the next start', () => {
  const { navigation, result, now } = start();
  navigation.switchMode();
  navigation.goSay();
  expect(now().mode).toBe('simple');
  result.showWords('好');
  expect(now().mode).toBe('simple');
  result.closeNow();
  result.showWords('还有呢');
  result.close();
  expect(now().mode).toBe('simple');
  vi.advanceTimersByTime(1000);
  expect(now().mode).toBe('trad');
  navigation.goSay();
  // Arriving at any page but home takes the mode from `chosenMode`, so leaving the talk page also
  // ends the simple mode.
  navigation.openPage('records');
  vi.advanceTimersByTime(PAGE_OUT_MS);
  expect(now().mode).toBe('trad');
  expect(start().now().mode).toBe('trad');
  navigation.switchMode();
  expect(start().now().mode).toBe('simple');
});

test('of several wishes the last one counts', () => {
  const shell = start();
  shell.navigation.openPage('records');
  shell.navigation.openPage('stats');
  vi.advanceTimersByTime(PAGE_OUT_MS);
  expect(shell.now().page).toBe('stats');
  shell.navigation.openPage('mine');
  // `showReminders` arrives at once and clears the running fade. Advancing the timers afterwards
  // proves that the page on its way no longer turns up.
  shell.navigation.showReminders();
  vi.advanceTimersByTime(PAGE_OUT_MS);
  expect(shell.now().page).toBe('remind');
  shell.navigation.openPage('mine');
  // The reminders still show while the other page is on its way, so this wish starts no fade; it
  // arrives directly and clears `nextPage`.
  shell.navigation.openPage('remind');
  vi.advanceTimersByTime(PAGE_OUT_MS);
  expect(shell.now()).toMatchObject({ page: 'remind', nextPage: null });
});

test('two back presses before the first page has gone are two steps', () => {
  const shell = start();
  shell.visit('records', 'stats', 'records');
  shell.navigation.handleBack();
  // The first press took stats off the history and set it as the next page. This one takes
  // records, which still shows, so it arrives at once and leaves only home behind.
  shell.navigation.handleBack();
  vi.advanceTimersByTime(PAGE_OUT_MS);
  expect(shell.now()).toMatchObject({ page: 'records', pageHistory: ['home'] });
});

test('a back press closes the topmost thing alone', () => {
  const shell = start({ page: 'stats' });
  // In the order in which `handleBack` checks them; after `index` presses just the first `index`
  // entries may be closed.
  const layers = ['listening', 'dockOpen', 'pickerOpen', 'drawerOpen', 'resultOpen'] as const;
  shell.store.setState(Object.fromEntries(layers.map((layer) => [layer, true])));
  for (const [index] of layers.entries()) {
    expect(layers.map((layer) => shell.now()[layer])).toEqual(layers.map((_, i) => i >= index));
    shell.navigation.handleBack();
    vi.advanceTimersByTime(PAGE_OUT_MS * 2);
  }
  // With an empty history one press too many would have led to home, so this also shows that no
  // press did two things.
  expect(shell.now().page).toBe('stats');
});

test('going to the page that shows closes what lies over it and loads it again', () => {
  const shell = start({
    page: 'family',
    pageHistory: ['home'],
    drawerOpen: true,
    resultOpen: true,
  });
  // No timer is advanced here: a wish for the page that shows skips the fade, and it adds nothing
  // to the history.
  shell.navigation.openPage('family');
  expect(shell.now()).toMatchObject({
    page: 'family',
    pageHistory: ['home'],
    drawerOpen: false,
    resultOpen: false,
    refreshKey: 1,
  });
});

test('what a sheet is given holds for one showing', () => {
  const { navigation, now } = start();
  navigation.showSheet('reminders', { focusDate: '2026-03-01' });
  expect(now().openSheet).toEqual({ key: 'reminders', params: { focusDate: '2026-03-01' } });
  navigation.openSheet('reminders');
  expect(now().openSheet?.params).toBeUndefined();
});

test('the records are narrowed for one visit', () => {
  const shell = start({ page: 'stats' });
  const march = { categoryId: 3, start: '2026-03-01', end: '2026-03-31' };
  shell.navigation.openRecords(march);
  vi.advanceTimersByTime(PAGE_OUT_MS);
  expect(shell.now()).toMatchObject({ page: 'records', recordsFilter: march });
  // Arriving at another page clears the filter, so the second visit to the records starts without
  // one.
  shell.visit('mine', 'records');
  expect(shell.now().recordsFilter).toBeNull();

  // A visit that never came about leaves nothing behind.
  shell.visit('stats');
  shell.navigation.openRecords(march);
  // This cancels the fade towards the records. The filter was already set by then, and it goes
  // when the other page arrives.
  shell.visit('mine', 'records');
  expect(shell.now().recordsFilter).toBeNull();
});

test('a command opens its page, or shows first what is there', () => {
  const shell = start({ dockOpen: true, resultOpen: true });
  const entry = (key: string) => NAV_ENTRIES.find((known) => known.key === key) ?? expect.fail(key);
  shell.navigation.runNav(entry('sheet:budget'));
  expect(shell.now()).toMatchObject({
    openSheet: { key: 'budget' },
    dockOpen: false,
    resultOpen: false,
  });
  shell.navigation.runNav(entry('tab:stats'));
  vi.advanceTimersByTime(PAGE_OUT_MS);
  // This entry only peeks: the result opens and the page stays, even after the time a fade would
  // take.
  expect(shell.now()).toMatchObject({ page: 'home', resultOpen: true });
});

test('what comes after its end changes nothing in a shell', () => {
  const shell = start();
  const late = vi.fn();
  shell.later(50, late);
  shell.navigation.openPage('records');
  shell.end();
  vi.advanceTimersByTime(1000);
  shell.onUnauthorized();
  expect(shell.now().page).toBe('home');
  expect(late).not.toHaveBeenCalled();
});

// At a height of 220 the travel needed is the larger of 44 and 0.4 × 220 = 88, so 87 falls short
// and 88 suffices. A drag of only 20 opens the dock when its speed is below -0.5.
test.each([
  [-87, 0, false],
  [-88, 0, true],
  [-20, -0.6, true],
  [0, 0, false],
])('a drag of %i at speed %f opens the dock: %s', (dx, vx, opens) => {
  expect(opensDock(dx, vx, 220)).toBe(opens);
});
