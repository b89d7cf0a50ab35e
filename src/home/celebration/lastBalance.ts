import { keyValue } from '../../core/store/keyValue';

const LAST_BALANCE = 'tbk.pemmo.lastBalance';

async function readLastBalance(): Promise<number | null> {
  const stored = await keyValue.getItem(LAST_BALANCE).catch(() => null);
  const value = stored ? Number(stored) : Number.NaN;
  return Number.isFinite(value) ? value : null;
}

const writeLastBalance = (value: number) =>
  keyValue.setItem(LAST_BALANCE, String(value)).catch(() => {});

/** Whether a month that was below zero no longer is. */
export const shouldCelebrate = (last: number | null, current: number) =>
  last !== null && Number.isFinite(current) && last < 0 && current >= 0;

let running = false;

/** Takes note of the month's balance and tells whether it has just turned; each turn counts once. */
export async function hasTurned(balance: number): Promise<boolean> {
  if (running) return false;
  running = true;
  const last = await readLastBalance();
  await writeLastBalance(balance);
  running = false;
  return shouldCelebrate(last, balance);
}
