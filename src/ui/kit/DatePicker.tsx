import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { type DateParts, daysInMonth, fmtDate, parseDate, todayParts } from '../../core/dates';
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

function range(first: number, last: number, unit: string): string[] {
  return Array.from({ length: last - first + 1 }, (_, i) => `${first + i} ${unit}`);
}

function withinMonth({ year, month, day }: DateParts): DateParts {
  return { year, month, day: Math.min(day, daysInMonth(year, month)) };
}

/** Picks a day on three wheels: year, month and day. */
export function DatePicker({
  visible,
  value,
  onChange,
  onClose,
  title = '选择日期',
  min,
  max,
}: DatePickerProps) {
  const start = parseDate(value) ?? todayParts();
  const [held, setHeld] = useState(start);
  const opened = visible ? value : null;
  const [openedOn, setOpenedOn] = useState(opened);
  if (opened !== openedOn) {
    setOpenedOn(opened);
    if (visible) setHeld(start);
  }

  const { year, month, day } = withinMonth(held);
  const thisYear = todayParts().year;
  const firstYear = min ? Number(min.slice(0, 4)) : thisYear - YEARS_AROUND;
  const lastYear = max ? Number(max.slice(0, 4)) : thisYear + YEARS_AROUND;

  function confirm() {
    let picked = fmtDate(year, month, day);
    if (min && picked < min) picked = min;
    if (max && picked > max) picked = max;
    onChange(picked);
    onClose();
  }

  const { width } = useWindowDimensions();
  const wheel = Math.min(Math.max((Math.min(width, tokens.layout.maxWidth) - 40) / 3, 72), 120);
  return (
    <PickerSheet visible={visible} title={title} onClose={onClose} onConfirm={confirm}>
      <View style={styles.wheels}>
        <WheelPicker
          accessibilityLabel="年"
          items={range(Math.min(firstYear, start.year), Math.max(lastYear, start.year), '年')}
          value={`${year} 年`}
          // The day is kept: 29 February shows as the 28th in a common year and comes back with a leap year.
          onChange={(item) => setHeld((now) => ({ ...now, year: Number.parseInt(item, 10) }))}
          width={wheel}
        />
        <WheelPicker
          accessibilityLabel="月"
          items={range(1, 12, '月')}
          value={`${month} 月`}
          onChange={(item) =>
            setHeld((now) => withinMonth({ ...now, month: Number.parseInt(item, 10) }))
          }
          width={wheel}
        />
        <WheelPicker
          accessibilityLabel="日"
          items={range(1, daysInMonth(year, month), '日')}
          value={`${day} 日`}
          onChange={(item) => setHeld((now) => ({ ...now, day: Number.parseInt(item, 10) }))}
          width={wheel}
        />
      </View>
    </PickerSheet>
  );
}

const styles = themedStyles((t) => ({
  wheels: { flexDirection: 'row', justifyContent: 'center', paddingVertical: t.space.md },
}));
