/*
 * Shows a month calendar in a bottom sheet, on which the days with log entries are marked and one
 * can be picked. Neither the month nor the selected day is kept here: both come in as props, and a
 * move or a pick only calls back, so nothing changes on screen until the parent passes new values
 * down. The jump to today picks that day and does not call onMove.
 */
import { dayStr } from '../../core/dates';
import { fill, useT } from '../../i18n/i18n';
import { BottomPaper } from '../../ui/kit/BottomPaper';
import { MonthBar } from '../../ui/listing/MonthBar';
import { MonthGrid } from '../../ui/listing/MonthGrid';
import { monthAfter } from '../../ui/listing/month';
import type { ChatLogEntry } from '../log/chatLog';
import { countDays } from '../log/days';

interface DayPickerProps {
  visible: boolean;
  entries: readonly ChatLogEntry[];
  day: string | null;
  /** The month that shows, "YYYY-MM". */
  ym: string;
  onMove: (ym: string) => void;
  onPick: (day: string) => void;
  onClose: () => void;
}

/** Chooses a day by what was said on it. */
export function DayPicker({ visible, entries, day, ym, onMove, onPick, onClose }: DayPickerProps) {
  const t = useT();
  const today = dayStr(0);
  // For "2024-03" this gives "2024" and "03"; Number(month) then turns "03" into 3 for the label.
  const [year = '', month = ''] = ym.split('-');
  // One mark for a day, however much was said.
  const days = countDays(entries).map(({ date }) => ({ date, count: 1 }));
  return (
    <BottomPaper visible={visible} title={t('ms.chatlog.pickTitle')} onClose={onClose}>
      <MonthBar
        label={fill(t('ms.chatlog.pickMonth'), { y: year, m: Number(month) })}
        today={t('ms.cal.today')}
        onMove={(months) => onMove(monthAfter(ym, months))}
        onToday={() => onPick(today)}
      />
      <MonthGrid month={{ ym, days, today }} selected={day} onPick={onPick} />
    </BottomPaper>
  );
}
