import { Text } from 'react-native';
import { money } from '../../core/money';
import { CURRENCY_SIGNS, type Currency } from '../../ledger/currencies';
import { themedStyles } from '../../ui/theme/tokens';

interface AmountLineProps {
  /** Null shows the empty text. */
  value: number | null;
  currency?: Currency;
  emptyText?: string;
}

/** The amount that a card is about. */
export function AmountLine({ value, currency = 'CNY', emptyText = '—' }: AmountLineProps) {
  if (value === null) return <Text style={styles.amount}>{emptyText}</Text>;
  const sign = (value < 0 ? '-' : '') + CURRENCY_SIGNS[currency];
  return (
    <Text style={styles.amount}>
      <Text style={styles.sign}>{sign}</Text>
      {money(Math.abs(value)).slice(1)}
      {currency !== 'CNY' && <Text style={styles.sign}> {currency}</Text>}
    </Text>
  );
}

const styles = themedStyles((t) => ({
  amount: {
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    fontSize: 36,
    lineHeight: 44,
    fontWeight: t.weight.medium,
    color: t.text,
  },
  sign: { fontSize: t.font.md, color: t.textSub },
}));
