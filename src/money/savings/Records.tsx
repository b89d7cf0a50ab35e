/*
 * Reads and lists the saved periods of one plan. The read starts when the list is mounted, and the
 * early returns go through failure, waiting and emptiness in turn, so that the rows can count on
 * having data. Rows keep the order in which the service gives them; nothing is sorted here.
 */
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import type { SavingPlan } from '../../../contract/money';
import { money } from '../../core/money';
import { messageOf } from '../../core/net/apiError';
import { useRead } from '../../core/net/useRead';
import { fill, useT } from '../../i18n/i18n';
import { personName } from '../../i18n/personName';
import { Pocket } from '../../ui/kit/Pocket';
import { textStyles } from '../../ui/listing/textStyles';
import { ErrLine } from '../../ui/page/ErrLine';
import { themedStyles, tokens } from '../../ui/theme/tokens';
import { fetchSavingRecords } from './service';

/** The periods for which money was put aside, newest first. */
export function Records({ planId }: { planId: SavingPlan['id'] }) {
  const t = useT();
  // Keeps planId in the closure, so the read needs no argument.
  const { data, error, reload } = useRead(() => fetchSavingRecords(planId));
  // An error takes over only where there is nothing to show; once data is there, a failed reload
  // leaves the rows standing.
  if (error && !data) {
    return <ErrLine text={messageOf(error, t('sh2.sav.recordsFailed'))} onRetry={reload} />;
  }
  // With the failure handled above, no data means that the answer is still awaited. It must come
  // before the next line, which takes `data` apart.
  if (!data) return <ActivityIndicator color={tokens.primary} />;
  const { items, hasMore } = data;
  // An empty list is an answer too and gets its own text instead of an empty frame.
  if (items.length === 0) return <Text style={textStyles.text}>{t('sh.saving.noRecords')}</Text>;
  // periodNo is the key, so a period may appear once. A person without a usable name becomes 'TA'.
  // Where hasMore is set, the foot tells how many rows are shown, not how many exist.
  return (
    <>
      <Pocket stitch={false}>
        {items.map(({ periodNo, dueDate, mine, byName, amountIsCurrent, amount }, index) => (
          <View key={periodNo} style={[styles.row, index < items.length - 1 && styles.divided]}>
            <View style={styles.texts}>
              <Text style={styles.period}>
                {t('sh.saving.periodPre') + periodNo + t('sh.saving.periodMid') + dueDate}
              </Text>
              <Text style={textStyles.text}>
                {mine
                  ? t('sh.saving.mine')
                  : (personName(byName) || 'TA') + t('sh.saving.bySuffix')}
                {amountIsCurrent && t('sh.saving.currentAmountNote')}
              </Text>
            </View>
            <Text style={styles.amount}>{money(amount)}</Text>
          </View>
        ))}
      </Pocket>
      {hasMore && (
        <Text style={textStyles.foot}>{fill(t('sh2.sav.recordsMore'), { n: items.length })}</Text>
      )}
    </>
  );
}

const styles = themedStyles((t) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: t.space.md,
    paddingHorizontal: t.space.lg,
    paddingVertical: t.space.sm,
  },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: t.line },
  texts: { flex: 1 },
  period: { fontSize: t.font.base, lineHeight: 20, color: t.text },
  amount: { fontFamily: t.font.mono, fontVariant: ['tabular-nums'], color: t.text },
}));
