/*
 * Turns one saving plan into the words of its row: the rhythm, the progress, the sum of the next
 * period and the tag for its state. The functions only read the plan they are given and keep
 * nothing between calls.
 */
import type { SavingPlan } from '../../../contract/money';
import { money } from '../../core/money';
import { fill, t } from '../../i18n/i18n';

/**
 * Holds keys, not texts, so that `t` looks them up at each call.
 */
const CADENCES: Partial<Record<number, string>> = {
  1: 'sh.saving.cadenceDay',
  7: 'sh.saving.cadenceWeek',
  30: 'sh.saving.cadenceMonth',
};

export function cadenceText({ periodDays }: Pick<SavingPlan, 'periodDays'>): string {
  // A length without a word of its own, such as 10 days, is put together around the number.
  const usual = CADENCES[periodDays];
  return usual ? t(usual) : t('sh.saving.cadenceEvery') + periodDays + t('sh.saving.cadenceDays');
}

/** How a plan saves, and how often. */
export const methodText = (plan: SavingPlan) =>
  `${t(`sh.saving.engine${plan.engine}`)} · ${cadenceText(plan)}`;

/**
 * Without a total there is nothing to count towards, so another text shows the saved periods
 * alone.
 */
export const savedText = ({ savedPeriods: n, totalPeriods: m }: SavingPlan) =>
  m === null
    ? fill(t('sh2.sav.savedPeriodsOpen'), { n })
    : fill(t('sh2.sav.savedPeriods'), { n, m });

/** What the period that is next takes. */
export const thisPeriod = ({ engine, amount, savedPeriods, incrementAmount }: SavingPlan) =>
  engine === 'C' ? amount + savedPeriods * (incrementAmount ?? 0) : amount;

export const thisPeriodText = (plan: SavingPlan) => money(thisPeriod(plan));

/** What a plan's row says of its state, if anything, and whether that is urgent. */
export function tagOf(plan: SavingPlan): { text: string; hot: boolean } | null {
  // The order decides: a paused plan says so even when it is due.
  const { status, done, dueNow, daysUntilDue: days } = plan;
  if (status === 'paused') return { text: t('sh2.sav.tagPaused'), hot: false };
  if (done) return { text: t('sh2.sav.tagDone'), hot: false };
  if (dueNow) return { text: t('sh2.sav.tagDue'), hot: true };
  if (days > 0) return { text: fill(t('sh2.sav.tagInDays'), { n: days }), hot: false };
  // Minus 2 days reads as 2 days over; 0 days without `dueNow` gives no tag.
  return days < 0 ? { text: fill(t('sh2.sav.tagOverdue'), { n: -days }), hot: true } : null;
}
