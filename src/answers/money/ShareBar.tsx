/*
 * Turns amounts into shares of their sum and shows them twice: as segments of one bar and as rows
 * with a colour dot, amount and percentage. Unusable values are dropped first, and total, colours
 * and percentages are worked out from what is left. Segment and row are built from the same share,
 * so their colours match.
 */
import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { themedStyles } from '../../ui/theme/tokens';

/** By place in the list; the same in light and dark. */
const COLORS = ['#4A6FA5', '#7FA3C9', '#B7CBDD', '#D99A2B', '#E8B978', '#9C9A97', '#C9C7C3'];

interface ShareBarProps {
  /**
   * Labels serve as keys in the bar and in the rows, so they must differ from one another. The
   * order is kept as given and decides the colours.
   */
  data: readonly { label: string; value: number }[];
  caption: string;
  /** Stands alone when nothing has a share. */
  emptyText: string;
}

/** How a sum divides: one bar of all shares, and each with its amount. What isn't above 0 has none. */
export function ShareBar({ data, caption, emptyText }: ShareBarProps) {
  // Infinite values, NaN, 0 and negative amounts go. One NaN left in would make the total, and
  // with it each share, NaN.
  const kept = data.filter(({ value }) => Number.isFinite(value) && value > 0);
  const total = kept.reduce((sum, { value }) => sum + value, 0);
  // Past this point the total is above 0, so the divisions below are sound.
  if (kept.length === 0) return <Text style={styles.quiet}>{emptyText}</Text>;

  // Colours start again after the seventh, so the eighth share looks like the first. Percentages
  // are rounded one by one and need not add up to 100: three equal amounts show 33% each.
  const shares = kept.map(({ label, value }, at) => ({
    label,
    value,
    color: COLORS[at % COLORS.length],
    percent: `${Math.round((value / total) * 100)}%`,
  }));
  // The bar uses the exact share as flex, not the rounded percentage: 30 of 120 takes a quarter.
  // The floor of 0.0001 keeps a tiny share from coming down to nearly no flex at all.
  return (
    <View style={styles.block}>
      <Text style={styles.quiet}>{caption}</Text>
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel={shares.map(({ label, percent }) => `${label} ${percent}`).join(', ')}
        style={styles.bar}
      >
        {shares.map(({ label, value, color }) => (
          <View
            key={label}
            style={{ flex: Math.max(value / total, 0.0001), backgroundColor: color }}
          />
        ))}
      </View>
      {shares.map(({ label, value, color, percent }) => (
        <View key={label} style={styles.row}>
          <View style={[styles.pair, styles.name]}>
            <View style={[styles.dot, { backgroundColor: color }]} />
            <Text numberOfLines={1} style={styles.label}>
              {label}
            </Text>
          </View>
          <View style={[styles.pair, styles.figures]}>
            <Text style={styles.figure}>{money(value)}</Text>
            <Text style={[styles.figure, styles.percent]}>{percent}</Text>
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * The bar clips its segments, which gives the row of plain rectangles its round ends.
 */
const styles = themedStyles((t) => ({
  block: { gap: t.space.sm },
  quiet: { fontSize: t.font.xs, lineHeight: 18, color: t.textSub },
  bar: {
    flexDirection: 'row',
    height: 14,
    borderRadius: 999,
    backgroundColor: t.skeleton,
    overflow: 'hidden',
  },
  // Large texts take two lines.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: t.space.sm },
  pair: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm },
  name: { flexGrow: 1, flexShrink: 1 },
  figures: { marginLeft: 'auto' },
  dot: { width: 8, height: 8, borderRadius: 4 },
  label: { flexShrink: 1, fontSize: t.font.base, color: t.text },
  figure: {
    fontSize: t.font.sm,
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
  percent: { minWidth: 36, textAlign: 'right', color: t.text },
}));
