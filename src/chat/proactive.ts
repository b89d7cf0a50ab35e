import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';

/** Something that the assistant says on her own. */
export interface ProactiveItem {
  id: number;
  body: string;
}

export interface ProactiveState {
  /** She may speak first. */
  optin: 1 | 0;
  /** When she is silent, as "HH:MM". */
  quiet: { start: string; end: string };
  recent: { id: number; status: string; sent_at: string | null }[];
}

export const fetchProactiveLatest = () =>
  request<Replies['GET /proactive/latest']>('/proactive/latest');

export const fetchProactiveState = () => request<ProactiveState>('/proactive/state');

/** Gives what the server has now. */
export const setProactiveOptin = (on: boolean) =>
  request<Replies['POST /proactive/optin']>('/proactive/optin', {
    method: 'POST',
    body: { on: on ? 1 : 0 },
  });

export const setProactiveOutcome = (id: number, outcome: 'accepted' | 'rejected') =>
  request(`/proactive/${id}/outcome`, { method: 'POST', body: { outcome } });
