import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { wallTime } from '../values/clock.ts';
import { createFamily, familyOfCode, membersOf } from './families.ts';

/**
 * Brings a user into the family of an invite code, with everything of a family that was theirs
 * alone. Coming from a family of several, they leave that one first.
 */
export function joinFamily(db: Database, user: User, code: string) {
  db.transaction(() => {
    const to = familyOfCode(db, code);
    if (to === user.familyId) throw new Refusal(400, '这就是你现在的家');
    const from = membersOf(db, user.familyId).length > 1 ? moveOut(db, user) : user.familyId;
    db.run(
      "UPDATE users SET family_id = ?, role = 'member', joined_family_at = ? WHERE id = ?",
      to,
      wallTime(),
      user.id,
    );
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
    return { scope_text: '你已经离开。共同的账留在原来的家，你看不到了；你的私密账还在你这里。' };
  });
}

/** Moves a user with their private things into a new family and gives its id. */
function moveOut(db: Database, user: User): number {
  const to = createFamily(db);
  db.run(
    "UPDATE users SET family_id = ?, role = 'owner', joined_family_at = ? WHERE id = ?",
    to,
    wallTime(),
    user.id,
  );
  const [heir] = membersOf(db, user.familyId);
  if (heir?.role === 'member') db.run("UPDATE users SET role = 'owner' WHERE id = ?", heir.user_id);
  return to;
}
