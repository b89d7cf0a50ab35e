import type { Replies } from '../../contract/replies';
import { createListeners } from '../core/listeners';
import { maybeDone } from '../core/net/apiError';
import { cachedRead } from '../core/net/cachedRead';
import { newRequestId, type RequestOptions, request } from '../core/net/client';
import { queryOf } from '../core/net/query';
import { fill, t } from '../i18n/i18n';
import { serverText } from '../i18n/serverText';

/** Something to be reminded of. Its times are "YYYY-MM-DD HH:MM", with or without seconds. */
export interface Reminder {
  /** Also names its notification, its call and its copy in the phone's calendar. */
  id: number;
  title: string;
  remark?: string | null;
  /** What it is expected to cost; convert it with `Number`. */
  amount: number | string | null;
  /** What was recorded for it. */
  recorded?: number | null;
  /** Without it this is a thing to do at any time. */
  remind_at: string | null;
  due_at: string | null;
  /** When it rings once more after that; null for what doesn't repeat. */
  next_at?: string | null;
  /** "pending" before its time, "sent" from then on. */
  status: 'pending' | 'sent' | 'done' | 'cancelled';
  overdue: boolean;
  /** The user has opened it since it rang. */
  read_at: string | null;
  done_at: string | null;
  /** "daily", "weekly:0" (Sunday) to "weekly:6", or "monthly:1" to "monthly:31". */
  recur_rule: string | null;
  /** "custom" when a user made it; the server makes others. */
  type: string;
  /** What kind of news it is; "confirm_request" asks for a word on the entry `ref_record_id`. */
  notify_type: string | null;
  is_notice: boolean;
  /** The other member whose it is, by name; none for the user's own. */
  whose?: string | null;
  /** Who closed it in place of whose it was. */
  closed_by?: string | null;
  ref_record_id: number | null;
}

export interface ReminderDraft {
  title: string;
  remark?: string | null;
  /** Names the action of the user, so that a second try stores nothing twice. */
  client_key: string;
  remind_at?: string | null;
  amount?: number | null;
  /** Only counts with a time. */
  recur_rule?: string | null;
  /** The member who is to see to it; none is the user. */
  assignee_user_id?: number | null;
  /** Set through the assistant. */
  via?: 'text_ai';
}

export interface CallPlan {
  /** Reminders may ring like phone calls. */
  enabled: boolean;
  /** How long before a thing is due they do. */
  windowMin: number;
}

export interface ScheduleDayItem {
  id: number;
  hhmm: string;
  title: string;
  remark: string;
  status: Reminder['status'];
  cancelled: boolean;
  done: boolean;
  amount: number | string | null;
  /** The other member whose it is, by name. */
  whose?: string | null;
}

export interface ScheduleMonth {
  /** The month, as YYYY-MM. */
  ym: string;
  today: string;
  /** The last day of the month. */
  last: string;
  label: string;
  /** The days that hold something. */
  days: { date: string; count: number; overdue: number }[];
  summary: { daysWithItems: number };
}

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

async function change<T>(path: `/${string}`, options: RequestOptions): Promise<T> {
  const answer = await request<T>(path, options);
  changes.tell();
  return answer;
}

/** The first reminders in the server's order; works without a connection. */
export async function fetchReminders(asked: ReminderQuery = {}) {
  const { page, pageSize = 50, mine, status, search } = asked;
  const query = queryOf({ page, pageSize, mine: mine ? 1 : null, status, search });
  const read = () => request<Reminder[]>(`/reminders${query}`);
  // What is searched for is filtered out of the whole list where there is no connection.
  const reminders = await (search ? read() : cachedRead(`reminders${query}`, read));
  // What the server tells by itself it has also named.
  return reminders.map((each) =>
    each.notify_type ? { ...each, title: serverText(each.title) } : each,
  );
}

export const fetchCallPlan = () => request<CallPlan>('/reminders/call-plan');

export const createReminder = (draft: ReminderDraft) =>
  change<Reminder>('/reminders', { method: 'POST', body: withoutEmpty(draft) });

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
  change<Reminder>(`/reminders/${id}`, { method: 'PUT', body: { remind_at } });

/** Says in which entry the money of a reminder was recorded. */
export const noteEntry = (id: number, record_id: number) =>
  change(`/reminders/${id}/entry`, { method: 'PUT', body: { record_id } });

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
    change(`/reminders/${done.id}/done`, { method: 'POST', requestId: done.requestId });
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
  request(`/reminders/${id}/read`, { method: 'POST' });

/** Cancels a reminder; the history keeps it. */
export const deleteReminder = (id: number) => change(`/reminders/${id}`, { method: 'DELETE' });

/** What a day holds, by time; works without a connection. */
export const fetchScheduleDay = (day: string) =>
  cachedRead(
    `schedule.day.${day}`,
    () => request<Replies['GET /schedule/day']>(`/schedule/day?date=${day}`),
    day,
  );

/** How much the days of a month (YYYY-MM) hold, or those of the current one; works without a connection. */
export const fetchScheduleMonth = (ym?: string) =>
  cachedRead(
    ym ? `schedule.month.${ym}` : 'schedule.month',
    () => request<ScheduleMonth>(`/schedule/month${queryOf({ ym })}`),
    ym && `${ym}-31`,
  );
