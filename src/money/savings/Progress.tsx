import { Text } from 'react-native';
import type { SavingPlan } from '../../../contract/money';
import { useT } from '../../i18n/i18n';
import { StitchBar } from '../../ui/kit/StitchBar';
import { Tag } from '../../ui/kit/Tag';
import { themedStyles } from '../../ui/theme/tokens';
import { tagOf } from './planText';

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
  return tag && <Tag text={tag.text} tone={tag.hot ? 'hot' : 'quiet'} />;
}

const styles = themedStyles((t) => ({
  open: { fontSize: t.font.sm, lineHeight: 17, color: t.textSub },
}));
