import { withTabLock } from '../../platform/tabLock';
import { inTurn } from './inTurn';
import { keyValue } from './keyValue';

/** Something kept on the phone under one key that is changed by reading, changing and writing it. */
export interface Kept<T> {
  /** The stored value after all changes asked for so far; rejects when the store can't be read. */
  read: () => Promise<T>;
  /**
   * Replaces the stored value by what `change` makes of it and gives that; the same object means that
   * there is nothing to write. Rejects, with the stored value untouched, when reading or writing fails.
   */
  change: (change: (current: T) => T) => Promise<T>;
  /** Forgets the value, after all changes asked for so far; rejects when that fails. */
  remove: () => Promise<void>;
}

/** One change after another, whichever tab of the browser makes them. */
const alone = <T>(key: string, step: () => Promise<T>) => inTurn(key, () => withTabLock(key, step));

/**
 * `parse` gives the value of a stored text, null meaning nothing stored; a text it throws on is set
 * aside under the same key with ".unreadable" behind it, and the value starts afresh.
 */
export function createKept<T>(key: string, parse: (stored: string | null) => T): Kept<T> {
  async function load(): Promise<T> {
    const stored = await keyValue.getItem(key);
    try {
      return parse(stored);
    } catch {
      if (stored !== null) await keyValue.setItem(`${key}.unreadable`, stored);
      return parse(null);
    }
  }
  return {
    read: () => inTurn(key, load),
    change: (change) =>
      alone(key, async () => {
        const current = await load();
        const next = change(current);
        if (next !== current) await keyValue.setItem(key, JSON.stringify(next));
        return next;
      }),
    remove: () => alone(key, () => keyValue.removeItem(key)),
  };
}

/** Reads a map for `createKept`; whatever else was stored counts as an empty one. */
export function parseMap<T>(stored: string | null): Readonly<Record<string, T>> {
  const value = JSON.parse(stored ?? '{}');
  return value && typeof value === 'object' && !Array.isArray(value) ? value : {};
}
