import type { MemoryCard } from '../../contract/memory.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import type { Named } from '../db/statement.ts';
import { membersOf } from '../family/families.ts';
import { Refusal } from '../http/refusal.ts';
import { forgetChats } from '../http/replies.ts';
import { moneyText } from '../values/cents.ts';

/** So sure she is of a card, out of 100. */
const SURE = { told: 90, repeating: 70, unrated: 60, waiting: 30 };

/** A card with the thing that it is about, as people name it in a sentence. */
export interface Remembered extends MemoryCard {
  thing: string;
}

/** A card with what it rests on: an entry, a reminder, a phrase or a place. */
interface CardRow {
  id: number;
  user_id: number | null;
  kind: string;
  day: string;
  corrected: string;
  mine: 0 | 1;
  remark: string | null;
  amount: number;
  record_date: string;
  waits: 0 | 1;
  category: string | null;
  shop_name: string | null;
  shop_city: string | null;
  rating: number | null;
  quote: string | null;
  reminder: string | null;
  note: string | null;
  repeats: 0 | 1;
  phrase: string | null;
}

/** The cards that a user sees of their family. */
const VISIBLE = `
  FROM memory_cards card
       LEFT JOIN records record ON record.id = card.record_id
       LEFT JOIN reminders reminder ON reminder.id = card.reminder_id
       LEFT JOIN phrases phrase ON phrase.id = card.phrase_id
       LEFT JOIN places place ON place.id = card.place_id
 WHERE card.family_id = :family_id
   AND iif(record.id, record.visibility = 'family' OR record.user_id = :user_id,
           phrase.id IS NOT NULL OR card.user_id = :user_id)
   -- What somebody has taken out of the ledger or off the list is no memory either.
   AND record.voided_at IS NULL AND record.confirm_status IS NOT 'rejected'
   AND reminder.status IS NOT 'cancelled' AND coalesce(phrase.status, 'active') = 'active'
   -- And what has stayed in a family with those who live there.
   AND coalesce(record.family_id, reminder.family_id, phrase.family_id, card.family_id)
       = card.family_id`;

const DAY = 'coalesce(record.record_date, card.day)';

/** Of the cards that a user sees, those that nobody else does. */
const MINE = `(phrase.id IS NULL AND (:is_alone OR record.visibility IS NOT 'family'))`;

interface Wanted {
  from?: string;
  to?: string;
  whose?: Whose;
  most?: number;
  /** So many newer ones are left out. */
  after?: number;
}

type Whose = 'mine' | 'family';

/** The cards that a user sees, newest first, of some days or of all. */
export function rememberedBy(
  db: Database,
  user: Pick<User, 'id' | 'familyId'>,
  { from = '', to = '9999', whose, most = 100, after = 0 }: Wanted = {},
): Remembered[] {
  const rows = db.all<CardRow>(
    `SELECT card.id, card.user_id, card.kind, ${DAY} AS day, card.corrected,
            ${MINE} AS mine,
            record.remark, record.value AS amount, record.record_date,
            record.confirm_status IS 'pending' AS waits,
            (SELECT name FROM categories
              WHERE id = coalesce(record.category_id, phrase.category_id)) AS category,
            coalesce(record.shop_name, place.shop_name) AS shop_name,
            coalesce(record.shop_city, place.shop_city) AS shop_city,
            coalesce(record.taste_rating, place.rating) AS rating,
            coalesce(record.taste_quote, place.quote) AS quote,
            reminder.title AS reminder, reminder.remark AS note,
            reminder.recur_rule IS NOT NULL AS repeats, phrase.phrase
       ${VISIBLE} AND ${DAY} BETWEEN :from AND :to AND ${MINE} = coalesce(:mine, ${MINE})
      ORDER BY ${DAY} DESC, card.id DESC LIMIT :most OFFSET :after`,
    {
      family_id: user.familyId,
      user_id: user.id,
      is_alone: livesAlone(db, user.familyId),
      from,
      to,
      mine: whose ? Number(whose === 'mine') : null,
      most,
      after,
    },
  );
  return rows.map((row) => ({
    id: row.id,
    kind: row.kind,
    day: row.day,
    // What somebody said of a meal is for their own ears.
    ...textsOf(row.user_id === user.id ? row : { ...row, quote: null }),
    corrected: correctionOf(row),
    mine: row.mine === 1,
  }));
}

function textsOf(row: CardRow): Pick<Remembered, 'thing' | 'title' | 'fragments' | 'confidence'> {
  if (row.phrase !== null) {
    const thing = row.phrase.replaceAll('{N}', '').trim();
    const title = row.category ? `${thing} → ${row.category}` : thing;
    return { thing, title, fragments: [], confidence: SURE.told };
  }
  if (row.reminder !== null) {
    return {
      thing: row.reminder,
      title: row.reminder,
      fragments: row.note ? [row.note] : [],
      confidence: row.repeats ? SURE.repeating : SURE.told,
    };
  }
  if (row.shop_name !== null) {
    const title = [row.shop_city, row.shop_name, '★'.repeat(row.rating ?? 0)];
    return {
      thing: row.shop_name,
      title: title.filter(Boolean).join(' '),
      fragments: row.quote ? [row.quote] : [],
      confidence: row.rating ? SURE.told : SURE.unrated,
    };
  }
  const thing = row.remark || (row.category ?? '');
  return { thing, title: thing, fragments: [], confidence: row.waits ? SURE.waiting : SURE.told };
}

/** What the user has put right of an entry, as it is now. */
function correctionOf(row: CardRow): string {
  const now: Record<string, string | null> = {
    category_id: row.category,
    amount: row.corrected && moneyText(row.amount),
    record_date: row.record_date,
  };
  return row.corrected
    .split(',')
    .map((field) => now[field])
    .filter(Boolean)
    .join(' · ');
}

const livesAlone = (db: Database, familyId: number) => Number(membersOf(db, familyId).length === 1);

/** A page of the cards that a user sees, with how many there are in all. */
export function cardsFor(
  db: Database,
  user: User,
  { page = 1, pageSize = 100, whose }: { page?: number; pageSize?: number; whose?: Whose },
) {
  const part = { whose, most: pageSize, after: (page - 1) * pageSize };
  const cards = rememberedBy(db, user, part).map(({ thing: _, ...card }) => card);
  const counts = db.get<{ total: number; mine: number }>(
    `SELECT count(*) AS total, coalesce(sum(${MINE}), 0) AS mine ${VISIBLE}`,
    { family_id: user.familyId, user_id: user.id, is_alone: livesAlone(db, user.familyId) },
  ) ?? { total: 0, mine: 0 };
  return { cards, ...counts };
}

/**
 * Forgets one card; what is shared may go by whoever it came from and by the family's owner, and that of a
 * taught phrase by all who may forget the phrase.
 */
export function forgetCard(db: Database, user: User, id: number) {
  const card = db.get<{ user_id: number | null; phrase: number | null }>(
    `SELECT card.user_id, phrase.id AS phrase ${VISIBLE} AND card.id = :id`,
    { family_id: user.familyId, user_id: user.id, id },
  );
  if (!card) throw new Refusal(404, '这条已经不在了');
  const owner = membersOf(db, user.familyId).find(({ role }) => role === 'owner');
  const isOwn = card.phrase !== null || card.user_id === user.id;
  if (!isOwn && owner?.user_id !== user.id) {
    throw new Refusal(403, '家里共同的记忆，只有建卡人或户主删得掉');
  }
  forget(db, user, 'id = :id', { id });
}

/** Forgets all that is about the user alone, and gives how many cards that were. */
export function forgetAllOf(db: Database, user: User): { deleted: number } {
  const own = livesAlone(db, user.familyId)
    ? 'user_id = :user_id'
    : `user_id = :user_id AND NOT EXISTS (
         SELECT 1 FROM records WHERE records.id = record_id AND visibility = 'family')`;
  const { seen } = db.get<{ seen: number }>(
    `SELECT count(*) AS seen ${VISIBLE} AND card.id IN (SELECT id FROM memory_cards WHERE ${own})`,
    { family_id: user.familyId, user_id: user.id },
  ) ?? { seen: 0 };
  forget(db, user, own, { user_id: user.id });
  return { deleted: seen };
}

/** Deletes cards, with what she has said of them lately. */
function forget(db: Database, user: User, which: string, values: Named) {
  db.transaction(() => {
    db.run(`DELETE FROM memory_cards WHERE ${which}`, values);
    forgetChats(db, user.familyId);
  });
}
