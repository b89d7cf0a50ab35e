import { Type } from 'typebox';
import { isDay } from '../values/clock.ts';

/** What the named formats of texts mean to the checks of requests. */
export const FORMATS = { day: isDay };

/** A day that exists, "2026-03-05". */
export const Day = Type.String({ format: 'day' });
