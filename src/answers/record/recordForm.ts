import { dayDiff, dayStr } from '../../core/dates';
import { readSum } from '../../core/money';
import type { DefaultAccount } from '../../ledger/accounts';
import type { Category } from '../../ledger/categories';
import { currencyCalled } from '../../ledger/currencies';
import { type MoneyForm, mistakeIn, moneyOf } from '../../ledger/entryForm/moneyForm';
import type { EntryType, RecordDraft } from '../../ledger/records';

/** What a sentence said about an entry. */
export interface RecordCardInitial {
  /** Null opens the card as a spending. */
  type: EntryType | null;
  amount: number | null;
  /** Absent for yuan. */
  currency?: string | undefined;
  /** The whole bill, when the amount is one's own share of it. */
  shareOf?: number | undefined;
  /** The category that the parser named; empty when it named none. */
  categoryName: string;
  /** "YYYY-MM-DD" */
  date: string | null;
  /** The member of the family whom the money was for. */
  forUserId?: number | null;
}

/** An entry while the user still changes it. */
export interface RecordForm extends MoneyForm {
  type: EntryType;
  categoryId: number | null;
  account: DefaultAccount | null;
  /** Its date, which stays the same when the card is left open over midnight. */
  day: string;
  isPrivate: boolean;
  forUserId: number | null;
}

const blank = {
  amount: '',
  currency: 'CNY',
  rate: '',
  categoryId: null,
  isPrivate: false,
  forUserId: null,
} satisfies Partial<RecordForm>;

export function startForm(said: RecordCardInitial): RecordForm {
  const { type, amount, currency, date, forUserId } = said;
  return {
    ...blank,
    type: type ?? 'expense',
    amount: amount === null ? '' : String(amount),
    currency: currencyCalled(currency),
    account: null,
    // Today when the text is none.
    day: date && dayDiff(date) !== null ? date : dayStr(0),
    forUserId: forUserId ?? null,
  };
}

/** The form for one more entry: it keeps the type and the account. */
export const nextForm = ({ type, account }: RecordForm): RecordForm => ({
  ...blank,
  type,
  account,
  day: dayStr(0),
});

/** The user had to change the sum or the day with which the card opened. */
export function isMisread({ amount, day }: RecordForm, understood: RecordForm): boolean {
  const isOtherSum = understood.amount !== '' && readSum(amount) !== readSum(understood.amount);
  return isOtherSum || day !== understood.day;
}

/** The key of the text that says what keeps the entry from being recorded, null when nothing does. */
export function missingKey(
  form: RecordForm,
  category: Category | null,
  categories: readonly Category[],
) {
  const mistake = mistakeIn(form);
  if (mistake) return mistake === 'amount' ? 'cf.record.needAmount' : 'cf.record.needFx';
  if (!category && categories.length > 0) return 'cf.record.needCat';
  return null;
}

const LONGEST_REMARK = 200;

export function draftOf(
  form: RecordForm,
  category: Category | null,
  { clientKey, remark }: { clientKey: string; remark: string },
): RecordDraft {
  const { type, account, forUserId, isPrivate } = form;
  return {
    type,
    ...moneyOf(form),
    record_date: form.day,
    category_id: category?.id ?? null,
    ...(account && { account_id: account.id }),
    ...(forUserId !== null && { for_user_id: forUserId }),
    ...(isPrivate && { visibility: 'private' }),
    remark: remark.trim().slice(0, LONGEST_REMARK),
    client_key: clientKey,
  };
}
