import type { ParsedRecord } from '../../../contract/intent.ts';
import { NO_CURRENCY } from '../../../src/understand/intent.ts';
import { isChinese } from '../../../src/understand/traditional.ts';
import { isEarned, isMoved, mayBeEither, mayBeTalk } from '../learnt/kinds.ts';
import { amountsOf, type Line, lineOf } from '../line.ts';
import { isKept } from '../sums/currencies.ts';
import { cents } from '../sums/numbers.ts';
import { FEE } from '../sums/retold.ts';
import type { Sum } from '../sums/sums.ts';
import { inItsLanguage } from '../wording/ownWords.ts';
import { accountIn } from '../words/accounts.ts';
import { type Found, without } from '../words/found.ts';
import { type EntryType, topicsIn } from '../words/words.ts';
import { categoriesOf, entryOf, tellsCategory } from './entry.ts';
import { dateIn, isForSpan } from './entryDay.ts';
import { type Part, partsOf } from './entryParts.ts';
import {
  LEAD,
  tellingWords,
  tellsNothingNew,
  withoutAccount,
  withoutName,
  withoutReckoning,
} from './entryWords.ts';
import { isUncounted } from './uncounted.ts';
import { otherPayer, typeTold } from './whoPaid.ts';

/** The entries that a sentence tells of, one for each sum of money that didn't just change its place. */
export function entriesIn(line: Line): ParsedRecord[] {
  const paid_by = otherPayer(line);
  if (isMoved(line) === 'yes' && !paid_by) return [];
  const entries = entriesOfParts(line);
  const entry = entryOfTotal(line, entries);
  return (entry ? [entry] : withoutWhole(entries)).map((entry) => ({
    ...entry,
    remark: inItsLanguage(entry.remark, line.text),
    ...(paid_by && { asks: undefined, paid_by }),
  }));
}

/** 营业额1280，微信700，现金580 tells how the first sum was paid: each of the others is a part of it. */
function withoutWhole(entries: ParsedRecord[]): ParsedRecord[] {
  const [whole, ...parts] = entries;
  const sum = parts.reduce((all, { amount }) => all + (amount ?? 0), 0);
  const areWays = parts.every(({ remark }) => tellsNothingNew(remark));
  if (!whole || parts.length < 2 || cents(sum) !== whole.amount || !areWays) return entries;
  return parts.map(({ asks, ...part }) => ({
    ...whole,
    amount: part.amount,
    account_hint: part.account_hint,
    remark: `${whole.remark} ${part.remark}`.trim(),
  }));
}

const typeOf = (line: Line, clearness?: number): EntryType =>
  (otherPayer(line) ? 'expense' : typeTold(line.said)) ??
  (isEarned(line, clearness) ? 'income' : 'expense');

function entriesOfParts(line: Line): ParsedRecord[] {
  const { said, timeless, today } = line;
  const { parts, ofAll } = partsOf(line);
  const amounts = amountsOf(timeless, line.text);
  const isOnly = parts.length === 1;
  // A few words tell less for sure than the whole sentence.
  const clearness = isOnly ? undefined : isEarned(line) ? 1.5 : 6;
  const isOpen = !typeTold(said) && (mayBeTalk(line) || mayBeEither(line));
  const entries: ParsedRecord[] = [];
  /** What the parts behind it are taken off: 工资9300，其中奖金800. */
  let whole: ParsedRecord | undefined;
  /** All words that tell what the last entry was for. */
  let told = '';
  for (const part of parts) {
    const last = entries.at(-1);
    const words = without(timeless, part.sum).slice(part.at, part.end).replace(FREE, ' ');
    const own = said.slice(part.at, part.end);
    const moved = isMoved(isOnly ? line : lineOf(own.replace(LEAD, ''), line));
    // 取了2000付给师傅450: the second sum was paid from the first.
    const isPaid = last === undefined && part !== parts[0] && SPENT.test(words);
    if (moved === 'yes' && !isPaid) continue;
    const type =
      last?.type && goesOn(words, told, last.type)
        ? last.type
        : typeOf(isOnly ? line : lineOf(own.replace(LEAD, ''), line), clearness);
    const account = accountIn(words, type) ?? accountIn(ofAll, type);
    const thing = withoutName(words, account);
    // 晚饭微信付了50 现金30: an account alone tells nothing new.
    const tellsMore = tellsCategory(thing, type) && !(last && thing.trim() === account);
    told = tellsMore ? thing : `${told} ${thing}`;
    // 昨天打车38吃饭25: both were yesterday.
    const date =
      type === 'income' && isForSpan(own, today)
        ? null
        : dateIn(own, today, last?.record_date ?? dateIn(ofAll, today));
    whole = isPartOf(words, part, timeless) ? (whole ?? last) : undefined;
    if (whole?.amount && whole.type === type && whole.amount > part.sum.amount) {
      whole.amount = cents(whole.amount - part.sum.amount);
      if (OTHER_PAYS.test(words)) continue;
    }
    entries.push({
      ...entryOf(words, part.sum, date, type),
      ...(isUncounted(line) && { amount: null }),
      category_candidates: categoriesOf(told, type),
      account_hint: account,
      remark: remarkOf(part, line, account, amounts),
      ...((moved !== 'no' || (isOnly && isOpen)) && { asks: true }),
    });
  }
  return entries;
}

/** The one entry for things that are told with what they cost together, if they aren't entries of their own. */
function entryOfTotal(line: Line, entries: readonly ParsedRecord[]): ParsedRecord | null {
  const { text, said, timeless, sums, today } = line;
  const total = sums.findLast(({ isTotal }) => isTotal);
  if (!total) return null;
  // 面包12牛奶6一共18 are two entries; 寄快递12续重3一共15 is one, and so is bread 12, milk 6, total 18.
  const things = entries.filter(({ remark }) => !(remark.startsWith('加') || FEE.test(remark)));
  const areNamed = things.every(({ remark }) => topicsIn(remark, 'expense').length > 0);
  const addUp = cents(entries.reduce((sum, { amount }) => sum + (amount ?? 0), 0)) === total.amount;
  if (things.length > 1 && areNamed && addUp && isChinese(text)) return null;
  const entry = entryOf(without(timeless, total), total, dateIn(said, today), typeOf(line));
  const whole = { sum: total, at: 0, end: timeless.length };
  const amounts = amountsOf(timeless, text);
  return { ...entry, remark: remarkOf(whole, line, entry.account_hint, amounts) };
}

/** What cost nothing tells nothing of what did: 快递费没要. */
const FREE = /[一-龥]{0,3}(?:费|袋子?)(?:没[要收]钱?|不要钱|免[了费])/;

/** Whether a part tells how much of the sum before it was for something: 其中奖金800, 15 of it on wine. */
const isPartOf = (words: string, { at, sum }: Part, text: string) =>
  /其中|里(?:[头面]有?|有)|包括|包含|\bincl(?:uding)?\b/.test(words.slice(0, sum.at - at)) ||
  /^ of (?:it|which|that|them|those)\b/i.test(text.slice(sum.end));

/** A part that is nobody's here to pay: electricity 60, but the landlord pays 20 of it. */
const OTHER_PAYS = /\b(?!(?:i|we)\b)[a-z]+ (?:pays|covers|covered|paid|花了)(?=\s)/i;
const SPENT = /付|买|交|花|\b(?:pay|paid|buy|bought|spent)\b/i;

/** What tells of something else that was done. */
const DEED =
  /[了买付交给花还转请换寄充订]|下单|\b(?:bought|sent|gave|passed|went|gone|ordered|treated|got|took|put|costs?)\b/i;
const GOODS = /买菜|零食饮品|烟酒|购物|日用百货|服装鞋帽|美妆个护|书籍/;

/** What an entry among others must say to be none of what was spent. */
const CAME_IN =
  /[收卖退赚挣赢返]|中了|到账|进账|报销|报了|[给还转]我|\b(?:got|sold|refund(?:ed)?|earned|won|received|came in|cash ?back|me)\b/i;
/** What comes with wages, and is paid by others. */
const WITH_WAGES = /^\W*(?:小费|加班|补贴|奖金|提成)|\b(?:tips?|bonus|overtime)\b/i;

/** Whether a part leaves out what was done, as it is the same as before: 二楼1300 of 一楼收租1500，二楼1300. */
function goesOn(words: string, told: string, type: EntryType): boolean {
  if (!/[一-龥a-z]{2}/i.test(words)) return true;
  // 打车去32回来28
  if (type === 'expense') return !CAME_IN.test(words) && topicsIn(words, 'income').length === 0;
  if (/收了/.test(told) && /收了/.test(words)) return true;
  if (WITH_WAGES.test(words) && !/[给付花买交]/.test(words)) return true;
  if (DEED.test(words)) return false;
  // What is named behind wages was paid for; what is named behind a bike that was sold, was sold too.
  const wasSold = topicsIn(told, 'expense').length > 0;
  return topicsIn(words, 'expense').every(({ category }) => wasSold && GOODS.test(category));
}

function remarkOf(
  { sum, at, end }: Part,
  line: Line,
  account: string | null,
  amounts: readonly Found[],
): string {
  const others = amounts
    .filter((other) => other.at >= at && other.end <= end)
    .filter((other) => other.end <= sum.at || other.at >= sum.end)
    .map((other) => ({ at: other.at - at, end: other.end - at }));
  const words = withoutAccount(without(line.timeless, sum).slice(at, end), account);
  return tellingWords(withoutReckoning(words, others)) + unknownMoney(sum, line);
}

/** What was paid in money that entries can't be in: the card asks for it in yuan, and the entry says what it was. */
function unknownMoney({ currency, at, end }: Sum, { timeless }: Line): string {
  if (currency === null || currency === NO_CURRENCY || isKept(currency)) return '';
  const sign = /[£₹₩฿₱₦]?$/.exec(timeless.slice(0, at))?.[0] ?? '';
  return ` ${sign}${timeless.slice(at, end)}`;
}
