/*
 * Draws the seven days of the current week as buttons and, below them, either today's count or the
 * way back to all days. The chosen day belongs to the caller: a press reports a date or null
 * through onChange, and the card changes when `day` comes back. Dots mark the days for which an
 * open reminder is found.
 */
import { Text, View } from 'react-native';
import type { Reminder } from '../../../contract/reminders';
import { dayStr } from '../../core/dates';
import { dayText } from '../../i18n/days';
import { textOf, useT } from '../../i18n/i18n';
import { Button } from '../../ui/kit/Button';
import { PressableScale } from '../../ui/kit/PressableScale';
import { textStyles } from '../../ui/listing/textStyles';
import { Card } from '../../ui/page/Card';
import { themedStyles } from '../../ui/theme/tokens';
import { firstWithin } from '../ringTimes';
import { weekDays } from './lists';

interface WeekCardProps {
  /** What is to be done marks its days. */
  open: readonly Reminder[];
  /** How much is to be done today. */
  count: number;
  /** The only day that shows; null while all do. */
  day: string | null;
  /**
   * Gets null when all days are to show again.
   */
  onChange: (day: string | null) => void;
  onOpenMonth: () => void;
}

/** The current week, a day of which can be looked at alone. */
export function WeekCard({ open, count, day, onChange, onOpenMonth }: WeekCardProps) {
  const t = useT();
  // One text holds all the labels, parted by "|". They are matched to the days by position, so
  // they have to begin with Monday as weekDays does; a missing one leaves its place empty.
  const labels = t('pg.remind.weekdays').split('|');
  return (
    <Card>
      <View style={styles.week}>
        {weekDays().map((date, index) => {
          const label = labels[index] ?? '';
          // "2026-03-01" gives "01".
          const number = date.slice(8);
          // Pressing the chosen day once more lets go of it, which does the same as the button
          // below.
          const on = date === day;
          // groupsOf picks the reminders of a day with the same test, so a day with a dot does not
          // turn out empty when it is chosen.
          const marked = open.some((reminder) => firstWithin(reminder, date));
          return (
            <PressableScale
              key={date}
              // In English two days of the week begin with a T.
              accessibilityLabel={textOf([`${label} ${number}`, dayText(date)])}
              accessibilityState={{ selected: on }}
              onPress={() => onChange(on ? null : date)}
              style={[styles.day, date === dayStr(0) && styles.today, on && styles.on]}
            >
              <Text style={[styles.label, on && styles.textOn]}>{label}</Text>
              <Text style={[styles.number, on && styles.textOn]}>{number}</Text>
              <View style={[styles.dot, marked && styles.marked]} />
            </PressableScale>
          );
        })}
      </View>
      <View style={styles.foot}>
        {day ? (
          <Button
            variant="ghost"
            size="sm"
            label={t('pg.remind.weekAll')}
            onPress={() => onChange(null)}
            flush="left"
          />
        ) : (
          <Text style={textStyles.text}>{`${t('pg.remind.groupToday')} ${count}`}</Text>
        )}
        <Button
          variant="ghost"
          size="sm"
          label={t('pg.remind.monthLink')}
          onPress={onOpenMonth}
          flush="right"
        />
      </View>
    </Card>
  );
}

/**
 * A day has a border even when it is not today, a transparent one, and a dot even when nothing is
 * marked. Today and the marks thus change a color and never the size, and the days stay in line.
 */
const styles = themedStyles((t) => ({
  week: { flexDirection: 'row', gap: t.space.xs },
  day: {
    flex: 1,
    alignItems: 'center',
    gap: 2,
    paddingVertical: t.space.sm,
    borderWidth: 1,
    borderColor: 'transparent',
    borderRadius: 12,
  },
  today: { borderColor: t.expense },
  on: { backgroundColor: t.primarySoft },
  label: { fontSize: t.font.xs, lineHeight: 15, color: t.textSub },
  number: { fontSize: t.font.md, lineHeight: 20, fontVariant: ['tabular-nums'], color: t.text },
  textOn: { fontWeight: t.weight.semibold, color: t.primary },
  dot: { width: 4, height: 4, borderRadius: 2 },
  marked: { backgroundColor: t.primary },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: t.space.sm,
    marginBottom: -t.space.sm,
  },
  // Their texts begin and end where the week does.
}));
