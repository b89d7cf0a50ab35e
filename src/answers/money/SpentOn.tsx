import { View } from 'react-native';
import { money } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { fetchSpentOn } from '../../reports/service';
import { IcBig } from '../kit/IcBig';
import { IcSub } from '../kit/IcSub';
import type { SpendingProps } from './spending';

/** What went on the one thing that was asked about; in small where no entry speaks of it. */
export function SpentOn({ query: { from, to, keyword }, onUnauthorized }: SpendingProps) {
  const t = useT();
  const word = keyword?.trim() ?? '';
  const { data } = useRead(() => fetchSpentOn({ word, start: from, end: to }), {
    inputs: `${from} ${to} ${word}`,
    onUnauthorized,
  });
  if (!data) return null;
  const cameIn = data.income > 0;
  const about =
    t(cameIn ? 'ms.card.income' : 'ms.card.expense') +
    t('ms.card.keywordPrefix') +
    word +
    t('ms.card.keywordSuffix');
  if (data.count === 0) return <IcSub>{[about, money(0)].join(' · ')}</IcSub>;
  const entries =
    t('ms.card.monthFootnotePrefix') + data.count + t('ms.card.monthFootnoteSuffix', data.count);
  return (
    <View>
      <IcBig size={36} tone={cameIn ? 'income' : 'expense'}>
        {money(cameIn ? data.income : data.expense)}
      </IcBig>
      <IcSub>{[about, entries].join(' · ')}</IcSub>
    </View>
  );
}
