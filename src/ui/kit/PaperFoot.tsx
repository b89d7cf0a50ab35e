import { createContext, type ReactNode, useContext, useLayoutEffect } from 'react';

/** Takes what stands at the foot of the paper around it; null where there is none. */
export const FootPlace = createContext<((foot: ReactNode) => void) | null>(null);

/** Stays in sight at the foot of its paper while the rest scrolls; beside a paper it stands where it is written. */
export function PaperFoot({ children }: { children: ReactNode }) {
  const put = useContext(FootPlace);
  useLayoutEffect(() => put?.(children), [put, children]);
  useLayoutEffect(() => () => put?.(null), [put]);
  return put ? null : children;
}
