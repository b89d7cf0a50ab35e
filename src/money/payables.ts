import { request } from '../core/net/client';
import type { ParsedQuery } from '../understand/intent';

export type PayablesAsked = Pick<ParsedQuery, 'from' | 'to' | 'keyword' | 'of' | 'next'>;

/** What has to be paid in some days, soonest first. */
export const fetchPayables = ({ from, to, keyword, of, next }: PayablesAsked) =>
  request('GET /payables', {
    query: { from, to, of, about: keyword, next: next ? '1' : null },
  });
