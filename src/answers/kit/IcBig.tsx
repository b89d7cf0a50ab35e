import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { themedStyles } from '../../ui/theme/tokens';

/** The figure that a card is about, with its unit. */
export function IcBig({
  children,
  unit,
  size = 38,
}: {
  children: ReactNode;
  unit?: string;
  size?: number;
}) {
  return (
    <Text style={[styles.figure, { fontSize: size, lineHeight: Math.round(size * 1.1) }]}>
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
  unit: { fontSize: t.font.md, fontWeight: t.weight.regular, color: t.textSub },
}));
