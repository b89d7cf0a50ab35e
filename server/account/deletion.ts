import { passwordFits } from '../auth/passwords.ts';
import { hashOf, sameUser, tokenOf, type User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { SHORT_MS, startPortion } from '../db/portion.ts';
import { membersOf } from '../family/families.ts';
import { leaveFamily, refuseWhileMoving } from '../family/moving.ts';
import { leaveGroupsForGood } from '../groups/leaving.ts';
import { Refusal } from '../http/refusal.ts';
import { giveReceipt, readReceipt } from '../receipts/receipts.ts';
import { forgetAuthor } from '../reminders/requests.ts';
import type { Services } from '../services.ts';
import { wallTime } from '../values/clock.ts';
import { newInviteCode } from '../values/inviteCode.ts';

const ALL = '整个家的账、账户、提醒和照片，你的记事和备份，还有你的账号。';
const OWN = '你的账号、私密的账、记事和备份。家里共同的账留给家人，记账的人显示为「已注销」。';

/**
 * Takes an account, and all that is its user's alone, out of everybody's reach and gives the receipt.
 * `eraseAccounts` then deletes it, which may take a while.
 */
export async function deleteAccount(services: Services, user: User, password = '') {
  const { db } = services;
  const account = db.get<{ hash: string | null }>(
    'SELECT password_hash AS hash FROM users WHERE id = ?',
    user.id,
  );
  if (account?.hash && !(await passwordFits(password, account.hash))) {
    throw new Refusal(400, '密码不对，账号还在');
  }
  return db.whenFree(() => db.transaction(() => leaveForGood(db, user)));
}

function leaveForGood(db: Database, caller: User) {
  const user = sameUser({ db }, caller);
  if (!user) throw new Refusal(401, '登录已过期，请重新登录');
  const [owner, ...others] = membersOf(db, user.familyId);
  const isAlone = others.length === 0;
  if (!isAlone && owner?.user_id === user.id) {
    throw new Refusal(400, '你是户主，家里还有别人。先离开这个家，再注销账号');
  }
  // Else the receipt would leave out what is still on its way.
  refuseWhileMoving(db, user);
  const number = giveReceipt(db, isAlone ? ALL : OWN, countOwn(db, user, isAlone));
  db.run(
    `UPDATE receipts SET token_hash = (SELECT token_hash FROM sessions WHERE id = ?)
      WHERE number = ?`,
    user.sessionId,
    number,
  );
  // What is the user's alone comes along into a family that nobody else is in.
  if (!isAlone) leaveFamily(db, user);
  closeAccount(db, user);
  // In most families that is all; `eraseAccounts` takes it up again.
  const isOver = startPortion(SHORT_MS);
  for (const _ of forgetAuthor(db, user.id)) if (isOver()) break;
  return { receipt_id: number, ...readReceipt(db, number) };
}

/** How many things of each kind go with an account. */
function countOwn(db: Database, user: User, isAlone: boolean): Record<string, number> {
  const { id, familyId: family_id } = user;
  const count = (sql: string) =>
    db.get<{ count: number }>(`SELECT count(*) AS count FROM ${sql}`, { id, family_id })?.count ??
    0;
  const own = `family_id = :family_id AND ${isAlone ? 'TRUE' : "visibility = 'private' AND user_id = :id"}`;
  return {
    records: count(`records WHERE ${own}`),
    notes: count('notes WHERE user_id = :id'),
    attachments: count(`records CROSS JOIN record_photos ON record_id = records.id WHERE ${own}`),
  };
}

/** Leaves nothing of an account by which anybody could use or find it. */
function closeAccount(db: Database, { id }: User) {
  leaveGroupsForGood(db, id);
  db.run('DELETE FROM sessions WHERE user_id = ?', id);
  db.run(
    `UPDATE users SET username = 'deleted-' || id, nickname = '已注销', password_hash = NULL,
                      wechat_id = NULL, first_word_at = NULL, deleted_at = ?
      WHERE id = ?`,
    wallTime(),
    id,
  );
  db.run(
    'UPDATE families SET invite_code = ? WHERE id = (SELECT family_id FROM users WHERE id = ?)',
    newInviteCode(),
    id,
  );
}

/** The receipt of an account that this login has deleted, for a phone that the first answer never reached. */
export function receiptOfLogin(services: Services, authorization: string | undefined) {
  const token = tokenOf(authorization);
  if (!token) return undefined;
  const receipt = services.db.get<{ number: string }>(
    'SELECT number FROM receipts WHERE token_hash = ?',
    hashOf(services, token),
  );
  return receipt && { receipt_id: receipt.number, ...readReceipt(services.db, receipt.number) };
}
