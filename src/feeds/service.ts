import type { MarketQuote } from '../../contract/assistant';
import { request } from '../core/net/client';

export const fetchQuote = (symbol: string) =>
  request('GET /market/quote', { query: { symbol } }) as Promise<MarketQuote>;

/** The latest news of a topic. */
export const fetchDigest = (topic: string, days = 3, limit = 5) =>
  request('GET /interest/digest', { query: { topic, days, limit } });

/** Has the server look for news; "ready" means that they can be read now. */
export const requestDigest = (topic: 'tech' | 'finance') =>
  request('POST /interest/request', {
    body: { topic },
  });
