import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { isUnauthorized } from './apiError';

interface ReadOptions {
  /** Whatever the answer depends on, as one text: another text forgets the old answer and reads anew. */
  inputs?: string;
  /** Reads each time it turns true; while it is false, only `reload` does. */
  wanted?: boolean;
  /** Hears of a login that has ended, which then counts as no failure. */
  onUnauthorized?: () => void;
}

export interface Reading<T> {
  /** The last good answer. It stays while it is read again, and when that fails. */
  data?: T;
  /** Why the last read failed, if the user waited for it. */
  error?: Error;
  /** The user waits for an answer. */
  loading: boolean;
  /** Reads again while the user waits: for another try, or after something was written. */
  reload: () => Promise<void>;
  /** Reads again unnoticed, for `useLiveRefresh`: when it fails, everything stays as it is. */
  refresh: () => Promise<void>;
}

/**
 * What a screen reads from the server. Only the answer to its newest read counts, and none that comes
 * after the screen has closed.
 */
export function useRead<T>(
  read: () => Promise<T>,
  { inputs = '', wanted = true, onUnauthorized }: ReadOptions = {},
): Reading<T> {
  type State = Pick<Reading<T>, 'data' | 'error' | 'loading'> & { inputs: string };
  const [state, setState] = useState<State>({ inputs, loading: wanted });
  const current = state.inputs === inputs ? state : { inputs, loading: wanted };
  const newest = useRef(0);

  const load = useEffectEvent(async (unnoticed: boolean) => {
    if (unnoticed && current.loading) return;
    newest.current += 1;
    const turn = newest.current;
    const isNewest = () => turn === newest.current;
    if (!current.loading && !unnoticed) setState({ inputs, data: current.data, loading: true });
    try {
      const data = await read();
      if (isNewest()) setState({ inputs, data, loading: false });
    } catch (error) {
      if (!isNewest()) return;
      const ended = onUnauthorized && isUnauthorized(error);
      if (!unnoticed) {
        const failure = ended ? {} : { error: error as Error };
        setState({ inputs, data: current.data, loading: false, ...failure });
      }
      if (ended) onUnauthorized();
    }
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: other inputs have another answer
  useEffect(() => {
    if (wanted) void load(false);
    return () => {
      newest.current += 1;
    };
  }, [wanted, inputs]);

  return {
    data: current.data,
    error: current.error,
    loading: current.loading,
    reload: () => load(false),
    refresh: () => load(true),
  };
}
