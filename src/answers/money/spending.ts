import type { ParsedQuery } from '../../understand/intent';

/** What each answer about the spending of some days is made from. */
export interface SpendingProps {
  query: Pick<ParsedQuery, 'from' | 'to' | 'keyword'>;
  onUnauthorized: () => void;
}
