import { type DayOption, dayDiff, dayStr, shortcutOffsetOf } from '../../core/dates';
import type { DefaultAccount } from '../../ledger/accounts';
import type { Category } from '../../ledger/categories';
import { type Currency, isRate } from '../../ledger/currencies';
import type { EntryType, RecordDraft } from '../../ledger/records';

/** What a sentence said about an entry. */
export interface RecordCardInitial {
  /** Null opens the card as a spending. */
  type: EntryType | null;
  amount: number | null;
  /** The category that the parser named; empty when it named none. */
  categoryName: string;
  /** "YYYY-MM-DD" */
  date: string | null;
  /** The member of the family whom the money was for. */
  forUserId?: number | null;
}

/** So many days back, or another day by its date. */
export type DayChoice = DayOption['offset'] | string;

/** An entry while the user still changes it. */
export interface RecordForm {
  type: EntryType;
  /** As typed, like the rate. */
  amount: string;
  currency: Currency;
  /** What one unit of a foreign currency is worth in yuan. */
  rate: string;
  categoryId: number | null;
  account: DefaultAccount | null;
  day: DayChoice;
  isPrivate: boolean;
  forUserId: number | null;
}

const blank = {
  amount: '',
  currency: 'CNY',
  rate: '',
  categoryId: null,
  day: 0,
  isPrivate: false,
  forUserId: null,
} satisfies Partial<RecordForm>;

/** The quick choice that means a day, else the day itself; today when the text is none. */
export function dayChoice(day: string | null): DayChoice {
  return shortcutOffsetOf(day, 'back') ?? (dayDiff(day) === null ? 0 : (day ?? 0));
}

export function startForm({ type, amount, date, forUserId }: RecordCardInitial): RecordForm {
  return {
    ...blank,
    type: type ?? 'expense',
    amount: amount === null ? '' : String(amount),
    account: null,
    day: dayChoice(date),
    forUserId: forUserId ?? null,
  };
}

/** The form for one more entry: it keeps the type and the account. */
export const nextForm = ({ type, account }: RecordForm): RecordForm => ({
  ...blank,
  type,
  account,
});

export const recordDay = ({ day }: RecordForm) => (typeof day === 'string' ? day : dayStr(day));

/** The key of the text that says what keeps the entry from being recorded, null when nothing does. */
export function missingKey(
  { amount, currency, rate }: RecordForm,
  category: Category | null,
  categories: readonly Category[],
) {
  if (!(Number(amount) > 0 && Number.isFinite(Number(amount)))) return 'cf.record.needAmount';
  if (currency !== 'CNY' && !isRate(Number(rate))) return 'cf.record.needFx';
  if (!category && categories.length > 0) return 'cf.record.needCat';
  return null;
}

const LONGEST_REMARK = 200;

export function draftOf(
  form: RecordForm,
  category: Category | null,
  { clientKey, remark }: { clientKey: string; remark: string },
): RecordDraft {
  const { type, amount, account, forUserId, isPrivate, currency, rate } = form;
  return {
    type,
    amount: Number(amount),
    record_date: recordDay(form),
    category_id: category?.id ?? null,
    ...(account && { account_id: account.id }),
    ...(forUserId !== null && { for_user_id: forUserId }),
    ...(isPrivate && { visibility: 'private' }),
    ...(currency !== 'CNY' && { currency, fx_rate: Number(rate) }),
    remark: remark.trim().slice(0, LONGEST_REMARK),
    client_key: clientKey,
  };
}
