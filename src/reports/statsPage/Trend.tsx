/*
 * Draws the cost of each month as a bar and hands a picked one to the page, or shows a line of
 * text when there are no rows. A bar is keyed by the whole month, as its label alone, 03 for
 * 2025-03, would be the same in two years.
 */
import { Text } from 'react-native';
import type { MonthTrendRow } from '../../../contract/reports';
import { useOnline } from '../../core/net/connection';
import { useT } from '../../i18n/i18n';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { CardHeader } from '../../ui/page/CardHeader';
import { EmptyLine } from '../../ui/page/EmptyLine';
import { Bars } from '../charts/Bars';

interface TrendProps {
  rows: readonly MonthTrendRow[];
  onPick: (month: string) => void;
}

/** What each of the last months cost; leads to that month. */
export function Trend({ rows, onPick }: TrendProps) {
  const t = useT();
  // Offline the bars can't be picked, since another month would have to be read first.
  const online = useOnline();
  return (
    <Card>
      <CardHeader>{t('pg.stats.trendTitle')}</CardHeader>
      {rows.length === 0 ? (
        <EmptyLine text={t('pg.stats.noTrend')} />
      ) : (
        <>
          <Bars
            data={rows.map(({ month, expense }) => ({
              key: month,
              label: month.slice(-2),
              value: Number(expense),
            }))}
            onPick={onPick}
            disabled={!online}
          />
          <Text style={[textStyles.foot, { paddingTop: 8 }]}>{t('pg.stats.trendHint')}</Text>
        </>
      )}
    </Card>
  );
}
