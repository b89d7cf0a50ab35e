/*
 * Puts the date picker into a dialog: picking a date answers with it, closing answers null, and a
 * null latest sets no upper bound.
 */
import { DatePicker } from '../ui/kit/DatePicker';
import { askWith } from '../ui/kit/Dialog';

export const canPickDate = () => true;

export const pickDate = (
  initial: string,
  latest: string | null = null,
  title?: string,
  earliest?: string,
) =>
  askWith<string | null>(null, (visible, answer) => (
    <DatePicker
      visible={visible}
      title={title}
      value={initial}
      min={earliest}
      max={latest ?? undefined}
      onChange={answer}
      onClose={() => answer(null)}
    />
  ));
