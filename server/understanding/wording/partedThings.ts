import { MEASURES } from '../sums/roles.ts';
import { beginsWithTopic, topicsIn } from '../words/words.ts';

const PRICE = '\\d+(?:\\.\\d+)?[块元]?钱?';
/** Behind the price of something, before what reads like a part of it. */
const GAP = new RegExp(
  `(?<=[一-龥].*\\d[块元]?钱?) +(?=[${MEASURES}百千万亿点时分号元角毛排座键瓦起寸路线室栋步字])`,
  'g',
);
const LONGEST_NAME = 10;

/** Counts and spans, whatever follows: 停车2 个小时15, 吃饭4 个人200. */
const SPAN =
  '个?(?:小时|钟头|月|星期|礼拜|季度|半)|个人\\d|分钟|公[里斤]|平[米方]|毫升|人份|年级|点[半钟多到接去]|[^\\d]{0,2}(?:共|总|花|付|给|起|左右|多|半|到|去|以)';
/** A name that nobody listed, with its price: 点心8, 条形码打印3, but not 碗面15. */
const NAME_AND_PRICE = new RegExp(
  `^(?!${SPAN})(?:[点千万百年][一-龥]|[一-龥]{3,6})${PRICE}(?=$|[\\s，,。])`,
);
const OWN_PRICE = new RegExp(`${PRICE}$`);

function beginsThing(text: string, before: string): boolean {
  if (beginsWithTopic(text.slice(0, LONGEST_NAME))) return true;
  if (!NAME_AND_PRICE.test(text) || beginsWithTopic(text.slice(1, LONGEST_NAME))) return false;
  const thing = before.replace(OWN_PRICE, '').slice(-LONGEST_NAME);
  return topicsIn(thing, 'expense').at(-1)?.end === thing.length;
}

/** A text with a comma before things that begin like a unit: 奶茶12 点心8 has no twelve o'clock in it. */
export const withPartedThings = (text: string) =>
  text.replace(GAP, (gap, at: number) =>
    beginsThing(text.slice(at + gap.length), text.slice(0, at)) ? '，' : gap,
  );
