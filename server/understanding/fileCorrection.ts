import type { IntentResult, ParsedCorrection } from '../../contract/intent.ts';
import { englishCategory } from '../../src/understand/categoryNames.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { categoriesOf } from '../ledger/categories.ts';
import { lineOf } from './line.ts';
import { placesMeant, placesOf } from './paidWith.ts';
import { entryMeant } from './readers/corrections.ts';
import { accountNamed } from './words/accounts.ts';
import { anyOf } from './words/people.ts';

/** Here the words are for the note, whatever they name. */
const OF_NOTE = /备注|名[字称]|标题|\b(?:note|remark|title|name|rename|called|description)\b/i;

/** What somebody says to be the category of an entry: 那笔分类改成购物, the last one is groceries. */
const filedUnder = (names: readonly string[]) => {
  const name = `(?<name>${anyOf(names)})`;
  return new RegExp(
    `(?:[，,\\s]*(?:的?(?:分类|类别))?(?:应该|得|要)?(?:[改换]成|[改换]为|[改换]到|是|算[到作成]?|归[到入为]?|[放记][到在进]|属于))${name}(?:类|分类|里面?|吧|的|[，,]?不是.*)*[。.!！]*$|` +
      `\\b(?:to|as|under|in|is|was|be)(?: (?:the|my))? ${name}(?: category)?(?:,? not .*)?[.!]*$`,
    'i',
  );
};

/** Gives a correction the family's own category and accounts, where it names one. */
export function fileCorrection(
  db: Database,
  user: User,
  result: IntentResult,
  now: string,
): IntentResult {
  const { text, correct } = result;
  if (!correct) return result;
  const { account_hint, ...others } = correct;
  if (account_hint) {
    const meant = placesMeant(account_hint, placesOf(db, user));
    const paid_with = meant.map(({ kind, id, name }) => ({ kind, id, name }));
    // 上一笔是老公付的 names nobody's account.
    const isAccount = paid_with.length > 0 || accountNamed(account_hint);
    return { ...result, correct: isAccount ? { ...correct, paid_with } : others };
  }
  if (correct.amount || OF_NOTE.test(text)) return result;
  // The entry may stand in either book.
  const names = (['home', 'shop'] as const).flatMap((book) =>
    categoriesOf(db, user.familyId, book, true).map(({ name }) => name),
  );
  const found = filedUnder([...names, ...names.map(englishCategory)]).exec(text);
  const said = found?.groups?.name?.toLowerCase();
  const category = names.find((name) =>
    [name, englishCategory(name)].some((each) => each.toLowerCase() === said),
  );
  if (!found || !category) return result;
  const entry = entryMeant(lineOf(text.slice(0, found.index), { now, people: [] }));
  const right: ParsedCorrection = { ...correct, ...entry, category };
  return { ...result, correct: right };
}
