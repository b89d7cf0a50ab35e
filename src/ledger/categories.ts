import type { Book, Category } from '../../contract/ledger';
import { cachedRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';

/** The categories of a book in the family's order, at the top or of all levels; works without a connection. */
export function fetchCategories(children = false, book: Book = 'home'): Promise<Category[]> {
  return cachedRead(`categories.${children ? 'all' : 'top'}.${book}`, () =>
    request('GET /categories', {
      query: { children: children ? '1' : null, scope: book === 'shop' ? book : null },
    }),
  );
}

/** Adds a category; a second try after a lost answer isn't told that it is there already. */
export const createCategory = createSendOnce('POST /categories');

/** Saves an order for the whole family. What others have moved since stays, but for what is in `moved`. */
export const reorderCategories = (ids: readonly number[], moved: ReadonlySet<number>) =>
  request('PUT /categories/order', {
    body: ids.map((id, sort_order) => ({
      category_id: id,
      sort_order,
      ...(moved.has(id) && { moved: true }),
    })),
  });
