import type { StoreApi } from 'zustand/vanilla';
import { isUnauthorized, messageOf } from '../../core/net/apiError';
import { loadUid } from '../../core/net/session';
import { t } from '../../i18n/i18n';
import { fetchCategories } from '../categories';
import { belongsTo, readAll } from '../queue';
import { fetchRecords, fetchRecordsIntegrity, type LedgerRecord } from '../records';
import { PAGE_SIZE, queryFor, rangeOf } from './filters';
import type { ScreenState } from './state';

/** The server gives at most 200 entries at once. */
const MOST_PAGES = 200 / PAGE_SIZE;

/** Everything that a records screen reads, each into the screen's state. */
export function createReads(store: StoreApi<ScreenState>, onUnauthorized: () => void) {
  const { getState: get, setState: set } = store;
  let loads = 0;

  return {
    loadPage,
    readQueue,

    /** Reads the pages that are listed anew, so that the user stays where an entry was changed. */
    reload: (unnoticed = false) => loadPage(1, unnoticed, Math.min(get().page, MOST_PAGES)),

    /** The categories of the book; rejects when they can't be read. */
    async readCategories() {
      const { book } = get().filters;
      const categories = await fetchCategories(true, book);
      if (get().filters.book === book) set({ categories, categoriesBook: book });
    },
  };

  /**
   * Reads a page of the list, the first one together with some that follow. Whatever loads run at the
   * same time, only the newest one changes the list.
   */
  async function loadPage(page: number, unnoticed = false, pages = 1): Promise<void> {
    loads += 1;
    const load = loads;
    const isNewest = () => load === loads;
    // A load that takes the place of one the user waits for has to tell how it ended.
    const quiet = unnoticed && !get().loading;
    if (!quiet) set({ loading: true, loadError: null });
    try {
      const reply = await fetchRecords({
        ...queryFor(get().filters, page),
        pageSize: pages * PAGE_SIZE,
      });
      if (!isNewest()) return;
      set(({ records, loadTick }) => ({
        records: page === 1 ? reply.list : withNew(records, reply.list),
        page: page - 1 + pages,
        hasMore: reply.hasMore,
        loadError: null,
        // The first list comes in like one that was waited for, whatever brought it.
        ...(page === 1 && (!quiet || loadTick === 0) && { loadTick: loadTick + 1, entering: true }),
      }));
      if (page === 1) {
        void checkMonth();
        // What the list holds now may have waited until then.
        void readQueue();
      }
    } catch (error) {
      if (isUnauthorized(error)) onUnauthorized();
      else if (!quiet && isNewest()) set({ loadError: messageOf(error, t('rec.loadFailed')) });
    } finally {
      if (isNewest()) set({ loading: false });
    }
  }

  /** The entries of the user and the book that wait on the phone. */
  async function readQueue() {
    const [entries, uid] = await Promise.all([readAll(), loadUid()]);
    const { book } = get().filters;
    const ofBook = entries.filter(({ payload }) => (payload.scope ?? 'home') === book);
    set({ queued: ofBook.filter((entry) => belongsTo(uid, entry)) });
  }

  async function checkMonth() {
    const monthCheck = await fetchRecordsIntegrity(rangeOf('month', null) ?? {}).catch(() => null);
    set({ monthCheck });
  }
}

/** A new entry moves the others down, so that the next page begins with what is already listed. */
function withNew(listed: readonly LedgerRecord[], next: readonly LedgerRecord[]) {
  const ids = new Set(listed.map(({ id }) => id));
  return [...listed, ...next.filter(({ id }) => !ids.has(id))];
}
