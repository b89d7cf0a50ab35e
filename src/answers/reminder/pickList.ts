import type { Reminder } from '../../../contract/reminders';
import { cleaned, isToDo, pairsOf, resembles } from '../../understand/titleMatch';

const MOST = 10;
const ON_DAY = 30;
const ALIKE = 50;

interface PickList {
  /** Best first. */
  reminders: Reminder[];
  /** Nothing fits what was said, and these are others. */
  notFound: boolean;
}

const isOn = (day: string) => (reminder: Reminder) => (reminder.remind_at ?? '').startsWith(day);

/**
 * The open reminders among which the one is that somebody means by a few words and a day, if any. The
 * first of the server's list are looked at closer: it has what comes next at its top.
 */
export function pickList(list: readonly Reminder[], hint: string, day: string | null): PickList {
  const open = list.filter(isToDo);
  const meant = cleaned(hint);
  const alike = hint ? open.filter(({ title }) => resembles(cleaned(title), meant)) : open;
  const missed = hint !== '' && alike.length === 0;
  const pool = missed ? open : alike;
  const onDay = day && !missed ? pool.filter(isOn(day)) : pool;
  const candidates = onDay.length > 0 ? onDay : pool;
  return {
    reminders: ranked(candidates.slice(0, MOST), hint, day),
    notFound: missed || (onDay.length === 0 && pool.length > 0),
  };
}

function ranked(reminders: readonly Reminder[], hint: string, day: string | null): Reminder[] {
  const pairs = pairsOf(cleaned(hint));
  const score = (reminder: Reminder) => {
    const inTitle = new Set(pairsOf(cleaned(reminder.title)));
    const share = pairs.filter((pair) => inTitle.has(pair)).length / (pairs.length || 1);
    return (day && isOn(day)(reminder) ? ON_DAY : 0) + Math.round(share * ALIKE);
  };
  const scores = new Map(reminders.map((reminder) => [reminder, score(reminder)]));
  const scoreOf = (reminder: Reminder) => scores.get(reminder) ?? 0;
  return [...reminders].sort((a, b) => scoreOf(b) - scoreOf(a));
}
