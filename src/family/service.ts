import { request } from '../core/net/client';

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

export const fetchFamilyMe = () => request<FamilyInfo>('/family/me');
