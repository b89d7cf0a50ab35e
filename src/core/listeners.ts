/** Those who want to hear of something, until they say otherwise. */
interface Listeners<News extends unknown[]> {
  /** Gives the function that ends what it begins. */
  add: (listener: (...news: News) => void) => () => void;
  tell: (...news: News) => void;
}

/** A list of listeners in which the failure of one is no business of the others. */
export function createListeners<News extends unknown[] = []>(): Listeners<News> {
  const listeners = new Set<(...news: News) => void>();
  return {
    add(listener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    tell(...news) {
      for (const listener of [...listeners]) {
        try {
          listener(...news);
        } catch {
          // The others hear of it all the same.
        }
      }
    },
  };
}
