import type { Reader } from './line.ts';

const SYMBOLS: readonly (readonly [RegExp, string])[] = [
  [/美元|美金|dollar|usd/i, 'usdcny'],
  [/欧元|euro/i, 'eurcny'],
  [/黄金|金价|gold/i, 'gold'],
  [/原油|油价|oil/i, 'oil'],
  [/股市|a股|大盘|上证|沪深|指数|stock market/i, 'index'],
];
const ASKS_PRICE = /汇率|行情|价|多少|怎么样|咋样|涨|跌|兑|rate|price|how/i;

/** A question about a market price. */
export const quote: Reader = ({ said }) => {
  const symbol = SYMBOLS.find(([name]) => name.test(said))?.[1] ?? null;
  const asks = symbol
    ? ASKS_PRICE.test(said) && !/\d|花|买/.test(said)
    : /行情|汇率|兑.*(?:币|元)/.test(said);
  return asks ? { intent: 'quote', quote: { symbol } } : null;
};

const NEWS =
  /新闻|资讯|大事|头条|新鲜事|news|(?:天气|下雨|下雪|气温|weather).*(?:怎么样|如何|预报|什么|吗|[?？])|what.*weather/i;

/** A wish for news; without a topic for what we have no source for. */
export const news: Reader = ({ said }) => {
  if (!NEWS.test(said) || /\d/.test(said)) return null;
  const topic = /科技|数码|tech/i.test(said)
    ? 'tech'
    : /财经|金融|经济|financ/i.test(said)
      ? 'finance'
      : null;
  return { intent: 'info', info: { topic } };
};

const NOT_OURS =
  /^(?:帮我|替我|给我)(?:把?.{0,8}(?:转给|汇给)|(?:转(?![告达述])|[汇付点叫])|下单|买(?:股票|基金|彩票))|推荐.*(?:股票|基金|彩票)|借我.*钱/;

/** What an account book can't do for anybody: move money, order, or say what to invest in. */
export const refuse: Reader = ({ said }) => (NOT_OURS.test(said) ? { intent: 'refuse' } : null);
