import { dayStr } from '../core/dates';
import { t } from '../i18n/i18n';
import { pickDate } from '../platform/datePicker';

/**
 * Lets the user pick the first and the last day of a range, none after today; the second may come
 * out earlier than the first. Null when either wasn't picked.
 */
export async function pickRange(start: string): Promise<{ from: string; to: string } | null> {
  const today = dayStr(0);
  const from = await pickDate(start, today, t('rec.rangeFrom'));
  const to = from && (await pickDate(from, today, t('rec.rangeTo')));
  return from && to ? { from, to } : null;
}
