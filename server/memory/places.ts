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
  if (preferencesOf(db, userId)?.memory_optin !== 1) {
    return { ok: false, warn: '长期记忆关着，这家店没记住。要记的话，先在「糯糯的记忆」里打开。' };
  }
  db.transaction(() => {
    const stored = db.get<{ id: number }>(
      `INSERT INTO places (user_id, shop_name, shop_city, rating, quote, updated_at)
       VALUES (?, ?, ?, ?, ?, ?)
       ON CONFLICT DO UPDATE SET rating = coalesce(excluded.rating, rating),
                                 quote = coalesce(excluded.quote, quote),
                                 updated_at = excluded.updated_at
       RETURNING id`,
      userId,
      place.shop_name.trim(),
      place.shop_city?.trim() ?? '',
      place.rating ?? null,
      place.quote?.trim() || null,
      wallTime(),
    );
    if (stored) rememberShop(db, userId, stored.id);
  });
  return { ok: true };
}
