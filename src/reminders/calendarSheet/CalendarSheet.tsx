/*
 * Shows one month as a grid and, below it, the items of the selected day. The outer component
 * holds which month is asked for and reads it; the inner one exists only while the sheet is
 * visible and holds the selected day, which it reads separately. Moving to another month changes
 * only the question, and the new answer flows back down as data. Until it arrives, the old month
 * still supplies the heading and the base for counting.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { ScheduleMonth } from '../../../contract/reminders';
import { useOnline } from '../../core/net/connection';
import { type Reading, useRead } from '../../core/net/useRead';
import { type SheetHost, useSheetRead } from '../../core/net/useSheetRead';
import { fill, textOf, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { Sheet } from '../../ui/kit/Sheet';
import { Banner } from '../../ui/listing/Banner';
import { MonthBar } from '../../ui/listing/MonthBar';
import { MonthGrid } from '../../ui/listing/MonthGrid';
import { monthAfter } from '../../ui/listing/month';
import { textStyles } from '../../ui/listing/textStyles';
import { Failure } from '../../ui/page/Failure';
import { themedStyles } from '../../ui/theme/tokens';
import { fetchScheduleDay, fetchScheduleMonth } from '../service';
import { DayBox } from './DayBox';

interface CalendarSheetProps extends SheetHost {
  visible: boolean;
  onClose: () => void;
  /**
   * Gets the selected day, such as 2026-12-23. Without this callback the day box has no button
   * that leads to the reminders.
   */
  onOpenReminders?: (day: string) => void;
  onGoSay?: () => void;
}

/** The month that was read, and what had been asked for. */
interface Answer {
  /**
   * Kept beside the month because month.ym can't tell whether the current month was asked for by
   * name or not.
   */
  asked: string;
  month: ScheduleMonth;
}

/**
 * Asks without naming a month; the answer's ym then tells which one the server takes as current.
 */
const THIS_MONTH = '';

/** The month with what its days hold. Nothing is changed here. */
export function CalendarSheet(props: CalendarSheetProps) {
  const [asked, ask] = useState(THIS_MONTH);
  // The question is captured together with its answer, so the two still match after another month
  // has been asked for.
  const read = async () => ({ asked, month: await fetchScheduleMonth(asked || undefined) });
  const answer = useSheetRead<Answer>(read, props, { inputs: asked, kept: true });
  const { data, error } = answer;
  // Setting state while rendering makes React render again at once. The second condition ends
  // that, as asked is THIS_MONTH by then. The reset is needed because this component stays mounted
  // while the sheet is closed.
  if (!props.visible && asked !== THIS_MONTH) ask(THIS_MONTH);
  // A month that can't be read leaves the other one in its place.
  if (error && data && data.asked !== asked) ask(data.asked);
  return props.visible && <OpenCalendar {...props} answer={answer} onAsk={ask} />;
}

interface OpenCalendarProps extends CalendarSheetProps {
  answer: Reading<Answer>;
  onAsk: (ym: string) => void;
}

function OpenCalendar({ answer, onAsk, ...props }: OpenCalendarProps) {
  const t = useT();
  const online = useOnline();
  const { data, error, loading, reload } = answer;
  const month = data?.month;
  const [picked, pick] = useState<string | null>(null);
  // Null unless the shown month contains today: 2026-12-23 counts in 2026-12, but not while
  // 2027-01 is shown.
  const today = month?.today.startsWith(month.ym) ? month.today : null;
  // The word 'today' is kept as such and resolved on each render. Pressed in January, it selects
  // nothing until the current month has arrived, and then its day.
  const selected = picked === 'today' ? today : picked;
  // Without a selected day nothing is wanted; a new day changes the inputs and so is read anew.
  const day = useRead(
    async () => (selected ? ((await fetchScheduleDay(selected)).items ?? []) : []),
    { inputs: selected ?? '', wanted: selected !== null, onUnauthorized: props.onUnauthorized },
  );

  function move(months: number) {
    if (!month) return;
    // The selected day belongs to the month that is being left.
    pick(null);
    // Counted from the month shown, since asked may be THIS_MONTH, which has no number to count
    // from.
    onAsk(monthAfter(month.ym, months));
  }

  function goToday() {
    // The month bar is disabled during a read, but the button in the sheet's header isn't, so the
    // check is made here.
    if (loading) return;
    pick('today');
    onAsk(THIS_MONTH);
  }

  return (
    <Sheet
      visible
      title={t('ms.cal.title')}
      subtitle={month && nameOf(month)}
      onClose={props.onClose}
      onBack
      right={<Button variant="ghost" label={t('ms.cal.today')} onPress={goToday} flush="right" />}
    >
      {!online && <Banner tone="warn" text={t('ms.cal.offline')} />}
      {error && !month && <Failure text={t('ms.cal.errorPage')} onRetry={reload} />}
      {!month && !error && <MonthGrid month={undefined} selected={null} disabled onPick={pick} />}
      {month && (
        <>
          <MonthBar
            label={nameOf(month)}
            today={fill(t('ms.cal.todayAt'), { d: month.today.slice(5) })}
            disabled={loading}
            onMove={move}
            onToday={goToday}
          />
          <MonthGrid
            month={loading ? undefined : month}
            selected={selected}
            disabled={selected !== null && day.loading}
            onPick={pick}
          />
          <Summary month={month} />
          {!loading && month.summary.daysWithItems === 0 && (
            <View style={styles.empty}>
              <Text style={textStyles.text}>{t('ms.cal.emptyMonth')}</Text>
              {props.onGoSay && (
                <Button
                  variant="ghost"
                  label={t('ms.cal.sayLine')}
                  onPress={props.onGoSay}
                  flush="left"
                />
              )}
            </View>
          )}
          {selected && <DayBox day={selected} list={day} {...props} />}
        </>
      )}
    </Sheet>
  );
}

/** The server names it in Chinese. */
function nameOf({ ym, label }: ScheduleMonth): string {
  // Number drops the leading zero: 2027-01 becomes 1/2027 for the English text.
  const [y = '', m = ''] = ym.split('-');
  return textOf([label, `${Number(m)}/${y}`]);
}

function Summary({ month }: { month: ScheduleMonth }) {
  const t = useT();
  const { daysWithItems } = month.summary;
  // Counts days, not items: a day with three overdue items adds one.
  const overdue = month.days.filter((day) => day.overdue > 0).length;
  return (
    <Text style={textStyles.text}>
      <Text style={styles.figure}>{daysWithItems}</Text> {t('ms.cal.summaryDays', daysWithItems)}
      {overdue > 0 && (
        <>
          {' · '}
          <Text style={[styles.figure, styles.overdue]}>{overdue}</Text>{' '}
          {t('ms.cal.summaryOverdue', overdue)}
        </>
      )}
    </Text>
  );
}

const styles = themedStyles((t) => ({
  figure: {
    fontFamily: t.font.mono,
    fontSize: t.font.xl,
    lineHeight: 28,
    fontWeight: t.weight.semibold,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  overdue: { color: t.expense },
  empty: { alignItems: 'flex-start', gap: t.space.xs },
  // Its text stands in line with what is above and below.
}));
