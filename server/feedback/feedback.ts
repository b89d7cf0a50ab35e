/*
 * Stores messages to the operators with their pictures and gives them back to whoever wrote them.
 * keepFeedback returns the id under which pictures are then added one by one; feedbackOf lists the
 * messages with the ids of their pictures, and feedbackImage fetches the bytes of one. Each query
 * on messages or pictures for a user goes by their id or follows a check of it, so another user's
 * message looks like one that doesn't exist.
 */
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertRow } from '../db/rows.ts';
import type { Image } from '../http/images.ts';
import { Refusal } from '../http/refusal.ts';
import { countStored } from '../http/space.ts';
import { wallTime } from '../values/clock.ts';

const MOST_IMAGES = 3;
/**
 * Limits the list and also how far back a repeated message is looked for.
 */
const MOST_LISTED = 500;
/** The same words within this time are the same message, sent again because no answer came. */
const SAME_MS = 10 * 60 * 1000;

interface StoredFeedback {
  id: number;
  created_at: string;
  content: string;
  reply: string | null;
  replied_at: string | null;
}

export function keepFeedback(db: Database, user: User, text: string): { id: number } {
  const content = text.trim();
  if (!content) throw new Refusal(400, '反馈内容不能为空');
  return db.transaction(() => {
    // Looks among the user's latest messages for the same trimmed words. Sent at 10:00 and again
    // at 10:09, `since` is 9:59 and the first id is returned; at 10:11 it is 10:01, and a new row
    // is made.
    const same = db.get<{ id: number }>(
      `SELECT id FROM (SELECT * FROM feedback WHERE user_id = :user_id ORDER BY id DESC LIMIT :most)
        WHERE content = :content AND created_at > :since`,
      {
        user_id: user.id,
        most: MOST_LISTED,
        content,
        since: wallTime(new Date(Date.now() - SAME_MS)),
      },
    );
    if (same) return same;
    const id = insertRow(db, 'feedback', { user_id: user.id, created_at: wallTime(), content });
    return { id };
  });
}

/** The latest that a user has written, with the replies, newest first. */
export function feedbackOf(db: Database, user: User) {
  // SQLite returns the picture ids as JSON text, "[]" when there are none, so each row is parsed
  // before it goes out.
  return db
    .all<StoredFeedback & { images: string }>(
      `SELECT id, created_at, content, reply, replied_at,
              (SELECT json_group_array(json_object('id', id) ORDER BY id)
                 FROM feedback_images WHERE feedback_id = feedback.id) AS images
         FROM feedback WHERE user_id = ? ORDER BY id DESC LIMIT ?`,
      user.id,
      MOST_LISTED,
    )
    .map((item) => ({ ...item, images: JSON.parse(item.images) as { id: number }[] }));
}

export function addFeedbackImage(db: Database, user: User, id: number, image: Image) {
  db.transaction(() => {
    if (!db.get('SELECT 1 FROM feedback WHERE id = ? AND user_id = ?', id, user.id)) {
      throw new Refusal(404, '这条反馈不在了');
    }
    // A count gives a row even for no pictures; the fallback is there for the type.
    const { n } = db.get<{ n: number }>(
      'SELECT count(*) AS n FROM feedback_images WHERE feedback_id = ?',
      id,
    ) ?? { n: 0 };
    // With two stored a third still goes in, with three the next is refused. Counting and
    // inserting share a transaction, so the count still holds when the row is written.
    if (n >= MOST_IMAGES) throw new Refusal(400, `截图最多 ${MOST_IMAGES} 张`);
    insertRow(db, 'feedback_images', { feedback_id: id, type: image.type, content: image.content });
    countStored(db, user.id, image.content.length);
  });
}

export function feedbackImage(db: Database, user: User, id: number, imageId: number): Image {
  // Picture, message and user must all fit together. `content` needs its table's name, as feedback
  // has a column called that too.
  const image = db.get<{ type: string; content: Uint8Array }>(
    `SELECT type, feedback_images.content FROM feedback_images
       JOIN feedback ON feedback.id = feedback_id
      WHERE feedback_images.id = :image_id AND feedback_id = :id AND user_id = :user_id`,
    { image_id: imageId, id, user_id: user.id },
  );
  if (!image) throw new Refusal(404, '这张截图不在了');
  return { type: image.type, content: Buffer.from(image.content) };
}
