/*
 * Puts together the monthly report on what the assistant learned, changed, remembered, promised
 * and missed. growthFor asks growthStateOf first and stops there unless the user has opted in;
 * otherwise it gathers the parts and derives has_data from them. Phrases and goals are the
 * family's, while words, reminders and corrections are the user's own. Months are 'YYYY-MM'
 * strings, compared as text or as the start of a stored day.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { MOST_KEPT } from '../db/room.ts';
import { goalsOf } from '../money/goals/goals.ts';
import { toYuan } from '../values/cents.ts';
import { wallDay } from '../values/clock.ts';
import { correctionsIn } from './corrections.ts';
import { wordsOf } from './words.ts';

/** The app shows five and counts the rest. */
const MOST_LEARNED = 5;

/**
 * A user who isn't found counts as one who hasn't opted in.
 */
export const growthStateOf = (db: Database, userId: number) =>
  db.get<{ optin: 0 | 1 }>('SELECT growth_optin AS optin FROM users WHERE id = ?', userId) ?? {
    optin: 0,
  };

export function letReport(db: Database, userId: number, on: 0 | 1) {
  db.run('UPDATE users SET growth_optin = ? WHERE id = ?', on, userId);
}

/** Her report on herself for a month; empty for who hasn't asked for it. */
export function growthFor(db: Database, user: User, month = wallDay().slice(0, 7)) {
  if (growthStateOf(db, user.id).optin !== 1) return { sections: { has_data: false } };
  const learned = learnedIn(db, user.familyId, month);
  const changed = changedIn(db, user.familyId, month);
  const tags = wordsIn(db, user.id, month);
  const goals = goalsIn(db, user.familyId, month);
  // overdue is split off because it goes under missed, yet total still includes it. A reminder is
  // overdue when done after its day or still open past it: one for 15 March, open on the 20th, is.
  // Without a date its day is '9999', so it can't be late.
  const { overdue, ...promised } = promisesIn(db, user.id, month);
  const corrections = correctionsIn(db, user.id, month);
  return {
    sections: {
      has_data:
        [learned, changed, tags, goals].some(({ length }) => length > 0) ||
        promised.total + corrections > 0,
      learned: { items: learned, count: countLearned(db, user.familyId, month) },
      changed: { items: changed },
      remembered: { tags, goals },
      promised,
      missed: { corrections, overdue },
    },
  };
}

/**
 * Counted apart from the list, which stops at MOST_LEARNED: with eight phrases, items holds five
 * and count says 8. A phrase whose learned_on is null matches no month.
 */
const countLearned = (db: Database, familyId: number, month: string) =>
  db.get<{ count: number }>(
    `SELECT count(*) AS count FROM phrases
      WHERE family_id = ? AND status = 'active' AND learned_on LIKE ?`,
    familyId,
    `${month}%`,
  )?.count ?? 0;

/**
 * The left join keeps phrases without a category, with '' as its name.
 */
const learnedIn = (db: Database, familyId: number, month: string) =>
  db
    .all<{ phrase: string; category: string }>(
      `SELECT phrase, coalesce(categories.name, '') AS category
         FROM phrases LEFT JOIN categories ON categories.id = category_id
        WHERE phrases.family_id = :family_id AND status = 'active' AND learned_on LIKE :month
        ORDER BY phrases.id DESC LIMIT :most`,
      { family_id: familyId, month: `${month}%`, most: MOST_LEARNED },
    )
    .map(({ phrase, category }) => ({ phrase: readable(phrase), category }));

/**
 * A phrase learned and retired in the same month appears here alone, since learnedIn takes active
 * ones.
 */
const changedIn = (db: Database, familyId: number, month: string) =>
  db
    .all<{ phrase: string }>(
      `SELECT phrase FROM phrases
        WHERE family_id = :family_id AND status = 'retired' AND retired_on LIKE :month
        ORDER BY id DESC LIMIT :most`,
      { family_id: familyId, month: `${month}%`, most: MOST_KEPT },
    )
    .map(({ phrase }) => ({ phrase: readable(phrase) }));

/**
 * '老规矩 {N}' reads '老规矩'; a phrase that is nothing but '{N}' would end up empty, so it is given as
 * it is.
 */
const readable = (phrase: string) => phrase.replaceAll('{N}', '').trim() || phrase;

/** The settled words that the user has said in a month, as far as it is known. */
const wordsIn = (db: Database, userId: number, month: string) =>
  wordsOf(db, userId)
    .filter(
      ({ status, first_at, last_at }) =>
        status !== 'pending' && first_at.slice(0, 7) <= month && last_at.slice(0, 7) >= month,
    )
    .map(({ tag }) => tag);

/** What the family saves for now, or had saved for when a month ended that is over. */
function goalsIn(db: Database, familyId: number, month: string) {
  if (month === wallDay().slice(0, 7)) {
    return goalsOf(db, familyId).map(({ title, savedAmount, targetAmount }) => ({
      title,
      saved: savedAmount,
      target: targetAmount,
    }));
  }
  // These sums come straight from the table and need toYuan, unlike those of goalsOf above. A goal
  // still open when the month ended is not among them.
  return db
    .all<{ title: string; saved: number; target: number }>(
      `SELECT title, saved, target FROM goals
        WHERE family_id = ? AND ended_as = 'done' AND ended_at LIKE ? ORDER BY id`,
      familyId,
      `${month}%`,
    )
    .map(({ title, saved, target }) => ({ title, saved: toYuan(saved), target: toYuan(target) }));
}

/**
 * Also the row type of promisesIn, whose count without GROUP BY gives a row of zeros even when no
 * reminder matches.
 */
const NO_PROMISES = { total: 0, fulfilled: 0, withdrawn: 0, overdue: 0 };

/** What became of the reminders that a user has set through her in a month; each has its whole day. */
const promisesIn = (db: Database, userId: number, month: string) =>
  db.get<typeof NO_PROMISES>(
    `SELECT count(*) AS total,
            count(*) FILTER (WHERE status = 'done' AND date(closed_at) <= day) AS fulfilled,
            count(*) FILTER (WHERE status = 'cancelled') AS withdrawn,
            count(*) FILTER (WHERE iif(status = 'done', date(closed_at), :today) > day
                                   AND status <> 'cancelled') AS overdue
       FROM (SELECT status, closed_at, coalesce(date(coalesce(due_at, remind_at)), '9999') AS day
               FROM reminders
              WHERE user_id = :user_id AND via = 'text_ai' AND substr(created_at, 1, 7) = :month)`,
    { today: wallDay(), user_id: userId, month },
  ) ?? NO_PROMISES;
