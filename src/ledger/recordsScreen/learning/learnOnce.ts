import type { LedgerRecord } from '../../../../contract/ledger';
import { lookupMemory } from '../../memories';
import { phraseLabel } from '../../phraseLabel';
import type { LearnQuestion } from '../state';

const LONGEST_PHRASE = 12;
const PUNCTUATION = /[，。！？、,.!?;；:：]/;
const WORDS = /^[\u4e00-\u9fa5A-Za-z· ]+$/;

const fits = (text: string) =>
  text.length >= 2 && text.length <= LONGEST_PHRASE && !PUNCTUATION.test(text);

/** The phrase by which an entry with such a remark can be known again; null when there is none. */
export function learnPhraseOf(remark: string | null | undefined): string | null {
  const text = (remark ?? '').trim();
  if (fits(text)) return text;
  if (text.length < 2) return null;
  const words = text.replace(/\d+/g, ' ').replace(/\s+/g, ' ').trim();
  return fits(words) && WORDS.test(words) ? words : null;
}

type LearnOnce =
  | { kind: 'ask'; question: LearnQuestion }
  | {
      kind: 'skip';
      reason: 'multi' | 'private' | 'type' | 'same' | 'phrase' | 'cat' | 'error' | 'known';
    };

const skip = (reason: Extract<LearnOnce, { kind: 'skip' }>['reason']): LearnOnce => ({
  kind: 'skip',
  reason,
});

/**
 * What to ask after entries were moved to a category: whether the remark shall mean it from now on.
 * The entries are those from before the move. Never fails.
 */
export async function askLearnOnce(
  [record, ...others]: readonly LedgerRecord[],
  categoryId: number,
  categoryName: string,
): Promise<LearnOnce> {
  if (!record || others.length > 0) return skip('multi');
  // The whole family sees what was learned.
  if (record.visibility === 'private') return skip('private');
  const { type } = record;
  if (type !== 'expense' && type !== 'income') return skip('type');
  if (record.category_id === categoryId) return skip('same');
  const phrase = learnPhraseOf(record.remark);
  if (!phrase) return skip('phrase');
  if (!categoryName) return skip('cat');
  try {
    if ((await lookupMemory(phrase)).exists) return skip('known');
  } catch {
    return skip('error');
  }
  return {
    kind: 'ask',
    question: { phrase, label: phraseLabel(phrase), categoryId, categoryName, type },
  };
}
