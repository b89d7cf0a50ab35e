/*
 * Fetches the sums by category for a span of days and hands them to ShareBar as labels and
 * numbers. It draws no card frame, as it is shown inside the tabs of another card.
 */
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { fetchByType } from '../../reports/service';
import { CardLine } from '../kit/AnswerCard';
import { Answered } from '../kit/Answered';
import { useCardIp } from '../kit/cardIp';
import { ShareBar } from './ShareBar';
import type { SpendingProps } from './spending';

/** On what the money of some days was spent. */
export function CategoryShareCard({
  query: { from, to, type, scope = 'home' },
  onUnauthorized,
}: SpendingProps) {
  const t = useT();
  const { line } = useCardIp('category_share');
  // A missing type is read as expense. The inputs name all four values that the fetch is built
  // from, so a new one in the fetch belongs there too.
  const categories = useRead(
    () => fetchByType({ start: from, end: to, type: type ?? 'expense', scope }),
    {
      inputs: `${from} ${to} ${type} ${scope}`,
      onUnauthorized,
    },
  );
  return (
    <>
      <Answered reading={categories}>
        {(rows) => (
          <ShareBar
            caption={t(type ? 'ms.card.catCaptionIncome' : 'ms.card.catCaption')}
            emptyText={t(type ? 'ms.card.catEmptyIncome' : 'ms.card.catEmpty')}
            data={rows.map(({ name, amount }) => ({
              label: categoryText(name) || t('ms.card.uncategorized'),
              value: Number(amount),
            }))}
          />
        )}
      </Answered>
      <CardLine>{line}</CardLine>
    </>
  );
}
