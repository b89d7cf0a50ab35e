/*
 * Shows the monthly letter in a sheet and lets the reader move between months. The chosen month is
 * the one piece of state: MonthBar changes it, the read fetches that month's report, and Listing
 * picks between skeleton, messages and letter. A report with neither income nor expense shows an
 * empty box; the test is not on the balance, which is also 0 when both are equal.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { useT } from '../../i18n/i18n';
import { Sheet } from '../../ui/kit/Sheet';
import { EmptyBox } from '../../ui/listing/EmptyBox';
import { Listing } from '../../ui/listing/Listing';
import { MonthBar } from '../../ui/listing/MonthBar';
import { monthAfter, thisMonth } from '../../ui/listing/month';
import { themedStyles } from '../../ui/theme/tokens';
import { LetterSkeleton } from '../LetterSkeleton';
import { monthLabel } from '../monthLabel';
import { monthPicker } from '../pickMonth';
import { fetchMonthlyReport } from '../service';
import { Letter } from './Letter';

interface ReportsSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  /** "YYYY-MM": the month of the letter that was announced; this month without it. */
  initialMonth?: string;
}

/** The letter about a month of the family's book, and those before it. */
export const ReportsSheet = (props: ReportsSheetProps) =>
  props.visible && <Letters key={props.initialMonth} {...props} />;

/**
 * Mounted while the sheet is visible, so closing it forgets the month that was browsed to. The key
 * on initialMonth starts afresh when another letter is announced.
 */
function Letters({ initialMonth, ...props }: ReportsSheetProps) {
  const t = useT();
  // thisMonth is passed uncalled; useState runs it once, on mounting.
  const [month, setMonth] = useState(initialMonth ?? thisMonth);
  const report = useSheetRead(() => fetchMonthlyReport(month), props, { inputs: month });
  // Comparing as text works because "YYYY-MM" is padded with zeros: "2026-10" sorts after
  // "2026-09". A later month counts as current too.
  const isCurrent = month >= thisMonth();
  const { data } = report;
  // For a past month the badge depends on the reply, so there is none until data is there.
  const badge = isCurrent
    ? 'sh2.report.badge'
    : data && (data.from_snapshot ? 'sh2.report.badgeArchived' : 'sh2.report.badgeUnsaved');
  return (
    <Sheet
      visible
      title={t('sh2.report.title')}
      subtitle={monthLabel(month)}
      onClose={props.onClose}
      onBack
      right={badge && <Text style={[styles.badge, isCurrent && styles.current]}>{t(badge)}</Text>}
    >
      <MonthBar
        label={monthLabel(month)}
        isLast={isCurrent}
        onMove={(months) => setMonth(monthAfter(month, months))}
        onPick={monthPicker(month, setMonth)}
      />
      <Listing
        list={report}
        offline={t('sh.common.offline')}
        failed={t('sh2.report.loadFail')}
        waiting={<LetterSkeleton />}
      >
        {(letter) =>
          letter.expense === 0 && letter.income === 0 ? (
            <EmptyBox text={t('sh2.report.empty')} />
          ) : (
            <Letter report={letter} isCurrent={isCurrent} />
          )
        }
      </Listing>
    </Sheet>
  );
}

/**
 * The current style comes second in the array, so its colour replaces the one in badge.
 */
const styles = themedStyles((t) => ({
  // Large texts take two lines, so that the title keeps its place.
  badge: {
    maxWidth: 120,
    textAlign: 'right',
    fontSize: t.font.sm,
    lineHeight: 18,
    color: t.textSub,
  },
  current: { color: t.primary },
}));
