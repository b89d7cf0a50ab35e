import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { restartIfOutdated } from '../../platform/restart';

type Component<P> = (props: P) => ReactNode;

/** Brings a component whose script may still have to be fetched. */
export type Load<P> = () => Promise<Component<P>>;

/**
 * The component that `load` brings, fetched when it is first wanted; null until it is there. When it
 * can't be fetched, `onFail` is told, and the next time it is wanted is a new try.
 */
export function useScript<P>(
  load: Load<P>,
  wanted: boolean,
  onFail: () => void,
): Component<P> | null {
  const [found, setFound] = useState<{ Part: Component<P> } | null>(null);
  const fail = useEffectEvent(onFail);
  const missing = wanted && !found;

  useEffect(() => {
    if (!missing) return;
    let gone = false;
    load().then(
      (Part) => {
        if (!gone) setFound({ Part });
      },
      () => {
        if (gone) return;
        fail();
        void restartIfOutdated();
      },
    );
    return () => {
      gone = true;
    };
  }, [load, missing]);
  return found?.Part ?? null;
}
