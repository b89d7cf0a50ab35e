import { useState } from 'react';

/**
 * How often a layer has opened. As the key of what it shows, that begins anew each time, also when the
 * layer comes back while it is still on its way out.
 */
export function useOpenings(open: boolean): number {
  const [{ openings, wasOpen }, setLast] = useState({ openings: 0, wasOpen: open });
  if (open !== wasOpen) setLast({ openings: openings + (open ? 1 : 0), wasOpen: open });
  return openings;
}
