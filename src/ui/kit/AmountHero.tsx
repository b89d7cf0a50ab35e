/*
 * Draws an amount on one line as three nested texts of different sizes: symbol, whole part and
 * decimals. The parts arrive as finished strings and are neither computed nor rounded here. `size`
 * picks a row of `SIZES`, and `tone` picks the colour and whether the amount is struck through.
 */
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { themedStyles } from '../theme/tokens';

interface AmountHeroProps {
  label: string;
  symbol: string;
  /** The whole part of the amount. */
  main: string;
  /** The point and what follows it. */
  decimals: string;
  size?: 'sm' | 'md' | 'lg';
  /**
   * Each tone is also the name of a style below, so a new one needs an entry there. The decimals
   * have a colour of their own, which wins over the tone: an expense colours only the symbol and
   * the whole part.
   */
  tone?: 'normal' | 'expense' | 'income' | 'voided';
  caption?: string;
  align?: 'left' | 'center';
  style?: StyleProp<ViewStyle>;
}

const SIZES = {
  sm: { main: 30, symbol: 18, decimals: 19, letterSpacing: -0.7 },
  md: { main: 32, symbol: 19, decimals: 20, letterSpacing: -0.8 },
  lg: { main: 40, symbol: 24, decimals: 25, letterSpacing: -1 },
};

/** The one large amount of a screen. */
export function AmountHero({
  label,
  symbol,
  main,
  decimals,
  size = 'md',
  tone = 'normal',
  caption,
  align = 'left',
  style,
}: AmountHeroProps) {
  // The spacing goes on the outer text and is inherited by the parts; what is left are their font
  // sizes, for `md` 32, 19 and 20.
  const { letterSpacing, ...sizes } = SIZES[size];
  // On each part by itself: a line over parts of different sizes would miss some of them.
  const struck = tone === 'voided' && styles.struck;
  // `accessible` makes the block one stop for a screen reader: "Total", "$", "12" and ".50" are
  // read as "Total $12.50".
  return (
    <View
      accessible
      accessibilityLabel={`${label} ${symbol}${main}${decimals}`}
      style={[styles.block, align === 'center' && styles.centred, style]}
    >
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} style={[styles.amount, styles[tone], { letterSpacing }]}>
        <Text style={[struck, { fontSize: sizes.symbol }]}>{symbol}</Text>
        <Text style={[struck, { fontSize: sizes.main }]}>{main}</Text>
        <Text style={[struck, styles.decimals, { fontSize: sizes.decimals }]}>{decimals}</Text>
      </Text>
      {caption ? <Text style={styles.caption}>{caption}</Text> : null}
    </View>
  );
}

const styles = themedStyles((t) => ({
  block: { gap: t.space.xs },
  centred: { alignItems: 'center' },
  label: { fontSize: t.font.xs, fontWeight: t.weight.medium, color: t.textSub },
  amount: { fontFamily: t.font.num, fontWeight: t.weight.semibold },
  normal: { color: t.text },
  expense: { color: t.expense },
  income: { color: t.income },
  voided: { color: t.textSub },
  struck: { textDecorationLine: 'line-through' },
  decimals: { color: t.textSub },
  caption: { fontSize: t.font.sm, color: t.textSub },
}));
