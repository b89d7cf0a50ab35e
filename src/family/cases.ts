/*
 * Turns each step in the life of a family case into one request, from creating and listing it to
 * accepting, finishing, handing back, cancelling or assigning it.
 */
import type { CaseCard, NewCase } from '../../contract/cases';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';

export const listCases = async (status: 'live' | 'closed') =>
  (await request('GET /cases', { query: { status } })).cards;

export const getCase = (id: CaseCard['id']) => request('GET /cases/:id', { params: { id } });

/**
 * The arrow looks up sendCase only when called. Exporting sendCase directly from here would read
 * the constant before it is set and throw as the module loads.
 */
export const createCase = (card: NewCase) => sendCase(card);
const sendCase = createSendOnce('POST /cases');

export const acceptCase = (id: CaseCard['id']) =>
  request('POST /cases/:id/accept', { params: { id } });
export const progressCase = (id: CaseCard['id']) =>
  request('POST /cases/:id/progress', { params: { id }, body: {} });
export const doneCase = (id: CaseCard['id'], receipt_text: string) =>
  request('POST /cases/:id/done', { params: { id }, body: { receipt_text } });
/** Hands it back, for anybody to take. */
export const declineCase = (id: CaseCard['id']) =>
  request('POST /cases/:id/decline', { params: { id }, body: {} });
export const cancelCase = (id: CaseCard['id']) =>
  request('POST /cases/:id/cancel', { params: { id }, body: {} });
export const assignCase = (id: CaseCard['id'], user_id: number) =>
  request('POST /cases/:id/assign', { params: { id }, body: { user_id } });
