/*
 * Answers questions about budget, balances and spending in one spoken line, Chinese or English,
 * built from what the ledger queries return. The intent decides first: budget and balance have
 * answers of their own, while a spending query goes on to a price, several ranges, a list of
 * entries, categories or sums. A query's first and last day travel through these paths as the
 * range, and the same helpers word days, people and things, so an empty result reads alike
 * wherever it arises. Other intents yield null, which differs from an answer that says nothing was
 * found.
 */
import type { IntentResult, ParsedQuery } from '../../../contract/intent.ts';
import { money, worthInYuan } from '../../../src/core/money.ts';
import { EVER } from '../../../src/understand/intent.ts';
import { asksForLargest, pickViewKind } from '../../../src/understand/viewKind.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { accountsOf } from '../../ledger/accounts.ts';
import { bringsIn } from '../../ledger/bookings.ts';
import { recordsFor } from '../../ledger/list.ts';
import { monthBudget } from '../../money/budget/budget.ts';
import { spentOn } from '../../reports/spentOn.ts';
import { byCategory, daysOfMonth, sumsOf, thisMonth } from '../../reports/statistics.ts';
import { asksForBoth } from '../../understanding/readers/whoseMoney.ts';
import { keepsShopBook } from '../../understanding/whichBook.ts';
import type { Language } from '../talk/topics.ts';
import { categoryIn, dayInWords, inLanguage, isThisYear } from './wording.ts';

/** Answers a question about money with the ledger's own figures; null when it is none. */
export async function figuresFor(
  db: Database,
  user: User,
  { text, intent, query }: IntentResult,
  language: Language,
): Promise<string | null> {
  const say = (zh: string, en: string) => inLanguage(language, zh, en);
  if (intent === 'budget') {
    const budget = monthBudget(db, user.familyId);
    const { remain = 0, perDay = 0, daysLeft = 0 } = budget;
    if (!budget.set) {
      return say('这个月还没定预算。', 'No budget is set for this month.');
    }
    // The sign is turned for the sentence: a remainder of -50 is told as 50 past the line. Exactly
    // 0 still counts as within the budget.
    return remain < 0
      ? say(`这个月过线 ${money(-remain)}。`, `Past this month's line by ${money(-remain)}.`)
      : say(
          `这个月还剩 ${money(remain)}，一天 ${money(perDay)}，还有 ${daysLeft} 天。`,
          `${money(remain)} left this month: ${money(perDay)} a day for ${daysLeft} days.`,
        );
  }
  if (intent === 'balance') return balancesFor(db, user, text, language);
  // A query must also carry its parsed form, and a kind that begins with spend_; any other kind
  // gives null here too.
  if (intent !== 'query' || !query || !/^spend_/.test(query.kind)) return null;
  const answer = await spendingFor(db, user, query, text, language);
  // Who keeps two books hears which one it is.
  if (query.scope !== 'shop' && !keepsShopBook(db, user.familyId)) return answer;
  // A shop question is labelled even in a family for which keepsShopBook is false; a question of
  // any other scope gets its label only where that is true.
  return (
    (query.scope === 'shop' ? say('店铺账：', 'Shop: ') : say('家庭账：', 'Household: ')) + answer
  );
}

/** What was spent or came in, of the book that a question is about. */
async function spendingFor(
  db: Database,
  user: User,
  query: ParsedQuery,
  text: string,
  language: Language,
): Promise<string> {
  // Price questions leave first, so neither several candidate ranges nor a view changes their
  // answer.
  if (query.is_price) return lastPaid(db, user, query, language);
  // Without its ambiguity the rest of the query serves as a template: each candidate puts its own
  // from and to over it and keeps person, thing, type and scope.
  const { range_ambiguity, ...one } = query;
  if (range_ambiguity) {
    // Each of the months that are compared, or that may be meant.
    const told: string[] = [];
    // Awaited one by one, so the sentences stand in the order of the candidates.
    for (const { from, to } of range_ambiguity.candidates) {
      told.push(await sumsFor(db, user, { ...one, from, to }, text, language));
    }
    return told.join(inLanguage(language, '', ' '));
  }
  // The wording of the question goes before the view: who asks for the largest entries gets them
  // whatever pickViewKind would choose.
  if (asksForLargest(text)) return entriesFor(db, user, query, language, true);
  const view = pickViewKind(query, text);
  if (view === 'table') return entriesFor(db, user, query, language);
  // categoriesFor looks at neither keyword nor person, so a pie question that names one goes to
  // sumsFor, which does. Otherwise it would be answered with everybody's spending.
  return view === 'pie' && !query.keyword && !query.who
    ? categoriesFor(db, user, query, language)
    : sumsFor(db, user, query, text, language);
}

/** What was last paid for a thing whose price somebody asks for: nobody here knows that. */
function lastPaid(db: Database, user: User, query: ParsedQuery, language: Language): string {
  const { from: start, to: end, keyword, scope } = query;
  const about = keyword ?? '';
  const asked = { start, end, about, type: 'expense', pageSize: 5, ...(scope && { scope }) };
  // Takes the first entry that wasn't rejected, which is the last purchase only as long as
  // recordsFor lists the newest first. Asking for five leaves some to fall back on when the first
  // was rejected.
  const last = recordsFor(db, user, asked).find(
    ({ confirm_status }) => confirm_status !== 'rejected',
  );
  if (!last) {
    return inLanguage(
      language,
      `近一年没记过「${about}」，现在的行情我不知道。`,
      `Nothing paid for "${about}" in the last year, and what it costs now I don't know.`,
    );
  }
  // An entry without a rate is reckoned at 1.
  const sum = money(worthInYuan(last.amount, last.fx_rate ?? 1));
  const day = dayInWords(language, last.record_date);
  return inLanguage(
    language,
    `上次买「${about}」是 ${day}，一共 ${sum}，不是单价；现在的行情我不知道。`,
    `The last time, on ${day}, "${about}" came to ${sum} in all, not for each. What it costs now I don't know.`,
  );
}

/**
 * No space stands before the English insertion because asked brings its own: "nothing" and ' on
 * "coffee"' join cleanly, and an empty insertion leaves no double space.
 */
const noneIn = (query: ParsedQuery, language: Language) =>
  inLanguage(
    language,
    `${daysOf(query, language)}，${asked(query, language)}一笔都没有。`,
    `${daysOf(query, language)}: nothing${asked(query, language)} in the book.`,
  );

/** Whose money a question is about, and the thing that it names, if it does. */
function asked({ who, keyword, type }: ParsedQuery, language: Language): string {
  // The asker's "me" becomes "you" in the answer. With keyword coffee and who "me", English gives
  // ' on "coffee" by you' and Chinese 你的「coffee」; for income the English words turn to "from" and
  // "for".
  const isSelf = who === '我' || who === 'me';
  if (language === 'en') {
    const [on, by] = type === 'income' ? ['from', 'for'] : ['on', 'by'];
    return (keyword ? ` ${on} "${keyword}"` : '') + (who ? ` ${by} ${isSelf ? 'you' : who}` : '');
  }
  const whose = isSelf ? '你' : (who ?? '');
  return keyword ? `${whose}${who ? '的' : ''}「${keyword}」` : whose;
}

/** One sum for several things: 打车和加油一共花了多少. */
const TOGETHER =
  /^(?!.*(?:各|分别)).*(?:[一总]共|加起来|合[起计])|\b(?:together|combined|altogether|in (?:all|total))\b/i;
const ASKS_FOR_SHARE = /占|百分|几成|%|\b(?:per ?cent(?:age)?|share|proportion|how much of)\b/i;
/**
 * Anchored at both ends, so a thing such as "menu" isn't taken for the asker.
 */
const ME = /^(?:我|me)$/i;

/** What went on each thing that a question names, or came from it; without any, all that went, came and stayed. */
async function sumsFor(
  db: Database,
  user: User,
  query: ParsedQuery,
  question: string,
  language: Language,
): Promise<string> {
  const range = { start: query.from, end: query.to };
  const days = daysOf(query, language);
  const { who, keyword, type, scope = 'home' } = query;
  // These totals cover the whole book in the range, whoever and whatever was asked for. They serve
  // as the answer to a general question, as the base of a share, and as the fallback when the
  // named things have no entries.
  const { count: entries, ...all } = sumsOf(db, user.familyId, scope, range);
  if (entries === 0) return noneIn(query, language);
  if (!who && !keyword) return inAndOut(days, all, language);
  if (who && !keyword && asksForBoth({ text: question })) {
    // Expense and income come from two calls that differ in the type, so what stayed has to be
    // worked out here: 500 in and 300 out leave 200.
    const { expense } = await spentOn(db, user, who, range, undefined, scope);
    const { income } = await spentOn(db, user, who, range, 'income', scope);
    const whose = asked(query, language).trim();
    const left = income - expense;
    return inAndOut(
      `${days}${inLanguage(language, '，', ' ')}${whose}`,
      { expense, income, left },
      language,
    );
  }
  const sums: ({ thing: string } & Awaited<ReturnType<typeof spentOn>>)[] = [];
  // The keyword 打车、加油 gives two sums, but one when the question says 一共 without 各 or 分别. Without a
  // keyword the loop still runs once, on an empty thing, and the person alone is looked up.
  for (const thing of TOGETHER.test(question) ? [keyword ?? ''] : (keyword ?? '').split('、')) {
    const words = [who, thing].filter(Boolean).join('、');
    sums.push({ thing, ...(await spentOn(db, user, words, range, type ?? undefined, scope)) });
  }
  // Only when nothing named has an entry. If one of two things has some, both are told, the other
  // with 0 entries.
  if (sums.every(({ count }) => count === 0)) {
    // What was taken for a thing may have been none.
    const rest = type === 'income' ? ['进来', 'came in'] : ['出去', 'went out'];
    const sum = money(type === 'income' ? all.income : all.expense);
    return (
      noneIn(query, language) +
      inLanguage(language, `一共${rest[0]} ${sum}。`, ` In all ${sum} ${rest[1]}.`)
    );
  }
  // The share is of all spending in the same book and range, not of the things named: 120 out of
  // 480 gives 25%. The check for a positive total also keeps the division from meeting 0.
  const shareOf = (expense: number) => {
    if (!ASKS_FOR_SHARE.test(question) || expense <= 0 || all.expense <= 0) return '';
    const percent = Math.round((expense / all.expense) * 100);
    return inLanguage(language, `，占支出的 ${percent}%`, `, ${percent}% of all spending`);
  };
  const told = sums.map(({ thing, expense, income, count, refunded_later }) => {
    // The asker may turn up among the things rather than as who. Then the word moves over to who,
    // so the answer says "you" instead of quoting it as a thing.
    const isMe = ME.test(thing);
    const about = asked(
      { ...query, who: isMe ? thing : who, keyword: isMe ? null : thing },
      language,
    );
    const sum = money(income || expense);
    return (
      inLanguage(
        language,
        `${about}一共 ${sum}，${count} 笔`,
        `${sum}${type === 'income' ? ' came in' : ''}${about}, ${count} ${count === 1 ? 'entry' : 'entries'}`,
      ) +
      shareOf(expense) +
      (refunded_later > 0
        ? inLanguage(
            language,
            `，后来退回 ${money(refunded_later)}`,
            `, ${money(refunded_later)} of it refunded later`,
          )
        : '')
    );
  });
  return days + inLanguage(language, `，${told.join('；')}。`, `: ${told.join('; ')}.`);
}

/**
 * What stayed is taken as given and not checked against the other two, so a caller must pass
 * figures that belong together.
 */
const inAndOut = (
  days: string,
  { expense, income, left }: { expense: number; income: number; left: number },
  language: Language,
) =>
  inLanguage(
    language,
    `${days}，出去 ${money(expense)}，进来 ${money(income)}，留下 ${money(left)}。`,
    `${days}: ${money(expense)} went out, ${money(income)} came in, ${money(left)} stayed.`,
  );

/** As many as can be listened to. */
const MOST_NAMED = 5;

function categoriesFor(db: Database, user: User, query: ParsedQuery, language: Language): string {
  const range = { start: query.from, end: query.to };
  // Categories whose sum is 0 or below are dropped. The cut to five below sorts nothing and relies
  // on byCategory giving the largest first.
  const spent = byCategory(db, user, 'expense', range, query.scope).filter(
    ({ amount }) => amount > 0,
  );
  if (spent.length === 0) return noneIn(query, language);
  const largest = spent
    .slice(0, MOST_NAMED)
    .map(({ name, amount }) => `${categoryIn(language, name)} ${money(amount)}`);
  return daysOf(query, language) + inLanguage(language, '，', ': ') + listed(largest, language);
}

/** What is said behind an entry that doesn't count. */
const STATES = {
  confirmed: ['', ''],
  pending: ['（待确认）', ' (pending)'],
  rejected: ['（已驳回）', ' (rejected)'],
} as const;

/** The latest entries of some days, or those that cost most. */
function entriesFor(
  db: Database,
  user: User,
  query: ParsedQuery,
  language: Language,
  largest = false,
): string {
  const { from: start, to: end, who, keyword, type, scope } = query;
  const about = [who, keyword].filter(Boolean).join('、');
  // The order of the spreads matters: a type in the query comes after the one for the largest and
  // overrides it, so the largest income is listed as income, and expense is only the default.
  const entries = recordsFor(db, user, {
    start,
    end,
    ...(about && { about }),
    ...(largest && { sort: 'largest', type: 'expense' }),
    ...(type && { type }),
    ...(scope && { scope }),
    pageSize: MOST_NAMED,
  });
  if (entries.length === 0) return noneIn(query, language);
  const told = entries.map((entry) => {
    const { record_date, remark, category_name, amount, fx_rate, confirm_status } = entry;
    const sign = bringsIn(entry.type) ? '+' : '';
    // A blank remark gives way to the name of the category, so no entry is told without a word for
    // it.
    const what = remark.trim() || categoryIn(language, category_name);
    const sum = money(worthInYuan(amount, fx_rate ?? 1));
    const state = STATES[confirm_status][language === 'en' ? 1 : 0];
    return `${dayInWords(language, record_date)} ${what} ${sign}${sum}${state}`;
  });
  return listed(told, language);
}

const listed = (parts: readonly string[], language: Language) =>
  parts.join(inLanguage(language, '，', ', ')) + inLanguage(language, '。', '.');

/** What lies in the accounts that a question names, or in all of them; without any, what the month left. */
function balancesFor(db: Database, user: User, question: string, language: Language): string {
  const accounts = accountsOf(db, user);
  // An account counts as named when its whole name occurs in the question, in either case. If none
  // does, all accounts are told.
  const named = accounts.filter(({ name }) => question.toLowerCase().includes(name.toLowerCase()));
  const asked = named.length > 0 ? named : accounts;
  if (asked.length > 0) {
    const balances = asked.map(({ name, balance }) => `${name} ${money(balance)}`);
    return listed(balances, language);
  }
  // Reached only when the user has no accounts at all; the month's sums then come from the home
  // book alone.
  const sums = sumsOf(db, user.familyId, 'home', daysOfMonth(thisMonth()));
  return inAndOut(inLanguage(language, '这个月', 'This month'), sums, language);
}

function daysOf({ from, to }: ParsedQuery, language: Language): string {
  if (from === EVER) return inLanguage(language, '从开始记账到现在', 'Since the first entry');
  // Both ends must lie in this year, and both get the same flag, so a range over New Year has its
  // two dates worded alike.
  const thisYear = isThisYear(from) && isThisYear(to);
  const [first, last] = [from, to].map((day) => dayInWords(language, day, thisYear));
  return from === to ? `${first}` : `${first}${inLanguage(language, '到', ' to ')}${last}`;
}
