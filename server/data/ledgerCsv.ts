import { Readable } from 'node:stream';
import { setImmediate as nextTurn } from 'node:timers/promises';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { RawAnswer } from '../http/answers.ts';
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
  Record<'category' | 'account' | 'to_account' | 'author', string | null>;

const TYPES: Record<StoredRecord['type'], string> = {
  expense: '支出',
  income: '收入',
  refund: '退款',
  transfer: '转账',
  debt_in: '借入',
  debt_out: '借出',
  advance_back: '垫款收回',
};
const BOOKS: Record<Book, string> = { home: '家庭', shop: '小店' };
const STATES = { confirmed: '', pending: '待确认', rejected: '被退回' };

/** Money that a member got from another came out of the other's account. */
const isFromOther = ({ type, to_account }: Row) => type === 'debt_in' && to_account !== null;

type Cell = string | number | null;

const COLUMNS: [title: string, cell: (row: Row, book: Book) => Cell][] = [
  ['日期', ({ record_date }) => record_date],
  ['时间', ({ record_time }) => record_time?.slice(11, 16) ?? ''],
  ['类型', ({ type }) => TYPES[type]],
  ['分类', ({ category }) => category],
  ['金额', ({ amount }) => toYuan(amount)],
  ['币种', ({ currency }) => currency],
  ['汇率', ({ fx_rate }) => fx_rate],
  ['折合人民币', ({ value }) => toYuan(value)],
  ['账户', (row) => (isFromOther(row) ? row.to_account : row.account)],
  ['转入账户', (row) => (isFromOther(row) ? row.account : row.to_account)],
  ['备注', ({ remark }) => remark],
  ['记账人', ({ author }) => author],
  ['账本', (_, book) => BOOKS[book]],
  ['谁能看到', ({ visibility }) => (visibility === 'private' ? '只有自己' : '全家')],
  ['状态', ({ confirm_status }) => STATES[confirm_status]],
];

/** All entries that a user may see and that weren't voided, as a file for spreadsheets. */
export function ledgerFile(db: Database, user: User): RawAnswer {
  const stamp = wallTime().slice(0, 16).replace(/[-:]/g, '').replace(' ', '-');
  const name = encodeURIComponent(`我家青禾簿-账本-${stamp}.csv`);
  return new RawAnswer(Readable.from(ledgerCsv(db, user)), {
    'Content-Type': 'text/csv; charset=utf-8',
    'Content-Disposition': `attachment; filename="tallybrook-${stamp}.csv"; filename*=UTF-8''${name}`,
  });
}

async function* ledgerCsv(db: Database, user: User) {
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
            coalesce(users.nickname, '已注销') AS author
       FROM records entry
       LEFT JOIN categories ON categories.id = category_id
       LEFT JOIN users ON users.id = entry.user_id
      WHERE entry.family_id = ?2 AND entry.book = ?3
        AND (record_date, entry.id) < (?4, ?5)
        AND (entry.visibility = 'family' OR entry.user_id = ?1) AND voided_at IS NULL
      ORDER BY record_date DESC, entry.id DESC LIMIT ?6`,
    user.id,
    user.familyId,
    book,
    last?.record_date ?? '9999',
    last?.id ?? 0,
    AT_ONCE,
  );
}

/** The name of an account, unless it is another member's own. */
const seenAccount = (column: 'account' | 'to_account') =>
  `(SELECT name FROM accounts
     WHERE accounts.id = entry.${column}_id AND (visibility = 'family' OR user_id = ?1))`;

const lineOf = (cells: Cell[]) => `${cells.map(textOf).join()}\r\n`;

function textOf(cell: Cell): string {
  if (typeof cell !== 'string') return String(cell ?? '');
  // A spreadsheet would run a text that begins so.
  const text = /^[=+\-@\t\r]/.test(cell) ? `'${cell}` : cell;
  return /[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}
