import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { wallTime } from '../values/clock.ts';
import { RawAnswer } from './answers.ts';

const KEPT_MS = 10 * 60 * 1000;

/**
 * Makes one write of a user count once though its request may arrive twice: one that comes again
 * within ten minutes gets the first reply, also while the first still runs. The reply is stored in
 * one commit with what was written, so a restart in between changes nothing. A failed write is
 * forgotten, so that it can be tried again.
 */
export function createReplies(db: Database) {
  const running = new Map<string, Promise<string | RawAnswer>>();

  return async function once(
    user: User,
    request: string,
    write: () => Promise<string | RawAnswer>,
  ) {
    const key = `${user.id} ${request}`;
    const first = running.get(key) ?? replyTo(db, user, request);
    if (first) return first;
    const writing = write().then((reply) => {
      if (!(reply instanceof RawAnswer)) keepReply(db, user, request, reply);
      return reply;
    });
    running.set(key, writing);
    try {
      return await writing;
    } finally {
      running.delete(key);
    }
  };
}

function replyTo(db: Database, user: User, request: string): string | undefined {
  const known = db.get<{ reply: string }>(
    `SELECT reply FROM replies
      WHERE user_id = ? AND request = ? AND family_id = ? AND answered_at > ?`,
    user.id,
    request,
    // What somebody did in a family that they have left is not theirs to see any more.
    user.familyId,
    wallTime(new Date(Date.now() - KEPT_MS)),
  );
  return known?.reply;
}

function keepReply(db: Database, user: User, request: string, reply: string) {
  const now = Date.now();
  const { id } = db.run(
    `INSERT OR REPLACE INTO replies (user_id, request, family_id, answered_at, reply)
     SELECT id, ?, family_id, ?, ? FROM users WHERE id = ?`,
    request,
    wallTime(new Date(now)),
    reply,
    user.id,
  );
  // Now and then is enough, and never many at once.
  if (id % 100 === 0) {
    db.run(
      `DELETE FROM replies
        WHERE id IN (SELECT id FROM replies ORDER BY id LIMIT 200) AND answered_at < ?`,
      wallTime(new Date(now - KEPT_MS)),
    );
  }
}
