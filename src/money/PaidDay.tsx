import { DAY_OPTIONS, type DayOption } from '../core/dates';
import { optionText } from '../i18n/days';
import { ChipField } from '../ui/listing/ChipField';

interface PaidDayProps {
  label: string;
  /** So many days back. */
  value: DayOption['offset'];
  onChange: (daysBack: DayOption['offset']) => void;
  disabled: boolean;
}

/** On which of the last days money was paid. */
export const PaidDay = (props: PaidDayProps) => (
  <ChipField
    {...props}
    choices={DAY_OPTIONS.map((option) => ({ value: option.offset, label: optionText(option) }))}
  />
);
