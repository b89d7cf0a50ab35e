import type { LedgerRecord } from '../../../../contract/ledger';
import { absoluteDay, dayDiff, shortDay } from '../../../core/dates';
import { dayText } from '../../../i18n/days';
import { textOf } from '../../../i18n/i18n';
import { spentByDay } from '../../records';

/** A day's head, or an entry on the card of its day. */
export type ListItem =
  | {
      kind: 'day';
      key: string;
      date: string;
      /** Null while the next page may add to it. */
      spend: number | null;
    }
  | {
      kind: 'record';
      key: string;
      record: LedgerRecord;
      /** Its place among the entries of the whole list. */
      index: number;
      first: boolean;
      last: boolean;
    };

/** The entries in their order, each run of one day under a head; a day that comes back has another one. */
export function listItems(records: readonly LedgerRecord[], hasMore: boolean): ListItem[] {
  const spendings = spentByDay(records);
  const dayOf = (record?: LedgerRecord) => record && (record.record_date ?? '');
  const openDay = hasMore ? dayOf(records.at(-1)) : undefined;
  return records.flatMap((record, index) => {
    const date = dayOf(record) ?? '';
    const first = dayOf(records[index - 1]) !== date;
    const last = dayOf(records[index + 1]) !== date;
    const row: ListItem = { kind: 'record', key: `${record.id}`, record, index, first, last };
    if (!first) return [row];
    const spend = date === openDay ? null : (spendings.get(date) ?? 0);
    return [{ kind: 'day', key: `day ${record.id}`, date, spend }, row];
  });
}

/** "03-05 周四", "Thu, Mar 5", with the year when it isn't this one; a text that is no day comes back as it is. */
export const dayTitle = (date: string) =>
  dayDiff(date) === null
    ? date
    : textOf([`${shortDay(date.trim())} ${absoluteDay(date).slice(-2)}`, dayText(date)]);
