import { money } from '../../core/money';
import { t } from '../../i18n/i18n';
import type { LedgerRecord } from '../records';
import { baseAmountOf, isForeignRow, isSpend, shopLineOf, TYPE_LABEL_KEYS } from './recordFacts';

/** Only what was spent or earned is known by its category; a transfer is a transfer, whatever it has. */
export function rowTitle({ type, category_name }: LedgerRecord): string {
  const named = type === 'expense' || type === 'income';
  return (named && category_name) || t(TYPE_LABEL_KEYS[type] ?? type);
}

/** Where, what for and by whom. */
export const rowSubline = (record: LedgerRecord) =>
  [shopLineOf(record), record.remark, record.user_name].filter(Boolean).join(' · ');

export const isPending = ({ voided_at, confirm_status }: LedgerRecord) =>
  !voided_at && confirm_status === 'pending';

/** What a screen reader says of an entry. */
export function rowLabel(record: LedgerRecord): string {
  const worth = isForeignRow(record) ? ` ${record.currency}，约${money(baseAmountOf(record))}` : '';
  return [
    rowTitle(record),
    rowSubline(record),
    `${isSpend(record.type) ? '支出' : '收入'}${money(Number(record.amount))}${worth}`,
    isPending(record) && t('rec.pending'),
    record.voided_at && t('rec.voided'),
  ]
    .filter(Boolean)
    .join('，');
}

/** What a screen reader says of an entry that can be picked. */
export const pickLabel = ({ record_date, amount }: LedgerRecord, picked: boolean) =>
  `${record_date} ${money(Number(amount))}，${t(picked ? 'rec.selected' : 'rec.notSelected')}`;
