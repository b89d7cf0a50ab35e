/** Days and times of the server are the household's wall clock, written without a zone. */
import { CLOCK_OFFSET_MS } from '../../src/core/dates.ts';

/** "YYYY-MM-DD HH:MM:SS" of a moment, now when left out. */
export function wallTime(at: Date = new Date()): string {
  return new Date(at.getTime() + CLOCK_OFFSET_MS).toISOString().slice(0, 19).replace('T', ' ');
}

/** "YYYY-MM-DD" of a moment, today when left out. */
export function wallDay(at: Date = new Date()): string {
  return wallTime(at).slice(0, 10);
}

/** The moment that a wall-clock text names; seconds may be missing. */
export function momentOf(wall: string): Date {
  return new Date(`${wall.replace(' ', 'T')}${wall.length === 16 ? ':00' : ''}+08:00`);
}

/** Whether a text is a day that exists, "2026-02-30" is none, in a year that one can count on from. */
export function isDay(text: string): boolean {
  if (!/^[12]\d{3}-\d{2}-\d{2}$/.test(text)) return false;
  const date = new Date(`${text}T00:00:00Z`);
  return !Number.isNaN(date.getTime()) && date.toISOString().startsWith(text);
}

/** Whether a text is an existing day with a time of day, with or without seconds. */
export function isTime(text: string): boolean {
  return isDay(text.slice(0, 10)) && /^ ([01]\d|2[0-3]):[0-5]\d(:[0-5]\d)?$/.test(text.slice(10));
}

/** The month some months after another, "2026-11" and 2 give "2027-01". */
export function addMonths(month: string, months: number): string {
  const date = new Date(`${month}-01T00:00:00Z`);
  date.setUTCMonth(date.getUTCMonth() + months);
  return date.toISOString().slice(0, 7);
}

export const daysBetween = (from: string, to: string) =>
  (Date.parse(to) - Date.parse(from)) / (24 * 60 * 60 * 1000);

/** The day some days after another. */
export function addDays(day: string, days: number): string {
  const date = new Date(`${day}T00:00:00Z`);
  date.setUTCDate(date.getUTCDate() + days);
  return date.toISOString().slice(0, 10);
}

/** The later of two days, or of two times. */
export function laterOf(one: string, other: string): string {
  if (one > other) return one;
  return other;
}
