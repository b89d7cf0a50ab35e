import type { Replies } from '../../contract/replies';
import { cachedRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';

/** Something that the assistant remembers. */
export interface MemoryCard {
  id: number;
  kind: 'event' | 'preference' | 'fact' | 'person' | 'emotion' | (string & {});
  /** May go on with a time. */
  day: string;
  /** How sure she is, from 0 to 100. */
  confidence: number;
  title: string;
  /** The user's own words that it rests on. */
  fragments: string[];
  /** What the user has put right since. */
  corrected?: string;
  /** About the user alone, and not shared by the family. */
  mine: boolean;
}

export interface MemoryCardList {
  /** The newest hundred. */
  cards: MemoryCard[];
  /** How many there are in all. */
  total: number;
}

/** What she remembers of the user and the family; works without a connection. */
export const listMemoryCards = () =>
  cachedRead('memory/cards', () => request<Replies['GET /memory/cards']>('/memory/cards'));

export const deleteMemoryCard = (id: number) =>
  request(`/memory/cards/${encodeURIComponent(id)}`, { method: 'DELETE' });

/** Forgets all that is about the user alone. */
export const forgetAllMemories = () =>
  request<Replies['POST /memory/forget-all']>('/memory/forget-all', {
    method: 'POST',
    body: { confirm: 'DELETE' },
  });

/** Lets her remember new things, or not; what she knows already stays. */
export const setMemoryOptin = (on: boolean) =>
  request('/users/me', { method: 'PATCH', body: { memory_optin: on ? 1 : 0 } });

/** A shop that the family likes or doesn't. */
export interface PlaceMemory {
  shop_name: string;
  shop_city: string | null;
  /** Stars, 1 to 5. */
  rating: number | null;
  /** The user's own words. */
  quote: string | null;
}

/** Has the assistant remember a shop; `ok` false and `warn`, why, when she may not. */
export const savePlaceMemory = (place: PlaceMemory) =>
  request<Replies['POST /memory/place']>('/memory/place', { method: 'POST', body: place });
