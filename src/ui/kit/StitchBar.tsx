import { type StyleProp, View, type ViewStyle } from 'react-native';
import { themedStyles, tokens } from '../theme/tokens';

interface StitchBarProps {
  /** From 0 to 100. */
  value: number;
  /** A row of stitches that are filled one by one, or one bar that grows. */
  mode?: 'steps' | 'length';
  segments?: number;
  /** Shows the way still to go of a bar that grows. */
  track?: boolean;
  height?: number;
  tone?: 'primary' | 'income' | 'expense' | 'warning';
  style?: StyleProp<ViewStyle>;
}

/** How far something has come. */
export function StitchBar({
  value,
  mode = 'steps',
  segments = 22,
  track = false,
  height = 8,
  tone = 'primary',
  style,
}: StitchBarProps) {
  const percent = Math.min(Math.max(value, 0), 100);
  const filled = Math.round((segments * percent) / 100);
  const pill = { height, borderRadius: height / 2 };
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityValue={{ min: 0, max: 100, now: Math.round(percent) }}
      style={[styles.row, { gap: height < 8 ? 3 : 4 }, style]}
    >
      {mode === 'steps' ? (
        Array.from({ length: segments }, (_, i) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a stitch is its place.
            key={i}
            style={[
              styles.stitch,
              pill,
              { backgroundColor: i < filled ? tokens[tone] : tokens.line },
            ]}
          />
        ))
      ) : (
        <View style={[styles.stitch, pill, track && styles.track]}>
          <View style={[pill, { width: `${percent}%`, backgroundColor: tokens[tone] }]} />
        </View>
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  row: { flexDirection: 'row' },
  stitch: { flex: 1 },
  track: { backgroundColor: t.line },
}));
