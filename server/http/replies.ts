import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { keepLatest } from '../db/keepLatest.ts';
import type { Services } from '../services.ts';
import { wallTime } from '../values/clock.ts';
import { RawAnswer } from './answers.ts';

const KEPT_MS = 10 * 60 * 1000;
const MOST_FORGOTTEN_AT_ONCE = 200;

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
    const writing = write().then(async (reply) => {
      if (!(reply instanceof RawAnswer)) {
        await db.whenFree(() => keepReply(db, user, request, reply));
      }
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
      WHERE user_id = :user_id AND request = :request AND family_id = :family_id
        AND answered_at > :since`,
    {
      user_id: user.id,
      request,
      // What somebody did in a family that they have left is not theirs to see any more.
      family_id: user.familyId,
      since: wallTime(new Date(Date.now() - KEPT_MS)),
    },
  );
  return known?.reply;
}

function keepReply(db: Database, user: User, request: string, reply: string) {
  const { id } = db.run(
    `INSERT OR REPLACE INTO replies (user_id, request, family_id, answered_at, reply)
     SELECT id, :request, family_id, :now, :reply FROM users WHERE id = :user_id`,
    { request, now: wallTime(), reply, user_id: user.id },
  );
  // Now and then is enough.
  if (id % 100 === 0) keepLatest(db, 'replies', user.id);
}

/** Forgets some of the replies that nobody gets any more and tells whether there may be others. */
export function forgetReplies({ db }: Pick<Services, 'db'>): boolean {
  const oldest = db.get<{ id: number; answered_at: string }>(
    'SELECT id, answered_at FROM replies ORDER BY id LIMIT 1',
  );
  const end = wallTime(new Date(Date.now() - KEPT_MS));
  if (!oldest || oldest.answered_at > end) return false;
  db.run(
    'DELETE FROM replies WHERE id < ? AND answered_at <= ?',
    oldest.id + MOST_FORGOTTEN_AT_ONCE,
    end,
  );
  return true;
}

/** Forgets what the assistant has said to a family: her words may tell what she is to forget. */
export function forgetChats(db: Database, familyId: number) {
  db.run("DELETE FROM replies WHERE family_id = ? AND request LIKE '%/ai/chat %'", familyId);
}
