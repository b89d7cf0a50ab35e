/*
 * Builds the props of the shell's pages from two halves. createPageCalls turns the shell into
 * callbacks for each page, and pageValues picks from the state what each page is told; PageProps
 * joins the two under the same page name. The values are compared shallowly, so a selector must
 * not put a freshly built object or array inside its result.
 */
import { feedback } from '../../core/feedback';
import type { Destination, SheetKey } from '../../core/places';
import type { NewGroupPaper } from '../../family/groups/GroupSheet';
import { t } from '../../i18n/i18n';
import type { TopicRef } from '../../ledger/recordsScreen/filters';
import type { InitialQuery } from '../../ledger/recordsScreen/screen';
import { askLogout } from '../launch/logout';
import type { Shell, ShellState } from '../shell/shell';
import { resetWelcome } from '../welcome/welcomeSeen';

/**
 * The compiler infers a type guard from these comparisons, which is what lets open hand the
 * remaining destinations to sheetOf.
 */
const isPage = (to: Destination) =>
  to === 'family' || to === 'stats' || to === 'group' || to === 'remind';

/**
 * "family" as a destination opens the page, so the sheet of that name is reached through
 * "family-settings".
 */
const sheetOf = (to: Exclude<Destination, 'group' | 'remind' | 'stats'>) =>
  to === 'family-settings' ? 'family' : to;

/** What each page can ask of the shell. */
export function createPageCalls(shell: Shell) {
  const { navigation, layers, store, talk, onUnauthorized, onChanged } = shell;
  const { openPage, openSheet } = navigation;

  function open(to: Destination) {
    if (isPage(to)) openPage(to);
    else openSheet(sheetOf(to));
  }

  // The mode is set before the home page is shown, so that page comes up in the simple mode.
  function backToTalk() {
    feedback('tap');
    store.setState({ mode: 'simple' });
    navigation.showPage('home');
  }

  return {
    home: { onResumeSay: () => void talk.resumePending(), onOpen: open },
    records: {
      mode: 'page' as const,
      visible: true,
      onClose: navigation.stepBack,
      onChanged,
      onOpenBudget: () => openSheet('budget'),
      onOpenMore: () => openPage('mine'),
      onUnauthorized,
    },
    add: {
      onSay(text: string) {
        backToTalk();
        // Spoken only after the way back, and not awaited: the add page is left at once.
        void talk.sayText(text);
      },
      onDecide: () => openPage('remind'),
      onChanged,
      onUnauthorized,
    },
    remind: {
      onOpenSheet: openSheet,
      onOpenRecords: () => openPage('records'),
      onGoSay: backToTalk,
      onChanged,
      onUnauthorized,
    },
    family: {
      onOpenSheet: openSheet,
      onOpenThreshold() {
        feedback('tap');
        navigation.showSheet('family', { initialPaper: 'threshold' });
      },
      onOpenOwnNotes() {
        feedback('tap');
        navigation.showSheet('relay', { initialTab: 'mine' });
      },
      onUnauthorized,
    },
    group: {
      onOpenPaper(initialPaper: NewGroupPaper) {
        feedback('tap');
        navigation.showSheet('groups', { initialPaper });
      },
      onUnauthorized,
      onChanged,
    },
    mine: {
      onToggleMode() {
        // The toast follows the mode that the switch returns, not the one in the store before it.
        const mode = navigation.switchMode();
        layers.showHomeToast(t(mode === 'trad' ? 'home.frame.trad' : 'home.modeToSimpleToast'));
      },
      onOpen: open,
      onChanged,
      async onReGuide() {
        // Awaited, so the welcome starts only once the reset is through; if that fails, it doesn't
        // start.
        await resetWelcome();
        store.setState({ welcoming: true });
      },
      onLogout: () => void askLogout(shell),
    },
    stats: {
      onOpenTopic: (topic: TopicRef) => navigation.openRecords({ topic }),
      // Passes on just these three fields, so anything else in the query is left behind.
      onOpenRecords: ({ categoryId, start, end }: InitialQuery) =>
        navigation.openRecords({ categoryId, start, end }),
      onOpenSheet: (key: SheetKey) => navigation.showSheet(key),
      onOpenReport: (initialMonth: string) => navigation.showSheet('reports', { initialMonth }),
      onUnauthorized,
    },
  };
}

/** The same one each time: a new one would have the page drawn again without end. */
const NO_QUERY: InitialQuery = {};

/** What the records are narrowed to. */
function recordsValues({ recordsFilter: filter }: ShellState) {
  // A filter { topic } gives that topic and NO_QUERY; { categoryId } gives no topic and the filter
  // itself; null gives undefined for both.
  const byTopic = filter && 'topic' in filter;
  return {
    initialTopic: byTopic ? filter.topic : undefined,
    // The topic counts only together with a query, be it an empty one.
    initialQuery: byTopic ? NO_QUERY : (filter ?? undefined),
  };
}

/** What each page is told of the shell's state. */
export const pageValues = {
  // Sentences and shots that wait are told as one number: 2 and 1 make 3.
  home: ({ summary, members, refreshKey, saysWaiting, shotsWaiting, online }: ShellState) => ({
    data: summary,
    members,
    refreshKey,
    pendingSay: saysWaiting + shotsWaiting,
    offline: !online,
  }),
  records: (state: ShellState) => ({
    ...recordsValues(state),
    month: state.summary?.month ?? null,
  }),
  // A new empty object each time does no harm here, since two empty objects are shallowly equal.
  add: () => ({}),
  remind: () => ({}),
  family: () => ({}),
  group: () => ({}),
  mine: ({ summary, mode }: ShellState) => ({ data: summary, mode }),
  stats: () => ({}),
};

/**
 * A page needs an entry under the same name in both halves, or PageProps fails to compile for it.
 */
type Calls = ReturnType<typeof createPageCalls>;

/** The props of a page. */
export type PageProps<Page extends keyof Calls> = Calls[Page] &
  ReturnType<(typeof pageValues)[Page]>;
