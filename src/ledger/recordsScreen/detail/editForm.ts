import type { LedgerRecord, RecordChanges } from '../../../../contract/ledger';
import { joined } from '../../../core/joined';
import { readSum } from '../../../core/money';
import type { PaidFrom } from '../../accounts';
import { currencyCalled } from '../../currencies';
import { type MoneyForm, moneyOf } from '../../entryForm/moneyForm';
import { paidWithOf } from '../../records';
import { remarkWithSum } from '../../remarkWithSum';

/** An entry while the user changes it. */
export interface EditForm extends MoneyForm {
  categoryId: number | null;
  /** Null moves no balance. */
  paidWith: PaidFrom | null;
  remark: string;
  /** Null leaves the day as it is. */
  day: string | null;
}

/** What each field of the form needs. */
export interface FieldProps {
  record: LedgerRecord;
  form: EditForm;
  change: (changes: Partial<EditForm>) => void;
  disabled: boolean;
}

const currencyOf = ({ currency }: LedgerRecord) => currencyCalled(currency);

export function formOf(record: LedgerRecord): EditForm {
  const currency = currencyOf(record);
  return {
    amount: String(Number(record.amount)),
    currency,
    rate: currency === 'CNY' ? '' : String(Number(record.fx_rate) || ''),
    categoryId: record.category_id ?? null,
    paidWith: paidWithOf(record),
    remark: record.remark ?? '',
    day: null,
  };
}

/** What the user has put into the form of an entry, in that of a newer state of it. */
export const carriedOver = (form: EditForm, before: LedgerRecord, newer: LedgerRecord): EditForm =>
  joined(formOf(before), form, formOf(newer)).thing;

export const recordDay = ({ day }: EditForm, { record_date }: LedgerRecord) => day ?? record_date;

/** A remark that the user left as it was follows the sum: 羽绒服899. */
export function remarkIn({ amount, remark }: EditForm, record: LedgerRecord): string {
  const isSame = remark === (record.remark ?? '');
  return (isSame ? remarkWithSum(remark, Number(record.amount), readSum(amount)) : remark).trim();
}

/** The currency is named only where it isn't, or no longer is, yuan. */
export function changesIn(form: EditForm, record: LedgerRecord): RecordChanges {
  const { currency, categoryId, paidWith } = form;
  const inYuanNow = currency === 'CNY' && currencyOf(record) !== 'CNY';
  return {
    ...moneyOf(form),
    ...(inYuanNow && { currency, fx_rate: 1 }),
    remark: remarkIn(form, record),
    record_date: recordDay(form, record),
    account_id: paidWith?.kind === 'account' ? paidWith.id : null,
    card_id: paidWith?.kind === 'card' ? paidWith.id : null,
    ...(categoryId !== null && { category_id: categoryId }),
  };
}
