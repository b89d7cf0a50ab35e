import type { ParsedQuery } from '../../src/understand/intent.ts';
import { without } from './found.ts';
import { type Answer, endsWithSum, type Line, type Reader } from './line.ts';
import { findPeriod, type Lean } from './periods.ts';
import { lastOnes, months, readingsOf, type Span, singleDay } from './spans.ts';
import { topicsIn } from './words.ts';

const oneOf = (...words: string[]) => new RegExp(words.join('|'), 'i');

const ASKS = oneOf(
  '[?？]|[吗呢]$|多少|(?<![住玩待过好这那前])几(?![百千万])|什么|啥|哪|谁|[有没]没有|安排没|怎么样|忙不忙|干嘛',
  '看看|看一?下|查账|查一?[查下]|列一?[列下]|给我[看列查画]|[统合]计一?下|[饼状线]图',
  '(?:支出|收入|收支|开销|花销|花费|账单|记录|流水|明细|清单|余额|结余|统计|待办|安排|提醒)$',
);
/** A question within what is to be remembered, for advice, about the assistant, or about the clock. */
const NOT_FOR_THE_BOOKS = oneOf(
  '提醒我|别忘|记得',
  '(?<!是)不是(?!吗)|记成',
  '^你(?![帮给查看记])|你觉得|去哪|[吃玩]什么好|好不好|等于',
  '现在.*几|^几点|[周几]几|[几多]少?号',
);

const BUDGET = /预算|超支|花超|还能花|可以花|(?:是不是|有没有).{0,4}超(?!过)|控制在|[不别要]超过/;
const LAST_TIME = /上次|最近一次|最后一次|什么时候(?=.+的$)/;
const SPENDING = /花(?!呗)|支出|消费/;
const BALANCE = oneOf(
  '余额|总资产|[有剩下]了?多少(?:钱|块|存款)|存款.*多少|欠多少',
  '(?:卡|账户|微信|支付宝|花呗|钱包|零钱)里?.{0,3}(?:[有剩]|多少)',
);
const THINGS = /(?:家里|咱家|我们?家).*(?:买|添|换|还[有剩]|有[几多哪什没]|东西|大件|电器|家具|物)/;
const PLANS = oneOf(
  '安排|日程|行程|计划|待办|提醒|忙[不吗]|干嘛|有空|有.{0,4}[事会课]|等我确认',
  '[没要该]\\s?去?[做办]|有.{0,4}要[交付还缴]|[会课试检日].{0,3}(?:哪天|几号|周几)|还有(?:什么|啥|几件)|几点|什么时候',
);
/** 哪天打车了 asks for money, 你会唱歌吗 doesn't. */
const MONEY = oneOf(
  '[几哪查]|多少|超过|花|钱|费|账|笔|买|记|交|用了|赚|挣|图',
  '支出|消费|开销|收入|收支|结余|工资|明细|流水',
);
const LIST =
  /明细|记录|流水|列|哪些|几[笔次]|多少次|清单|(?<!最[多大少高]的?是)(?:什么(?!.*\bmost)|啥)/;

/** Questions about money, plans and the things at home. */
export const ask: Reader = (line) => {
  const { said, today } = line;
  if (NOT_FOR_THE_BOOKS.test(said)) return null;
  if (BUDGET.test(said)) return { intent: 'budget' };
  if (endsWithSum(line) || (!ASKS.test(said) && !looksUp(line))) return null;
  if (LAST_TIME.test(said)) {
    const rest = said.replace(LAST_TIME, '');
    return query({ ...line, said: rest }, 'spend_list', lastOnes(today, 1, '年'));
  }
  if (!SPENDING.test(said)) {
    if (BALANCE.test(said)) return { intent: 'balance' };
    if (THINGS.test(said)) return query(line, 'asset_list', { from: '2000-01-01', to: today });
    if (PLANS.test(said) || isToCome(line)) {
      return query(line, 'event_list', singleDay(today), 'future');
    }
    if (!MONEY.test(said) && !looksUp(line)) return null;
  }
  return query(line, LIST.test(said) ? 'spend_list' : 'spend_sum', months(today.slice(0, 7)));
};

/** Whether a question is about days to come, when nothing has been spent yet. */
function isToCome({ said, today }: Line): boolean {
  const period = findPeriod(said, today, 'past');
  return period !== null && period.from > today;
}

/** Whether a line only names a period and what was spent on: 本周外卖, 上个月呢. */
function looksUp({ said, today }: Line): boolean {
  const period = findPeriod(said, today, 'past');
  if (!period || period.from === period.to) return false;
  const rest = without(said, period).replace(/[\s的那呢]/g, '');
  return rest === (topicsIn(rest, 'expense')[0]?.word ?? '');
}

function query(
  { said, timeless, today }: Line,
  kind: string,
  otherwise: Span,
  lean: Lean = 'past',
): Answer {
  const candidates = readingsOf(said, today);
  const { from, to } = candidates[0] ?? findPeriod(said, today, lean) ?? otherwise;
  const payload: ParsedQuery = {
    kind,
    from,
    to,
    keyword: kind.startsWith('spend') ? keywordIn(timeless) : null,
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
    '都|光|就|是|在|去|从|的|了|些|个|那|[吗呢啊呀吧]|\\b(?:the|my|our|a|me|any|of|for|in|on|at|most|s)\\b',
  ].join('|'),
  'gi',
);
const LONGEST_KEYWORD = { chinese: 8, english: 15 };

/** What a question about spending is about, as it stands in the remarks of entries. */
function keywordIn(text: string): string | null {
  const topic = topicsIn(text.replace('流水', ''), 'expense').at(-1)?.word.replace(/^给/, '');
  const rest = text.replace(AROUND_KEYWORD, '');
  const longest = LONGEST_KEYWORD[/[一-龥]/.test(rest) ? 'chinese' : 'english'];
  return topic ?? (rest.length > 1 && rest.length <= longest ? rest : null);
}
