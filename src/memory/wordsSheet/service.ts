import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';

/** The words noted of the user; works without a connection. */
export const listProfileTags = () => cachedRead('profile/tags', () => request('GET /profile/tags'));

export const deleteProfileTag = (id: number) =>
  request('DELETE /profile/tags/:id', { params: { id } });

export const setProfileOptin = (on: boolean) =>
  request('POST /profile/optin', { body: { on: on ? 1 : 0 } });
