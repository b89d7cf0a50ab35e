/*
 * Draws a row of labelled bars with the amount above each one. All figures are formatted first to
 * find a text size that suits them together, and all values are scaled to one top, so the bars can
 * be compared. For accessibility the whole chart is one image, whose label holds the caption and
 * the data as text.
 */
import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { RisingBar } from '../../reports/charts/RisingBar';
import { allTold, topOf } from '../../reports/charts/values';
import { useFittingSize } from '../../ui/page/useFittingSize';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../../ui/theme/tokens';

interface BarChartProps {
  /** Labels differ from one another. */
  data: readonly { label: string; value: number }[];
  caption: string;
}

/**
 * Height of a full bar; the track style and heightOf share it, so the two can't drift apart.
 */
const TRACK = 96;
const GAP = 8;

/** Amounts side by side as bars; one below 0 is as high as its size. */
export function BarChart({ data, caption }: BarChartProps) {
  const figures = data.map(({ value }) => money(value));
  // The gaps between columns are not there for text: three bars have two gaps, which takes 16 off
  // the width.
  const size = useFittingSize(figures, (figures.length - 1) * GAP, tokens.font.sm);
  const { palette } = useTheme();
  const top = topOf(data.map(({ value }) => Math.abs(value)));
  // With 50 and -100 the top is 100, so the bars are 48 and 96 high. The floor of 0.04 keeps small
  // amounts visible: 1 of 100 would be 0.96 high and gets 3.84.
  const heightOf = (value: number) => Math.max(0.04, Math.abs(value) / top) * TRACK;
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`${caption}: ${allTold(data, money)}`}
      style={styles.chart}
    >
      <Text style={styles.caption}>{caption}</Text>
      <View style={styles.columns}>
        {data.map(({ label, value }) => (
          <View key={label} style={styles.column}>
            <Text numberOfLines={1} style={[styles.figure, size]}>
              {money(value)}
            </Text>
            <View style={styles.track}>
              <RisingBar height={heightOf(value)}>
                <View style={[styles.bar, { backgroundColor: palette.primary }]} />
              </RisingBar>
            </View>
            <Text numberOfLines={1} style={styles.caption}>
              {label}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  chart: { gap: t.space.sm },
  caption: { fontSize: t.font.xs, color: t.textSub },
  columns: { flexDirection: 'row', alignItems: 'flex-end', gap: GAP },
  column: { flex: 1, alignItems: 'center', gap: t.space.xs },
  figure: { fontFamily: t.font.mono, fontVariant: ['tabular-nums'], color: t.text },
  track: {
    alignSelf: 'stretch',
    justifyContent: 'flex-end',
    height: TRACK,
    borderRadius: 8,
    backgroundColor: t.skeleton,
    overflow: 'hidden',
  },
  bar: { flex: 1, borderRadius: 8 },
}));
