import type { LedgerRecord } from '../../../contract/ledger';
import { money } from '../../core/money';
import { dayText } from '../../i18n/days';
import { fill, t } from '../../i18n/i18n';
import { personName } from '../../i18n/personName';
import { categoryText } from '../categoryText';
import { currencyCalled, moneyIn } from '../currencies';
import { baseAmountOf, cameIn } from '../records';
import { remarkText } from '../remarkText';
import { isForeignRow, shopLineOf, signedAmount, splitLineOf, typeLabelOf } from './recordFacts';

/** Only what was spent or earned is known by its category; a transfer is a transfer, whatever it has. */
export function rowTitle(record: LedgerRecord): string {
  const named = record.type === 'expense' || record.type === 'income';
  return (named && categoryText(record.category_name)) || typeLabelOf(record);
}

/** What an entry was for. The own remark of an entry's refund says no more than its title. */
function purposeOf(record: LedgerRecord) {
  const { type, refund_of, refunded_remark, category_name } = record;
  const ofEntry = type === 'refund' && refund_of !== null;
  return (ofEntry && (refunded_remark || categoryText(category_name))) || remarkText(record);
}

/** Where, what for and by whom. */
export const rowSubline = (record: LedgerRecord) =>
  [shopLineOf(record), purposeOf(record), personName(record.user_name)].filter(Boolean).join(' · ');

export const isPending = ({ voided_at, confirm_status }: LedgerRecord) =>
  !voided_at && confirm_status === 'pending';

const priceOf = ({ currency, amount }: LedgerRecord) =>
  moneyIn(currencyCalled(currency), Number(amount));

/** What a screen reader says of an entry. */
export function rowLabel(record: LedgerRecord): string {
  const worth = isForeignRow(record)
    ? fill(t('rec.worth'), { c: record.currency ?? '', a: money(baseAmountOf(record)) })
    : '';
  return [
    rowTitle(record),
    rowSubline(record),
    `${t(cameIn(record) ? 'rec.sayIncome' : 'rec.sayExpense')}${priceOf(record)}${worth}`,
    splitLineOf(record),
    isPending(record) && t('rec.pending'),
    record.voided_at && t('rec.voided'),
  ]
    .filter(Boolean)
    .join(t('rec.pause'));
}

/** What a screen reader says of the way to an entry's menu. */
export const menuLabel = (record: LedgerRecord) =>
  [t('rec.more'), rowTitle(record), rowSubline(record), signedAmount(record)]
    .filter(Boolean)
    .join(t('rec.pause'));

/** What a screen reader says of an entry that can be picked. */
export const pickLabel = (record: LedgerRecord, picked: boolean) =>
  [
    dayText(record.record_date),
    rowLabel(record),
    t(picked ? 'rec.selected' : 'rec.notSelected'),
  ].join(t('rec.pause'));
