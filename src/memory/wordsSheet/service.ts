import type { Replies } from '../../../contract/replies';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';

/** A word that the assistant has noted of the user. */
export interface ProfileTag {
  id: number;
  tag: string;
  kind: 'life' | 'finance' | 'emotion' | 'relation' | 'vocab' | (string & {});
  /** When it was last said; begins with the day and may be empty. */
  last_at: string;
  /** Anything but these two is a settled one. */
  status: 'pending' | 'expired' | (string & {});
}

export interface ProfileTags {
  tags: ProfileTag[];
  /** Whether she notes new ones. */
  optin: 0 | 1;
}

/** The words noted of the user; works without a connection. */
export const listProfileTags = () =>
  cachedRead('profile/tags', () => request<Replies['GET /profile/tags']>('/profile/tags'));

export const deleteProfileTag = (id: number) =>
  request(`/profile/tags/${encodeURIComponent(id)}`, { method: 'DELETE' });

export const setProfileOptin = (on: boolean) =>
  request('/profile/optin', { method: 'POST', body: { on: on ? 1 : 0 } });
