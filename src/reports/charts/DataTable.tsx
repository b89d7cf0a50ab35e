/*
 * Lays out dated amounts as a table of flex rows under a translated heading. It shows the rows in
 * the order given and neither sorts nor formats them.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../../ui/theme/tokens';

export interface DataTableRow {
  /**
   * Serves as the React key, so it must be unique among the rows.
   */
  id: number;
  date: string;
  text: string;
  /** As it is to be read. */
  amount: string;
  /**
   * Only colours the amount; a sign has to be in its text already.
   */
  income: boolean;
}

/** Dated amounts, a line each. */
export function DataTable({ rows }: { rows: readonly DataTableRow[] }) {
  const t = useT();
  return (
    <View>
      <View style={styles.row}>
        <Text style={[styles.date, styles.head]}>{t('rec.fieldDate')}</Text>
        <Text style={[styles.text, styles.head]}>{t('rec.catLabel')}</Text>
        <Text style={[styles.headAmount, styles.head]}>{t('rec.fieldAmount')}</Text>
      </View>
      {rows.map(({ id, date, text, amount, income }) => (
        <View key={id} style={[styles.row, styles.divided]}>
          <Text style={styles.date}>{date}</Text>
          <Text numberOfLines={1} style={styles.text}>
            {text}
          </Text>
          <Text style={[styles.amount, income && styles.income]}>{amount}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Each row is laid out by itself, so the columns line up through shared styles: a least width for
 * the date, and a text that takes the remaining room. Heading and income styles come last in their
 * lists to override the colour.
 */
const styles = themedStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: t.space.sm, paddingVertical: 10 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.line },
  date: { minWidth: 52, fontSize: t.font.base, fontVariant: ['tabular-nums'], color: t.text },
  text: { flex: 1, fontSize: t.font.base, color: t.text },
  amount: {
    textAlign: 'right',
    fontSize: t.font.base,
    fontFamily: t.font.num,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  income: { color: t.income },
  head: { fontSize: t.font.xs, color: t.textSub },
  headAmount: { textAlign: 'right' },
}));
