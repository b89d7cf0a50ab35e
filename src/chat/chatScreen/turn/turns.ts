import { pause } from '../../../core/pause';
import { noteFunnel, noteTap } from '../../../core/telemetry/counting';
import { t } from '../../../i18n/i18n';
import { isCry } from '../../../understand/danger/danger';
import { speakReply } from '../../../understand/voice/speak';
import { isNo } from '../../../understand/yesOrNo';
import { appendChat, newTopicOf, noteTurn } from '../../log/chatLog';
import { segmentGap, splitReply } from '../../replyPieces';
import { createTypewriter } from '../../typewriter';
import { actMemo, lineBefore } from '../cards/act';
import type { Chat } from '../chat';
import { type Answer, answerTo } from './answer';
import { fillEditLastReminder, fillPendingReminder } from './reminderRules';
import { severalReminders } from './severalReminders';

/** One thing that the user says. */
export interface Said {
  /** What she goes by. */
  line: string;
  /** What the bubble and the log show. */
  shown: string;
  /** A photo's turn comes with its bubble shown and the chat busy. */
  by: 'text' | 'voice' | 'photo';
  /** Her answer, if it is known already. */
  answer?: Pick<Answer, 'text' | 'act' | 'atHome'>;
}

export type Turns = ReturnType<typeof createTurns>;

/** Takes what the user says, one thing at a time, up to her answer. */
export function createTurns(chat: Chat) {
  const { store, say, tell } = chat;
  const { getState: get, setState: set } = store;
  const typewriter = createTypewriter((streamed) => set({ streamed }));
  chat.lifetime.addEventListener('abort', typewriter.resetTypewriter);

  /** Turns that aren't over yet, with all their bubbles. */
  let running = 0;

  /** Whether a line only repeats what a card waits for; a second card would store it twice. */
  function repeats(shown: string): boolean {
    const { messages } = get();
    const waits = messages.some(
      ({ id, text, act }) =>
        act?.state === 'pending' &&
        act.deadline > Date.now() &&
        [text.trim(), lineBefore(messages, id)].includes(shown.trim()),
    );
    if (waits) tell(t('chat.act.dupWaiting'));
    return waits;
  }

  /** Whether something answers a line before she thinks about it. */
  const isSettled = (said: Said) =>
    !said.answer &&
    !isCry(said.line) &&
    (fillPendingReminder(chat, said) ||
      fillEditLastReminder(chat, said) ||
      (said.by !== 'photo' && repeats(said.shown)));

  const turns = {
    typewriter,
    isTalking: () => running > 0,

    /** The line that the user is typing has changed. */
    write(draft: string) {
      chat.typing.clearHint();
      chat.typing.onChangeText(draft);
      set({ draft });
    },

    /** Sends a line, or what the user has typed: as the answer to a card that waits, or to her. */
    sendDraft(text = get().draft) {
      const line = text.trim();
      if (!line || get().busy) return;
      chat.opening.answerProactive(isNo(line) ? 'rejected' : 'accepted');
      chat.typing.notifySent();
      set({ draft: '' });
      if (!chat.cards.answerCard(line)) void turns.runChatTurn({ line, shown: line, by: 'text' });
    },

    /** Takes a line that the user has spoken, which answers no card: words may be misheard. */
    hear(line: string) {
      chat.opening.answerProactive(isNo(line) ? 'rejected' : 'accepted');
      void turns.runChatTurn({ line, shown: line, by: 'voice' });
    },

    /** The order of these steps is what the user relies on. */
    async runChatTurn(said: Said): Promise<void> {
      const { line, shown, by } = said;
      if (get().busy && by !== 'photo') return;
      if (isSettled(said)) return set({ busy: false });
      if (by !== 'photo') say({ role: 'user', text: shown });

      const number = get().turn + 1;
      const topic = get().topic ?? newTopicOf(shown);
      set({ turn: number, busy: true, topic });
      running += 1;
      const isCurrent = () => get().turn === number;

      const answer: Answer =
        said.answer ??
        (isCry(line) ? null : severalReminders(line)) ??
        (await answerTo(chat, said, isCurrent));
      const { text, whole, ...under } = answer;
      const { act, cloud } = under;
      if (isCurrent()) {
        chat.remember(
          { role: 'user', content: shown },
          { role: 'assistant', content: act ? `${text}（${actMemo(act)}）` : text },
        );
        void speakReply(text);
      }

      const answeredAt = Date.now();
      const pieces = act || whole ? [text] : splitReply(text);
      for (const [index, piece] of pieces.entries()) {
        const before = pieces[index - 1];
        if (before) await pause(segmentGap(before));
        if (!isCurrent()) break;
        const last = index === pieces.length - 1;
        say({ role: 'assistant', text: piece, cloud, ...(last && under) });
        // The user may go on while she is still talking.
        set({ busy: false });
      }
      await rememberTurn(shown, answer, topic, answeredAt);
      running -= 1;
    },
  };
  return turns;

  /** Keeps a finished turn in the log, also when its bubbles gave way to a newer one. */
  async function rememberTurn(question: string, { text, note }: Answer, topic: string, at: number) {
    if (chat.lifetime.aborted) return;
    void noteTap('chat', 'send');
    void noteFunnel('chat_send');
    void noteFunnel('chat_reply');
    await appendChat(question, text, topic, at);
    const card = get().messages.findLast((message) => message.act && message.text === text)?.act;
    if (note) await noteTurn(text, note);
    // Should the screen end before the user has answered, this is true; else what becomes of it follows.
    else if (card?.state === 'pending') await noteTurn(text, '没记：还没确认');
    await chat.topics.reload();
  }
}
