import { useId } from 'react';
import { Text, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { useTotalText } from '../../core/hiddenTotals';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { RisingBar } from './RisingBar';
import { allTold, type Named, toldOf, topOf } from './values';

export interface BarDatum extends Named {
  /** Handed back on a tap in place of the label. */
  key?: string;
}

interface BarsProps {
  /** At least one. */
  data: readonly BarDatum[];
  onPick?: (key: string) => void;
  /** Nothing can be picked now. */
  disabled?: boolean;
}

const PLOT = 120;
const LEAST = 6;

/** How high each bar is against the highest. */
export function barHeights(data: readonly BarDatum[]): number[] {
  const top = topOf(data.map(({ value }) => value));
  return data.map(({ value }) => Math.max(LEAST, (value / top) * PLOT));
}

/** Values side by side as bars that grow in. Many bars get narrower, so that their labels can be read. */
export function Bars({ data, onPick, disabled }: BarsProps) {
  const total = useTotalText();
  const heights = barHeights(data);
  const columns = data.map((datum, place) => {
    const { label, key = label } = datum;
    const content = (
      <>
        <RisingBar height={heights[place] ?? LEAST} place={place} style={styles.bar}>
          <Fill height={heights[place] ?? LEAST} />
        </RisingBar>
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
      </>
    );
    return onPick ? (
      <PressableScale
        // A bar is its place: another value there shows at once, and only an added one grows.
        // biome-ignore lint/suspicious/noArrayIndexKey: as said
        key={place}
        accessibilityLabel={toldOf(datum, total)}
        accessibilityState={{ disabled }}
        disabled={disabled}
        onPress={() => onPick(key)}
        ripple={false}
        style={styles.column}
      >
        {content}
      </PressableScale>
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: as above
      <View key={place} style={styles.column}>
        {content}
      </View>
    );
  });
  return onPick ? (
    <View style={styles.chart}>{columns}</View>
  ) : (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={allTold(data, total)}
      style={styles.chart}
    >
      {columns}
    </View>
  );
}

function Fill({ height }: { height: number }) {
  const gradient = useId();
  return (
    <Svg width="100%" height={height}>
      <Defs>
        <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={tokens.primary} />
          <Stop offset="1" stopColor={tokens.primaryActive} />
        </LinearGradient>
      </Defs>
      <Rect width="100%" height={height} rx={5} fill={`url(#${gradient})`} />
    </Svg>
  );
}

const styles = themedStyles((t) => ({
  chart: { flexDirection: 'row', justifyContent: 'center' },
  column: {
    flex: 1,
    maxWidth: 36,
    height: PLOT + 18,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 3,
  },
  bar: { width: '72%' },
  label: { fontSize: t.font.xs, lineHeight: 15, fontVariant: ['tabular-nums'], color: t.textSub },
}));
