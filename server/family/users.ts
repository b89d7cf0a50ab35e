/*
 * Keeps what belongs to a single user: nickname, preferences, picture and whether the welcome was
 * seen. The functions work on the user id they are given and don't ask whose request it is, so
 * callers must pass the right one. Only avatarOf looks at the family as well, because it shows one
 * member's picture to another.
 */
import type { PushPrefs } from '../../contract/people.ts';
import type { Database } from '../db/database.ts';
import { replaceRow } from '../db/rows.ts';
import type { Image } from '../http/images.ts';
import { Refusal } from '../http/refusal.ts';
import { PUSH_PREFS } from '../push/push.ts';

interface Profile {
  nickname?: string;
  memory_optin?: 0 | 1;
  push_prefs?: Partial<PushPrefs>;
}

/** Changes what is given of a user's own settings and leaves the rest. */
export function updateProfile(db: Database, userId: number, profile: Profile) {
  // A missing name stays undefined and passes; only one that was given and is blank is refused.
  const nickname = profile.nickname?.trim();
  if (nickname === '') throw new Refusal(400, '名字不能空着');
  // Null keeps the old value, while a 0 for memory_optin is written, as coalesce skips nothing but
  // null. The push settings are merged key by key: {"repay":true,"assign":true} patched with
  // {"assign":false} gives {"repay":true,"assign":false}.
  db.run(
    `UPDATE users SET nickname = coalesce(:nickname, nickname),
                      memory_optin = coalesce(:memory_optin, memory_optin),
                      push_prefs = json_patch(push_prefs, :push_prefs)
      WHERE id = :user_id`,
    {
      nickname: nickname ?? null,
      memory_optin: profile.memory_optin ?? null,
      push_prefs: JSON.stringify(profile.push_prefs ?? {}, PUSH_PREFS),
      user_id: userId,
    },
  );
}

/** What the home summary tells a user of their own settings. */
export function preferencesOf(db: Database, userId: number) {
  const me = db.get<{ memory_optin: 0 | 1; push_prefs: string }>(
    'SELECT memory_optin, push_prefs FROM users WHERE id = ?',
    userId,
  );
  if (!me) throw new Error(`There is no user ${userId}`);
  return { ...me, push_prefs: JSON.parse(me.push_prefs) as PushPrefs };
}

export function setAvatar(db: Database, userId: number, { type, content }: Image) {
  // The version is the time in milliseconds, so it changes along with the picture.
  replaceRow(db, 'avatars', { user_id: userId, type, content, version: Date.now() });
}

export function removeAvatar(db: Database, userId: number) {
  db.run('DELETE FROM avatars WHERE user_id = ?', userId);
}

export function hasSeenWelcome(db: Database, userId: number): boolean {
  // The condition is part of the query: no row comes back for a flag of 0, nor for an unknown
  // user.
  return Boolean(db.get('SELECT 1 FROM users WHERE id = ? AND welcome_seen', userId));
}

export function setWelcomeSeen(db: Database, userId: number, seen: boolean) {
  db.run('UPDATE users SET welcome_seen = ? WHERE id = ?', seen ? 1 : 0, userId);
}

/** The picture of a member of the family; refuses when there is none. */
export function avatarOf(db: Database, familyId: number, userId: number): Image {
  // The join asks for the family the user lives in now, so a picture is out of reach for the old
  // home once its owner has moved. Strangers and members without a picture get the same 404.
  const avatar = db.get<{ type: string; content: Uint8Array }>(
    `SELECT type, content FROM avatars JOIN users ON users.id = user_id
      WHERE user_id = ? AND family_id = ?`,
    userId,
    familyId,
  );
  if (!avatar) throw new Refusal(404, 'TA 还没有头像');
  return { type: avatar.type, content: Buffer.from(avatar.content) };
}
