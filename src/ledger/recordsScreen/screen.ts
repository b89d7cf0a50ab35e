import type { StoreApi } from 'zustand/vanilla';
import type { Book, LedgerRecord } from '../../../contract/ledger';
import type { SheetWrites } from '../../core/net/useSheetWrites';
import { t } from '../../i18n/i18n';
import { setBook } from '../book';
import { type Filters, NOTHING_FILTERED, type TopicRef } from './filters';
import { NO_BATCH, type ScreenState } from './state';

/** The filters with which the app opens the screen; what they leave out is not filtered. */
export interface InitialQuery {
  categoryId?: number | null;
  start?: string;
  /** The start when absent. */
  end?: string;
  /** The one that shows at once, as its receipt. */
  entry?: LedgerRecord;
}

const filtersOf = ({ categoryId, start, end }: InitialQuery, topic?: TopicRef) =>
  ({
    categoryId: categoryId ?? null,
    range: start ? 'custom' : 'all',
    customRange: start ? { start, end: end ?? start } : null,
    topic: topic ?? null,
  }) satisfies Partial<Filters>;

const same = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

export type RecordsScreen = ReturnType<typeof createRecordsScreen>;

/** What changes a records screen in more than one place. */
export function createRecordsScreen(
  store: StoreApi<ScreenState>,
  { save, setError, setTip }: Pick<SheetWrites, 'save' | 'setError' | 'setTip'>,
) {
  const { getState: get, setState: set } = store;

  /** Forgets what the user was told last. */
  function clearNote() {
    setError('');
    setTip(null);
  }

  /** Lists something: whatever was open for the list before closes. */
  function list(filters: Filters) {
    clearNote();
    set({ filters, detail: null, voidAskedId: null, refundOpenId: null, ...NO_BATCH });
  }

  /** Changes what is listed; nothing happens when nothing differs. */
  function filter(changes: Partial<Filters>) {
    const filters = { ...get().filters, ...changes };
    if (!same(filters, get().filters)) list(filters);
  }

  return {
    store,
    save,
    setError,
    setTip,
    filter,

    /** The screen shows, or its initial query is another one; gives the function that ends that. */
    show(query?: InitialQuery, topic?: TopicRef) {
      list({ ...get().filters, ...(query && filtersOf(query, topic)) });
      const { entry } = query ?? {};
      set({ visible: true, ...(entry && { detail: { record: entry, mode: 'view' } }) });
      return () =>
        // A topic ends with the showing that it was chosen for.
        set(({ filters }) => ({ visible: false, filters: { ...filters, topic: null } }));
    },

    clearFilters() {
      set({ searchText: '' });
      filter(NOTHING_FILTERED);
    },

    switchBook(book: Book) {
      void setBook(book);
      filter({ book });
    },

    /** Opens a page of an entry. What is asked on it stays as it was, but for the changes. */
    openRecord(
      record: LedgerRecord,
      mode: 'view' | 'edit',
      changes: Partial<Pick<ScreenState, 'voidAskedId' | 'refundOpenId'>> = {},
    ) {
      clearNote();
      set({ detail: { record, mode }, ...changes });
    },

    /** Writes one entry, whose page then closes. The note may depend on what came of it. */
    write: (action: () => Promise<unknown>, noteKey: string | (() => string)) =>
      save(
        async () => {
          await action();
          set({ detail: null, voidAskedId: null });
        },
        () => t(typeof noteKey === 'string' ? noteKey : noteKey()),
      ),

    /** Turns the pick mode on. */
    startPick: (ids: readonly number[] = []) => set({ ...NO_BATCH, picked: ids }),
    togglePick: (id: number) =>
      set(({ picked }) => ({
        picked: picked?.includes(id)
          ? picked.filter((other) => other !== id)
          : [...(picked ?? []), id],
        voidingPicked: false,
        batchError: null,
      })),
    exitPick: () => set(NO_BATCH),
  };
}
