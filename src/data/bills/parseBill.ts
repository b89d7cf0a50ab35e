import { roundCents } from '../../core/money';
import { dayReader, timeOf } from './cells';
import { type Direction, directionsOf } from './direction';
import { settledAmounts } from './refunds';
import { amountIn } from './sums';
import { type Line, readTable, type Table } from './table';

/** A row of a bill that can be recorded. */
export interface BillRow {
  /** Its place among all rows of the file, from 1. */
  index: number;
  date: string;
  /** "09:07", or "" where the bill doesn't tell. */
  time: string;
  type: Direction;
  /** In yuan, above 0. */
  amount: number;
  /** What it was before a part of it came back. */
  fullAmount?: number;
  merchant: string;
  categoryRaw: string;
  remark: string;
  tradeNo: string;
  status: string;
  /** How many rows before it say the same. */
  occurrence: number;
}

export interface ParsedBill {
  source: 'alipay' | 'wechat' | 'generic';
  header: string[];
  rows: BillRow[];
  /** Rows left out: neither income nor expense; never paid, or paid back; not to be read. */
  skipped: { direction: number; closed: number; invalid: number };
  error: '' | 'no_header';
  /** No column named the directions. */
  inferredDirection: boolean;
  totalLines: number;
}

const LONGEST_REMARK = 100;

/** Reads a bill of a payment app or a bank. It never fails: what can't be read is counted. */
export function parseBillText(text?: string | null): ParsedBill {
  const dayOf = dayReader(text ?? '');
  const { rows: totalLines, table } = readTable(text, dayOf);
  const bill: ParsedBill = {
    source: 'generic',
    header: [],
    rows: [],
    skipped: { direction: 0, closed: 0, invalid: 0 },
    error: 'no_header',
    inferredDirection: false,
    totalLines,
  };
  if (!table) return bill;

  const isNamed = table.has('direction') || table.has('paid') || table.has('received');
  const directions = directionsOf(table);
  const entries = table.lines.map((line, at) => {
    const { amount, note } = amountIn(line, table);
    const date = dayOf(line.get('date'));
    const time = timeOf(line.get('date')) || timeOf(line.get('time'));
    return {
      line,
      date,
      time,
      at: `${date} ${time}`,
      amount: date && amount > 0 ? amount : 0,
      direction: directions[at] ?? null,
      state: (line.get('status') + note).normalize('NFKC'),
      kind: line.get('category'),
      merchant: line.get('merchant'),
      product: line.get('product'),
      tradeNo: tradeNoIn(line),
    };
  });
  const settled = settledAmounts(entries);

  const taken = new Set<string>();
  const alike = new Map<string, number>();
  entries.forEach(({ line, date, time, amount: full, direction, merchant, tradeNo }, at) => {
    const amount = settled[at] ?? 0;
    if (full === 0) bill.skipped.invalid += 1;
    else if (amount === 0) bill.skipped.closed += 1;
    else if (direction === null) bill.skipped.direction += 1;
    else if (!taken.has(tradeNo)) {
      if (tradeNo) taken.add(tradeNo);
      const same = [date, full, direction, merchant, line.get('product')].join('\n');
      const occurrence = alike.get(same) ?? 0;
      alike.set(same, occurrence + 1);
      bill.rows.push({
        index: line.index,
        date,
        time,
        // Returned for what an earlier bill holds.
        type: direction === 'back' ? 'income' : direction,
        amount,
        ...(amount !== full && { fullAmount: full }),
        merchant,
        categoryRaw: line.get('category'),
        remark: remarkOf(line),
        tradeNo,
        status: line.get('status'),
        occurrence,
      });
    }
  });
  return {
    ...bill,
    source: sourceOf(table),
    header: table.header,
    error: '',
    inferredDirection: !isNamed && entries.length > 0,
  };
}

/** What names a payment. A spreadsheet has rounded long numbers, "4.2E+27", and many are the same then. */
function tradeNoIn(line: Line): string {
  const number = line.get('tradeNo').replace(/\s/g, '');
  return /^[\d.]+e\+?\d+$|^\d{15}0{4,}$/i.test(number) || !/\d|[a-z]/i.test(number) ? '' : number;
}

function remarkOf(line: Line): string {
  const parts: string[] = [];
  const merchant = line.get('merchant');
  const product = line.get('product');
  const remark = line.get('remark');
  if (merchant) parts.push(merchant);
  if (product && product !== merchant) parts.push(product);
  if (remark && !parts.some((part) => part.includes(remark))) parts.push(remark);
  // Half of a picture sign at the end would be none.
  return parts
    .join(' · ')
    .slice(0, LONGEST_REMARK)
    .replace(/[\uD800-\uDBFF]$/, '');
}

function sourceOf({ header, head }: Table): ParsedBill['source'] {
  const has = (name: string) => header.includes(name);
  if (has('支付方式') && has('交易单号')) return 'wechat';
  if (has('交易分类') && (has('收/付款方式') || has('交易订单号'))) return 'alipay';
  if (head.includes('微信支付')) return 'wechat';
  return /支付宝|alipay/.test(head) ? 'alipay' : 'generic';
}

/** How many rows there are, and what they come to. */
export function billSummary(rows: readonly BillRow[]) {
  const sumOf = (some: readonly BillRow[]) =>
    roundCents(some.reduce((sum, { amount }) => sum + amount, 0) * 100) / 100;
  const expenses = rows.filter(({ type }) => type === 'expense');
  const incomes = rows.filter(({ type }) => type !== 'expense');
  return {
    count: rows.length,
    expense: expenses.length,
    income: incomes.length,
    expenseSum: sumOf(expenses),
    incomeSum: sumOf(incomes),
  };
}
