/*
 * Turns a question into a query with a kind, a span of days and a keyword. The exported readers
 * only choose the kind and the span to fall back on; query does the rest for them all. A span that
 * the question itself names wins over that fallback, and the keyword comes from known topics
 * first.
 */
import type { ParsedQuery } from '../../src/understand/intent.ts';
import type { Answer, Line, Reader } from './line.ts';
import { findPeriod, type Lean } from './periods.ts';
import { lastOnes, months, readingsOf, type Span, singleDay } from './spans.ts';
import { topicsIn } from './words.ts';

/** Each kind of question about money, plans and the things at home. */
export const sumUp: Reader = (line) => query(line, 'spend_sum');
/**
 * Last time may lie well before this month, so the fallback widens to a year here.
 */
export const listSpending: Reader = (line) =>
  LAST_TIME.test(line.said)
    ? query(line, 'spend_list', lastOnes(line.today, 1, '年'))
    : query(line, 'spend_list');
export const askForThings: Reader = (line) =>
  query(line, 'asset_list', { from: '2000-01-01', to: line.today });
export const askForPlans: Reader = (line) =>
  query(line, 'event_list', singleDay(line.today), 'future');

/**
 * Without the g flag on purpose: test() on a global pattern would remember its position from one
 * line to the next.
 */
const LAST_TIME = /上次|上一次|最近一次|最后一次|什么时候|哪天|last time|\bwhen\b/i;

function query(
  { said, timeless, today }: Line,
  kind: string,
  otherwise: Span = months(today.slice(0, 7)),
  lean: Lean = 'past',
): Answer {
  const candidates = readingsOf(said, today);
  // Ambiguous readings come first, then a single period, then the fallback; for a today of
  // 2026-03-05 the default is the month 2026-03.
  const { from, to } = candidates[0] ?? findPeriod(said, today, lean) ?? otherwise;
  // Only the spend kinds may take unknown leftover words as keyword; things and plans get a known
  // topic or null.
  const payload: ParsedQuery = {
    kind,
    from,
    to,
    keyword: kind.startsWith('spend') ? keywordIn(timeless) : (topicIn(timeless) ?? null),
    range_ambiguity: candidates[0] ? { candidates, default_key: candidates[0].key } : null,
  };
  return { intent: 'query', query: payload };
}

/** What is said around the thing that a question is about: 我们这个月吃饭一共花了多少钱. */
const AROUND_KEYWORD = new RegExp(
  [
    '[?？，,。\\s]+|打开|\\b(?:open|show)\\b|帮我|给我|查一?[查下]|看一?[看下]|列一?[列下]|[统合]计一?下|算算|我们?|咱[们俩]?|谁|家里?',
    '一共|总共|合计|大概|平均|到底|分别|期间|方面|[上里]面|大额|总资产|每[天月年]|一年|全年|[\\d一二三四五六七八九十]+天|超过\\d+',
    '上次|最近一次|最后一次|最[大高贵多]的?(?:一笔)?|什么时候|多少钱?|几[笔次天]|怎么样|来着|现在|结余|哪[些里儿几类项天]?|什么|啥|[饼状柱折线]+图',
    '明细|记录|流水|清单|支出|消费|开销|花费|费用?|收入|收支|账单?',
    '(?:花(?!呗)|用|付|买|记|发|喝|吃(?!饭)|给|交|画)了?|赚|挣|要|还|比|没?有|多|最|得|钱',
    '是不是|有没有|太|不|都|光|就|是|在|去|从|的|了|些|个|那|[吗呢啊呀吧]|\\b(?:the|my|our|a|me|any|of|for|in|on|at|most|biggest|largest|highest|what.?s?|which|was|is|compared?|with|to|s|spend|spent|income|earn(?:ed|ings?)?|by|categor(?:y|ies)|from|all|total|money|so far|everything|did|do|have|i|we|where|who|spends|go(?:es)?|went|much)\\b',
  ].join('|'),
  'gi',
);
const LONGEST_KEYWORD = { chinese: 8, english: 15 };

/** What a question about spending is about, as it stands in the remarks of entries. */
function keywordIn(text: string): string | null {
  const rest = text.replace(AROUND_KEYWORD, '');
  // One Chinese character is enough for the limit of 8. A longer rest, or a single character,
  // gives null instead of a keyword.
  const longest = LONGEST_KEYWORD[/[一-龥]/.test(rest) ? 'chinese' : 'english'];
  return topicIn(text) ?? (rest.length > 1 && rest.length <= longest ? rest : null);
}

function topicIn(text: string): string | undefined {
  // A space takes the place of these words, so that the text on either side cannot join into a new
  // one.
  const topics = topicsIn(text.replace(/流水|费用/g, ' '), 'expense');
  // 给狗看病: the pet says more than what was done for it.
  const pet = topics.find(({ category }) => category === '宠物');
  // After a pet, the last topic that is not vague counts, then the last of any sort; with no
  // topics the result is undefined.
  const clearest = pet ?? topics.findLast(({ isVague }) => !isVague) ?? topics.at(-1);
  return clearest?.word.replace(/^给/, '');
}
