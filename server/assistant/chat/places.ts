import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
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

const GOOD = /好吃|好喝|不错|很香|美味|推荐|delicious|tasty|so good|great food/i;
const BAD = /难吃|难喝|不好吃|踩雷|awful|terrible food|not good/i;
/** Asks her to keep a shop in mind. */
const KEEP = /记着|记住|记下|收藏|\b(?:remember|save|keep)\b/i;
/** A shop without its name. */
const THIS_SHOP =
  /[这那哪][家个间]?(?:小|饭|面)?(?:店|馆子?|餐厅|餐馆|地方)|(?:this|that) (?:place|shop|restaurant|caf[eé]|one)/i;
/** What may stand before a name and is no part of it. */
const BEFORE_NAME =
  /今天|昨天|前天|刚才|刚刚|早上|中午|晚上|楼下|[这那]家|帮我|给我|(?:记[着住下]|收藏)(?:一下)?|remember|save|keep|the /gi;
const SHOPS = [
  /[^\P{L}在去到我你他她它了和跟吃喝的]{1,10}?(?:店|馆|楼|坊|餐厅|饭堂|食堂|火锅|烧烤|咖啡|面庄|茶铺|记(?![得录账一个上不]))/u,
  /(?:[A-Z][\w'’&-]* ){1,4}(?:Caf[eé]|Coffee|Restaurant|Diner|Grill|Noodles?|Ramen|Sushi|Bar|Pub|Bistro|Kitchen|Bakery|Pizza|Pizzeria|Deli|House|Tavern|Burgers?|Tacos)\b/,
];
const STARS = /([1-5一二两三四五])\s*(?:颗?星|分|stars?)/i;
const DIGITS = '一二三四五';

/** The name of the shop that a line speaks of. */
function shopIn(line: string): string | null {
  const rest = line.replace(THIS_SHOP, ' ').replace(BEFORE_NAME, ' ');
  return SHOPS.map((shop) => shop.exec(rest)?.[0]).find(Boolean) ?? null;
}

const ASK_STARS = ['几颗星？', 'How many stars?'] as const;

/** How many stars a line gives, if it does. */
function starsIn(line: string): number | null {
  const said = /^[1-5]$/.test(line.trim()) ? line.trim() : STARS.exec(line)?.[1];
  if (!said) return null;
  return Number(said) || (said === '两' ? 2 : DIGITS.indexOf(said) + 1);
}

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
    (asksStars ? null : (shopIn(line) ?? line.replace(STARS, '').trim().slice(0, 40)));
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

/** Whether a line says how something tasted. */
export const praises = (line: string) => GOOD.test(line) || BAD.test(line);

/** Whether a line asks to keep a shop in mind, by its name or as this one. */
export const keepsShop = (line: string) =>
  KEEP.test(line) && (THIS_SHOP.test(line) || shopIn(line) !== null);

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
  const shop = shopIn(line);
  const rating = starsIn(line);
  const bad = BAD.test(line);
  const good = GOOD.test(line);
  const judged = bad || good || (rating !== null && shop !== null);
  if (!judged && !keepsShop(line)) return null;
  // Who only names a shop need not speak of the last meal.
  const meal = judged || !shop ? lastMeal(db, user) : undefined;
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
      rating: rating ?? (bad ? 2 : good ? 4 : null),
      quote: line.slice(0, 100),
    },
  );
}

/** The user's latest meal since yesterday whose shop isn't known. */
const lastMeal = (db: Database, user: User) =>
  db.get<{ id: number; amount: number; category_name: string }>(
    `SELECT records.id, records.amount, category.name AS category_name
       FROM records JOIN categories category ON category.id = records.category_id
            LEFT JOIN categories top ON top.id = category.parent_id
      WHERE records.family_id = ? AND records.user_id = ? AND records.book = 'home'
        AND record_date >= ? AND records.type = 'expense' AND voided_at IS NULL
        AND shop_name IS NULL AND coalesce(top.name, category.name) = '餐饮'
      ORDER BY record_date DESC, records.id DESC LIMIT 1`,
    user.familyId,
    user.id,
    addDays(wallDay(), -1),
  );
