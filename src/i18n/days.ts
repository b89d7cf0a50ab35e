import { absoluteDay, type DayOption, parseDate, todayParts } from '../core/dates';
import { textOf } from './i18n';

const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];
export const MONTHS = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

const OPTIONS: Readonly<Record<string, string>> = {
  今天: 'Today',
  昨天: 'Yesterday',
  前天: '2 days ago',
  明天: 'Tomorrow',
  后天: 'In 2 days',
};

/** The name of a quick choice in the language in force. */
export const optionText = ({ label }: DayOption) => textOf([label, OPTIONS[label] ?? label]);

/** The name of a month, 1 to 12, in the language in force: "3 月", "Mar". */
export const monthText = (month: number) => textOf([`${month} 月`, MONTHS[month - 1] ?? '']);

/** The same before a text that goes on with "月" or "month": "3", "Mar". */
export const monthHead = (month: number) => textOf([String(month), MONTHS[month - 1] ?? '']);

/** A day in the language in force: "3 月 5 日 周四", "Thu, Mar 5"; other texts come back as they are. */
export const dayText = (day: string) => textOf([absoluteDay(day), inEnglish(day)]);

function inEnglish(text: string): string {
  const date = parseDate(text);
  if (!date) return text;
  const { year, month, day } = date;
  const weekday = WEEKDAYS[new Date(text.trim()).getUTCDay()];
  const label = `${weekday}, ${MONTHS[month - 1]} ${day}`;
  return year === todayParts().year ? label : `${label}, ${year}`;
}
