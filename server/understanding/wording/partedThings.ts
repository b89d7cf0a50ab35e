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
/** A name that nobody listed, with its price: 点心8, 杯刷7, 米65, but not 碗面15. */
const NAME_AND_PRICE = new RegExp(
  `^(?!${SPAN})(?:[米桶盆锅]|[一-龥](?![装整])[一-龥]{1,5})${PRICE}(?=$|[\\s，,。])`,
);
const OWN_PRICE = /\d+(?:\.\d+)?(?:[块元]\d?)?钱?$/;

/** Whether the price at the end of a text is that of a thing right before it. */
function endsWithThing(text: string): boolean {
  const thing = text.replace(OWN_PRICE, '').slice(-LONGEST_NAME);
  return topicsIn(thing, 'expense').at(-1)?.end === thing.length;
}

function beginsThing(text: string, before: string): boolean {
  if (beginsWithTopic(text.slice(0, LONGEST_NAME))) return true;
  if (!NAME_AND_PRICE.test(text) || beginsWithTopic(text.slice(1, LONGEST_NAME))) return false;
  return endsWithThing(before);
}

/** 奶粉268瓶刷12, 拖把25桶装水16 */
const GLUED = /(?<=[一-龥]\d+(?:\.\d+)?)(?=[瓶双把箱桶条盒包袋罐件套](?![共总])[一-龥]{1,4}\d)/g;
/** Whether a number before such a word counts none of it: nobody has that many, or it begins a thing. */
const isUnlikely = (text: string, at: number) =>
  Number(/[\d.]+$/.exec(text.slice(0, at))?.[0]) >= 30 || beginsWithTopic(text.slice(at));

/** 牛肉面16晚上外卖28: the 晚 counts no nights. */
const NEXT_TIME =
  /(?<=[一-龥]\d{1,5}(?:\.\d+)?)(?=(?:早上|中午|下午|晚上|今[天早晚]|昨[天晚]).*\d)/g;

/** Words for a measure that names of things begin with as well: day cream, box cutter, packet of tissue. */
const MEASURE =
  "day|week|month|year|night|hour|minute|second|pound|foot|yard|pack(?:et)?|box|bag|bottle|can|tin|tray|set|pair|case|cup|kids'?|men'?s|ladies'?|baby";
/** Before these it does measure: a 3 day pass, a 10 pound bag. */
const MEASURED =
  'pass|trip|tour|tickets?|stay|course|class|lesson|rental|hire|supply|member|subscription|parking|deal|session|massage|treatment|walk|drive|ride|plan|bag|box|tub|pack|case|sack|one|for|on|at|and';
/** Passes for a few days or a month are sold, but none for 22. */
const UNLIKELY = '(?<=\\b(?:1[1-36-9]|2\\d|3[2-9]|[4-8]\\d) )day (?=pass|trip|ticket|tour)';
const ENGLISH_GAP = new RegExp(
  `(?<=[a-z]{2} [£$€]?(?!1 )\\d+(?:\\.\\d+)?) (?=(?:${UNLIKELY}|(?:${MEASURE}) (?!(?:${MEASURED})\\b))[a-z][a-z' ]* \\W?\\d)`,
  'gi',
);

/** Whether things are told with their prices behind them: milk 14, but not bought 14. */
const isList = (text: string) =>
  topicsIn(text.split(/[,;]/).at(-1) ?? '', 'expense').some(({ isVague }) => !isVague);

/** A text with a comma before things that begin like a unit: 奶茶12 点心8 has no twelve o'clock in it. */
export const withPartedThings = (text: string) =>
  text
    .replace(NEXT_TIME, '，')
    .replace(GLUED, (_, at: number, all: string) =>
      endsWithThing(all.slice(0, at)) && isUnlikely(all, at) ? '，' : '',
    )
    .replace(GAP, (gap, at: number, all: string) =>
      beginsThing(all.slice(at + gap.length), all.slice(0, at)) ? '，' : gap,
    )
    .replace(ENGLISH_GAP, (gap, at: number, all: string) =>
      isList(all.slice(0, at)) || beginsWithTopic(all.slice(at + 1)) ? ', ' : gap,
    );
