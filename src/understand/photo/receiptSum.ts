import { type Figure, figuresOn } from './figures.ts';
import {
  BEFORE,
  BY,
  CHANGE,
  DEDUCTED,
  DUE,
  GROSS,
  HANDED,
  HINTS,
  INSURED,
  isLeft,
  isNoSum,
  LIKELY,
  PAID,
  PART,
  RECEIVED,
  REDUCED,
  TAX,
  TIP,
  TOTAL,
} from './receiptWords.ts';

/** The page on which a phone says that something was paid: the sum stands there alone and large. */
const PAYMENT =
  /(?:支付|付款|交易|转账|收款|缴费|充值|退款)(?:成功|完成)|当前状态|交易单号|payment\s*(?:successful|complete)/i;

/** What was paid in the end, or came in; null when a bill shows no figure that is surely it. */
export function sumOn(rows: readonly string[], cameIn = false): number | null {
  const written = figuresOn(rows);
  const all = written.filter(({ isOfYear }) => !isOfYear);
  const received = cameIn ? (receivedOf(all) ?? netOf(all, written)) : null;
  const figures = cameIn ? all.filter(({ label }) => !BEFORE.test(label)) : all;
  const named = cameIn
    ? received
    : (handedOver(figures) ?? beside(PAID, figures) ?? beside(DUE, figures));
  if (named !== null || isList(figures)) return named;
  const money = figures.filter(({ isMoney }) => isMoney);
  return (
    headlineOf(figures, cameIn || PAYMENT.test(rows.join('\n'))) ??
    besideFirst(LIKELY, figures) ??
    besideFirst(HINTS, money.length > 0 ? money : figures) ??
    taxedOn(figures) ??
    onlyOne(figures)
  );
}

const wordsOf = ({ label, heading }: Figure) => label || heading;
/** Words above a figure may belong to something else, unless they say that it is what remains. */
const isAside = ({ label, heading }: Figure) => isNoSum(label) || isLeft(heading);

const isSame = (one: number, other: number) => Math.abs(one - other) < 0.005;
const totalOf = (figures: readonly Figure[]) => figures.reduce((sum, { value }) => sum + value, 0);
const inCents = (value: number) => Math.round(value * 100) / 100;

/** What came in by its words: the total where its parts stand there, too. */
function receivedOf(figures: readonly Figure[]): number | null {
  const received = figures.filter((figure) => {
    const words = wordsOf(figure);
    return RECEIVED.test(words) && !PART.test(words) && !isLeft(words);
  });
  const sure = received.filter(({ isMoney }) => isMoney);
  const total = sure.find((figure) => TOTAL.test(wordsOf(figure)));
  return (total ?? sure[0] ?? received[0])?.value ?? null;
}

/** Gross pay 3,282.00, deductions 750.32, and 2,531.68 in a box at the side. */
function netOf(figures: readonly Figure[], written: readonly Figure[]): number | null {
  const gross = figures.filter(({ label }) => GROSS.test(label));
  const deducted = figures.filter(({ label }) => DEDUCTED.test(label));
  const left = gross
    .flatMap((pay) => deducted.map(({ value }) => pay.value - value))
    .find((rest) => written.some(({ value }) => isSame(value, rest)));
  return left ? inCents(left) : null;
}

/** Several payments below each other, of which nobody says which one is meant. */
const isList = (figures: readonly Figure[]) =>
  beside(TOTAL, figures) === null &&
  figures.filter((figure) => figure.isSigned && figure.isMoney && !isAside(figure)).length > 2;

/** The sum that stands alone above everything else, as phones show it. */
function headlineOf(figures: readonly Figure[], isPage: boolean): number | null {
  const money = figures.filter(({ isMoney }) => isMoney);
  const alone = money.filter((figure) => figure.isAlone && !isLeft(figure.heading));
  return isPage || (alone.length < 3 && alone[0] === money[0]) ? (alone[0]?.value ?? null) : null;
}

/** 实收 100, 找零 13.70: what was handed over less what came back; without change, all of it. */
function handedOver(figures: readonly Figure[]): number | null {
  const handed = figures.filter((figure) => HANDED.test(figure.label) && !isAside(figure));
  const others = figures.filter((figure) => !handed.includes(figure));
  const back = figures.find(({ label }) => CHANGE.test(label))?.value ?? 0;
  // 总金额 86, 医保支付 50, 现金 36
  const insured = totalOf(figures.filter(({ label }) => INSURED.test(label)));
  const off = totalOf(figures.filter(({ label }) => REDUCED.test(label)));
  const bought = totalOf(others.filter((figure) => figure.isMoney && !isAside(figure)));
  const sums = [bought, ...others.map(({ value }) => value)];
  const paid = handed
    .map(({ value }) => value - back)
    .find((kept) =>
      [kept + insured, kept + insured + off].some((due) => sums.some((sum) => isSame(sum, due))),
    );
  if (paid) return inCents(paid);
  return handed.find(({ label }) => /实收|本次收款/.test(label) && back === 0)?.value ?? null;
}

/** The largest figure beside such words. */
function beside(words: RegExp, figures: readonly Figure[]): number | null {
  const meant = figures.filter(
    (figure) =>
      words.test(wordsOf(figure)) &&
      ![PART, HANDED].some((other) => other.test(figure.label)) &&
      !isAside(figure),
  );
  if (meant.length === 0) return null;
  const sum = Math.max(...meant.map(({ value }) => value));
  return words === PAID ? sum : reduced(sum, figures);
}

/** The figure beside the first of the words that have one. */
const besideFirst = (all: readonly RegExp[], figures: readonly Figure[]) =>
  all.reduce<number | null>((sum, words) => sum ?? beside(words, figures), null);

/** 合计 96.30, 优惠 10.00, 微信 86.30: a total may stand there before its discount or tip. */
function reduced(total: number, figures: readonly Figure[]): number {
  const behind = figures
    .slice(figures.findLastIndex(({ value }) => isSame(value, total)) + 1)
    .filter((figure) => !isAside(figure));
  const left = figures
    .flatMap(({ label, value }) => {
      if (REDUCED.test(label)) return [total - value];
      return TIP.test(label) ? [total + value] : [];
    })
    .find((rest) => behind.some(({ value }) => isSame(value, rest)));
  // 合计 466, 会员价 399, 刷卡 399
  const paid = behind.find(
    (means) =>
      BY.test(means.label) &&
      behind.some(({ value, label }) => isSame(value, means.value) && !BY.test(label)),
  );
  return left ? inCents(left) : (paid?.value ?? total);
}

/** Subtotal 45.74, tax 0.38, and 46.12 under whatever name. */
function taxedOn(figures: readonly Figure[]): number | null {
  const [part, tax] = [PART, TAX].map((words) => figures.find(({ label }) => words.test(label)));
  const sum = part && tax ? part.value + tax.value : 0;
  return figures.find(({ value }) => isSame(value, sum))?.value ?? null;
}

/** Without a word that leads to it, a sum is only sure where nothing else can be one, or others add up to it. */
function onlyOne(figures: readonly Figure[]): number | null {
  const open = figures.filter((figure) => figure.isMoney && !isAside(figure));
  const most = Math.max(...open.map(({ value }) => value));
  const others = open.filter(({ value }) => !isSame(value, most));
  if (open.length > 0 && (others.length === 0 || isSame(totalOf(others), most))) return most;
  const total = open.findLast(({ value }, i) => i > 1 && isSame(totalOf(open.slice(0, i)), value));
  return total?.value ?? null;
}
