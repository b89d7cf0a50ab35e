import type { LedgerRecord } from '../../../../contract/ledger';
import { dayText as dayNamed } from '../../../i18n/days';
import { categoryText } from '../../categoryText';
import { canRefund, typeLabelOf } from '../recordFacts';

/** What an entry is called where it stands alone. */
export const titleWord = (record: LedgerRecord) =>
  categoryText(record.category_name) || typeLabelOf(record);

/** "3 月 5 日 · 周四", "Thu, Mar 5" */
export const dayText = ({ record_date }: LedgerRecord) =>
  dayNamed(record_date).replace(' 周', ' · 周');

/** Where an entry stands; the text that says it has the same name. */
export function statusOf({ voided_at, confirm_status }: LedgerRecord) {
  if (voided_at) return 'voided';
  if (confirm_status === 'pending') return 'pending';
  return confirm_status === 'rejected' ? 'rejected' : 'posted';
}

/** Whether the app can change what an entry says; most types come from other places. */
export const isEditable = ({ type, voided_at }: LedgerRecord) =>
  !voided_at && (type === 'expense' || type === 'income');

/** Whether an entry stands as it is: not voided, and nobody has to decide on it. */
export function isSettled(record: LedgerRecord): boolean {
  const status = statusOf(record);
  return status !== 'voided' && status !== 'pending';
}

export const isRefundable = (record: LedgerRecord) => isSettled(record) && canRefund(record.type);
