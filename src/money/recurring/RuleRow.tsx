/*
 * Draws one rule as a row: a ticket with its day and frequency, its name and place in the middle,
 * its amount and next run at the right. It holds no state and passes a press on to the caller. The
 * texts come from the helpers shared with the paper and the card, so a rule reads the same in
 * each. A stopped rule is faded and carries a stamp instead of the next date.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { RecurringRule } from '../../../contract/money';
import { fill, useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { freqText, isIncome, nameOf, shortRun, signedAmount, weekdayText } from './ruleText';

interface RuleRowProps {
  rule: RecurringRule;
  /**
   * True for the bottom row of its group, which then has no dashed line under it.
   */
  last: boolean;
  onPress: () => void;
}

/** A rule in the list: when it runs, what it books and how much. */
export function RuleRow({ rule, last, onPress }: RuleRowProps) {
  const t = useT();
  const { enabled, category_name, account_name, next_run_at, visibility } = rule;
  // Also the row's accessibility label, so a screen reader hears the name and the tests find the
  // row by it.
  const name = nameOf(rule);
  // Null and empty parts are filtered out before joining, so the dot stands only between two
  // texts. With neither part the result is "" and the line isn't drawn.
  const place = [categoryText(category_name), account_name].filter(Boolean).join(' · ');
  // Later styles win: `muted` comes after `income`, so a stopped income loses its colour but keeps
  // its plus sign. The next date is shortened, 2026-04-05 to "04-05".
  return (
    <PressableScale
      accessibilityLabel={name}
      onPress={onPress}
      style={[styles.row, !last && styles.divided]}
    >
      <View style={[styles.ticket, !enabled && styles.faded]}>
        <Text style={styles.day}>{dayMark(rule)}</Text>
        <Text style={styles.freq}>{freqText(rule)}</Text>
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, !enabled && styles.muted]}>
          {name}
        </Text>
        {place !== '' && (
          <Text numberOfLines={1} style={styles.small}>
            {place}
          </Text>
        )}
        {visibility === 'private' && (
          <Text style={styles.private}>{t('sh2.rcycle.rulePrivate')}</Text>
        )}
      </View>
      <View style={styles.right}>
        <Text style={[styles.amount, isIncome(rule) && styles.income, !enabled && styles.muted]}>
          {signedAmount(rule)}
        </Text>
        {enabled ? (
          <Text style={styles.small}>
            {fill(t('sh2.rcycle.nextShort'), { d: shortRun(next_run_at) })}
          </Text>
        ) : (
          <Text style={styles.stamp}>{t('sh2.rcycle.stampStopped')}</Text>
        )}
      </View>
    </PressableScale>
  );
}

/** The day on the ticket: a number, or a day of the week by its one character. */
function dayMark({ freq, day_of_month, day_of_week }: RecurringRule): string {
  // Anything but weekly is treated as monthly, as in freqText, so the mark and the word under it
  // agree. Day 5 gives "5", and a missing day gives an empty mark.
  if (freq !== 'weekly') return String(day_of_month ?? '');
  // A missing weekday counts as 0, Sunday. A label such as 周日 is cut to 日 to fit the narrow
  // ticket; a label without 周 passes unchanged.
  return weekdayText(day_of_week ?? 0).replace('周', '');
}

/**
 * `texts` takes the width that the ticket and the amount leave, so a long name is cut to one line
 * instead of pushing the amount out.
 */
const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    minHeight: 68,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.md,
  },
  divided: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderStyle: 'dashed',
    borderBottomColor: t.line,
  },
  ticket: {
    alignItems: 'center',
    minWidth: 48,
    paddingHorizontal: 4,
    paddingVertical: 4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.stitch,
    borderRadius: 8,
  },
  faded: { opacity: 0.7 },
  day: { fontSize: t.font.lg, lineHeight: 22, fontWeight: t.weight.semibold, color: t.text },
  freq: { fontSize: t.font.xs, lineHeight: 14, color: t.textSub },
  texts: { flex: 1, alignItems: 'flex-start', gap: 2 },
  name: { fontSize: t.font.md, lineHeight: 20, fontWeight: t.weight.medium, color: t.text },
  small: { fontSize: t.font.sm, lineHeight: 16, color: t.textSub },
  private: {
    paddingHorizontal: 6,
    borderRadius: 6,
    overflow: 'hidden',
    fontSize: t.font.xs,
    lineHeight: 18,
    color: t.primary,
    backgroundColor: t.primarySoft,
  },
  right: { alignItems: 'flex-end', gap: 2 },
  amount: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.expense,
  },
  income: { color: t.income },
  muted: { color: t.textSub },
  stamp: {
    paddingHorizontal: 6,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: t.textMuted,
    borderRadius: 4,
    fontSize: t.font.xs,
    lineHeight: 16,
    color: t.textSub,
  },
}));
