import { SURNAMES } from '../../../src/understand/surnames.ts';
import type { Line } from '../line.ts';

/** What something is to cost, of which nobody says that it was paid. */
const QUOTED =
  /(?:报价|估价|[开叫喊要标]价|挂牌|市场价|起拍)[^，,。\s]{0,3}Ⓜ|(?:官网|专柜|网上|店里)(?:只|才|都)?[卖要]Ⓜ|[想要]涨到Ⓜ|\bquoted?\b.*Ⓜ|\basking(?: for)?Ⓜ|\b(?:estimate|quote) (?:is|was|of|for [a-z ]+ is)Ⓜ|\b(?:he|she|they|dealer|seller|landlord|guy) (?:wants?|asks?(?: for)?)Ⓜ|\bcostsⓂ (?:at|online)\b/i;
/** Signs that it was paid after all. */
const PAID =
  /买|付|花了|交了|给|拿下|成交|入手|订了|下单|修了|修好|装好|收|转|送|\b(?:paid|bought|got|took|charged|gave|sold|settled|but|knocked)\b/i;

/** People whose money is none of the household's. */
const OTHER = `(?:隔壁(?:家|邻居|老[一-龥])?|邻居|别人|人家|同事|同学|朋友|闺蜜|亲戚|[表堂][哥姐弟妹]|[小老阿][${SURNAMES}])(?:家|他|她|[小老阿][${SURNAMES}])?`;
/** 隔壁老王一个月挣两万, 听说小李买车花了20万, but not 同事结婚 500. */
const OF_OTHERS = new RegExp(
  `^(?:听说|据说)?[，,\\s]*${OTHER}(?:的(?:车|房子?|包|手机|工资|婚礼|装修|彩礼)(?:花了?|是|要|才|就|有)*|(?:结婚)?的?(?:彩礼|嫁妆)|[^，,。我\\s]{0,6}?(?:一个月|每个?月|月薪|年薪|年终奖|压岁钱|工资)(?:能|才|就|有|都|是|挣|赚|拿|发|收|了)*|(?:买|换|装修|卖)[^，,。我\\s]{1,6}(?:花|赚|挣)了)Ⓜ[块元]?钱?[^我\\d]*$`,
);
const OF_OTHERS_EN =
  /^(?:i heard |apparently )?(?:my |our |the )?(?:neighbou?r|brother|sister|cousin|colleague|coworker|friend|boss|uncle|aunt|flatmate)(?:'s)?(?: [a-z]+)? (?:(?:makes?|earns?)Ⓜ|(?:sold|bought) (?:a|an|his|her|their) [a-z ]+ forⓂ)(?!.*\b(?:me|us|my|our)\b)/i;

const marked = ({ timeless, sums: [sum] }: Line) =>
  sum ? `${timeless.slice(0, sum.at)}Ⓜ${timeless.slice(sum.end)}`.replace(/ *Ⓜ/, 'Ⓜ') : '';

/** Whether a sentence only tells what others earn or paid for things of their own. */
export function isOfOthers(line: Line): boolean {
  const said = marked(line);
  const isOurs = line.people.some((name) => said.includes(name));
  return line.sums.length === 1 && !isOurs && (OF_OTHERS.test(said) || OF_OTHERS_EN.test(said));
}

/** Whether a sum was named as a price, and nothing says that it was paid. */
export const isQuoted = (line: Line): boolean =>
  line.sums.length === 1 && QUOTED.test(marked(line)) && !PAID.test(line.said);

/** What was looked at and left in the shop: 草莓39.9一盒，没买. */
const LEFT =
  /[，,。\s](?:就|所以|太贵了?|还是)*(?:没买|没要|没舍得买?)了?[。.!！]*$|\b(?:didn['’]?t|did not) (?:buy|get|take)(?: (?:it|them|any|one))?[.!]*$/i;
export const isLeftInShop = ({ sums, text }: Line): boolean =>
  sums.length === 1 && LEFT.test(text) && !PAID.test(text.replace(LEFT, ''));

/** A price that is only to be kept in mind: milk costs 12.8 at Aldi, remember the price. */
const KEPT_IN_MIND =
  /记[住下个一]*[这那]?个?价[格钱]?[吧了。.!！]*$|^记[住下个一]*[这那]?个?价|供参考[。.!！]*$|\b(?:remember|note|noting|keep) (?:the|that|this) price\b|\bfor (?:future )?reference\b/i;
export const isPriceToKeep = ({ sums, text }: Line): boolean =>
  sums.length === 1 && KEPT_IN_MIND.test(text) && !PAID.test(text);
