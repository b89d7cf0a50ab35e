/*
 * Asks for a time with the app's own picker instead of a system dialog.
 */
import { askWith } from '../ui/kit/Dialog';
import { TimePicker } from '../ui/kit/TimePicker';

export const canPickTime = () => true;

/**
 * Closing the picker answers null, so callers must expect no time.
 */
export const pickTime = (initial: string) =>
  askWith<string | null>(null, (visible, answer) => (
    <TimePicker visible={visible} value={initial} onChange={answer} onClose={() => answer(null)} />
  ));
