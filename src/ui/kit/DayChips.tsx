import { DAY_OPTIONS, type DayChoice, dayChoice, dayStr } from '../../core/dates';
import { optionText } from '../../i18n/days';
import { canPickDate, pickDate } from '../../platform/datePicker';
import { Chip } from './Chip';

interface DayChipsProps {
  /** Null marks none. */
  day: DayChoice | null;
  /** Where the date picker opens. */
  date: string;
  /** Names the chip for any other day. */
  otherLabel: string;
  disabled: boolean;
  onChange: (day: DayChoice) => void;
}

/** The last three days and, where one can be picked, any other; for a row of chips. */
export function DayChips({ day, date, otherLabel, disabled, onChange }: DayChipsProps) {
  async function pick() {
    const picked = await pickDate(date, dayStr(0));
    if (picked) onChange(dayChoice(picked));
  }

  return (
    <>
      {DAY_OPTIONS.map((option) => (
        <Chip
          key={option.offset}
          label={optionText(option)}
          on={day === option.offset}
          disabled={disabled}
          onPress={() => onChange(option.offset)}
        />
      ))}
      {canPickDate() && (
        <Chip label={otherLabel} on={typeof day === 'string'} disabled={disabled} onPress={pick} />
      )}
    </>
  );
}
