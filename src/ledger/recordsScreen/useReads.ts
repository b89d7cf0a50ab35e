import { useEffect } from 'react';
import { useStore } from 'zustand';
import type { StoreApi } from 'zustand/vanilla';
import type { Book } from '../../../contract/ledger';
import { loadUid } from '../../core/net/session';
import { usePages } from '../../core/net/usePages';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { fetchCategories } from '../categories';
import { belongsTo, readAll, subscribeSent } from '../queue';
import { fetchRecords, fetchRecordsIntegrity } from '../records';
import { queryFor, rangeOf } from './filters';
import type { ScreenState } from './state';

/** Everything that a records screen reads. */
export function useReads(store: StoreApi<ScreenState>, host: SheetHost) {
  const filters = useStore(store, (state) => state.filters);
  const picking = useStore(store, (state) => state.picked !== null);
  const { book } = filters;
  const query = queryFor(filters);

  /** The entries of the user and the book that still wait on the phone. */
  const queued = useSheetRead(() => waitingEntries(book), host, { inputs: book, kept: true });

  async function readPage(page: number, pageSize: number) {
    const reply = await fetchRecords({ ...query, page, pageSize });
    // What the list holds now may have waited until then.
    void queued.refresh();
    return reply;
  }
  const entries = usePages(readPage, host, {
    inputs: JSON.stringify(query),
    kept: true,
    still: picking,
  });

  // What waited on the phone moves into the list as soon as it was sent.
  const { refresh } = entries;
  const { visible } = host;
  useEffect(
    () => (visible && !picking ? subscribeSent(refresh) : undefined),
    [visible, picking, refresh],
  );

  return {
    /** The id of the user. */
    me: useSheetRead(loadUid, host, { kept: true }),
    queued,
    entries,
    /** Of all levels. */
    categories: useSheetRead(() => fetchCategories(true, book), host, { inputs: book, kept: true }),
    /** Whether this month's entries add up. */
    monthCheck: useSheetRead(
      () => fetchRecordsIntegrity(rangeOf('month', null) ?? undefined),
      host,
      { kept: true },
    ),
  };
}

async function waitingEntries(book: Book) {
  const [entries, uid] = await Promise.all([readAll(), loadUid()]);
  const ofBook = entries.filter(({ payload }) => (payload.scope ?? 'home') === book);
  return ofBook.filter((entry) => belongsTo(uid, entry));
}
