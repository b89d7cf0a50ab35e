import { type TSchema, Type } from 'typebox';
import { isDay, isTime } from '../values/clock.ts';

/** What the named formats of texts mean to the checks of requests. */
export const FORMATS = { day: isDay, time: isTime };

/** A day that exists, "2026-03-05". */
export const Day = Type.String({ format: 'day' });

/** A month, "2026-03". */
export const Month = Type.String({ pattern: '^[12]\\d{3}-(0[1-9]|1[0-2])$' });

/** A time of such a day, "2026-03-05 18:30", with or without seconds. */
export const Time = Type.String({ format: 'time' });

/** The number of a thing in the path of a call. */
export const Id = Type.Object({ id: Type.Integer() });

/** By this the server knows one action of a user that arrives several times. */
export const ClientKey = Type.String({ pattern: '^[A-Za-z0-9_-]{1,80}$' });

/** How many there are of something. */
export const Count = Type.Integer({ minimum: 0, maximum: 1_000_000_000 });

/** A field that may be missing or null. */
export const MaybeNull = <T extends TSchema>(schema: T) =>
  Type.Optional(Type.Union([schema, Type.Null()]));

export const Visibility = Type.Union([Type.Literal('family'), Type.Literal('private')]);
