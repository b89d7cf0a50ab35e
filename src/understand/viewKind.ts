import type { ParsedQuery } from './intent.ts';

type ViewKind = 'pie' | 'bar' | 'table' | 'number';

/** How a question asks to see its answer; the first that matches decides. */
const ASKED_FOR: readonly (readonly [RegExp, ViewKind])[] = [
  [
    /饼图|饼状|环形图|占比|圆饼|构成|分布|[各每]一?个?(?:[类项]|分类)|breakdown|by category/i,
    'pie',
  ],
  [/柱状图|柱形图|条形图|直方图/, 'bar'],
  [/折线|趋势图|曲线/, 'bar'],
  [/表格|列表|明细表|一条一条/, 'table'],
  [/花在哪|花哪儿|都花哪|哪几类|money go\b|the most on\b/i, 'pie'],
  [/数字|大字|直接说|一句话说/, 'number'],
];

/** How the answer to a question about spending is shown first: as asked, or else as suits it. */
export function pickViewKind(query: ParsedQuery | null, text: string): ViewKind {
  const asked = ASKED_FOR.find(([words]) => words.test(text));
  if (asked) return asked[1];
  if (query?.kind === 'spend_list' || query?.kind === 'event_list') return 'table';
  return query?.kind === 'spend_sum' && (query.keyword || query.who) ? 'pie' : 'number';
}
