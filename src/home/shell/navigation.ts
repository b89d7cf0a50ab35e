import { feedback } from '../../core/feedback';
import { refreshShown } from '../../core/net/shown';
import type { PageName, SheetKey } from '../../core/places';
import type { TopicRef } from '../../ledger/recordsScreen/filters';
import type { InitialQuery } from '../../ledger/recordsScreen/screen';
import type { NavEntry } from '../../understand/navEntries';
import type { OpenSheet, ParamsOf } from '../sheets/sheetParams';
import { chosenMode, type Mode } from './mode';
import type { Shell, ShellState } from './shell';

/** What the records are narrowed to. */
type RecordsFilter = { topic: TopicRef } | InitialQuery;

export interface NavigationState {
  /** The page that shows. */
  page: PageName;
  /** The page that follows as soon as the shown one has faded out. */
  nextPage: PageName | null;
  mode: Mode;
  /** Oldest first. */
  pageHistory: PageName[];
  pageDirection: 'forward' | 'back';
  /** Pages and notices load again when it rises. */
  refreshKey: number;
  /** Set it through `showSheet`, `openSheet` or `closeSheet` alone. */
  openSheet: OpenSheet | null;
  /** For one visit of the records page. */
  recordsFilter: RecordsFilter | null;
}

export const navigationAtStart: NavigationState = {
  page: 'home',
  nextPage: null,
  mode: 'simple',
  pageHistory: [],
  pageDirection: 'forward',
  refreshKey: 0,
  openSheet: null,
  recordsFilter: null,
};

const MAX_HISTORY = 20;
export const PAGE_OUT_MS = 100;

export interface Navigation {
  /** Goes to a page by the user's wish: haptic, history, fade. */
  openPage: (page: PageName) => void;
  /** Sets the page at once, without haptic, history or fade. */
  showPage: (page: PageName) => void;
  /** Goes to the records, narrowed for this one visit. */
  openRecords: (filter: RecordsFilter) => void;
  /** Shows the reminders at once; an open sheet stays above them. */
  showReminders: () => void;
  /** Tap haptic, then the sheet of that key; whatever sheet was open closes. */
  openSheet: (key: SheetKey) => void;
  /** As `openSheet` without the haptic. */
  showSheet: <Key extends SheetKey>(key: Key, params?: ParamsOf<Key>) => void;
  closeSheet: () => void;
  /** Changes between the talk page and the bar of tabs; gives the mode now in force. */
  switchMode: () => Mode;
  /** Goes where an entry points. */
  openTarget: (target: NavEntry['target']) => void;
  /** Carries out a command to open something; some entries only show what is to be found there. */
  runNav: (entry: NavEntry) => void;
  /**
   * Back to the talk page, with everything closed that lay over it. Who chose the other mode has it
   * again once what is said there is done.
   */
  goSay: () => void;
  stepBack: () => void;
  /** Takes one back press for the topmost layer of the frame, or steps back. */
  handleBack: () => void;
  /** Asks the pages, the notices and whatever else shows to load again. */
  refreshPages: () => void;
}

export function createNavigation(shell: Shell): Navigation {
  const { getState, setState } = shell.store;
  let fading: ReturnType<typeof setTimeout> | undefined;

  function arriveAt(page: PageName) {
    clearTimeout(fading);
    setState(({ mode, pageHistory, recordsFilter }) => ({
      page,
      mode: page === 'home' ? mode : chosenMode.get(),
      nextPage: null,
      pageHistory: page === 'home' ? [] : pageHistory,
      recordsFilter: page === 'records' ? recordsFilter : null,
    }));
  }

  /** The latest wish counts: a page that was on its way is forgotten. */
  function fadeTo(page: PageName, pageDirection: 'forward' | 'back') {
    if (page === getState().page) {
      arriveAt(page);
    } else {
      clearTimeout(fading);
      setState({ nextPage: page, pageDirection });
      fading = setTimeout(() => arriveAt(page), PAGE_OUT_MS);
    }
  }

  const navigation: Navigation = {
    openPage(target) {
      feedback('tap');
      setState(({ page, pageHistory, refreshKey }) => ({
        pageHistory:
          target === 'home'
            ? []
            : target === page
              ? pageHistory
              : [...pageHistory, page].slice(-MAX_HISTORY),
        refreshKey: target === 'home' || target === 'family' ? refreshKey + 1 : refreshKey,
        drawerOpen: false,
      }));
      fadeTo(target, target === 'home' ? 'back' : 'forward');
      shell.result.closeNow();
    },

    showPage(page) {
      setState({ pageDirection: page === 'home' ? 'back' : 'forward' });
      arriveAt(page);
    },

    openRecords(recordsFilter) {
      setState({ recordsFilter });
      navigation.openPage('records');
    },

    showReminders() {
      navigation.showPage('remind');
      setState({ drawerOpen: false });
      shell.result.closeNow();
    },

    openSheet(key) {
      feedback('tap');
      navigation.showSheet(key);
    },

    showSheet: (key, params) => setState({ openSheet: { key, params } }),
    closeSheet: () => setState({ openSheet: null }),

    switchMode() {
      const mode = getState().mode === 'simple' ? 'trad' : 'simple';
      void chosenMode.set(mode);
      setState({ mode });
      return mode;
    },

    openTarget(target) {
      if (target.kind === 'tab') navigation.openPage(target.page);
      else navigation.openSheet(target.sheet);
    },

    runNav(entry) {
      setState({ dockOpen: false });
      if (entry.peek) {
        shell.result.showPeek(entry);
      } else {
        shell.result.closeNow();
        navigation.openTarget(entry.target);
      }
    },

    goSay() {
      shell.result.closeNow();
      setState({ drawerOpen: false, dockOpen: false, pickerOpen: false, mode: 'simple' });
      navigation.showPage('home');
    },

    stepBack() {
      const { pageHistory } = getState();
      const target = pageHistory.at(-1) ?? 'home';
      setState({ pageHistory: pageHistory.slice(0, -1) });
      fadeTo(target, 'back');
    },

    handleBack() {
      const state = getState();
      if (state.listening) shell.talk.cancelHold();
      else if (state.dockOpen) setState({ dockOpen: false });
      else if (state.pickerOpen) setState({ pickerOpen: false });
      else if (state.drawerOpen) setState({ drawerOpen: false });
      else if (state.resultOpen) shell.result.close();
      else if (stepsHome(state) > 0) navigation.stepBack();
    },

    refreshPages() {
      setState(({ refreshKey }) => ({ refreshKey: refreshKey + 1 }));
      void refreshShown();
    },
  };
  return navigation;
}

/** How many back presses the frame would take, one after the other, until the next one leaves the app. */
export function backSteps(state: ShellState): number {
  const { listening, dockOpen, pickerOpen, drawerOpen, resultOpen } = state;
  const open = [listening, dockOpen, pickerOpen, drawerOpen, resultOpen].filter(Boolean);
  return open.length + stepsHome(state);
}

function stepsHome({ page, nextPage, pageHistory }: NavigationState): number {
  if ((nextPage ?? page) === 'home') return 0;
  // The way back ends at the home page, which also lies behind the oldest name.
  return pageHistory.length - pageHistory.lastIndexOf('home');
}
