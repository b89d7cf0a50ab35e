/*
 * Works out on request what a user should hear of now, so a notice goes away by itself once its
 * cause is gone. noticesFor runs the finders and cuts their joined results to the limit without
 * sorting, which makes the order of FINDERS the ranking. The finders bring rows and figures into
 * one common shape, with an id made from the subject and often from its state, so that a changed
 * state counts as a new notice. briefingFor stands apart from them and returns plain reminders.
 */
import type { Notice } from '../../contract/assistant.ts';
import { money } from '../../src/core/money.ts';
import type { User } from '../auth/sessions.ts';
import { handedOverTo } from '../cases/cases.ts';
import type { Database } from '../db/database.ts';
import { findInTurns } from '../db/portion.ts';
import { monthBudget } from '../money/budget/budget.ts';
import { duesOf } from '../money/due.ts';
import { goalsOf } from '../money/goals/goals.ts';
import { changedByOthers } from '../reminders/owner.ts';
import { addDays, wallDay, wallTime } from '../values/clock.ts';

/** What is true now for a user. It only reads, and little, because every page asks for it. */
type Finder = (db: Database, user: User) => Notice[] | Promise<Notice[]>;

/** The most urgent first; a new kind of notice is one more function. */
const FINDERS: readonly Finder[] = [
  toConfirm,
  overdue,
  handedOver,
  remindersChanged,
  moneyDue,
  budgetAtItsEnd,
  reachedGoals,
];

/** At most so many of a kind: the phone shows one and counts the rest. */
const MOST = 10;

export async function noticesFor(db: Database, user: User, limit: number) {
  const notices = await findInTurns(FINDERS, (find) => find(db, user));
  // The count covers what the finders returned, not all there is. With 12 overdue reminders,
  // nothing else and a limit of 5, the finder stops at 10, so 5 are shown and more is 5.
  return { items: notices.slice(0, limit), more: Math.max(0, notices.length - limit) };
}

/**
 * Only the assignee gets these. Unlike in overdue, the maker of the reminder doesn't step in when
 * nobody is assigned.
 */
function toConfirm(db: Database, user: User): Notice[] {
  return db
    .all<{ id: number; title: string }>(
      `SELECT id, title FROM reminders
        WHERE family_id = :family_id AND assignee_user_id = :user_id
          AND notify_type = 'confirm_request' AND status IN ('pending', 'sent')
        ORDER BY id DESC LIMIT :most`,
      { family_id: user.familyId, user_id: user.id, most: MOST },
    )
    .map(({ id, title }) => ({
      id: `confirm-${id}`,
      kind: 'confirm',
      // It names the amount.
      title,
      body: '等你点头才入账。',
      action_label: '去看看',
      action: { target: 'reminders' },
    }));
}

function overdue(db: Database, user: User): Notice[] {
  // A reminder without an assignee falls to its maker. The id carries the due minute: reminder 12
  // for 2026-03-06 09:00 becomes overdue-12-202603060900, so moving it to another time makes a
  // different notice. The body shows 03-06 09:00 of it.
  return db
    .all<{ id: number; title: string; remind_at: string }>(
      `SELECT id, title, remind_at FROM reminders
        WHERE family_id = :family_id AND coalesce(assignee_user_id, user_id) = :user_id
          AND type = 'custom' AND status IN ('pending', 'sent') AND remind_at BETWEEN :first AND :now
        ORDER BY remind_at DESC LIMIT :most`,
      {
        family_id: user.familyId,
        user_id: user.id,
        first: `${addDays(wallDay(), -30)} 00:00:00`,
        now: wallTime(),
        most: MOST,
      },
    )
    .map(({ id, title, remind_at }) => ({
      id: `overdue-${id}-${remind_at.slice(0, 16).replace(/\D/g, '')}`,
      kind: 'today',
      title,
      body: `${remind_at.slice(5, 16)} 就该办了。`,
      action_label: '去办',
      action: { target: 'reminders' },
    }));
}

function handedOver(db: Database, user: User): Notice[] {
  // With turn in the id, the same case gives a new notice when its turn changes.
  return handedOverTo(db, user, MOST).map(({ id, title, who, turn }) => ({
    id: `case-${id}-${turn}`,
    kind: 'today',
    title: `${who}请你办一件事`,
    body: title,
    action_label: '去看看',
    action: { target: 'cases' },
  }));
}

function remindersChanged(db: Database, user: User): Notice[] {
  // The digits of changed_at keep a later change to the same reminder apart from an earlier one.
  return changedByOthers(db, user, MOST).map(({ id, title, said, changed_at }) => ({
    id: `changed-${id}-${changed_at.replace(/\D/g, '')}`,
    kind: 'info',
    title: said,
    body: title,
    action_label: '去看看',
    action: { target: 'reminders' },
  }));
}

async function moneyDue(db: Database, user: User): Promise<Notice[]> {
  const dues = await duesOf(db, user);
  // duesOf is given no limit, so the cut to ten happens here; the ids are taken over as they come.
  return dues.slice(0, MOST).map(({ id, title, body, target }) => ({
    id,
    kind: 'today',
    title,
    body,
    action_label: '去看看',
    action: { target },
  }));
}

/** From this part of the budget on it is worth a word. */
const NEARLY_ALL = 0.9;

function budgetAtItsEnd(db: Database, user: User): Notice[] {
  const budget = monthBudget(db, user.familyId);
  const { set, total = 0, spent = 0, remain = 0, daysLeft = 0 } = budget;
  // Of a budget of 1000, 899 spent says nothing and 900 gives the first warning. A remainder of
  // exactly 0 still counts as nearly used up; only below 0 is it over.
  if (!set || spent < total * NEARLY_ALL) return [];
  const isOver = remain < 0;
  // The id holds the month and the state, such as budget-2026-03-near and then
  // budget-2026-03-over. Crossing the limit or entering a new month therefore makes a new notice,
  // while further spending within a state only changes the text.
  return [
    {
      id: `budget-${wallDay().slice(0, 7)}-${isOver ? 'over' : 'near'}`,
      kind: 'info',
      title: isOver ? '这个月的预算用过头了' : '这个月的预算快用完了',
      body: isOver
        ? `多出 ${money(-remain)}，还有 ${daysLeft} 天。`
        : `还剩 ${money(remain)}，还有 ${daysLeft} 天。`,
      action_label: '看预算',
      action: { target: 'budget' },
    },
  ];
}

function reachedGoals(db: Database, user: User): Notice[] {
  // The target is part of the id, so a goal that is reached again after its target was changed is
  // a new notice.
  return goalsOf(db, user.familyId)
    .filter(({ done }) => done)
    .slice(0, MOST)
    .map(({ id, title, targetAmount }) => ({
      id: `goal-${id}-${targetAmount}`,
      kind: 'done',
      title: `「${title}」攒到了`,
      body: `目标 ${money(targetAmount)}，到了。`,
      action_label: '看看',
      action: { target: 'goal' },
    }));
}

/** How many open reminders are worth mentioning to somebody who comes in. */
const MENTIONED = 4;

/** What is open today or was missed, for whoever comes in; null when there is nothing. */
export function briefingFor(db: Database, user: User) {
  // The oldest come first, so when more than four are open, those due today are the first to be
  // left out. The range ends with the day and not with the present moment, which lets in what is
  // still ahead today.
  const tasks = db.all<{ id: number; title: string; remind_at: string }>(
    `SELECT id, title, remind_at FROM reminders
      WHERE family_id = :family_id AND coalesce(assignee_user_id, user_id) = :user_id
        AND type = 'custom' AND status IN ('pending', 'sent') AND remind_at BETWEEN :first AND :last
      ORDER BY remind_at LIMIT :most`,
    {
      family_id: user.familyId,
      user_id: user.id,
      first: `${addDays(wallDay(), -7)} 00:00:00`,
      last: `${wallDay()} 23:59:59`,
      most: MENTIONED,
    },
  );
  // Read once, so that all tasks are measured against the same moment. At noon a task for 09:00
  // today is overdue and one for 18:00 is not.
  const now = wallTime();
  // What was talked about stays on the phone.
  return tasks.length === 0
    ? null
    : { chat: null, tasks: tasks.map((task) => ({ ...task, overdue: task.remind_at <= now })) };
}
