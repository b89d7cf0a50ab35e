import { Text } from 'react-native';
import { themedStyles } from '../../../ui/theme/tokens';
import { useLedger } from '../useScreen';

/** What went wrong while the page of an entry is open; whatever succeeds closes the page. */
export function PageNote() {
  const { error } = useLedger().writes;
  if (!error) return null;
  return (
    <Text accessibilityLiveRegion="polite" style={styles.note}>
      {error}
    </Text>
  );
}

const styles = themedStyles((t) => ({
  note: {
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.sm,
    fontSize: t.font.base,
    lineHeight: 19,
    textAlign: 'center',
    color: t.expense,
    backgroundColor: t.dangerBg,
  },
}));
