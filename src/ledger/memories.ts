import { cachedRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';
import { queryOf } from '../core/net/query';
import type { EntryType } from './records';

/** How a phrase is to be recorded; empty for one that was taught without a meaning. */
interface PhraseMapping {
  intent?: 'record';
  type?: EntryType;
  category_id?: number | null;
}

export interface LearnedPhrase {
  id: number;
  kind: 'phrase_map' | (string & {});
  phrase: string;
  /** In readable words. */
  meaning: string;
  /** How often the phrase was heard. */
  evidenceCount: number;
  mapping?: PhraseMapping | null;
}

export interface MemoryList {
  items: LearnedPhrase[];
  /** How often a phrase must be heard before it applies by itself. */
  threshold: number | null;
}

export interface MemoryLookup {
  exists: boolean;
  /** "active" = it applies. */
  status?: string | null;
  mapping?: PhraseMapping | null;
}

/** What the assistant has learned of the family's words; works without a connection. */
export const fetchMemories = () => cachedRead('memories', () => request<MemoryList>('/memories'));

export const lookupMemory = (phrase: string) =>
  request<MemoryLookup>(`/memories/lookup${queryOf({ phrase })}`);

/** Teaches a phrase; it applies from now on. */
export const createMemory = ({
  phrase,
  mapping = {},
}: {
  phrase: string;
  mapping?: PhraseMapping;
}) => request('/memories', { method: 'POST', body: { phrase, kind: 'phrase_map', mapping } });

/** Notes that the user doesn't want a phrase to be learned, so that the question comes only once. */
export const declineMemory = (phrase: string) =>
  request('/memories', { method: 'POST', body: { phrase, kind: 'phrase_map', declined: true } });

export const updateMemory = (
  id: number,
  changes: { phrase?: string; mapping?: PhraseMapping | null },
) => request(`/memories/${id}`, { method: 'PUT', body: changes });

/** From now on the phrase no longer applies. */
export const retireMemory = (id: number) => request(`/memories/${id}`, { method: 'DELETE' });

/** Erases the phrase with everything it was learned from. */
export const purgeMemory = (id: number) => request(`/memories/${id}/purge`, { method: 'DELETE' });
