import { type DayOption, dayStr, shortcutOffsetOf } from '../../../core/dates';
import { CURRENCIES, type Currency, isRate } from '../../currencies';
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
  /** So many days back, or another day by its date; null leaves the day as it is. */
  day: DayOption['offset'] | string | null;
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

/** The quick choice that means a day, else the day itself. */
export const dayChoice = (day: string) => shortcutOffsetOf(day, 'back') ?? day;

export function chosenDay({ day }: RecordForm, { record_date }: LedgerRecord): string {
  if (day === null) return record_date;
  return typeof day === 'string' ? day : dayStr(day);
}

/** Whether a typed text is an amount that can be recorded. */
export const isAmount = (text: string) => Number(text) > 0 && Number.isFinite(Number(text));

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
    record_date: chosenDay(form, record),
    ...(categoryId !== null && { category_id: categoryId }),
    ...((foreign || currencyOf(record) !== 'CNY') && {
      currency,
      fx_rate: foreign ? Number(form.rate) : 1,
    }),
  };
}
