import { DatePicker } from '../ui/kit/DatePicker';
import { askWith } from '../ui/kit/Dialog';

export const canPickDate = () => true;

export const pickDate = (initial: string, latest: string | null = null, title?: string) =>
  askWith<string | null>(null, (visible, answer) => (
    <DatePicker
      visible={visible}
      title={title}
      value={initial}
      max={latest ?? undefined}
      onChange={answer}
      onClose={() => answer(null)}
    />
  ));
