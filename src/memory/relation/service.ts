import type { RelationProfile } from '../../../contract/memory';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';

const readOverview = () => request('GET /relation/overview');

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
  request('PUT /relation/profile', {
    body: {
      self_call: selfCall.trim(),
      partner_call: partnerCall.trim(),
      bottoms,
      taboos,
      style: { ...style, catchphrase: style.catchphrase.trim() },
    },
  });
