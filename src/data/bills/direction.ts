import { signedAmount } from './cells';
import { amountCell } from './sums';
import type { Table } from './table';

export type Direction = 'income' | 'expense';

const INCOME = /^(收入|收|入账|收款|转入|存入|贷(方|cr)?|进账|入|\+|income|credit|cr?|in)$/i;
const EXPENSE = /^(支出|支|付款|转出|支取|借(方|dr)?|出账|出|付|expense|debit|dr?|out)$/i;

const BACK = /^(退款|refund)$/i;

/** What a cell says that names a direction; null for what is neither, as moving money is. */
function directionOf(cell: string): Guess {
  const word = cell.replace(/\s/g, '');
  if (BACK.test(word)) return 'back';
  if (INCOME.test(word)) return 'income';
  return EXPENSE.test(word) ? 'expense' : null;
}

/** Words that stand for income where neither a column nor a sign tells. */
const INCOME_WORDS = /工资|薪资|薪水|收入|利息|分红|奖金|收款|转入|报销|红包|退款/;
/** Money that only moves within the household: what a card paid for is in the ledger already. */
const MOVED = /信用卡.*还款|还款.*信用卡|本人.*(互转|转账|转存)|(基金|理财).*(申购|赎回)/;
/** The same as English banks write it: CREDIT CARD PAYMENT, ONLINE TRANSFER TO SAV ...123, OWN ACCOUNT TRANSFER. */
const MOVED_IN_ENGLISH = new RegExp(
  [
    '\\bcredit (?:card|crd|cd)\\b.*\\b(?:auto ?pay|e-?pay(?:ment)?|payment|pymt|pmt|repayment|bill)\\b',
    '\\b(?:payment|pymt|pmt|repayment|transfer|paid) (?:to|of|for|on) (?:(?:my|own|your) )?credit (?:card|crd)\\b',
    '\\b(?:payment|pymt|pmt) to (?:[a-z]+ ){1,3}card ending\\b',
    '\\b(?:transfers?|xfer|tfr|trf) (?:to|from|between|into) (?:(?:my|own|your) (?!.*\\b(?:ltd|inc|llc)\\b)|(?:savings?|sav|checking|chk|chq|current (?:account|a/c)|money market)\\b)',
    '\\b(?:own|internal|inter|savings)[ -](?:account |a/c )?(?:transfer|xfer|tfr|trf)\\b',
  ].join('|'),
  'i',
);
const hasMoved = (text: string) => MOVED.test(text) || MOVED_IN_ENGLISH.test(text);
const REPAID = /还款|repay|payment|autopay/i;
const TO_CARD = /自动还款|信用卡还款|autopay|payment.*thank/i;
const RETURNED = /退货|退款|refund|return/i;
const CARD = /信用卡.{0,4}(账单|明细)|贷记卡|应还款|最低还款|credit card|minimum payment/i;

/** So much of the sums must go down for a minus to be the usual sign of money that went out. */
const USUAL = 1 / 3;

/** "back": returned, as it seems for a purchase. */
export type Guess = Direction | 'back' | null;

interface Movement {
  /** Below 0 for a minus; NaN where there is no sum. */
  amount: number;
  hasPlus: boolean;
  balance: number;
  /** What the line says of itself, and all that it says. */
  words: string;
  text: string;
}

/** Where the money of each line went; null for what only moved. */
export function directionsOf(table: Table): Guess[] {
  const { head, lines, has } = table;
  const movements = lines.map((line) => {
    const cell = amountCell(line, table);
    const words = [line.get('category'), line.get('merchant'), line.get('product')].join(' ');
    return {
      amount: signedAmount(cell),
      hasPlus: cell.includes('+'),
      balance: signedAmount(line.get('balance')),
      words,
      text: `${words} ${line.get('remark')}`,
    };
  });
  if (has('direction') || has('paid') || has('received')) {
    const named = movements.map(({ amount }, index): Guess => {
      if (has('direction')) return directionOf(lines[index]?.get('direction') ?? '');
      return amount < 0 ? 'expense' : 'income';
    });
    if (CARD.test(head)) return onCard(named, movements);
    // Payment apps, which tell how each payment stands, tell by themselves what only moved.
    if (has('direction') && has('status')) return named;
    return named.map((way, index) => (hasMoved(movements[index]?.text ?? '') ? null : way));
  }
  return isCard(head, movements) ? ofCard(movements) : ofAccount(movements);
}

/** What comes in on a credit card is no income: it is repaid, or returned for a purchase. */
const onCard = (ways: Guess[], movements: Movement[]): Guess[] =>
  ways.map((way, index) => {
    if (way !== 'income') return way;
    return REPAID.test(movements[index]?.text ?? '') ? null : 'back';
  });

const isBack = ({ text }: Movement) => REPAID.test(text) || RETURNED.test(text);

function isCard(head: string, movements: Movement[]): boolean {
  if (CARD.test(head)) return true;
  const down = movements.filter(({ amount }) => amount < 0);
  const up = movements.filter(({ amount }) => amount > 0);
  if (down.length === 0 || movements.some(({ balance }) => !Number.isNaN(balance))) return false;
  return down.length < up.length
    ? down.every(isBack)
    : up.every(isBack) && up.some(({ text }) => TO_CARD.test(text));
}

/** On the statement of a card purchases have one sign, and what came back to it has the other. */
function ofCard(movements: Movement[]): Guess[] {
  const isSigned = movements.some(({ amount }) => amount < 0);
  const lean = (some: Movement[]) =>
    some.reduce((sum, { amount }) => sum + (Math.sign(amount) || 0), 0);
  const backIsUp = (lean(movements.filter(isBack)) || -lean(movements)) > 0;
  const ways = movements.map((movement) => {
    const cameBack = isSigned ? movement.amount > 0 === backIsUp : isBack(movement);
    return cameBack ? 'income' : 'expense';
  });
  return onCard(ways, movements);
}

/** By the balance where there is one, by the sign where signs are usual, and at last by words. */
function ofAccount(movements: Movement[]): Guess[] {
  const changes = balanceChanges(movements);
  const minusIsUsual =
    movements.filter(({ amount }) => amount < 0).length > movements.length * USUAL;
  return movements.map(({ amount, hasPlus, words, text }, index) => {
    if (hasMoved(text)) return null;
    const change = changes[index] || amount;
    if (change < 0) return 'expense';
    const isSure = changes[index] || minusIsUsual || hasPlus;
    return isSure || INCOME_WORDS.test(words) ? 'income' : 'expense';
  });
}

/** How each line changed the balance, where that agrees with the sums of the bill; 0 = unknown. */
function balanceChanges(movements: Movement[]): number[] {
  const known = (changes: number[]) => changes.filter(Boolean).length;
  const [oldestFirst = [], newestFirst = []] = [-1, 1].map((before) =>
    movements.map(({ amount, balance }, index) => {
      const change = balance - Number(movements[index + before]?.balance);
      return Math.abs(Math.abs(change) - Math.abs(amount)) < 0.005 ? change : 0;
    }),
  );
  const changes = known(oldestFirst) >= known(newestFirst) ? oldestFirst : newestFirst;
  return known(changes) > movements.length / 2 ? changes : [];
}
