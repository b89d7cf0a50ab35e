import type { ParsedQuery } from '../../../contract/intent';
import { t } from '../../i18n/i18n';

/** What each answer about the spending of some days is made from. */
export interface SpendingProps {
  query: Pick<ParsedQuery, 'from' | 'to' | 'keyword' | 'who' | 'type' | 'scope' | 'net'>;
  onUnauthorized: () => void;
}

/** The book that an answer is from, as its user calls it. */
export const bookText = ({ scope }: SpendingProps['query']) =>
  t(scope === 'shop' ? 'rec.bookShop' : 'rec.bookHome');

/** What the server is asked for: whose money it was comes first. */
export const askedAbout = ({ who, keyword }: SpendingProps['query'], thing = keyword): string =>
  [who, thing?.trim()].filter(Boolean).join('、');
