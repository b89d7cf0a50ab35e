import { shortDay } from '../core/dates';

/** The day that a text begins with, without its year in the current one; others stay as they are. */
export const monthDay = (day: string) => shortDay(day) || day;
