import {
  ReminderConfirmCard,
  type ReminderConfirmCardProps,
} from '../../answers/reminder/ReminderConfirmCard';
import { useBackLayer } from '../../ui/kit/backLayers';
import type { Suggestion } from './suggestReminder';

interface RemindViewProps
  extends Pick<ReminderConfirmCardProps, 'onSaved' | 'onCancel' | 'onUnauthorized'> {
  suggestion: Suggestion;
}

/** Stands in place of the note while a reminder is made of it. */
export function RemindView({ suggestion, ...calls }: RemindViewProps) {
  useBackLayer(calls.onCancel);
  return (
    <ReminderConfirmCard
      initial={{ ...suggestion, amount: null, forPartner: false, assigneeId: null }}
      {...calls}
    />
  );
}
