import type { BillRow } from './parseBill';

/** Shorter ones only count the rows of one bill. */
const NUMBER = /.{10}/;

/** Whether a bill names a payment as every other bill does that tells of it. */
export const isNumbered = ({ tradeNo }: BillRow) => NUMBER.test(tradeNo);

/**
 * The key of a row, the same in every file that holds it, so that nothing is booked twice. How it is
 * reckoned must never change: ledgers are full of such keys.
 */
export function billClientKey(row: BillRow): string {
  const { date, type, merchant, remark, occurrence, tradeNo } = row;
  // A later bill may tell of a refund that an earlier one didn't know yet.
  const amount = row.fullAmount ?? row.amount;
  const text = tradeNo
    ? `t:${tradeNo}`
    : `r:${[date, amount.toFixed(2), type, merchant, remark, occurrence].join('|')}`;
  let first = 0x811c9dc5;
  let second = 0x01000193;
  for (let at = 0; at < text.length; at += 1) {
    const unit = text.charCodeAt(at);
    first = Math.imul(first ^ unit, 0x01000193);
    second = Math.imul(second + unit, 0x85ebca6b);
  }
  return `imp${(first >>> 0).toString(36)}${(second >>> 0).toString(36)}`;
}
