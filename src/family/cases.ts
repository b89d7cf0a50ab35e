import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';

/** A thing that somebody in the family has to get done. */
export interface CaseCard {
  id: number;
  /** "declined" is one that was handed back; anybody can take it, as they can an open one. */
  status: 'open' | 'accepted' | 'doing' | 'declined' | 'done' | 'cancelled';
  title: string;
  detail: string | null;
  next_step: string | null;
  /** A day, or a day with a time: "2026-11-02 09:00". */
  due_at: string | null;
  /** The money involved, in yuan. */
  amount: number | null;
  assignee_user_id: number | null;
  assignee_name: string | null;
  created_by_name: string | null;
  /** How it ended. */
  receipt_text: string | null;
}

export interface CaseEvent {
  id: number;
  created_at: string;
  user_name: string | null;
  action: string;
  note: string | null;
}

/** What somebody says of a new thing to do. */
export interface NewCase {
  title: string;
  next_step?: string;
  due_at?: string;
  amount?: number;
  /** Left out or null, nobody is on it yet. */
  assignee_user_id?: number | null;
}

export const listCases = async (status: 'live' | 'closed') =>
  (await request<Replies['GET /cases']>(`/cases?status=${status}`)).cards;

export const getCase = (id: CaseCard['id']) => request<Replies['GET /cases/:id']>(`/cases/${id}`);

export const createCase = (card: NewCase) => sendCase(card);
const sendCase = createSendOnce('/cases');

const post = (id: CaseCard['id'], step: string, body?: object) =>
  request(`/cases/${id}/${step}`, { method: 'POST', body });

export const acceptCase = (id: CaseCard['id']) => post(id, 'accept');
export const progressCase = (id: CaseCard['id']) => post(id, 'progress', {});
export const doneCase = (id: CaseCard['id'], receipt_text: string) =>
  post(id, 'done', { receipt_text });
/** Hands it back, for anybody to take. */
export const declineCase = (id: CaseCard['id']) => post(id, 'decline', {});
export const cancelCase = (id: CaseCard['id']) => post(id, 'cancel', {});
export const assignCase = (id: CaseCard['id'], user_id: number) => post(id, 'assign', { user_id });
