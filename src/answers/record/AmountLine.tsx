import { Text, useWindowDimensions } from 'react-native';
import type { Currency } from '../../../contract/ledger';
import { money } from '../../core/money';
import { CURRENCY_SIGNS } from '../../ledger/currencies';
import { figureSize } from '../../ui/page/figureSize';
import { themedStyles, tokens } from '../../ui/theme/tokens';

interface AmountLineProps {
  /** Null shows the empty text. */
  value: number | null;
  /** Null where nobody knows it yet. */
  currency?: Currency | null;
  emptyText?: string;
}

const SIZE = 36;
/** What lies between the amount and the edges of the window: the margins of the page and of the card. */
const MARGINS = 72;

/** The amount that a card is about, on one line. */
export function AmountLine({ value, currency = 'CNY', emptyText = '—' }: AmountLineProps) {
  const { width } = useWindowDimensions();
  if (value === null) return <Text style={styles.amount}>{emptyText}</Text>;
  const sign = (value < 0 ? '-' : '') + (currency ? CURRENCY_SIGNS[currency] : '');
  const digits = money(Math.abs(value)).slice(1);
  const code = !currency || currency === 'CNY' ? '' : ` ${currency}`;
  const room = Math.min(width, tokens.layout.maxWidth) - MARGINS;
  return (
    <Text
      adjustsFontSizeToFit
      numberOfLines={1}
      style={[styles.amount, { fontSize: figureSize(sign + digits + code, room, SIZE) }]}
    >
      <Text style={styles.sign}>{sign}</Text>
      {digits}
      {code !== '' && <Text style={styles.sign}>{code}</Text>}
    </Text>
  );
}

const styles = themedStyles((t) => ({
  amount: {
    fontFamily: t.font.mono,
    fontVariant: ['tabular-nums'],
    fontSize: SIZE,
    lineHeight: 44,
    fontWeight: t.weight.medium,
    color: t.text,
  },
  sign: { fontSize: t.font.md, color: t.textSub },
}));
