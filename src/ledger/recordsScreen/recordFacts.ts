import { money } from '../../core/money';
import { baseAmountOf, type LedgerRecord } from '../records';

/** Of the label of each type; a type that isn't here shows as it is. */
export const TYPE_LABEL_KEYS: Readonly<Record<string, string>> = {
  income: 'rec.typeIncome',
  expense: 'rec.typeExpense',
  debt_in: 'rec.typeDebtIn',
  debt_out: 'rec.typeDebtOut',
  transfer: 'rec.typeTransfer',
  advance_back: 'rec.typeAdvanceBack',
  refund: 'rec.typeRefund',
};

export const isSpend = (type: LedgerRecord['type']) => type === 'expense' || type === 'debt_out';

/** Whether money that an entry of the type spent can come back. */
export const canRefund = isSpend;

export const isForeignRow = ({ currency }: LedgerRecord) => (currency || 'CNY') !== 'CNY';

/** The amount with the sign of its direction and without a currency, such as "−1,234.50". */
export const signedAmount = ({ type, amount }: LedgerRecord) =>
  (isSpend(type) ? '−' : '+') + money(Number(amount)).replace('¥', '');

/** Whether an entry counts in the ledger: not voided, not waiting for somebody, not turned down. */
export const isBooked = ({ voided_at, confirm_status }: LedgerRecord) =>
  !voided_at && confirm_status !== 'pending' && confirm_status !== 'rejected';

/** What was spent on each day, in yuan; days without spending are missing. */
export function daySpendOf(records: readonly LedgerRecord[]): Map<string, number> {
  const spend = new Map<string, number>();
  for (const record of records) {
    if (!isSpend(record.type) || record.voided_at) continue;
    const day = record.record_date ?? '';
    spend.set(day, (spend.get(day) ?? 0) + baseAmountOf(record));
  }
  return spend;
}

/** The shop of an entry with its city and stars; "" without a shop. */
export function shopLineOf({ shop_name, shop_city, taste_rating }: LedgerRecord): string {
  const shop = shop_name?.trim();
  if (!shop) return '';
  const stars = Number(taste_rating);
  const rated = Number.isInteger(stars) && stars >= 1 && stars <= 5;
  return [shop_city?.trim(), shop, rated && '★'.repeat(stars)].filter(Boolean).join(' ');
}

/** The tags of an entry, which come as a list or as its JSON text. */
export function normalizeTags(tags: unknown): string[] {
  if (Array.isArray(tags)) return tags.filter((tag) => typeof tag === 'string' && tag !== '');
  if (typeof tags !== 'string') return [];
  try {
    const list = JSON.parse(tags);
    return Array.isArray(list) ? normalizeTags(list) : [];
  } catch {
    return [];
  }
}
