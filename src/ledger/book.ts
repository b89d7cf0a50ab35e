import { useSyncExternalStore } from 'react';
import type { Book } from '../../contract/ledger';
import { createSetting } from '../core/store/setting';

/** The ledger that is open; a family shop has its own, with categories and totals of its own. */
const open = createSetting<Book>({
  key: 'tbk.book',
  initial: 'home',
  parse: (stored) => (stored === 'shop' ? 'shop' : 'home'),
  format: (book) => book,
  onReadFailure: 'home',
});

export const getBook = open.get;

/** The open book for a screen, drawn again at every change. */
export const useBook = () => useSyncExternalStore(open.subscribe, open.get, open.get);

/** What calls say of a book: the shop's is named, the household's goes without saying. */
export const scopeOf = (book: Book = open.get()) => (book === 'shop' ? book : undefined);

/** Opens the book that was open last and gives it; never fails. */
export const loadBook = open.load;

export const setBook = open.set;
