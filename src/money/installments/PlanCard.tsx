/*
 * Draws one plan as a card with its name, a progress bar, the sums and the buttons to pay or do
 * more. It keeps no state: the figures come from the plan and the helpers beside it, and both taps
 * go back to the list that owns the papers.
 */
import { Text, View } from 'react-native';
import type { Installment } from '../../../contract/money';
import { money } from '../../core/money';
import { useOnline } from '../../core/net/connection';
import { listed, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Pocket } from '../../ui/kit/Pocket';
import { StitchBar } from '../../ui/kit/StitchBar';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { nameOf, nextDue, percentOf } from './planFacts';

/** More periods than these show as one bar. */
const MOST_TICKS = 12;

interface PlanCardProps {
  plan: Installment;
  /**
   * True while the list is writing; being offline is found out here.
   */
  disabled: boolean;
  onPay: () => void;
  onMore: () => void;
}

/** A purchase that is paid off, with how far it has come. */
export function PlanCard({ plan, disabled, onPay, onMore }: PlanCardProps) {
  const t = useT();
  // The hook stands first on purpose: behind `disabled ||` it would be skipped in some renders,
  // which React doesn't allow.
  const locked = !useOnline() || disabled;
  const { months, paid_months, remaining, per_amount } = plan;
  // Also read out with both buttons, so that a screen reader can tell one card's buttons from
  // another's.
  const name = nameOf(plan);
  // May be "", and then the text below ends after the sum, without a separator.
  const due = nextDue(plan);
  // Up to 12 periods get a stitch each, and a plan with 0 months still gets one; 24 periods show
  // as one length. With 1 of 3 paid the bar stands at 33. The pay button goes once all periods are
  // paid, while "more" stays, as deleting is reached through it.
  return (
    <Pocket>
      <View style={styles.card}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          <Button
            variant="ghost"
            flush="right"
            label={t('sh.inst.more')}
            accessibilityLabel={listed(t('sh.inst.moreA11y'), name)}
            disabled={locked}
            onPress={onMore}
          />
        </View>
        {months <= MOST_TICKS ? (
          <StitchBar segments={Math.max(months, 1)} value={percentOf(plan)} />
        ) : (
          <StitchBar track mode="length" value={percentOf(plan)} />
        )}
        <Text style={textStyles.text}>
          {`${t('sh.inst.progressPre')}${paid_months} / ${months}${t('sh.inst.progressPost')} · ${t('sh.inst.remainingPre')}${money(remaining)}`}
        </Text>
        <View style={styles.foot}>
          <Text style={styles.period}>
            {t('sh.inst.perAmount') + money(per_amount) + (due && t('sh.inst.nextDueMid') + due)}
          </Text>
          {paid_months < months && (
            <Button
              size="sm"
              variant="secondary"
              label={t('sh.inst.payPeriod')}
              accessibilityLabel={listed(t('sh.inst.payPeriod'), name)}
              disabled={locked}
              onPress={onPay}
            />
          )}
        </View>
      </View>
    </Pocket>
  );
}

/**
 * The name takes the free width and is cut to one line, which keeps "more" at the edge; the foot
 * may wrap, so a long sum pushes the pay button to the next line.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.sm, paddingHorizontal: t.space.lg, paddingVertical: t.space.md },
  head: { flexDirection: 'row', alignItems: 'center' },
  name: {
    flex: 1,
    fontSize: t.font.md,
    lineHeight: 22,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  foot: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: t.space.sm },
  period: { flexGrow: 1, fontSize: t.font.base, lineHeight: 19, color: t.text },
}));
