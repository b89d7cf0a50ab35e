import { useEffect, useState } from 'react';

/** Work that is done sooner shows no trace of itself. */
const QUICK_MS = 250;

/**
 * Whether something has been busy for so long that it should be seen. What is busy when it first shows
 * says so at once, unless `atFirst` is false.
 */
export function useSlow(busy: boolean, atFirst = busy): boolean {
  const [slow, setSlow] = useState(atFirst);
  if (slow && !busy) setSlow(false);
  useEffect(() => {
    if (!busy) return;
    const timer = setTimeout(() => setSlow(true), QUICK_MS);
    return () => clearTimeout(timer);
  }, [busy]);
  return slow && busy;
}
