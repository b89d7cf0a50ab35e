import { beforeEach, expect, test } from 'vitest';
import { keyValue } from '../core/store/keyValue';
import {
  clearPin,
  hasPin,
  isBiometricEnabled,
  setBiometricEnabled,
  setPin,
  verifyPin,
} from './pin';

beforeEach(() => keyValue.clear());

test('a PIN locks until it is taken off, and takes the fingerprint with it', async () => {
  expect(await verifyPin('0000')).toBe(true);
  await setPin('1234');
  await setBiometricEnabled(true);
  expect([await hasPin(), await verifyPin('1234'), await verifyPin('1235')]).toEqual([
    true,
    true,
    false,
  ]);
  await clearPin();
  expect([await hasPin(), await isBiometricEnabled()]).toEqual([false, false]);
});

test('records of earlier versions open with their PIN, damaged ones with none', async () => {
  const cases = [
    ['{"salt":"salt","hash":"16a8cd21"}', '1234', true],
    // A hash with leading zeros is stored without them.
    ['{"salt":"salt","hash":"12d971a"}', '0328', true],
    ['{"hash":"16a8cd21"}', '1234', false],
    ['{"salt":', '1234', false],
  ] as const;
  for (const [stored, pin, opens] of cases) {
    await keyValue.setItem('tbk.applock', stored);
    expect(await verifyPin(pin)).toBe(opens);
  }
});
