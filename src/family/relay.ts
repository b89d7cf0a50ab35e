import { request } from '../core/net/client';

/** A note that one member leaves for another, or for everybody. */
export interface RelayMessage {
  id: number;
  text: string;
  /** Only a "confirmed" one has been delivered. */
  status: 'pending' | 'confirmed' | 'ignored';
  fromUserId: number;
  /** Null addresses everybody. */
  toUserId: number | null;
  ackAt: string | null;
}

/** Tells the author that the note was read. */
export const ackRelay = (id: number) => request(`/relay/${id}/ack`, { method: 'POST' });
