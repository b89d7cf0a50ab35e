import { roundCents } from '../../core/money';
import { normBillAmount } from './cells';
import type { Guess } from './direction';

/** What a bill says of one movement of money. */
export interface Payment {
  /** Begins with the day, so that two of them can be compared. */
  at: string;
  amount: number;
  direction: Guess;
  /** What became of it, in the words of the bill; "" in the bills of banks. */
  state: string;
  kind: string;
  merchant: string;
  product: string;
  tradeNo: string;
}

const NEVER_PAID =
  /关闭|失败|撤销|撤回|退还|退回|取消|未支付|未付款|待支付|待付款|等待(买家)?付款|等待支付|处理中|过期|fail|cancel|declin|revers|unpaid|pending|expired/i;
const REFUND = /退款|全额退|refund/i;
const IN_PART = /部分退|partial/i;

/** So many yuan of a payment its state says came back: all of them when it never came about. */
function returnedBy(state: string): number {
  if (NEVER_PAID.test(state)) return Number.POSITIVE_INFINITY;
  if (!REFUND.test(state)) return 0;
  const [, sum] = /(?:退款|refund)\D*([\d,]+(?:\.\d+)?)/i.exec(state) ?? [];
  if (sum) return normBillAmount(sum);
  return IN_PART.test(state) ? 0 : Number.POSITIVE_INFINITY;
}

const isRefund = ({ direction, state, kind }: Payment) =>
  direction === 'back' ||
  (direction !== 'expense' && state !== '' && !NEVER_PAID.test(state) && REFUND.test(state + kind));

/**
 * What each payment comes to in the end: a purchase without what was refunded of it, and 0 for what never
 * came about and for refunds that are taken off their purchase.
 */
export function settledAmounts(payments: readonly Payment[]): number[] {
  const returned = payments.map(({ state }) => returnedBy(state));
  const left = payments.map(({ amount }, index) => amount - Number(returned[index]));
  const purchases = [...payments.keys()].filter((index) => !isRefund(payments[index] as Payment));

  payments.forEach((refund, index) => {
    if (!isRefund(refund)) return;
    const paid = purchaseOf(refund, purchases, payments, returned, left);
    if (paid === undefined) return;
    left[index] = 0;
    if (returned[paid] === 0) left[paid] = Number(left[paid]) - refund.amount;
  });
  return left.map((amount) => Math.max(0, roundCents(amount * 100) / 100));
}

/** The payment that a refund gave back, wholly or in part, if the bill holds it. */
function purchaseOf(
  refund: Payment,
  purchases: readonly number[],
  payments: readonly Payment[],
  returned: readonly number[],
  left: readonly number[],
): number | undefined {
  const { tradeNo, merchant, product, amount, at, state } = refund;
  const find = (fits: (purchase: Payment, returned: number) => boolean) =>
    purchases.find((index) => fits(payments[index] as Payment, Number(returned[index])));

  const named = find((one) => one.tradeNo.length > 7 && tradeNo.startsWith(one.tradeNo));
  if (named !== undefined) return named;
  const sameShop = (one: Payment) =>
    one.direction !== 'income' &&
    (one.merchant || one.product) === (merchant || product) &&
    one.at <= at;
  const telling = find(
    (one, sum) => sameShop(one) && (sum === amount || (sum > one.amount && one.amount === amount)),
  );
  if (telling !== undefined) return telling;
  // Where purchases tell of their refunds, or refunds name their purchase, the others had none.
  if (/^已/.test(state) || tradeNo.includes('_') || purchasesTell(payments)) return undefined;
  const likely = purchases.filter(
    (index) => sameShop(payments[index] as Payment) && Number(left[index]) >= amount,
  );
  return (
    likely.find((index) => payments[index]?.product === product) ??
    likely.find((index) => payments[index]?.amount === amount) ??
    likely[0]
  );
}

const purchasesTell = (payments: readonly Payment[]) =>
  payments.some(
    ({ direction, state }) => direction === 'expense' && REFUND.test(state) && !IN_PART.test(state),
  );
