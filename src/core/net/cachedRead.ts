import { createListeners } from '../listeners';
import { forgetKeys } from '../store/forgetKeys';
import { keyValue } from '../store/keyValue';
import { ApiError } from './apiError';
import { loadUid } from './session';

interface CacheEntry<T> {
  /** When the data was read, in ms since the epoch. */
  at: number;
  data: T;
}

const listeners = createListeners<[staleSince: number]>();

/**
 * Calls the listener after each read with the time since which the data shown is stale, 0 while it
 * is live; gives the function that ends that.
 */
export const subscribeOffline = listeners.add;

const entryKey = (uid: number | null, key: string) => `tbk.cache.v1.${uid ?? 'anon'}:${key}`;

/**
 * What the loader reads from the server or, without a connection, what it gave the same user last.
 * Rejects as the loader does when there is no such copy and for every other failure.
 */
export async function cachedRead<T>(key: string, loader: () => Promise<T>): Promise<T> {
  const reader = loadUid();
  try {
    const data = await loader();
    listeners.tell(0);
    void keep(key, data, reader);
    return data;
  } catch (error) {
    if (!(error instanceof ApiError && error.code === -1)) throw error;
    const entry = await readEntry<T>(entryKey(await reader, key));
    if (!entry) throw error;
    listeners.tell(entry.at);
    return entry.data;
  }
}

/** What the loader reads; a copy of it stays for `cachedRead`. */
export async function keptRead<T>(key: string, loader: () => Promise<T>): Promise<T> {
  const reader = loadUid();
  const data = await loader();
  void keep(key, data, reader);
  return data;
}

/** That copy, without asking the server; nothing where there is none. */
export const lastRead = async <T>(key: string) =>
  (await readEntry<T>(entryKey(await loadUid(), key)))?.data;

/**
 * Forgets the copies of what a user has read. What is still on its way leaves none once their id is
 * forgotten.
 */
export const forgetReads = (uid: number | null) =>
  forgetKeys((key) => key.startsWith(entryKey(uid, '')) || key.startsWith(entryKey(null, '')));

async function keep(key: string, data: unknown, reader: Promise<number | null>) {
  const at = Date.now();
  const uid = await reader;
  // Another user may have signed in while the read was under way; whose data came is then unsure.
  if (uid !== (await loadUid())) return;
  await keyValue.setItem(entryKey(uid, key), JSON.stringify({ at, data })).catch(() => {});
}

async function readEntry<T>(key: string): Promise<CacheEntry<T> | undefined> {
  try {
    const entry = JSON.parse((await keyValue.getItem(key)) ?? 'null');
    return typeof entry?.at === 'number' ? entry : undefined;
  } catch {
    return undefined;
  }
}
