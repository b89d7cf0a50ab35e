import { dayStr } from '../dates';
import { createListeners } from '../listeners';
import { forgetKeys } from '../store/forgetKeys';
import { createKept, parseMap } from '../store/kept';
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

/** Of what was searched for, filtered or looked up in days gone by, only so many copies stay. */
const MOST_PASSING = 100;

const entryKey = (uid: number | null, key: string) => `tbk.cache.v1.${uid ?? 'anon'}:${key}`;

/**
 * What the loader reads from the server or, without a connection, what it gave the same user last.
 * Rejects as the loader does when there is no such copy and for every other failure. A copy that no
 * page or sheet opens with after some day names that day, or "" when none ever does; it is dropped
 * once there are many newer ones.
 */
export async function cachedRead<T>(
  key: string,
  loader: () => Promise<T>,
  lastDay?: string,
): Promise<T> {
  const reader = loadUid();
  try {
    const data = await loader();
    listeners.tell(0);
    void keep(key, data, reader, lastDay);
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

async function keep(key: string, data: unknown, reader: Promise<number | null>, lastDay?: string) {
  const at = Date.now();
  const uid = await reader;
  // Another user may have signed in while the read was under way; whose data came is then unsure.
  if (uid !== (await loadUid())) return;
  try {
    await keyValue.setItem(entryKey(uid, key), JSON.stringify({ at, data }));
    if (lastDay !== undefined) await dropOldest(uid, key, lastDay);
  } catch {
    // The next read leaves another copy.
  }
}

/** Notes a copy that won't be wanted for ever, and drops the oldest of those whose time is over. */
async function dropOldest(uid: number | null, key: string, lastDay: string) {
  const index = entryKey(uid, 'passing');
  const today = dayStr(0);
  let over: string[] = [];
  const before = (await keyValue.getItem(index)) === null ? await copiesOf(uid) : {};
  await createKept(index, parseMap<string>).change((noted) => {
    const known = { ...before, ...noted };
    const { [key]: _, ...others } = known;
    const copies = { ...others, [key]: lastDay };
    const passing = Object.keys(copies).filter((each) => (copies[each] ?? '') < today);
    over = passing.slice(0, -MOST_PASSING);
    return Object.fromEntries(Object.entries(copies).filter(([each]) => !over.includes(each)));
  });
  await Promise.all(over.map((each) => keyValue.removeItem(entryKey(uid, each))));
}

/** All copies of a user, the oldest first: those from before anybody noted them. */
async function copiesOf(uid: number | null): Promise<Record<string, string>> {
  const start = entryKey(uid, '');
  const keys = (await keyValue.getAllKeys()).filter((key) => key.startsWith(start));
  const copies = await Promise.all(
    keys.map(async (key) => ({ key, at: (await readEntry(key))?.at ?? 0 })),
  );
  copies.sort((one, other) => one.at - other.at);
  return Object.fromEntries(copies.map(({ key }) => [key.slice(start.length), '']));
}

async function readEntry<T>(key: string): Promise<CacheEntry<T> | undefined> {
  try {
    const entry = JSON.parse((await keyValue.getItem(key)) ?? 'null');
    return typeof entry?.at === 'number' ? entry : undefined;
  } catch {
    return undefined;
  }
}
