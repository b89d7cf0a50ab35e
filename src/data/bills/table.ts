import { timeOf, wordsOf } from './cells';
import { COLUMNS, type Column, colOf, colsOf, normHeader } from './columns';
import { parseCsv } from './csv';

const SEPARATORS = [',', '\t', ';'];
const HEADER_WITHIN = 40;
/** A line with fewer filled cells stands between the entries. */
const LEAST_CELLS = 3;
/** What is longer says no more; a stray quote can make a cell of half a file. */
const LONGEST_CELL = 1000;
const TOTALS =
  /^(.{0,4}(合计|总计|小计)|累计|本[期页](合计|小计)|承前|承上|上[期页](余额|结转|结余)|期[初末]余额|(sub|grand)?totals?:?$|(opening|closing)balance|balance(brought|carried))/i;

type DayOf = (cell: string) => string;

/** One entry of a bill as it stands there. */
export interface Line {
  /** Its place among all rows of the file, from 1. */
  index: number;
  /** The cell of a column; "" where there is none or where it says nothing. */
  get: (column: Column | 'time') => string;
}

export interface Table {
  header: string[];
  /** All that stands above the entries. */
  head: string;
  /** The currency of the whole bill, where a line above its header tells; "" where none does. */
  currency: string;
  lines: Line[];
  has: (column: Column) => boolean;
}

/** Finds the header of a bill and what stands under it; tells the number of rows when there is none. */
export function readTable(text: string | null | undefined, dayOf: DayOf) {
  let count = 0;
  for (const separator of SEPARATORS) {
    const rows = parseCsv(text, separator);
    const header = rows.slice(0, HEADER_WITHIN).findIndex(isHeader);
    if (header >= 0) return { rows: rows.length, table: tableUnder(rows, header, dayOf) };
    count ||= rows.length;
  }
  return { rows: count };
}

function isHeader(cells: string[]): boolean {
  const header = cells.map(normHeader);
  const sums = ['amount', 'paid', 'received'] as const;
  return colOf(header, 'date') >= 0 && sums.some((column) => colOf(header, column) >= 0);
}

function tableUnder(rows: string[][], at: number, dayOf: DayOf): Table {
  const header = (rows[at] ?? []).map(normHeader);
  const entries = rows
    .map((cells, row) => ({ cells, index: row + 1 }))
    .slice(at + 1)
    .filter(({ cells }) => isEntry(cells, header));
  const places = placesOf(
    header,
    (column, fits) =>
      entries.reduce((sum, { cells }) => sum + Number(fits((cells[column] ?? '').trim())), 0),
    entries.length,
    dayOf,
  );
  return {
    header,
    head: rows
      .slice(0, at + 1)
      .flat()
      .join('\n'),
    currency: currencyIn(rows.slice(0, at)),
    lines: entries.map(({ cells, index }) => ({
      index,
      get: (column) => wordsOf(cells[places[column]]?.slice(0, LONGEST_CELL)),
    })),
    has: (column) => places[column] >= 0,
  };
}

const CURRENCY_LABEL = /(?:币种|货币|currency(?: code)?)\s*[:：]?\s*(\S[^,，;；]*)?$/i;
const CURRENCY = /^(?:人民币|[a-z]{3}|156|[¥￥$€£]|[一-鿿]{1,3}[元币镑圆铢盾]|元)(?![一-鿿a-z])/i;

/** The currency that stands behind its label, in the same cell or the next. */
function currencyIn(rows: readonly string[][]): string {
  for (const cells of rows) {
    for (const [at, cell] of cells.entries()) {
      const [label, named = cells[at + 1]?.trim() ?? ''] = CURRENCY_LABEL.exec(cell.trim()) ?? [];
      if (label && CURRENCY.test(named)) return named;
    }
  }
  return '';
}

const isDirection = (cell: string) => /^(支出|收入|expense|income|debit|credit|dr|cr)$/i.test(cell);

type Count = (column: number, fits: (cell: string) => boolean) => number;

/** Where each column stands, -1 for none: by its name and, where that may mislead, by what it holds. */
function placesOf(header: string[], count: Count, entries: number, dayOf: DayOf) {
  const named = COLUMNS.map((column) => [column, colOf(header, column)] as const);
  const places = { ...(Object.fromEntries(named) as Record<Column, number>), time: -1 };

  // A column called 交易时间 may hold the time alone, with the day beside it.
  let most = 0;
  for (const column of colsOf(header, 'date')) {
    const days = count(column, (cell) => dayOf(cell) !== '');
    if (days > most) {
      places.date = column;
      most = days;
    }
    if (days === 0 && count(column, (cell) => timeOf(cell) !== '') > 0) places.time = column;
  }

  // A column of kinds may hold nothing but directions, with the kinds beside it.
  const kinds = colsOf(header, 'category');
  if (places.direction < 0) {
    const least = kinds.length > 1 ? 0 : entries / 2;
    places.direction = kinds.find((column) => count(column, isDirection) > least) ?? -1;
    places.category = kinds.find((column) => column !== places.direction) ?? -1;
  }
  return places;
}

/** Whether a row is neither an empty line, a total nor the header of the next page. */
function isEntry(cells: string[], header: string[]): boolean {
  const filled = cells.map(normHeader).filter(Boolean);
  return (
    filled.length >= LEAST_CELLS &&
    !filled.every((cell) => header.includes(cell)) &&
    !filled.slice(0, 2).some((cell) => TOTALS.test(cell))
  );
}
