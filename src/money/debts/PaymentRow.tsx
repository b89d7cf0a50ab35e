/*
 * Lays out one payment as a row: title and hint at the left with any children below them, and the
 * sum at the right, written by money().
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { money } from '../../core/money';
import { RowFrame } from '../../ui/kit/RowFrame';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';

interface PaymentRowProps {
  /**
   * Also serves as the label of the row's frame.
   */
  title: string;
  hint: string;
  amount: number;
  last: boolean;
  /** What can be done about it. */
  children?: ReactNode;
}

/** Money that was paid on a day, or is to be. */
export const PaymentRow = ({ title, hint, amount, last, children }: PaymentRowProps) => (
  <RowFrame label={title} last={last}>
    <View style={styles.texts}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <Text style={textStyles.text}>{hint}</Text>
      {children}
    </View>
    <Text style={styles.amount}>{money(amount)}</Text>
  </RowFrame>
);

/**
 * texts takes the width that the sum leaves, so a long title is cut to one line instead of pushing
 * the sum out.
 */
const styles = themedStyles((t) => ({
  texts: { flex: 1, gap: 2 },
  title: { fontSize: t.font.md, lineHeight: 20, color: t.text },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
}));
