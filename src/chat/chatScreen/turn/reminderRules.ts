import { dayStr, dayTimeStr, isFutureDateTime, splitDateTime } from '../../../core/dates';
import { dayText } from '../../../i18n/days';
import { fill, t } from '../../../i18n/i18n';
import { rescheduleReminder } from '../../../reminders/service';
import { clockOnly } from '../../../understand/schedule';
import type { Chat } from '../chat';
import type { Said } from './turns';

/** So long after its card a clock time is still the answer to it. */
const FRESH_MS = 600_000;
const MOVES = /改成|改为|改到|换到|调到/;
const LONGEST_MOVE = 30;

/** A clock time on the day of an earlier time, or today; tomorrow when that has passed. */
function nextAt(clock: string, before?: string | null): string {
  const time = `${splitDateTime(before)?.date ?? dayStr(0)} ${clock}`;
  return isFutureDateTime(time) ? time : dayTimeStr(1, clock);
}

function dayName(day: string): string {
  if (day === dayStr(0)) return t('chat.act.dayToday');
  return day === dayStr(-1) ? t('chat.act.dayTomorrow') : dayText(day);
}

/** Shows a line with its answer; the bubble of a photo is there already. */
function showAnswered({ say, remember }: Chat, { shown, by }: Said, answer: string) {
  if (by !== 'photo') say({ role: 'user', text: shown });
  say({ role: 'assistant', text: answer });
  remember({ role: 'user', content: shown }, { role: 'assistant', content: answer });
}

/** Takes a clock time alone for the card of a reminder that waits, or has just waited in vain. */
export function fillPendingReminder(chat: Chat, said: Said): boolean {
  const clock = clockOnly(said.line);
  const { messages, acting } = chat.store.getState();
  const card = messages.findLast(
    ({ id, at, act }) =>
      id !== acting &&
      Date.now() - at < FRESH_MS &&
      (act?.state === 'pending' || act?.state === 'expired') &&
      act.action.kind === 'reminder' &&
      // Of several, it isn't clear which one is meant.
      !act.action.draft.items,
  );
  if (!clock || card?.act?.action.kind !== 'reminder') return false;
  const remind_at = nextAt(clock, card.act.action.draft.remind_at);
  chat.cards.offerAgain(card.id, { remind_at });
  const day = dayName(remind_at.slice(0, 10));
  showAnswered(chat, said, fill(t('chat.act.timeFilled'), { d: day, t: clock }));
  return true;
}

/** Moves the reminder that was set last to another clock time: 改成9点. */
export function fillEditLastReminder(chat: Chat, said: Said): boolean {
  const line = said.line.trim();
  const { lastReminder, messages } = chat.store.getState();
  const card = messages.find(({ id }) => id === lastReminder?.messageId);
  const clock = line.length <= LONGEST_MOVE && MOVES.test(line) ? clockOnly(line) : null;
  if (!clock || !card || !lastReminder?.remind_at) return false;

  const { id, title } = lastReminder;
  const remind_at = nextAt(clock, lastReminder.remind_at);
  rescheduleReminder(id, remind_at).then(
    () => {
      chat.store.setState((state) =>
        state.lastReminder?.id === id ? { lastReminder: { ...state.lastReminder, remind_at } } : {},
      );
      chat.cards.noteAct(card, fill(t('chat.act.noteMoved'), { what: `${remind_at} ${title}` }));
      showAnswered(chat, said, fill(t('chat.act.moved'), { t: remind_at.slice(5) }));
      chat.host.onChanged();
    },
    () => chat.tell(t('chat.act.moveFailed')),
  );
  return true;
}
