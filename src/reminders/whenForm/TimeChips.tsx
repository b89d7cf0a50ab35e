import { TIME_OPTIONS } from '../../core/dates';
import { canPickTime, pickTime } from '../../platform/timePicker';
import { Chip } from '../../ui/kit/Chip';

interface TimeChipsProps {
  /** The chosen time, as HH:MM; null marks none. */
  time: string | null;
  /** Tells which times can't be chosen any more. */
  isPast?: (time: string) => boolean;
  /** Names the chip for any other time. */
  otherLabel: string;
  disabled?: boolean;
  onChange: (time: string) => void;
}

/** The usual times of the day, the chosen one and, where one can be picked, any other; for a row of chips. */
export function TimeChips({ time, isPast, otherLabel, disabled, onChange }: TimeChipsProps) {
  async function pick() {
    const picked = await pickTime(time ?? TIME_OPTIONS[0]);
    if (picked) onChange(picked);
  }

  const times = new Set<string>(time ? [...TIME_OPTIONS, time] : TIME_OPTIONS);
  return (
    <>
      {[...times].map((option) => (
        <Chip
          key={option}
          label={option}
          on={option === time}
          disabled={disabled || isPast?.(option)}
          onPress={() => onChange(option)}
        />
      ))}
      {canPickTime() && <Chip label={otherLabel} disabled={disabled} onPress={pick} />}
    </>
  );
}
