import { request } from '../core/net/client';

/** Something that the assistant says on her own. */
export interface ProactiveItem {
  id: number;
  body: string;
}

export const fetchProactiveLatest = () =>
  request<{ item: ProactiveItem | null }>('/proactive/latest');

export const setProactiveOutcome = (id: number, outcome: 'accepted' | 'rejected') =>
  request(`/proactive/${id}/outcome`, { method: 'POST', body: { outcome } });
