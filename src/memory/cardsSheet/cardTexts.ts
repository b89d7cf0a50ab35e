import type { MemoryCard } from '../../../contract/memory';
import { t } from '../../i18n/i18n';
import { memoryTitle } from '../memoryTitle';

const KINDS: Record<string, string> = {
  event: 'kindEvent',
  preference: 'kindPreference',
  fact: 'kindFact',
  person: 'kindPerson',
  emotion: 'kindEmotion',
};

/** What kind of memory a card is; kinds that the app doesn't know are named as they come. */
export function kindText(kind: string): string {
  const name = kind.trim();
  const known = KINDS[name];
  return known ? t(`ms.pmem.${known}`) : name || t('ms.pmem.kindFallback');
}

/** How sure she is of a card: 0 for certain, 2 for not sure. */
export function doubtOf({ confidence }: Pick<MemoryCard, 'confidence'>): 0 | 1 | 2 {
  if (confidence >= 80) return 0;
  return confidence >= 40 ? 1 : 2;
}

const SURE = ['confHigh', 'confMid', 'confLow'] as const;

export const sureText = (card: Pick<MemoryCard, 'confidence'>) =>
  t(`ms.pmem.${SURE[doubtOf(card)]}`);

export const titleText = ({ title }: Pick<MemoryCard, 'title'>) =>
  memoryTitle(title.trim()) || t('ms.pmem.untitled');
