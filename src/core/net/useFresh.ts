import { useEffectEvent, useLayoutEffect, useState } from 'react';
import type { Reading } from './useRead';

/**
 * Hands over what is read since a sheet has opened: the list of the last visit, with which it opens, may
 * not know yet what somebody speaks of. Comes again with each newer one as long as that is `wanted`.
 */
export function useFresh<T>({ data }: Reading<T>, wanted: boolean, take: (data: T) => void): void {
  const [lastSeen] = useState(data);
  const fresh = data === lastSeen ? undefined : data;
  const hand = useEffectEvent(take);
  // Before the screen is painted, so that nobody sees it change.
  useLayoutEffect(() => {
    if (wanted && fresh !== undefined) hand(fresh);
  }, [wanted, fresh]);
}
