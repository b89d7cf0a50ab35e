import type { Book } from '../book';
import type { Category } from '../categories';
import type { QueuedRecord } from '../queue';
import type { EntryType, IntegrityReport, LedgerRecord } from '../records';
import { type Filters, isNarrowed } from './filters';

/** The state of one records screen, read by everything on it. */
export interface ScreenState {
  // The list
  records: readonly LedgerRecord[];
  /** The last page that was read. */
  page: number;
  hasMore: boolean;
  /** The user waits for a page. */
  loading: boolean;
  loadError: string | null;
  /** Rises with every list that the user waited for. */
  loadTick: number;
  /** The rows of a new list are about to be drawn and will move into their places. */
  entering: boolean;
  /** Entries of the user and the book that still wait on the phone. */
  queued: readonly QueuedRecord[];
  /** Whether this month's entries add up; null while that isn't known. */
  monthCheck: IntegrityReport | null;
  /** Of all levels. */
  categories: readonly Category[];
  categoriesBook: Book | null;

  // What narrows it
  filters: Filters;
  searchOpen: boolean;
  /** As typed; it filters once it is submitted. */
  searchText: string;
  filterOpen: boolean;
  menuOpen: boolean;

  // Actions
  /** What came of the last action, for the user. */
  note: string | null;
  /** A write is running; no other may start. */
  busy: boolean;

  // One entry
  detail: { record: LedgerRecord; mode: 'view' | 'edit' } | null;
  /** The entry whose row menu is open. */
  menuRecord: LedgerRecord | null;
  /** The entry that the user is asked about before it is voided. */
  voidAskedId: number | null;
  /** The entry whose refund form is open. */
  refundOpenId: number | null;
  /** The question whether a phrase shall be recorded under a category from now on. */
  learnQuestion: LearnQuestion | null;

  // Several entries
  /** The ids of the picked entries, the first picked first; null outside the pick mode. */
  picked: readonly number[] | null;
  /** The picked entries are to get another category, which is being chosen. */
  pickingCategory: boolean;
  /** The user is asked before the picked entries are voided. */
  voidingPicked: boolean;
  batchError: string | null;
}

export interface LearnQuestion {
  phrase: string;
  /** The phrase as the question shows it. */
  label: string;
  categoryId: number;
  categoryName: string;
  type: EntryType;
}

/** Whether the list is narrowed, or would be if the search were submitted. */
export const anyFilterOn = ({ filters, searchText }: ScreenState) =>
  isNarrowed(filters) || filters.remark !== '' || searchText.trim() !== '';

/** How many entries this month has; null when that isn't known, or isn't what the list shows. */
export function monthCount(state: ScreenState): number | null {
  const { book, topic } = state.filters;
  const whole = book === 'home' && !topic && !anyFilterOn(state);
  return whole ? (state.monthCheck?.count ?? null) : null;
}
