import { dayStr, dayTimeStr, isFutureDateTime, splitDateTime } from '../../../core/dates';
import { dayText } from '../../../i18n/days';
import { fill, t } from '../../../i18n/i18n';
import { rescheduleReminder } from '../../../reminders/service';
import { type TimeAlone, timeAlone } from '../../../understand/timeAlone';
import { FRESH_MS } from '../cards/act';
import type { Chat } from '../chat';
import type { Said } from './turns';

/** 改成9点, 把时间改到明天9点 */
const MOVES =
  /^(?:把|那个?|刚才|提醒|时间|它|这个)*(?:改成|改为|改到|换到|调到)(.+)$|^(?:make|move|change) (?:it|that)(?: to)? (.+)$/i;
/** "make it 9" is an hour where a reminder was offered last, else a sum. */
const BARE_HOUR = /^(?:make it|change it to|改[成为到])\s*(\d{1,2})$/i;
const NOON = 12;

/**
 * The time that an answer gives to a reminder: on the day of its earlier time where the answer names none,
 * and in the evening where that stood there. Null for a day whose hour has passed.
 */
function timeFor({ day, clock, isHalfOpen }: TimeAlone, before?: string | null): string | null {
  const earlier = splitDateTime(before);
  const isLate = Number(earlier?.hhmm.slice(0, 2)) >= NOON;
  const [hour = '', minutes = ''] = (clock ?? earlier?.hhmm ?? '09:00').split(':');
  const time = `${clock && isHalfOpen && isLate ? Number(hour) + NOON : hour}:${minutes}`;
  const at = `${day ?? earlier?.date ?? dayStr(0)} ${time}`;
  if (isFutureDateTime(at)) return at;
  return day ? null : dayTimeStr(1, time);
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

/** Takes a time alone for the card of a reminder that waits, or has just waited in vain. */
export function fillPendingReminder(chat: Chat, said: Said): boolean {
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
  const [, hour] = BARE_HOUR.exec(said.line.trim()) ?? [];
  const isLast = card === messages.findLast(({ act }) => act);
  const time = timeAlone(hour && isLast ? `${hour}点` : said.line);
  if (!time || card?.act?.action.kind !== 'reminder') return false;
  const remind_at = timeFor(time, card.act.action.draft.remind_at);
  if (!remind_at) return false;
  chat.cards.offerAgain(card.id, { remind_at });
  const day = dayName(remind_at.slice(0, 10));
  showAnswered(chat, said, fill(t('chat.act.timeFilled'), { d: day, t: remind_at.slice(11) }));
  return true;
}

/** Moves the reminder that was set last to another clock time: 改成9点. */
export function fillEditLastReminder(chat: Chat, said: Said): boolean {
  const [, zh, en] = MOVES.exec(said.line.trim()) ?? [];
  const moved = zh ?? en ?? '';
  const time = timeAlone(moved);
  const { lastReminder, messages } = chat.store.getState();
  const card = messages.find(({ id }) => id === lastReminder?.messageId);
  const remind_at = time && lastReminder?.remind_at && timeFor(time, lastReminder.remind_at);
  if (!remind_at || !card) return false;

  const { id, title } = lastReminder;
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
