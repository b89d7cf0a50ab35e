/*
 * Cuts polite openings and closing particles off a line and matches the rest against whole
 * phrases, so one unexpected word gives null.
 */
import { withoutMarks } from './plainText.ts';

export type InterestTopic = 'tech' | 'finance';

const MAX_LENGTH = 16;

const MONEY = /\d|多少|几笔|查一下|记一笔|花了|付了|买了|收到|工资|交房租/;
const LEADS =
  /^(?:麻烦你|麻烦|请你|请|帮我|给我|我要|我想|想听|想看看|看看|看一下|看下|看|来点|来几条|说说)+/;
const TAILS = /[吧啊呀哦嘛呢吗]+$/;
const TECH = /^(?:有什么科技大事|科技(?:大事|新闻|圈|资讯)?)$/;
const FINANCE = /^(?:有什么财经大事|财经(?:大事|新闻|圈|资讯)?)$/;

/** The topic whose news a line asks for, or null. */
export function parseInterestTopic(text: string | null | undefined): InterestTopic | null {
  const line = withoutMarks(text).replace(/^最近/, '').replaceAll('的', '');
  // The limit counts the polite words too, as they are still there.
  if (line.length > MAX_LENGTH || MONEY.test(line)) return null;
  // 给我看看财经新闻吧 loses 给我, 看看 and 吧; 财经新闻 is left and gives finance.
  const topic = line.replace(LEADS, '').replace(TAILS, '');
  if (TECH.test(topic)) return 'tech';
  return FINANCE.test(topic) ? 'finance' : null;
}
