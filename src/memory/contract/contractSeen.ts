import { dayStr } from '../../core/dates';
import { keyValue } from '../../core/store/keyValue';

const CONTRACT_STORAGE_KEY = 'tbk.contract.seen.v1';

const read = () => keyValue.getItem(CONTRACT_STORAGE_KEY).catch(() => null);

/** Whether somebody has read the agreement with the mascot on this phone. Like all of this file it never fails. */
export const hasSeenContract = async () => (await read()) !== null;

/** The day on which that was, where it is known. */
export async function readContractSeen(): Promise<string | null> {
  const day = await read();
  return day && /^\d{4}-\d{2}-\d{2}$/.test(day) ? day : null;
}

export async function markContractSeen(): Promise<void> {
  await keyValue.setItem(CONTRACT_STORAGE_KEY, dayStr(0)).catch(() => {});
}
