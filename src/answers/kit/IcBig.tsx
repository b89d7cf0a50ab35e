import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';

/** The figure that a card is about, with its unit. */
export function IcBig({
  children,
  unit,
  size = 38,
  tone,
}: {
  children: ReactNode;
  unit?: string;
  size?: number;
  /** For an amount that went out or came in. */
  tone?: 'expense' | 'income';
}) {
  return (
    <Text
      style={[
        styles.figure,
        tone && styles[tone],
        { fontSize: size, lineHeight: Math.round(size * 1.1) },
      ]}
    >
      {children}
      {unit ? <Text style={styles.unit}> {unit}</Text> : null}
    </Text>
  );
}

const styles = themedStyles((t) => ({
  figure: {
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    fontWeight: t.weight.medium,
    color: t.text,
  },
  expense: { color: t.expense },
  income: { color: t.income },
  unit: { fontSize: t.font.md, fontWeight: t.weight.regular, color: t.textSub },
}));
