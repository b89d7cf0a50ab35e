import { normBillAmount, signedAmount } from './cells';
import type { Line, Table } from './table';

const YUAN = /人民币|cny|rmb|cnh|yuan|^156$|^元$|^[¥￥]$/i;
const isYuan = (currency: string) => currency === '' || YUAN.test(currency);

/** 299.00(已退款100.00) */
const WITH_NOTE = /^([^(（]*\d)\s*[(（](.*退.*)[)）]$/;

/** What a line comes to in yuan, NaN when that can't be told, and what its cell says besides. */
export function amountIn(line: Line, table: Table): { amount: number; note: string } {
  const [, sum = amountCell(line, table), note = ''] =
    WITH_NOTE.exec(amountCell(line, table)) ?? [];
  const refunded = normBillAmount(line.get('refunded'));
  return { amount: normBillAmount(sum), note: refunded > 0 ? `退款${refunded}` : note };
}

/** The cell that says how much, with its sign where it has one; "" for foreign money. */
export function amountCell(line: Line, table: Table): string {
  const isInYuan = isYuan(line.get('currency') || table.currency);
  const isSettledInYuan = isYuan(line.get('settledCurrency') || table.currency);
  const settled = line.get('inYuan') || (isSettledInYuan ? line.get('settled') : '');
  const hasSides = table.has('paid') || table.has('received');
  const sum = hasSides ? String(netOf(line)) : line.get('amount');
  if (hasSides && (table.has('settledCurrency') ? isSettledInYuan : isInYuan)) return sum;
  if (!normBillAmount(settled)) return isInYuan ? sum : '';
  // Only one of the two may carry the sign.
  return signedAmount(sum) < 0 && signedAmount(settled) > 0 ? `-${settled}` : settled;
}

/** Of money that went out and came in, which have a column each, what the account gained. */
function netOf(line: Line): number {
  const sumIn = (cell: string) => Math.abs(signedAmount(cell)) || 0;
  return sumIn(line.get('received')) - sumIn(line.get('paid'));
}
