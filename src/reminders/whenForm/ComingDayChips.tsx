import { dayStr, REMIND_DAY_OPTIONS, shortcutOffsetOf } from '../../core/dates';
import { dayText, optionText } from '../../i18n/days';
import { canPickDate, pickDate } from '../../platform/datePicker';
import { Chip } from '../../ui/kit/Chip';

const DAYS_AHEAD = 365;

interface ComingDayChipsProps {
  /** The chosen day, as YYYY-MM-DD; null marks none. */
  day: string | null;
  /** Names the chip for any other day. */
  otherLabel: string;
  disabled?: boolean;
  onChange: (day: string) => void;
}

/** Today, the next two days and, where one can be picked, any other to come; for a row of chips. */
export function ComingDayChips({ day, otherLabel, disabled, onChange }: ComingDayChipsProps) {
  const offset = shortcutOffsetOf(day, 'forward');
  const isOther = day !== null && offset === null;

  async function pick() {
    const today = dayStr(0);
    const picked = await pickDate(day ?? today, dayStr(-DAYS_AHEAD), undefined, today);
    if (picked) onChange(picked);
  }

  return (
    <>
      {REMIND_DAY_OPTIONS.map((option) => (
        <Chip
          key={option.offset}
          label={optionText(option)}
          on={option.offset === offset}
          disabled={disabled}
          onPress={() => onChange(dayStr(-option.offset))}
        />
      ))}
      {(isOther || canPickDate()) && (
        <Chip
          label={isOther ? dayText(day) : otherLabel}
          on={isOther}
          disabled={disabled}
          onPress={pick}
        />
      )}
    </>
  );
}
