import { useLayoutEffect, useRef } from 'react';
import { useLiveRefresh } from './useLiveRefresh';
import { type Reading, useRead } from './useRead';
import type { SheetHost } from './useSheetRead';

/** The server gives no more at once, whatever is listed. */
const MOST_AT_ONCE = 200;

export interface Page<Item> {
  list: Item[];
  /** The next page may hold something. */
  hasMore: boolean;
}

interface Listed<Item> extends Page<Item> {
  /** How many pages these are. */
  pages: number;
  /** The inputs that the list belongs to. */
  inputs: string;
}

export interface Pages<Item> extends Reading<Listed<Item>> {
  /** Adds the next page to the list while the user waits. */
  readMore: () => Promise<void>;
}

interface PagesOptions {
  /** Whatever decides what is listed, as one text. */
  inputs?: string;
  /** The last list shows until the next one is there, also when something else is asked. */
  kept?: boolean;
  /** Nothing moves by itself for now. */
  still?: boolean;
  pageSize?: number;
}

/**
 * A list that a sheet or a page reads in pages. Whatever reads it again reads all pages that are
 * listed, so that the user keeps his place among the older ones.
 */
export function usePages<Item extends { id: number }>(
  readPage: (page: number, pageSize: number) => Promise<Page<Item>>,
  { visible = true, onUnauthorized }: SheetHost,
  { inputs = '', kept, still = false, pageSize = 20 }: PagesOptions = {},
): Pages<Item> {
  /** How many pages the user wants to see, whether only the last one is missing, and how many reads run. */
  const wish = useRef({ pages: 1, next: false, reads: 0 });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each opening and each list begin at the top
  useLayoutEffect(() => {
    wish.current.pages = 1;
  }, [inputs, visible]);

  const reading = useRead(read, { inputs, kept, wanted: visible, onUnauthorized });
  const { data, error, reload, refresh } = reading;
  useLiveRefresh(error ? reload : refresh, {
    visible,
    enabled: !still && (data?.pages ?? 1) === 1,
  });

  async function read(): Promise<Listed<Item>> {
    const { pages, next } = wish.current;
    wish.current.next = false;
    wish.current.reads += 1;
    try {
      if (!next || !data) return { ...(await readFirst(pages)), inputs };
      const { list, hasMore } = await readPage(pages, pageSize);
      return { ...data, list: withNew(data.list, list), hasMore, pages };
    } finally {
      wish.current.reads -= 1;
    }
  }

  /** Reads that many pages anew, or some more, in as few requests as possible. */
  async function readFirst(pages: number) {
    const atOnce = Math.min(pages, Math.floor(MOST_AT_ONCE / pageSize));
    const requests = Math.ceil(pages / atOnce);
    const parts = await Promise.all(
      Array.from({ length: requests }, (_, index) => readPage(index + 1, atOnce * pageSize)),
    );
    return {
      list: parts.map(({ list }) => list).reduce(withNew),
      hasMore: parts.at(-1)?.hasMore ?? false,
      pages: requests * atOnce,
    };
  }

  function readMore() {
    if (data?.inputs === inputs) {
      // What is being read may know of a change, so its place is taken by a read of everything.
      wish.current.next = wish.current.reads === 0;
      wish.current.pages = data.pages + 1;
    }
    return reload();
  }

  return { ...reading, readMore };
}

/** A new item moves the others down, so that the next page begins with what is already listed. */
function withNew<Item extends { id: number }>(listed: Item[], next: Item[]) {
  const ids = new Set(listed.map(({ id }) => id));
  return [...listed, ...next.filter(({ id }) => !ids.has(id))];
}
