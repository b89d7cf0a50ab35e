/*
 * Lays out a month as cells of a seventh of the width each, which wrap into weeks under the row of
 * weekday names. The days come from `cellsOf`, with empty cells before the first, and each is
 * matched by its date string with what it holds, with today and with the selected day. Nothing is
 * kept here: a press hands the day's string to `onPick`, and the caller passes the new selection
 * back in. While `month` is undefined, placeholders fill the grid instead.
 */
import { Text, View } from 'react-native';
import { PressableScale } from '../kit/PressableScale';
import { themedStyles } from '../theme/tokens';
import { cellsOf } from './month';
import { Weekdays } from './Weekdays';

/** What a day of the month holds. */
export interface HeldDay {
  /**
   * Has to be written like the strings of `cellsOf`, such as "2024-03-05"; a day written otherwise
   * is never found and shows no dots.
   */
  date: string;
  count: number;
  /** So many of them are late. */
  overdue?: number;
}

export interface ShownMonth {
  /** "YYYY-MM" */
  ym: string;
  /** Days without anything may be left out. */
  days: readonly HeldDay[];
  /**
   * Compared as a string with each day, so in a month that doesn't contain it no cell is marked.
   */
  today: string;
}

interface MonthGridProps {
  /** Without it, grey shapes stand for the days. */
  month: ShownMonth | undefined;
  /**
   * A day as `onPick` gives it, or null when none is selected.
   */
  selected: string | null;
  disabled?: boolean;
  onPick: (day: string) => void;
}

const MOST_DOTS = 3;
/**
 * Six weeks of seven cells, the most a month can take: 6 empty cells before the first and 31 days
 * make 37, which reach into a sixth row.
 */
const PLACEHOLDERS = Array.from({ length: 42 }, (_, cell) => cell);

/** A month with a dot for each thing on its days, red where one is overdue. */
export function MonthGrid({ month, selected, disabled = false, onPick }: MonthGridProps) {
  // Looked up once per cell below. Without a month the map is empty, and of two entries with the
  // same date the later one wins.
  const held = new Map(month?.days.map((day) => [day.date, day]));
  return (
    <View style={styles.grid}>
      <Weekdays />
      {!month &&
        PLACEHOLDERS.map((cell) => (
          <View key={cell} style={[styles.cell, styles.day]}>
            <View style={styles.placeholder} />
          </View>
        ))}
      {month &&
        cellsOf(month.ym).map((day, index) =>
          day === null ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
            <View key={index} style={styles.cell} />
          ) : (
            <Day
              key={day}
              day={day}
              held={held.get(day)}
              isToday={day === month.today}
              selected={day === selected}
              disabled={disabled}
              onPress={() => onPick(day)}
            />
          ),
        )}
    </View>
  );
}

interface DayProps {
  day: string;
  held: HeldDay | undefined;
  isToday: boolean;
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * One day's cell. A day with an entry gets a bolder number even if its `count` is 0; today's
 * border and number colour come last in the style lists, so they also hold on a selected day.
 */
function Day({ day, held, isToday, selected, disabled, onPress }: DayProps) {
  // A count of 2 gives two dots, a count of 5 gives three, and a day without an entry none. Any
  // `overdue` above 0 turns all of them red, not just as many as are late.
  const dots = Array.from({ length: Math.min(held?.count ?? 0, MOST_DOTS) }, (_, dot) => dot);
  return (
    <PressableScale
      accessibilityLabel={day}
      accessibilityState={{ selected, disabled }}
      disabled={disabled}
      onPress={onPress}
      ripple={false}
      style={[styles.cell, styles.day]}
    >
      <View style={[styles.face, selected && styles.selected, isToday && styles.today]}>
        <Text style={[styles.number, held && styles.busy, isToday && styles.todayNumber]}>
          {Number(day.slice(-2))}
        </Text>
        <View style={styles.dots}>
          {dots.map((dot) => (
            <View key={dot} style={[styles.dot, held?.overdue ? styles.overdue : null]} />
          ))}
        </View>
      </View>
    </PressableScale>
  );
}

/**
 * `cell` has the same width as a name in Weekdays, which keeps each day under its weekday; change
 * both together.
 */
const styles = themedStyles((t) => ({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 7}%` },
  day: { height: 50, alignItems: 'center', justifyContent: 'center' },
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 42,
    height: 46,
    borderWidth: 1.5,
    borderColor: 'transparent',
    borderRadius: 14,
  },
  selected: { backgroundColor: t.card, ...t.elevation.raised },
  today: { borderColor: t.expense },
  number: {
    fontFamily: t.font.mono,
    fontSize: t.font.md,
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
    color: t.text,
  },
  busy: { fontWeight: t.weight.semibold },
  todayNumber: { color: t.expense },
  dots: { flexDirection: 'row', gap: 3, height: 5, marginTop: 2 },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: t.text },
  overdue: { backgroundColor: t.expense },
  placeholder: { width: 30, height: 30, borderRadius: 10, backgroundColor: t.skeleton },
}));
