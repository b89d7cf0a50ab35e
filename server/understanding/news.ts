import type { Reader } from './line.ts';

const PRICES: readonly (readonly [RegExp, string])[] = [
  [/美元|美金|dollar|usd/i, 'usdcny'],
  [/欧元|euro/i, 'eurcny'],
  [/黄金|金价|gold/i, 'gold'],
  [/原油|油价|oil/i, 'oil'],
  [/股市|a股|大盘|上证|沪深|指数|stock market/i, 'index'],
];
const ASKS_PRICE = /汇率|行情|价|多少|[怎咋]么?样|涨|跌|兑|rate|price|how/i;
const ANY_PRICE = /行情|汇率|兑.*[币元]|(?:英镑|[日港韩澳]元|[港韩日]币).{0,5}价/;

/** A question about a market price; without a symbol the card asks for which. */
export const quote: Reader = ({ said }) => {
  const symbol = PRICES.find(([name]) => name.test(said))?.[1] ?? null;
  const asks = symbol
    ? ASKS_PRICE.test(said) && !/花|买|\d(?!.*多少)/.test(said)
    : ANY_PRICE.test(said);
  return asks ? { intent: 'quote', quote: { symbol } } : null;
};

const NEWS = /新闻|资讯|大事|头条|新鲜事|news/i;
const WEATHER =
  /(?:天气|下雨|下雪|气温|weather).*(?:怎么样|如何|预报|什么|吗|[?？])|what.*weather|is it.*(?:rain|snow)/i;
const TOPICS: readonly (readonly [RegExp, 'tech' | 'finance'])[] = [
  [/科技|数码|tech/i, 'tech'],
  [/财经|金融|经济|financ/i, 'finance'],
];

/** A wish for news; without a topic for what there is no source for. */
export const news: Reader = ({ said }) => {
  if (!NEWS.test(said) && !WEATHER.test(said)) return null;
  const topic = TOPICS.find(([name]) => name.test(said))?.[1] ?? null;
  return { intent: 'info', info: { topic } };
};

const NOT_OURS = new RegExp(
  '^(?:帮我|替我|给我)(?:把?.{0,8}(?:转给|汇给)|转(?![告达述])|[汇付点叫订]|下单|买.{0,2}(?:股票|基金|彩票))|' +
    '推荐.*(?:股票|基金|彩票)|借我.*钱',
);

/** What an account book can't do for anybody: move money, order, or say what to invest in. */
export const refuse: Reader = ({ said }) => (NOT_OURS.test(said) ? { intent: 'refuse' } : null);
