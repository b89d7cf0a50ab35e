import type { Installment } from '../../../contract/money';
import { money } from '../../core/money';
import { fill, t } from '../../i18n/i18n';

export const nameOf = ({ title, card_name }: Installment) =>
  title || card_name || t('sh.inst.fallbackTitle');

/** In whole per cent. */
export const percentOf = ({ months, paid_months }: Installment) =>
  months > 0 ? Math.min(100, Math.round((paid_months / months) * 100)) : 0;

/** The number of the period that is paid next, from 1. */
export const nextPeriod = ({ schedules }: Installment) =>
  schedules.findIndex(({ status }) => status !== 'paid') + 1;

/** The month and day on which the next period falls due; "" when none has a day. */
export function nextDue({ schedules }: Installment): string {
  const next = schedules.find(({ status, due_date }) => status !== 'paid' && due_date);
  return /^\d{4}-(\d\d-\d\d)/.exec(next?.due_date ?? '')?.[1] ?? '';
}

/** What the user reads once a period is paid. */
export function receiptOf({ paid_months: p, months: m, remaining }: Installment): string {
  return p >= m
    ? t('sh.inst.receiptLast')
    : fill(t('sh.inst.receiptPaid'), { p, m, x: money(remaining) });
}
