/*
 * Shows one plan large at the top of the list: its wording and progress beside a jar, and below
 * them the next date and a button. It keeps no state and writes nothing; dueNow switches the look
 * and the wording, and a press is passed to the parent.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { SavingPlan } from '../../../contract/money';
import { shortDay } from '../../core/dates';
import { useOnline } from '../../core/net/connection';
import { fill, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Pocket } from '../../ui/kit/Pocket';
import { textStyles } from '../../ui/listing/textStyles';
import { themedStyles } from '../../ui/theme/tokens';
import { Jar } from './Jar';
import { Progress } from './Progress';
import { methodText, savedText, thisPeriodText } from './planText';

interface HeadCardProps {
  plan: SavingPlan;
  /**
   * Called under either label; the caller decides whether opening also asks about saving the
   * period.
   */
  onOpen: () => void;
}

/** The plan that is due, or the next one. */
export function HeadCard({ plan, onOpen }: HeadCardProps) {
  const t = useT();
  // Being offline disables the button just for a due plan, since that press leads to a write. A
  // plan that is not due can still be opened to look at.
  const online = useOnline();
  // dueNow drives the line above the title and its colour, and the button's variant, label and
  // lock, so these cannot disagree.
  const { title, dueNow, nextDueAt } = plan;
  // Where shortDay gives nothing for nextDueAt, the raw value is shown, so the line never ends
  // without a date.
  return (
    <Pocket stitch={false}>
      <View style={styles.card}>
        <View style={styles.texts}>
          <Text style={[textStyles.text, dueNow && styles.due]}>
            {t(dueNow ? 'sh2.sav.dueKicker' : 'sh2.sav.nextKicker')}
          </Text>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Text style={textStyles.text}>{methodText(plan)}</Text>
          <Text style={styles.amount}>
            {fill(t('sh2.sav.thisPeriod'), { a: thisPeriodText(plan) })}
          </Text>
          <Text style={textStyles.text}>{savedText(plan)}</Text>
          <Progress plan={plan} />
        </View>
        <Jar plan={plan} size={48} />
      </View>
      <View style={styles.foot}>
        <Text style={textStyles.text}>
          {fill(t('sh2.sav.nextDue'), { d: shortDay(nextDueAt) || nextDueAt })}
        </Text>
        <Button
          size="sm"
          variant={dueNow ? 'primary' : 'secondary'}
          label={t(dueNow ? 'sh2.sav.checkin' : 'sh2.sav.viewJar')}
          disabled={dueNow && !online}
          onPress={onOpen}
        />
      </View>
    </Pocket>
  );
}

/**
 * `flex: 1` on texts gives them the width the jar leaves, so a long title is cut to one line and
 * does not push the jar out.
 */
const styles = themedStyles((t) => ({
  card: { flexDirection: 'row', alignItems: 'center', gap: t.space.lg, padding: t.space.lg },
  texts: { flex: 1, gap: t.space.xs },
  due: { color: t.expense },
  title: { fontSize: t.font.lg, lineHeight: 26, fontWeight: t.weight.semibold, color: t.text },
  amount: { fontSize: t.font.md, lineHeight: 22, fontWeight: t.weight.medium, color: t.text },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: t.space.sm,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: t.line,
  },
}));
