/*
 * Saves a shop with its rating and quote for a user whose long-term memory is on, then passes the
 * row's id to rememberShop. A user without that setting gets a refusal as a return value, not an
 * exception.
 */
import type { Database } from '../db/database.ts';
import { preferencesOf } from '../family/users.ts';
import { wallTime } from '../values/clock.ts';
import { rememberShop } from './forming.ts';

interface Place {
  shop_name: string;
  shop_city?: string | null;
  rating?: number | null;
  quote?: string | null;
}

/** Remembers a shop and how it was; the same shop again replaces what was known of it. */
export function rememberPlace(db: Database, userId: number, place: Place) {
  // Anything but 1 stops here before a write, a user without preferences included.
  if (preferencesOf(db, userId)?.memory_optin !== 1) {
    return { ok: false, warn: '长期记忆关着，这家店没记住。要记的话，先在「糯糯的记忆」里打开。' };
  }
  db.transaction(() => {
    // A null rating or quote keeps the stored one: 4 with a quote, then 5 without, leaves 5 and
    // the old quote.
    const stored = db.get<{ id: number }>(
      `INSERT INTO places (user_id, shop_name, shop_city, rating, quote, updated_at)
       VALUES (:user_id, :shop_name, :shop_city, :rating, :quote, :now)
       ON CONFLICT DO UPDATE SET rating = coalesce(excluded.rating, rating),
                                 quote = coalesce(excluded.quote, quote),
                                 updated_at = excluded.updated_at
       RETURNING id`,
      {
        user_id: userId,
        shop_name: place.shop_name.trim(),
        shop_city: place.shop_city?.trim() ?? '',
        rating: place.rating ?? null,
        quote: place.quote?.trim() || null,
        now: wallTime(),
      },
    );
    if (stored) rememberShop(db, userId, stored.id);
  });
  return { ok: true };
}
