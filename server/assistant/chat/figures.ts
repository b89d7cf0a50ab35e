import { money } from '../../../src/core/money.ts';
import type { IntentResult, ParsedQuery } from '../../../src/understand/intent.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { monthBudget } from '../../money/budget.ts';
import { spentOn } from '../../reports/spentOn.ts';
import { daysOfMonth, sumsOf, thisMonth } from '../../reports/statistics.ts';
import type { Language } from '../talk/topics.ts';
import { inLanguage } from './wording.ts';

/** Answers a question about money with the ledger's own figures; null when it is none. */
export function figuresFor(
  db: Database,
  user: User,
  { intent, query }: IntentResult,
  language: Language,
): string | null {
  const say = (zh: string, en: string) => inLanguage(language, zh, en);
  if (intent === 'budget') {
    const budget = monthBudget(db, user.familyId);
    if (!budget.set) return null;
    const { remain = 0, daily = 0, daysLeft = 0 } = budget;
    return remain < 0
      ? say(`这个月过线 ${money(-remain)}。`, `Past this month's line by ${money(-remain)}.`)
      : say(
          `这个月还剩 ${money(remain)}，一天 ${money(daily)}，还有 ${daysLeft} 天。`,
          `${money(remain)} left this month: ${money(daily)} a day for ${daysLeft} days.`,
        );
  }
  if (intent === 'balance') {
    const { income, expense, left } = sumsOf(db, user.familyId, 'home', daysOfMonth(thisMonth()));
    return say(
      `这个月进来 ${money(income)}，出去 ${money(expense)}，留下 ${money(left)}。`,
      `This month ${money(income)} came in, ${money(expense)} went out, ${money(left)} stayed.`,
    );
  }
  if (intent !== 'query' || !query || !/^spend_/.test(query.kind)) return null;
  const range = { start: query.from, end: query.to };
  const { expense, count } = query.keyword
    ? spentOn(db, user, query.keyword, range)
    : sumsOf(db, user.familyId, 'home', range);
  const on = query.keyword ? say(`「${query.keyword}」`, ` on "${query.keyword}"`) : '';
  return say(
    `${daysOf(query, ' 到 ')}${on}一共 ${money(expense)}，${count} 笔。`,
    `${daysOf(query, ' to ')}: ${money(expense)}${on}, ${count} entries.`,
  );
}

const daysOf = ({ from, to }: ParsedQuery, between: string) =>
  from === to ? from.slice(5) : `${from.slice(5)}${between}${to.slice(5)}`;
