import { chosenDay, type DayChoice } from '../../../core/dates';
import { CURRENCIES, type Currency, isAmount, isRate } from '../../currencies';
import type { LedgerRecord, RecordChanges } from '../../records';

/** An entry while the user changes it. */
export interface RecordForm {
  /** As typed, like the rate. */
  amount: string;
  currency: Currency;
  /** What one unit of a foreign currency is worth in yuan. */
  rate: string;
  categoryId: number | null;
  remark: string;
  /** Null leaves the day as it is. */
  day: DayChoice | null;
}

/** What each field of the form needs. */
export interface FieldProps {
  record: LedgerRecord;
  form: RecordForm;
  change: (changes: Partial<RecordForm>) => void;
  disabled: boolean;
}

const currencyOf = ({ currency }: LedgerRecord) =>
  CURRENCIES.find((code) => code === currency) ?? 'CNY';

export function formOf(record: LedgerRecord): RecordForm {
  const currency = currencyOf(record);
  return {
    amount: String(Number(record.amount)),
    currency,
    rate: currency === 'CNY' ? '' : String(Number(record.fx_rate) || ''),
    categoryId: record.category_id ?? null,
    remark: record.remark ?? '',
    day: null,
  };
}

export const recordDay = ({ day }: RecordForm, { record_date }: LedgerRecord) =>
  day === null ? record_date : chosenDay(day);

/** The key of what has to be put right before the entry can be stored. */
export function mistakeIn({ amount, currency, rate }: RecordForm) {
  if (!isAmount(amount)) return 'rec.amountPositive';
  if (currency !== 'CNY' && !isRate(Number(rate))) return 'rec.fxNeeded';
  return null;
}

/** The currency is named only where it isn't, or no longer is, yuan. */
export function changesIn(form: RecordForm, record: LedgerRecord): RecordChanges {
  const { currency, categoryId } = form;
  const foreign = currency !== 'CNY';
  return {
    amount: Number(form.amount),
    remark: form.remark.trim(),
    record_date: recordDay(form, record),
    ...(categoryId !== null && { category_id: categoryId }),
    ...((foreign || currencyOf(record) !== 'CNY') && {
      currency,
      fx_rate: foreign ? Number(form.rate) : 1,
    }),
  };
}
