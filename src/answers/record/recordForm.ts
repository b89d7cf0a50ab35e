import type { Category, EntryType, RecordDraft } from '../../../contract/ledger';
import { dayDiff, dayStr } from '../../core/dates';
import { readSum } from '../../core/money';
import type { PaidFrom } from '../../ledger/accounts';
import { CURRENCIES, currencyCalled } from '../../ledger/currencies';
import { type MoneyForm, mistakeIn, moneyOf } from '../../ledger/entryForm/moneyForm';
import { NO_CURRENCY } from '../../understand/intent';

/** What a sentence said about an entry. */
export interface RecordCardInitial {
  /** Null opens the card as a spending. */
  type: EntryType | null;
  amount: number | null;
  /** Absent for yuan; entries can't be in every one. */
  currency?: string | undefined;
  rate?: number | undefined;
  /** The whole bill, when the amount is one's own share of it. */
  shareOf?: number | undefined;
  /** The category that the parser named; empty when it named none. */
  categoryName: string;
  /** "YYYY-MM-DD" */
  date: string | null;
  /** The member of the family whom the money was for. */
  forUserId?: number | null;
  /** The members who bear it together, where not simply all do. */
  sharedBy?: number[] | undefined;
  /** It is open whether it was spent, came in or only moved between the user's own accounts. */
  asks?: boolean | undefined;
  /** The member of the family who paid, from an account of their own. */
  paidBy?: string | undefined;
  /** In how many periods its card is repaid for it. */
  periods?: number | undefined;
  /** The others aren't to see it. */
  isPrivate?: boolean;
}

/** An entry while the user still changes it. */
export interface RecordForm extends MoneyForm {
  type: EntryType;
  /** Nobody has said yet whether it was spent or came in: the type is a guess. */
  isOpen: boolean;
  /** Nobody has said yet in which currency it was. */
  lacksCurrency: boolean;
  categoryId: number | null;
  account: PaidFrom | null;
  /** Its date, which stays the same when the card is left open over midnight. */
  day: string;
  isPrivate: boolean;
  forUserId: number | null;
  /** Who bears it where it was for nobody alone; null for all. */
  sharedBy: number[] | null;
}

const blank = {
  isOpen: false,
  lacksCurrency: false,
  amount: '',
  currency: 'CNY',
  rate: '',
  categoryId: null,
  isPrivate: false,
  forUserId: null,
  sharedBy: null,
} satisfies Partial<RecordForm>;

/** The sum in money that entries can't be in: 30 英镑. It is asked for in yuan. */
export function unknownMoney({ amount, currency }: RecordCardInitial): string | null {
  if (!amount || !currency || currency === NO_CURRENCY) return null;
  if (CURRENCIES.some((code) => code === currency)) return null;
  return `${amount.toLocaleString('en')} ${currency}`;
}

export function startForm(said: RecordCardInitial): RecordForm {
  const { type, amount, currency, date, forUserId } = said;
  return {
    ...blank,
    type: type ?? 'expense',
    isOpen: said.asks ?? false,
    lacksCurrency: currency === NO_CURRENCY,
    amount: amount === null || unknownMoney(said) ? '' : String(amount),
    currency: currencyCalled(currency),
    rate: said.rate ? String(said.rate) : '',
    account: null,
    // Today when the text is none.
    day: date && dayDiff(date) !== null ? date : dayStr(0),
    forUserId: forUserId ?? null,
    sharedBy: said.sharedBy ?? null,
    isPrivate: said.isPrivate ?? false,
  };
}

/** What the entry is paid with or into; nothing comes in on a credit card. */
export const placeOf = ({ type, account }: RecordForm): PaidFrom | null =>
  type === 'income' && account?.kind === 'card' ? null : account;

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
  if (form.isOpen) return 'cf.record.needKind';
  if (form.lacksCurrency) return 'cf.record.needCurrency';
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
  const { type, forUserId, sharedBy, isPrivate } = form;
  const account = placeOf(form);
  return {
    type,
    ...moneyOf(form),
    record_date: form.day,
    category_id: category?.id ?? null,
    ...(account && { [account.kind === 'card' ? 'card_id' : 'account_id']: account.id }),
    ...(forUserId !== null && { for_user_id: forUserId }),
    ...(sharedBy && forUserId === null && { shared_by: sharedBy }),
    ...(isPrivate && { visibility: 'private' }),
    remark: remark.trim().slice(0, LONGEST_REMARK),
    client_key: clientKey,
  };
}
