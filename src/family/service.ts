import type { FamilyInfo, FamilyMember, FamilySettings, PushPrefs } from '../../contract/people';
import { cachedRead, forgetReads } from '../core/net/cachedRead';
import { inLanguage, request, uploadFile } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';
import { loadUid } from '../core/net/session';
import type { Entry } from '../i18n/dictionary';
import { t } from '../i18n/i18n';

/** What a member is called in the app. */
export const memberName = ({ nickname, username }: Pick<FamilyMember, 'nickname' | 'username'>) =>
  nickname || username || '';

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

export const fetchFamilyMe = () => request('GET /family/me');

/** The same for a screen; without a connection as it was read last. */
export const knownFamily = () => cachedRead('family/me', fetchFamilyMe);

/** Brings the user into the family of an invite code, with all that was theirs alone. */
export const joinFamily = (invite_code: string) => forgetHome(sendJoin({ invite_code }));
const sendJoin = createSendOnce('POST /family/join');

/** Gives the user a family of their own again; resolves to the words that say what stays behind. */
export async function leaveFamily(): Promise<string> {
  return inLanguage((await forgetHome(sendLeave({}))).scope_text);
}
const sendLeave = createSendOnce('POST /family/leave');

/** Whoever has moved sees nothing any more of how it was before, also without a connection. */
async function forgetHome<Reply>(moving: Promise<Reply>): Promise<Reply> {
  const reply = await moving;
  await forgetReads(await loadUid());
  return reply;
}

export const updateFamilySettings = (settings: FamilySettings) =>
  request('PATCH /family/settings', { body: settings });

/** From which amount on an entry waits for another member's word; null = none does. */
export const setThreshold = (large_amount_threshold: number | null) =>
  request('PUT /family/threshold', { body: { large_amount_threshold } });

export const setMyNickname = (nickname: string) =>
  request('PATCH /users/me', { body: { nickname } });

/** Takes the picture of a JPEG file for the user's own. */
export const uploadMyAvatar = (path: string) =>
  uploadFile('POST /users/me/avatar', 'file', { path, name: 'avatar.jpg', type: 'image/jpeg' });

export const clearMyAvatar = () => request('DELETE /users/me/avatar');

/** Changes those that are given and leaves the others. */
export const setPushPrefs = (prefs: Partial<PushPrefs>) =>
  request('PATCH /users/me', { body: { push_prefs: prefs } });
