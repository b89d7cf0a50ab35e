import type { ParsedQuery, RangeCandidate } from '../../src/understand/intent.ts';
import { withoutTimes } from './entries.ts';
import { type Answer, type Line, type Reader, without } from './line.ts';
import { findPeriod, type Lean } from './periods.ts';
import { lastOnes, months, monthsOfYear, type Span, singleDay } from './spans.ts';
import { topicsIn } from './words.ts';

const ASKS = new RegExp(
  '[?？]|多少|几(?![百千万])|什么|啥|哪|[吗呢]$|[有没]没有|安排没|怎么样|忙不忙|干[嘛啥]|看看|看一?下|查账|查一?[查下]|列一?[列下]|给我[看列查画]|[统合]计一?下|' +
    '[饼状线]图|(?:支出|收入|收支|开销|花销|花费|账单|记录|流水|明细|清单|余额|结余|统计|待办|安排|提醒)$',
);
/** A question inside of what is to be remembered: 提醒我问一下多少钱. */
const ORDER = /提醒我|别忘|记得/;

const BUDGET = /预算|超支|花超|还能花|可以花/;
const SPENDING = /花|支出|消费/;
const BALANCE =
  /余额|总资产|[有剩下]了?多少(?:钱|块|存款)|(?:卡|账户|微信|支付宝|花呗|钱包|零钱)里?.{0,3}(?:[有剩]|多少)/;
const THINGS = /(?:家里|咱家|我们?家).*(?:买|添|换|还[有剩]|有[几多哪什]|东西|大件|电器|家具|物)/;
const PLANS =
  /干[嘛啥]|忙[不吗]|安排|日程|行程|计划|待办|提醒|有空|有.{0,4}[事会课]|[没要该]\s?去?[做办]|还有(?:什么|啥|几件)|等我确认|几点|什么时候/;
/** 哪天打车了 asks for money, 你会唱歌吗 doesn't. */
const MONEY =
  /[几哪查]|花|钱|费|支出|消费|开销|账|笔|收入|收支|结余|赚|挣|工资|多少|买|明细|流水|记|用了|图/;
const LAST_TIME = /上次|最近一次|最后一次|什么时候(?=.+的$)/;
const LIST = /明细|记录|流水|列|哪些|(?<!最[多大少高]的?是)(?:什么(?!.*\bmost)|啥)|几笔|清单/;
const WHAT_TIME_IS_IT = /现在.*几点|^几点|[周几]几|[几多]少?号/;

/** Words around what a question is about: 我们这个月吃饭一共花了多少钱. */
const AROUND_KEYWORD = new RegExp(
  '帮我|给我|查一?[查下]|看一?[看下]|列一?[列下]|统计一?下|我们?|咱们?|家里?|一共|总共|合计|大概|平均|到底|方面|[上里]面|大额|期间|分别|' +
    '上次|最近一次|最后一次|什么时候|多少钱?|几[笔次]|哪[些里儿几类项天]?|什么|啥|每[天月年]|一年|[\\d一二三四五六七八九十]+天|超过\\d+|总资产|要|还|比|[饼状柱折线]+图|用|画|' +
    '(?:花|用|付|买|记|发|喝|给)了?|明细|记录|流水|清单|支出|消费|开销|花费|费用?|收入|收支|账单?|' +
    '都|光|就|是|在|去|从|的|了|些|个|没?有|多|最|得|钱|赚|挣|那|[吗呢啊呀吧]|[?？，,。\\s]+|\\b(?:the|my|our|a|me|any|of|for|in|on|at|most|s)\\b',
  'gi',
);
const LONGEST_KEYWORD = 8;

const between = (key: string, label: string, span: Span): RangeCandidate => ({
  key,
  label,
  ...span,
});

/** What a period can mean when people mean different ones by it; the usual meaning comes first. */
function readingsOf(said: string, today: string): RangeCandidate[] {
  const [year = 0, month = 0] = today.split('-').map(Number);
  if (said.includes('这半年')) {
    const half =
      month > 6
        ? between('half', '今年下半年', monthsOfYear(year, 7))
        : between('half', '今年上半年', monthsOfYear(year, 1, 6));
    return [between('recent', '最近半年', lastOnes(today, 6, '月')), half];
  }
  if (said.includes('这一年')) {
    return [
      between('recent', '最近一年', lastOnes(today, 1, '年')),
      between('year', '今年', monthsOfYear(year)),
    ];
  }
  return [];
}

/** Questions about money, plans and the things at home. */
export const ask: Reader = (line) => {
  const { said, today } = line;
  if (ORDER.test(said) || WHAT_TIME_IS_IT.test(said)) return null;
  if (BUDGET.test(said)) return { intent: 'budget' };
  if (!ASKS.test(said) && !looksUp(line)) return null;
  const thisMonth = months(today.slice(0, 7));
  if (LAST_TIME.test(said)) {
    const rest = said.replace(LAST_TIME, '');
    return query({ ...line, said: rest }, 'spend_list', lastOnes(today, 1, '年'));
  }
  if (SPENDING.test(said))
    return query(line, LIST.test(said) ? 'spend_list' : 'spend_sum', thisMonth);
  if (BALANCE.test(said)) return { intent: 'balance' };
  if (THINGS.test(said)) return query(line, 'asset_list', { from: '2000-01-01', to: today });
  if (PLANS.test(said) || isToCome(line)) {
    return query(line, 'event_list', singleDay(today), 'future');
  }
  if (!MONEY.test(said) && !looksUp(line)) return null;
  return query(line, LIST.test(said) ? 'spend_list' : 'spend_sum', thisMonth);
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

function query({ said, today }: Line, kind: string, otherwise: Span, lean: Lean = 'past'): Answer {
  const period = findPeriod(said, today, lean);
  const candidates = readingsOf(said, today);
  const { from, to } = candidates[0] ?? period ?? otherwise;
  const payload: ParsedQuery = {
    kind,
    from,
    to,
    keyword: kind.startsWith('spend') ? keywordOf(withoutTimes(said, today)) : null,
    range_ambiguity: candidates[0] ? { candidates, default_key: candidates[0].key } : null,
  };
  return { intent: 'query', query: payload };
}

/** What a question about spending is about, as it stands in the remarks of entries. */
function keywordOf(text: string): string | null {
  const topic = topicsIn(text, 'expense').at(-1)?.word.replace(/^给/, '');
  const rest = text.replace(AROUND_KEYWORD, '');
  return topic ?? (rest.length > 1 && rest.length <= LONGEST_KEYWORD ? rest : null);
}
