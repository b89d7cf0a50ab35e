import { isUnauthorized } from '../../core/net/apiError';
import type { BillFile } from '../../platform/billPicker';
import { billClientKey } from '../bills/clientKey';
import type { BillRow, ParsedBill } from '../bills/parseBill';
import { parseLongBill } from '../bills/parseLongBill';
import { fetchKnownKeys } from '../imports';

export const MOST_ROWS = 500;
/** As many keys as one question takes. */
const KEYS_AT_ONCE = 10_000;

/** A bill that was read, with what the next import takes of it. */
export interface Bill extends ParsedBill {
  fileName: string;
  /** The rows to import, in the order of the file. */
  next: BillRow[];
  /** So many were imported before and are left out. */
  known: number;
}

/**
 * Reads a bill. Of one that is too long for one import the earliest rows come first, and those that are
 * recorded already make room for the others.
 */
export async function readBill({ name, text }: BillFile): Promise<Bill> {
  const parsed = await parseLongBill(text);
  const bill = { ...parsed, fileName: name, next: parsed.rows, known: 0 };
  if (parsed.rows.length <= MOST_ROWS) return bill;
  const known = await knownAmong(parsed.rows);
  const left = parsed.rows.filter((row) => !known.has(billClientKey(row)));
  const momentOf = ({ date, time }: BillRow) => date + time;
  const earliest = [...left]
    .sort((one, other) => (momentOf(one) < momentOf(other) ? -1 : 1))
    .slice(0, MOST_ROWS);
  const next = earliest.sort((one, other) => one.index - other.index);
  return { ...bill, next, known: parsed.rows.length - left.length };
}

async function knownAmong(rows: readonly BillRow[]): Promise<Set<string>> {
  const keys = rows.map(billClientKey);
  const known = new Set<string>();
  try {
    for (let at = 0; at < keys.length; at += KEYS_AT_ONCE) {
      for (const key of await fetchKnownKeys(keys.slice(at, at + KEYS_AT_ONCE))) known.add(key);
    }
  } catch (error) {
    if (isUnauthorized(error)) throw error;
    // They are found out when they are sent.
  }
  return known;
}
