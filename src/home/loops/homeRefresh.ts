import type { HomeSummary } from '../../../contract/ledger';
import { ApiError } from '../../core/net/apiError';
import { refreshShown } from '../../core/net/shown';
import { fill, t } from '../../i18n/i18n';
import { flush, queueInfo } from '../../ledger/queue';
import { fetchToday } from '../../ledger/summary';
import { nothingOpen } from '../../ui/kit/backLayers';
import { hasTurned } from '../celebration/lastBalance';
import { readBriefing } from '../notices/notices';
import type { Shell } from '../shell/shell';
import { updateWidget } from './widget';

/** It comes while the user is busy with something else. */
const UPLOADED_MS = 8000;

export interface HomeRefresh {
  /** Reads the today summary and everything that follows from it; a quiet run shows no error. */
  refreshHome: (options?: { quiet?: boolean }) => Promise<void>;
  /** Counts the entries that wait on the phone. */
  countQueue: () => Promise<void>;
}

export function createHomeRefresh(shell: Shell): HomeRefresh {
  const { setState } = shell.store;
  let asked = 0;
  let answered = 0;
  let sending = false;

  async function sendQueue() {
    if (sending) return;
    sending = true;
    const { sent, failed } = await flush().finally(() => {
      sending = false;
    });
    if (sent > 0) {
      // The receipt of each had promised it.
      shell.layers.showHomeToast(
        fill(t('home.talk.uploaded'), { n: sent }),
        undefined,
        UPLOADED_MS,
      );
      // What was sent counts from now on.
      void refreshShown();
      await refresh.refreshHome({ quiet: true });
    } else if (failed > 0) {
      await refresh.countQueue();
    }
  }

  async function readToday(quiet: boolean): Promise<HomeSummary | null> {
    try {
      return await fetchToday();
    } catch (error) {
      if (!(error instanceof ApiError)) throw error;
      if (error.code === 401) shell.onUnauthorized();
      else if (error.code !== -1 && !quiet) shell.layers.showHomeToast(error.message);
      return null;
    }
  }

  async function celebrate({ month: { balance }, family, trend7 }: HomeSummary) {
    // Offline it may be one of last month.
    const month = trend7.at(-1)?.date.slice(0, 7);
    if (!month) return;
    // Who comes or leaves brings or takes money: nobody has saved that.
    const ofWhom = `${month} ${family.id}/${family.member_count}`;
    if (await hasTurned(ofWhom, balance, nothingOpen)) setState({ celebrated: balance });
  }

  const refresh: HomeRefresh = {
    async refreshHome({ quiet = false } = {}) {
      asked += 1;
      const turn = asked;
      const summary = await readToday(quiet);
      if (!summary || shell.lifetime.aborted) return;
      // A slow answer must not bring back the figures of before.
      if (turn > answered) {
        answered = turn;
        setState({ summary });
        void updateWidget(summary);
        void celebrate(summary);
      }
      readBriefing(shell).catch(() => {});
      void refresh.countQueue();
      void shell.talk.refreshPendingCounts();
      void sendQueue();
    },

    async countQueue() {
      setState({ queue: await queueInfo() });
    },
  };
  return refresh;
}
