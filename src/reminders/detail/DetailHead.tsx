import { Text, View } from 'react-native';
import { useT } from '../../i18n/i18n';
import { themedStyles } from '../../ui/theme/tokens';
import type { Reminder } from '../service';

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
        <Text style={[styles.badge, row.status === 'cancelled' && styles.muted]}>
          {t(STATES[row.status])}
        </Text>
        {overdue && <Text style={styles.stamp}>{t('ms.rem.overdueStamp')}</Text>}
      </View>
    </View>
  );
}

const styles = themedStyles((t) => ({
  head: { gap: t.space.sm },
  title: { fontSize: t.font.xl, lineHeight: 30, fontWeight: t.weight.semibold, color: t.text },
  marks: { flexDirection: 'row', alignItems: 'center', gap: t.space.md },
  badge: {
    paddingHorizontal: 10,
    paddingVertical: 3,
    borderRadius: 999,
    overflow: 'hidden',
    fontSize: t.font.sm,
    lineHeight: 18,
    color: t.primary,
    backgroundColor: t.primarySoft,
  },
  muted: { color: t.textMuted, backgroundColor: t.bg },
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
