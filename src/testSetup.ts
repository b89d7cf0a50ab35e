import { configure, getConfig } from '@testing-library/react';
import { afterAll, vi } from 'vitest';

const { asyncWrapper } = getConfig();
// Tests may put a clock of their own in its place.
const nextTurn = setImmediate;
const later = setTimeout;

configure({
  // A busy machine is no fault: what a test waits for may take its time.
  asyncUtilTimeout: 10_000,
  // A button that a test has waited for hears of presses only after React's next turn.
  asyncWrapper: (wait) =>
    asyncWrapper(async () => {
      const found = await wait();
      await new Promise<void>((resolve) => nextTurn(resolve));
      return found;
    }),
});

/** A screen that was taken down still tidies up the history of its page, which must be there until then. */
const TIDYING_MS = 20;
afterAll(() => new Promise<void>((resolve) => later(resolve, TIDYING_MS)));

/** The key-value store of the tests: a map, emptied by a fresh module registry. */
vi.mock('@react-native-async-storage/async-storage', () => ({
  createAsyncStorage: () => {
    const values = new Map<string, string>();
    return {
      getItem: async (key: string) => values.get(key) ?? null,
      setItem: async (key: string, value: string) => {
        values.set(key, value);
      },
      removeItem: async (key: string) => {
        values.delete(key);
      },
      getAllKeys: async () => [...values.keys()],
      clear: async () => values.clear(),
    };
  },
}));

/** The screens of the tests have no status bar and need no provider that says so. */
vi.mock('react-native-safe-area-context', async (original) => ({
  ...(await original<object>()),
  useSafeAreaInsets: () => ({ top: 0, right: 0, bottom: 0, left: 0 }),
}));

// jsdom plays no animations. Here they end after their time, as the screens that start them expect.
Element.prototype.animate ??= (_frames, options) => {
  const started = performance.now();
  const animation = {
    get currentTime() {
      return performance.now() - started;
    },
    onfinish: null as (() => void) | null,
    cancel: () => clearTimeout(timer),
  };
  const timer = setTimeout(() => animation.onfinish?.(), Number(Object(options).duration));
  return animation as unknown as Animation;
};

// jsdom lays nothing out, so nothing ever comes near the screen or changes its size.
globalThis.IntersectionObserver ??= class {
  observe() {}
  disconnect() {}
} as unknown as typeof IntersectionObserver;
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};
