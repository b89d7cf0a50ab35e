import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';
import { queryOf } from '../core/net/query';

/** Of figures that a source doesn't know there is null. */
export interface MarketQuote {
  /** The server has no figures now, and the rest is missing. */
  unavailable?: boolean;
  name: string;
  unit: string;
  price: number | null;
  change: number | null;
  change_pct: number | null;
  high: number | null;
  low: number | null;
  prev_close: number | null;
  source: string;
  date: string;
  time: string;
  /** Several prices in place of one, with the time that they have in common. */
  items?: IndexQuote[];
  as_of?: string;
}

export interface IndexQuote {
  code: string;
  name: string;
  price: number | null;
  change?: number | null;
  change_pct?: number | null;
}

export const fetchQuote = (symbol: string) =>
  request<MarketQuote>(`/market/quote${queryOf({ symbol })}`);

export interface DigestItem {
  url: string;
  title: string;
  summary: string;
  source: string;
}

export interface InterestDigest {
  items: DigestItem[];
  as_of: string;
}

/** The latest news of a topic. */
export const fetchDigest = (topic: string, days = 3, limit = 5) =>
  request<InterestDigest>(`/interest/digest${queryOf({ topic, days, limit })}`);

/** Has the server look for news; "ready" means that they can be read now. */
export const requestDigest = (topic: 'tech' | 'finance') =>
  request<Replies['POST /interest/request']>('/interest/request', {
    method: 'POST',
    body: { topic },
  });
