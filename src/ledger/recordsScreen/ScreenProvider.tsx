import { type ReactNode, useEffectEvent, useLayoutEffect, useMemo, useState } from 'react';
import { useStore } from 'zustand';
import type { SheetHost } from '../../core/net/useSheetRead';
import { useSheetWrites } from '../../core/net/useSheetWrites';
import type { TopicRef } from './filters';
import { createRecordsScreen, type InitialQuery } from './screen';
import { createScreenStore } from './state';
import { useReads } from './useReads';
import { LedgerContext, ScreenContext } from './useScreen';

export interface ScreenProps extends SheetHost {
  visible: boolean;
  /** Applied each time the screen opens, in place of its category, range and topic. */
  initialQuery?: InitialQuery;
  initialTopic?: TopicRef;
}

/** Holds the state of one mounted records screen, and reads and writes for everything on it. */
export function ScreenProvider({ children, ...props }: ScreenProps & { children: ReactNode }) {
  const { visible, initialQuery, initialTopic } = props;
  const [store] = useState(createScreenStore);
  const writes = useSheetWrites(props);
  const { save, setError, setTip } = writes;
  const screen = useMemo(
    () => createRecordsScreen(store, { save, setError, setTip }),
    [store, save, setError, setTip],
  );

  const show = useEffectEvent(() => screen.show(initialQuery, initialTopic));
  const query = JSON.stringify([initialQuery, initialTopic]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another query is shown too
  useLayoutEffect(() => (visible ? show() : undefined), [visible, query]);

  // Nothing is read before the screen knows what to list.
  const host = { ...props, visible: useStore(store, (state) => state.visible) };
  const reads = useReads(store, host);
  return (
    <ScreenContext value={screen}>
      <LedgerContext value={{ ...reads, writes, host }}>{children}</LedgerContext>
    </ScreenContext>
  );
}
