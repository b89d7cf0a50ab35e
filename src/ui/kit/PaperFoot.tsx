import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';

/** Takes what stands at the foot of the paper or page around it; null where there is none. */
export const FootPlace = createContext<((foot: ReactNode) => void) | null>(null);

/** Stays in sight at the foot of its paper or page while the rest scrolls; elsewhere it stands where it is written. */
export function PaperFoot({ children }: { children: ReactNode }) {
  const put = useContext(FootPlace);
  useLayoutEffect(() => put?.(children), [put, children]);
  useLayoutEffect(() => () => put?.(null), [put]);
  return put ? null : children;
}
