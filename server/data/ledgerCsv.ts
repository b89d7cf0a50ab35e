import { Readable } from 'node:stream';
import { setImmediate as nextTurn } from 'node:timers/promises';
import { englishCategory } from '../../src/understand/categoryNames.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { RawAnswer } from '../http/answers.ts';
import { SPENT } from '../ledger/list.ts';
import type { Book } from '../ledger/seeds.ts';
import type { StoredRecord } from '../ledger/storedRecord.ts';
import { toYuan } from '../values/cents.ts';
import { wallTime } from '../values/clock.ts';

/** As many entries as are read before others get their turn. */
const AT_ONCE = 500;

type Row = Pick<
  StoredRecord,
  | 'id'
  | 'record_date'
  | 'record_time'
  | 'type'
  | 'amount'
  | 'currency'
  | 'fx_rate'
  | 'value'
  | 'remark'
  | 'visibility'
  | 'confirm_status'
> &
  Record<'category' | 'account' | 'to_account' | 'author', string | null> & {
    /** What it adds to spending, in cents. */
    spent: number;
  };

/** In Chinese and English. */
type Words = readonly [chinese: string, english: string];

const TYPES: Record<StoredRecord['type'], Words> = {
  expense: ['支出', 'Expense'],
  income: ['收入', 'Income'],
  refund: ['退款', 'Refund'],
  transfer: ['转账', 'Transfer'],
  debt_in: ['收欠', 'Collected debt'],
  debt_out: ['还款', 'Repayment'],
  advance_back: ['收回垫款', 'Advance repaid'],
};
const BOOKS: Record<Book, Words> = { home: ['家庭', 'Home'], shop: ['小店', 'Shop'] };
const READERS = { family: ['全家', 'Everybody'], private: ['只有自己', 'Only me'] } as const;
const STATES = {
  confirmed: ['', ''],
  // No "Pending": bills of banks say so of what was never paid, and the app reads this file, too.
  pending: ['待确认', 'To confirm'],
  rejected: ['被退回', 'Declined'],
} as const;

/** Money that a member got from another came out of the other's account. */
const isFromOther = ({ type, to_account }: Row) => type === 'debt_in' && to_account !== null;

type Cell = string | number | null;
const isWords = (cell: Cell | Words): cell is Words => Array.isArray(cell);

const COLUMNS: [title: Words, cell: (row: Row, book: Book) => Cell | Words][] = [
  [['日期', 'Date'], ({ record_date }) => record_date],
  [['时间', 'Time'], ({ record_time }) => record_time?.slice(11, 16) ?? ''],
  [['类型', 'Type'], ({ type }) => TYPES[type]],
  [['分类', 'Category'], ({ category }) => category && [category, englishCategory(category)]],
  [['金额', 'Amount'], ({ amount }) => toYuan(amount)],
  [['币种', 'Currency'], ({ currency }) => currency],
  [['汇率', 'Rate'], ({ fx_rate }) => fx_rate],
  [['折合人民币', 'In yuan'], ({ value }) => toYuan(value)],
  // The sum of this column is what the app shows as spent.
  [['计入支出', 'Counts as spent'], ({ spent }) => toYuan(spent)],
  [['账户', 'Account'], (row) => (isFromOther(row) ? row.to_account : row.account)],
  [['转入账户', 'To account'], (row) => (isFromOther(row) ? row.account : row.to_account)],
  [['备注', 'Note'], ({ remark }) => remark],
  [['记账人', 'By'], ({ author }) => author ?? ['已注销', 'Deleted account']],
  [['账本', 'Book'], (_, book) => BOOKS[book]],
  [['谁能看到', 'Seen by'], ({ visibility }) => READERS[visibility]],
  [['状态', 'Status'], ({ confirm_status }) => STATES[confirm_status]],
];

/** All entries that a user may see and that weren't voided, as a file for spreadsheets. */
export function ledgerFile(db: Database, user: User, lang: 'zh' | 'en'): RawAnswer {
  const stamp = wallTime().slice(0, 16).replace(/[-:]/g, '').replace(' ', '-');
  const plainName = `tallybrook-${stamp}.csv`;
  const name = lang === 'en' ? plainName : encodeURIComponent(`我家青禾簿-账本-${stamp}.csv`);
  return new RawAnswer(Readable.from(ledgerCsv(db, user, lang)), {
    'Content-Type': 'text/csv; charset=utf-8',
    'Content-Disposition': `attachment; filename="${plainName}"; filename*=UTF-8''${name}`,
  });
}

async function* ledgerCsv(db: Database, user: User, lang: 'zh' | 'en') {
  const own = lang === 'en' ? 1 : 0;
  const lineOf = (cells: (Cell | Words)[]) =>
    `${cells.map((cell) => textOf(isWords(cell) ? cell[own] : cell)).join()}\r\n`;
  // Without this mark spreadsheets take the text for another encoding.
  yield `\uFEFF${lineOf(COLUMNS.map(([title]) => title))}`;
  for (const book of ['home', 'shop'] as const) {
    for (let last: Row | undefined, more = true; more; await nextTurn()) {
      const rows = rowsAfter(db, user, book, last);
      if (rows.length > 0) {
        yield rows.map((row) => lineOf(COLUMNS.map(([, cell]) => cell(row, book)))).join('');
      }
      last = rows.at(-1);
      more = rows.length === AT_ONCE;
    }
  }
}

/** The next entries of a book, latest first. */
function rowsAfter(db: Database, user: User, book: Book, last: Row | undefined): Row[] {
  return db.all<Row>(
    `SELECT entry.id, record_date, record_time, entry.type, amount, currency, fx_rate, value, remark,
            entry.visibility, confirm_status, categories.name AS category,
            ${seenAccount('account')} AS account, ${seenAccount('to_account')} AS to_account,
            users.nickname AS author, ${SPENT} AS spent
       FROM records entry
       LEFT JOIN categories ON categories.id = category_id
       LEFT JOIN users ON users.id = entry.user_id
      WHERE entry.family_id = :family_id AND entry.book = :book
        AND (record_date, entry.id) < (:last_day, :last_id)
        AND (entry.visibility = 'family' OR entry.user_id = :user_id) AND voided_at IS NULL
      ORDER BY record_date DESC, entry.id DESC LIMIT :most`,
    {
      user_id: user.id,
      family_id: user.familyId,
      book,
      last_day: last?.record_date ?? '9999',
      last_id: last?.id ?? 0,
      most: AT_ONCE,
    },
  );
}

/** The name of an account, unless it is another member's own. */
const seenAccount = (column: 'account' | 'to_account') =>
  `(SELECT name FROM accounts
     WHERE accounts.id = entry.${column}_id AND (visibility = 'family' OR user_id = :user_id))`;

function textOf(cell: Cell): string {
  if (typeof cell !== 'string') return String(cell ?? '');
  // A spreadsheet would run a text that begins so.
  const text = /^[=+\-@\t\r]/.test(cell) ? `'${cell}` : cell;
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}
