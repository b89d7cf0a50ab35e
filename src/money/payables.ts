import type { ParsedQuery } from '../../contract/intent';
import { request } from '../core/net/client';

export type PayablesAsked = Pick<ParsedQuery, 'from' | 'to' | 'keyword' | 'of' | 'next'>;

/** What has to be paid in some days, soonest first. */
export const fetchPayables = ({ from, to, keyword, of, next }: PayablesAsked) =>
  request('GET /payables', {
    query: { from, to, of, about: keyword, next: next ? '1' : null },
  });
