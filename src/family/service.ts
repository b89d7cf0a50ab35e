import { request } from '../core/net/client';
import type { Entry } from '../i18n/dictionary';

export interface FamilyMember {
  user_id: number;
  nickname: string | null;
  /** Names the member while there is no nickname. */
  username: string | null;
  role: 'owner' | 'member';
  isSelf: boolean;
  has_photo: boolean;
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

export const fetchFamilyMe = () => request<FamilyInfo>('/family/me');
