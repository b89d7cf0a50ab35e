import { useState } from 'react';
import { Text, View } from 'react-native';
import { money } from '../../../core/money';
import { fill, useT } from '../../../i18n/i18n';
import { themedStyles } from '../../../ui/theme/tokens';
import { fetchPriceHistory, type LedgerRecord, type PriceHistory } from '../../records';
import { isUnauthorized } from '../reads';
import { TextAction } from '../TextAction';
import { useScreen } from '../useScreen';

/** Tells on request what was paid before for the same thing. */
export function PriceQuestion({ record }: { record: LedgerRecord }) {
  const t = useT();
  const { host } = useScreen();
  const [asking, setAsking] = useState(false);
  const [answer, setAnswer] = useState<PriceHistory | 'none'>();
  const remark = record.remark?.trim() ?? '';

  async function ask() {
    setAsking(true);
    try {
      setAnswer(await fetchPriceHistory(remark, record.id));
    } catch (error) {
      if (isUnauthorized(error)) host.current.onUnauthorized();
      else setAnswer('none');
    } finally {
      setAsking(false);
    }
  }

  function told({ count, avg, last }: PriceHistory): string {
    if (count === 0) return t('rec.phNone');
    const average = avg === null ? '' : `${t('rec.phAvg')} ${money(avg)}`;
    const latest =
      last &&
      `${t('rec.phLast')} ${money(last.amount)}${fill(t('rec.phDay'), { day: last.record_date })}`;
    return `${t('rec.phCount')} ${count} ${t('rec.phTimes')}${average}${latest ?? ''}`;
  }

  return (
    <View style={styles.question}>
      <TextAction
        label={
          asking ? t('rec.phChecking') : `${t('rec.phAskPrefix')}${remark}${t('rec.phAskSuffix')}`
        }
        disabled={asking}
        onPress={ask}
      />
      {answer && (
        <Text accessibilityLiveRegion="polite" style={styles.answer}>
          {answer === 'none' ? t('rec.phNoResult') : told(answer)}
        </Text>
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  question: { alignItems: 'flex-start', marginHorizontal: -t.space.md },
  answer: {
    paddingHorizontal: t.space.md,
    fontSize: t.font.base,
    lineHeight: 19,
    color: t.textSub,
  },
}));
