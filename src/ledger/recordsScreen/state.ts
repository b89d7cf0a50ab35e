import { createStore } from 'zustand/vanilla';
import type { EntryType, LedgerRecord } from '../../../contract/ledger';
import { getBook } from '../book';
import { type Filters, isNarrowed, startFilters } from './filters';

/** What the user has chosen and opened on one records screen, read by everything on it. */
export interface ScreenState {
  /** The screen shows, with the filters that it was opened with. */
  visible: boolean;

  // What narrows the list
  filters: Filters;
  searchOpen: boolean;
  /** As typed; it filters once it is submitted. */
  searchText: string;
  filterOpen: boolean;
  menuOpen: boolean;
  /** The list whose first rows have been drawn; those of another one will move into their places. */
  enteredList: string | undefined;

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
  /** Why the picked entries can't get a category together. */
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

export const NO_BATCH = {
  picked: null,
  pickingCategory: false,
  voidingPicked: false,
  batchError: null,
} as const satisfies Partial<ScreenState>;

export const createScreenStore = () =>
  createStore<ScreenState>(() => ({
    visible: false,
    filters: startFilters(getBook()),
    searchOpen: false,
    searchText: '',
    filterOpen: false,
    menuOpen: false,
    enteredList: undefined,
    detail: null,
    menuRecord: null,
    voidAskedId: null,
    refundOpenId: null,
    learnQuestion: null,
    ...NO_BATCH,
  }));

/** Whether the list is narrowed, or would be if the search were submitted. */
export const anyFilterOn = ({ filters, searchText }: ScreenState) =>
  isNarrowed(filters) || filters.remark !== '' || searchText.trim() !== '';

/** Whether the list shows all that the household has. */
export const showsEverything = (state: ScreenState) =>
  state.filters.book === 'home' && !state.filters.topic && !anyFilterOn(state);
