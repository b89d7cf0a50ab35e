/*
 * Draws a row of labelled bars, scaled against the top value, which a screen reader meets as one
 * image with all values in its label. A sample is kept from it altogether.
 */
import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles } from '../../ui/theme/tokens';
import { RisingBar } from '../charts/RisingBar';
import { allTold, type Named, topOf } from '../charts/values';

const PLOT = 72;
/**
 * A month without cost still gets a bar this high, so its place in the row can be seen.
 */
const LEAST = 3;

interface MonthBarsProps {
  data: readonly Named[];
  /** The values are none of the family's, so they aren't told. */
  sample: boolean;
}

/** What each month of the year cost. */
export function MonthBars({ data, sample }: MonthBarsProps) {
  const { palette } = useTheme();
  // With a top of 0.72, a value of 0.36 gets half of `PLOT`, 36. Only the proportion counts, so
  // shares and sums of money both work.
  const top = topOf(data.map(({ value }) => value));
  return (
    <View
      accessible={!sample}
      accessibilityRole="image"
      accessibilityLabel={sample ? undefined : allTold(data, money)}
      style={styles.chart}
    >
      {data.map(({ label, value }, place) => (
        <View key={label} style={styles.column}>
          <RisingBar
            height={Math.max(LEAST, Math.round((value / top) * PLOT))}
            place={place}
            style={styles.track}
          >
            <View style={[styles.bar, { backgroundColor: palette.primary }]} />
          </RisingBar>
          <Text style={styles.label}>{label}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * The 20 added to `PLOT` hold the label's line of 15 and the gap of 4.
 */
const styles = themedStyles((t) => ({
  chart: { flexDirection: 'row', alignItems: 'flex-end', gap: 4, height: PLOT + 20 },
  column: { flex: 1, alignItems: 'center', gap: 4 },
  track: { width: '70%' },
  bar: { flex: 1, borderRadius: 999 },
  label: { fontSize: t.font.xs, lineHeight: 15, color: t.textSub },
}));
