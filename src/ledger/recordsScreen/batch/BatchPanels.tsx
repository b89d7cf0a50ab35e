import { ActivityIndicator } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { ConfirmBar } from '../../../ui/kit/ConfirmBar';
import { tokens } from '../../../ui/theme/tokens';
import { CategoryPicker } from '../../entryForm/CategoryPicker';
import type { LedgerRecord } from '../../records';
import { useScreen, useScreenState } from '../useScreen';
import { moveToCategory, voidPicked } from './batch';

/** The categories that the picked entries can be moved to. */
export function CategoryChoice({ type }: { type: LedgerRecord['type'] }) {
  const screen = useScreen();
  const categories = useScreenState((state) => state.categories);
  const failed = useScreenState((state) => state.batchError !== null);
  const busy = useScreenState((state) => state.busy);
  if (categories.length === 0) return failed ? null : <ActivityIndicator color={tokens.primary} />;
  return (
    <CategoryPicker
      categories={categories}
      type={type}
      disabled={busy}
      onPick={(id) => moveToCategory(screen, id)}
    />
  );
}

/** Asks before the picked entries are voided. */
export function VoidQuestion({ count }: { count: number }) {
  const t = useT();
  const screen = useScreen();
  const busy = useScreenState((state) => state.busy);
  return (
    <ConfirmBar
      text={`${t('rec.batchVoidQ')} ${count} ${t('rec.unit')}${t('rec.batchVoidQ2')}`}
      cancelLabel={t('rec.batchThink')}
      confirmLabel={t('rec.batchVoidConfirm')}
      busy={busy}
      onCancel={() => screen.store.setState({ voidingPicked: false })}
      onConfirm={() => voidPicked(screen)}
    />
  );
}
