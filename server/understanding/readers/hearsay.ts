import type { Line } from '../line.ts';

/** Signs that it was paid after all. */
const PAID =
  /买|付|花了|交了|给|拿下|成交|入手|订了|下单|修了|修好|装好|收|转|送|\b(?:paid|bought|got|took|charged|gave|sold|settled|but|knocked)\b/i;

/** What was looked at and left in the shop: 草莓39.9一盒，没买. */
const LEFT =
  /[，,。\s](?:就|所以|太贵了?|还是)*(?:没买|没要|没下手|没舍得买?|[看试坐]了?[看试坐]就走)了?[。.!！]*$|\b(?:didn['’]?t|did not) (?:buy|get|take)(?: (?:it|them|any|one))?[.!]*$/i;
export const isLeftInShop = ({ sums, text }: Line): boolean =>
  sums.length === 1 && LEFT.test(text) && !PAID.test(text.replace(LEFT, ''));

/** What prices and wages rose by, which nobody has paid for that: 房租涨了200. What shares rose by was earned. */
const RISE =
  /^(?!.*(?:股|基金|理财|黄金|币|\b(?:stocks?|shares?|funds?|bitcoin|crypto|portfolio|savings)\b)).*(?:涨了?(?:价了?)?\s*[¥￥$£€]?\d|\b(?:went|gone|going|goes|is|are) up (?:by )?[¥￥$£€]?\d|\b(?:rose|increased) (?:by )?[¥￥$£€]?\d|\bnew (?:payment|rent|price|premium|rate|fee) is\b)/i;
/** What is missing of a sum: 工资少发了300. */
const SHORT =
  /(?<![至减多不])少(?:给|跟|付)?(?:我们?|咱们?)?[发给付收算结]了?[^，,。\d]{0,4}\d|\b(?:underpaid|short-?changed) (?:me|us)\b|\bovercharged\b(?!.*\b(?:back|refund))/i;
/** What others pay for: 奶奶买鞋花了260，不用我们出. */
const NOT_OURS = /不用(?:我们?|咱们?)(?:出|付|掏)钱?[了吧。！!]*$/;
/** Asks whether to pay at all: the plumber wants 350, should I pay him? */
const WHETHER_TO_PAY =
  /(?:该不该|要不要)(?:[付给买交借]|入手)[^，,。\d]*$|\bshould (?:i|we) (?:pay|buy|get|take|give|accept|lend|order)\b[^\d]*$/i;

/** Whether a sum is only spoken of, and neither went anywhere nor came in. */
export const isOnlySpokenOf = ({ sums, timeless, text }: Line): boolean =>
  sums.length === 1 &&
  (timeless.match(/\d+(?:,\d{3})*(?:\.\d+)?/g) ?? []).length === 1 &&
  (SHORT.test(text) ||
    NOT_OURS.test(text) ||
    (RISE.test(text) && !PAID.test(text)) ||
    (WHETHER_TO_PAY.test(text) && !PAID.test(text.replace(WHETHER_TO_PAY, ''))));

/** A price that is only to be kept in mind: milk costs 12.8 at Aldi, remember the price. */
const KEPT_IN_MIND =
  /记[住下个一]*[这那]?个?价[格钱]?[吧了。.!！]*$|^记[住下个一]*[这那]?个?价|供参考[。.!！]*$|\b(?:remember|note|noting|keep) (?:the|that|this) price\b|\bfor (?:future )?reference\b/i;
export const isPriceToKeep = ({ sums, text }: Line): boolean =>
  sums.length === 1 && KEPT_IN_MIND.test(text) && !PAID.test(text);
