/*
 * Builds the line of facts below a reminder's title, joining the parts that aren't empty with a
 * dot. For the plan, an entry that waits for a word comes first, then being overdue, then an
 * amount, then the bare time.
 */
import type { Reminder } from '../../../contract/reminders';
import { todayParts } from '../../core/dates';
import { money } from '../../core/money';
import { fill, t } from '../../i18n/i18n';
import { amountOf } from '../amountOf';
import { askedEntry } from '../changes';
import { repeatText } from '../repeatText';
import { whoseText } from '../whose';

const DAY = /^\d{4}-\d{2}-\d{2}/;

/** A reminder's day and time of day, without the current year. */
export function timeText(time: string | null, now = new Date()): string {
  // "2027-11-09T09:00:00" becomes "2027-11-09 09:00". Null becomes an empty text, in which `DAY`
  // finds nothing, so it is returned as it is.
  const text = (time ?? '').replace('T', ' ').slice(0, 16);
  const [day] = DAY.exec(text) ?? [];
  return day && Number(day.slice(0, 4)) === todayParts(now).year ? text.slice(5) : text;
}

/** What stands under the title of an open reminder. */
export function factsText(reminder: Reminder): string {
  const { recur_rule } = reminder;
  // A rule that `repeatText` has no words for is still shown as repeating.
  const repeat = recur_rule && (repeatText(recur_rule) ?? t('pg.add.repeat'));
  const recorded = reminder.recorded && fill(t('ms.rem.recorded'), { a: money(reminder.recorded) });
  return [whoseText(reminder), planText(reminder), repeat, recorded].filter(Boolean).join(' · ');
}

function planText(reminder: Reminder): string {
  const amount = amountOf(reminder);
  if (askedEntry(reminder) !== null) {
    return [amount !== null && money(amount), reminder.remark].filter(Boolean).join(' · ');
  }
  const time = timeText(reminder.remind_at);
  // `||` and not `??`, because a missing time comes as an empty text.
  const d = time || t('ms.rem.noTime');
  if (reminder.overdue) return fill(t('pg.add.dueLine'), { d });
  if (amount !== null) return fill(t('pg.add.amountLine'), { d, a: money(amount) });
  return time || t('pg.add.noTimeLine');
}
