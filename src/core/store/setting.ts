import { createListeners } from '../listeners';
import { keyValue } from './keyValue';

interface SettingOptions<T> {
  key: string;
  initial: T;
  /** What a stored text (null = nothing stored) means; undefined leaves the value in memory as it is. */
  parse: (stored: string | null) => T | undefined;
  format: (value: T) => string;
  /** What a failed read means; left out, the value in memory stays. */
  onReadFailure?: T;
  /** "always" reads at each load, "untilRead" until one read has completed, "once" never again, even after a failure. */
  reads?: 'always' | 'untilRead' | 'once';
  /** True makes setting the current value do nothing: no write, no notification. */
  ignoreSame?: boolean;
}

export interface Setting<T> {
  get: () => T;
  /**
   * Adopts the stored value, unless another was set while it was read, and gives the value now in
   * force; never fails.
   */
  load: () => Promise<T>;
  /** Holds from now on; the write goes on in the background and its failure is ignored. */
  set: (value: T) => Promise<void>;
  /** Calls the listener after each change; gives the function that ends that. */
  subscribe: (listener: () => void) => () => void;
}

/** A small choice of this phone that lives in memory and is written through to the key-value store. */
export function createSetting<T>(options: SettingOptions<T>): Setting<T> {
  const { key, initial, parse, format, reads = 'always', ignoreSame = false } = options;
  const listeners = createListeners();
  let value = initial;
  let started = false;
  let completed = false;
  let choices = 0;

  function adopt(next: T | undefined) {
    if (next === undefined || next === value) return;
    value = next;
    listeners.tell();
  }

  return {
    get: () => value,
    async load() {
      if ((reads === 'once' && started) || (reads === 'untilRead' && completed)) return value;
      started = true;
      const choicesBefore = choices;
      let stored: T | undefined;
      try {
        stored = parse(await keyValue.getItem(key));
      } catch {
        stored = options.onReadFailure;
      }
      if (choices === choicesBefore) adopt(stored);
      completed = true;
      return value;
    },
    async set(next) {
      if (next === value && ignoreSame) return;
      choices += 1;
      value = next;
      listeners.tell();
      try {
        await keyValue.setItem(key, format(next));
      } catch {
        // The choice holds until the app ends.
      }
    },
    subscribe: listeners.add,
  };
}
