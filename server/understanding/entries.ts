import type { ParsedRecord } from '../../src/understand/intent.ts';
import { findClock } from '../../src/understand/schedule.ts';
import { accountIn } from './accounts.ts';
import { without } from './line.ts';
import { findPeriod } from './periods.ts';
import { type Sum, sumsIn } from './sums.ts';
import { type EntryType, topicsIn } from './words.ts';

/** Signs of money coming in that hold whatever else is said: 老妈给了我2000买衣服. */
const COMES_IN = /退(?:了|款|货|钱|回|税|押金)|返现|还了?我|给了我|refund/i;
const EARNED = new RegExp(
  '(?<![买交还])(?:工资|薪水|薪资|奖金|年终奖|分红|收益|利息|公积金|奖学金|退休金|养老金|补贴|津贴|补助|稿费)(?!卡)|' +
    '租客|到账|到手|进账|入账|收到|收了|收入|收租|收钱|收款|领[了到]|抢(?:红包|[了到])|赚|挣|报销|兼职|中奖|中了|' +
    '转来|转我|给我[转发打汇]|(?<!我)给[转打汇]了|赢|(?:老板|公司|单位)发|^我?(?:爸|妈|公公|婆婆|爷爷|奶奶|儿子|女儿|闺女|老公|老婆).{0,2}给[了我]|(?<![外小])卖(?!部)|salary|发工资|received|earned|bonus|sold',
  'i',
);
/** Signs of spending in a sentence that also speaks of income: 拿奖金买了手机, 给阿姨发工资. */
const SPENT =
  /阿姨|保姆|月嫂|员工|收了?.{1,6}费|花了|付了|买|(?<!租客)交|[要能可]以?报销|给(?!我).{1,5}[发转]/;

/** Behind these a word tells where somebody went, not what was paid for: 打车去医院. */
const WHERE = /[去到在回从往]$/;

/** Words that mean something else beside others: 演唱会门票, 住院押金. */
const VAGUE = new Set(['门票', '押金', '会员', '修', '票', '生活费', '工资']);

const SEPARATOR = /[\s，,。；;、]+|然后|还有|另外|[和跟再]|\band\b/g;

/** A text whose days and clock times are blanks, so that their numbers aren't taken for money. */
export function withoutTimes(text: string, today: string): string {
  let rest = text;
  for (;;) {
    const clock = findClock(rest);
    const time = clock
      ? { at: clock.at, end: clock.at + clock.said.length }
      : findPeriod(rest, today, 'past');
    if (!time) return rest;
    rest = without(rest, time);
  }
}

/** The entries that a sentence tells of, one for each sum of money. */
export function entriesIn(said: string, today: string): ParsedRecord[] {
  const text = withoutTimes(said, today);
  const sums = sumsIn(text);
  const total = sums.findLast(({ isTotal }) => isTotal);
  const parts = sums.filter(({ isTotal }) => !isTotal);
  const entries: ParsedRecord[] = [];
  for (const { sum, at, end } of cutBetween(text, parts)) {
    // 昨天打车38吃饭25: both were yesterday.
    const date = dateIn(said.slice(at, end), today, entries.at(-1)?.record_date);
    entries.push(entryOf(without(text, sum).slice(at, end), sum.yuan, date));
  }
  if (!total) return entries;

  // 苹果10香蕉15一共25 is one entry; 买菜35打车20一共55 are two.
  const categories = new Set(entries.map((entry) => entry.category_candidates[0]?.name));
  const addUp = entries.reduce((sum, { amount }) => sum + (amount ?? 0), 0) === total.yuan;
  if (categories.size > 1 && addUp) return entries;
  return [entryOf(without(text, total), total.yuan, dateIn(said, today))];
}

/** The entry that some words tell of, their sum taken out. */
export function entryOf(words: string, amount: number | null, date: string | null): ParsedRecord {
  const type = typeOf(words);
  return {
    type,
    amount,
    category_candidates: categoriesOf(words, type).map((name) => ({ id: null, name })),
    record_date: date,
    account_hint: accountIn(words),
    remark: words.replace(/[\s，,。；;、]+/g, ' ').trim(),
  };
}

function typeOf(text: string): EntryType {
  const isIncome = COMES_IN.test(text) || (EARNED.test(text) && !SPENT.test(text));
  return isIncome ? 'income' : 'expense';
}

/** The names of the categories that suit, best first. */
function categoriesOf(text: string, type: EntryType): string[] {
  const topics = topicsIn(text, type).reverse();
  const things = topics.filter(({ at }) => !WHERE.test(text.slice(0, at)));
  const exact = things.filter(({ word }) => !VAGUE.has(word));
  // Whatever a pet needs, from food to injections, is spent on the pet.
  const forPet = things.filter(({ category }) => category === '宠物');
  const names = [...forPet, ...exact, ...things, ...topics].map(({ category }) => category);
  if (type === 'income') names.push('其他收入');
  return [...new Set(names)].slice(0, 3);
}

/** The day of an entry, null for today; without a word for it, the day given. */
export function dateIn(text: string, today: string, otherwise: string | null = null) {
  const period = findPeriod(text, today, 'past');
  if (!period) return otherwise;
  return period.to < today ? period.to : null;
}

/** Where each sum's own words begin and end. */
function cutBetween(text: string, sums: Sum[]): { sum: Sum; at: number; end: number }[] {
  const isNamedFirst = /[一-龥a-z]/i.test(text.slice(0, sums[0]?.at));
  const cuts = sums.slice(1).map((sum, i) => {
    const before = sums[i]?.end ?? 0;
    const gap = text.slice(before, sum.at);
    const separators = [...gap.matchAll(SEPARATOR)];
    // 早饭8 午饭25 names the thing first; 50的肉和30的菜 and 35买菜20打车 name the price first.
    if (isNamedFirst && !gap.startsWith('的')) return before + (separators[0]?.index ?? 0);
    const last = separators.at(-1);
    return before + (last ? last.index + last[0].length : gap.length);
  });
  return sums.map((sum, i) => ({ sum, at: cuts[i - 1] ?? 0, end: cuts[i] ?? text.length }));
}
