import type { MemoryCardList, PlaceMemory } from '../../contract/memory';
import { cachedRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';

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
    const query = { page, pageSize: CARDS_PER_PAGE, whose };
    return request('GET /memory/cards', { query });
  };
  const [first, ...others] = await Promise.all([
    cachedRead(`memory/cards.${whose ?? 'all'}`, () => readPage(1)),
    ...Array.from({ length: pages - 1 }, (_, index) => readPage(index + 2)),
  ]);
  return { ...first, cards: [first, ...others].flatMap(({ cards }) => cards) };
}

export const deleteMemoryCard = (id: number) =>
  request('DELETE /memory/cards/:id', { params: { id } });

/** Forgets all that is about the user alone. */
export const forgetAllMemories = () =>
  request('POST /memory/forget-all', {
    body: { confirm: 'DELETE' },
  });

/** Lets her remember new things, or not; what she knows already stays. */
export const setMemoryOptin = (on: boolean) =>
  request('PATCH /users/me', { body: { memory_optin: on ? 1 : 0 } });

/** Has the assistant remember a shop; `ok` false and `warn`, why, when she may not. */
export const savePlaceMemory = (place: PlaceMemory) =>
  request('POST /memory/place', { body: place });
