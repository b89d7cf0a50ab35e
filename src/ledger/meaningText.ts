import type { LearnedPhrase } from '../../contract/ledger';
import { serverText } from '../i18n/serverText';
import { categoryText } from './categoryText';

/** What a phrase is taken for, in the language in force; the server tells its type and its category. */
export const meaningText = ({ meaning }: Pick<LearnedPhrase, 'meaning'>) =>
  meaning
    .split(' · ')
    .map((part) => categoryText(serverText(part)))
    .join(' · ');
