import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { replaceRow } from '../db/rows.ts';
import { typingStateOf } from '../understanding/typing.ts';
import { addMonths, wallDay, wallTime } from '../values/clock.ts';
import { rememberedBy } from './cards.ts';
import { correctionsIn } from './corrections.ts';

/** What a user and the assistant have agreed on; texts are empty where nothing is. */
export interface Relation {
  /** What she calls the user, and the user her. */
  selfCall: string;
  partnerCall: string;
  /** What she must not do, and what she must not speak of. */
  bottoms: string[];
  taboos: string[];
  style: { len: string; catchphrase: string };
}

const NOTHING_AGREED: Relation = {
  selfCall: '',
  partnerCall: '',
  bottoms: [],
  taboos: [],
  style: { len: 'normal', catchphrase: '' },
};

/** So many corrections in a month make her careful. */
const MANY_CORRECTIONS = 5;
/** So often on a day is more than usual. */
const MANY_REWRITES = 5;
const MOST_CARDS = 2000;

export function relationOf(db: Database, userId: number): Relation & { updated_at?: string } {
  const stored = db.get<{ profile: string; updated_at: string }>(
    'SELECT profile, updated_at FROM relations WHERE user_id = ?',
    userId,
  );
  if (!stored) return NOTHING_AGREED;
  return { ...(JSON.parse(stored.profile) as Relation), updated_at: stored.updated_at };
}

export function saveRelation(db: Database, userId: number, relation: Relation) {
  replaceRow(db, 'relations', {
    user_id: userId,
    profile: JSON.stringify(relation),
    updated_at: wallTime(),
  });
}

export function relationFor(db: Database, user: User) {
  const sure = rememberedBy(db, user, { most: MOST_CARDS }).map(({ confidence }) => confidence);
  const certain = sure.filter((confidence) => confidence >= 80).length;
  const unsure = sure.filter((confidence) => confidence < 40).length;
  return {
    profile: relationOf(db, user.id),
    trust: trustOf(db, user.id),
    mood: { text: moodOf(db, user.id) },
    memory: { certain, likely: sure.length - certain - unsure, unsure },
  };
}

/** How well she does by a user, from how often they had to put her right. */
export function trustOf(db: Database, userId: number) {
  const month = wallDay().slice(0, 7);
  const now = correctionsIn(db, userId, month);
  const before = correctionsIn(db, userId, addMonths(month, -1));
  if (now >= MANY_CORRECTIONS) {
    return { level: 'careful', text: `这个月你纠正过我 ${now} 次，我先少说，多听。` };
  }
  if (now < before) {
    return { level: 'up', text: `上个月你纠正过我 ${before} 次，这个月 ${now} 次。` };
  }
  return {
    level: 'steady',
    text: now === 0 ? '这个月你还没纠正过我。' : `这个月你纠正过我 ${now} 次，我记着。`,
  };
}

/** She tells what she noticed, where she may, and guesses nothing. */
function moodOf(db: Database, userId: number): string {
  if (!typingStateOf(db, userId).typing_sense) return '我不猜你的心情，你说了我才知道。';
  const { times } = db.get<{ times: number | null }>(
    `SELECT sum(count) AS times FROM typing_counts
      WHERE user_id = ? AND day = ? AND kind IN ('rewrite', 'abandon')`,
    userId,
    wallDay(),
  ) ?? { times: 0 };
  return (times ?? 0) >= MANY_REWRITES
    ? '今天你的话改了又改。不急，慢慢说。'
    : '今天你说话跟平常一样。';
}
