import type { Replies } from '../../contract/replies';
import { cachedRead } from '../core/net/cachedRead';
import { inLanguage, request, uploadFile } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';
import type { Entry } from '../i18n/dictionary';
import { t } from '../i18n/i18n';

export interface FamilyMember {
  user_id: number;
  nickname: string | null;
  /** Names the member while there is no nickname. */
  username: string | null;
  role: 'owner' | 'member';
  isSelf: boolean;
  has_photo: boolean;
  /** Another number with each new photo. */
  photo_version: number;
}

/** What a member is called in the app. */
export const memberName = ({ nickname, username }: Pick<FamilyMember, 'nickname' | 'username'>) =>
  nickname || username || '';

export interface FamilyInfo {
  name: string;
  /** That of the signed-in user. */
  role: 'owner' | 'member';
  memberCount: number;
  /** Everybody, the signed-in user included. */
  members: FamilyMember[];
  /** An entry above it waits for another member's word; null = no entry does. */
  largeAmountThreshold: number | null;
  inviteCode: string;
  psyche: { on: 0 | 1 };
  /** A feature is open when its value is true; one that isn't named was never held back. */
  features: Record<string, boolean>;
  /** When a feature that is still closed will open. */
  featureEta: Record<string, { label: string; daysLeft: number }>;
}

/** Whether nobody but the user is in the family, as far as that is known. */
export const isSoloFamily = (
  members: readonly Pick<FamilyMember, 'isSelf'>[],
  memberCount: number | undefined,
) => (members.length > 0 ? members.every(({ isSelf }) => isSelf) : Number(memberCount) < 2);

/** For whoever wants to pass on a word without anybody to receive it. */
export const SOLO_RELAY_TIP: Entry = [
  '家里现在只有你一个人 —— 「跟 TA 说一声」这类话，等 TA 加入后才有人接。先在「我家」把 TA 请进来。',
  "You're the only one at home so far, so nobody can get your message yet. Invite them under “Home” first.",
];

/** What the family is called, also before it has a name. */
export const familyName = ({ name }: Pick<FamilyInfo, 'name'>) => name || t('pg.family.myHome');

export const fetchFamilyMe = () => request<Replies['GET /family/me']>('/family/me');

/** The same for a screen; without a connection as it was read last. */
export const knownFamily = () => cachedRead('family/me', fetchFamilyMe);

/** Brings the user into the family of an invite code, with all that was theirs alone. */
export const joinFamily = (invite_code: string) => sendJoin({ invite_code });
const sendJoin = createSendOnce('/family/join');

/** Gives the user a family of their own again; resolves to the words that say what stays behind. */
export async function leaveFamily(): Promise<string> {
  return inLanguage((await sendLeave({})).scope_text);
}
const sendLeave = createSendOnce<Replies['POST /family/leave']>('/family/leave');

interface FamilySettings {
  name?: string;
  /** Pushes wait from here to `quiet_end`, times such as "22:00"; null for both ends that. */
  quiet_start?: string | null;
  quiet_end?: string | null;
}

export const updateFamilySettings = (settings: FamilySettings) =>
  request('/family/settings', { method: 'PATCH', body: settings });

/** From which amount on an entry waits for another member's word; null = none does. */
export const setThreshold = (large_amount_threshold: number | null) =>
  request('/family/threshold', { method: 'PUT', body: { large_amount_threshold } });

export const setMyNickname = (nickname: string) =>
  request('/users/me', { method: 'PATCH', body: { nickname } });

/** Takes the picture of a JPEG file for the user's own. */
export const uploadMyAvatar = (path: string) =>
  uploadFile('/users/me/avatar', 'file', { path, name: 'avatar.jpg', type: 'image/jpeg' });

export const clearMyAvatar = () => request('/users/me/avatar', { method: 'DELETE' });

/** What the server may send to the user's phones. */
export interface PushPrefs {
  repay: boolean;
  assign: boolean;
  report: boolean;
  partner: boolean;
}

/** Changes those that are given and leaves the others. */
export const setPushPrefs = (prefs: Partial<PushPrefs>) =>
  request('/users/me', { method: 'PATCH', body: { push_prefs: prefs } });
