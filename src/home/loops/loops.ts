import { AppState } from 'react-native';
import type { ProactiveItem } from '../../../contract/assistant';
import type { HomeSummary } from '../../../contract/ledger';
import type { FamilyMember, RelayMessage } from '../../../contract/people';
import { loadAiCloudConsent } from '../../chat/cloudConsent';
import { fetchProactiveState, setProactiveOutcome } from '../../chat/proactive';
import { dayStr } from '../../core/dates';
import { ensureDeviceKey } from '../../core/deviceKey';
import { errandCovers } from '../../core/errand';
import { loadFeedbackPrefs } from '../../core/feedback';
import { loadPrivacyPrefs } from '../../core/hiddenTotals';
import { subscribeOffline } from '../../core/net/cachedRead';
import { ping } from '../../core/net/client';
import { isOnline, subscribeConnection } from '../../core/net/connection';
import { refreshShown } from '../../core/net/shown';
import type { PageName } from '../../core/places';
import { markJsBoot } from '../../core/telemetry/counting';
import { fetchRelay, incomingRelay } from '../../family/relay';
import { fetchFamilyMe } from '../../family/service';
import type { QueueInfo } from '../../ledger/queue';
import { keepApp } from '../../platform/ota';
import { onReminderChange } from '../../reminders/service';
import { lookAtPartner, readNotices } from '../notices/notices';
import type { Shell } from '../shell/shell';
import { welcome } from '../welcome/firstVisit';
import { showFirstTip } from './firstTip';
import { createHomeRefresh, type HomeRefresh } from './homeRefresh';
import { nudgeAboutPending } from './pendingNudge';
import { SYNC_EVERY_MS, syncAndTellDue, syncReminders } from './reminderSync';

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
  /** The entries that wait on the phone. */
  queue: QueueInfo;
  firstTip: boolean;
  /** The month's balance that has just come back above zero. */
  celebrated: number | null;
  /** The guide for newcomers shows. */
  welcoming: boolean;
  /** Somebody who lives alone is offered to bring another one in. */
  inviting: boolean;
}

export const homeAtStart = (): HomeState => ({
  summary: null,
  members: [],
  incomingRelays: [],
  proactiveItem: null,
  online: isOnline(),
  offlineSince: 0,
  queue: { n: 0, blocked: 0, firstError: null },
  firstTip: false,
  celebrated: null,
  welcoming: false,
  inviting: false,
});

export interface Loops extends HomeRefresh {
  /** Starts everything that keeps the home current until the shell ends. */
  start: () => void;
}

interface Task {
  /**
   * At the start, on each return to the app, on each move away from it, whenever a page opens that
   * shows figures of the summary, after each change of a reminder, whenever pages load again, when
   * a day begins, every so many milliseconds.
   */
  when: readonly (
    | 'start'
    | 'return'
    | 'leave'
    | 'figures'
    | 'reminder'
    | 'change'
    | 'day'
    | number
  )[];
  run: (shell: Shell) => unknown;
}

/** None waits for another, and none but the home refresh tells the user when it fails. */
const TASKS: readonly Task[] = [
  // Decides what a newcomer sees first.
  { when: ['start'], run: welcome },
  { when: ['start'], run: markJsBoot },
  { when: ['start'], run: loadPrivacyPrefs },
  { when: ['start'], run: loadFeedbackPrefs },
  { when: ['start'], run: readConsent },
  { when: ['start'], run: ({ talk }) => talk.refreshPendingCounts() },
  { when: ['start'], run: ({ loops }) => loops.refreshHome() },
  { when: ['return'], run: ({ loops }) => (isOnline() ? loops.refreshHome() : ping()) },
  // The page that the user comes from may have shown newer figures.
  { when: ['figures', 30_000], run: refreshWhileSeen },
  { when: [10_000], run: () => isOnline() || ping() },
  { when: ['start', 'return', 'figures', 'change', 60_000], run: readFamily },
  { when: ['start'], run: ensureDeviceKey },
  { when: ['start', 'return', 'change', 'day'], run: readNotices },
  { when: ['day'], run: ({ loops }) => loops.refreshHome({ quiet: true }) },
  { when: ['day'], run: refreshShown },
  { when: ['start', 'return', 'change', 60_000], run: lookAtPartner },
  { when: ['start'], run: showFirstTip },
  { when: ['start'], run: acceptProactive },
  { when: ['return'], run: askAgainForMicrophone },
  // A browser lets people allow it without leaving the page.
  { when: [2_000], run: ({ talk }) => talk.noticeMicrophone() },
  { when: ['start', 'return', SYNC_EVERY_MS], run: syncAndTellDue },
  { when: ['reminder'], run: syncReminders },
  { when: ['leave'], run: nudgeAboutPending },
  // Some pages stay open for weeks.
  { when: [3_600_000], run: keepApp },
];

const DAY_LOOK_MS = 10_000;

/** The home, what waits for the user, with its count beside it, and the family's name plate. */
const SHOWS_FIGURES: readonly PageName[] = ['home', 'remind', 'add', 'mine'];

function refreshWhileSeen({ store, loops }: Shell) {
  if (SHOWS_FIGURES.includes(store.getState().page)) return loops.refreshHome({ quiet: true });
}

async function readConsent({ store }: Shell) {
  store.setState({ aiCloudOn: await loadAiCloudConsent() });
}

/** What the assistant last said on her own has reached the user, who can still turn it down. */
async function acceptProactive() {
  const { optin, recent } = await fetchProactiveState();
  const sent = recent.find(({ status, sent_at }) => status === 'pending' && sent_at);
  if (optin === 1 && sent) await setProactiveOutcome(sent.id, 'accepted');
}

/** Whoever was away may have thought better of it; coming back from the question itself is no return. */
async function askAgainForMicrophone({ store, talk }: Shell) {
  if (store.getState().micNotice && !errandCovers()) await talk.askForMicrophone();
}

let familyReads = 0;

/** Who is at home, and which notes they have left for the user. */
async function readFamily({ store }: Shell) {
  familyReads += 1;
  const turn = familyReads;
  const [family, notes] = await Promise.allSettled([fetchFamilyMe(), fetchRelay()]);
  // An answer from before the last change would bring back a note that the user has acknowledged.
  if (turn !== familyReads) return;
  if (family.status === 'fulfilled') {
    const { members: known } = store.getState();
    const { members } = family.value;
    store.setState({ members });
    // Somebody has come or left, which other pages tell of, too.
    if (known.length > 0 && known.length !== members.length) void refreshShown();
  }
  if (notes.status === 'rejected') return;
  const me = store.getState().members.find(({ isSelf }) => isSelf)?.user_id ?? null;
  store.setState({ incomingRelays: incomingRelay(notes.value, me) });
}

export function createLoops(shell: Shell): Loops {
  const refresh = createHomeRefresh(shell);

  async function run(task: Task) {
    try {
      await task.run(shell);
    } catch {
      // Its next turn makes up for it.
    }
  }

  function repeat(task: Task, ms: number): () => void {
    let running = false;
    const timer = setInterval(async () => {
      if (running) return;
      running = true;
      await run(task);
      running = false;
    }, ms);
    return () => clearInterval(timer);
  }

  /** A page that is left open over midnight must not go on telling of yesterday. */
  function watchDay(newDay: () => void): () => void {
    let day = dayStr(0);
    const timer = setInterval(() => {
      if (dayStr(0) === day) return;
      day = dayStr(0);
      newDay();
    }, DAY_LOOK_MS);
    return () => clearInterval(timer);
  }

  /** Follows the connection; the return of it is the moment to send what waits. */
  function watchConnection(): () => void {
    shell.store.setState({ online: isOnline() });
    return subscribeConnection((online) => {
      shell.store.setState({ online });
      if (!online) return;
      void refresh.refreshHome();
      // A page that couldn't be read is there again without a tap.
      void refreshShown();
    });
  }

  return {
    ...refresh,
    start() {
      const on = (moment: Task['when'][number]) =>
        TASKS.filter(({ when }) => when.includes(moment)).forEach(run);
      const watching = AppState.addEventListener('change', (state) => {
        if (state === 'active') on('return');
        if (state === 'background') on('leave');
      });
      const stops = [
        () => watching.remove(),
        watchConnection(),
        watchDay(() => on('day')),
        shell.store.subscribe(({ page, refreshKey }, before) => {
          if (SHOWS_FIGURES.includes(page) && before.page !== page) on('figures');
          if (refreshKey !== before.refreshKey) on('change');
        }),
        onReminderChange(() => on('reminder')),
        subscribeOffline((offlineSince) => shell.store.setState({ offlineSince })),
        ...TASKS.flatMap((task) =>
          task.when.filter((moment) => typeof moment === 'number').map((ms) => repeat(task, ms)),
        ),
      ];
      shell.lifetime.addEventListener('abort', () => {
        for (const stop of stops) stop();
      });
      on('start');
    },
  };
}

/** Where the user finds what others have assigned to them; the reminders come first. */
export const placeOfAssigned = ({ assigned_to_me, cases }: HomeSummary['pending']) =>
  cases > 0 && cases === assigned_to_me ? 'cases' : 'remind';

/** How many things wait for the user. */
export function pendingTotal({ summary }: Pick<HomeState, 'summary'>): number {
  if (!summary) return 0;
  const { reminders, confirms, assigned_to_me } = summary.pending;
  return reminders + confirms + assigned_to_me;
}
