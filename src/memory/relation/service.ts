import type { Replies } from '../../../contract/replies';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';

/** What the user and the assistant have agreed on. */
export interface RelationProfile {
  /** What she calls the user; empty when nothing is agreed, as is the next. */
  selfCall: string;
  /** What the user calls her. */
  partnerCall: string;
  /** What she must not do. */
  bottoms: string[];
  /** What she must not speak of. */
  taboos: string[];
  style: {
    /** How long her replies are; anything but "short" is normal. */
    len: 'short' | 'normal' | (string & {});
    catchphrase: string;
  };
  updated_at?: string;
}

export interface RelationOverview {
  profile: RelationProfile;
  trust: { level: 'up' | 'steady' | 'careful' | (string & {}); text: string };
  /** The mood that she senses. */
  mood: { text: string };
  /** How many memories she is that sure of. */
  memory: { certain: number; likely: number; unsure: number };
}

const readOverview = () => request<Replies['GET /relation/overview']>('/relation/overview');

/** How the two stand; works without a connection. */
export const fetchRelationOverview = () => cachedRead('relation/overview', readOverview);

/** The profile as the server has it now, never a copy that was kept. */
export const fetchNewestProfile = async (): Promise<RelationProfile> =>
  (await readOverview()).profile;

/** Replaces the whole profile. */
export const saveRelationProfile = ({
  selfCall,
  partnerCall,
  bottoms,
  taboos,
  style,
}: RelationProfile) =>
  request('/relation/profile', {
    method: 'PUT',
    body: {
      self_call: selfCall.trim(),
      partner_call: partnerCall.trim(),
      bottoms,
      taboos,
      style: { ...style, catchphrase: style.catchphrase.trim() },
    },
  });
