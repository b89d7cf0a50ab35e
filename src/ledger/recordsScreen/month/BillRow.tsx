/*
 * Draws the lines of a four-column table: a name, income, expense and net. Head and rows share the
 * same flexible column styles, so they line up without any measuring.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTotalText } from '../../../core/hiddenTotals';
import { useT } from '../../../i18n/i18n';
import { themedStyles } from '../../../ui/theme/tokens';

/** The names of the columns. */
export function BillHead({ first }: { first: string }) {
  // The first name comes in already translated, while the other three are keys translated here.
  const t = useT();
  return (
    <View style={styles.row}>
      <Text style={[styles.name, styles.head]}>{first}</Text>
      {['rec.billIncome', 'rec.billExpense', 'rec.billNet'].map((key) => (
        <Text key={key} style={[styles.figure, styles.head]}>
          {t(key)}
        </Text>
      ))}
    </View>
  );
}

/**
 * BillPage spreads a whole month into these props, so income, expense and net must keep the names
 * of the fields that are read.
 */
interface BillRowProps {
  name: string;
  income: number;
  expense: number;
  net: number;
  /** A month under its year. */
  sub?: boolean;
}

/** The sums of a month or a year. */
export function BillRow({ name, income, expense, net, sub = false }: BillRowProps) {
  const total = useTotalText();
  // The sign is left out to save width: "¥12.00" becomes "12.00", and a text without it stays as
  // it is.
  const figure = (amount: number) => total(amount).replace('¥', '');
  // Stands after the column style to override its font size, but before the colour of the net,
  // which therefore stays even in a sub row. A net of zero counts as plus.
  const size = sub && styles.sub;
  return (
    <View style={[styles.row, styles.divided]}>
      <Text style={[styles.name, size]}>{name}</Text>
      <Text style={[styles.figure, size]}>{figure(income)}</Text>
      <Text style={[styles.figure, size]}>{figure(expense)}</Text>
      <Text style={[styles.figure, size, net < 0 ? styles.minus : styles.plus]}>{figure(net)}</Text>
    </View>
  );
}

/**
 * With a basis of 0 the widths follow the grow factors and not the texts: the name gets 1.15 of
 * 4.15 parts, about 28 percent of what the gaps leave.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 40 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
  name: { flexGrow: 1.15, flexShrink: 1, flexBasis: 0, fontSize: t.font.sm, color: t.text },
  figure: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    textAlign: 'right',
    fontSize: t.font.sm,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  head: { fontSize: t.font.xs, color: t.textSub },
  sub: { paddingLeft: t.space.sm, fontSize: t.font.xs, color: t.textSub },
  plus: { color: t.income },
  minus: { color: t.expense },
}));
