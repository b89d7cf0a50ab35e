import type { User } from '../auth/sessions.ts';
import { putBackAll } from '../cases/cases.ts';
import type { Database } from '../db/database.ts';
import { updateRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { bookWaiting, isMoving, moveLedger } from '../ledger/moving.ts';
import { forgetPushesAbout } from '../push/push.ts';
import { wallTime } from '../values/clock.ts';
import { newInviteCode } from '../values/inviteCode.ts';
import { createFamily, familyOfCode, membersOf } from './families.ts';
import { closeNotes, closeReadNotes } from './relay.ts';

/** Rows that belong to the whole family. */
const SHARED = 'NULL';

/**
 * Whose the rows of each table are, as an expression in SQL: a user's own go along when the user
 * leaves the family, shared ones stay. With the last member all go along, except those that can only
 * be there once and that the joined family has too. The ledger moves by itself (`ledger/moving.ts`).
 */
export const OWNERS: Record<string, string> = {
  assets: SHARED,
  cases: SHARED,
  goals: SHARED,
  inbox: SHARED,
  // What she remembers of an entry stays with it.
  memory_cards: `iif(EXISTS (SELECT 1 FROM records WHERE records.id = record_id
                              AND visibility = 'family'), NULL, user_id)`,
  phrases: SHARED,
  recurring_rules: SHARED,
  // Drafts are nobody else's business.
  relay_notes: "iif(status = 'confirmed', NULL, from_user_id)",
  // What others wait for stays with them.
  reminders:
    "iif(type = 'custom' AND coalesce(assignee_user_id, user_id) = user_id, user_id, NULL)",
  saving_plans: SHARED,
};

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

export function refuseWhileMoving(db: Database, user: User) {
  if (isMoving(db, user.id)) throw new Refusal(409, '上次的账还在搬，过一会儿再试');
}

function move(db: Database, user: User, to: number, role: 'owner' | 'member') {
  refuseWhileMoving(db, user);
  const from = user.familyId;
  const takesAll = membersOf(db, from).length === 1 ? 1 : 0;
  if (takesAll) closeNotes(db, user);
  for (const [table, owner] of Object.entries(OWNERS)) {
    db.run(
      `UPDATE OR IGNORE ${table} SET family_id = ? WHERE family_id = ? AND (? OR ${owner} = ?)`,
      to,
      from,
      takesAll,
      user.id,
    );
  }
  updateRow(db, 'users', user.id, { family_id: to, role, joined_family_at: wallTime() });
  // Who has left knows the old code.
  db.run('UPDATE families SET invite_code = ? WHERE id = ?', newInviteCode(), from);
  if (!takesAll) closeRanks(db, user.id, from);
  moveLedger(db, { user_id: user.id, from_id: from, to_id: to, takes_all: takesAll });
}

/** What a family has to settle when one of several members has left it. */
function closeRanks(db: Database, userId: number, familyId: number) {
  db.run(
    "DELETE FROM reminders WHERE family_id = ? AND type <> 'custom' AND assignee_user_id = ?",
    familyId,
    userId,
  );
  db.run(
    'UPDATE reminders SET assignee_user_id = NULL WHERE family_id = ? AND assignee_user_id = ?',
    familyId,
    userId,
  );
  putBackAll(db, userId, familyId);
  closeReadNotes(db, familyId);
  forgetPushesAbout(db, userId, familyId);
  // The owner stands first; where there is none any more, whoever has lived there longest.
  const [first, ...others] = membersOf(db, familyId);
  if (first) db.run("UPDATE users SET role = 'owner' WHERE id = ?", first.user_id);
  if (others.length === 0) bookWaiting({ db });
}
