import { lastOnes } from '../days/spans.ts';
import type { Reader } from '../line.ts';
import { inItsLanguage } from '../wording/ownWords.ts';
import { namesIn } from './namedThings.ts';
import { quote } from './news.ts';

/** Asks what something costs by now: 鸡蛋现在多少钱一斤, how much are eggs now. */
const ASKS_PRICE =
  /(?:现在|目前|如今|最近|眼下).{0,6}(?:多少钱|什么价|啥价|几块钱?|贵不贵)|(?:多少钱|几块钱?)一?[斤克公两]|^(?:how much|what)(?:'s| is| are| do| does) .*\b(?:now|these days|at the moment|a (?:dozen|kilo|pound|jin)|per (?:kilo|pound|jin))\b/i;
/** Asks for what was paid, or for what there is. */
const OF_LEDGER =
  /[花付交存剩欠还借]|一共|总共|账|余额|预算|工资|房价|股|基金|\b(?:spen[dt]|paid|pay|left|owe|balance|budget|salary|account|saved?)\b/i;

/** Nobody here knows the price of a thing; what was last paid for it, the ledger does. */
export const askForPrice: Reader = (line) => {
  const { text, timeless, today } = line;
  if (!ASKS_PRICE.test(text) || OF_LEDGER.test(text) || quote(line)?.quote?.symbol) return null;
  const thing = namesIn(timeless, 'expense').find(({ isVague }) => !isVague);
  if (!thing) return null;
  const { from, to } = lastOnes(today, 1, '年');
  const keyword = inItsLanguage(timeless.slice(thing.at, thing.end), text);
  return { intent: 'query', query: { kind: 'spend_list', from, to, keyword, is_price: true } };
};
