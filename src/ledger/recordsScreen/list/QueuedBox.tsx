/*
 * Lists the entries still waiting in the queue, with a count above them, and draws nothing when
 * there are none. Each line shows what is known locally, and a blocked entry also shows its last
 * error.
 */
import { Text, View } from 'react-native';
import { fill, useT } from '../../../i18n/i18n';
import { themedStyles } from '../../../ui/theme/tokens';
import type { QueuedRecord } from '../../queue';
import { useLedger } from '../useScreen';

/** The user's entries that wait on the phone for a connection. */
export function QueuedBox() {
  const t = useT();
  // Data that hasn't been read yet counts as an empty queue, so the box stays away until there is
  // something to show.
  const queued = useLedger().queued.data ?? [];
  if (queued.length === 0) return null;
  return (
    <View style={styles.box}>
      <Text style={styles.head}>{fill(t('rec.queued'), { n: queued.length })}</Text>
      {queued.map((entry) => (
        <QueuedLine key={entry.client_key} entry={entry} />
      ))}
    </View>
  );
}

/**
 * The title is the first that isn't empty: category hint, remark, then the name of the type.
 */
function QueuedLine({ entry }: { entry: QueuedRecord }) {
  const t = useT();
  const { category_hint, payload, blocked, last_error } = entry;
  // Anything but income gets a minus and the expense colour. An expense with the amount "12.5"
  // reads -¥12.50, as the amount is turned into a number before it is rounded to two places.
  const income = payload.type === 'income';
  return (
    <View>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.what}>
          {category_hint || payload.remark || t(income ? 'rec.typeIncome' : 'rec.typeExpense')} ·{' '}
          {payload.record_date}
        </Text>
        <Text style={[styles.amount, income && styles.income]}>
          {income ? '+' : '-'}¥{Number(payload.amount).toFixed(2)}
        </Text>
      </View>
      {blocked && (
        <Text style={styles.refused}>
          {t('rec.notUploaded')}
          {last_error}
        </Text>
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  box: { gap: t.space.sm, padding: t.space.md, borderRadius: 12, backgroundColor: t.primarySoft },
  head: { fontSize: t.font.base, lineHeight: 18, color: t.primary },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: t.space.md },
  what: { flex: 1, fontSize: t.font.base, color: t.text },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.base,
    fontWeight: t.weight.semibold,
    color: t.expense,
  },
  income: { color: t.income },
  refused: { fontSize: t.font.sm, lineHeight: 17, color: t.expense },
}));
