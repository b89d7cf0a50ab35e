/*
 * Checks that the switch for hiding totals reaches a rendered component, is stored, and is loaded
 * back only from readable text.
 */
import { act, render } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { hideTotals, loadPrivacyPrefs, MASK, setHideTotals, useHiddenTotals } from './hiddenTotals';
import { keyValue } from './store/keyValue';

const Total = () => <b>{useHiddenTotals() ? MASK : '¥12.00'}</b>;

beforeEach(async () => {
  // The switch is module state, so it is reset by hand, and before the store is emptied, since
  // setting it may write there.
  await setHideTotals(false);
  await keyValue.clear();
});

test('a showing screen masks its totals at once, and the choice is stored', async () => {
  const { container } = render(<Total />);
  expect(container.textContent).toBe('¥12.00');
  await act(() => setHideTotals(true));
  expect(container.textContent).toBe('••••');
  expect(await keyValue.getItem('tbk.privacy')).toBe('{"hideTotals":true}');
  const write = vi.spyOn(keyValue, 'setItem');
  // Setting the value that already holds is ignored, without another write.
  await setHideTotals(true);
  expect(write).not.toHaveBeenCalled();
});

test.each([
  ['{"hideTotals":true}', true],
  ['{"hideTotals":"true"}', false],
  ['null', false],
  ['{"hide', 'unchanged'],
  ['', 'unchanged'],
])('the stored text %s loads as %s', async (stored, expected) => {
  // Both starting values are tried, since from false alone "unchanged" would look like a loaded
  // false.
  for (const before of [true, false]) {
    await setHideTotals(before);
    await keyValue.setItem('tbk.privacy', stored);
    await loadPrivacyPrefs();
    expect(hideTotals()).toBe(expected === 'unchanged' ? before : expected);
  }
});
