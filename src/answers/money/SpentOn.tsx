/*
 * Splits the keyword at "、" and shows one block for each part, all for the same days, type and
 * book. Each block makes its own request and stays empty until its data is there. It then shows
 * either that nothing was found, or a large amount with the number of entries and whatever was
 * refunded later.
 */
import { View } from 'react-native';
import { money } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { fill, useT } from '../../i18n/i18n';
import { fetchSpentOn } from '../../reports/service';
import { IcBig } from '../kit/IcBig';
import { IcSub } from '../kit/IcSub';
import { askedAbout, type SpendingProps } from './spending';

/** What went on each thing that was asked about, or came from it, or that no entry speaks of it. */
export function SpentOn({ query, onUnauthorized }: SpendingProps) {
  // A keyword of "a、b" gives two blocks. A missing or blank one becomes an empty string, which
  // still splits into one empty part, so one block is shown.
  return (query.keyword?.trim() ?? '')
    .split('、')
    .map((thing) => <Spent key={thing} {...{ query, thing, onUnauthorized }} />);
}

/**
 * Being a component of its own lets each part call `useRead`; hooks can't be called in a loop
 * whose length changes.
 */
function Spent({ query, thing, onUnauthorized }: SpendingProps & { thing: string }) {
  const t = useT();
  const { from, to, who, type, scope = 'home' } = query;
  // An empty part is not undefined, so `askedAbout` doesn't fall back to the whole keyword; it
  // drops the part and leaves just `who`.
  const word = askedAbout(query, thing);
  const { data } = useRead(() => fetchSpentOn({ word, type, scope, start: from, end: to }), {
    inputs: `${from} ${to} ${word} ${type} ${scope}`,
    onUnauthorized,
  });
  if (!data) return null;
  const name = [who, thing].filter(Boolean).join(' · ');
  if (data.count === 0) return <IcSub>{fill(t('ms.card.nothingOn'), { x: name })}</IcSub>;
  // This one flag picks wording, colour and amount together, so they can't disagree. Without an
  // asked type, any income above zero turns the block to income.
  const cameIn = type === 'income' || data.income > 0;
  const about =
    t(cameIn ? 'ms.card.income' : 'ms.card.expense') +
    t('ms.card.keywordPrefix') +
    name +
    t('ms.card.keywordSuffix');
  const entries =
    t('ms.card.monthFootnotePrefix') + data.count + t('ms.card.monthFootnoteSuffix', data.count);
  return (
    <View>
      <IcBig size={36} tone={cameIn ? 'income' : 'expense'}>
        {money(cameIn ? data.income : data.expense)}
      </IcBig>
      <IcSub>{[about, entries].join(' · ')}</IcSub>
      {data.refunded_later > 0 && (
        <IcSub>{fill(t('ms.card.refundedLater'), { sum: money(data.refunded_later) })}</IcSub>
      )}
    </View>
  );
}
