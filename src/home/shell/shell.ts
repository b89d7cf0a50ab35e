import type { StoreApi } from 'zustand/vanilla';
import type { FamilyMember } from '../../family/service';
import type { HomeSummary } from '../../ledger/summary';
import type { ParsedQuery, RecognizeResult } from '../../understand/intent';
import type { NavEntry } from '../../understand/navigation';

/**
 * The logged-in frame. One shell lives from a login or an unlock to the next logout or lock; its
 * state, timers and listeners end with it, and answers that arrive later change nothing.
 *
 * The state is one store. What changes it is grouped into slices, each a module of its own; a slice
 * reaches the others through the shell.
 */
export interface Shell {
  store: StoreApi<ShellState>;
  /** Aborted when the shell ends. */
  lifetime: AbortSignal;
  /** The server no longer accepts the login: the root shows the login screen. */
  onUnauthorized: () => void;
  navigation: Navigation;
  talk: Talk;
  result: ResultLayer;
  loops: Loops;
}

export type PageName =
  'home' | 'records' | 'add' | 'remind' | 'family' | 'group' | 'mine' | 'stats';

/** "simple" is the talk page around the orb, "trad" the bar of five tabs. */
export type Mode = 'simple' | 'trad';

export type RecordsFilter =
  { topic: string } | { categoryId?: number | null; start?: string; end?: string };

export interface ShellState {
  // Navigation
  page: PageName;
  mode: Mode;
  openSheetKey: string | null;
  /** Oldest first. */
  pageHistory: PageName[];
  pageDirection: 'forward' | 'back';
  /** Pages and notices load again when it rises. */
  refreshKey: number;
  recordsFilter: RecordsFilter | null;
  remindersFocusDay: string | null;
  launchInviteCode: string;

  // Layers
  drawerOpen: boolean;
  dockOpen: boolean;
  dockDragging: boolean;
  dockText: string;
  pickerOpen: boolean;
  relayExpanded: boolean;
  homeToast: HomeToast | null;

  // Talk
  /** Consent to recognition by the server; read it from the store at each check. */
  aiCloudOn: boolean;
  saysWaiting: number;
  shotsWaiting: number;

  // Result layer
  resultOpen: boolean;
  shown: ShownResult | null;
  generating: boolean;
  layerLabel: 'local' | 'ondevice' | 'cloud' | null;
  statusLine: string | null;

  // What the loops keep current
  summary: HomeSummary | null;
  members: FamilyMember[];
  online: boolean;
  /** Time of the stored copy that is shown, 0 while the data is live. */
  offlineSince: number;
  queued: number;
  blocked: number;
  greetingLine: string | null;
  firstTip: boolean;
}

export interface HomeToast {
  text: string;
  action: (() => void) | null;
}

/**
 * One answered sentence with everything that belongs to it, so that two sentences in quick
 * succession never share a key or a pending sentence.
 */
export interface ShownResult extends RecognizeResult {
  /** Tells this showing from every other; cards are mounted under it. */
  id: number;
  /** Idempotency key of the user action that asked. */
  clientKey: string | null;
  /** The stored sentence that waits until its card is saved or cancelled. */
  pendingSayId: string | null;
  navSuggestion: NavEntry | null;
  peekEntry: NavEntry | null;
  accountAsk: 'accounts' | 'credit' | null;
  replyText: string | null;
  replyThinking: boolean;
  rangePick: { query: ParsedQuery; from: string; to: string } | null;
}

export interface Navigation {
  /** Goes to a page by the user's wish: haptic, history, fade. */
  openPage: (page: PageName) => void;
  /** Sets the page at once, without haptic, history or fade. */
  showPage: (page: PageName) => void;
  /** Tap haptic, then the sheet of that key; whatever sheet was open closes. */
  openSheet: (key: string) => void;
  /** Shows a sheet without a haptic; null closes the open one. */
  showSheet: (key: string | null) => void;
  runNav: (entry: NavEntry) => void;
  /** Back to the talk page, everything that lay over it closed. */
  goSay: () => void;
  stepBack: () => void;
  /** Takes one back press; false leaves it to the system. */
  handleBack: () => boolean;
  showHomeToast: (text: string, action?: () => void, durationMs?: number) => void;
  logout: () => void;
}

export interface Talk {
  /** One typed line, through every step up to its card. */
  sayText: (text: string) => Promise<void>;
  resumePending: () => Promise<void>;
  /** The stored sentence is done with: its card was saved or cancelled. */
  dropPendingSay: (id: string | null) => Promise<void>;
  refreshPendingCounts: () => Promise<void>;
}

export interface ResultLayer {
  showResult: (
    result: RecognizeResult,
    of: { clientKey?: string | null; pendingSayId?: string | null; suggestFor?: string | null },
  ) => void;
  /** Fades the layer out, then clears it. */
  close: () => void;
  /** Closes at once and clears all of its state. */
  closeNow: () => void;
  retryInCloud: () => Promise<void>;
}

export interface Loops {
  /** Reads the today summary and everything that follows from it; a quiet run shows no error. */
  refreshHome: (options?: { quiet?: boolean }) => Promise<void>;
}
