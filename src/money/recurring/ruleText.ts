import type { RecurringRule } from '../../../contract/money';
import { money } from '../../core/money';
import { t } from '../../i18n/i18n';
import { repeatText } from '../../reminders/repeatText';

export const nameOf = ({ remark }: RecurringRule) => remark?.trim() || t('sh2.rcycle.defaultName');

/** The month and the day of a run, as "04-05". */
export const shortRun = (run: string | null) => (run ?? '').replace(/^\d{4}-(\d\d-\d\d).*$/, '$1');

export const isIncome = ({ type }: RecurringRule) => type === 'income';

export const signedAmount = (rule: RecurringRule) =>
  (isIncome(rule) ? '+' : '−') + money(rule.amount);

export const freqText = ({ freq }: RecurringRule) =>
  t(freq === 'weekly' ? 'sh2.rcycle.freqWeekly' : 'sh2.rcycle.freqMonthly');

/** How often a rule runs, with its day. */
export function cycleText(rule: RecurringRule): string {
  const { freq, day_of_month, day_of_week } = rule;
  const cycle = freq === 'weekly' ? `weekly:${day_of_week}` : `monthly:${day_of_month}`;
  return repeatText(cycle) ?? freqText(rule);
}

/** The day of the week, 0 being Sunday. */
export const weekdayText = (day: number) => t(`cf.reminder.weekday${day}`);
