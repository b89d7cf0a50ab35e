import type { Reminder } from '../../../contract/reminders';
import { isFutureDateTime } from '../../core/dates';

/** The key of what made a reminder; null for one that a user made. */
export function sourceKey({ notify_type, is_notice }: Reminder): string | null {
  if (notify_type === 'partner_record') return 'ms.rem.srcPartner';
  if (notify_type === 'confirm_request') return 'ms.rem.srcConfirm';
  return notify_type || is_notice ? 'ms.rem.srcNotice' : null;
}

/** The key of the words that say what is left to do; null while its time is still to come. */
export function closingKey({ status, notify_type, remind_at }: Reminder): string | null {
  if (status === 'cancelled') return 'ms.rem.footCancelled';
  if (status === 'done') return 'ms.rem.footDone';
  if (notify_type === 'confirm_request') return 'ms.rem.footConfirm';
  if (!remind_at) return 'ms.rem.footNoTime';
  return isFutureDateTime(remind_at) ? null : 'ms.rem.footPending';
}
