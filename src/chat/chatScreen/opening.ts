import type { ProactiveItem } from '../../../contract/assistant';
import { dayStr } from '../../core/dates';
import { keyValue } from '../../core/store/keyValue';
import { noteEntrance, noteFunnel } from '../../core/telemetry/counting';
import { t } from '../../i18n/i18n';
import { isDirectRecordOn } from '../directRecord';
import { loadChatLog } from '../log/chatLog';
import { dayKeyOf } from '../log/days';
import { fetchProactiveLatest } from '../proactive';
import { fetchOpening, submitChatSat } from '../service';
import { isOpen } from './cards/act';
import type { Chat } from './chat';
import { bubblesOf } from './topics';

export type Opening = ReturnType<typeof createOpening>;

/** What happens when the screen opens, and what the user answers to that. */
export function createOpening(chat: Chat) {
  const { store, host, say, tell } = chat;
  const { getState: get, setState: set } = store;
  /** The user has answered what she said on her own, and hears no more of it until the next opening. */
  let answered = false;

  /** Brings back a topic, or what was talked about today; what is being talked about stays. */
  async function restore(wanted?: string) {
    void chat.topics.reload();
    const { messages: before, busy, turn } = get();
    if (busy || chat.turns.isTalking() || before.some(isOpen)) return;
    const today = (await loadChatLog()).filter(({ at }) => dayKeyOf(at) === dayStr(0));
    const topic = wanted ?? today.at(-1)?.topic ?? null;
    const restored = topic ? await bubblesOf(topic) : [];
    if (get().turn !== turn) return;
    // What she says first may have come meanwhile.
    set(({ messages }) => ({
      messages: [...restored, ...messages.filter((message) => !before.includes(message))],
      topic,
      history: [],
    }));
  }

  /** What she says first, once a day. */
  async function showOpening() {
    const key = `chatOpening:${dayStr(0)}`;
    try {
      if (await keyValue.getItem(key)) return;
      const text = await fetchOpening();
      if (!text) return;
      await keyValue.setItem(key, '1');
      say({ role: 'assistant', text, opening: true });
    } catch {
      // The next opening asks again.
    }
  }

  return {
    open(topic?: string) {
      set({ draft: '', tip: '', speaks: false });
      chat.typing.reset();
      answered = false;
      void restore(topic).finally(() => set({ restored: true }));
      void showOpening();
      void isDirectRecordOn();
      void noteEntrance('chat');
      void noteFunnel('chat_open');
    },

    /** Shows what she says on her own: what the home shows already, or the newest there is. */
    async showProactive(shown?: ProactiveItem) {
      if (shown) return set({ proactive: shown });
      if (answered) return;
      const { item } = await fetchProactiveLatest().catch(() => ({ item: null }));
      if (item && !answered) set({ proactive: item });
    },

    answerProactive(outcome: 'accepted' | 'rejected') {
      const { proactive } = get();
      if (!proactive) return;
      answered = true;
      set({ proactive: null });
      host.onProactiveOutcome(proactive.id, outcome);
    },

    /** Tells how good an answer was, once. */
    async voteSat(messageId: string, vote: 'up' | 'down') {
      if (get().votes[messageId]) return;
      set(({ votes }) => ({ votes: { ...votes, [messageId]: vote } }));
      try {
        await submitChatSat(vote);
        tell(t('chat.sat.thanks'));
      } catch {
        set(({ votes: { [messageId]: _vote, ...votes } }) => ({ votes }));
        tell(t('chat.sat.fail'));
      }
    },
  };
}
