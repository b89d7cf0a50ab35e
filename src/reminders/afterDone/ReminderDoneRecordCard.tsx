import {
  RecordConfirmCard,
  type RecordConfirmCardProps,
} from '../../answers/record/RecordConfirmCard';
import { dayStr } from '../../core/dates';
import { amountOf } from '../amountOf';
import type { Reminder } from '../service';

interface ReminderDoneRecordCardProps
  extends Pick<RecordConfirmCardProps, 'onSaved' | 'onCancel' | 'onUnauthorized'> {
  row: Pick<Reminder, 'title' | 'amount'>;
}

/**
 * The card that records what a reminder has cost, today. An entry that has to wait on the phone counts
 * as cancelled.
 */
export function ReminderDoneRecordCard({ row, ...calls }: ReminderDoneRecordCardProps) {
  return (
    <RecordConfirmCard
      initial={{ type: 'expense', amount: amountOf(row), categoryName: '', date: dayStr(0) }}
      sourceText={row.title}
      initialRemark={row.title}
      {...calls}
    />
  );
}
