/*
 * Checks the changelog data, the counting of unseen entries and the sheet that shows both. The
 * sheet tests use the real list and the real store, so they hold for whatever entries it has, as
 * long as there are two.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { BUNDLE_VERSION } from '../../core/net/client';
import { keyValue } from '../../core/store/keyValue';
import { CHANGELOG, countUnseen, daysOf } from './changelog';
import { WhatsNewSheet } from './WhatsNewSheet';

// Forgets the version seen last, which the last test stores.
beforeEach(() => keyValue.clear());

const open = () => act(async () => render(<WhatsNewSheet visible onClose={vi.fn()} />));
/**
 * Labels of the open cards; each ends with the action that a press would take.
 */
const expanded = () =>
  screen.getAllByRole('button', { expanded: true }).map((each) => each.getAttribute('aria-label'));

test('the notes begin with the version that runs, the newest first, each once', () => {
  expect(CHANGELOG[0]?.version).toBe(BUNDLE_VERSION);
  const dates = CHANGELOG.map(({ date }) => date);
  // ISO dates sort as text; entries of one day may stand together.
  expect(dates).toEqual([...dates].sort().reverse());
  expect(new Set(CHANGELOG.map(({ version }) => version)).size).toBe(CHANGELOG.length);
  // Joining the days again must give the same list, so grouping loses and moves nothing.
  expect(daysOf(CHANGELOG).flatMap(({ entries }) => entries)).toEqual(CHANGELOG);
  for (const { version } of CHANGELOG) expect(version).toMatch(/^\d{8}-[A-Za-z\d]{2,13}$/);
});

test('what is newer than the version seen last counts as unseen', () => {
  const entries = ['d', 'c', 'b', 'a'].map((version) => ({
    version,
    date: '',
    title: '',
    items: [],
  }));
  // 'd' and 'c' stand before 'b'.
  expect(countUnseen(entries, 'b', 'd')).toBe(2);
  expect(countUnseen(entries, 'd', 'd')).toBe(0);
  // Nothing seen yet and a version that the list lacks both count everything.
  for (const seen of [null, 'x']) expect(countUnseen(entries, seen, 'd')).toBe(4);
  // The running version counts as seen even when the list lacks it.
  expect(countUnseen(entries, 'x', 'x')).toBe(0);
});

test('opening marks nothing as seen, the button does; one entry is open at a time', async () => {
  const { unmount } = await open();
  const [first, second] = CHANGELOG;
  expect(expanded()).toEqual([`${first?.title} 收起`]);
  fireEvent.click(screen.getByRole('button', { name: `${second?.title} 展开` }));
  expect(expanded()).toEqual([`${second?.title} 收起`]);
  unmount();

  const again = await open();
  // Opened anew, the sheet forgets which card was open.
  expect(expanded()).toEqual([`${first?.title} 收起`]);
  screen.getByText(`有 ${CHANGELOG.length} 条你没看过`);
  await act(async () => fireEvent.click(screen.getByRole('button', { name: '都看过了' })));
  again.unmount();
  // A fresh mount has to read the mark from the store.
  await open();
  expect(screen.queryByText(/你没看过/)).toBeNull();
});
