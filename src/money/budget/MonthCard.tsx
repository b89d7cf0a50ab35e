/*
 * Draws the month's card from figures that arrive ready made: the sum for today, a bar for the
 * share spent, and a closing line. The budget's state alone decides between the two endings, which
 * are an overspent block with the excess, or what remains with the days left.
 */
import { Text, View } from 'react-native';
import type { MonthBudget } from '../../../contract/ledger';
import { money } from '../../core/money';
import { monthHead } from '../../i18n/days';
import { fill, useT } from '../../i18n/i18n';
import { Pocket } from '../../ui/kit/Pocket';
import { StitchBar } from '../../ui/kit/StitchBar';
import { textStyles } from '../../ui/listing/textStyles';
import { PemmoPaw } from '../../ui/mascot/PemmoPaw';
import { themedStyles } from '../../ui/theme/tokens';
import { usedPercent } from './shares';

interface MonthCardProps {
  budget: MonthBudget;
  /**
   * Goes to monthHead, which turns it into the heading's wording.
   */
  month: number;
  /** The part of the budget that money is taken from now, if any. */
  current: string | undefined;
}

/** What may still be spent today, and how the month stands. */
export function MonthCard({ budget, month, current }: MonthCardProps) {
  const t = useT();
  // All in the same unit as money takes them. Nothing is worked out again here, so the figures
  // agree only as far as the budget's own fields do.
  const { total, spent, remain, daily, daysLeft } = budget;
  // Also picks the tone of the bar, so bar and text change together.
  const isOver = budget.state === 'over';
  // An overspent month has a negative remain, and its sign is turned for the text: total 3000 and
  // spent 3200 give -200, shown as over by 200. Otherwise a daysLeft of 1 or less takes the
  // last-day wording, which has no sum or count in it.
  return (
    <Pocket>
      <View style={styles.card}>
        <View style={styles.paw}>
          <PemmoPaw size={44} />
        </View>
        <Text style={textStyles.text}>
          {fill(t('sh2.budget.monthKicker'), { m: monthHead(month) })}
        </Text>
        <Text style={styles.caption}>{t('sh2.budget.todayLeft')}</Text>
        <Text adjustsFontSizeToFit numberOfLines={1} style={styles.daily}>
          {money(daily)}
        </Text>
        {current ? (
          <Text style={textStyles.text}>{fill(t('sh2.budget.fromPool'), { name: current })}</Text>
        ) : null}
        <StitchBar
          track
          mode="length"
          value={usedPercent(spent, total)}
          tone={isOver ? 'warning' : 'primary'}
          style={styles.bar}
        />
        {isOver ? (
          <>
            <Text style={styles.over}>{t('sh2.budget.overTitle')}</Text>
            <View style={styles.line}>
              <Text style={[textStyles.text, styles.sums]}>
                {fill(t('sh2.budget.overLine'), { a: money(spent), b: money(total) })}
              </Text>
              <Text style={styles.over}>{fill(t('sh2.budget.overBy'), { a: money(-remain) })}</Text>
            </View>
          </>
        ) : (
          <Text style={textStyles.text}>
            {daysLeft <= 1
              ? t('sh2.budget.lastDay')
              : fill(t('sh2.budget.leftLine'), { a: money(remain), n: daysLeft })}
          </Text>
        )}
      </View>
    </Pocket>
  );
}

/**
 * The paw is positioned absolutely, so it sits in the corner without adding height to the column
 * of texts.
 */
const styles = themedStyles((t) => ({
  card: { gap: t.space.xs, padding: t.space.lg },
  paw: { position: 'absolute', top: t.space.md, right: t.space.md },
  caption: { paddingTop: t.space.sm, fontSize: t.font.sm, color: t.textSub },
  daily: { fontFamily: t.font.display, fontSize: 36, lineHeight: 44, color: t.text },
  bar: { marginVertical: t.space.sm },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: t.space.sm,
  },
  sums: { flexShrink: 1 },
  over: { fontSize: t.font.base, lineHeight: 19, fontWeight: t.weight.medium, color: t.expense },
}));
