import { fill, t } from '../i18n/i18n';

/** What the texts of a month take: its year, and its number without a zero before it. */
export const monthParts = (ym: string) => ({ y: ym.slice(0, 4), m: Number(ym.slice(5)) });

export const monthLabel = (ym: string) => fill(t('pg.stats.monthLabel'), monthParts(ym));
