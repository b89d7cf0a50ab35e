import { useEffect, useId, useState } from 'react';
import { Animated, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop, Text as SvgText } from 'react-native-svg';
import { ANIM_ON, EASE } from '../../ui/theme/motion';
import { tokens } from '../../ui/theme/tokens';

export interface BarDatum {
  label: string;
  value: number;
  /** Handed back on a tap in place of the label. */
  key?: string;
}

interface BarsProps {
  /** At least one. */
  data: readonly BarDatum[];
  onPick?: (key: string) => void;
}

const WIDTH = 26;
const STEP = 36;
const PLOT = 120;
const LEAST = 6;
const HEIGHT = 138;

/** How high a bar is against the highest. */
export function barHeights(data: readonly BarDatum[]): number[] {
  const top = Math.max(1, ...data.map(({ value }) => value));
  return data.map(({ value }) => Math.max(LEAST, (value / top) * PLOT));
}

/** Values side by side as bars that grow in. */
export function Bars({ data, onPick }: BarsProps) {
  const gradient = useId();
  const heights = barHeights(data);
  const { grown } = useGrowth(data.length);
  return (
    <View accessible={!onPick} accessibilityRole="image" accessibilityLabel={told(data)}>
      <Svg width="100%" height={HEIGHT} viewBox={`0 0 ${STEP * data.length - 10} ${HEIGHT}`}>
        <Defs>
          <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={tokens.primary} />
            <Stop offset="1" stopColor={tokens.primaryActive} />
          </LinearGradient>
        </Defs>
        {data.map(({ label, key = label }, index) => {
          const height = (heights[index] ?? LEAST) * (grown[index] ?? 0);
          return (
            <Rect
              key={key}
              x={STEP * index}
              y={PLOT - height}
              width={WIDTH}
              height={height}
              rx={5}
              fill={`url(#${gradient})`}
              onPress={onPick && (() => onPick(key))}
            />
          );
        })}
        {data.map(({ label, key = label }, index) => (
          <SvgText
            key={key}
            x={STEP * index + WIDTH / 2}
            y={134}
            fontSize={9}
            textAnchor="middle"
            fill={tokens.textMuted}
          >
            {label}
          </SvgText>
        ))}
      </Svg>
    </View>
  );
}

const told = (data: readonly BarDatum[]) =>
  data.map(({ label, value }) => `${label}: ${value}`).join(', ');

/** How far each bar has grown, from 0 to 1; those that join later grow by themselves. */
function useGrowth(count: number) {
  const [grown, setGrown] = useState<readonly number[]>(() =>
    ANIM_ON ? [] : Array(count).fill(1),
  );
  useEffect(() => {
    const time = new Animated.Value(0);
    const whole = 500 + 40 * count;
    time.addListener(({ value }) =>
      setGrown((now) =>
        Array.from({ length: count }, (_, index) =>
          Math.max(now[index] ?? 0, EASE(Math.min(Math.max((value - 40 * index) / 500, 0), 1))),
        ),
      ),
    );
    const growth = Animated.timing(time, {
      toValue: whole,
      duration: ANIM_ON ? whole : 0,
      easing: (x) => x,
      useNativeDriver: false,
    });
    growth.start();
    return () => growth.stop();
  }, [count]);
  return { grown };
}
