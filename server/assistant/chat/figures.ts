import { money } from '../../../src/core/money.ts';
import type { IntentResult, ParsedQuery } from '../../../src/understand/intent.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { accountsOf } from '../../ledger/accounts.ts';
import { monthBudget } from '../../money/budget/budget.ts';
import { spentOn } from '../../reports/spentOn.ts';
import { daysOfMonth, sumsOf, thisMonth } from '../../reports/statistics.ts';
import type { Language } from '../talk/topics.ts';
import { dayInWords, inLanguage } from './wording.ts';

/** Answers a question about money with the ledger's own figures; null when it is none. */
export function figuresFor(
  db: Database,
  user: User,
  { text, intent, query }: IntentResult,
  language: Language,
): string | null {
  const say = (zh: string, en: string) => inLanguage(language, zh, en);
  if (intent === 'budget') {
    const budget = monthBudget(db, user.familyId);
    const { remain = 0, daily = 0, daysLeft = 0 } = budget;
    if (!budget.set) {
      return say('这个月还没定预算。', 'No budget is set for this month.');
    }
    return remain < 0
      ? say(`这个月过线 ${money(-remain)}。`, `Past this month's line by ${money(-remain)}.`)
      : say(
          `这个月还剩 ${money(remain)}，一天 ${money(daily)}，还有 ${daysLeft} 天。`,
          `${money(remain)} left this month: ${money(daily)} a day for ${daysLeft} days.`,
        );
  }
  if (intent === 'balance') return balancesFor(db, user, text, language);
  if (intent !== 'query' || !query || !/^spend_/.test(query.kind)) return null;
  const range = { start: query.from, end: query.to };
  const { expense, count } = query.keyword
    ? spentOn(db, user, query.keyword, range)
    : sumsOf(db, user.familyId, 'home', range);
  const days = daysOf(query, language);
  const [zhOn, enOn] = query.keyword
    ? [`「${query.keyword}」`, ` on "${query.keyword}"`]
    : ['', ''];
  if (count === 0) {
    return say(`${days}，${zhOn}一笔都没有。`, `${days}: nothing${enOn} in the book.`);
  }
  return say(
    `${days}，${zhOn}一共 ${money(expense)}，${count} 笔。`,
    `${days}: ${money(expense)}${enOn}, ${count} ${count === 1 ? 'entry' : 'entries'}.`,
  );
}

/** What lies in the accounts that a question names, or in all of them; without any, what the month left. */
function balancesFor(db: Database, user: User, question: string, language: Language): string {
  const accounts = accountsOf(db, user);
  const named = accounts.filter(({ name }) => question.toLowerCase().includes(name.toLowerCase()));
  const asked = named.length > 0 ? named : accounts;
  if (asked.length > 0) {
    const balances = asked.map(({ name, balance }) => `${name} ${money(balance)}`);
    return balances.join(inLanguage(language, '，', ', ')) + inLanguage(language, '。', '.');
  }
  const { income, expense, left } = sumsOf(db, user.familyId, 'home', daysOfMonth(thisMonth()));
  return inLanguage(
    language,
    `这个月进来 ${money(income)}，出去 ${money(expense)}，留下 ${money(left)}。`,
    `This month ${money(income)} came in, ${money(expense)} went out, ${money(left)} stayed.`,
  );
}

function daysOf({ from, to }: ParsedQuery, language: Language): string {
  const [first, last] = [from, to].map((day) => dayInWords(language, day));
  return from === to ? `${first}` : `${first}${inLanguage(language, '到', ' to ')}${last}`;
}
