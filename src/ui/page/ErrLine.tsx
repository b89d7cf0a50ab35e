/*
 * Renders an error message and a translated retry word as one pressable row, which calls `onRetry`
 * and keeps no state of its own.
 */
import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles } from '../theme/tokens';

/** Says what went wrong; a press anywhere on it tries again. */
export function ErrLine({ text, onRetry }: { text: string; onRetry: () => void }) {
  const t = useT();
  return (
    <PressableScale onPress={onRetry} style={styles.line}>
      <Text style={styles.text}>{text}</Text>
      <Text style={styles.retry}>{t('pg.retry')}</Text>
    </PressableScale>
  );
}

/**
 * `flex: 1` lets a long message wrap while the retry word stays at the right.
 */
const styles = themedStyles((t) => ({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.sm,
    paddingVertical: t.space.sm,
  },
  text: { flex: 1, fontSize: t.font.sm, lineHeight: 18, color: t.expense },
  retry: { fontSize: t.font.sm, color: t.primary },
}));
