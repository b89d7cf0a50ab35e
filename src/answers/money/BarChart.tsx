import { useLayoutEffect } from 'react';
import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { ANIM_ON, EASE } from '../../ui/theme/motion';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { useFittingSize } from './useFittingSize';

interface BarChartProps {
  /** Labels differ from one another. */
  data: readonly { label: string; value: number }[];
  caption: string;
}

const TRACK = 96;
const GAP = 8;
const GROWTH = { duration: 500, easing: EASE };

/** Amounts side by side as bars; one below 0 is as high as its size. */
export function BarChart({ data, caption }: BarChartProps) {
  const figures = data.map(({ value }) => money(value));
  const size = useFittingSize(figures, GAP, tokens.font.sm);
  const top = Math.max(1, ...data.map(({ value }) => Math.abs(value)));
  const told = data.map(({ label, value }) => `${label} ${money(value)}`);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`${caption}: ${told.join(', ')}`}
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
              <Bar percent={Math.max(4, Math.round((Math.abs(value) / top) * 100))} />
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

/** Comes up from below its track, which costs no layout while it moves. */
function Bar({ percent }: { percent: number }) {
  const { palette } = useTheme();
  const offset = useGlide('translateY', 0);
  const height = (TRACK * percent) / 100;
  useLayoutEffect(() => {
    if (!ANIM_ON) return;
    offset.put(height);
    offset.move(0, GROWTH);
  }, [height, offset]);
  return (
    <GlideView glide={offset} style={[styles.bar, { height, backgroundColor: palette.primary }]} />
  );
}

const styles = themedStyles((t) => ({
  chart: { gap: t.space.sm },
  caption: { fontSize: t.font.xs, color: t.textMuted },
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
  bar: { borderRadius: 8 },
}));
