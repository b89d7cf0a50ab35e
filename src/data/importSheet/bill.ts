import type { AlikeEntry } from '../../../contract/data';
import { isUnauthorized } from '../../core/net/apiError';
import type { BillFile } from '../../platform/billPicker';
import { billClientKey, isNumbered } from '../bills/clientKey';
import type { BillRow, ParsedBill } from '../bills/parseBill';
import { parseLongBill } from '../bills/parseLongBill';
import { fetchAlike, fetchKnownKeys } from '../imports';

export const MOST_ROWS = 500;
/** As many keys as one question takes, and as many rows as another does. */
const KEYS_AT_ONCE = 10_000;
const ROWS_AT_ONCE = 5_000;

/** A bill that was read, with what the ledger has of it. */
export interface Bill extends ParsedBill {
  fileName: string;
  /** The keys of the rows that are recorded already. */
  known: ReadonlySet<string>;
  /** Entries that may be what some of the other rows tell of. */
  alike: readonly AlikeEntry[];
}

export async function readBill({ name, text }: BillFile): Promise<Bill> {
  const parsed = await parseLongBill(text);
  const [known, alike] = await Promise.all([
    collect(parsed.rows, KEYS_AT_ONCE, knownAmong),
    collect(parsed.rows, ROWS_AT_ONCE, alikeTo),
  ]);
  return { ...parsed, fileName: name, known: new Set(known), alike };
}

/** The keys of the rows that are recorded already, also by another member where both bills name the payment. */
export const knownAmong = (rows: readonly BillRow[]) =>
  fetchKnownKeys(
    rows.map(billClientKey),
    rows.map((row) => (isNumbered(row) ? row.type : null)),
  );

/** People record what they paid, whatever came back of it later. */
export const paidFor = ({ amount, fullAmount = amount }: BillRow) => fullAmount;

const alikeTo = (rows: readonly BillRow[]) =>
  fetchAlike(rows.map((row) => ({ date: row.date, type: row.type, amount: paidFor(row) })));

/** Asks the server about some rows after the others. */
async function collect<T>(
  rows: readonly BillRow[],
  atOnce: number,
  ask: (rows: readonly BillRow[]) => Promise<Iterable<T>>,
): Promise<T[]> {
  const answers: T[] = [];
  try {
    for (let at = 0; at < rows.length; at += atOnce) {
      answers.push(...(await ask(rows.slice(at, at + atOnce))));
    }
  } catch (error) {
    if (isUnauthorized(error)) throw error;
    // What is recorded already is found out when it is sent.
  }
  return answers;
}
