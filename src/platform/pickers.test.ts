/*
 * Runs the date and time pickers through the same cases, with a fake native module put under each
 * name.
 */
import { NativeModules } from 'react-native';
import { expect, test, vi } from 'vitest';
import { canPickDate, pickDate } from './datePicker.ts';
import { canPickTime, pickTime } from './timePicker.ts';

test.each([
  ['DatePicker', canPickDate, pickDate, ['2026-03-05', null]],
  ['TimePicker', canPickTime, pickTime, ['09:00']],
])('a missing, cancelled or failing %s picks nothing', async (name, can, pick, asked) => {
  // `asked` holds the arguments that the native dialog must get: the date picker passes a second
  // one, null, when called with a date alone.
  const initial = String(asked[0]);
  NativeModules[name] = {};
  expect([can(), await pick(initial)]).toEqual([false, null]);
  // The dialog first fails, then is cancelled with null, and from the third call on gives a value.
  const dialog = vi.fn().mockRejectedValueOnce(new Error('gone')).mockResolvedValueOnce(null);
  dialog.mockResolvedValue('picked');
  NativeModules[name] = { pick: dialog };
  expect(can()).toBe(true);
  expect([await pick(initial), await pick(initial), await pick(initial)]).toEqual([
    null,
    null,
    'picked',
  ]);
  expect(dialog).toHaveBeenCalledWith(...asked);
});
