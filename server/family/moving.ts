import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { bookWaiting, mergeLedgers, takePrivateLedger } from '../ledger/moving.ts';
import { wallTime } from '../values/clock.ts';
import { newInviteCode } from '../values/inviteCode.ts';
import { createFamily, familyOfCode, membersOf } from './families.ts';

/**
 * What else belongs to a family and comes along when its last member joins another. Rows that can
 * only be there once stay as the joined family has them.
 */
export const FOLLOWING = ['phrases', 'household_items', 'reminders', 'goals', 'relay_notes'];

/**
 * Brings a user into the family of an invite code, with everything of a family that was theirs
 * alone. Coming from a family of several, they leave that one first.
 */
export function joinFamily(db: Database, user: User, code: string) {
  db.transaction(() => {
    const to = familyOfCode(db, code);
    if (to === user.familyId) throw new Refusal(400, '这就是你现在的家');
    const livesAlone = membersOf(db, user.familyId).length === 1;
    const from = livesAlone ? user.familyId : moveOut(db, user);
    mergeLedgers(db, from, to);
    for (const table of FOLLOWING) {
      db.run(`UPDATE OR IGNORE ${table} SET family_id = ? WHERE family_id = ?`, to, from);
    }
    settle(db, user.id, to, 'member');
    db.run('DELETE FROM families WHERE id = ?', from);
  });
}

/** Gives a user a family of their own again; refuses who lives alone. Says what that means. */
export function leaveFamily(db: Database, user: User): { scope_text: string } {
  return db.transaction(() => {
    if (membersOf(db, user.familyId).length === 1) {
      throw new Refusal(400, '家里只有你一个人，不用离开');
    }
    moveOut(db, user);
    return {
      scope_text: '你已经离开：共同的账留在原来的家，你看不到了；私密的账和账户跟着你走。',
    };
  });
}

/** Moves a user with their private things into a new family and gives its id. */
function moveOut(db: Database, user: User): number {
  const from = user.familyId;
  const to = createFamily(db);
  takePrivateLedger(db, user.id, from, to);
  takeReminders(db, user.id, from, to);
  settle(db, user.id, to, 'owner');
  // Who has left knows the old code.
  db.run('UPDATE families SET invite_code = ? WHERE id = ?', newInviteCode(), from);
  // The owner stands first; where there is none any more, whoever has lived there longest.
  const [first, ...others] = membersOf(db, from);
  if (first) db.run("UPDATE users SET role = 'owner' WHERE id = ?", first.user_id);
  if (others.length === 0) bookWaiting(db, from);
  return to;
}

function settle(db: Database, userId: number, familyId: number, role: 'owner' | 'member') {
  db.run(
    'UPDATE users SET family_id = ?, role = ?, joined_family_at = ? WHERE id = ?',
    familyId,
    role,
    wallTime(),
    userId,
  );
}

/** Reminders that a user made for themselves go along; what others wait for stays with them. */
function takeReminders(db: Database, userId: number, from: number, to: number) {
  db.run(
    `UPDATE reminders SET family_id = ?
      WHERE family_id = ? AND type = 'custom' AND user_id = ?
        AND coalesce(assignee_user_id, user_id) = user_id`,
    to,
    from,
    userId,
  );
  db.run(
    "DELETE FROM reminders WHERE family_id = ? AND type <> 'custom' AND assignee_user_id = ?",
    from,
    userId,
  );
  db.run(
    'UPDATE reminders SET assignee_user_id = NULL WHERE family_id = ? AND assignee_user_id = ?',
    from,
    userId,
  );
}
