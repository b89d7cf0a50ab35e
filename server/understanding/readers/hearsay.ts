import type { Line } from '../line.ts';

/** Signs that it was paid after all. */
const PAID =
  /买|付|花了|交了|给|拿下|成交|入手|订了|下单|修了|修好|装好|收|转|送|\b(?:paid|bought|got|took|charged|gave|sold|settled|but|knocked)\b/i;

/** What was looked at and left in the shop: 草莓39.9一盒，没买. */
const LEFT =
  /[，,。\s](?:就|所以|太贵了?|还是)*(?:没买|没要|没下手|没舍得买?|[看试坐]了?[看试坐]就走)了?[。.!！]*$|\b(?:didn['’]?t|did not) (?:buy|get|take)(?: (?:it|them|any|one))?[.!]*$/i;
export const isLeftInShop = ({ sums, text }: Line): boolean =>
  sums.length === 1 && LEFT.test(text) && !PAID.test(text.replace(LEFT, ''));

/** A price that is only to be kept in mind: milk costs 12.8 at Aldi, remember the price. */
const KEPT_IN_MIND =
  /记[住下个一]*[这那]?个?价[格钱]?[吧了。.!！]*$|^记[住下个一]*[这那]?个?价|供参考[。.!！]*$|\b(?:remember|note|noting|keep) (?:the|that|this) price\b|\bfor (?:future )?reference\b/i;
export const isPriceToKeep = ({ sums, text }: Line): boolean =>
  sums.length === 1 && KEPT_IN_MIND.test(text) && !PAID.test(text);
