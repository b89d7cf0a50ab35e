export interface ReminderCalls {
  'GET /notes': { query: { page: number; limit: number }; reply: { notes: NoteRow[] } };
  'POST /notes': { body: NoteWords & { remind_id: number | null } };
  'GET /notes/:id': { reply: Note };
  'PATCH /notes/:id': { body: NoteWords };
  'DELETE /notes/:id': { reply: { receipt_id: string } };
  'GET /reminders': {
    query: {
      page?: number;
      pageSize: number;
      mine?: '1';
      status?: 'done' | 'cancelled';
      search?: string;
    };
    reply: Reminder[];
  };
  'POST /reminders': { body: ReminderDraft; reply: Reminder };
  'PUT /reminders/:id': { body: { remind_at: string }; reply: Reminder };
  'DELETE /reminders/:id': null;
  'POST /reminders/:id/done': null;
  'PUT /reminders/:id/entry': { body: { record_id: number } };
  'POST /reminders/:id/read': null;
  'GET /reminders/call-plan': { reply: CallPlan };
  'GET /schedule/day': { query: { date: string }; reply: { items: ScheduleDayItem[] } };
  'GET /schedule/month': { query: { ym?: string }; reply: ScheduleMonth };
}

export type NoteWords = Pick<Note, 'title' | 'body'>;

/** A note as the list shows it. */
export interface NoteRow {
  id: number;
  /** "" for a note without one. */
  title: string;
  created_at: string;
  body_len: number;
}

export interface Note {
  id: number;
  title: string;
  body: string;
  /** The reminder that was made of it. */
  remind_id: number | null;
}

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
  remark?: string;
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
