import { createSetting } from '../core/store/setting';

/** Which ledger is open: the household's, or that of a family shop with its own categories and totals. */
export type Book = 'home' | 'shop';

const open = createSetting<Book>({
  key: 'tbk.book',
  initial: 'home',
  parse: (stored) => (stored === 'shop' ? 'shop' : 'home'),
  format: (book) => book,
  onReadFailure: 'home',
});

export const getBook = open.get;

/** Opens the book that was open last and gives it; never fails. */
export const loadBook = open.load;

export const setBook = open.set;
