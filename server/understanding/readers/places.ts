import { type Line, lineOf, type Reader } from '../line.ts';

const GOOD =
  /好吃|好喝|不错|很香|美味|推荐|delicious|tasty|yummy|so good|(?:great|good|lovely) (?:food|coffee|place)/i;
const BAD = /难吃|难喝|不好吃|踩雷|awful|terrible food|not good/i;
/** Asks her to keep a shop in mind. */
const KEEP = /记着|记住|记下|收藏|\b(?:remember|save|keep)\b/i;
/** A shop without its name. */
const THIS_SHOP =
  /[这那哪][家个间]?(?:小|饭|面)?(?:店|馆子?|餐厅|餐馆|地方)|(?:this|that) (?:place|shop|restaurant|caf[eé]|one)/i;
/** Behind it stands the name of a shop, whatever that is: 记家店 外婆家, save a shop: Mia's. */
const LEAD =
  /^\s*(?:请|帮我|给我)?(?:记(?:录|[住着下])?(?:一下)?[这那一]?[个家间]?(?:小|饭)?(?:店|馆子|餐厅)(?:铺)?|收藏[这那一]?[个家间]?(?:店|馆子|餐厅))[:：，,\s]*(?:叫|是)?|^\s*(?:please )?(?:save|remember|keep) (?:a|the|this|another|one more)? ?(?:shops?|places?|restaurants?|caf[eé]s?)\b[:,\s]*(?:called )?/i;
/** What may stand before a name and is no part of it. */
const BEFORE_NAME =
  /今天|昨天|前天|刚才|刚刚|早上|中午|晚上|楼下|[这那]家|帮我|给我|(?:记[着住下]|收藏)(?:一下)?|remember|save|keep|the /gi;
const SHOPS = [
  /[^\P{L}在去到我你他她它了和跟吃喝的]{1,10}?(?:店|馆|楼|坊|餐厅|饭堂|食堂|火锅|烧烤|咖啡|面庄|茶铺|记(?![得录账一个上不]))/u,
  /(?:[A-Z][\w'’&-]* ){1,4}(?:Caf[eé]|Coffee|Restaurant|Diner|Grill|Noodles?|Ramen|Sushi|Bar|Pub|Bistro|Kitchen|Bakery|Pizza|Pizzeria|Deli|House|Tavern|Burgers?|Tacos)\b/,
];
const STARS = /([1-5一二两三四五]|one|two|three|four|five)\s*(?:颗?星|分|stars?)/i;
const [DIGITS, WORDS] = ['一二三四五', ['one', 'two', 'three', 'four', 'five']];

/** A visit of a shop, as far as a line tells of it. */
export interface Visit {
  shop: string | null;
  /** Stars, 1 to 5. */
  rating: number | null;
  isGood: boolean;
  isBad: boolean;
}

/** How many stars a line gives, if it does. */
export function starsIn(line: string): number | null {
  const said = /^[1-5]$/.test(line.trim()) ? line.trim() : STARS.exec(line)?.[1]?.toLowerCase();
  if (!said) return null;
  return Number(said) || (said === '两' ? 2 : DIGITS.indexOf(said) + 1 || WORDS.indexOf(said) + 1);
}

export const withoutStars = (line: string) => line.replace(STARS, ' ');

/** The name of the shop that a line speaks of. */
function shopIn(line: string): string | null {
  if (LEAD.test(line)) {
    const [name = ''] = withoutStars(line.replace(LEAD, '')).split(/[，,。.!！;；]|\s{2}/);
    return name.replace(GOOD, ' ').replace(BAD, ' ').trim().slice(0, 40) || null;
  }
  const rest = line.replace(THIS_SHOP, ' ').replace(BEFORE_NAME, ' ');
  return SHOPS.map((shop) => shop.exec(rest)?.[0]).find(Boolean) ?? null;
}

export const visitIn = (line: string): Visit => {
  const isBad = BAD.test(line);
  return { shop: shopIn(line), rating: starsIn(line), isBad, isGood: !isBad && GOOD.test(line) };
};

/** Whether a line says how something tasted. */
export const praises = (line: string) => GOOD.test(line) || BAD.test(line);

/** Whether a line asks to keep a shop in mind, by its name or as this one. */
export const keepsShop = (line: string) =>
  LEAD.test(line) || (KEEP.test(line) && (THIS_SHOP.test(line) || shopIn(line) !== null));

/** What she makes of a visit without stars. */
export const starsFor = ({ rating, isBad, isGood }: Visit) =>
  rating ?? (isBad ? 2 : isGood ? 4 : null);

/** A shop to keep in mind, or one where somebody ate well or badly; with a sum it is an entry. */
export const keepPlace: Reader = (line: Line) => {
  const { text } = line;
  const isAsked = keepsShop(text);
  if (text.length > LONGEST || !(isAsked || praises(text)) || /[?？吗]/.test(text)) return null;
  if (lineOf(withoutStars(text), line).sums.length > 0) return null;
  // 提醒我记住去面馆拿伞 is something to do.
  if (/提醒|去|拿|\bremind\b/i.test(text) && !praises(text)) return null;
  const visit = visitIn(text);
  // She asks which one it is.
  if (!visit.shop) return isBare(text) ? { intent: 'unknown', reason: 'chat' } : null;
  return {
    intent: 'place',
    place: { shop_name: visit.shop, rating: starsFor(visit), quote: text },
  };
};
const LONGEST = 100;

/** Whether nothing is said but that a shop is to be kept in mind: 记住这家店, but not 记下这家店的电话. */
const isBare = (text: string) =>
  NOTHING_MORE.test(text.replace(THIS_SHOP, '').replace(BEFORE_NAME, ''));
const NOTHING_MORE = /^(?:[^\p{L}]|[吧呗]|please|for me)*$/iu;
