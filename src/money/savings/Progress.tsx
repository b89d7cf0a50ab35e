import { Text } from 'react-native';
import { useT } from '../../i18n/i18n';
import { StitchBar } from '../../ui/kit/StitchBar';
import { themedStyles } from '../../ui/theme/tokens';
import { tagOf } from './planText';
import type { SavingPlan } from './service';

/** How far a plan has come, or that it has no end. */
export function Progress({ plan }: { plan: SavingPlan }) {
  const t = useT();
  return plan.totalPeriods === null ? (
    <Text style={styles.open}>{t('sh2.sav.openEnded')}</Text>
  ) : (
    <StitchBar track mode="length" height={6} value={plan.percent ?? 0} />
  );
}

/** Whether a plan is due, full or paused. */
export function StatusTag({ plan }: { plan: SavingPlan }) {
  useT();
  const tag = tagOf(plan);
  return tag && <Text style={[styles.tag, tag.hot && styles.hot]}>{tag.text}</Text>;
}

const styles = themedStyles((t) => ({
  open: { fontSize: t.font.sm, lineHeight: 17, color: t.textMuted },
  tag: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 999,
    overflow: 'hidden',
    fontSize: t.font.xs,
    lineHeight: 16,
    color: t.textSub,
    backgroundColor: t.skeleton,
  },
  hot: { color: t.expense, backgroundColor: t.dangerBg },
}));
