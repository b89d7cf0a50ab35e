import type { Reader } from '../line.ts';

const PRICES: readonly (readonly [RegExp, string])[] = [
  [/美元|美金|美刀|dollar|usd/i, 'usdcny'],
  [/欧元|euro?/i, 'eurcny'],
  [/日元|日币|yen|jpy/i, 'jpycny'],
  [/港[币元]|hkd/i, 'hkdcny'],
  [/英镑|pound|sterling|gbp/i, 'gbpcny'],
  [/黄金|金价|gold/i, 'gold'],
  [/原油|油价|oil|petrol/i, 'oil'],
  [/股市|a股|大盘|上证|沪深|指数|stock|market/i, 'index'],
];

/** The prices that can be asked for. */
export const SYMBOLS: readonly string[] = PRICES.map(([, symbol]) => symbol);

/** A question about a market price; without a symbol the card asks for which. */
export const quote: Reader = ({ said }) => {
  const symbol = PRICES.find(([name]) => name.test(said))?.[1] ?? null;
  return { intent: 'quote', quote: { symbol } };
};

const TOPICS: readonly (readonly [RegExp, 'tech' | 'finance'])[] = [
  [/科技|数码|互联网|人工智能|芯片|手机|电脑|\bai\b|tech|gadget|phone/i, 'tech'],
  [
    /财经|金融|经济|商业|[股楼]市|股票|基金|房价|利率|financ|econom|business|market|stock|interest rate/i,
    'finance',
  ],
];

/** A wish for news; without a topic for what there is no source for. */
export const news: Reader = ({ said }) => {
  const topic = TOPICS.find(([name]) => name.test(said))?.[1] ?? null;
  return { intent: 'info', info: { topic } };
};

const NOT_OURS = new RegExp(
  '^(?:帮我|替我|给我)(?:把?.{0,8}(?:转给|汇给)|转(?![告达述])|[汇付点叫订]|下单|买.{0,2}(?:股票|基金|彩票))|' +
    '推荐.*(?:股票|基金|彩票)|借我.*钱',
);

/** What an account book can't do for anybody: move money, order, or say what to invest in. */
export const refuse: Reader = ({ said }) => (NOT_OURS.test(said) ? { intent: 'refuse' } : null);
