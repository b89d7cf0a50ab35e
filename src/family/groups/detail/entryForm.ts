import type { GroupRecordDraft } from '../../../../contract/groups';
import { dayStr } from '../../../core/dates';
import { readSum } from '../../../core/money';
import type { Mistakes } from '../../../ui/listing/useForm';

/** What the user fills in of an entry. */
export interface EntryFields {
  amount: string;
  categoryId: number | null;
  remark: string;
  day: string;
  /** Everybody bears the same, or the user says how much is their own. */
  split: 'even' | 'mine';
  share: string;
}

export const emptyEntry = (): EntryFields => ({
  amount: '',
  categoryId: null,
  remark: '',
  day: dayStr(0),
  split: 'even',
  share: '',
});

/** The user's own part; undefined when the entry is split evenly. */
const shareIn = ({ split, share }: EntryFields) =>
  split === 'mine' && share.trim() ? readSum(share) : undefined;

export function mistakesIn(fields: EntryFields): Mistakes<EntryFields> {
  const amount = readSum(fields.amount);
  if (!(amount > 0)) return { amount: 'ms.gdet.amountInvalid' };
  const share = shareIn(fields);
  if (share === undefined) return {};
  if (Number.isNaN(share)) return { share: 'ms.gdet.shareInvalid' };
  return share > amount ? { share: 'ms.gdet.shareTooBig' } : {};
}

export function draftOf(fields: EntryFields): Omit<GroupRecordDraft, 'client_key'> {
  const share = shareIn(fields);
  return {
    amount: readSum(fields.amount),
    record_date: fields.day,
    remark: fields.remark.trim(),
    ...(fields.categoryId !== null && { category_id: fields.categoryId }),
    ...(share !== undefined && { my_share: share }),
  };
}
