import type { ProactiveItem } from '../../chat/proactive';
import { ApiError } from '../../core/net/apiError';
import { isOnline } from '../../core/net/connection';
import type { RelayMessage } from '../../family/relay';
import type { FamilyMember } from '../../family/service';
import { fetchToday, type HomeSummary } from '../../ledger/summary';
import type { Shell } from '../shell/shell';

/** What the home shell knows of the family and of this phone's connection to the server. */
export interface HomeState {
  summary: HomeSummary | null;
  members: FamilyMember[];
  /** Notes for this user that wait for a sign that they were read. */
  incomingRelays: RelayMessage[];
  proactiveItem: ProactiveItem | null;
  online: boolean;
  /** Time of the stored copy that is shown, 0 while the data is live. */
  offlineSince: number;
  queued: number;
  blocked: number;
  greetingLine: string | null;
  firstTip: boolean;
}

export const homeAtStart = (): HomeState => ({
  summary: null,
  members: [],
  incomingRelays: [],
  proactiveItem: null,
  online: isOnline(),
  offlineSince: 0,
  queued: 0,
  blocked: 0,
  greetingLine: null,
  firstTip: false,
});

export interface Loops {
  /** Starts everything that keeps the home current until the shell ends. */
  start: () => void;
  /** Reads the today summary and everything that follows from it; a quiet run shows no error. */
  refreshHome: (options?: { quiet?: boolean }) => Promise<void>;
}

export function createLoops(shell: Shell): Loops {
  const loops: Loops = {
    start() {
      void loops.refreshHome();
    },
    async refreshHome({ quiet = false } = {}) {
      try {
        shell.store.setState({ summary: await fetchToday() });
      } catch (error) {
        if (!(error instanceof ApiError)) throw error;
        if (error.code === 401) shell.onUnauthorized();
        else if (error.code !== -1 && !quiet) shell.layers.showHomeToast(error.message);
      }
    },
  };
  return loops;
}

/** How many things wait for the user. */
export function pendingTotal({ summary }: Pick<HomeState, 'summary'>): number {
  if (!summary) return 0;
  const { reminders, confirms, assigned_to_me } = summary.pending;
  return reminders + confirms + assigned_to_me;
}
