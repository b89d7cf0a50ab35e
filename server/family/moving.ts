import type { User } from '../auth/sessions.ts';
import { putBackAll } from '../cases/cases.ts';
import type { Database } from '../db/database.ts';
import { SHORT_MS, startPortion } from '../db/portion.ts';
import { insertRow, updateRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import {
  bookWaiting,
  ledgerNamesIn,
  type Move,
  moveAccounts,
  moveEntries,
  releaseAccounts,
} from '../ledger/moving.ts';
import { forgetPushesAbout } from '../push/push.ts';
import type { Services } from '../services.ts';
import { wallTime } from '../values/clock.ts';
import { newInviteCode } from '../values/inviteCode.ts';
import { createFamily, familyOfCode, membersOf } from './families.ts';
import { CLOSED, closeReadNotes } from './relay.ts';

/** Rows that belong to the whole family. */
const SHARED = null;

/**
 * Whose the rows of each table are, as a condition in SQL on `:user_id`: their own go along when they leave
 * the family, shared ones stay. With the last member all go along, except those that can only be
 * there once and that the joined family has too. The tables go one after the other, and the ledger by
 * itself (`ledger/moving.ts`).
 */
export const OWNERS: Record<string, string | null> = {
  reminders: "type = 'custom' AND assignee_user_id IS NULL AND user_id = :user_id",
  recurring_rules: SHARED,
  cases: SHARED,
  inbox: SHARED,
  // Drafts are nobody else's business.
  relay_notes: "status <> 'confirmed' AND from_user_id = :user_id",
  goals: SHARED,
  saving_plans: SHARED,
  assets: SHARED,
  phrases: SHARED,
  // What she remembers of an entry stays with it.
  memory_cards: `user_id = :user_id AND NOT EXISTS (
    SELECT 1 FROM records WHERE records.id = record_id AND visibility = 'family')`,
};

/** What else rows say anew in their next family. */
const ANEW: Record<string, string[]> = { relay_notes: [CLOSED] };

/** Here "sent" and "pending" lead: nobody misses what is done while it is on its way. */
const OPEN_FIRST = ['inbox', 'reminders'];

/**
 * Brings a user into the family of an invite code, with everything of a family that was theirs
 * alone, or with what was their own in a family of several.
 */
export function joinFamily(db: Database, user: User, code: string) {
  db.transaction(() => {
    const to = familyOfCode(db, code);
    if (to === user.familyId) throw new Refusal(400, '这就是你现在的家');
    move(db, user, to, 'member');
  });
}

/** Gives a user a family of their own again; refuses who lives alone. Says what that means. */
export function leaveFamily(db: Database, user: User): { scope_text: string } {
  return db.transaction(() => {
    if (membersOf(db, user.familyId).length === 1) {
      throw new Refusal(400, '家里只有你一个人，不用离开');
    }
    move(db, user, createFamily(db), 'owner');
    return {
      scope_text: '你已经离开：共同的账留在原来的家，你看不到了；私密的账和账户跟着你走。',
    };
  });
}

/** Also while somebody else moves out of the home: what they take along is not for the others. */
export function refuseWhileMoving(db: Database, user: User) {
  const { id, familyId } = user;
  if (db.get('SELECT 1 FROM moves WHERE user_id = ? OR from_id = ?', id, familyId)) {
    throw new Refusal(409, '上次的账还在搬，过一会儿再试');
  }
}

/**
 * The user lives in the other family at once. What is theirs follows: in most homes right away, and of a
 * large one some at a time (`goOnMoving`), so that nobody waits for it.
 */
function move(db: Database, user: User, to: number, role: 'owner' | 'member') {
  refuseWhileMoving(db, user);
  const isOver = startPortion(undefined, SMALL_HOME);
  const from = user.familyId;
  const takesAll = membersOf(db, from).length === 1 ? 1 : 0;
  updateRow(db, 'users', user.id, { family_id: to, role, joined_family_at: wallTime() });
  // Who has left knows the old code.
  db.run('UPDATE families SET invite_code = ? WHERE id = ?', newInviteCode(), from);
  const started = { user_id: user.id, from_id: from, to_id: to, takes_all: takesAll } as const;
  const move = { id: insertRow(db, 'moves', started), ...started };
  moveAccounts(db, move);
  moveSome(db, move, isOver);
  if (!takesAll) closeRanks(db, user.id, from);
}

/** So many steps take no time, and a small home needs no more: it moves as a whole. */
const SMALL_HOME = 30;

/** Moves some of what is on its way and tells whether there may be more. */
export function goOnMoving({ db }: Pick<Services, 'db'>): boolean {
  const move = db.get<Move>('SELECT * FROM moves ORDER BY id LIMIT 1');
  if (move) db.transaction(() => moveSome(db, move, startPortion(SHORT_MS)));
  return move !== undefined;
}

function moveSome(db: Database, move: Move, isOver: () => boolean) {
  for (const _ of moveAll(db, move)) if (isOver()) return;
  db.run('DELETE FROM moves WHERE id = ?', move.id);
  if (move.takes_all) db.run('UPDATE families SET is_over = 1 WHERE id = ?', move.from_id);
}

/** Moves all that is left to move, with a pause after each step. Whoever stops there can begin anew. */
function* moveAll(db: Database, move: Move) {
  if (!move.takes_all) {
    yield* handBack(db, move);
    yield* releaseAccounts(db, move);
  }
  for (const table of Object.keys(OWNERS)) yield* moveRows(db, table, move);
  yield* moveEntries(db, move);
}

/** As many rows as are moved in one step. */
const AT_ONCE = 20;

function* moveRows(db: Database, table: string, move: Move) {
  const own = move.takes_all ? 'TRUE' : OWNERS[table];
  if (!own) return;
  const going = `SELECT id FROM ${table} WHERE family_id = :from_id AND ${own}
                  ${OPEN_FIRST.includes(table) ? 'ORDER BY status DESC' : ''} LIMIT ${AT_ONCE}`;
  const changes = ['family_id = :to_id', ...ledgerNamesIn(db, table), ...(ANEW[table] ?? [])];
  for (;;) {
    const rows = db.all<{ id: number }>(going, move);
    if (rows.length === 0) return;
    const some = { ...move, ids: JSON.stringify(rows.map(({ id }) => id)) };
    const which = 'id IN (SELECT value FROM json_each(:ids))';
    db.run(`UPDATE OR IGNORE ${table} SET ${changes.join(', ')} WHERE ${which}`, some);
    // The joined family has the others, too. With its sign SQLite doesn't look for them by their family.
    db.run(`DELETE FROM ${table} WHERE ${which} AND +family_id = :from_id`, some);
    yield;
  }
}

/** Takes out of the hands of who has left a family what it had given them, with a pause now and then. */
function* handBack(db: Database, move: Move) {
  const given = 'FROM reminders WHERE family_id = :from_id AND assignee_user_id = :user_id';
  const steps = [
    `DELETE FROM reminders
      WHERE id IN (SELECT id ${given} AND type <> 'custom' LIMIT ${AT_ONCE})`,
    `UPDATE reminders SET assignee_user_id = NULL
      WHERE id IN (SELECT id ${given} LIMIT ${AT_ONCE})`,
  ];
  for (const step of steps) while (db.run(step, move).changes > 0) yield;
  yield* putBackAll(db, move.user_id, move.from_id);
}

/** What else a family has to settle when one of several members has left it. */
function closeRanks(db: Database, userId: number, familyId: number) {
  closeReadNotes(db, familyId);
  forgetPushesAbout(db, userId, familyId);
  // The owner stands first; where there is none any more, whoever has lived there longest.
  const [first, ...others] = membersOf(db, familyId);
  if (first) db.run("UPDATE users SET role = 'owner' WHERE id = ?", first.user_id);
  if (others.length === 0) bookWaiting({ db });
}
