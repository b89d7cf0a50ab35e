import { View } from 'react-native';
import { themedStyles } from '../theme/tokens';

/** Grey shapes in the place of rows that are still on their way. */
export const SkeletonRows = ({ count = 3 }: { count?: number }) =>
  Array.from({ length: count }, (_, row) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
    <View key={row} style={styles.card}>
      <View style={styles.mark} />
      <View style={styles.bars}>
        <View style={[styles.bar, { width: '58%' }]} />
        <View style={[styles.bar, { width: '38%' }]} />
      </View>
      <View style={[styles.bar, { width: 52 }]} />
    </View>
  ));

const styles = themedStyles((t) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    padding: t.space.md,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
  },
  mark: { width: 36, height: 36, borderRadius: 10, backgroundColor: t.skeleton },
  bars: { flex: 1, gap: t.space.sm },
  bar: { height: 10, borderRadius: 5, backgroundColor: t.skeleton },
}));
