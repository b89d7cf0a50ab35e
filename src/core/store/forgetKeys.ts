import { keyValue } from './keyValue';

/** Forgets all that is kept under keys that fit; never fails. */
export async function forgetKeys(fits: (key: string) => boolean): Promise<void> {
  const keys = await keyValue.getAllKeys().catch((): string[] => []);
  await Promise.all(keys.filter(fits).map((key) => keyValue.removeItem(key).catch(() => {})));
}
