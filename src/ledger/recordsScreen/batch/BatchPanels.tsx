/*
 * Holds the two panels shared by the batch bar and the batch dock: choosing a category and
 * confirming a void. Both get the picked records as props, show whether a write is running and
 * leave the work to moveToCategory or voidPicked.
 */
import { ActivityIndicator, Text } from 'react-native';
import type { LedgerRecord } from '../../../../contract/ledger';
import { useT } from '../../../i18n/i18n';
import { ConfirmBar } from '../../../ui/kit/ConfirmBar';
import { themedStyles, tokens } from '../../../ui/theme/tokens';
import { CategoryPicker } from '../../entryForm/CategoryPicker';
import { useBusy, useCategories, useScreen } from '../useScreen';
import { moveToCategory, voidPicked } from './batch';

interface CategoryChoiceProps {
  records: readonly LedgerRecord[];
  /**
   * The common type of the picks, in which a refund counts as an expense.
   */
  type: LedgerRecord['type'];
}

/** The categories that the picked entries can be moved to. */
export function CategoryChoice({ records, type }: CategoryChoiceProps) {
  const screen = useScreen();
  const busy = useBusy();
  const { categories, categoriesError } = useCategories();
  // The error is tested first because an empty list is taken to mean still loading; in the other
  // order a failed load with no categories would show the spinner.
  if (categoriesError) return <Text style={styles.error}>{categoriesError}</Text>;
  if (categories.length === 0) return <ActivityIndicator color={tokens.primary} />;
  return (
    <CategoryPicker
      categories={categories}
      type={type}
      disabled={busy}
      onPick={(id) => moveToCategory(screen, records, id, categories)}
    />
  );
}

/** Asks before the picked entries are voided. */
export function VoidQuestion({ records }: { records: readonly LedgerRecord[] }) {
  const t = useT();
  const screen = useScreen();
  const busy = useBusy();
  // The number also goes to the unit's text, so its form can follow the count. Cancelling clears
  // only the question and keeps the picks.
  return (
    <ConfirmBar
      text={`${t('rec.batchVoidQ')} ${records.length} ${t('rec.unit', records.length)}${t('rec.batchVoidQ2')}`}
      cancelLabel={t('rec.batchThink')}
      confirmLabel={t('rec.batchVoidConfirm')}
      busy={busy}
      onCancel={() => screen.store.setState({ voidingPicked: false })}
      onConfirm={() => voidPicked(screen, records)}
    />
  );
}

const styles = themedStyles((t) => ({
  error: { fontSize: t.font.base, lineHeight: 18, color: t.expense },
}));
