/*
 * Shows the month's sums with the number of entries below them, or a notice when that number is 0.
 * The count is split off from the month, and the remaining fields go to Sums as they are. All
 * figures come in through the props; nothing is fetched here.
 */
import type { HomeSummary } from '../../../contract/ledger';
import { useT } from '../../i18n/i18n';
import { AnswerCard } from '../kit/AnswerCard';
import { IcSub } from '../kit/IcSub';
import { PemmoEmpty } from '../kit/PemmoEmpty';
import { Sums } from './Sums';

/** This month in figures. */
export function MonthCard({ month: { count, ...sums } }: { month: HomeSummary['month'] }) {
  const t = useT();
  return (
    <AnswerCard kind="month" icon="goal" title={t('ms.card.monthHeader')}>
      {count === 0 ? (
        <PemmoEmpty text={t('ms.card.monthEmpty')} />
      ) : (
        <>
          <Sums label={t('ms.card.monthExpense')} {...sums} />
          <IcSub>
            {t('ms.card.monthFootnotePrefix') + count + t('ms.card.monthFootnoteSuffix', count)}
          </IcSub>
        </>
      )}
    </AnswerCard>
  );
}
