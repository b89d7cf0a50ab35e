import type { Category, LedgerRecord } from '../../../../contract/ledger';
import { t } from '../../../i18n/i18n';
import { categoryText } from '../../categoryText';
import { createMemory, declineMemory } from '../../memories';
import type { RecordsScreen } from '../screen';
import type { LearnQuestion } from '../state';
import { askLearnOnce } from './learnOnce';

/**
 * Asks the user, where that makes sense, whether the remark of a moved entry shall mean its new
 * category from now on. Takes the entries from before the move and gives why nothing was asked.
 */
export async function offerToLearn(
  { store }: RecordsScreen,
  moved: readonly LedgerRecord[],
  categoryId: number,
  categories: readonly Category[],
) {
  const category = categories.find(({ id }) => id === categoryId);
  const learning = await askLearnOnce(moved, categoryId, category?.name ?? '');
  if (learning.kind === 'skip') return learning.reason;
  store.setState({ learnQuestion: learning.question });
  return null;
}

/** The user's yes. */
export function acceptLearning({ store, save }: RecordsScreen, question: LearnQuestion) {
  const { phrase, label, type, categoryId, categoryName } = question;
  return save(
    () => {
      store.setState({ learnQuestion: null });
      return createMemory({ phrase, mapping: { intent: 'record', type, category_id: categoryId } });
    },
    `${t('rec.learnDonePrefix')}${label}${t('rec.learnDoneMid')}${categoryText(categoryName)}${t('rec.learnDoneSuffix')}`,
  );
}

/** The user's no; the question won't come again. */
export function declineLearning({ store }: RecordsScreen, { phrase }: LearnQuestion) {
  store.setState({ learnQuestion: null });
  // Unheard, the no only means that the question comes once more.
  declineMemory(phrase).catch(() => {});
}
