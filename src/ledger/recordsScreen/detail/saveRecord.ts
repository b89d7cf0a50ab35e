import { t } from '../../../i18n/i18n';
import { mistakeIn } from '../../entryForm/moneyForm';
import { type LedgerRecord, updateRecordRow } from '../../records';
import { offerToLearn } from '../learning/offerToLearn';
import type { RecordsScreen } from '../screen';
import { changesIn, type EditForm } from './editForm';

const MISTAKES = { amount: 'rec.amountPositive', rate: 'rec.fxNeeded' };

/** Stores what the user changed of an entry and closes its page; a mistake or a refusal becomes the note. */
export async function saveRecord(screen: RecordsScreen, record: LedgerRecord, form: EditForm) {
  const { store, host } = screen;
  let saved = false;
  await screen.guarded(async () => {
    const mistake = mistakeIn(form);
    if (mistake) return store.setState({ note: t(MISTAKES[mistake]) });
    await updateRecordRow(record, changesIn(form, record));
    saved = true;
    store.setState({ detail: null, note: t('rec.saved') });
    host.current.onChanged();
    void screen.reload();
  });
  if (!saved || form.categoryId === null) return;
  const moved = { ...record, remark: form.remark.trim() };
  const unasked = await offerToLearn(screen, [moved], form.categoryId);
  if (unasked === 'phrase') store.setState({ note: t('rec.learnSkipPhrase') });
}
