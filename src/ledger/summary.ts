import type { PushPrefs } from '../../contract/people';
import { cachedRead } from '../core/net/cachedRead';
import { request } from '../core/net/client';

/** The family's budget of this month. While `set` is false there is none, and the rest means nothing. */
export interface MonthBudget {
  set: boolean;
  state: 'over' | (string & {});
  total: number;
  spent: number;
  /** Below 0 when more was spent. */
  remain: number;
  /** What may still be spent today. */
  daily: number;
  /** What may be spent on each day that is left. */
  perDay: number;
  /** Today included. */
  daysLeft: number;
}

/** What stands on the home page and in several cards. */
export interface HomeSummary {
  /** `count` is the number of entries. */
  month: { expense: number; income: number; balance: number; count: number };
  today: { expense: number };
  /** The last seven days, today last. */
  trend7: { date: string; expense: number }[];
  pending: {
    /** The user's own open reminders. */
    reminders: number;
    /** Entries of others that wait for the user's word. */
    confirms: number;
    assigned_to_me: number;
    /** So many of those assigned are things to do at home, the others reminders. */
    cases: number;
  };
  family: {
    id: number;
    name: string | null;
    /** How well the assistant knows the family, from 0 to 1, as are the scores of its closeness. */
    familiarity: number;
    intimacy_score: number;
    member_count: number;
    /** Entries above it wait for another member's word; null = none does. */
    large_amount_threshold: number | null;
    /** "HH:MM", null when there are no quiet hours. */
    quiet_start: string | null;
    quiet_end: string | null;
  };
  budget: MonthBudget;
  daysTogether: { on: boolean; days: number };
  me: {
    memory_optin: 0 | 1;
    push_prefs: PushPrefs;
  };
}

/** The figures of today and this month; without a connection those that the user saw last. */
export const fetchToday = () =>
  cachedRead('summary.today', () => request<HomeSummary>('/summary/today'));
