import { nextTime } from '../../src/core/recurrence.ts';
import type { Database } from '../db/database.ts';
import { updateRow } from '../db/rows.ts';
import { isFeatureOpen } from '../family/features.ts';
import { sendPush } from '../push/push.ts';
import type { Services } from '../services.ts';
import { laterOf, momentOf, wallTime } from '../values/clock.ts';
import { MOVING_OUT } from './owner.ts';
import { forgetReads } from './reminders.ts';

const HOUR_MS = 60 * 60 * 1000;
const DAY_MS = 24 * HOUR_MS;
/** So long after its time a reminder is told of, but no longer rings like a call. */
const LATE_MS = HOUR_MS;
/**
 * A repeating reminder that nobody finished moves on to its next time so long before that. Phones
 * plan their notifications ahead and have to learn of it.
 */
const AHEAD_MS = 6 * HOUR_MS;
/** Few enough to hold nobody up. */
const AT_ONCE = 50;

interface Waking {
  id: number;
  family_id: number;
  /** Null when the one it is for has left the family. */
  for_user_id: number | null;
  title: string;
  remark: string;
  remind_at: string;
  due_at: string | null;
  recur_rule: string | null;
  recur_at: string | null;
  is_notice: number;
}

/**
 * Announces some of the reminders whose time has come, takes away notices whose time is over, and tells
 * whether there may be more.
 */
export function ringReminders({ db }: Services): boolean {
  const waking = db.all<Waking>(
    `SELECT reminders.id, reminders.family_id, users.id AS for_user_id, title, remark, remind_at,
            due_at, recur_rule, recur_at, is_notice
       FROM reminders
       LEFT JOIN users ON users.id = coalesce(assignee_user_id, user_id)
                      AND users.family_id = reminders.family_id
      WHERE wakes_at <= ? AND NOT ${MOVING_OUT} ORDER BY wakes_at LIMIT ?`,
    wallTime(),
    AT_ONCE,
  );
  // Each with its push in one piece: a server that stops in between has done both or neither.
  for (const reminder of waking) {
    db.transaction(() => {
      if (reminder.is_notice) db.run('DELETE FROM reminders WHERE id = ?', reminder.id);
      else wake(db, reminder);
    });
  }
  return waking.length === AT_ONCE;
}

function wake(db: Database, reminder: Waking) {
  const now = wallTime();
  const { id, recur_rule: rule, recur_at: planned } = reminder;
  const current = rule && planned ? currentTime(rule, planned) : null;
  const movesOn = current !== null && current !== planned;
  // People may have moved the last time to one that is later still.
  const at = movesOn ? laterOf(current, reminder.remind_at) : reminder.remind_at;
  const isDue = at <= now;
  const next = rule && current ? nextTime(rule, current.slice(11), current) : null;
  updateRow(db, 'reminders', id, {
    status: isDue ? 'sent' : 'pending',
    sent_at: isDue ? now : null,
    remind_at: at,
    recur_at: current,
    wakes_at: isDue ? next && shifted(next, -AHEAD_MS) : at,
  });
  if (movesOn) {
    forgetReads(db, id);
    db.run('UPDATE reminders SET entry_id = NULL, changed_by = NULL WHERE id = ?', id);
  }
  if (isDue && reminder.for_user_id !== null) {
    ring(db, reminder.for_user_id, { ...reminder, remind_at: at });
  }
}

/** The latest time by a rule that has come or is near, not before the planned one. */
function currentTime(rule: string, planned: string): string {
  const near = shifted(wallTime(), AHEAD_MS);
  let current = planned;
  // No rule pauses for longer than a month, however long the server did.
  let next = nextTime(rule, planned.slice(11), laterOf(planned, shifted(near, -31 * DAY_MS)));
  while (next <= near) {
    current = next;
    next = nextTime(rule, planned.slice(11), current);
  }
  return current;
}

const shifted = (time: string, ms: number) => wallTime(new Date(momentOf(time).getTime() + ms));

function ring(db: Database, userId: number, reminder: Waking) {
  const { id, title, remark, remind_at, due_at } = reminder;
  const isLate = Date.now() - momentOf(remind_at).getTime() > LATE_MS;
  const call = !isLate && isFeatureOpen(db, reminder.family_id, 'reminder_call');
  sendPush(db, userId, {
    title: '到点了',
    content: title,
    onTime: !isLate,
    ...(call && {
      extras: {
        type: 'reminder_call',
        reminder_id: id,
        due_at: due_at ?? remind_at,
        title,
        body: remark,
      },
    }),
  });
}
