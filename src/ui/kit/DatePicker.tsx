/*
 * Keeps the day being chosen in `held` and gives it to the owner only on confirmation. The wheels
 * work with row texts: `fill` turns numbers into rows, and `parseInt` turns a chosen row back into
 * a number. From `held` the day is cut to its month, written as text and moved between `min` and
 * `max`; the result, `picked`, is what `confirm` sends and what the note announces when it differs
 * from the wheels.
 */
import { useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { type DateParts, daysInMonth, fmtDate, parseDate, todayParts } from '../../core/dates';
import { dayText } from '../../i18n/days';
import { fill, useT } from '../../i18n/i18n';
import { themedStyles, tokens } from '../theme/tokens';
import { PickerSheet } from './PickerSheet';
import { WheelPicker } from './WheelPicker';

interface DatePickerProps {
  visible: boolean;
  /** The day to start on, such as "2026-03-05"; empty or unreadable means today. */
  value: string;
  /** Receives the day when it is confirmed; `onClose` follows. */
  onChange: (day: string) => void;
  onClose: () => void;
  title?: string;
  /** The earliest and the latest day that can be confirmed. */
  min?: string;
  max?: string;
}

const YEARS_AROUND = 10;

/**
 * Both ends are included: 1 to 12 gives 12 rows.
 */
function range(first: number, last: number, textOf: (n: number) => string): string[] {
  return Array.from({ length: last - first + 1 }, (_, i) => textOf(first + i));
}

/**
 * 31 February 2027 becomes the 28th; a day that exists is left as it is.
 */
function withinMonth({ year, month, day }: DateParts): DateParts {
  return { year, month, day: Math.min(day, daysInMonth(year, month)) };
}

/** Picks a day on three wheels: year, month and day. */
export function DatePicker({
  visible,
  value,
  onChange,
  onClose,
  title,
  min,
  max,
}: DatePickerProps) {
  const t = useT();
  // The number must come first in each row text, since `parseInt` reads it from the front: "3 月"
  // gives 3.
  const yearRow = (n: number) => fill(t('ms.pick.yearRow'), { n });
  const monthRow = (n: number) => fill(t('ms.pick.monthRow'), { n });
  const dayRow = (n: number) => fill(t('ms.pick.dayRow'), { n });
  const start = parseDate(value) ?? todayParts();
  const [held, setHeld] = useState(start);
  // Null while closed, so that opening again counts as a change even with the same value. An empty
  // value is still different from null.
  const opened = visible ? value : null;
  const [openedOn, setOpenedOn] = useState(opened);
  // Setting state during the render makes React start over before it draws the wheels, so the old
  // day is never seen; the comparison ends the loop. On closing `held` is left alone, and the
  // wheels don't jump while the sheet leaves.
  if (opened !== openedOn) {
    setOpenedOn(opened);
    if (visible) setHeld(start);
  }

  const { year, month, day } = withinMonth(held);
  const thisYear = todayParts().year;
  // Only the year of a limit narrows a wheel; months and days stay complete, and a day outside the
  // limits is caught below. The rows are later widened to the year of `start`, so that its wheel
  // has a row to stand on.
  const firstYear = min ? Number(min.slice(0, 4)) : thisYear - YEARS_AROUND;
  const lastYear = max ? Number(max.slice(0, 4)) : thisYear + YEARS_AROUND;

  const shown = fmtDate(year, month, day);
  // Text compares like dates here because year, month and day come in that order with leading
  // zeros: "2026-03-05" is less than "2026-12-20". An empty limit counts as none.
  const notBefore = min && shown < min ? min : shown;
  const picked = max && notBefore > max ? max : notBefore;

  function confirm() {
    onChange(picked);
    onClose();
  }

  const { width } = useWindowDimensions();
  // A third of the width less 40, held between 72 and 120: a width of 320 gives about 93, while
  // 200 would give 53 and is raised to 72.
  const wheel = Math.min(Math.max((Math.min(width, tokens.layout.maxWidth) - 40) / 3, 72), 120);
  return (
    <PickerSheet
      visible={visible}
      title={title ?? t('ms.pick.day')}
      onClose={onClose}
      onConfirm={confirm}
    >
      <View style={styles.wheels}>
        <WheelPicker
          accessibilityLabel={t('ms.pick.yearWheel')}
          items={range(Math.min(firstYear, start.year), Math.max(lastYear, start.year), yearRow)}
          value={yearRow(year)}
          // The day is kept: 29 February shows as the 28th in a common year and comes back with a leap year.
          onChange={(item) => setHeld((now) => ({ ...now, year: Number.parseInt(item, 10) }))}
          width={wheel}
        />
        <WheelPicker
          accessibilityLabel={t('ms.pick.monthWheel')}
          items={range(1, 12, monthRow)}
          value={monthRow(month)}
          onChange={(item) =>
            setHeld((now) => withinMonth({ ...now, month: Number.parseInt(item, 10) }))
          }
          width={wheel}
        />
        <WheelPicker
          accessibilityLabel={t('ms.pick.dayWheel')}
          items={range(1, daysInMonth(year, month), dayRow)}
          value={dayRow(day)}
          onChange={(item) => setHeld((now) => ({ ...now, day: Number.parseInt(item, 10) }))}
          width={wheel}
        />
      </View>
      <Text accessibilityLiveRegion="polite" style={styles.note}>
        {picked !== shown && fill(t('ms.pick.outside'), { day: dayText(picked) })}
      </Text>
    </PickerSheet>
  );
}

/**
 * The note keeps its height while it is empty, so the sheet doesn't jump when the text appears.
 */
const styles = themedStyles((t) => ({
  wheels: { flexDirection: 'row', justifyContent: 'center', paddingVertical: t.space.md },
  note: {
    minHeight: 20,
    fontSize: t.font.base,
    lineHeight: 20,
    textAlign: 'center',
    color: t.warning,
  },
}));
