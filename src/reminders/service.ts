import type { Reminder, ReminderDraft } from '../../contract/reminders';
import { createListeners } from '../core/listeners';
import { maybeDone } from '../core/net/apiError';
import { cachedRead } from '../core/net/cachedRead';
import { newRequestId, request } from '../core/net/client';
import { queryOf } from '../core/net/query';
import { fill, t } from '../i18n/i18n';
import { serverText } from '../i18n/serverText';

interface ReminderQuery {
  page?: number;
  pageSize?: number;
  /** Only what is for the user. */
  mine?: boolean;
  /** Left out, the open ones. */
  status?: 'done' | 'cancelled';
  /** Part of the title. */
  search?: string;
}

const changes = createListeners();

/** Calls back after each stored change of a reminder; gives the function that ends that. */
export const onReminderChange = changes.add;

async function change<T>(sent: Promise<T>): Promise<T> {
  const answer = await sent;
  changes.tell();
  return answer;
}

/** The first reminders in the server's order; works without a connection. */
export async function fetchReminders(asked: ReminderQuery = {}) {
  const { page, pageSize = 50, mine, status, search } = asked;
  const query = { page, pageSize, mine: mine ? ('1' as const) : null, status, search };
  const read = () => request('GET /reminders', { query });
  // What is searched for is filtered out of the whole list where there is no connection.
  const reminders = await (search ? read() : cachedRead(`reminders${queryOf(query)}`, read));
  // What the server tells by itself it has also named.
  return reminders.map((each) =>
    each.notify_type ? { ...each, title: serverText(each.title) } : each,
  );
}

export const fetchCallPlan = () => request('GET /reminders/call-plan');

export const createReminder = (draft: ReminderDraft) =>
  change(request('POST /reminders', { body: withoutEmpty(draft) }));

function withoutEmpty(draft: ReminderDraft) {
  const { title, remark, client_key, remind_at, amount, recur_rule, assignee_user_id, via } = draft;
  return {
    title,
    remark: remark ?? '',
    client_key,
    ...(remind_at && { remind_at }),
    ...(Number.isFinite(amount) && Number(amount) > 0 && { amount }),
    ...(remind_at && recur_rule && { recur_rule }),
    ...(assignee_user_id != null && { assignee_user_id }),
    ...(via && { via }),
  };
}

/** Moves a reminder to "YYYY-MM-DD HH:MM" and opens it again. */
export const rescheduleReminder = (id: number, remind_at: string) =>
  change(request('PUT /reminders/:id', { params: { id }, body: { remind_at } }));

/** Says in which entry the money of a reminder was recorded. */
export const noteEntry = (id: number, record_id: number) =>
  change(request('PUT /reminders/:id/entry', { params: { id }, body: { record_id } }));

interface Done extends Pick<Reminder, 'id' | 'title'> {
  requestId: string;
}

/** Was ticked off and never answered: its next time may already stand in its place. */
let unanswered: Done | null = null;

/**
 * Marks a reminder as done. After a lost answer the list may show the next time of the same reminder:
 * who ticks that off means the one before, and is told that it is done.
 */
export async function doneReminder({ id, title }: Pick<Reminder, 'id' | 'title'>): Promise<void> {
  const before = unanswered;
  if (before && before.id !== id && before.title === title) {
    await sendDone(before).catch((error) => {
      if (maybeDone(error)) throw error;
    });
    throw new Error(fill(t('ms.rem.doneAfterAll'), { title }));
  }
  await sendDone({
    id,
    title,
    requestId: before?.id === id ? before.requestId : newRequestId(),
  });
}

/** Finds out about what was ticked off without an answer; true when it is done, by now at the latest. */
export async function settleDone(): Promise<boolean> {
  if (!unanswered) return false;
  try {
    await sendDone(unanswered);
    return true;
  } catch (error) {
    return !maybeDone(error);
  }
}

async function sendDone(done: Done): Promise<void> {
  const send = () =>
    change(
      request('POST /reminders/:id/done', { params: { id: done.id }, requestId: done.requestId }),
    );
  unanswered = done;
  try {
    // The server does it once, however often it is told.
    await send().catch((error) => {
      if (!maybeDone(error)) throw error;
      return send();
    });
  } catch (error) {
    if (!maybeDone(error)) unanswered = null;
    throw error;
  }
  unanswered = null;
}

export const markReminderRead = (id: number) =>
  request('POST /reminders/:id/read', { params: { id } });

/** Cancels a reminder; the history keeps it. */
export const deleteReminder = (id: number) =>
  change(request('DELETE /reminders/:id', { params: { id } }));

/** What a day holds, by time; works without a connection. */
export const fetchScheduleDay = (day: string) =>
  cachedRead(
    `schedule.day.${day}`,
    () => request('GET /schedule/day', { query: { date: day } }),
    day,
  );

/** How much the days of a month (YYYY-MM) hold, or those of the current one; works without a connection. */
export const fetchScheduleMonth = (ym?: string) =>
  cachedRead(
    ym ? `schedule.month.${ym}` : 'schedule.month',
    () => request('GET /schedule/month', { query: { ym } }),
    ym && `${ym}-31`,
  );
