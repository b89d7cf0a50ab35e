import { loadUid } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';

/** Each user has a month of their own. */
const keyOfUser = async () => `tbk.pemmo.lastBalance.${await loadUid()}`;

async function readLastBalance(key: string): Promise<number | null> {
  const stored = await keyValue.getItem(key).catch(() => null);
  const value = stored ? Number(stored) : Number.NaN;
  return Number.isFinite(value) ? value : null;
}

const writeLastBalance = (key: string, value: number) =>
  keyValue.setItem(key, String(value)).catch(() => {});

/** Whether a month that was below zero no longer is. */
export const shouldCelebrate = (last: number | null, current: number) =>
  last !== null && Number.isFinite(current) && last < 0 && current >= 0;

let running = false;

/** Takes note of the month's balance and tells whether it has just turned; each turn counts once. */
export async function hasTurned(balance: number): Promise<boolean> {
  if (running) return false;
  running = true;
  const key = await keyOfUser();
  const last = await readLastBalance(key);
  await writeLastBalance(key, balance);
  running = false;
  return shouldCelebrate(last, balance);
}
