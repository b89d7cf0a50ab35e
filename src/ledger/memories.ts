import type { PhraseMapping } from '../../contract/ledger';
import { cachedRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';

/** What the assistant has learned of the family's words; works without a connection. */
export const fetchMemories = () => cachedRead('memories', () => request('GET /memories'));

export const lookupMemory = (phrase: string) =>
  request('GET /memories/lookup', { query: { phrase } });

/** Teaches a phrase; it applies from now on. */
export const createMemory = ({
  phrase,
  mapping = {},
}: {
  phrase: string;
  mapping?: PhraseMapping;
}) => request('POST /memories', { body: { phrase, kind: 'phrase_map', mapping } });

/** Notes that the user doesn't want a phrase to be learned, so that the question comes only once. */
export const declineMemory = (phrase: string) =>
  request('POST /memories', { body: { phrase, kind: 'phrase_map', declined: true } });

export const updateMemory = (
  id: number,
  changes: { phrase?: string; mapping?: PhraseMapping | null },
) => request('PUT /memories/:id', { params: { id }, body: changes });

/** From now on the phrase no longer applies. */
export const retireMemory = (id: number) => request('DELETE /memories/:id', { params: { id } });

/** Erases the phrase with everything it was learned from. */
export const purgeMemory = (id: number) =>
  request('DELETE /memories/:id/purge', { params: { id } });
