import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';
import { queryOf } from '../core/net/query';
import type { ParsedQuery } from '../understand/intent';

/** Something that the user has to pay. */
export interface Payable {
  kind: 'reminder' | 'recurring' | 'card' | 'installment' | 'debt';
  /** Among those of its kind. */
  id: number;
  title: string;
  /** Null: no day was set. */
  day: string | null;
  /** Null: nobody has said how much. */
  amount: number | null;
}

export type PayablesAsked = Pick<ParsedQuery, 'from' | 'to' | 'keyword' | 'of' | 'next'>;

/** What has to be paid in some days, soonest first. */
export const fetchPayables = ({ from, to, keyword, of, next }: PayablesAsked) =>
  request<Replies['GET /payables']>(
    `/payables${queryOf({ from, to, of, about: keyword, next: next ? 1 : null })}`,
  );
