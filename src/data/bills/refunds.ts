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
  /关闭|失败|撤销|撤回|退还|退回|取消|未支付|未付款|待支付|待付款|等待(买家)?付款|等待支付|支付中|付款中|处理中|未完成|过期|拒付|fail|cancel|declin|revers|unpaid|pending|expired/i;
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

interface Settled extends Payment {
  /** So much came back, by its own state. */
  returned: number;
  /** What is left of it. */
  left: number;
}

/**
 * What each payment comes to in the end: a purchase without what was refunded of it, and 0 for what never
 * came about and for refunds that are taken off their purchase.
 */
export function settledAmounts(payments: readonly Payment[]): number[] {
  const all = payments.map((payment): Settled => {
    const returned = returnedBy(payment.state);
    return { ...payment, returned, left: payment.amount - returned };
  });
  const purchases = all.filter((payment) => !isRefund(payment));
  const byNumber = new Map([...purchases].reverse().map((one) => [one.tradeNo, one]));
  const byShop = new Map<string, Settled[]>();
  for (const paid of purchases) {
    const others = byShop.get(shopOf(paid));
    if (others) others.push(paid);
    else byShop.set(shopOf(paid), [paid]);
  }
  const purchasesTell = purchases.some(
    ({ direction, state }) => direction === 'expense' && REFUND.test(state) && !IN_PART.test(state),
  );
  for (const refund of all.filter(isRefund)) {
    const paid =
      namedBy(refund.tradeNo, byNumber) ??
      purchaseOf(refund, byShop.get(shopOf(refund)) ?? [], purchasesTell);
    if (!paid) continue;
    refund.left = 0;
    if (paid.returned === 0) paid.left -= refund.amount;
  }
  return all.map(({ left }) => Math.max(0, roundCents(left * 100) / 100));
}

const shopOf = ({ merchant, product }: Payment) => merchant || product;

const SHORTEST_NUMBER = 8;

/** The purchase with whose number that of a refund begins. */
function namedBy(tradeNo: string, purchases: ReadonlyMap<string, Settled>): Settled | undefined {
  for (let length = tradeNo.length; length >= SHORTEST_NUMBER; length -= 1) {
    const paid = purchases.get(tradeNo.slice(0, length));
    if (paid) return paid;
  }
  return undefined;
}

/** The purchase in a shop that a refund gave back, wholly or in part, if the bill holds it. */
function purchaseOf(
  { tradeNo, product, amount, at, state, ...refund }: Payment,
  purchases: readonly Settled[],
  purchasesTell: boolean,
): Settled | undefined {
  if (!refund.merchant && !product) return undefined;
  const inShop = purchases.filter((one) => one.direction !== 'income' && one.at <= at);
  const telling = inShop.find(
    ({ returned, ...one }) =>
      returned === amount || (returned > one.amount && one.amount === amount),
  );
  // Where purchases tell of their refunds, or refunds name their purchase, the others had none.
  if (telling || purchasesTell || /^已/.test(state) || tradeNo.includes('_')) return telling;
  const likely = inShop.filter(({ left }) => left >= amount);
  return (
    likely.find((one) => one.product === product) ??
    likely.find((one) => one.amount === amount) ??
    likely[0]
  );
}
