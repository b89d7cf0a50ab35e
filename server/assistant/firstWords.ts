/*
 * Lets the assistant send a message of its own in the evening to users who agreed to it, and shows
 * that message in the app until it is dealt with. One column, users.first_word_at, is both the
 * switch and the schedule: null means off, a time says when the next evening is due. writeFirst
 * takes one due user per call, moves the time on and then decides whether there is anything to
 * write. The outcome that answerFirstWord stores flows back into that decision, since a no or
 * silence holds back later messages.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { relationOf } from '../memory/relation.ts';
import { sendPush } from '../push/push.ts';
import type { Services } from '../services.ts';
import { addDays, wallDay, wallTime } from '../values/clock.ts';
import { tabooIn } from './chat/closeness.ts';

/** In the evening, when the day can be told. */
const HOUR = '20:30:00';
/** Somebody may still be on the way to an accepted message. */
const ACCEPTED_MS = 10 * 60_000;
/** How long she keeps silent after a no, or after two messages that were ignored. */
const QUIET_DAYS = 7;
/**
 * Stands in when a family lacks a start or an end. It is itself a window, running over midnight
 * from 22:00 to 08:00.
 */
const NO_QUIET_HOURS = { start: '22:00', end: '08:00' };

/** Whether she may write first; off until the user says so. */
export function allowFirstWords(
  db: Database,
  userId: number,
  on: boolean,
): { proactive_optin: 0 | 1 } {
  const today = `${wallDay()} ${HOUR}`;
  // Times are compared as text, which works because both have the same fixed layout. At 19:00 the
  // first message is due today; from 20:30:00 on it is due tomorrow.
  const next = today > wallTime() ? today : `${addDays(wallDay(), 1)} ${HOUR}`;
  // coalesce keeps a time that is already set, so a second yes doesn't move the schedule. A no
  // clears it, and with it both the consent and the next evening.
  db.run(
    `UPDATE users SET first_word_at = iif(:on, coalesce(first_word_at, :next), NULL)
      WHERE id = :user_id`,
    { on: on ? 1 : 0, next, user_id: userId },
  );
  return { proactive_optin: on ? 1 : 0 };
}

const isAllowed = (db: Database, userId: number) =>
  db.get('SELECT 1 FROM users WHERE id = ? AND first_word_at IS NOT NULL', userId) !== undefined;

export function firstWordsOf(db: Database, user: User) {
  const optin: 0 | 1 = isAllowed(db, user.id) ? 1 : 0;
  return {
    optin,
    quiet: quietHoursOf(db, user.familyId),
    recent: db.all<{ id: number; status: string; sent_at: string }>(
      'SELECT id, status, sent_at FROM first_words WHERE user_id = ? ORDER BY id DESC LIMIT 20',
      user.id,
    ),
  };
}

/** The newest message that still wants an answer; what it says is true on its day only. */
export function latestFirstWord(db: Database, user: User) {
  const { start, end } = quietHoursOf(db, user.familyId);
  const time = wallTime().slice(11, 16);
  // A window that starts later than it ends needs "or" instead of "and". With 22:00 to 08:00,
  // 23:15 is quiet by the first half and 07:59 by the second, while 08:00 is not quiet. Equal ends
  // make an empty window.
  const isQuiet = start <= end ? time >= start && time < end : time >= start || time < end;
  // Quiet hours hide the message without touching its row, so it can still come up once they end,
  // as long as its day lasts.
  if (isQuiet || !isAllowed(db, user.id)) return { item: null };
  // The inner query picks the newest row before the status is looked at, so a rejected newest
  // message also hides older pending ones. '2026-03-07 20:30:00' is greater than '2026-03-07'
  // because a longer text sorts after its own beginning.
  const item = db.get<{ id: number; body: string }>(
    `SELECT id, body FROM first_words
      WHERE id = (SELECT max(id) FROM first_words WHERE user_id = :user_id) AND sent_at > :today
        AND (status = 'pending' OR status = 'accepted' AND answered_at > :since)`,
    {
      user_id: user.id,
      today: wallDay(),
      since: wallTime(new Date(Date.now() - ACCEPTED_MS)),
    },
  );
  return { item: item ?? null };
}

export function answerFirstWord(
  db: Database,
  user: User,
  id: number,
  outcome: 'accepted' | 'rejected',
) {
  // The time of the first answer is kept, so accepting again doesn't prolong the ten minutes,
  // though the outcome itself may still change. Matching on user_id makes a message of somebody
  // else count as not there.
  const { changes } = db.run(
    `UPDATE first_words SET status = :outcome, answered_at = coalesce(answered_at, :now)
      WHERE id = :id AND user_id = :user_id`,
    { outcome, now: wallTime(), id, user_id: user.id },
  );
  if (changes === 0) throw new Refusal(404, '这条消息不在了');
}

/** Writes to a user whose evening has come, if there is something to say; tells whether more wait. */
export function writeFirst({ db }: Services): boolean {
  // A comparison with NULL is not true in SQL, so users who are switched off drop out here.
  // Whoever has waited longest comes first.
  const user = db.get<{ id: number; family_id: number }>(
    'SELECT id, family_id FROM users WHERE first_word_at <= ? ORDER BY first_word_at LIMIT 1',
    wallTime(),
  );
  if (!user) return false;
  return db.transaction(() => {
    const tomorrow = `${addDays(wallDay(), 1)} ${HOUR}`;
    // The time moves on even if nothing gets written; otherwise the next call would pick the same
    // user again. It counts from today and not from the old value, so missed evenings are not made
    // up for.
    db.run('UPDATE users SET first_word_at = ? WHERE id = ?', tomorrow, user.id);
    const body = !isUnwanted(db, user.id) && somethingToSay(db, user.id, user.family_id);
    if (!body) return true;
    insertRow(db, 'first_words', { user_id: user.id, body, sent_at: wallTime() });
    sendPush(db, user.id, { title: '糯糯', content: body, extras: { type: 'pemmo_continue' } });
    return true;
  });
}

/** Whether her last message got a no, or nobody took up the last two, and the newest is not long ago. */
function isUnwanted(db: Database, userId: number): boolean {
  const last = db.all<{ status: string; sent_at: string }>(
    'SELECT status, sent_at FROM first_words WHERE user_id = ? ORDER BY id DESC LIMIT 2',
    userId,
  );
  // A pending message counts as ignored, but only two in a row are enough. If the newest was sent
  // on the 10th at 20:30, she is still silent on the 17th, as that time sorts after the bare date
  // of the 10th, and may write again on the 18th.
  return (
    (last[0]?.status === 'rejected' ||
      (last.length === 2 && last.every(({ status }) => status !== 'accepted'))) &&
    (last[0]?.sent_at ?? '') > addDays(wallDay(), -QUIET_DAYS)
  );
}

function somethingToSay(db: Database, userId: number, familyId: number): string | null {
  const isTaboo = tabooIn(relationOf(db, userId));
  const late = db.all<{ title: string }>(
    `SELECT title FROM reminders
      WHERE family_id = :family_id AND coalesce(assignee_user_id, user_id) = :user_id
        AND type = 'custom' AND status IN ('pending', 'sent') AND remind_at BETWEEN :first AND :now
      ORDER BY remind_at DESC LIMIT 20`,
    {
      family_id: familyId,
      user_id: userId,
      first: `${addDays(wallDay(), -7)} 00:00:00`,
      now: wallTime(),
    },
  );
  // The latest title that isn't taboo is taken. If there is none, the question about the day's
  // entries is tried instead.
  const speakable = late.find(({ title }) => !isTaboo(title));
  if (speakable) return `「${speakable.title}」过了点还没打勾，今晚要办吗？`;
  const told = db.get(
    `SELECT 1 FROM records
      WHERE family_id = :family_id AND record_date = :today AND user_id = :user_id LIMIT 1`,
    { family_id: familyId, today: wallDay(), user_id: userId },
  );
  return told ? null : '今天还没听你说过一笔。想说的话，我在。';
}

function quietHoursOf(db: Database, familyId: number) {
  const hours = db.get<{ start: string | null; end: string | null }>(
    'SELECT quiet_start AS start, quiet_end AS end FROM families WHERE id = ?',
    familyId,
  );
  return hours?.start && hours.end ? { start: hours.start, end: hours.end } : NO_QUIET_HOURS;
}
