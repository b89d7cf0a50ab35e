/*
 * Writes to two tables: local answers go in as rows under their user, while model use is only
 * added up by day, feature and outcome, with no user in it.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { keepLatest } from '../db/keepLatest.ts';
import { addToRow, insertNewRow } from '../db/rows.ts';
import { wallDay, wallTime } from '../values/clock.ts';

/** Keeps what a phone understood by itself; the same user action counts once. */
export function keepLocalAnswer(
  db: Database,
  user: User,
  answer: {
    text: string;
    layer: 'rules' | 'ondevice';
    result: unknown;
    client_key?: string | null;
  },
) {
  insertNewRow(db, 'local_answers', {
    user_id: user.id,
    client_key: answer.client_key ?? null,
    received_at: wallTime(),
    layer: answer.layer,
    text: answer.text,
    result: JSON.stringify(answer.result),
  });
  keepLatest(db, 'local_answers', user.id);
}

export function countModelUse(db: Database, use: { feature: string; ok: boolean; ms: number }) {
  const { feature, ok, ms } = use;
  // Two successful calls of 300 and 500 ms for one feature on one day come to count 2 and ms 800;
  // failed calls add up apart, under ok 0.
  addToRow(db, 'model_use', { day: wallDay(), feature, ok: ok ? 1 : 0 }, { count: 1, ms });
}
