import type { DayOfUse, DeviceKey } from '../../contract/people.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { keepLatest } from '../db/keepLatest.ts';
import { addToRow, insertRow, replaceRow } from '../db/rows.ts';
import { wallTime } from '../values/clock.ts';

/** Whoever was signed in on the phone that reports, if anybody was. */
type Reporter = User | undefined;

/** Keeps what an installation reports about one day, in place of what it reported before. */
export function keepDailyReport(
  db: Database,
  reporter: Reporter,
  kind: 'device' | 'usage',
  { installId, day, ...report }: { installId: string; day: string },
) {
  replaceRow(db, 'daily_reports', {
    install_id: installId,
    day,
    kind,
    user_id: reporter?.id ?? null,
    report: JSON.stringify(report),
  });
  keepLatest(db, 'daily_reports', reporter?.id ?? null);
}

type EventKind = 'crash' | 'settings' | 'navmiss' | 'failure';

export function addEventReport(db: Database, reporter: Reporter, kind: EventKind, report: object) {
  insertRow(db, 'event_reports', {
    kind,
    user_id: reporter?.id ?? null,
    received_at: wallTime(),
    report: JSON.stringify(report),
  });
  keepLatest(db, 'event_reports', reporter?.id ?? null);
}

interface PathStep {
  kind: 'entrance' | 'tap' | 'funnel';
  k: string;
  /** How often it happened since the last report. */
  n: number;
}

/** Adds the steps to the day's counts, all of them or none. */
export function addPathSteps(db: Database, reporter: Reporter, day: string, steps: PathStep[]) {
  db.transaction(() => {
    for (const { kind, k, n } of steps) {
      addToRow(
        db,
        'path_counts',
        { user_id: reporter?.id ?? null, day, kind, name: k },
        { count: n },
      );
    }
    keepLatest(db, 'path_counts', reporter?.id ?? null);
  });
}

/** Keeps a user's totals of a day; a report that was overtaken on its way changes nothing. */
export function keepPresence(db: Database, user: User, presence: DayOfUse) {
  db.run(
    `INSERT INTO presence_days
       (user_id, day, foreground_sec, sessions, idle_ratio, typing_sec, top_page)
     VALUES (:user_id, :day, :foreground_sec, :sessions, :idle_ratio, :typing_sec, :top_page)
     ON CONFLICT (user_id, day) DO UPDATE SET
       foreground_sec = excluded.foreground_sec, sessions = excluded.sessions,
       idle_ratio = excluded.idle_ratio, typing_sec = excluded.typing_sec,
       top_page = excluded.top_page
     WHERE excluded.foreground_sec >= presence_days.foreground_sec`,
    { ...presence, user_id: user.id },
  );
  keepLatest(db, 'presence_days', user.id);
}

/** Keeps a phone's public key, in place of the one it had. */
export function keepDeviceKey(db: Database, user: User, { device_id, pub, tier }: DeviceKey) {
  replaceRow(db, 'device_keys', {
    device_id,
    user_id: user.id,
    public_key: pub,
    tier,
    registered_at: wallTime(),
  });
  keepLatest(db, 'device_keys', user.id);
}
