import { createStore, type StoreApi } from 'zustand/vanilla';
import { ApiError } from '../../core/net/apiError';
import { loadUid } from '../../core/net/session';
import { t } from '../../i18n/i18n';
import { type Book, getBook, setBook } from '../book';
import { fetchCategories } from '../categories';
import { belongsTo, readAll } from '../queue';
import { fetchRecords, fetchRecordsIntegrity, type LedgerRecord } from '../records';
import {
  type Filters,
  NOTHING_FILTERED,
  queryFor,
  rangeOf,
  startFilters,
  type TopicRef,
} from './filters';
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

  /** Reads the first page while the user waits; call it after every write. */
  reload: () => Promise<void>;
  /** Reads the first page unnoticed: the list stays when that fails. */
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

const isUnauthorized = (error: unknown) => error instanceof ApiError && error.code === 401;

const messageOf = (error: unknown, fallbackKey: string) =>
  (error instanceof Error && error.message) || t(fallbackKey);

/** A new entry moves the others down, so that the next page begins with what is already listed. */
function withNew(listed: readonly LedgerRecord[], next: readonly LedgerRecord[]) {
  const ids = new Set(listed.map(({ id }) => id));
  return [...listed, ...next.filter(({ id }) => !ids.has(id))];
}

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
  let visible = false;
  let loadedOnce = false;
  let appliedQuery: string | null = null;
  let loads = 0;

  async function load(page: number, asked: { quiet?: boolean } = {}): Promise<void> {
    loads += 1;
    const load = loads;
    const isNewest = () => load === loads;
    // It takes the place of a load that the user waits for, and with it the duty to tell how it ended.
    const quiet = asked.quiet && !get().loading;
    if (!quiet) set({ loading: true, loadError: null });
    try {
      const reply = await fetchRecords(queryFor(get().filters, page));
      if (!isNewest()) return;
      loadedOnce = true;
      set(({ records }) => ({
        records: page === 1 ? reply.list : withNew(records, reply.list),
        page,
        hasMore: reply.hasMore,
        loadError: null,
      }));
      if (page > 1) return;
      // The first list comes in like one that was waited for, whatever brought it.
      if (!quiet || get().loadTick === 0) {
        set(({ loadTick }) => ({ loadTick: loadTick + 1, entering: true }));
      }
      void checkMonth();
    } catch (error) {
      if (isUnauthorized(error)) host.current.onUnauthorized();
      else if (!quiet && isNewest()) set({ loadError: messageOf(error, 'rec.loadFailed') });
    } finally {
      if (isNewest()) set({ loading: false });
    }
  }

  async function checkMonth() {
    const monthCheck = await fetchRecordsIntegrity(rangeOf('month', null) ?? {}).catch(() => null);
    set({ monthCheck });
  }

  async function readQueue() {
    const [entries, uid] = await Promise.all([readAll(), loadUid()]);
    const { book } = get().filters;
    set({
      queued: entries.filter(
        (entry) => belongsTo(uid, entry) && (entry.payload.scope === 'shop') === (book === 'shop'),
      ),
    });
  }

  async function readCategories() {
    const { book } = get().filters;
    const categories = await fetchCategories(true, book);
    if (get().filters.book === book) set({ categories, categoriesBook: book });
  }

  /** Shows the list afresh: whatever was open for the old one closes. */
  function open({ quiet = false } = {}) {
    set({ detail: null, voidAskedId: null, refundOpenId: null, note: null, ...NO_BATCH });
    void readQueue();
    const { categoriesBook, filters } = get();
    if (categoriesBook !== filters.book) readCategories().catch(() => {});
    void load(1, { quiet });
  }

  async function guarded(action: () => Promise<void>) {
    if (get().busy) return;
    set({ busy: true, note: null });
    try {
      await action();
    } catch (error) {
      if (isUnauthorized(error)) host.current.onUnauthorized();
      else set({ note: messageOf(error, 'rec.opFailed') });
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

  const reload = () => load(1);

  return {
    store,
    host,
    filter,
    guarded,
    reload,
    refresh: () => load(1, { quiet: true }),
    loadMore: () => load(get().page + 1),

    show(query, topic) {
      let quiet = !visible && loadedOnce;
      visible = true;
      const key = query ? queryKey(query, topic) : null;
      if (query && key !== appliedQuery) {
        appliedQuery = key;
        const filters = { ...get().filters, ...filtersOf(query, topic) };
        if (!same(filters, get().filters)) quiet = false;
        set({ filters });
      }
      open({ quiet });
    },

    hide() {
      visible = false;
      appliedQuery = null;
      filter({ topic: null });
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
        if (!isUnauthorized(error)) return messageOf(error, 'rec.catLoadFailed');
        host.current.onUnauthorized();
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
      set({ detail: { record, mode: 'view' }, voidAskedId: null, refundOpenId: null }),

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
