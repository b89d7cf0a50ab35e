/*
 * Draws one line of yearly figures and, under it, the months of that year. The caller holds which
 * year is expanded: a press only calls back, and the new prop then decides whether the months are
 * wanted and drawn. A spinner stands in their place until there is an answer or an error, and a
 * failed read leaves a line with a retry.
 */
import { ActivityIndicator } from 'react-native';
import type { YearTotalsRow } from '../../../../contract/reports';
import { messageOf } from '../../../core/net/apiError';
import { useRead } from '../../../core/net/useRead';
import { useT } from '../../../i18n/i18n';
import { fetchMonthlyTrend } from '../../../reports/service';
import { PressableScale } from '../../../ui/kit/PressableScale';
import { ErrLine } from '../../../ui/page/ErrLine';
import { tokens } from '../../../ui/theme/tokens';
import { useLedger } from '../useScreen';
import { BillRow } from './BillRow';

interface YearRowProps {
  totals: YearTotalsRow;
  expanded: boolean;
  onPress: () => void;
}

/** A year, and its months while it is expanded. */
export function YearRow({ totals, expanded, onPress }: YearRowProps) {
  const t = useT();
  const { onUnauthorized } = useLedger().host;
  const { data, error, reload } = useRead(() => fetchMonthlyTrend(totals.year), {
    wanted: expanded,
    kept: true,
    onUnauthorized,
  });
  // Without the arrow, so that the accessible name, such as "2026 年", stays the same whether the
  // year is open or closed.
  const name = `${totals.year}${t('rec.billYearUnit')}`;
  return (
    <>
      <PressableScale
        accessibilityLabel={name}
        accessibilityState={{ expanded }}
        onPress={onPress}
        ripple={false}
      >
        <BillRow {...totals} name={`${expanded ? '⌄' : '›'} ${name}`} />
      </PressableScale>
      {expanded && !data && !error && <ActivityIndicator size="small" color={tokens.primary} />}
      {expanded && error && (
        <ErrLine text={messageOf(error, t('rec.billLoadFailed'))} onRetry={reload} />
      )}
      {expanded &&
        data?.map((month) => <BillRow key={month.month} sub name={month.month} {...month} />)}
    </>
  );
}
