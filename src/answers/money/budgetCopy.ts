// Plain facts, without a word on whether that is good or bad.

export const OVER_BUDGET = '本月已经用过了预算';

export const budgetLine = (percent: number, remain: string, daysLeft: number) =>
  `已用 ${percent}% · 本月还剩 ${remain} · 还有 ${daysLeft} 天`;
