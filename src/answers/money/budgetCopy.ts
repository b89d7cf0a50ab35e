import { fill, textOf } from '../../i18n/i18n';

// Plain facts, without a word on whether that is good or bad.

export const overBudget = () =>
  textOf(['本月已经用过了预算', 'This month has gone past its budget']);

const LINE = [
  '已用 {percent}% · 本月还剩 {remain} · 还有 {days} 天',
  '{percent}% used · {remain} left this month · {days} day[s] to go',
] as const;

export const budgetLine = (percent: number, remain: string, days: number) =>
  fill(textOf(LINE), { percent, remain, days });
