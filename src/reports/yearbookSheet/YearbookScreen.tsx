/*
 * Shows a year's totals, its months and some learned phrases in a sheet. Four reads feed it, each
 * with its own state, so one that fails leaves the others standing. The totals decide the year:
 * `readYear` falls back to the last one when this one is empty, and the title and the trend follow
 * its answer. When both are empty, `SAMPLE` takes the place of totals and months alike, and a
 * badge and a note say so.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import type { MemoryList } from '../../../contract/ledger';
import type { StatsOverview } from '../../../contract/reports';
import { todayParts } from '../../core/dates';
import { money } from '../../core/money';
import { type Reading, useRead } from '../../core/net/useRead';
import type { SheetHost } from '../../core/net/useSheetRead';
import { fetchFamilyMe } from '../../family/service';
import { quoted, useT } from '../../i18n/i18n';
import { meaningText } from '../../ledger/meaningText';
import { fetchMemories } from '../../ledger/memories';
import { Sheet } from '../../ui/kit/Sheet';
import { Card } from '../../ui/page/Card';
import { ErrLine } from '../../ui/page/ErrLine';
import { Failure } from '../../ui/page/Failure';
import { StatStrip } from '../../ui/page/StatStrip';
import { useTheme } from '../../ui/theme/ThemeProvider';
import { shadowOf2, themedStyles } from '../../ui/theme/tokens';
import { fetchMonthlyTrend, fetchOverview } from '../service';
import { MonthBars } from './MonthBars';

interface YearbookScreenProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
}

/** What a year may look like, for who has none yet. */
const SAMPLE = {
  expense: 38_620,
  income: 126_000,
  balance: 87_380,
  months: [0.32, 0.28, 0.41, 0.36, 0.52, 0.47, 0.63, 0.58, 0.44, 0.51, 0.6, 0.72],
};

/**
 * The balance isn't asked, as it is also 0 when equal sums came in and went out.
 */
const isEmpty = ({ expense, income }: StatsOverview) => expense === 0 && income === 0;

async function totalsOf(year: number) {
  // The year travels with its totals, so the screen can tell which of the two it got.
  return { year, ...(await fetchOverview({ start: `${year}-01-01`, end: `${year}-12-31` })) };
}

/** The totals of this year, or of the last one while only that has any. */
async function readYear(thisYear: number) {
  const latest = await totalsOf(thisYear);
  // The last year is asked for only when this one is empty, which saves a request in the usual
  // case.
  if (!isEmpty(latest)) return latest;
  const before = await totalsOf(thisYear - 1);
  // When both are empty this year is returned, so the sample stands under the present year.
  return isEmpty(before) ? latest : before;
}

/** The year as a small book. Each part of it stands without the others. */
export function YearbookScreen({ visible, onClose, onUnauthorized }: YearbookScreenProps) {
  const t = useT();
  const { palette } = useTheme();
  const { year: thisYear } = todayParts();
  const atOpening = { wanted: visible, kept: true, onUnauthorized };
  // An empty name counts like a missing one: the title then uses the fallback.
  const family = useRead(fetchFamilyMe, atOpening);
  const phrases = useRead(fetchMemories, atOpening);
  const overview = useRead(() => readYear(thisYear), { ...atOpening, inputs: String(thisYear) });
  // Until the totals are there, and also when they fail, this year is assumed, so the trend
  // needn't wait for them.
  const year = overview.data?.year ?? thisYear;
  // If 2025 is empty and 2024 isn't, the trend is first asked for 2025 and, once the totals have
  // come, for 2024.
  const trend = useRead(() => fetchMonthlyTrend(year), { ...atOpening, inputs: String(year) });

  // Totals that are still on their way or have failed are no empty year; without the first check
  // `isEmpty` would be handed undefined.
  const isSample = overview.data !== undefined && isEmpty(overview.data);
  const figures = isSample ? SAMPLE : overview.data;
  // The sample's months are shares, not money, which is enough for bars that are scaled and not
  // read aloud. Of real months the number is cut out: 2025-03 gives 03, and `Number` makes it 3.
  const months = isSample
    ? SAMPLE.months.map((value, index) => ({ label: String(index + 1), value }))
    : trend.data?.map(({ month, expense }) => ({
        label: String(Number(month.slice(5))),
        value: Number(expense),
      }));
  // Stands in for each figure while there are no totals, be it from waiting or from failure; a
  // real 0 is still shown as money.
  const figure = (key: 'expense' | 'income' | 'balance') =>
    figures ? money(figures[key]) : t('pg.yearbook.noData');

  // Failures are shown only where there is no data, so an error beside figures already read
  // doesn't push them aside. The chart is drawn without bars while its months are awaited.
  return (
    <Sheet visible={visible} title={t('pg.yearbook.title')} onClose={onClose}>
      <View style={[styles.cover, { backgroundColor: palette.primary }]}>
        <View style={[styles.spine, { backgroundColor: palette.primaryActive }]} />
        <Text style={styles.badge}>
          {t(isSample ? 'pg.yearbook.sample' : 'pg.yearbook.sampleReal')}
        </Text>
        <Text accessibilityRole="header" style={styles.title}>
          {`${family.data?.name || t('pg.yearbook.familyFallback')}\u00a0· ${year}`}
        </Text>
        <Text style={styles.coverText}>{t('pg.yearbook.coverSub')}</Text>
      </View>
      {overview.error && !overview.data && (
        <Failure text={t('pg.yearbook.loadFailed')} onRetry={overview.reload} />
      )}
      {overview.loading && !overview.data && <ActivityIndicator color={palette.primary} />}
      <StatStrip
        items={[
          { k: t('pg.yearbook.expense'), v: figure('expense') },
          { k: t('pg.yearbook.income'), v: figure('income') },
          { k: t('pg.yearbook.balance'), v: figure('balance') },
        ]}
      />
      {trend.error && !trend.data ? (
        <ErrLine text={t('pg.yearbook.trendUnloaded')} onRetry={trend.reload} />
      ) : (
        <Card>
          <MonthBars data={months ?? []} sample={isSample} />
        </Card>
      )}
      {isSample && <Text style={styles.text}>{t('pg.yearbook.sampleNote')}</Text>}
      <Learned phrases={phrases} />
    </Sheet>
  );
}

const MOST_PHRASES = 3;

/** The first of what the assistant has learned of the family's words. */
function Learned({ phrases: { data, loading } }: { phrases: Reading<MemoryList> }) {
  // Without data there are two cases: while loading only the heading stands, afterwards a line
  // says that nothing was loaded. An empty list is a third case with its own text.
  const t = useT();
  const { palette } = useTheme();
  return (
    <View style={[styles.learned, { backgroundColor: palette.primarySoft }]}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('pg.yearbook.memTitle')}
      </Text>
      {!data && !loading && <Text style={styles.text}>{t('pg.yearbook.memUnloaded')}</Text>}
      {data?.items.length === 0 && <Text style={styles.text}>{t('pg.yearbook.memEmpty')}</Text>}
      {data?.items.slice(0, MOST_PHRASES).map((row) => (
        <Text key={row.id} style={styles.text}>{`${quoted(row.phrase)} ${meaningText(row)}`}</Text>
      ))}
    </View>
  );
}

/**
 * `overflow` on the cover clips the spine, which lies along its whole left edge, to the rounded
 * corners.
 */
const styles = themedStyles((t) => ({
  cover: {
    alignItems: 'center',
    gap: t.space.md,
    paddingVertical: 36,
    paddingHorizontal: 32,
    borderRadius: t.radius,
    overflow: 'hidden',
    ...shadowOf2('paperCard'),
  },
  spine: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 14 },
  coverText: { fontSize: t.font.base, lineHeight: 20, color: t.onColor },
  badge: {
    paddingHorizontal: 12,
    paddingVertical: 3,
    borderWidth: 1,
    borderColor: t.onColor,
    borderRadius: 999,
    fontSize: t.font.sm,
    lineHeight: 18,
    color: t.onColor,
  },
  title: {
    textAlign: 'center',
    fontSize: 26,
    lineHeight: 36,
    fontFamily: t.font.display,
    fontWeight: t.weight.semibold,
    color: t.onColor,
  },
  heading: {
    fontSize: t.font.md,
    lineHeight: 20,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  text: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  learned: { gap: t.space.sm, padding: t.space.lg, borderRadius: t.radiusCard },
}));
