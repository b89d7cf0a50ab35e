import { DAY_OPTIONS, dayStr, shortcutOffsetOf } from '../../core/dates';
import { optionText } from '../../i18n/days';
import { canPickDate, pickDate } from '../../platform/datePicker';
import { Chip } from './Chip';

interface DayChipsProps {
  /** Null marks none. */
  day: string | null;
  /** Where the date picker opens. */
  date: string;
  /** Names the chip for any other day. */
  otherLabel: string;
  disabled: boolean;
  onChange: (day: string) => void;
}

/** The last three days and, where one can be picked, any other; for a row of chips. */
export function DayChips({ day, date, otherLabel, disabled, onChange }: DayChipsProps) {
  const offset = shortcutOffsetOf(day, 'back');

  async function pick() {
    const picked = await pickDate(date, dayStr(0));
    if (picked) onChange(picked);
  }

  return (
    <>
      {DAY_OPTIONS.map((option) => (
        <Chip
          key={option.offset}
          label={optionText(option)}
          on={offset === option.offset}
          disabled={disabled}
          onPress={() => onChange(dayStr(option.offset))}
        />
      ))}
      {canPickDate() && (
        <Chip
          label={otherLabel}
          on={day !== null && offset === null}
          disabled={disabled}
          onPress={pick}
        />
      )}
    </>
  );
}
