import type { AlikeEntry } from '../../../contract/data';
import type { MatchableCategory } from '../../understand/categoryMatch';
import { cleaned, resembles } from '../../understand/titleMatch';
import { billClientKey } from '../bills/clientKey';
import type { BillRow } from '../bills/parseBill';
import { type Bill, MOST_ROWS, paidFor } from './bill';
import type { RowToImport } from './importRows';
import { rowCategory } from './rowCategory';

/** A row that is probably recorded already, though not from this bill. */
export interface AlikeRow {
  row: RowToImport;
  entry: AlikeEntry;
}

export interface ImportPlan {
  /** What the import takes, in the order of the file. */
  rows: RowToImport[];
  /** What it leaves out unless the user wants it. */
  alike: AlikeRow[];
  /** So many were recorded from a bill before and are left out. */
  known: number;
  /** So many are left, more than one import takes. */
  left: number;
}

type Category = MatchableCategory & { id: number };

/**
 * What is taken of a bill, with the rows that the user has `wanted` though they seem to be there. Of one
 * that is too long for one import the earliest rows come first, and those that are recorded from a bill
 * already make room for the others.
 */
export function planImport(
  bill: Bill,
  categories: readonly Category[],
  wanted: ReadonlySet<number>,
): ImportPlan {
  const toRow = (row: BillRow): RowToImport => ({
    ...row,
    categoryId: rowCategory(row, categories)?.id ?? null,
  });
  const isKnown = (row: BillRow) => bill.known.has(billClientKey(row));
  const isLong = bill.rows.length > MOST_ROWS;
  const fresh = isLong ? bill.rows.filter((row) => !isKnown(row)) : bill.rows;

  const bySum = new Map<string, AlikeEntry[]>();
  for (const entry of bill.alike) {
    if (entry.key && bill.known.has(entry.key)) continue;
    bySum.set(sumOf(entry), [...(bySum.get(sumOf(entry)) ?? []), entry]);
  }
  const alike = fresh.flatMap((row) => {
    const sameSum = bySum.get(sumOf({ ...row, amount: paidFor(row) }));
    if (!sameSum || isKnown(row)) return [];
    const found = toRow(row);
    const at = sameSum.findIndex((entry) => tellsOf(found, entry, categories));
    // An entry stands for one row.
    return at < 0 ? [] : sameSum.splice(at, 1).map((entry) => ({ row: found, entry }));
  });

  const out = new Set(alike.map(({ row }) => row.index).filter((index) => !wanted.has(index)));
  const left = fresh.filter(({ index }) => !out.has(index));
  const momentOf = ({ date, time }: BillRow) => date + time;
  const earliest = [...left]
    .sort((one, other) => (momentOf(one) < momentOf(other) ? -1 : 1))
    .slice(0, MOST_ROWS);
  const rows = left.length > MOST_ROWS ? earliest.sort((a, b) => a.index - b.index) : left;
  return {
    rows: rows.map(toRow),
    alike,
    known: bill.rows.length - fresh.length,
    left: left.length,
  };
}

const sumOf = ({ date, type, amount }: Pick<AlikeEntry, 'date' | 'type' | 'amount'>) =>
  `${date} ${type} ${amount}`;

/** Whether an entry has the category of a row, or a word of it, or tells only that money went somewhere. */
function tellsOf(
  row: RowToImport,
  { category_id, remark, moved }: AlikeEntry,
  categories: readonly Category[],
): boolean {
  if (moved) return true;
  const groupOf = (id: number) => categories.find((each) => each.id === id)?.parent_id ?? id;
  if (row.categoryId && category_id && groupOf(row.categoryId) === groupOf(category_id))
    return true;
  const words = cleaned(remark);
  return words !== '' && resembles(cleaned(row.remark + row.categoryRaw), words);
}
