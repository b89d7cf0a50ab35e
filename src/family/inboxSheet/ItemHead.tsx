/*
 * Draws one line for an inbox item, with the label of its status on the left and its time on the
 * right. labelOf and isWaiting both go by the status, so an item that waits for somebody also gets
 * the heavier, coloured text.
 */
import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../../ui/theme/tokens';
import type { InboxItem } from '../inbox';
import { isWaiting, labelOf } from './itemText';

/** What has become of a sentence, and when it was said. */
export function ItemHead({ item }: { item: InboxItem }) {
  // The time below is cut by position: '2020-03-05 10:00:00' becomes '03-05 10:00'.
  const t = useT();
  return (
    <View style={styles.line}>
      <Text style={[styles.text, isWaiting(item.status) && styles.waiting]}>
        {t(labelOf(item.status))}
      </Text>
      <Text style={[styles.text, styles.time]}>{item.created_at.slice(5, 16)}</Text>
    </View>
  );
}

const styles = themedStyles((t) => ({
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: t.space.md },
  text: { fontSize: t.font.sm, lineHeight: 18, color: t.textMuted },
  waiting: { fontWeight: t.weight.medium, color: t.primary },
  time: { fontFamily: t.font.mono, fontVariant: ['tabular-nums'] },
}));
