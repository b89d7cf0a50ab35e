import type { NewRelay, RelayMessage } from '../../contract/people';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';

export const fetchRelay = async () => (await request('GET /relay')).items;

/** Keeps a note as a draft, for everybody unless it names a member. */
export const createRelay = (note: NewRelay) => sendDraft(note);
const sendDraft = createSendOnce('POST /relay');

/** Delivers a draft, or keeps it back. */
export const updateRelay = (id: number, status: 'confirmed' | 'ignored') =>
  request('PUT /relay/:id', { params: { id }, body: { status } });

/** Tells the author that the note was read. */
export const ackRelay = (id: number) => request('POST /relay/:id/ack', { params: { id } });

/** Whether somebody else has delivered a note to a user. */
export const isFor = ({ status, fromUserId, toUserId }: RelayMessage, userId: number) =>
  status === 'confirmed' && fromUserId !== userId && (toUserId ?? userId) === userId;

/** The notes that wait for a user's word that they were read; of nobody's in particular while the user isn't known. */
export const incomingRelay = (notes: readonly RelayMessage[], userId: number | null) =>
  notes.filter(
    (note) => !note.ackAt && (userId === null ? note.status === 'confirmed' : isFor(note, userId)),
  );
