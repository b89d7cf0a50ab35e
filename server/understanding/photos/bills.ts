import type { IntentResult } from '../../../contract/intent.ts';
import type { OcrLine } from '../../../src/understand/photo/readText.ts';
import { guessReceipt } from '../../../src/understand/photo/receiptGuess.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import type { Book } from '../../ledger/seeds.ts';
import { wallDay } from '../../values/clock.ts';
import { fileEntries } from '../household.ts';
import { accountIn } from '../words/accounts.ts';
import { type EntryType, topicsIn } from '../words/words.ts';

/** As much of a text as the app gets to see. */
const LONGEST = 2000;

/** The entry that a photographed bill stands for; "unknown" with the text where it names no sum. */
export function readBill(
  db: Database,
  user: User,
  lines: readonly OcrLine[],
  book: Book = 'home',
): IntentResult {
  const { type, amount, currency, date, merchant, account, raw } = guessReceipt(lines, wallDay());
  if (amount === null) return { text: raw.slice(0, LONGEST), intent: 'unknown' };
  const remark = merchant ?? '';
  const record = {
    type,
    amount,
    ...(currency && { currency }),
    category_candidates: categoriesOf(remark, raw, type).map((name) => ({ id: null, name })),
    record_date: date,
    account_hint: account ?? accountIn(raw, type),
    remark,
  } as const;
  const filed = fileEntries(db, user, { text: remark, intent: 'record', record }, book);
  return { ...filed, ...(filed.record && { record: { ...filed.record, scope: book } }) };
}

/** What the shop's name says it sells, or else what stands on most rows of the bill. */
function categoriesOf(shop: string, raw: string, type: EntryType): string[] {
  const counts = new Map<string, number>();
  const count = (text: string, weight: number) => {
    for (const { category, isVague } of topicsIn(text, type)) {
      counts.set(category, (counts.get(category) ?? 0) + (isVague ? weight / 10 : weight));
    }
  };
  count(shop, 100);
  count(raw, 1);
  return [...counts]
    .sort(([, a], [, b]) => b - a)
    .map(([name]) => name)
    .slice(0, 3);
}
