import { t } from '../../../i18n/i18n';
import { createMemory, declineMemory } from '../../memories';
import type { LedgerRecord } from '../../records';
import type { RecordsScreen } from '../screen';
import { askLearnOnce } from './learnOnce';

/**
 * Asks the user, where that makes sense, whether the remark of a moved entry shall mean its new
 * category from now on. Takes the entries from before the move and gives why nothing was asked.
 */
export async function offerToLearn(
  { store }: RecordsScreen,
  moved: readonly LedgerRecord[],
  categoryId: number,
) {
  const category = store.getState().categories.find(({ id }) => id === categoryId);
  const learning = await askLearnOnce(moved, categoryId, category?.name ?? '');
  if (learning.kind === 'skip') return learning.reason;
  store.setState({ learnQuestion: learning.question });
  return null;
}

/** The user's yes. */
export function acceptLearning({ store, guarded }: RecordsScreen) {
  return guarded(async () => {
    const question = store.getState().learnQuestion;
    if (!question) return;
    store.setState({ learnQuestion: null });
    const { phrase, label, type, categoryId, categoryName } = question;
    await createMemory({ phrase, mapping: { intent: 'record', type, category_id: categoryId } });
    const note = `${t('rec.learnDonePrefix')}${label}${t('rec.learnDoneMid')}${categoryName}${t('rec.learnDoneSuffix')}`;
    store.setState({ note });
  });
}

/** The user's no; the question won't come again. */
export function declineLearning({ store }: RecordsScreen) {
  const question = store.getState().learnQuestion;
  store.setState({ learnQuestion: null });
  // Unheard, the no only means that the question comes once more.
  if (question) declineMemory(question.phrase).catch(() => {});
}
