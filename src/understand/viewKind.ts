import type { ParsedQuery } from '../../contract/intent.ts';

type ViewKind = 'pie' | 'bar' | 'table' | 'number';

/** 最大的一笔, what was our biggest expense. */
const LARGEST =
  /单笔最[大高贵]|最[烧费]钱的(?!.*[类样项块种])|最[大贵高多](?:的|额|是)*(?:[那哪几一两三四五十]|\d+)*[笔单]|最[大贵]的?(?:开[销支]|花[销费]|支出|消费)|(?:开[销支]|花[销费]|支出|消费)得?最[大高]的|(?:哪一?[笔单]|什么(?:东西)?)(?:花[得了的]*)?最[贵大多]|\b(?:biggest|largest|highest|priciest|dearest|most expensive)\b(?! (?:spending |expense )?(?:categor|month|week|day\b|year))/i;

/** Whether a question is about the entries that cost most. */
export const asksForLargest = (text: string) => LARGEST.test(text);

/** How a question asks to see its answer; the first that matches decides. */
const ASKED_FOR: readonly (readonly [RegExp, ViewKind])[] = [
  [
    /饼图|饼状|环形图|占比|圆饼|构成|分布|[各每]一?个?(?:[类项]|分类)|break ?down|categor(?:y|ies)\b|百分之几|百分比|几成|\bper ?cent(?:age)?\b|%|\bshare of\b|proportion|除了?|不算|不含|\b(?:except|excluding|apart from|besides|not counting|leav(?:e|ing) out)\b/i,
    'pie',
  ],
  [/柱状图|柱形图|条形图|直方图/, 'bar'],
  [/折线|趋势图|曲线/, 'bar'],
  [/表格|列表|明细表|一条一条/, 'table'],
  [
    /花在哪|花哪儿|都花哪|哪几类|哪.{0,3}[类样项块种面].*最|最.*哪.{0,2}[类样项块种]|money go\b|\bmost\b.*\bon\b|\b(?:what|which) (?:type|kind|sort|area|part)s?\b/i,
    'pie',
  ],
  [/数字|大字|直接说|一句话说/, 'number'],
];

/** How the answer to a question about spending is shown first: as asked, or else as suits it. */
export function pickViewKind(query: ParsedQuery | null, text: string): ViewKind {
  const asked = ASKED_FOR.find(([words]) => words.test(text));
  if (asked) return asked[1];
  if (asksForLargest(text) || query?.kind === 'spend_list' || query?.kind === 'event_list')
    return 'table';
  return query?.kind === 'spend_sum' && (query.keyword || query.who) ? 'pie' : 'number';
}
