import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertRow, updateRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { seedCategories } from '../ledger/seeds.ts';
import { toCents, toYuan } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';
import { newInviteCode, readInviteCode } from '../values/inviteCode.ts';
import { featuresOf } from './features.ts';

/** A new family with its categories, still without members. */
export function createFamily(db: Database): number {
  const id = insertRow(db, 'families', { invite_code: newInviteCode(), created_at: wallTime() });
  seedCategories(db, id);
  return id;
}

/** The family that an invite code opens; refuses an unknown code. */
export function familyOfCode(db: Database, typed: string): number {
  const code = readInviteCode(typed);
  const family = db.get<{ id: number }>('SELECT id FROM families WHERE invite_code = ?', code);
  if (!family) throw new Refusal(400, '邀请码不对，请再核对一下');
  return family.id;
}

export interface Member {
  user_id: number;
  nickname: string;
  username: string;
  role: 'owner' | 'member';
  has_photo: boolean;
  /** Another number with each new photo, by which phones notice it; 0 without one. */
  photo_version: number;
}

/** The people of a family, the owner first, then in the order in which they came. */
export function membersOf(db: Database, familyId: number): Member[] {
  return db
    .all<Omit<Member, 'has_photo'>>(
      `SELECT id AS user_id, nickname, username, role, coalesce(version, 0) AS photo_version
         FROM users LEFT JOIN avatars ON avatars.user_id = users.id
        WHERE family_id = ?
        ORDER BY role = 'owner' DESC, joined_family_at, id`,
      familyId,
    )
    .map((member) => ({ ...member, has_photo: member.photo_version > 0 }));
}

export function isMember(db: Database, familyId: number, userId: number): boolean {
  return Boolean(db.get('SELECT 1 FROM users WHERE id = ? AND family_id = ?', userId, familyId));
}

/** Refuses the id of anybody else. */
export function requireMember(db: Database, familyId: number, userId: number) {
  if (!isMember(db, familyId, userId)) throw new Refusal(404, '家里没有这个人');
}

/** The family as one of its members sees it. */
export function familyFor(db: Database, user: User) {
  const family = db.get<{
    name: string | null;
    inviteCode: string;
    threshold: number | null;
    psyche: 0 | 1;
  }>(
    `SELECT name, invite_code AS inviteCode, large_amount_threshold AS threshold, psyche
       FROM families WHERE id = ?`,
    user.familyId,
  );
  if (!family) throw new Refusal(404, '没有这个家');
  const members = membersOf(db, user.familyId).map((member) => ({
    ...member,
    isSelf: member.user_id === user.id,
  }));
  return {
    name: family.name ?? '',
    role: members.find((member) => member.isSelf)?.role ?? 'member',
    memberCount: members.length,
    largeAmountThreshold: family.threshold === null ? null : toYuan(family.threshold),
    inviteCode: family.inviteCode,
    psyche: { on: family.psyche },
    members,
    ...featuresOf(db, user.familyId),
  };
}

/** Refuses the call to everyone but the family's owner. */
export function requireOwner(db: Database, user: User) {
  if (!db.get("SELECT 1 FROM users WHERE id = ? AND role = 'owner'", user.id)) {
    throw new Refusal(403, '只有管规则的人能改');
  }
}

export function renameFamily(db: Database, familyId: number, name: string) {
  if (!name.trim()) throw new Refusal(400, '家的名字不能空着');
  db.run('UPDATE families SET name = ? WHERE id = ?', name.trim(), familyId);
}

/** Holds pushes back between two times of the day; null for both ends that. */
export function setQuietHours(
  db: Database,
  familyId: number,
  start: string | null,
  end: string | null,
) {
  if ((start === null) !== (end === null)) throw new Refusal(400, '安静时段要有开始和结束');
  updateRow(db, 'families', familyId, { quiet_start: start, quiet_end: end });
}

/** Entries above this many yuan wait for another member; null ends that. */
export function setThreshold(db: Database, familyId: number, yuan: number | null) {
  db.run(
    'UPDATE families SET large_amount_threshold = ? WHERE id = ?',
    yuan === null ? null : toCents(yuan),
    familyId,
  );
}
