import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';

/** A note that one member leaves for another, or for everybody. */
export interface RelayMessage {
  id: number;
  text: string;
  /** A draft, delivered, or kept back by its author. */
  status: 'pending' | 'confirmed' | 'ignored';
  fromUserId: number;
  /** Null addresses everybody. */
  toUserId: number | null;
  ackAt: string | null;
  createdAt: string;
}

export const fetchRelay = async () => (await request<Replies['GET /relay']>('/relay')).items;

/** Keeps a note as a draft, for everybody unless it names a member. */
export const createRelay = (note: {
  text: string;
  toUserId?: number;
  /** A draft that was kept under the same key before is replaced. */
  client_key?: string;
}) => sendDraft(note);
const sendDraft = createSendOnce('/relay');

/** Delivers a draft, or keeps it back. */
export const updateRelay = (id: number, status: 'confirmed' | 'ignored') =>
  request(`/relay/${id}`, { method: 'PUT', body: { status } });

/** Tells the author that the note was read. */
export const ackRelay = (id: number) =>
  request<Replies['POST /relay/:id/ack']>(`/relay/${id}/ack`, { method: 'POST' });

/** Whether somebody else has delivered a note to a user. */
export const isFor = ({ status, fromUserId, toUserId }: RelayMessage, userId: number) =>
  status === 'confirmed' && fromUserId !== userId && (toUserId ?? userId) === userId;

/** The notes that wait for a user's word that they were read; of nobody's in particular while the user isn't known. */
export const incomingRelay = (notes: readonly RelayMessage[], userId: number | null) =>
  notes.filter(
    (note) => !note.ackAt && (userId === null ? note.status === 'confirmed' : isFor(note, userId)),
  );
