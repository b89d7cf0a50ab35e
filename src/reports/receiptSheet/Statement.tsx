/*
 * Prints the entries of a month line by line and the month's totals below them. The lines come
 * from the caller, while the totals are a reading of their own that may still be loading or have
 * failed, and the paper is drawn either way. Totals are taken as read, not added up from the
 * lines, so they don't depend on where the list is cut.
 */
import type { Ref } from 'react';
import { Text, View } from 'react-native';
import type { HomeSummary, LedgerRecord } from '../../../contract/ledger';
import { money } from '../../core/money';
import type { Reading } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { signedSum } from '../../ledger/signedSum';
import { stateText } from '../../ledger/stateText';
import { PressableScale } from '../../ui/kit/PressableScale';
import { themedStyles } from '../../ui/theme/tokens';
import { dayOf, ink, nameOf, Paper, Rule, sumColor } from './paper';

/** A slip isn't endless. */
export const MOST_LINES = 30;

interface StatementProps {
  /**
   * Handed on to Paper, so the picture holds the slip without the buttons around it.
   */
  ref: Ref<View>;
  /** Of this month. */
  records: readonly LedgerRecord[];
  /**
   * First day of the range, as year, month and day; dayOf cuts the year, so 2024-05-01 is printed
   * as 05-01.
   */
  start: string;
  /**
   * Last day of the range, in the same form.
   */
  end: string;
  /** Of the month, too. */
  totals: Reading<HomeSummary>;
}

/** The month's entries and totals on paper. */
export function Statement({ ref, records, start, end, totals }: StatementProps) {
  const t = useT();
  // Three cases: with data the two totals are printed, even if an error is set as well; with an
  // error and no data a line offers reload; with neither, the place stays empty while the totals
  // are on their way.
  const { data, error, reload } = totals;
  return (
    <Paper ref={ref} title={t('sh2.receipt.subMonth')}>
      <Text
        style={styles.day}
      >{`${dayOf(start)} ${t('sh2.receipt.rangeJoin')} ${dayOf(end)}`}</Text>
      <Rule />
      <View style={styles.lines}>
        {records.map((record) => (
          <View key={record.id} style={styles.line}>
            <Text style={styles.day}>{dayOf(record.record_date)}</Text>
            <Text numberOfLines={1} style={styles.name}>
              {[nameOf(record), stateText(record)].filter(Boolean).join(' · ')}
            </Text>
            <Text style={[styles.sum, sumColor(record)]}>{signedSum(record)}</Text>
          </View>
        ))}
      </View>
      {records.length >= MOST_LINES && <Text style={styles.day}>{t('sh2.receipt.trunc')}</Text>}
      <Rule />
      {data && (
        <View style={styles.lines}>
          <View style={styles.line}>
            <Text style={styles.name}>{t('sh2.receipt.totalExpense')}</Text>
            <Text style={[styles.sum, { color: ink.expense }]}>{money(data.month.expense)}</Text>
          </View>
          <View style={styles.line}>
            <Text style={styles.name}>{t('sh2.receipt.totalIncome')}</Text>
            <Text style={[styles.sum, { color: ink.income }]}>{money(data.month.income)}</Text>
          </View>
        </View>
      )}
      {!data && error && (
        <PressableScale onPress={reload} hitSlop={8} ripple={false}>
          <Text style={styles.warning}>
            {`${t('sh2.receipt.sumFail')} · ${t('sh2.common.retry')}`}
          </Text>
        </PressableScale>
      )}
      <Text style={[styles.day, styles.foot]}>{t('sh2.receipt.footMonth')}</Text>
    </Paper>
  );
}

/**
 * Paper centers its children, so lines must stretch to reach both edges. In a line the name takes
 * the free width and pushes the sum to the right, where digits of equal width keep the figures
 * aligned. Colors come from ink, so they don't change with the theme.
 */
const styles = themedStyles((t) => ({
  lines: { alignSelf: 'stretch', gap: 6 },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: t.space.md },
  day: { fontSize: t.font.sm, lineHeight: 18, fontVariant: ['tabular-nums'], color: ink.textSub },
  foot: { textAlign: 'center' },
  name: { flex: 1, fontSize: t.font.base, lineHeight: 20, color: ink.text },
  sum: {
    fontSize: t.font.base,
    lineHeight: 20,
    fontFamily: t.font.num,
    fontVariant: ['tabular-nums'],
  },
  warning: { fontSize: t.font.base, lineHeight: 20, color: ink.warning },
}));
