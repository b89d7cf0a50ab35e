import type { Replies } from '../../contract/replies';
import { cachedRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';
import { queryOf } from '../core/net/query';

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
  /** The newest first. */
  cards: MemoryCard[];
  /** How many there are in all. */
  total: number;
  /** How many of these are about the user alone. */
  mine: number;
}

const CARDS_PER_PAGE = 100;

/**
 * The newest of what she remembers, of the user alone, of the family, or of both; the first page works
 * without a connection.
 */
export async function listMemoryCards(
  pages: number,
  whose?: 'mine' | 'family',
): Promise<MemoryCardList> {
  const readPage = (page: number) => {
    const query = queryOf({ page, pageSize: CARDS_PER_PAGE, whose });
    return request<Replies['GET /memory/cards']>(`/memory/cards${query}`);
  };
  const [first, ...others] = await Promise.all([
    cachedRead(`memory/cards.${whose ?? 'all'}`, () => readPage(1)),
    ...Array.from({ length: pages - 1 }, (_, index) => readPage(index + 2)),
  ]);
  return { ...first, cards: [first, ...others].flatMap(({ cards }) => cards) };
}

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
  request('PATCH /users/me', { body: { memory_optin: on ? 1 : 0 } });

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
