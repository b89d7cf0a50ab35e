import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import {
  keepsShop,
  praises,
  starsFor,
  starsIn,
  visitIn,
  withoutStars,
} from '../../understanding/readers/places.ts';
import { toYuan } from '../../values/cents.ts';
import { addDays, wallDay } from '../../values/clock.ts';
import type { Language } from '../talk/topics.ts';
import { type ChatAction, offer } from './actions.ts';
import { inLanguage } from './wording.ts';

/** A card that asks for the shop of a meal and how it was. */
export interface PendingTaste {
  kind: 'taste';
  record_id: number;
  stage: string;
  shop_name?: string | null;
  shop_city?: string | null;
}

const ASK_STARS = ['几颗星？', 'How many stars?'] as const;

/** Fills in what a waiting card asks for; null when the line is about something else. */
export function answerTaste(
  pending: PendingTaste,
  line: string,
  language: Language,
): ChatAction | null {
  const rating = starsIn(line);
  const asksStars = pending.stage === 'rating';
  const shop =
    pending.shop_name ||
    (asksStars ? null : (visitIn(line).shop ?? withoutStars(line).trim().slice(0, 40)));
  if (asksStars ? rating === null : !shop || /[?？]/.test(line)) return null;
  return offer(
    'taste',
    rating === null
      ? inLanguage(language, ...ASK_STARS)
      : inLanguage(language, '记住了。', "I'll remember."),
    {
      record_id: pending.record_id,
      stage: 'rating',
      shop_name: shop,
      shop_city: pending.shop_city ?? null,
      rating,
    },
    120,
  );
}

/**
 * Offers to remember a shop, or where the user ate well or badly: on the meal that was paid, or by
 * itself. Null where there is nothing to remember, or no name for it.
 */
export function placeFor(
  db: Database,
  user: User,
  line: string,
  language: Language,
): ChatAction | null {
  const visit = visitIn(line);
  const { shop, rating } = visit;
  const judged = praises(line) || (rating !== null && shop !== null);
  if (!judged && !keepsShop(line)) return null;
  // Who names a shop speaks of a meal there, or of none that was paid.
  const meal = lastMeal(db, user, shop);
  if (meal) {
    return offer(
      'taste',
      shop
        ? inLanguage(language, ...ASK_STARS)
        : inLanguage(language, '说的是哪家？', 'Which place was that?'),
      {
        record_id: meal.id,
        stage: shop ? 'rating' : 'shop',
        shop_name: shop,
        shop_city: null,
        rating,
        amount: toYuan(meal.amount),
        category_name: meal.category_name,
      },
      120,
    );
  }
  if (!shop) return null;
  return offer(
    'place',
    inLanguage(language, `要我记住「${shop}」吗？`, `Shall I remember "${shop}"?`),
    {
      shop_name: shop,
      shop_city: null,
      rating: starsFor(visit),
      quote: line.slice(0, 100),
    },
  );
}

/** The user's latest meal since yesterday whose shop isn't known; of a shop with a name, one whose remark has it. */
const lastMeal = (db: Database, user: User, shop: string | null) =>
  db.get<{ id: number; amount: number; category_name: string }>(
    `SELECT records.id, records.amount, category.name AS category_name
       FROM records JOIN categories category ON category.id = records.category_id
            LEFT JOIN categories top ON top.id = category.parent_id
      WHERE records.family_id = :family_id AND records.user_id = :user_id AND records.book = 'home'
        AND record_date >= :since AND records.type = 'expense' AND voided_at IS NULL
        AND (:shop IS NULL OR instr(lower(remark), lower(:shop)) > 0)
        AND shop_name IS NULL AND coalesce(top.name, category.name) = '餐饮'
      ORDER BY record_date DESC, records.id DESC LIMIT 1`,
    { family_id: user.familyId, user_id: user.id, since: addDays(wallDay(), -1), shop },
  );
