import { feedback } from '../../../core/feedback';
import { messageOf } from '../../../core/net/apiError';
import { getLocale, t } from '../../../i18n/i18n';
import { listensHere } from '../../../platform/speechToolkit';
import { ensureMicPermission, stopVoice } from '../../../platform/voiceRecord';
import { recordHeld, SPOKEN } from '../../../understand/voice/recordHeld';
import { transcribeOnDevice } from '../../../understand/voice/transcribe';
import type { Chat } from '../chat';

export type Voice = ReturnType<typeof createVoice>;

/** Holding a button records what the user says to her. It becomes text on this device and nowhere else. */
export function createVoice(chat: Chat) {
  const { store, tell } = chat;
  const { getState: get, setState: set } = store;
  /** The touch that goes on; it may end before the recording begins. */
  let hold: object | null = null;

  const voice = {
    /** The finger is on the button. */
    async startHold() {
      if (get().recording || get().busy) return;
      const mine = {};
      hold = mine;
      set({ tip: '' });
      const language = SPOKEN[getLocale()];
      if (!(await listensHere(language))) return tell(t('home.talk.cannotListen'));
      if ((await ensureMicPermission()) !== 'granted') return tell(t('chat.page.micDenied'));
      const stillHeld = () => hold === mine;
      try {
        const recording = await recordHeld(stillHeld, { listenFor: language, onlyHere: true });
        if (recording) set({ recording });
      } catch (error) {
        tell(messageOf(error, t('chat.page.recFail')));
      }
    },

    /** The finger is gone: what was said goes to her. */
    async endHold() {
      hold = null;
      if (!get().recording) return;
      set({ recording: false });
      feedback('tap');
      try {
        const { path, text } = await stopVoice();
        const line = text ?? (await transcribeOnDevice(path));
        if (line) chat.turns.hear(line);
        else tell(t('chat.page.noSpeech'));
      } catch {
        tell(t('chat.page.recFail'));
      }
    },

    /** Drops what is being recorded, without a word. */
    cancelHold() {
      hold = null;
      if (get().recording) void stopVoice().catch(() => {});
      set({ recording: false });
    },
  };
  chat.lifetime.addEventListener('abort', voice.cancelHold);
  return voice;
}
