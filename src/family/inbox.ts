import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';
import type { NewCase } from './cases';

/** A sentence that is kept as it was said until somebody decides what it is. */
export interface InboxItem {
  id: number;
  /** Only one that is "needs_confirm" can be decided on. */
  status: string;
  created_at: string;
  raw_text: string;
  user_name: string | null;
}

export interface InboxEvent {
  id: number;
  created_at: string;
  actor_name: string | null;
  event: string;
}

export type InboxTab = 'pending' | 'done' | 'cancelled';

export const listInbox = (tab: InboxTab) => request<Replies['GET /inbox']>(`/inbox?status=${tab}`);

export const getInbox = (id: InboxItem['id']) => request<Replies['GET /inbox/:id']>(`/inbox/${id}`);

export const createInbox = (text: string) => sendSentence({ text, source: 'app' });
const sendSentence = createSendOnce('/inbox');

/** Makes a thing to do of a sentence. */
export const confirmInbox = (id: InboxItem['id'], card: NewCase) =>
  request(`/inbox/${id}/confirm`, { method: 'POST', body: card });

/** Lets a sentence go; it can still be read. */
export const cancelInbox = (id: InboxItem['id']) =>
  request(`/inbox/${id}/cancel`, { method: 'POST', body: {} });
