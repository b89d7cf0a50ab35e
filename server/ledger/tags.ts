import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';

/** The words that a remark marks with "#", as in "住宿 #大理之旅"; a closing "#" may follow. */
export function tagsOf(remark: string): string[] {
  const marked = remark.matchAll(/[#＃]([^\s#＃，。；！？、,;!?]{1,20})[#＃]?/g);
  return [...new Set(Array.from(marked, ([, tag = '']) => tag))];
}

/** Each tag counts once for each of its days: with seven tags every day this is enough for twenty years. */
const MOST_TAGGED = 50_000;
/** All are counted anew with each change of the entry, and with those of its refunds. */
const MOST_OF_ONE = 20;

/** Whether a family has so many tags that others would wait while they are summed up. */
const isFullOfTags = (db: Database, familyId: number) =>
  db.get(
    "SELECT 1 FROM tag_totals WHERE family_id = ? AND span = 'day' LIMIT 1 OFFSET ?",
    familyId,
    MOST_TAGGED - 1,
  ) !== undefined;

/** Refuses more tags than an entry or its family may have. */
export function requireRoomForTags(db: Database, familyId: number, remark: string) {
  const { length } = tagsOf(remark);
  if (length > MOST_OF_ONE) throw new Refusal(400, `一笔账最多 ${MOST_OF_ONE} 个标签`);
  if (length > 0 && isFullOfTags(db, familyId)) throw new Refusal(400, '这里放不下更多了');
}

/** The remark of an entry that is made in any case: where no more tags fit, its tags are plain words. */
export const fittingRemark = (db: Database, familyId: number, remark: string) =>
  tagsOf(remark).length > 0 && isFullOfTags(db, familyId)
    ? remark.replace(/\s*[#＃]\s*/g, ' ').trim()
    : remark;
