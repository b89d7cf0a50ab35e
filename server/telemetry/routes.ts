/*
 * Takes in what the apps report about their use and hands it to the functions that store it. Each
 * route checks the shape of its body first, so the handlers pass values on with little more
 * checking. Reports and path counts are also taken from callers who are not signed in, and are
 * then stored without a user; a day's totals and device keys belong to a user.
 */
import { Type } from 'typebox';
import { Refusal } from '../http/refusal.ts';
import type { Area } from '../http/routes.ts';
import { Count, Day } from '../http/shapes.ts';
import {
  addEventReport,
  addPathSteps,
  keepDailyReport,
  keepDeviceKey,
  keepPresence,
} from './reports.ts';

/** Reports are kept as they come, so that new facts need no change here; this bounds their size. */
const REPORT_BYTES = 16 * 1024;
/**
 * What is kept of a crash's stack, in characters.
 */
const STACK_LENGTH = 16 * 1024;
/**
 * A longer stack is accepted and cut rather than refused: of 40,000 characters the first 16,384
 * are kept.
 */
const MOST_STACK_SENT = 1024 * 1024;

const Facts = Type.Record(Type.String(), Type.Unknown());

/**
 * `installId` and `day` are required because they tell which stored report a new one replaces;
 * other fields pass through as facts.
 */
const DailyReport = Type.Intersect([
  Type.Object({ installId: Type.String({ pattern: '^[A-Za-z0-9_-]{8,64}$' }), day: Day }),
  Facts,
]);

export const telemetryRoutes: Area = (route, { db }) => {
  for (const kind of ['device', 'usage'] as const) {
    route(
      'POST',
      `/telemetry/${kind}`,
      { access: 'optional', bodyLimit: REPORT_BYTES, body: DailyReport },
      ({ user, body }) => keepDailyReport(db, user, kind, body),
    );
  }

  // Unlike the daily reports above, each of these adds a row of its own.
  for (const kind of ['settings', 'navmiss', 'failure'] as const) {
    route(
      'POST',
      `/telemetry/${kind}`,
      { access: 'optional', bodyLimit: REPORT_BYTES, body: Facts },
      ({ user, body }) => addEventReport(db, user, kind, body),
    );
  }

  // Sets no `bodyLimit` of `REPORT_BYTES`, since the stack alone may be longer; the handler
  // measures the rest.
  route(
    'POST',
    '/telemetry/crash',
    {
      access: 'optional',
      body: Type.Intersect([
        Type.Object({ stack: Type.Optional(Type.String({ maxLength: MOST_STACK_SENT })) }),
        Facts,
      ]),
    },
    ({ user, body: { stack, ...facts } }) => {
      // Without a stack the field is undefined, and `JSON.stringify` leaves it out of the stored
      // report.
      if (JSON.stringify(facts).length > REPORT_BYTES) throw new Refusal(413, '内容太大了');
      addEventReport(db, user, 'crash', { ...facts, stack: stack?.slice(0, STACK_LENGTH) });
    },
  );

  // Each `n` is added to the day's count, so a phone must send only what is new since its last
  // report.
  route(
    'POST',
    '/telemetry/path',
    {
      access: 'optional',
      body: Type.Object({
        day: Day,
        items: Type.Array(
          Type.Object({
            kind: Type.Union([
              Type.Literal('entrance'),
              Type.Literal('tap'),
              Type.Literal('funnel'),
            ]),
            k: Type.String({ maxLength: 64 }),
            n: Type.Integer({ minimum: 1, maximum: 100_000 }),
          }),
          { maxItems: 1000 },
        ),
      }),
    },
    ({ user, body }) => {
      addPathSteps(db, user, body.day, body.items);
      // Without this the phone sends the same steps again.
      return { ok: true };
    },
  );

  // `typing_sec` ends at 86,400, the seconds of a day.
  route(
    'POST',
    '/profile/day',
    {
      body: Type.Object({
        day: Day,
        foreground_sec: Count,
        sessions: Count,
        idle_ratio: Type.Number({ minimum: 0, maximum: 1 }),
        typing_sec: Type.Integer({ minimum: 0, maximum: 86_400 }),
        top_page: Type.String({ maxLength: 31 }),
      }),
    },
    ({ user, body }) => keepPresence(db, user, body),
  );

  route(
    'POST',
    '/device/keys',
    {
      body: Type.Object({
        device_id: Type.String({ pattern: '^[0-9a-f]{64}$' }),
        pub: Type.String({ minLength: 1, maxLength: 4096 }),
        tier: Type.Union([
          Type.Literal('strongbox'),
          Type.Literal('tee'),
          Type.Literal('software'),
        ]),
      }),
    },
    ({ user, body }) => keepDeviceKey(db, user, body),
  );
};
