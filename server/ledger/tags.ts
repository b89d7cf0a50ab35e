import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';

/** The words that a remark marks with "#", as in "住宿 #大理之旅"; a closing "#" may follow. */
export function tagsOf(remark: string): string[] {
  const marked = remark.matchAll(/[#＃]([^\s#＃，。；！？、,;!?]{1,20})[#＃]?/g);
  return [...new Set(Array.from(marked, ([, tag = '']) => tag))];
}

/** Each tag counts once for each of its days: with seven tags every day this is enough for twenty years. */
const MOST_TAGGED = 50_000;

/** Refuses more tags to a family that has so many that others would wait while they are summed up. */
export function requireRoomForTags(db: Database, familyId: number, remark: string) {
  if (tagsOf(remark).length === 0) return;
  const isFull = db.get(
    "SELECT 1 FROM tag_totals WHERE family_id = ? AND span = 'day' LIMIT 1 OFFSET ?",
    familyId,
    MOST_TAGGED - 1,
  );
  if (isFull) throw new Refusal(400, '这里放不下更多了');
}
