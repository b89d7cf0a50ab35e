import { recurText } from '../core/dates';
import { t, textOf } from '../i18n/i18n';

/** How often something comes, for the rule of a reminder; a rule of none means once. */
export function repeatInWords(rule: string | null): string {
  const [kind, on = ''] = (rule ?? '').split(':');
  if (kind === 'daily') return t('cf.reminder.recurDaily');
  if (kind === 'weekly') return t('cf.reminder.recurWeekly') + t(`cf.reminder.weekday${on}`);
  if (kind === 'monthly') {
    return t('cf.reminder.recurMonthly') + on + t('cf.reminder.recurMonthDaySuffix');
  }
  return t('cf.reminder.recurNone');
}

/** The same as lists say it; null for what comes once. */
export function repeatText(rule: string | null): string | null {
  const label = recurText(rule);
  return label && textOf([label, repeatInWords(rule)]);
}
