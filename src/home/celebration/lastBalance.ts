import { loadUid } from '../../core/net/session';
import { keyValue } from '../../core/store/keyValue';

/** Each user has months of their own. */
const keyOfUser = async () => `tbk.pemmo.lastBalance.${await loadUid()}`;

/** The balance of a month as it was seen last; null when that was another month, which is over. */
async function readLastBalance(key: string, month: string): Promise<number | null> {
  const stored = await keyValue.getItem(key).catch(() => null);
  const [ofMonth, value] = (stored ?? '').split(' ');
  return ofMonth === month && value && Number.isFinite(Number(value)) ? Number(value) : null;
}

const writeLastBalance = (key: string, month: string, value: number) =>
  keyValue.setItem(key, `${month} ${value}`).catch(() => {});

/** Whether a month that was below zero no longer is. */
export const shouldCelebrate = (last: number | null, current: number) =>
  last !== null && Number.isFinite(current) && last < 0 && current >= 0;

let running = false;

/** Takes note of the balance of a month, "YYYY-MM", and tells whether it has just turned; each turn counts once. */
export async function hasTurned(month: string, balance: number): Promise<boolean> {
  if (running) return false;
  running = true;
  const key = await keyOfUser();
  const last = await readLastBalance(key, month);
  await writeLastBalance(key, month, balance);
  running = false;
  return shouldCelebrate(last, balance);
}
