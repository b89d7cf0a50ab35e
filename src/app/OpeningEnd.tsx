import { useLayoutEffect } from 'react';
import { endOpening } from '../platform/opening';

/** Drawn together with the first screen, so that nothing empty shows before it. */
export function OpeningEnd() {
  useLayoutEffect(endOpening, []);
  return null;
}
