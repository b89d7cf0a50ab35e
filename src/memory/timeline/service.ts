import type { Replies } from '../../../contract/replies';
import { cachedRead } from '../../core/net/cachedRead';
import { request } from '../../core/net/client';
import { queryOf } from '../../core/net/query';

/** What the assistant remembers of a stretch of days. */
export interface MemoryTimeline {
  from: string;
  to: string;
  /** Every day of it, the oldest first. */
  days: TimelineDay[];
  summary: TimelineSummary;
  /** Her last words on it. */
  note: string;
}

export interface TimelineSummary {
  /** Days that have left something, and days that haven't. */
  active_days: number;
  silent_days: number;
  cards: number;
  fragments: number;
}

export interface TimelineDay {
  day: string;
  /** It has left nothing. */
  silent: boolean;
  /** How vividly it is remembered, from 0 to 1. */
  intensity: number;
  cards: TimelineCard[];
  /** What is left of memories that fade. */
  fragments: TimelineFragment[];
}

export interface TimelineCard {
  id: number;
  kind: string;
  title: string;
  /** The title goes on. */
  cut: boolean;
}

export interface TimelineFragment {
  id: number;
  kind: string;
  gist: string;
  /** From 1 down to 0; below 0.5 it has faded. */
  decayed: number;
}

/** What she remembers of some days, of the last 30 when none are named; works without a connection. */
export const fetchTimeline = (from?: string, to?: string) =>
  cachedRead(
    `timeline.${from || 'default'}.${to || 'default'}`,
    () => request<Replies['GET /timeline']>(`/timeline${queryOf({ from, to })}`),
    from || to ? '' : undefined,
  );
