import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';

export const LIVE_INTERVAL_MS = 30_000;
/** A run that takes longer has been lost, and the next one may begin. */
const LOST_MS = 60_000;

interface LiveRefreshOptions {
  visible: boolean;
  intervalMs?: number;
  enabled?: boolean;
  /** Loads at once when the screen shows; otherwise the first load is the screen's own business. */
  immediate?: boolean;
}

/**
 * Runs a screen's loader again and again while the screen shows, and on each return to the app. It
 * never runs twice at once, and its failures go no further.
 */
export function useLiveRefresh(
  loader: () => unknown,
  { visible, intervalMs = LIVE_INTERVAL_MS, enabled = true, immediate = false }: LiveRefreshOptions,
): void {
  const startedAt = useRef(Number.NEGATIVE_INFINITY);
  const run = useEffectEvent(async () => {
    const now = Date.now();
    if (now - startedAt.current < LOST_MS) return;
    startedAt.current = now;
    try {
      await loader();
    } catch {
      // The screen shows what its loader left.
    } finally {
      if (startedAt.current === now) startedAt.current = Number.NEGATIVE_INFINITY;
    }
  });

  const live = visible && enabled;
  useEffect(() => {
    if (!live) return;
    if (immediate) run();
    const timer = setInterval(run, intervalMs);
    const appState = AppState.addEventListener('change', (state) => {
      if (state === 'active') run();
    });
    return () => {
      clearInterval(timer);
      appState.remove();
    };
  }, [live, intervalMs, immediate]);
}
