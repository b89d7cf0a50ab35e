import { pendingSayCount, pendingShotCount, removePendingSay } from '../../understand/pending';
import { recognize } from '../../understand/recognize';
import type { Shell } from '../shell/shell';

export interface TalkState {
  /** Consent to recognition by the server; read it from the store at each check. */
  aiCloudOn: boolean;
  /** A voice capture runs. */
  listening: boolean;
  saysWaiting: number;
  shotsWaiting: number;
}

export const talkAtStart: TalkState = {
  aiCloudOn: true,
  listening: false,
  saysWaiting: 0,
  shotsWaiting: 0,
};

export interface Talk {
  /** One typed line, through every step up to its card. */
  sayText: (text: string) => Promise<void>;
  /** Drops what is being recorded, without a word. */
  cancelCapture: () => void;
  doPick: (source: 'camera' | 'gallery' | 'recent') => Promise<void>;
  resumePending: () => Promise<void>;
  /** The stored sentence is done with: its card was saved or cancelled. */
  dropPendingSay: (id: string | null) => Promise<void>;
  refreshPendingCounts: () => Promise<void>;
}

export function createTalk(shell: Shell): Talk {
  const { setState } = shell.store;
  const talk: Talk = {
    async sayText(text) {
      shell.result.showResult(await recognize(text));
    },
    cancelCapture: () => setState({ listening: false }),
    async doPick() {
      setState({ pickerOpen: false });
    },
    async resumePending() {},
    async dropPendingSay(id) {
      if (id) await removePendingSay(id);
      await talk.refreshPendingCounts();
    },
    async refreshPendingCounts() {
      setState({ saysWaiting: await pendingSayCount(), shotsWaiting: await pendingShotCount() });
    },
  };
  return talk;
}
