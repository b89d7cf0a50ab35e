import type { IntentResult, ParsedCorrection, ParsedRecord } from '../../contract/intent.ts';
import { matchCategory } from '../../src/understand/categoryMatch.ts';
import { keptPrivate } from '../../src/understand/keptPrivate.ts';
import { asShopEntry } from '../../src/understand/shopCategories.ts';
import { matchReminders } from '../../src/understand/titleMatch.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { membersOf } from '../family/families.ts';
import { accountsOf } from '../ledger/accounts.ts';
import { categoriesOf } from '../ledger/categories.ts';
import { lookUpPhrase } from '../ledger/phrases.ts';
import type { Book } from '../ledger/seeds.ts';
import { openReminders } from '../reminders/list.ts';
import { wallTime } from '../values/clock.ts';
import { askLedger } from './askedDays.ts';
import { readBalance } from './balances.ts';
import { fileCorrection } from './fileCorrection.ts';
import { leadToGroup } from './groupEntries.ts';
import { askOfMembersMoney, askOfOthersPayment } from './insideFamily.ts';
import { lineOf } from './line.ts';
import { asMoneyBack, readMoneyBack } from './moneyBack.ts';
import { nameCard, readCardRepayment, readDebtRepayment, readOwnCardRepayment } from './owing.ts';
import { accountCalled, ownAccountIn, paidWith, periodsIn, placesOf } from './paidWith.ts';
import { isDeletion, leadToVoid } from './readers/deletions.ts';
import { categoriesOf as categoriesNamedIn, entryOf } from './readers/entry.ts';
import { finish } from './readers/reminderChanges.ts';
import { readLoanAtHome, readRepayment } from './repayments.ts';
import { readSentence } from './sentences.ts';
import { keepWholeAtHome, oweNothingToAuthor } from './sharedAtHome.ts';
import { tellOwn } from './tellOwn.ts';
import { bookIn } from './whichBook.ts';

type Category = ReturnType<typeof categoriesOf>[number];

/**
 * What a sentence means to a user, whose family has its own people, categories and taught phrases. Its
 * days are seen from the time when it was said, and it is about the book that it names, or else the open one.
 */
export async function understandFor(
  db: Database,
  user: User,
  text: string,
  now = wallTime(),
  open: Book = 'home',
): Promise<IntentResult> {
  const { rest, rate } = withoutRate(keptPrivate(text) ?? text);
  if (rest === text) return understandOpen(db, user, text, now, open);
  const result = await understandOpen(db, user, rest, now, open);
  const { record, records } = result;
  // 别告诉妈妈我住院了 is no entry.
  if (!record) return understandOpen(db, user, text, now, open);
  const rated = (entry: ParsedRecord) => (entry.currency && rate ? { ...entry, rate } : entry);
  return { ...result, text, record: rated(record), records: records?.map(rated) ?? null };
}

/** What foreign money was worth: 汇率7.2, at a rate of 7.2. */
const RATE =
  /[，,\s]*(?:[按以]|\b(?:at )?(?:an? |the )?(?:exchange )?)(?:汇率|rate(?: (?:of|was|is))?)[是为:：\s]*(?<rate>\d+(?:\.\d+)?)(?:来?算)?|[，,\s]*汇率[是为按:：\s]*(?<said>\d+(?:\.\d+)?)/i;

/** A sentence without the rate that it names: that is no sum of its own. */
function withoutRate(text: string) {
  const { rate, said } = RATE.exec(text)?.groups ?? {};
  return { rest: text.replace(RATE, '').trim() || text, rate: Number(rate ?? said) || null };
}

async function understandOpen(
  db: Database,
  user: User,
  text: string,
  now: string,
  open: Book,
): Promise<IntentResult> {
  const names = accountsOf(db, user).map(({ name }) => name);
  const named = bookIn(db, user, text, { open, names });
  const book = named?.book ?? open;
  const short = named && (await understandIn(db, user, named.rest, now, book));
  // 明天去店里拿货 is a task like any other.
  const isOfBook = short && (short.record || short.correct || short.intent === 'query');
  const result = isOfBook ? { ...short, text } : await understandIn(db, user, text, now, book);
  return {
    ...inBook(book === 'shop' ? askingOfShop(result) : result, book),
    // Where none is named, the entry may stand in either.
    ...(named && result.correct && { correct: inNamedBook(result.correct, book) }),
  };
}

/** 上一笔记到店铺账 says where it is to stand, not where it stands. */
function inNamedBook(correct: ParsedCorrection, scope: Book): ParsedCorrection {
  const { amount, remark, record_date, category, paid_with, target_hint } = correct;
  const isTold = amount || remark || record_date || category || paid_with || target_hint;
  return isTold ? { ...correct, scope } : correct;
}

/** What a shop took in and what it made are no words in its entries: 店里这个月赚了多少, 营业额多少. */
function askingOfShop(result: IntentResult): IntentResult {
  const { text, query } = result;
  if (!query) return result;
  const keyword = query.keyword ?? '';
  const isNet = /[赚亏盈]|利润|\b(?:ma[kd]e|earn(?:ed)?|los[et]|profits?|loss)\b/i.test(text);
  if (!query.who && isNet && /^(?:$|[赚亏盈])|利润|profit/i.test(keyword)) {
    return { ...result, query: { ...query, keyword: null, type: null, net: true } };
  }
  // What did the shop take this week?
  const isTaken = keyword === '' && /\btak(?:e|en)\b|\btook\b/i.test(text);
  return isTaken || /^(?:营业额|营业收入|流水|销售额|takings|sales|revenue)$/i.test(keyword)
    ? { ...result, query: { ...query, keyword: null, type: 'income' } }
    : result;
}

/** Says of entries and of questions about money which book they belong to. */
function inBook(result: IntentResult, scope: Book): IntentResult {
  const { record, records, query } = result;
  return {
    ...result,
    ...(record && { record: { ...record, scope } }),
    ...(records && { records: records.map((entry) => ({ ...entry, scope })) }),
    ...(query?.kind.startsWith('spend_') && { query: { ...query, scope } }),
  };
}

async function understandIn(
  db: Database,
  user: User,
  text: string,
  now: string,
  book: Book,
): Promise<IntentResult> {
  const repayment = readRepayment(db, user, text);
  if (repayment) return { text, intent: 'record', repayment };
  const told = tellOwn(db, user, text);
  if (told) return told;
  const members = membersOf(db, user.familyId);
  const people = members.map(({ nickname }) => nickname);
  const result = asMoneyBack(await readSentence(user.id, text, now, people));
  if (result.intent === 'query') return askLedger(db, user, result, book);
  if (result.help?.go === 'cards') return nameCard(db, user, result);
  const atHome = readLoanAtHome(db, user, result);
  if (atHome) return { text, intent: 'record', repayment: atHome };
  const toCard =
    readCardRepayment(db, user, result, now) ?? readOwnCardRepayment(db, user, result, now);
  if (toCard) return toCard;
  const done = readDone(db, user, result, now);
  if (done) return done;
  const { type, amount: sum = null, currency } = result.record ?? {};
  // 给顾客退了60 is spent, and of foreign money nobody knows what it was in yuan.
  const isBack = !sum || (type !== 'expense' && !currency && !result.records);
  const back = isBack ? readMoneyBack(db, user, text, { book, now, sum }) : null;
  if (back) return back;
  if (result.intent === 'record') {
    const inGroup = leadToGroup(db, user, result);
    if (inGroup) return inGroup;
    const others = members.filter(({ user_id }) => user_id !== user.id);
    const names = others.map(({ nickname }) => nickname);
    const self = members.find(({ user_id }) => user_id === user.id);
    const payable = askOfOthersPayment(result, { name: self?.nickname ?? '', others: names });
    if (payable.help?.asks) return payable;
    const shared = keepWholeAtHome(askOfMembersMoney(payable, names, now), user.id, others);
    return (
      readDebtRepayment(db, user, result, now) ??
      fileEntries(db, user, oweNothingToAuthor(shared, user.id), book)
    );
  }
  if (result.intent === 'balance' || (result.correct && /余额|对不上|\bbalance\b/i.test(text))) {
    return readBalance(db, user, text, now) ?? result;
  }
  if (result.reminder?.action === 'cancel' && isDeletion(text)) {
    return readDeletion(db, user, result, now) ?? result;
  }
  if (result.intent === 'correct') return fileCorrection(db, user, result, now);
  // Words that only this family takes for an entry: 老规矩.
  if (result.intent === 'unknown' && taughtMeaning(db, user, [text])) {
    const record = entryOf(text, null, null);
    return fileEntries(db, user, { text, intent: 'record', record }, book);
  }
  return result;
}

/** What tells of something that has been done: 话费交了, paid the phone bill, but not 买菜. */
const DONE =
  /(?:了|过了?|好了?|完了?)[吧啦。.!！~～]*$|^(?:(?:i|we|just|already) )*(?:paid|bought|did|called|sent|booked|picked up|took|cleaned|returned|fixed|renewed)\b/i;

/** Without a sum that ends an open reminder of the same rather than opening an entry. */
function readDone(
  db: Database,
  user: User,
  { text, intent, record, records }: IntentResult,
  now: string,
): IntentResult | null {
  if (!/record|unknown/.test(intent) || records || record?.amount || !DONE.test(text)) return null;
  const answer = finish(lineOf(text, { now, people: [] }));
  const hint = answer?.reminder?.target_hint;
  const open = hint ? matchReminders(openReminders(db, user, {}), hint) : [];
  return answer && open.length > 0 ? { text, ...answer } : null;
}

/** What is to be deleted is an entry where no open reminder is called so: delete Finn's art class. */
function readDeletion(db: Database, user: User, { text, reminder }: IntentResult, now: string) {
  const hint = reminder?.target_hint;
  if (!hint || matchReminders(openReminders(db, user, {}), hint).length > 0) return null;
  const answer = leadToVoid(lineOf(text, { now, people: [] }));
  return answer && { text, ...answer };
}

/** How the family taught to record the first of some phrases that it taught at all. */
function taughtMeaning(db: Database, { familyId }: User, phrases: string[]) {
  const known = phrases
    .filter((phrase) => phrase.trim())
    .map((phrase) => lookUpPhrase(db, familyId, phrase))
    .find(({ status }) => status === 'active');
  return known?.mapping ?? null;
}

/** Gives the entries of a sentence the family's own categories and accounts. */
export function fileEntries(
  db: Database,
  user: User,
  result: IntentResult,
  book: Book = 'home',
): IntentResult {
  const categories = categoriesOf(db, user.familyId, book, true);
  const places = placesOf(db, user);
  const entries = result.records ?? (result.record ? [result.record] : []);
  const taught = entries.map(({ remark }) => {
    // Phrases are taught for the household's book.
    if (book !== 'home') return null;
    const sentence = entries.length === 1 ? [result.text] : [];
    return taughtMeaning(db, user, [...sentence, `${remark} {N}`, remark]);
  });
  const records = entries.map((entry, i) => {
    const words = entries.length === 1 ? result.text : entry.remark;
    const meant = paidWith(entry, words, places);
    const periods = meant.some(({ kind }) => kind === 'card') ? periodsIn(words) : null;
    const filed = book === 'home' ? entry : asShopEntry(entry, words);
    return {
      ...fileEntry(filed, taught[i] ?? null, categories),
      ...(periods ? { periods } : meant[0] && { paid_with: meant }),
      account_hint: periods
        ? null
        : (ownAccountIn(words, entry, places) ??
          (entry.account_hint &&
            (accountCalled(entry.account_hint, places) ?? entry.account_hint))),
    };
  });
  return {
    ...result,
    record: records[0] ?? null,
    records: records.length > 1 ? records : null,
    memory_hit: categories.some(({ id }) => id === taught[0]?.category_id),
  };
}

/**
 * The entry as it was taught: whether it was spent or came in, of which nobody has to be asked then, and
 * under which category, or else under the one that its words name.
 */
function fileEntry(
  { asks, ...entry }: ParsedRecord,
  meaning: ReturnType<typeof taughtMeaning>,
  categories: Category[],
): ParsedRecord {
  const taught = categories.find(({ id }) => id === meaning?.category_id);
  const type = taught?.type ?? meaning?.type ?? entry.type;
  const isOther = type && type !== entry.type;
  // A category that the family made itself says more than the words of everybody.
  const own = categories.filter(
    (category) =>
      !category.is_system && category.type === type && entry.remark.includes(category.name),
  );
  const named = isOther ? categoriesNamedIn(entry.remark, type) : entry.category_candidates;
  const usual = named.map(
    ({ name }) => matchCategory(name, categories, type) ?? { id: null, name },
  );
  const candidates = [...(taught ? [taught] : []), ...own, ...usual];
  const byName = new Map(candidates.map(({ id, name }) => [name, { id, name }]));
  return {
    ...entry,
    type,
    category_candidates: [...byName.values()],
    ...(asks && !meaning?.type && { asks }),
  };
}
