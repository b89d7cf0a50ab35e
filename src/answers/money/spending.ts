import type { ParsedQuery } from '../../understand/intent';

/** What each answer about the spending of some days is made from. */
export interface SpendingProps {
  query: Pick<ParsedQuery, 'from' | 'to' | 'keyword' | 'who' | 'type' | 'scope' | 'net'>;
  onUnauthorized: () => void;
}

/** What the server is asked for: whose money it was comes first. */
export const askedAbout = ({ who, keyword }: SpendingProps['query'], thing = keyword): string =>
  [who, thing?.trim()].filter(Boolean).join('、');
