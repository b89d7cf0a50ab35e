import { useEffect, useState } from 'react';

/** Work that is done sooner shows no trace of itself. */
const QUICK_MS = 250;

/** Whether something has been busy for so long that it should be seen, or was when it first showed. */
export function useSlow(busy: boolean): boolean {
  const [slow, setSlow] = useState(busy);
  if (slow && !busy) setSlow(false);
  useEffect(() => {
    if (!busy) return;
    const timer = setTimeout(() => setSlow(true), QUICK_MS);
    return () => clearTimeout(timer);
  }, [busy]);
  return slow && busy;
}
