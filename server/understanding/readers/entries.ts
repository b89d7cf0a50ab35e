import type { ParsedRecord } from '../../../src/understand/intent.ts';
import { daysBetween } from '../../values/clock.ts';
import { findPeriod } from '../days/periods.ts';
import { likelyCategories } from '../learnt/categories.ts';
import { isEarned } from '../learnt/kinds.ts';
import { type Line, lineOf } from '../line.ts';
import { cents } from '../sums/numbers.ts';
import { FEE } from '../sums/retold.ts';
import type { Sum } from '../sums/sums.ts';
import { inItsLanguage } from '../wording/english.ts';
import { accountIn } from '../words/accounts.ts';
import { without } from '../words/found.ts';
import { type EntryType, topicsIn } from '../words/words.ts';

/** Between one spending and the next. */
const SEPARATOR = /(?:[\s，,。；;、/和跟再]|然后|还有|另外|\band\b)+/g;
const STRONG_SEPARATOR =
  /(?:[，,。；;、/+]|\.(?=\s)|然后|还有|另外|\b(?:and|then|plus)\b)[\s，,。；;、]*/g;
const LEAD = /^(?:[\s，,。；;、/+]|然后|还有|另外|and\b)+/;
/** Before a sum, these tell nothing of what was paid for: 打车花了38. A flower was bought: 买花38. */
const PAYING =
  /(?:一共|总共)?(?:(?:花费?|付|用|交)了|(?<!^|[买卖送订鲜插养束朵支盆兰菜棉瑰合桂菊])花)(?=\s|$)|^花(?=\s+\S)/g;

/** What is said behind the last of several sums and holds for all: 都是昨天的, 我都用微信付的, both out of Barclays. */
const OF_ALL =
  /^[\s，,。；;]*(?:[我们今昨天儿\s]{0,4}(?:都|全(?=[部是都交付买])|一起)|(?:both|all)\b).*$/i;
/** zoo 54 and lunch 38 yesterday */
const DAY_LAST = /(?:天|周.|号)\s*(?:早上|[上中下]午|傍晚|晚上|夜里)?$/;

/** The entries that a sentence tells of, one for each sum of money. */
export function entriesIn(line: Line): ParsedRecord[] {
  return entriesFor(line).map((entry) => ({
    ...entry,
    remark: inItsLanguage(entry.remark, line.text),
  }));
}

function entriesFor(line: Line): ParsedRecord[] {
  const { said, timeless, sums, today } = line;
  const entries: ParsedRecord[] = [];
  const parts = sums.filter(({ isTotal }) => !isTotal);
  const isEnglish = !/[一-龥]/.test(line.text);
  const behind = parts.length > 1 ? said.slice(parts.at(-1)?.end) : '';
  const ofAll = OF_ALL.exec(behind)?.[0] ?? '';
  const isOfAll = ofAll || (isEnglish && DAY_LAST.test(behind));
  const dateOfAll = isOfAll ? dateIn(behind, today) : null;
  // A few words tell less for sure than the whole sentence.
  const clearness = parts.length > 1 ? (isEarned(line) ? 1.5 : 6) : undefined;
  let told = '';
  for (const { sum, at, end } of cutBetween(timeless.slice(0, said.length - ofAll.length), parts)) {
    const last = entries.at(-1);
    // 昨天打车38吃饭25: both were yesterday.
    const date = dateIn(said.slice(at, end), today, last?.record_date ?? dateOfAll);
    const part = parts.length > 1 ? lineOf(said.slice(at, end).replace(LEAD, ''), line) : line;
    const own = without(timeless, sum).slice(at, end);
    const isLike = last && goesOn(own, told, last.type);
    const isIncome = isLike ? last.type === 'income' : isEarned(part, clearness);
    const type = isIncome ? 'income' : 'expense';
    told = isClear(own, type) ? own : `${told} ${own}`;
    const entry = entryOf(own, sum, date, type, told);
    const account_hint = entry.account_hint ?? accountIn(ofAll, type);
    entries.push({ ...entry, account_hint, remark: entry.remark + unknownMoney(sum, line) });
  }
  const total = sums.findLast(({ isTotal }) => isTotal);
  if (!total) return entries;

  // 面包12牛奶6一共18 are two entries; 寄快递12续重3一共15 is one, and so is bread 12, milk 6, total 18.
  const things = entries.filter(({ remark }) => !(remark.startsWith('加') || FEE.test(remark)));
  const areNamed = things.every(({ remark }) => topicsIn(remark, 'expense').length > 0);
  const addUp = cents(entries.reduce((sum, { amount }) => sum + (amount ?? 0), 0)) === total.amount;
  if (things.length > 1 && areNamed && addUp && !isEnglish) return entries;
  const type = isEarned(line) ? 'income' : 'expense';
  return [entryOf(without(timeless, total), total, dateIn(said, today), type)];
}

/** What tells of something else that was done. */
const DEED =
  /[了买付交给花还转请换寄充订]|下单|\b(?:bought|sent|gave|passed|went|gone|ordered|treated|got|took|put)\b/i;
const GOODS = /买菜|零食饮品|烟酒|购物|日用百货|服装鞋帽|美妆个护|书籍/;

/** Whether a part leaves out what was done, as it is the same as before: 二楼1300 of 一楼收租1500，二楼1300. */
function goesOn(own: string, told: string, type: ParsedRecord['type']): boolean {
  if (!/[一-龥a-z]{2}/i.test(own)) return true;
  if (type !== 'income' || DEED.test(own)) return false;
  // What is named behind wages was paid for; what is named behind a bike that was sold, was sold too.
  const wasSold = topicsIn(told, 'expense').length > 0;
  return topicsIn(own, 'expense').every(({ category }) => wasSold && GOODS.test(category));
}

/** Less likely categories of a part may come from anything in it, such as the name of a child. */
const CLEAR = 0.7;

/** Whether the words of a part tell by themselves what it was for, unlike 24 for Max and 31 for Ella. */
const isClear = (words: string, type: EntryType) =>
  topicsIn(words, type).some(({ isVague }) => !isVague) ||
  (likelyCategories(words, type)[0]?.likelihood ?? 0) >= CLEAR;

/** Money that the ledger can't convert is booked as the same number of yuan, so the entry says what it was: 打车 11英镑. */
function unknownMoney({ currency, at, end }: Sum, { text, timeless }: Line): string {
  if (currency !== '' || !/[一-龥]/.test(text)) return '';
  const sign = /[£₹₩฿₱₦]?$/.exec(timeless.slice(0, at))?.[0] ?? '';
  return ` ${sign}${timeless.slice(at, end)}`;
}

/** The entry that some words tell of, their sum taken out. */
export function entryOf(
  words: string,
  sum: Sum | null,
  date: string | null,
  type: EntryType = 'expense',
  /** What tells the category, if not these words alone. */
  told = words,
): ParsedRecord {
  return {
    type,
    amount: sum?.amount ?? null,
    ...(sum?.currency && { currency: sum.currency }),
    ...(sum?.whole && { share_of: sum.whole }),
    category_candidates: categoriesOf(told, type).map((name) => ({ id: null, name })),
    record_date: date,
    account_hint: accountIn(words, type),
    remark: tellingWords(words),
  };
}

/** Words from which the sum was taken out, without what only led to it. */
export const tellingWords = (words: string) =>
  words
    .replace(LEAD, '')
    .replace(PAYING, '')
    .replace(/[\s，,。；;、¥￥$€£]+/g, ' ')
    .replace(/[(（]\s*[)）]/g, '')
    .replace(/[\s:：—–.@-]+$/, '')
    .trim();

/** Below it a category is a guess, unless a word that the vocabulary knows speaks for it. */
const LEAST_SURE = 0.3;
const MOST_CATEGORIES = 3;

/** The names of the categories that suit, best first. */
function categoriesOf(words: string, type: EntryType): string[] {
  const topics = topicsIn(words, type);
  const clear = topics.filter(({ isVague }) => !isVague);
  const known = (clear.length > 0 ? clear : topics).map(({ category }) => category);
  const likely = likelyCategories(words, type);
  const names = [
    ...likely.filter(({ likelihood }) => likelihood >= LEAST_SURE),
    ...likely.filter(({ is }) => known.includes(is)),
  ].map(({ is }) => is);
  return [...new Set(names)].slice(0, MOST_CATEGORIES);
}

/** How many days back a name still tells when money was spent, and not what for. */
function mostDaysBack(name: string, isOneDay: boolean): number {
  // 8月电费 that is entered in December was paid for August, not then.
  if (!isOneDay) return 31;
  // 物业费 of the 28号 that is entered on the 27th is the next one's.
  if (/^\D{0,2}\d+号$/.test(name)) return 20;
  // 三八节的补贴
  return /[月年前]/.test(name) ? Number.POSITIVE_INFINITY : 60;
}

/** Signs that a day to come isn't the one on which the money goes: 他说明天给我. */
const PAID = /了|[付交]过|今天|说|\b(?:paid|bought|booked)\b/i;

/** Paid before the day that it is for. */
const BOOKED = /票|订|\b(?:tickets?|flights?|book(?:ed|ing))\b/i;

/** The day of an entry, null for today; without a word for it, the day given. */
export function dateIn(text: string, today: string, otherwise: string | null = null) {
  const period = findPeriod(text, today, 'past');
  if (!period) return otherwise;
  const { from, to, at, end } = period;
  const name = text.slice(at, end);
  const isBooked = BOOKED.test(text);
  if (from === to && from > today) {
    // 明天午饭30 is meant for tomorrow; 后天的机票800 and 买了明早的票100 were paid today.
    const isPaid = isBooked || PAID.test(text) || text[end] === '的' || name.endsWith('后');
    return isPaid || /[\d十百]/.test(text.slice(0, at)) ? null : from;
  }
  // 刚把上个月的水电交了
  if (/^刚|刚刚|刚才/.test(text)) return null;
  // ticket for Saturday 34
  if (isBooked && /\bfor\s*$/.test(text.slice(0, at))) return null;
  const isOfThisMonth = to.slice(0, 7) === today.slice(0, 7);
  const usual = isOfThisMonth ? 31 : mostDaysBack(name, from === to);
  // 23号的机票 that is entered on the 17th is for a day to come.
  const most = isBooked ? Math.min(usual, 20) : usual;
  return to < today && daysBetween(to, today) <= most ? to : null;
}

/** Where each sum's own words begin and end. */
function cutBetween(text: string, sums: Sum[]): { sum: Sum; at: number; end: number }[] {
  const isNamedFirst = /[一-龥a-z]/i.test(text.slice(0, sums[0]?.at).replace(PAYING, ''));
  const cuts = sums.slice(1).map((sum, i) => {
    const before = sums[i]?.end ?? 0;
    const gap = text.slice(before, sum.at);
    // 外卖24 昨天的，买菜41: a comma parts more than a blank.
    const strong = [...gap.matchAll(STRONG_SEPARATOR)];
    const separators = strong.length > 0 ? strong : [...gap.matchAll(SEPARATOR)];
    // 早饭8 午饭25 names the thing first; 50的肉和30的菜 and 35买菜20打车 name the price first.
    if (isNamedFirst && !/^(?:的| (?:for|on) )/.test(gap))
      return before + (separators[0]?.index ?? 0);
    const last = separators.at(-1);
    return before + (last ? last.index + last[0].length : gap.length);
  });
  return sums.map((sum, i) => {
    const at = cuts[i - 1] ?? 0;
    // 水费61和电费188, but not 午饭30，和小明看电影40
    const isJoined = i > 0 && text[at] === '和';
    return { sum, at: isJoined ? at + 1 : at, end: cuts[i] ?? text.length };
  });
}
