/*
 * Shows one month of the ledger at a time and lets the reader move between months, but not past
 * the present one. The chosen month drives `readMonth`, whose result reaches the cards through
 * `Listing`; the trend and the category ids are read apart from it and count as empty while they
 * have no data. Every change of month goes through `show`, whether it comes from the month bar,
 * its picker or a bar of the trend. The cards lead to entries through `ways`, which ties each link
 * to the days of the chosen month. A returning connection reads the month's figures again.
 */
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import type { Topic } from '../../../contract/reports';
import { subscribeConnection, useOnline } from '../../core/net/connection';
import { useRead } from '../../core/net/useRead';
import { useSheetRead } from '../../core/net/useSheetRead';
import { useT } from '../../i18n/i18n';
import { fetchCategories } from '../../ledger/categories';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { MonthBar } from '../../ui/listing/MonthBar';
import { daysOf, monthAfter, thisMonth } from '../../ui/listing/month';
import { textStyles } from '../../ui/listing/textStyles';
import { PageHead } from '../../ui/page/PageHead';
import { PageScroll } from '../../ui/page/PageScroll';
import { LetterSkeleton } from '../LetterSkeleton';
import { monthLabel } from '../monthLabel';
import { monthPicker } from '../pickMonth';
import { fetchMonthlyTrend } from '../service';
import { Cover } from './Cover';
import { categoryIds, readMonth, spendingOf } from './figures';
import { type MonthTab, MonthTabs } from './MonthTabs';
import { TagList } from './TagList';
import { TopicList } from './TopicList';
import { Trend } from './Trend';

interface StatsPageProps {
  /** Shows entries of some days, both included. */
  onOpenRecords: (filter: { categoryId?: number; start: string; end: string }) => void;
  onOpenTopic: (topic: Pick<Topic, 'kind' | 'key'> & { label: string }) => void;
  onOpenSheet: (key: 'cases' | 'budget') => void;
  onOpenReport: (month: string) => void;
  onUnauthorized: () => void;
}

/** What can be opened from the figures of a month. */
export interface Ways extends Pick<StatsPageProps, 'onOpenSheet' | 'onOpenTopic'> {
  openAll: () => void;
  openDay: (day: string) => void;
  /** Leads to the entries of a category; nowhere when it can't be told by its name. */
  toCategory: (name: string | null) => (() => void) | undefined;
}

/** A month of the family's book: how much, on what, and how it compares. */
export function StatsPage({
  onOpenRecords,
  onOpenReport,
  onUnauthorized,
  ...others
}: StatsPageProps) {
  const t = useT();
  const online = useOnline();
  // Passed as a function, `thisMonth` runs at the first render only. A page left open past the end
  // of a month keeps its month, while `isCurrent` and `show` ask for the present one anew.
  const [month, setMonth] = useState(thisMonth);
  // Stays while other months are looked at.
  const [tab, setTab] = useState<MonthTab>('money');
  const figures = useSheetRead(() => readMonth(month), { onUnauthorized }, { inputs: month });
  const trend = useRead(() => fetchMonthlyTrend()).data ?? [];
  const ids = categoryIds(useRead(() => fetchCategories()).data ?? []);
  useReconnect(figures.reload);

  // Months are compared as text, which follows the calendar only as long as both have the form
  // 2024-05, with the zero.
  const isCurrent = month >= thisMonth();
  const days = daysOf(month);
  // Built anew at each render, so the links use the days of the month now chosen.
  const ways: Ways = {
    ...others,
    openAll: () => onOpenRecords(days),
    // Both ends are included, so a single day is its own start and end.
    openDay: (day) => onOpenRecords({ start: day, end: day }),
    toCategory(name) {
      // Three cases end without a link: no name, a name the map doesn't have, and a name that two
      // top-level categories share, for which `categoryIds` keeps null.
      const categoryId = name === null ? null : ids.get(name);
      return categoryId ? () => onOpenRecords({ categoryId, ...days }) : undefined;
    },
  };

  // With 2024-05 as the present month, a target of 2024-06 is ignored and the page stays where it
  // is.
  function show(target: string) {
    if (target <= thisMonth()) setMonth(target);
  }

  return (
    <PageScroll>
      <PageHead
        title={t('pg.stats.pageTitle')}
        sub={null}
        action={{
          label: `${t('pg.stats.reportLink')} ›`,
          onPress: () => onOpenReport(month),
        }}
      />
      <MonthBar
        label={monthLabel(month)}
        today={isCurrent ? undefined : t('pg.stats.backThis')}
        disabled={!online}
        isLast={isCurrent}
        onMove={(months) => show(monthAfter(month, months))}
        onToday={() => show(thisMonth())}
        onPick={monthPicker(month, show)}
      />
      <Listing
        list={figures}
        offline={t('pg.stats.offline')}
        failed={t('pg.stats.loadFail')}
        waiting={<LetterSkeleton />}
      >
        {(data) => {
          // The facts are asked for without a month, so `Cover` gets them only while the present
          // one is shown.
          const { totals, facts } = data;
          if (totals.expense === 0 && totals.income === 0) {
            return <EmptyBox text={t('pg.stats.emptyMonth')} />;
          }
          // `positive` comes sorted from the largest down, so its first three are the top ones for
          // `Cover`. `MonthTabs` gets the same result and can't disagree with it.
          const spending = spendingOf(data.categories);
          return (
            <>
              <Cover
                totals={totals}
                facts={isCurrent ? facts : null}
                top={spending.positive.slice(0, 3)}
                ways={ways}
              />
              <MonthTabs tab={tab} onChange={setTab} data={data} spending={spending} ways={ways} />
              <Trend rows={trend} onPick={show} />
              <TopicList topics={data.topics} onOpen={others.onOpenTopic} />
              <TagList {...data.tags} />
              <Text style={textStyles.foot}>{t('pg.stats.note')}</Text>
            </>
          );
        }}
      </Listing>
    </PageScroll>
  );
}

/** A connection that comes and goes asks no more often than this. */
const RECONNECT_MS = 5000;

/** Reads again as soon as there is a connection. */
function useReconnect(reload: () => void) {
  useEffect(() => {
    // Belongs to one subscription: 0 lets the first connection through, and a new `reload`
    // subscribes again and starts from 0.
    let last = 0;
    return subscribeConnection((online) => {
      // After a read at second 10, a connection at second 13 is dropped, not put off; one at
      // second 15 reads again.
      if (!online || Date.now() - last < RECONNECT_MS) return;
      last = Date.now();
      reload();
    });
  }, [reload]);
}
