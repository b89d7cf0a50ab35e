import type { Category, LedgerRecord } from '../../../../contract/ledger';
import { unlessNewer } from '../../../core/net/unlessNewer';
import { t } from '../../../i18n/i18n';
import { mistakeIn } from '../../entryForm/moneyForm';
import { updateRecordRow } from '../../records';
import { offerToLearn } from '../learning/offerToLearn';
import { isPending } from '../rowTexts';
import type { RecordsScreen } from '../screen';
import { changesIn, type EditForm, remarkIn } from './editForm';

const MISTAKES = { amount: 'rec.amountPositive', rate: 'rec.fxNeeded' };

/**
 * Stores what the user changed of an entry and closes its page; a mistake or a refusal keeps it open.
 * `onNewer` gets the entry as somebody else has changed it meanwhile.
 */
export async function saveRecord(
  screen: RecordsScreen,
  record: LedgerRecord,
  form: EditForm,
  categories: readonly Category[],
  onNewer: (newer: LedgerRecord) => void,
) {
  const mistake = mistakeIn(form);
  if (mistake) return screen.setError(t(MISTAKES[mistake]));
  let waits = false;
  const saved = await screen.write(
    async () => {
      const change = () => updateRecordRow(record, changesIn(form, record));
      waits = isPending(await unlessNewer(change, onNewer));
    },
    () => (waits ? 'rec.pendingHint' : 'rec.saved'),
  );
  if (!saved || form.categoryId === null) return;
  const moved = { ...record, remark: remarkIn(form, record) };
  const unasked = await offerToLearn(screen, [moved], form.categoryId, categories);
  if (unasked === 'phrase' && !waits) {
    screen.setTip({ text: t('rec.learnSkipPhrase'), refused: false });
  }
}
