import type { DraftOf } from '../../../../contract/assistant';
import type { Reminder } from '../../../../contract/reminders';
import { ApiError, messageOf } from '../../../core/net/apiError';
import { t } from '../../../i18n/i18n';
import { ensureVoided } from '../../../ledger/records';
import type { LocalFile } from '../../../platform/formFile';
import { copyNewReminder } from '../../../reminders/calendarCopies';
import { offerNotifications } from '../../../reminders/notifications';
import { isNo, isYes } from '../../../understand/yesOrNo';
import { noteTurn } from '../../log/chatLog';
import type { ChatAction } from '../../service';
import type { Chat, ChatMessage } from '../chat';
import {
  type ActState,
  type ChatAct,
  isOpen,
  lineBefore,
  newestPending,
  setNote,
  waitUntil,
} from './act';
import { carryOut, missingIn } from './carryOut';

export type Cards = ReturnType<typeof createCards>;

/** What becomes of the cards under the replies. One at a time is carried out. */
export function createCards(chat: Chat) {
  const { store, change, tell, host } = chat;
  const { getState: get, setState: set } = store;

  const find = (id: string) => get().messages.find((message) => message.id === id);

  function changeAct(id: string, update: (act: ChatAct) => Partial<ChatAct>) {
    change(id, (message) =>
      message.act ? { ...message, act: { ...message.act, ...update(message.act) } } : message,
    );
  }

  const changeDraft = (id: string, fields: object) =>
    changeAct(id, ({ action }) => ({
      action: { ...action, draft: { ...action.draft, ...fields } } as ChatAction,
    }));

  /** Runs the store call of a card, which then ends for no other reason than its result. */
  async function whileActing(id: string, work: () => Promise<void>) {
    if (get().acting) return;
    set({ acting: id, tip: '' });
    try {
      await work();
    } finally {
      set({ acting: null });
    }
  }

  /** Shows what became of a card, and tells it to the log and the server. */
  function noteAct({ id, text }: ChatMessage, note: string) {
    change(id, (message) => ({ ...message, note }));
    chat.remember({ role: 'assistant', content: `（${note}）` });
    void noteTurn(text, note);
  }

  /** Carries out a card; `reminders` gets those that are set, whatever becomes of the others. */
  async function carry(message: ChatMessage, act: ChatAct, reminders: Reminder[]) {
    const { id } = message;
    try {
      const note = await carryOut(act, {
        line: lineBefore(get().messages, id),
        onReminder(reminder, made) {
          reminders.push(reminder);
          changeAct(id, () => ({ made }));
          if (reminder.remind_at) void offerNotifications();
          if (made === 1) set({ lastReminder: { ...reminder, messageId: id } });
        },
      });
      changeAct(id, () => ({ state: 'done' }));
      noteAct(message, note);
    } catch (error) {
      fail(id, error);
      if (reminders.length === 0) return;
    }
    host.onChanged();
  }

  /** A card stays open where another try can still complete it. */
  function fail(id: string, error: unknown) {
    const act = find(id)?.act;
    if (!act) return;
    const lost = error instanceof ApiError && error.code === -1;
    const ofShop = act.action.kind === 'taste' || act.action.kind === 'place';
    const again = lost || act.made !== undefined || (ofShop && error instanceof ApiError);
    tell(lost && !ofShop ? t('chat.act.lost') : messageOf(error, t('chat.act.fail')));
    changeAct(id, () =>
      again ? { deadline: Math.max(act.deadline, waitUntil()) } : { state: 'failed' },
    );
  }

  /** Ends a card that nobody confirmed; what is stored of it stays. */
  function giveUp(message: ChatMessage, state: ActState, note: string) {
    const { action, made } = message.act ?? {};
    if (action?.kind === 'reminder' && action.draft.items && made) {
      changeAct(message.id, () => ({ state: 'done' }));
      noteAct(message, setNote(action.draft.items.slice(0, made)));
      return;
    }
    changeAct(message.id, () => ({ state }));
    if (note) void noteTurn(message.text, note);
  }

  /** Offers again what has just lapsed, if nothing else was said since. */
  function offerLapsed(): boolean {
    const last = get().messages.at(-1);
    if (last?.act?.state !== 'expired' || last.act.action.kind === 'taste') return false;
    cards.offerAgain(last.id, {});
    tell(t('chat.act.again'));
    return true;
  }

  const cards = {
    noteAct,

    /** Carries out a card that waits. */
    async confirmAct(id: string) {
      const message = find(id);
      if (message?.act?.state !== 'pending' || get().acting) return;
      if (message.act.deadline <= Date.now()) return cards.lapse();
      const missing = missingIn(message.act);
      if (missing) return tell(missing);
      const { act } = message;
      const reminders: Reminder[] = [];
      await whileActing(id, () => carry(message, act, reminders));
      for (const reminder of reminders) await copyNewReminder(reminder);
    },

    /** Puts the visit of a shop on its entry, with 1 to 5 stars. */
    async rateTaste(id: string, rating: number) {
      if (get().acting) return;
      changeDraft(id, { rating });
      await cards.confirmAct(id);
    },

    cancelAct(id: string) {
      const message = find(id);
      if (message?.act?.state !== 'pending' || get().acting === id) return;
      giveUp(
        message,
        'cancelled',
        message.act.action.kind === 'taste' ? t('chat.act.noteNoShop') : '',
      );
    },

    /** Voids the entry that was stored without a tap. */
    async undoAutoRecord(id: string) {
      const message = find(id);
      const recordId = message?.act?.recordId;
      if (message?.act?.state !== 'auto' || !recordId) return;
      await whileActing(id, async () => {
        try {
          await ensureVoided(recordId);
          changeAct(id, () => ({ state: 'undone' }));
          tell(t('chat.act.stateUndone'));
          noteAct(message, t('chat.act.noteUndone'));
          host.onChanged();
        } catch (error) {
          tell(messageOf(error, t('chat.act.fail')));
        }
      });
    },

    setActCity(id: string, city: string) {
      const shop_city = city.replace(/\s+/g, ' ').trim().slice(0, 20) || null;
      changeDraft(id, { shop_city });
    },

    /** Chooses the entry that photos belong to; null makes a new one. */
    setActTarget: (id: string, targetRecordId: number | null) =>
      changeAct(id, ({ bill }) => (bill ? { bill: { ...bill, targetRecordId } } : {})),

    /** Puts a further photo on a card, with what it tells. */
    addPhoto(id: string, file: LocalFile, news: Partial<DraftOf<'record'>>) {
      changeDraft(id, news);
      changeAct(id, ({ bill }) =>
        bill ? { bill: { ...bill, files: [...bill.files, file] } } : {},
      );
    },

    /** Changes what a card offers, and has it wait anew. */
    offerAgain(id: string, fields: object) {
      changeDraft(id, fields);
      changeAct(id, () => ({ state: 'pending', deadline: waitUntil() }));
    },

    /**
     * Takes a typed line as the answer to the newest card that waits; false when it is none. A yes that
     * comes too late has the card wait once more.
     */
    answerCard(line: string): boolean {
      const message = newestPending(get().messages);
      const kind = message?.act?.action.kind;
      const yes = kind !== 'taste' && isYes(line);
      if (!message && yes) return offerLapsed();
      if (!message || !(yes || isNo(line))) return false;
      if (get().acting === message.id) {
        tell(t('chat.wait.t3'));
      } else if (yes) {
        void cards.confirmAct(message.id);
      } else {
        cards.cancelAct(message.id);
        tell(t('chat.act.stateCancelled'));
      }
      return true;
    },

    /** Ends the cards whose time is over. */
    lapse() {
      const { messages, acting } = get();
      for (const message of messages) {
        const { act, id } = message;
        if (!act || !isOpen(message) || id === acting || act.deadline > Date.now()) continue;
        if (act.state === 'auto') changeAct(id, () => ({ state: 'done' }));
        else giveUp(message, 'expired', t('chat.act.noteExpired'));
      }
    },
  };
  return cards;
}
