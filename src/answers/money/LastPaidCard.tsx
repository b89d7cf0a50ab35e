/*
 * Looks up recent expenses that match what was asked about and shows one as the last price paid.
 * The read reduces the fetched page to one entry or null, and the card shows either the amount
 * with its details or a line that nothing was found. Book, day and remark share one line, from
 * which empty parts drop out.
 */
import { money } from '../../core/money';
import { useRead } from '../../core/net/useRead';
import { dayText } from '../../i18n/days';
import { fill, quoted, useT } from '../../i18n/i18n';
import { baseAmountOf, fetchRecords } from '../../ledger/records';
import { remarkText } from '../../ledger/remarkText';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { Answered } from '../kit/Answered';
import { IcBig } from '../kit/IcBig';
import { IcHeader } from '../kit/IcHeader';
import { IcSub } from '../kit/IcSub';
import { askedAbout, bookText, type SpendingProps } from './spending';

/** What was last paid for a thing, where somebody asks for its price: nobody here knows that. */
export function LastPaidCard({ query, onUnauthorized }: SpendingProps) {
  const t = useT();
  const { from, to, scope = 'home' } = query;
  const about = askedAbout(query);
  const last = useRead(
    async () => {
      // The type is fixed to expense whatever the query holds, because the question is about a
      // price paid.
      const asked = { start: from, end: to, about, type: 'expense', scope, pageSize: 5 } as const;
      const { list } = await fetchRecords(asked);
      // Several entries are fetched so that rejected ones can be passed over: if the first two are
      // rejected, the third is taken. The order is the one fetchRecords returns.
      return list.find(({ confirm_status }) => confirm_status !== 'rejected') ?? null;
    },
    { inputs: `${from} ${to} ${about} ${scope}`, onUnauthorized },
  );
  return (
    <Card padding="lg" style={styles.card}>
      <IcHeader icon="stats" face="attend">
        {t('ms.card.queryHeader')}
      </IcHeader>
      <Answered reading={last}>
        {(entry) =>
          entry ? (
            <>
              <IcBig size={36} tone="expense">
                {money(baseAmountOf(entry))}
              </IcBig>
              <IcSub>
                {[bookText(query), dayText(entry.record_date), remarkText(entry)]
                  .filter(Boolean)
                  .join(' · ')}
              </IcSub>
              <IcSub>{fill(t('ms.card.lastPaid'), { x: quoted(about) })}</IcSub>
            </>
          ) : (
            <IcSub>{fill(t('ms.card.neverPaid'), { x: quoted(about) })}</IcSub>
          )
        }
      </Answered>
    </Card>
  );
}

const styles = themedStyles((t) => ({ card: { gap: t.space.md } }));
