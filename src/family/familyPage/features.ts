import type { FamilyInfo } from '../../../contract/people';
import { fill, t } from '../../i18n/i18n';

/** What a family can use together, with the texts of the tags. */
const FEATURES = {
  memories: 'pg.family.featMemories',
  sharecard: 'pg.family.featSharecard',
  groups: 'pg.family.featGroups',
  savings: 'pg.family.featSavings',
  goals: 'pg.family.featGoals',
  photos: 'pg.family.featPhotos',
  import_batch: 'pg.family.featImport',
  backup: 'pg.family.featBackup',
  reminder_call: 'pg.family.featCall',
};

/** What is open to the family now, and what will open in some days. */
export function featureTags({ features, featureEta }: Pick<FamilyInfo, 'features' | 'featureEta'>) {
  const open = Object.entries(FEATURES).flatMap(([key, text]) =>
    features[key] === true ? [t(text)] : [],
  );
  const soon = Object.keys(FEATURES).flatMap((key) => {
    const { label, daysLeft = 0 } = featureEta[key] ?? {};
    if (daysLeft <= 0) return [];
    return [`${label} · ${fill(t('pg.family.featEtaSuffix'), { n: daysLeft })}`];
  });
  return { open, soon };
}
