/*
 * Shows the title of a reminder above a tag with its state and, if the caller says so, a stamp for
 * being overdue. The stamp depends on the overdue prop alone and not on the row, so the caller has
 * to leave it out for reminders that are closed.
 */
import { Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { useT } from '../../i18n/i18n';
import { Tag } from '../../ui/kit/Tag';
import { themedStyles } from '../../ui/theme/tokens';

/**
 * Pending and sent share one text, since both are still open. The record is keyed by the status
 * type, so a status added there doesn't compile until it has a text here.
 */
const STATES: Readonly<Record<Reminder['status'], string>> = {
  pending: 'ms.rem.stPending',
  sent: 'ms.rem.stPending',
  done: 'ms.rem.stDone',
  cancelled: 'ms.rem.stCancelled',
};

/** The title of a reminder and how things stand with it. */
export function DetailHead({ row, overdue }: { row: Reminder; overdue: boolean }) {
  const t = useT();
  return (
    <View style={styles.head}>
      <Text accessibilityRole="header" style={styles.title}>
        {row.title}
      </Text>
      <View style={styles.marks}>
        <Tag text={t(STATES[row.status])} tone={row.status === 'cancelled' ? 'quiet' : 'plain'} />
        {overdue && <Text style={styles.stamp}>{t('ms.rem.overdueStamp')}</Text>}
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  head: { gap: t.space.sm },
  title: { fontSize: t.font.xl, lineHeight: 30, fontWeight: t.weight.semibold, color: t.text },
  marks: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  stamp: {
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderWidth: 1.5,
    borderRadius: 4,
    borderColor: t.expense,
    fontSize: t.font.sm,
    lineHeight: 18,
    fontWeight: t.weight.semibold,
    color: t.expense,
    transform: [{ rotate: '-8deg' }],
  },
}));
