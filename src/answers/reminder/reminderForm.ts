import type { FamilyMember } from '../../../contract/people';
import type { ReminderDraft, ScheduleDayItem } from '../../../contract/reminders';
import {
  dateTimeStr,
  dayStr,
  isFutureDateTime,
  splitDateTime,
  TIME_OPTIONS,
} from '../../core/dates';
import { nextTime } from '../../core/recurrence';

interface ReminderItem {
  title: string;
  remindAt: string | null;
  recurRule?: string | null;
}

/** What the sentence told of a reminder. */
export interface ReminderCardInitial {
  title: string;
  /** What it is expected to cost. */
  amount: number | null;
  /** "YYYY-MM-DD HH:MM". Null makes it a thing to do at any time. */
  remindAt: string | null;
  /** How often it comes, as in the rules of reminders. */
  recurRule?: string | null;
  /** It was to repeat in a way that reminders don't know. */
  repeatsOtherwise?: boolean;
  /** It is for the user's partner to do. */
  forPartner: boolean;
  /** The member who is to see to it; null is the user. */
  assigneeId: number | null;
  /** Two or more things in one sentence, which are stored together. */
  items?: readonly ReminderItem[];
  remark?: string;
}

export const REPEATS = ['none', 'daily', 'weekly', 'monthly'] as const;
type Repeat = (typeof REPEATS)[number];

export interface ReminderForm {
  /** It has a time and rings then. */
  timed: boolean;
  day: string;
  time: string;
  repeat: Repeat;
  /** For a weekly repeat, 0 = Sunday. */
  weekday: number;
  /** For a monthly repeat. */
  dayOfMonth: number;
  assigneeId: number | null;
}

/**
 * A time that has passed or can't be read is no answer to "when": the next one by its rule stands in
 * for it, or tomorrow morning.
 */
export function openingForm(
  { remindAt, recurRule, assigneeId, forPartner }: ReminderCardInitial,
  members: readonly FamilyMember[],
): ReminderForm {
  const said = splitDateTime(
    isFutureDateTime(remindAt) ? remindAt : comingTime(remindAt, recurRule),
  );
  const [other, ...more] = members.filter(({ isSelf }) => !isSelf);
  const partner = forPartner && more.length === 0 ? other?.user_id : undefined;
  const [kind, on] = recurRule?.split(':') ?? [];
  const repeat = REPEATS.find((each) => each === kind) ?? 'none';
  return {
    timed: remindAt !== null,
    day: said?.date ?? dayStr(-1),
    time: said?.hhmm ?? TIME_OPTIONS[0],
    repeat,
    weekday: repeat === 'weekly' ? Number(on) : 1,
    dayOfMonth: repeat === 'monthly' ? Number(on) : 1,
    assigneeId: assigneeId ?? partner ?? null,
  };
}

function comingTime(past: string | null, rule: string | null | undefined): string | null {
  const { hhmm } = splitDateTime(past) ?? {};
  return hhmm && rule ? nextTime(rule, hhmm, dateTimeStr(new Date())) : null;
}

export const momentOf = ({ day, time }: Pick<ReminderForm, 'day' | 'time'>) => `${day} ${time}`;

/** How often it comes, as reminders know it; null for once. */
export function ruleOf({ repeat, weekday, dayOfMonth }: ReminderForm): string | null {
  if (repeat === 'weekly') return `weekly:${weekday}`;
  if (repeat === 'monthly') return `monthly:${dayOfMonth}`;
  return repeat === 'none' ? null : repeat;
}

type Draft = Omit<ReminderDraft, 'client_key'>;

export function draftOf(title: string, amount: number | null, form: ReminderForm): Draft {
  return {
    title,
    remind_at: form.timed ? momentOf(form) : null,
    amount,
    recur_rule: form.timed ? ruleOf(form) : null,
    assignee_user_id: form.assigneeId,
  };
}

const CLOSE_MINUTES = 60;

/** The first of a day's things that lies within an hour of a time. */
export const clashAt = (time: string, items: readonly ScheduleDayItem[]) =>
  items.find(({ hhmm }) => Math.abs(minutesOf(hhmm) - minutesOf(time)) <= CLOSE_MINUTES);

function minutesOf(hhmm: string): number {
  const [, hours, minutes] = /^(\d\d):(\d\d)$/.exec(hhmm) ?? [];
  return Number(hours) * 60 + Number(minutes);
}
