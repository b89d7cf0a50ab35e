/*
 * Shows one month's figures behind four tabs: amounts by category, a pie, bars by day and the
 * latest entries. The parent owns the chosen tab and passes it in, so it can outlive a change of
 * month. Amounts and the pie draw on the grouped spending, the bars on the month's records, and
 * the table on the separate recent list. One panel is mounted at a time, and ways leads from it to
 * the entries behind a figure.
 */
import { Text, View } from 'react-native';
import type { LedgerRecord } from '../../../contract/ledger';
import { useTotalText } from '../../core/hiddenTotals';
import { fill, useT } from '../../i18n/i18n';
import { categoryText } from '../../ledger/categoryText';
import { cameIn } from '../../ledger/records';
import { remarkText } from '../../ledger/remarkText';
import { signedSum } from '../../ledger/signedSum';
import { stateText } from '../../ledger/stateText';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { EmptyLine } from '../../ui/page/EmptyLine';
import { Tabs } from '../../ui/page/Tabs';
import { Bars } from '../charts/Bars';
import { DataTable } from '../charts/DataTable';
import { ShareRow } from '../ShareRow';
import { Dish } from './Dish';
import { dailyBars, MOST_RECORDS, type MonthFigures, type Spending, shareOf } from './figures';
import type { Ways } from './StatsPage';
import { TextLink } from './TextLink';

export type MonthTab = 'money' | 'pie' | 'days' | 'entries';

interface MonthTabsProps {
  /**
   * Controlled from outside: a press calls onChange, and the panel changes when the new value
   * comes back.
   */
  tab: MonthTab;
  onChange: (tab: MonthTab) => void;
  data: MonthFigures;
  spending: Spending;
  ways: Ways;
}

/** The month's figures in four ways. */
export function MonthTabs({ tab, onChange, data, spending, ways }: MonthTabsProps) {
  const t = useT();
  return (
    <Card>
      <View style={{ gap: 12 }}>
        <Tabs
          choices={[
            { value: 'money', label: t('pg.stats.tabMoney') },
            { value: 'pie', label: t('pg.stats.tabPie') },
            { value: 'days', label: t('pg.stats.tabBars') },
            { value: 'entries', label: t('pg.stats.tabTable') },
          ]}
          value={tab}
          onChange={onChange}
        />
        {tab === 'money' && <Amounts spending={spending} ways={ways} />}
        {tab === 'pie' && <Dish spending={spending} ways={ways} />}
        {tab === 'days' && <Days records={data.records} ways={ways} />}
        {tab === 'entries' && <Entries records={data.recent} ways={ways} />}
      </View>
    </Card>
  );
}

/**
 * Further categories are not listed but counted in the link below the rows.
 */
const MOST_ROWS = 6;

function Amounts({
  spending: { categories, total },
  ways,
}: Pick<MonthTabsProps, 'spending' | 'ways'>) {
  const t = useT();
  // Formats amounts and respects hidden totals; shares and counts stay readable.
  const text = useTotalText();
  // Zero or negative when everything fits: 9 categories give 3 and the link names them, 4 give -2
  // and the link just offers all entries.
  const more = categories.length - MOST_ROWS;
  return (
    <>
      {categories.length === 0 && <EmptyLine text={t('pg.stats.pieEmpty')} />}
      <View>
        {categories.slice(0, MOST_ROWS).map(({ category, name, amount, count }) => (
          <ShareRow
            key={category}
            name={name}
            count={`${count} ${t('pg.unitRecords', count)}`}
            amount={text(amount)}
            share={shareOf(amount, total)}
            onPress={ways.toCategory(category)}
          />
        ))}
      </View>
      <TextLink
        text={more > 0 ? fill(t('pg.stats.moneyMore'), { n: more }) : t('pg.stats.tableAll')}
        onPress={ways.openAll}
      />
    </>
  );
}

function Days({ records, ways }: { records: readonly LedgerRecord[]; ways: Ways }) {
  const t = useT();
  // Days without spending get no bar, so the number in the hint is that of the bars and not of the
  // calendar days.
  const bars = dailyBars(records);
  // Depends on the bars and not on the records: a month of nothing but income has entries, yet no
  // spending to draw.
  if (bars.length === 0) return <EmptyLine text={t('pg.stats.noExpense')} />;
  return (
    <>
      <Bars data={bars} onPick={ways.openDay} />
      <Text style={textStyles.foot}>{fill(t('pg.stats.barsHint'), { n: bars.length })}</Text>
      {records.length >= MOST_RECORDS && (
        <Text style={textStyles.foot}>{fill(t('pg.stats.barsTrunc'), { n: MOST_RECORDS })}</Text>
      )}
    </>
  );
}

/**
 * The link to all entries stays below even when the list is empty.
 */
function Entries({ records, ways }: { records: readonly LedgerRecord[]; ways: Ways }) {
  const t = useT();
  return (
    <>
      {records.length === 0 ? (
        <EmptyLine text={t('pg.stats.tableEmpty')} />
      ) : (
        <DataTable
          rows={records.map((record) => {
            const { id, record_date, category_name } = record;
            const income = cameIn(record);
            // Falls back from category to remark to the plain type. The || also skips empty
            // strings, so a row has some text as long as the last word is translated.
            const name =
              categoryText(category_name) ||
              remarkText(record) ||
              t(income ? 'rec.typeIncome' : 'rec.typeExpense');
            // The year is cut off and the rest rewritten: "2026-03-05" becomes "03/05". An empty
            // state is filtered out, so no dot is left hanging after the name.
            return {
              id,
              date: record_date.slice(5).replace('-', '/'),
              text: [name, stateText(record)].filter(Boolean).join(' · '),
              amount: signedSum(record),
              income,
            };
          })}
        />
      )}
      <TextLink text={t('pg.stats.tableAll')} onPress={ways.openAll} />
    </>
  );
}
