/*
 * Shows expense, income and balance for some days, either as figures or as bars. With `who` set
 * the sums are put together from two spent-on requests, and otherwise one overview request gives
 * them. Both ways end in the same three fields, so the drawing code doesn't need to know which one
 * ran.
 */
import type { Book } from '../../../contract/ledger';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { fetchOverview, fetchSpentOn } from '../../reports/service';
import { CardLine } from '../kit/AnswerCard';
import { Answered } from '../kit/Answered';
import { useCardIp } from '../kit/cardIp';
import { rangeLabel } from '../ranges';
import { BarChart } from './BarChart';
import { Sums } from './Sums';
import type { SpendingProps } from './spending';

/** What somebody of the family spent and earned. */
async function fetchSumsOf(word: string, days: { start: string; end: string; scope?: Book }) {
  // The requests run side by side, and if either fails the whole read fails. Only the expense of
  // the first and only the income of the second are used.
  const [{ expense }, { income }] = await Promise.all([
    fetchSpentOn({ word, ...days }),
    fetchSpentOn({ word, type: 'income', ...days }),
  ]);
  // An expense of 8 and an income of 50 give a balance of 42; it turns negative when more was
  // spent than earned.
  return { expense, income, balance: income - expense };
}

/** What was spent and earned in some days. */
export function SpendSumCard({
  query: { from, to, type, who, scope = 'home', net },
  onUnauthorized,
  view = 'number',
}: SpendingProps & { view?: 'number' | 'bar' }) {
  const t = useT();
  const { line } = useCardIp('spend_sum');
  const days = { start: from, end: to, scope };
  // `inputs` spells out all four values that the request is built from, so a value added to the
  // request belongs in this string too.
  const sums = useRead(() => (who ? fetchSumsOf(who, days) : fetchOverview(days)), {
    inputs: `${from} ${to} ${who} ${scope}`,
    onUnauthorized,
  });
  return (
    <>
      <Answered reading={sums}>
        {({ expense, income, balance }) =>
          view === 'number' ? (
            <Sums
              label={t('ms.card.expense')}
              first={net ? 'balance' : (type ?? 'expense')}
              {...{ expense, income, balance }}
            />
          ) : (
            <BarChart
              caption={rangeLabel(from, to) + t('ms.card.sumCaptionSuffix')}
              data={[
                { label: t('ms.card.expense'), value: expense },
                { label: t('ms.card.income'), value: income },
                { label: t('ms.card.balance'), value: balance },
              ]}
            />
          )
        }
      </Answered>
      {/* Her lines speak of where money went. */}
      {type !== 'income' && !net && <CardLine>{line}</CardLine>}
    </>
  );
}
