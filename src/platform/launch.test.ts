/*
 * Checks how launch values are cleaned and handed out, for the browser through the bare import of
 * launch and for the phone through the one ending in .ts. The widget's bridge is tried along with
 * the phone's, since both have to put up with missing native modules.
 */
import { NativeModules } from 'react-native';
import { expect, test } from 'vitest';
import { takeLaunchInvite, takeLaunchShortcut } from './launch';
import * as phone from './launch.ts';
import { normalizeInviteCode, normalizeShortcut } from './launchValues';
import { clearWidget, hasWidgetBridge, writeWidgetSummary } from './widget.ts';

// The lengths 3 and 33 lie just outside the allowed 4 to 32, and spaces around a code don't count.
test.each([
  [' aB3_-x ', 'aB3_-x'],
  ['abc', ''],
  ['a'.repeat(32), 'a'.repeat(32)],
  ['a'.repeat(33), ''],
  ['ab.cd', ''],
  ['../etc', ''],
  ['邀请码一二', ''],
  [null, ''],
])('%s as an invite code is "%s"', (value, code) => {
  expect(normalizeInviteCode(value)).toBe(code);
});

test.each([
  [' add ', 'add'],
  ['records', 'records'],
  ['Reports', ''],
  ['mine', ''],
])('%s as a shortcut is "%s"', (value, action) => {
  expect(normalizeShortcut(value)).toBe(action);
});

test('the browser takes what the address brings once and leaves the rest of it', async () => {
  // The unknown shortcut gives an empty text but still leaves the address, so only x=1 remains.
  history.replaceState({ backSteps: 2 }, '', '/?invite=HOME42&x=1&shortcut=delete');
  expect(await takeLaunchInvite()).toBe('HOME42');
  expect(await takeLaunchShortcut()).toBe('');
  expect(location.search).toBe('?x=1');
  expect(history.state).toEqual({ backSteps: 2 });
  expect(await takeLaunchInvite()).toBe('');
});

test('a phone without the bridges, or with broken ones, brings nothing', async () => {
  const all = () => Promise.all([phone.takeLaunchInvite(), writeWidgetSummary({}), clearWidget()]);
  expect(await all()).toEqual(['', false, false]);
  // One bridge rejects and the other can write but not clear, hence true between two failures.
  Object.assign(NativeModules, {
    Invite: { takeLaunchCode: () => Promise.reject(new Error('gone')) },
    WidgetBridge: { write: async () => true },
  });
  expect(hasWidgetBridge()).toBe(true);
  expect(await all()).toEqual(['', true, false]);
});
