import { createStore, type StoreApi } from 'zustand/vanilla';
import { isUnauthorized, messageOf } from '../../core/net/apiError';
import { t } from '../../i18n/i18n';
import { type Book, getBook, setBook } from '../book';
import type { LedgerRecord } from '../records';
import { type Filters, NOTHING_FILTERED, startFilters, type TopicRef } from './filters';
import { createReads } from './reads';
import type { ScreenState } from './state';

/** What the screen tells the app around it. */
export interface ScreenHost {
  /** The login has ended. */
  onUnauthorized: () => void;
  /** Something was written. */
  onChanged: () => void;
}

/** The filters with which the app opens the screen; what they leave out is not filtered. */
export interface InitialQuery {
  categoryId?: number | null;
  start?: string;
  /** The start when absent. */
  end?: string;
}

/** One mounted records screen: its state and all that changes it in more than one place. */
export interface RecordsScreen {
  store: StoreApi<ScreenState>;
  host: { readonly current: ScreenHost };

  /** The screen shows, or its initial query is another one. */
  show: (query?: InitialQuery, topic?: TopicRef) => void;
  hide: () => void;
  /** Changes what is listed and reads it; nothing happens when nothing differs. */
  filter: (changes: Partial<Filters>) => void;
  clearFilters: () => void;
  switchBook: (book: Book) => void;

  /** Reads what is listed anew while the user waits; call it after every write. */
  reload: () => Promise<void>;
  /** `reload` that nobody notices: the list stays when it fails. */
  refresh: () => Promise<void>;
  loadMore: () => Promise<void>;
  /** Reads the categories of the book unless they are there. Gives what to tell the user when that fails. */
  needCategories: () => Promise<string | null>;

  /** Runs an action unless one is running; its failure becomes the note. */
  guarded: (action: () => Promise<void>) => Promise<void>;
  /** Writes one entry and shows the list with what came of it; guarded. */
  write: (action: () => Promise<unknown>, noteKey: string) => Promise<void>;

  /** Opens the receipt of an entry. */
  openRecord: (record: LedgerRecord) => void;

  /** Turns the pick mode on. */
  startPick: (ids?: readonly number[]) => void;
  togglePick: (id: number) => void;
  exitPick: () => void;
}

const NO_BATCH = {
  picked: null,
  pickingCategory: false,
  voidingPicked: false,
  batchError: null,
} as const satisfies Partial<ScreenState>;

const startState = (): ScreenState => ({
  records: [],
  page: 1,
  hasMore: false,
  loading: false,
  loadError: null,
  loadTick: 0,
  entering: false,
  queued: [],
  monthCheck: null,
  categories: [],
  categoriesBook: null,
  filters: startFilters(getBook()),
  searchOpen: false,
  searchText: '',
  filterOpen: false,
  menuOpen: false,
  note: null,
  busy: false,
  detail: null,
  menuRecord: null,
  voidAskedId: null,
  refundOpenId: null,
  learnQuestion: null,
  ...NO_BATCH,
});

const queryKey = ({ categoryId, start, end }: InitialQuery, topic?: TopicRef) =>
  [categoryId, start, end, topic?.kind, topic?.key].join('|');

const filtersOf = ({ categoryId, start, end }: InitialQuery, topic?: TopicRef) =>
  ({
    categoryId: categoryId ?? null,
    range: start ? 'custom' : 'all',
    customRange: start ? { start, end: end ?? start } : null,
    topic: topic ?? null,
  }) satisfies Partial<Filters>;

const same = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b);

export function createRecordsScreen(host: { readonly current: ScreenHost }): RecordsScreen {
  const store = createStore<ScreenState>(startState);
  const { getState: get, setState: set } = store;
  const onUnauthorized = () => host.current.onUnauthorized();
  const { loadPage, reload, readQueue, readCategories } = createReads(store, onUnauthorized);
  let visible = false;
  let appliedQuery: string | null = null;

  /** Shows the list afresh: whatever was open for the old one closes. */
  function open(unnoticed = false) {
    set({ detail: null, voidAskedId: null, refundOpenId: null, note: null, ...NO_BATCH });
    void readQueue();
    const { categoriesBook, filters } = get();
    if (categoriesBook !== filters.book) readCategories().catch(() => {});
    void loadPage(1, unnoticed);
  }

  async function guarded(action: () => Promise<void>) {
    if (get().busy) return;
    set({ busy: true, note: null });
    try {
      await action();
    } catch (error) {
      if (isUnauthorized(error)) onUnauthorized();
      else set({ note: messageOf(error, t('rec.opFailed')) });
    } finally {
      set({ busy: false });
    }
  }

  function filter(changes: Partial<Filters>) {
    const filters = { ...get().filters, ...changes };
    if (same(filters, get().filters)) return;
    set({ filters });
    if (visible) open();
  }

  return {
    store,
    host,
    filter,
    guarded,
    reload: () => reload(),
    refresh: () => reload(true),
    loadMore: () => loadPage(get().page + 1),

    show(query, topic) {
      const listed = get().filters;
      const returns = !visible && get().loadTick > 0;
      // A topic ends with the showing that it was chosen for.
      let filters = visible ? listed : { ...listed, topic: null };
      visible = true;
      const key = query ? queryKey(query, topic) : null;
      if (query && key !== appliedQuery) {
        appliedQuery = key;
        filters = { ...filters, ...filtersOf(query, topic) };
      }
      set({ filters });
      open(returns && same(filters, listed));
    },

    hide() {
      visible = false;
      appliedQuery = null;
    },

    clearFilters() {
      set({ searchText: '' });
      filter(NOTHING_FILTERED);
    },

    switchBook(book) {
      void setBook(book);
      filter({ book });
    },

    async needCategories() {
      if (get().categories.length > 0) return null;
      try {
        await readCategories();
        return null;
      } catch (error) {
        if (!isUnauthorized(error)) return messageOf(error, t('rec.catLoadFailed'));
        onUnauthorized();
        return null;
      }
    },

    write: (action, noteKey) =>
      guarded(async () => {
        await action();
        set({ detail: null, voidAskedId: null, note: t(noteKey) });
        host.current.onChanged();
        await reload();
      }),

    openRecord: (record) =>
      set({ detail: { record, mode: 'view' }, voidAskedId: null, refundOpenId: null, note: null }),

    startPick: (ids = []) => set({ ...NO_BATCH, picked: ids }),
    togglePick: (id) =>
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
