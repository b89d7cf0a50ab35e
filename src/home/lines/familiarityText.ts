import { t } from '../../i18n/i18n';

/** How well the mascot knows this home, from a familiarity between 0 and 1. */
export function familiarityText(familiarity = 0): string {
  return familiarity > 0 ? `${t('fam.familiar')} ${Math.round(familiarity * 100)}%` : t('fam.new');
}
