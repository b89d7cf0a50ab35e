import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { keepLatest } from '../db/keepLatest.ts';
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
  db.run(
    `INSERT OR IGNORE INTO local_answers (user_id, client_key, received_at, layer, text, result)
     VALUES (?, ?, ?, ?, ?, ?)`,
    user.id,
    answer.client_key ?? null,
    wallTime(),
    answer.layer,
    answer.text,
    JSON.stringify(answer.result),
  );
  keepLatest(db, 'local_answers', user.id);
}

export function countModelUse(db: Database, use: { feature: string; ok: boolean; ms: number }) {
  db.run(
    `INSERT INTO model_use (day, feature, ok, count, ms) VALUES (?, ?, ?, 1, ?)
     ON CONFLICT DO UPDATE SET count = count + 1, ms = ms + excluded.ms`,
    wallDay(),
    use.feature,
    use.ok ? 1 : 0,
    use.ms,
  );
}
