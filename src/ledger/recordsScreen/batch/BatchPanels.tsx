import { ActivityIndicator, Text, View } from 'react-native';
import { useT } from '../../../i18n/i18n';
import { themedStyles, tokens } from '../../../ui/theme/tokens';
import type { LedgerRecord } from '../../records';
import { CategoryPicker } from '../detail/CategoryPicker';
import { TextAction } from '../TextAction';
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
    <>
      <Text style={styles.question}>
        {t('rec.batchVoidQ')} {count} {t('rec.unit')}
        {t('rec.batchVoidQ2')}
      </Text>
      <View style={styles.answers}>
        <TextAction
          label={t('rec.batchThink')}
          tone="quiet"
          disabled={busy}
          onPress={() => screen.store.setState({ voidingPicked: false })}
        />
        <TextAction
          label={t('rec.batchVoidConfirm')}
          tone="danger"
          disabled={busy}
          onPress={() => voidPicked(screen)}
        />
      </View>
    </>
  );
}

const styles = themedStyles((t) => ({
  question: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  answers: { flexDirection: 'row', justifyContent: 'flex-end', marginRight: -t.space.md },
}));
