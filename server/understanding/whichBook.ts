import { type BookNamed, bookNamed } from '../../src/understand/bookNamed.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import type { Book } from '../ledger/seeds.ts';

/** Words for a shop of one's own: 店里房租, 给店里买灯泡, our shop. Where somebody has none it is any shop. */
const SHOP = new RegExp(
  [
    '[给为帮]?(?<![去到从那哪这某家个新老])(?:我们?|咱们?|自家)?的?(?:店里|店铺里?|铺子里?|小店里?|档口)的?',
    '(?:我们?|咱们?|自己?|我们?家)的?小?店(?![铺里员名家长])的?',
    '(?<=^(?:how much|what)\\b.*)\\b(?:at|in|for) the shop\\b',
    "\\b(?:(?:for|at|in|of) )?(?:my|our) (?:own )?(?:shop|store)(?:'s)?\\b|\\bfor the shop\\b|\\bthe shop's\\b",
    '(?<=^|\\b(?:the|paid|pay|for) )shop(?= (?:rent|wages|staff|stock|electricity|insurance)\\b)',
    '\\bthe shop(?= (?:make|made|earn|take|took|lose|lost|spen[dt]|pa(?:y|id)|bring|brought|do|did|sells?|sold(?! (?:me|us))|bought|ordered))',
  ].join('|'),
  'i',
);
/** What only a shop has, said without its name. */
const TRADE =
  /营业额|营业收入|货款|进货|补货|供[货应]商|[店铺]面?租(?:金|(?![一-龥]))|\btakings\b/i;
/** Where somebody buys or eats, it is mostly another's: 在店里买了件衣服. */
const BOUGHT_THERE = /在(?:店里|店铺|小店|铺子).*[买吃喝剪烫点]/;
const HOME =
  /(?<!回)(?:我们?|咱们?)?家(?:里|庭|用)|(?:我们|咱们?|我)家|\b(?:at home|household|the family|our family)\b/i;

/** Whether a family keeps a shop's book at all. */
export const keepsShopBook = (db: Database, familyId: number) =>
  db.get(
    "SELECT 1 FROM totals WHERE family_id = ? AND book = 'shop' AND count > 0 LIMIT 1",
    familyId,
  ) !== undefined;

/**
 * The book that a sentence names, with what is left of it, or null. `names` are those of accounts, in which
 * a shop may be named as well.
 */
export function bookIn(
  db: Database,
  user: User,
  text: string,
  { open, names }: { open: Book; names: readonly string[] },
): BookNamed | null {
  const named = bookNamed(text);
  if (named) return named;
  const isSaid = SHOP.test(text) || TRADE.test(text);
  if (open !== 'shop' && !(isSaid && keepsShopBook(db, user.familyId))) return null;
  const account = names.find((name) => SHOP.test(name) && text.includes(name));
  // 店里收款 800 tells what came in, whatever an account is called.
  const others = account ? text.replace(account, '') : text;
  const words = /[一-龥a-z]{2}/i.test(others) ? others : text;
  const found = SHOP.exec(words);
  if (found && !BOUGHT_THERE.test(words)) {
    const isSubject = /^the shop$/i.test(found[0]);
    // "The shop took 95" tells what came in, "we took 95" leaves it open.
    const told = isSubject ? text.replace(/\btook (?=\D?\d)/i, 'took in ') : text;
    const rest = words === text ? told.replace(SHOP, isSubject ? 'we' : '') : text;
    return { book: 'shop', rest: rest.replace(/^[\s，,：:]+/, '') };
  }
  if (TRADE.test(words)) return { book: 'shop', rest: text };
  return open === 'shop' && HOME.test(words) ? { book: 'home', rest: text } : null;
}
