/** So long a write waits at most for what it changed: a read that hangs must not lock a screen. */
const PATIENCE_MS = 8000;

const reads = new Set<() => Promise<void>>();
let next: Promise<void> | undefined;

/** For `useRead` alone: names a read whose answer shows on the screen; gives the function that ends that. */
export function addShown(refresh: () => Promise<void>): () => void {
  reads.add(refresh);
  return () => {
    reads.delete(refresh);
  };
}

/**
 * Reads anew whatever shows anywhere on the screen, because something was written. Resolves when it
 * is there, or after a while without it. What asks at the same time is served together.
 */
export function refreshShown(): Promise<void> {
  next ??= Promise.resolve().then(() => {
    next = undefined;
    return patiently(Promise.all([...reads].map((refresh) => refresh())));
  });
  return next;
}

function patiently(work: Promise<unknown>): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, PATIENCE_MS);
    void work.finally(() => {
      clearTimeout(timer);
      resolve();
    });
  });
}
