import { splitDateTime } from '../../core/dates';
import { useT } from '../../i18n/i18n';
import { DetailField } from '../../ui/kit/DetailField';
import { Pocket } from '../../ui/kit/Pocket';

interface Fact {
  /** The key of its name. */
  label: string;
  /** Without one the fact is left out. */
  value: string | false | null;
  color?: string;
}

/** What there is to know of a reminder, one fact a row. */
export function Facts({ facts }: { facts: readonly Fact[] }) {
  const t = useT();
  const known = facts.filter(({ value }) => value);
  return (
    <Pocket>
      {known.map(({ label, value, color }, index) => (
        <DetailField
          key={label}
          k={t(label)}
          v={value || ''}
          vColor={color}
          last={index === known.length - 1}
        />
      ))}
    </Pocket>
  );
}

/** A time as the day and the time of day; what doesn't begin with them stays as it is. */
export function timeText(time: string | null): string {
  const parts = splitDateTime(time);
  return parts ? `${parts.date} ${parts.hhmm}` : (time ?? '');
}
