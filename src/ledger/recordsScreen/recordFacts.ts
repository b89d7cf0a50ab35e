import type { LedgerRecord } from '../../../contract/ledger';
import { money } from '../../core/money';
import { fill, t } from '../../i18n/i18n';
import { baseAmountOf, cameIn } from '../records';

/** Of the label of each type; a type that isn't here shows as it is. */
const TYPE_LABEL_KEYS: Readonly<Record<string, string>> = {
  income: 'rec.typeIncome',
  expense: 'rec.typeExpense',
  debt_in: 'rec.typeDebtIn',
  debt_out: 'rec.typeDebtOut',
  transfer: 'rec.typeTransfer',
  advance_back: 'rec.typeAdvanceBack',
  refund: 'rec.typeRefund',
};

/** Of a loan between members, by what the server notes with it. */
const LOAN = '借款';
const LOAN_LABEL_KEYS: typeof TYPE_LABEL_KEYS = {
  debt_in: 'rec.typeBorrowed',
  debt_out: 'rec.typeLent',
};

export function typeLabelOf({ type, remark }: LedgerRecord): string {
  const loan = remark === LOAN ? LOAN_LABEL_KEYS[type] : undefined;
  return t(loan ?? TYPE_LABEL_KEYS[type] ?? type);
}

/** Whether money that an entry of the type spent can come back. */
export const canRefund = (type: LedgerRecord['type']) => type === 'expense' || type === 'debt_out';

export const isForeignRow = ({ currency }: LedgerRecord) => (currency || 'CNY') !== 'CNY';

/**
 * What remains of an entry that was split with friends, or of its refund, as only that counts; "" for all
 * others.
 */
export function splitLineOf(record: LedgerRecord): string {
  const own = record.type === 'refund' ? -record.spent : record.spent;
  const isShared = record.type === 'expense' || record.type === 'refund';
  const isSplit = isShared && own > 0 && own < baseAmountOf(record);
  return isSplit ? fill(t('rec.afterSplit'), { a: money(own) }) : '';
}

/** The amount with the sign of its direction and without a currency, such as "−1,234.50". */
export const signedAmount = (record: LedgerRecord) =>
  (cameIn(record) ? '+' : '−') + money(Number(record.amount)).replace('¥', '');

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
