import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { themedStyles, tokens } from '../theme/tokens';
import { figureSize } from './figureSize';

interface StatStripItem {
  /** The caption. */
  k: string;
  /** The figure. */
  v: string;
  /** The figure's colour: balance, spending or income. */
  tone?: 'bl' | 'exp' | 'inc';
}

/** One size for all figures, at which the longest still fits. */
function sizeFor(items: readonly StatStripItem[], windowWidth: number): number {
  const { font, layout, space } = tokens;
  const page = Math.min(windowWidth, layout.maxWidth) - 2 * space.lg;
  const cell = (page - (items.length - 1) * space.sm) / items.length;
  const sizes = items.map(({ v }) => figureSize(v, cell - 2 * space.md - 2, font.lg));
  return Math.min(...sizes);
}

/** A row of figures of equal width, as wide as its page. */
export function StatStrip({ items }: { items: readonly StatStripItem[] }) {
  const fontSize = sizeFor(items, useWindowDimensions().width);
  return (
    <View style={styles.strip}>
      {items.map(({ k, v, tone }) => (
        <View key={k} style={styles.cell}>
          <Text style={styles.caption}>{k}</Text>
          <Text
            adjustsFontSizeToFit
            numberOfLines={1}
            style={[styles.figure, tone && styles[tone], { fontSize }]}
          >
            {v}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = themedStyles((t) => ({
  strip: { flexDirection: 'row', gap: t.space.sm },
  cell: {
    flex: 1,
    // The figures stand on one line though a caption takes two.
    justifyContent: 'space-between',
    gap: t.space.xs,
    padding: t.space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: t.line,
    borderRadius: t.radiusCard,
    backgroundColor: t.card,
  },
  caption: { fontSize: t.font.xs, letterSpacing: 0.5, color: t.textSub },
  figure: {
    lineHeight: 24,
    fontWeight: t.weight.medium,
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  bl: { color: t.primary },
  exp: { color: t.expense },
  inc: { color: t.income },
}));
