import { money } from '../../../src/core/money.ts';
import type { IntentResult, ParsedQuery } from '../../../src/understand/intent.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { monthBudget } from '../../money/budget.ts';
import { spentOn } from '../../reports/spentOn.ts';
import { daysOfMonth, sumsOf, thisMonth } from '../../reports/statistics.ts';
import type { Language } from '../talk/topics.ts';
import { inLanguage } from './wording.ts';

interface Figures {
  text: string;
  /** The ledger has something on what was asked for. */
  found: boolean;
}

/** Answers a question about money with the ledger's own figures; null when it is none. */
export function figuresFor(
  db: Database,
  user: User,
  { intent, query }: IntentResult,
  language: Language,
): Figures | null {
  const say = (zh: string, en: string, found = true): Figures => ({
    text: inLanguage(language, zh, en),
    found,
  });
  if (intent === 'budget') {
    const budget = monthBudget(db, user.familyId);
    const { remain = 0, daily = 0, daysLeft = 0 } = budget;
    if (!budget.set) {
      return say(
        '这个月还没定上限，回首页说一句就能定。',
        'No budget is set for this month. Tell me one on the home page.',
      );
    }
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
  const [zhDays, enDays] = [daysOf(query, ' 到 '), daysOf(query, ' to ')];
  const [zhOn, enOn] = query.keyword
    ? [`「${query.keyword}」`, ` on "${query.keyword}"`]
    : ['', ''];
  if (count === 0) {
    return say(
      `${zhDays}，${zhOn}一笔都没有。`,
      `${enDays}: nothing${enOn} in the book.`,
      !query.keyword,
    );
  }
  return say(
    `${zhDays}，${zhOn}一共 ${money(expense)}，${count} 笔。`,
    `${enDays}: ${money(expense)}${enOn}, ${count} ${count === 1 ? 'entry' : 'entries'}.`,
  );
}

/** The days of a question; with their years where these differ. */
function daysOf({ from, to }: ParsedQuery, between: string): string {
  if (from === to) return from.slice(5);
  const cut = from.slice(0, 4) === to.slice(0, 4) ? 5 : 0;
  return from.slice(cut) + between + to.slice(cut);
}
