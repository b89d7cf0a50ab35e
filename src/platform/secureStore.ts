import { NativeModules } from 'react-native';

/** The stored secret; null when there is none, it can't be read or the build has no secure store. */
export async function secureGet(key: string): Promise<string | null> {
  try {
    return (await NativeModules.SecureStore?.getItem(key)) ?? null;
  } catch {
    return null;
  }
}

/** Keeps a secret; false when the secure store is missing or refused it. */
export async function secureSet(key: string, value: string): Promise<boolean> {
  const { SecureStore } = NativeModules;
  if (!SecureStore) return false;
  try {
    await SecureStore.setItem(key, value);
    return true;
  } catch {
    return false;
  }
}

export async function secureRemove(key: string): Promise<void> {
  try {
    await NativeModules.SecureStore?.removeItem(key);
  } catch {
    // What can't be removed is refused by the server soon enough.
  }
}
