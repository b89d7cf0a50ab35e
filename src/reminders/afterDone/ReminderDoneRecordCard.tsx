import type { Reminder } from '../../../contract/reminders';
import {
  RecordConfirmCard,
  type RecordConfirmCardProps,
} from '../../answers/record/RecordConfirmCard';
import { dayStr } from '../../core/dates';
import { refreshShown } from '../../core/net/shown';
import { amountOf } from '../amountOf';
import { noteEntry } from '../service';

interface ReminderDoneRecordCardProps
  extends Pick<RecordConfirmCardProps, 'onSaved' | 'onCancel' | 'onUnauthorized'> {
  row: Pick<Reminder, 'id' | 'title' | 'amount'>;
}

/**
 * The card that records what a reminder has cost, today. An entry that has to wait on the phone counts
 * as cancelled.
 */
export function ReminderDoneRecordCard({ row, onSaved, ...calls }: ReminderDoneRecordCardProps) {
  async function tellReminder(entryId: number) {
    await noteEntry(row.id, entryId);
    await refreshShown();
  }

  return (
    <RecordConfirmCard
      initial={{ type: 'expense', amount: amountOf(row), categoryName: '', date: dayStr(0) }}
      sourceText={row.title}
      initialRemark={row.title}
      onSaved={(saved) => {
        onSaved(saved);
        // The entry is safe; without this the reminder only doesn't say so.
        tellReminder(saved.id).catch(() => {});
      }}
      {...calls}
    />
  );
}
