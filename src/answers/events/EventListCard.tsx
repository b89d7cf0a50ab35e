/*
 * Shows the reminders and plans that a question about some days asks for. The query picks one of
 * three bodies: everything open for today, the day's plan for another single day, and open and
 * done reminders together for a longer range. Today and a range share one read of open reminders
 * and one list that draws them, while a single day has its own read and goes straight to the
 * timeline. A range narrows down in the client what it has read, so its numbers come from the
 * loaded reminders.
 */
import { Text, View } from 'react-native';
import type { ParsedQuery } from '../../../contract/intent';
import type { Reminder } from '../../../contract/reminders';
import { dayStr } from '../../core/dates';
import { useRead } from '../../core/net/useRead';
import { useT } from '../../i18n/i18n';
import { firstWithin } from '../../reminders/ringTimes';
import { fetchReminders, fetchScheduleDay } from '../../reminders/service';
import { titleOf } from '../../reminders/whose';
import { themedStyles } from '../../ui/theme/tokens';
import { isToDo } from '../../understand/titleMatch';
import { AnswerCard } from '../kit/AnswerCard';
import { Answered } from '../kit/Answered';
import { IcSub } from '../kit/IcSub';
import { PemmoEmpty } from '../kit/PemmoEmpty';
import { rangeLabel } from '../ranges';
import { ScheduleTimeline } from './ScheduleTimeline';
import { dayItemsToTimeline, toTimelineItems } from './timeline';

interface EventListCardProps {
  query: Pick<ParsedQuery, 'from' | 'to'>;
  onUnauthorized: () => void;
}

/**
 * The page size of both reminder lists. A range filters and counts what this one request returned.
 */
const READ_AT_ONCE = 100;
/**
 * Shared by reminders with and without a time, since the list is cut before it is split.
 */
const MOST_OPEN = 8;
/**
 * Limits the rows only: with 7 done in the range, the count says 7 and 5 are listed.
 */
const MOST_DONE = 5;

/** Answers what is planned: on one day, in some days, or whatever is still to be done. */
export function EventListCard({ query: { from, to }, onUnauthorized }: EventListCardProps) {
  const t = useT();
  const isDay = from === to;
  // Today is also a single day, so the card has to ask for it before isDay, or today would get a
  // day plan instead of all that is open.
  const isToday = isDay && from === dayStr(0);
  return (
    <AnswerCard kind="event" icon="taskCalendar" title={t('ms.card.eventHeader')}>
      <View>
        <Text style={styles.range}>
          {isToday ? t('ms.card.eventUndone') : rangeLabel(from, to)}
        </Text>
        <IcSub>{t('ms.card.eventBasis')}</IcSub>
      </View>
      {isToday ? (
        <StillToDo onUnauthorized={onUnauthorized} />
      ) : isDay ? (
        <DayPlan day={from} onUnauthorized={onUnauthorized} />
      ) : (
        <Period from={from} to={to} onUnauthorized={onUnauthorized} />
      )}
    </AnswerCard>
  );
}

interface Host {
  onUnauthorized: () => void;
}

function DayPlan({ day, onUnauthorized }: Host & { day: string }) {
  const t = useT();
  // The day goes in as the input because the request depends on it. An answer without items counts
  // as an empty day and gets the empty text.
  const plan = useRead(() => fetchScheduleDay(day), { inputs: day, onUnauthorized });
  return (
    <Answered reading={plan}>
      {({ items = [] }) => (
        <ScheduleTimeline
          items={dayItemsToTimeline(items)}
          emptyText={t('ms.card.eventDayEmpty')}
        />
      )}
    </Answered>
  );
}

/**
 * Filtering makes a new array, so the sort doesn't reorder what the service returned. It stands
 * outside the components because it depends on nothing of theirs.
 */
async function readOpen(): Promise<Reminder[]> {
  return (await fetchReminders({ pageSize: READ_AT_ONCE })).filter(isToDo).sort(byTime);
}

/**
 * A reminder without a time gets a string too, so that comparing and slicing need no check for
 * null.
 */
const timeOf = ({ remind_at }: Reminder) => remind_at ?? '';

/**
 * Compares the times as text, which gives their order as long as they are written alike from the
 * year down: "2026-12-18 09:00" comes before "2026-12-28 09:00".
 */
function byTime(a: Reminder, b: Reminder): number {
  if (timeOf(a) === timeOf(b)) return 0;
  return timeOf(a) < timeOf(b) ? -1 : 1;
}

/**
 * Takes no range: reminders of past days and those without a date stay in the list.
 */
function StillToDo({ onUnauthorized }: Host) {
  const open = useRead(readOpen, { onUnauthorized });
  return <Answered reading={open}>{(reminders) => <OpenOnes reminders={reminders} />}</Answered>;
}

/** What is still to be done in some days, and what has been. */
function Period({ from, to, onUnauthorized }: Host & EventListCardProps['query']) {
  const t = useT();
  const open = useRead(readOpen, { onUnauthorized });
  // Read apart from the open ones, so a failure here costs only the counts and the done rows, and
  // a line says so. The range is no part of the request; it is applied to the result at each
  // render.
  const done = useRead(() => fetchReminders({ pageSize: READ_AT_ONCE, status: 'done' }), {
    onUnauthorized,
  });
  const isWithin = (reminder: Reminder) => {
    // Only the date is compared. With its time left on, "2026-12-20 09:00" would sort after
    // "2026-12-20" and the last day of the range would drop out.
    const day = timeOf(reminder).slice(0, 10);
    return from <= day && day <= to;
  };
  /** What repeats may come in these days though it comes before them too. */
  const atFirst = (reminder: Reminder): Reminder => {
    // When the time moves to a later occurrence, the overdue mark is dropped, since it belonged to
    // the original time. The copy leaves the loaded reminder as it was.
    const remind_at = firstWithin(reminder, from, to);
    return {
      ...reminder,
      remind_at,
      overdue: remind_at === reminder.remind_at && reminder.overdue,
    };
  };
  const doneOnes = (done.data ?? []).filter(isWithin).sort(byTime);
  // The earliest of the range, because the sort runs from early to late.
  const shown = doneOnes.slice(0, MOST_DONE);
  return (
    <Answered reading={open}>
      {(reminders) => {
        // The order matters: a repeating reminder whose own time lies before the range would be
        // filtered out if it weren't moved first. Moving can change the order, hence the second
        // sort.
        const openOnes = reminders.map(atFirst).filter(isWithin).sort(byTime);
        return (
          <>
            {done.data && (
              <Text style={styles.counts}>
                {t('ms.card.eventCountsPrefix') + openOnes.length}
                {t('ms.card.eventCountsMid') + doneOnes.length + t('ms.card.eventCountsSuffix')}
              </Text>
            )}
            {done.error && <Text style={styles.alarm}>{t('ms.card.eventDoneUnloaded')}</Text>}
            <OpenOnes reminders={openOnes} />
            {shown.length > 0 && (
              <View style={styles.rows}>
                <Text style={styles.label}>
                  {t('ms.card.eventDonePrefix') + shown.length + t('ms.card.eventDoneSuffix')}
                </Text>
                {shown.map((reminder) => (
                  <Row key={reminder.id} when={timeOf(reminder).slice(5, 10)} muted>
                    {titleOf(reminder)}
                  </Row>
                ))}
              </View>
            )}
          </>
        );
      }}
    </Answered>
  );
}

/** The first of the open reminders: on the scale of a day, and below it those without a time. */
function OpenOnes({ reminders }: { reminders: readonly Reminder[] }) {
  const t = useT();
  if (reminders.length === 0) return <PemmoEmpty text={t('ms.card.eventEmpty')} />;
  // Cut first, then split: of 12 open reminders 8 are shown, however many of them have a time.
  const { timed, untimed } = toTimelineItems(reminders.slice(0, MOST_OPEN));
  return (
    <>
      {timed.length > 0 && <ScheduleTimeline items={timed} emptyText="" />}
      {untimed.length > 0 && (
        <View style={styles.rows}>
          <Text style={styles.label}>{t('ms.card.eventUntimed')}</Text>
          {untimed.map((reminder) => (
            <Row
              key={reminder.id}
              when="—"
              warning={reminder.overdue ? t('ms.card.eventOverdue') : undefined}
            >
              {titleOf(reminder)}
            </Row>
          ))}
        </View>
      )}
    </>
  );
}

interface RowProps {
  /**
   * Month and day, such as "12-18", or a dash for a reminder without a time.
   */
  when: string;
  warning?: string;
  muted?: boolean;
  children: string;
}

function Row({ when, warning, muted = false, children }: RowProps) {
  return (
    <View style={styles.row}>
      <Text style={styles.when}>{when}</Text>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.title, muted && styles.muted]}>
          {children}
        </Text>
        {warning && <Text style={styles.alarm}>{warning}</Text>}
      </View>
    </View>
  );
}

/**
 * The first column of a row has a fixed width and digits of equal width, so the titles below each
 * other start at the same place.
 */
const styles = themedStyles((t) => ({
  range: { fontSize: t.font.lg, fontWeight: t.weight.semibold, color: t.text },
  counts: { fontSize: t.font.base, lineHeight: 20, color: t.textSub },
  alarm: { fontSize: t.font.sm, lineHeight: 18, color: t.expense },
  rows: { gap: t.space.sm },
  label: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.textSub },
  row: { flexDirection: 'row' },
  when: {
    width: 64,
    fontFamily: t.font.mono,
    fontSize: t.font.sm,
    lineHeight: 22,
    fontVariant: ['tabular-nums'],
    color: t.textSub,
  },
  texts: { flex: 1 },
  title: { fontSize: t.font.md, lineHeight: 22, color: t.text },
  muted: { color: t.textSub },
}));
