import { createContext, useContext, useEffect, useEffectEvent } from 'react';
import { useStore } from 'zustand';
import type { LedgerRecord } from '../../../contract/ledger';
import { messageOf } from '../../core/net/apiError';
import type { SheetHost } from '../../core/net/useSheetRead';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { t } from '../../i18n/i18n';
import type { RecordsScreen } from './screen';
import { type ScreenState, showsEverything } from './state';
import type { useReads } from './useReads';

/** What the screen has read and how its writes go. */
interface Ledger extends ReturnType<typeof useReads> {
  writes: SheetWrites;
  host: SheetHost;
}

export const ScreenContext = createContext<RecordsScreen | null>(null);
export const LedgerContext = createContext<Ledger | null>(null);

/** The records screen around the caller. */
export function useScreen(): RecordsScreen {
  const screen = useContext(ScreenContext);
  if (!screen) throw new Error('Not on a records screen');
  return screen;
}

/** A part of the state of the records screen around the caller, drawn again when that part changes. */
export const useScreenState = <T>(select: (state: ScreenState) => T): T =>
  useStore(useScreen().store, select);

/** What the records screen around the caller has read and writes, drawn again whenever that changes. */
export function useLedger(): Ledger {
  const ledger = useContext(LedgerContext);
  if (!ledger) throw new Error('Not on a records screen');
  return ledger;
}

/** A write is running; no other may start. */
export const useBusy = () => useLedger().writes.busy;

/** Whether the user made an entry, or another member. */
export const useIsMine = ({ user_id }: LedgerRecord) => useLedger().me.data === user_id;

/** The categories of the book for something that opens: it tries again when they didn't come. */
export function useCategories() {
  const { data, error, reload } = useLedger().categories;
  const failed = !data && error;
  const open = useEffectEvent(() => {
    if (failed) void reload();
  });
  useEffect(() => open(), []);
  return {
    categories: data ?? [],
    categoriesError: failed ? messageOf(failed, t('rec.catLoadFailed')) : null,
  };
}

/** How many entries this month has; null when that isn't known, or isn't what the list shows. */
export function useMonthCount(): number | null {
  const { data } = useLedger().monthCheck;
  const everything = useScreenState(showsEverything);
  return everything ? (data?.count ?? null) : null;
}
