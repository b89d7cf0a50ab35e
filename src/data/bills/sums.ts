import { normBillAmount, signedAmount } from './cells';
import type { Line, Table } from './table';

const YUAN = /人民币|cny|rmb|cnh|yuan|^156$|^元$|^[¥￥]$/i;
const isYuan = (currency: string) => currency === '' || YUAN.test(currency);

/** The currency of a whole bill, where only its head tells. */
const currencyIn = (head: string) =>
  /(?:币种|currency)[:：]?\s*([^\s,，;；]+)/i.exec(head)?.[1] ?? '';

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
  const usual = currencyIn(table.head);
  const isInYuan = isYuan(table.has('currency') ? line.get('currency') : usual);
  const isSettledInYuan = isYuan(line.get('settledCurrency') || usual);
  if (table.has('paid') || table.has('received')) {
    return (table.has('settledCurrency') ? isSettledInYuan : isInYuan) ? String(netOf(line)) : '';
  }
  const settled = line.get('settled');
  if (settled && isSettledInYuan) return settled;
  return isInYuan ? line.get('amount') : '';
}

/** Of money that went out and came in, which have a column each, what the account gained. */
function netOf(line: Line): number {
  const sumIn = (cell: string) => Math.abs(signedAmount(cell)) || 0;
  return sumIn(line.get('received')) - sumIn(line.get('paid'));
}
