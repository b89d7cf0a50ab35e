import { loadUid } from '../../core/net/session';
import { forgetKeys } from '../../core/store/forgetKeys';
import { keyValue } from '../../core/store/keyValue';

const KEY = 'tbk.pemmo.lastBalance';

const keyOfUser = async () => `${KEY}.${await loadUid()}`;

export const forgetLastBalance = () => forgetKeys((key) => key.startsWith(KEY));

/** Stands in place of a balance once the turn of that month was celebrated. */
const CELEBRATED = 'celebrated';

/** The balance of a month as it was seen last; null when that was another one's. */
async function readLastBalance(key: string, month: string) {
  const stored = (await keyValue.getItem(key).catch(() => null)) ?? '';
  const value = stored.startsWith(`${month} `) && stored.slice(month.length + 1);
  if (!value) return null;
  if (value === CELEBRATED) return CELEBRATED;
  return Number.isFinite(Number(value)) ? Number(value) : null;
}

const writeLastBalance = (key: string, month: string, value: number | typeof CELEBRATED) =>
  keyValue.setItem(key, `${month} ${value}`).catch(() => {});

/** Whether a month that was below zero no longer is. */
export const shouldCelebrate = (last: number | null, current: number) =>
  last !== null && Number.isFinite(current) && last < 0 && current >= 0;

let running = false;

/**
 * Takes note of the balance of a month, which is named with the household whose it is, and tells whether
 * to celebrate that it has turned: once for each month, and only while the user `isFree`. A turn that comes
 * earlier waits for that.
 */
export async function hasTurned(
  month: string,
  balance: number,
  isFree: () => boolean,
): Promise<boolean> {
  if (running) return false;
  running = true;
  try {
    const key = await keyOfUser();
    const last = await readLastBalance(key, month);
    if (last === CELEBRATED) return false;
    const turned = shouldCelebrate(last, balance);
    if (turned && !isFree()) return false;
    await writeLastBalance(key, month, turned ? CELEBRATED : balance);
    return turned;
  } finally {
    running = false;
  }
}
