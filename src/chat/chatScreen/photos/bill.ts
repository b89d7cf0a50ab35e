import type { DraftOf } from '../../../../contract/assistant';
import type { ParsedRecord } from '../../../../contract/intent';
import type { LedgerRecord } from '../../../../contract/ledger';
import { dayStr, parseDate } from '../../../core/dates';
import { money } from '../../../core/money';
import { newClientKey } from '../../../ledger/clientKeys';
import { fetchRecords } from '../../../ledger/records';
import type { LocalFile } from '../../../platform/formFile';
import { type Bill, type ChatAct, categoryOf, waitUntil } from '../cards/act';

/** The entry that a photo seems to be about. */
export type BillDraft = DraftOf<'record'>;

const WAIT_S = 120;
const LISTED = 6;
const OFFERED = 3;

/** What the server has read in a photo, as an entry; its amount is 0 where there was none. */
export function billOf(read: ParsedRecord | null | undefined): BillDraft {
  const [category] = read?.category_candidates ?? [];
  const amount = Number(read?.amount);
  // The card books yuan; what another sum is worth can't be told here.
  const known = amount > 0 && Number.isFinite(amount) && !read?.currency;
  return {
    ...(read?.scope && { scope: read.scope }),
    type: read?.type === 'income' ? 'income' : 'expense',
    amount: known ? amount : 0,
    category_id: category?.id ?? null,
    category_name: category?.name ?? '',
    record_date: parseDate(read?.record_date) ? (read?.record_date ?? '') : dayStr(0),
    remark: read?.remark ?? '',
  };
}

/** The card for the entry of a first photo. */
export const billCard = (
  draft: BillDraft,
  file: LocalFile,
  candidates: Bill['candidates'],
): ChatAct => ({
  action: { kind: 'record', draft, client_key: newClientKey() },
  state: 'pending',
  deadline: waitUntil(WAIT_S),
  bill: { files: [file], candidates, targetRecordId: null, createdAt: Date.now() },
});

/** Whether two photos may show the same bill. */
export const agree = (one: BillDraft, other: BillDraft) =>
  one.amount <= 0 || other.amount <= 0 || Math.abs(one.amount - other.amount) < 0.01;

/** What a further photo of the same bill tells that the first did not. */
export const additions = (known: BillDraft, further: BillDraft): Partial<BillDraft> => ({
  ...(known.amount <= 0 && further.amount > 0 && { amount: further.amount }),
  ...(!known.category_name &&
    further.category_name && {
      category_id: further.category_id,
      category_name: further.category_name,
    }),
});

/** The entries of today that a photo may belong to; none when they can't be read. */
export async function entriesOfToday(categoryId: number | null): Promise<Bill['candidates']> {
  const today = dayStr(0);
  const query = {
    start: today,
    end: today,
    type: 'expense',
    categoryId,
    pageSize: LISTED,
  } as const;
  const { list } = await fetchRecords(query).catch((): { list: LedgerRecord[] } => ({ list: [] }));
  return list
    .filter(({ type }) => type === 'expense')
    .slice(0, OFFERED)
    .map((record) => ({ id: record.id, label: recordLabel(record) }));
}

/** "12:30 餐饮 ¥25.00 · 午饭" */
export function recordLabel(record: LedgerRecord): string {
  const clock = record.record_time?.slice(11, 16);
  const category = categoryOf({ category_name: record.category_name ?? '' });
  const amount = Number(record.amount);
  const remark = record.remark?.trim();
  return [
    clock && `${clock} `,
    category,
    Number.isFinite(amount) && ` ${money(amount)}`,
    remark && ` · ${remark}`,
  ]
    .filter(Boolean)
    .join('');
}
