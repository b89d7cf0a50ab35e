import { useState } from 'react';

/** What a layer shows: the given content while it is open and, on its way out, what it showed last. */
export function useLastOpen<T>(open: boolean, content: T): T {
  const [last, setLast] = useState(content);
  if (open && last !== content) setLast(content);
  return open ? content : last;
}
