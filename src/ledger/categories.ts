import { cachedRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';
import { queryOf } from '../core/net/query';
import { createSendOnce } from '../core/net/sendOnce';
import type { Book } from '../understand/bookNamed';
import type { EntryType } from './records';

export interface Category {
  id: number;
  name: string;
  type: EntryType;
  /** Null at the top; there are two levels. */
  parent_id: number | null;
  icon?: string | null;
  /** It came with the ledger. */
  is_system: boolean;
}

/** The categories of a book in the family's order, at the top or of all levels; works without a connection. */
export function fetchCategories(children = false, book: Book = 'home'): Promise<Category[]> {
  const query = queryOf({ children: children ? 1 : null, scope: book === 'shop' ? book : null });
  return cachedRead(`categories.${children ? 'all' : 'top'}.${book}`, () =>
    request<Category[]>(`/categories${query}`),
  );
}

export interface NewCategory {
  name: string;
  type: EntryType;
  parent_id?: number;
  scope?: 'shop';
}

/** Adds a category; a second try after a lost answer isn't told that it is there already. */
export const createCategory: (category: NewCategory) => Promise<void> =
  createSendOnce('/categories');

/** Saves an order for the whole family. What others have moved since stays, but for what is in `moved`. */
export const reorderCategories = (ids: readonly number[], moved: ReadonlySet<number>) =>
  request('/categories/order', {
    method: 'PUT',
    body: ids.map((id, sort_order) => ({
      category_id: id,
      sort_order,
      ...(moved.has(id) && { moved: true }),
    })),
  });
