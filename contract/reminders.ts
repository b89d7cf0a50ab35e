import type { Note, NoteRow } from '../src/reminders/notes';
import type { CallPlan, Reminder, ScheduleDayItem, ScheduleMonth } from '../src/reminders/service';

export interface ReminderReplies {
  'GET /notes': { notes: NoteRow[] };
  'GET /notes/:id': Note;
  'DELETE /notes/:id': { receipt_id: string };
  'GET /reminders': Reminder[];
  'POST /reminders': Reminder;
  'PUT /reminders/:id': Reminder;
  'GET /reminders/call-plan': CallPlan;
  'GET /schedule/day': { items: ScheduleDayItem[] };
  'GET /schedule/month': ScheduleMonth;
}
