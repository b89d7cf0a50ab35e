import type { InboxItem, InboxTab, NewCase } from '../../contract/cases';
import { request } from '../core/net/client';
import { createSendOnce } from '../core/net/sendOnce';

export const listInbox = (tab: InboxTab) => request('GET /inbox', { query: { status: tab } });

export const getInbox = (id: InboxItem['id']) => request('GET /inbox/:id', { params: { id } });

export const createInbox = (text: string) => sendSentence({ text });
const sendSentence = createSendOnce('POST /inbox');

/** Makes a thing to do of a sentence. */
export const confirmInbox = (id: InboxItem['id'], card: NewCase) =>
  request('POST /inbox/:id/confirm', { params: { id }, body: card });

/** Lets a sentence go; it can still be read. */
export const cancelInbox = (id: InboxItem['id']) =>
  request('POST /inbox/:id/cancel', { params: { id } });
