import type { CaseCard } from '../../contract/cases.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { MOST_LISTED, requireRoom } from '../db/room.ts';
import { insertRow, updateRow } from '../db/rows.ts';
import { requireMember } from '../family/families.ts';
import { Refusal } from '../http/refusal.ts';
import { sendPush } from '../push/push.ts';
import { toPositiveCents, toYuan } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';

type Status = 'open' | 'accepted' | 'doing' | 'declined' | 'done' | 'cancelled';
type Action = 'create' | 'accept' | 'decline' | 'progress' | 'done' | 'cancel' | 'reassign';

const READ = `
  SELECT cases.id, status, title, detail, next_step, due_at, amount, assignee_user_id,
         assignee.nickname AS assignee_name, coalesce(maker.nickname, '已注销') AS created_by_name,
         receipt_text
    FROM cases
    LEFT JOIN users assignee ON assignee.id = assignee_user_id
    LEFT JOIN users maker ON maker.id = created_by
   WHERE cases.family_id = ?`;

const inYuan = (row: CaseCard): CaseCard => ({
  ...row,
  amount: row.amount === null ? null : toYuan(row.amount),
});

/** What is still to be done, the most urgent first, or what is closed, the latest first. */
export function casesOf(db: Database, familyId: number, status: 'live' | 'closed'): CaseCard[] {
  const which =
    status === 'live'
      ? 'closed_at IS NULL ORDER BY due_at IS NULL, due_at, cases.id DESC'
      : 'closed_at IS NOT NULL ORDER BY closed_at DESC, cases.id DESC';
  return db.all<CaseCard>(`${READ} AND ${which} LIMIT ${MOST_LISTED}`, familyId).map(inYuan);
}

function requireCase(db: Database, user: User, id: number): CaseCard {
  const found = db.get<CaseCard>(`${READ} AND cases.id = ?`, user.familyId, id);
  if (!found) throw new Refusal(404, '这件事不在了');
  return found;
}

/** The latest things that happened to one, oldest first. */
const EVENTS = `
  SELECT * FROM (
    SELECT case_events.id, case_events.created_at, coalesce(nickname, '已注销') AS user_name,
           action, note
      FROM case_events LEFT JOIN users ON users.id = user_id
     WHERE case_id = ? ORDER BY case_events.id DESC LIMIT 200)
   ORDER BY id`;

export function readCase(db: Database, user: User, id: number) {
  const card = inYuan(requireCase(db, user, id));
  const events = db.all<{
    id: number;
    created_at: string;
    user_name: string;
    action: Action;
    note: string | null;
  }>(EVENTS, id);
  return { card, events };
}

export interface CaseForm {
  title: string;
  detail?: string | null;
  next_step?: string | null;
  due_at?: string | null;
  amount?: number | null;
  assignee_user_id?: number | null;
}

/** Keeps a thing to do. Who names themselves for it has taken it. */
export function addCase(db: Database, user: User, form: CaseForm) {
  const title = form.title.trim();
  if (!title) throw new Refusal(400, '什么事，写一句吧');
  const assignee = form.assignee_user_id ?? null;
  if (assignee !== null) requireMember(db, user.familyId, assignee);
  requireRoom(db, 'cases', user.familyId);
  db.transaction(() => {
    const id = insertRow(db, 'cases', {
      family_id: user.familyId,
      status: 'open',
      title,
      detail: form.detail ?? null,
      next_step: form.next_step?.trim() || null,
      due_at: form.due_at?.slice(0, 'YYYY-MM-DD HH:MM'.length) ?? null,
      amount: typeof form.amount === 'number' ? toPositiveCents(form.amount) : null,
      created_by: user.id,
      created_at: wallTime(),
    });
    if (assignee !== null) handOver(db, user, { id, title }, assignee);
    noteEvent(db, user.id, id, 'create');
  });
}

/** Puts a thing into the hands of a member, who hears of it. */
function handOver(db: Database, user: User, card: Pick<CaseCard, 'id' | 'title'>, to: number) {
  updateRow(db, 'cases', card.id, {
    assignee_user_id: to,
    assigned_by: user.id,
    status: to === user.id ? 'accepted' : 'open',
  });
  if (to === user.id) return;
  const { name } = db.get<{ name: string }>(
    'SELECT nickname AS name FROM users WHERE id = ?',
    user.id,
  ) ?? { name: '' };
  sendPush(db, to, { title: `${name}请你办一件事`, content: card.title, pref: 'assign' });
}

function noteEvent(db: Database, userId: number, id: number, action: Action, note?: string) {
  insertRow(db, 'case_events', {
    case_id: id,
    created_at: wallTime(),
    user_id: userId,
    action,
    note: note?.trim() || null,
  });
}

const UNTAKEN: readonly Status[] = ['open', 'declined'];
const TAKEN: readonly Status[] = ['accepted', 'doing'];
const LIVE = [...UNTAKEN, ...TAKEN];

/** Why a card can't be changed as somebody wished: another one was faster. */
const REFUSED: Record<Status, string> = {
  open: '这件事还没人接',
  declined: '这件事还没人接',
  accepted: '这件事已经有人接了',
  doing: '这件事已经有人在办了',
  done: '这件事已经办完了',
  cancelled: '这件事已经撤销了',
};

/** Gives a card that is in one of these states, and refuses every other. */
function requireState(db: Database, user: User, id: number, states: readonly Status[]): CaseCard {
  const card = requireCase(db, user, id);
  if (!states.includes(card.status)) throw new Refusal(409, REFUSED[card.status]);
  return card;
}

/** The user sees to it. */
export function acceptCase(db: Database, user: User, id: number) {
  const { assignee_user_id, status } = requireCase(db, user, id);
  // The answer to the first try was lost.
  if (assignee_user_id === user.id && TAKEN.includes(status)) return;
  requireState(db, user, id, UNTAKEN);
  db.transaction(() => {
    // Who was asked to see to it has still been asked.
    db.run(
      `UPDATE cases SET status = 'accepted', assignee_user_id = :user_id,
                        assigned_by = iif(assignee_user_id = :user_id, assigned_by, :user_id)
        WHERE id = :id`,
      { user_id: user.id, id },
    );
    noteEvent(db, user.id, id, 'accept');
  });
}

export function beginCase(db: Database, user: User, id: number, note?: string) {
  requireState(db, user, id, ['accepted']);
  db.transaction(() => {
    db.run("UPDATE cases SET status = 'doing' WHERE id = ?", id);
    noteEvent(db, user.id, id, 'progress', note);
  });
}

/** Closes a card with a word on how it ended. */
export function finishCase(db: Database, user: User, id: number, receipt: string) {
  requireState(db, user, id, TAKEN);
  if (!receipt.trim()) throw new Refusal(400, '写一句才能办完');
  db.transaction(() => {
    db.run(
      `UPDATE cases SET status = 'done', receipt_text = :receipt, closed_at = :now
        WHERE id = :id`,
      { receipt: receipt.trim(), now: wallTime(), id },
    );
    noteEvent(db, user.id, id, 'done');
  });
}

/** Puts a card back for anybody. */
export function declineCase(db: Database, user: User, id: number, note?: string) {
  const card = requireState(db, user, id, TAKEN);
  if (card.assignee_user_id !== user.id) throw new Refusal(403, '只有接了这件事的人能放回去');
  db.transaction(() => putBack(db, user.id, id, note));
}

function putBack(db: Database, userId: number, id: number, note?: string) {
  db.run(
    `UPDATE cases SET status = 'declined', assignee_user_id = NULL, assigned_by = NULL
      WHERE id = ?`,
    id,
  );
  noteEvent(db, userId, id, 'decline', note);
}

/** Puts back what somebody had in hand who has left the family, with a pause after each thing. */
export function* putBackAll(db: Database, userId: number, familyId: number) {
  const cases = db.all<{ id: number }>(
    'SELECT id FROM cases WHERE family_id = ? AND assignee_user_id = ? AND closed_at IS NULL',
    familyId,
    userId,
  );
  for (const { id } of cases) {
    putBack(db, userId, id);
    yield;
  }
}

export function cancelCase(db: Database, user: User, id: number, note?: string) {
  requireState(db, user, id, LIVE);
  db.transaction(() => {
    db.run("UPDATE cases SET status = 'cancelled', closed_at = ? WHERE id = ?", wallTime(), id);
    noteEvent(db, user.id, id, 'cancel', note);
  });
}

/** Names who is to see to a card; what that member has already taken stays as it is. */
export function assignCase(db: Database, user: User, id: number, to: number, note?: string) {
  const card = requireState(db, user, id, LIVE);
  requireMember(db, user.familyId, to);
  if (to === user.id && UNTAKEN.includes(card.status)) return acceptCase(db, user, id);
  if (card.assignee_user_id === to) return;
  db.transaction(() => {
    handOver(db, user, card, to);
    noteEvent(db, user.id, id, 'reassign', note);
  });
}

/** What others have put into the hands of a user and isn't done yet. */
const HANDED_OVER = `
  FROM cases
 WHERE cases.family_id = :family_id AND assignee_user_id = :user_id AND closed_at IS NULL
   AND assigned_by IS NOT :user_id`;

export function countHandedOver(db: Database, { id, familyId }: User): number {
  const found = db.get<{ count: number }>(`SELECT count(*) AS count ${HANDED_OVER}`, {
    family_id: familyId,
    user_id: id,
  });
  return found?.count ?? 0;
}

/** The latest of them that wait for the user's word; `turn` tells one handing over from the next. */
export function handedOverTo(db: Database, { id, familyId }: User, limit: number) {
  return db.all<{ id: number; title: string; who: string; turn: number }>(
    `SELECT id, title, coalesce((SELECT nickname FROM users WHERE id = assigned_by), '已注销') AS who,
            (SELECT max(id) FROM case_events WHERE case_id = cases.id) AS turn
       ${HANDED_OVER} AND status = 'open'
      ORDER BY turn DESC LIMIT :limit`,
    { family_id: familyId, user_id: id, limit },
  );
}

/** How many cards of a month were done in it, and how many there were. */
export function countCases(db: Database, familyId: number, month: string) {
  const count = db.get<{ done: number; total: number }>(
    `SELECT count(*) FILTER (WHERE closed_at <= :month || '-32') AS done, count(*) AS total
       FROM cases
      WHERE family_id = :family_id AND created_at <= :month || '-32' AND status <> 'cancelled'
        AND (closed_at IS NULL OR closed_at >= :month || '-01')`,
    { family_id: familyId, month },
  );
  return count ?? { done: 0, total: 0 };
}
