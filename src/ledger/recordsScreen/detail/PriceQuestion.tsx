/*
 * Puts a question about the entry's remark on a button and asks the server only when it is
 * pressed. The read is set up with wanted false, and reload is what starts it. The answer, or the
 * line for no result, then appears below, and pressing again asks anew.
 */
import { Text, View } from 'react-native';
import type { LedgerRecord, PriceHistory } from '../../../../contract/ledger';
import { money } from '../../../core/money';
import { useRead } from '../../../core/net/useRead';
import { fill, useT } from '../../../i18n/i18n';
import { themedStyles } from '../../../ui/theme/tokens';
import { fetchPriceHistory } from '../../records';
import { TextAction } from '../TextAction';
import { useLedger } from '../useScreen';

/** Tells on request what was paid before for the same thing. */
export function PriceQuestion({ record }: { record: LedgerRecord }) {
  const t = useT();
  const { host } = useLedger();
  // Trimmed once for both uses, so the button names the very text that is looked up.
  const remark = record.remark?.trim() ?? '';
  const { data, error, loading, reload } = useRead(() => fetchPriceHistory(remark, record.id), {
    ...host,
    wanted: false,
  });

  // Builds the answer as one sentence from up to three parts. A count of 3 with an average of 25
  // and no last entry gives the count and the average alone; a count of 0 gives just the line for
  // nothing found.
  function told({ count, avg, last }: PriceHistory): string {
    if (count === 0) return t('rec.phNone');
    const average = avg === null ? '' : `${t('rec.phAvg')} ${money(avg)}`;
    const latest =
      last &&
      `${t('rec.phLast')} ${money(last.amount)}${fill(t('rec.phDay'), { day: last.record_date })}`;
    return `${t('rec.phCount')} ${count} ${t('rec.phTimes', count)}${average}${latest ?? ''}`;
  }

  return (
    <View style={styles.question}>
      <TextAction
        label={
          loading ? t('rec.phChecking') : `${t('rec.phAskPrefix')}${remark}${t('rec.phAskSuffix')}`
        }
        disabled={loading}
        onPress={reload}
      />
      {(error || data) && (
        <Text accessibilityLiveRegion="polite" style={styles.answer}>
          {error || !data ? t('rec.phNoResult') : told(data)}
        </Text>
      )}
    </View>
  );
}

/**
 * The negative margin and the padding of the answer are both space.md and cancel out, which sets
 * the answer's text flush with the surrounding content.
 */
const styles = themedStyles((t) => ({
  question: { alignItems: 'flex-start', marginHorizontal: -t.space.md },
  answer: {
    paddingHorizontal: t.space.md,
    fontSize: t.font.base,
    lineHeight: 19,
    color: t.textSub,
  },
}));
