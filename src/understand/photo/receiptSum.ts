import { type Figure, figuresOn } from './figures.ts';

const TOTAL = /合计|总计|总额|总金额|总费用|一共|总价|价税|total/;
/** By what it was paid. */
const BY = /微信|支付宝|银行卡|刷卡|信用卡|储蓄卡|储值卡|会员卡|云闪付|card|visa|mastercard/;
/** What was paid in the end, whatever else stands there. */
const PAID =
  /实[付缴交扣]|实际(?:支付|付款|消费)|本[次月](?:支付|消费)|在线付|(?:个人(?!账户)|自费|自付)(?:现金)?(?:支付|金额|部分)?|amount(?:paid|charged)|totalpaid|youpaid|feepaid|totalcharged|purchaseof/;
/** What was to be paid. */
const DUE =
  /应[付收缴交]|[需待](?:付|支付|缴)|(?:优惠|折扣?|减免)后|amountdue|totaldue|balancedue|grandtotal|netpay/;
/** Words that lead to it otherwise, the surest first. */
const LEADS = [
  /(?:支付|付款|交易|消费|缴费|支出|扣款|转账|转出)(?:金额|合计|人民币)?$/,
  TOTAL,
  BY,
  /会员价|小计|金额|共|subtotal|amount/,
];
/** What came in in the end, not what it was before taxes or of which a part came back. */
const RECEIVED =
  /实[发得领]|实付工资|到手|应退|净额|税后|net(?:pay|wage|amount|income)|takehome|退款|退还|refund|报销(?:金额|总额)?|(?:到账|入账|转入|收款)(?:金额|人民币)?|depositof|earningsof|paidyou|sentyou/;

/** Wages before and what is taken off them. */
const GROSS = /应发|税前|扣|gross|deductions/;

/** What remains, may be spent or would be due otherwise. */
const LEFT =
  /余额|结余|剩余|额度|保额|可用|账户总额|累计|今日|原价|门市价|市场价|声明价值|申请|balance|limit|remaining|yeartodate|ytd|preauth/;
const REDUCED = /优惠|折[扣让]|减|红包|抵扣?|券|补贴|discount|coupon|promotion/;
const INSURED = /医保|统筹|个人账户|insurance/;
const CHANGE = /找[零赎回您]|change/;
/** What else makes a figure no sum, whatever stands beside it. */
const ASIDE =
  /积分|押金|已省|节省|所得税|个税|代扣|单价|数量|件数|税额|上期|里程|卡号|单号|流水|电话|saved|savings|points|deposit(?!of)|tip|gratuity|^tax|totaltax|total(?:items|number)|qty/;
/** What sounds like something else and isn't. */
const AFTER_ALL =
  /(?:优惠|折扣|减免|折)后|价税|balancedue|余额(?:支付|付款)|(?:incl|with)\w*(?:tax|tip)/;
/** What was handed over, change included. */
const HANDED = /实[收交]|收款|收您|(?<!个人)现金|已收|cash|tendered/;
/** A part of the bill is no total, though "subtotal" holds the word. */
const PART = /小计|subtotal|^tax|tax$/;
/** The page on which a phone says that something was paid: the sum stands there alone and large. */
const PAYMENT =
  /(?:支付|付款|交易|转账|收款|缴费|充值|退款)(?:成功|完成)|当前状态|交易单号|payment\s*(?:successful|complete)/i;

/** What was paid in the end, or came in; null when a bill shows no figure that is surely it. */
export function sumOn(rows: readonly string[], cameIn = false): number | null {
  const figures = figuresOn(rows).filter(({ label }) => !(cameIn && GROSS.test(label)));
  const named = cameIn
    ? receivedOf(figures)
    : (handedOver(figures) ?? beside(PAID, figures) ?? beside(DUE, figures));
  if (named !== null || isList(figures)) return named;
  return (
    headlineOf(figures, cameIn || PAYMENT.test(rows.join('\n'))) ??
    LEADS.reduce<number | null>((sum, words) => sum ?? beside(words, figures), null) ??
    onlyOne(figures)
  );
}

const wordsOf = ({ label, heading }: Figure) => label || heading;

function isAside(figure: Figure): boolean {
  const label = figure.label.replace(AFTER_ALL, '');
  const isOther = [ASIDE, REDUCED, INSURED, CHANGE].some((words) => words.test(label));
  return isOther || LEFT.test(wordsOf(figure).replace(AFTER_ALL, ''));
}

const isSame = (one: number, other: number) => Math.abs(one - other) < 0.005;
const inCents = (value: number) => Math.round(value * 100) / 100;

/** What came in by its words: the total where its parts stand there, too. */
function receivedOf(figures: readonly Figure[]): number | null {
  const received = figures.filter((figure) => {
    const words = wordsOf(figure);
    return RECEIVED.test(words) && !PART.test(words) && !LEFT.test(words);
  });
  const total = received.find((figure) => TOTAL.test(wordsOf(figure)));
  return (total ?? received[0])?.value ?? null;
}

/** Several payments below each other, of which nobody says which one is meant. */
const isList = (figures: readonly Figure[]) =>
  beside(TOTAL, figures) === null &&
  figures.filter((figure) => figure.isSigned && figure.isMoney && !isAside(figure)).length > 2;

/** The sum that stands alone above everything else, as phones show it. */
function headlineOf(figures: readonly Figure[], isPage: boolean): number | null {
  const money = figures.filter(({ isMoney }) => isMoney);
  const alone = money.filter((figure) => figure.isAlone && !LEFT.test(figure.heading));
  return isPage || (alone.length < 3 && alone[0] === money[0]) ? (alone[0]?.value ?? null) : null;
}

/** 实收 100, 找零 13.70: what was handed over less what came back; without change, all of it. */
function handedOver(figures: readonly Figure[]): number | null {
  const handed = figures.filter((figure) => HANDED.test(figure.label) && !isAside(figure));
  const others = figures.filter((figure) => !handed.includes(figure));
  const back = figures.find(({ label }) => CHANGE.test(label))?.value ?? 0;
  // 总金额 86, 医保支付 50, 现金 36
  const insured = figures
    .filter(({ label }) => INSURED.test(label))
    .reduce((sum, { value }) => sum + value, 0);
  const paid = handed
    .map(({ value }) => value - back)
    .find((kept) => others.some(({ value }) => isSame(value, kept + insured)));
  if (paid) return inCents(paid);
  return handed.find(({ label }) => /实收/.test(label) && back === 0)?.value ?? null;
}

/** The largest figure beside such words. */
function beside(words: RegExp, figures: readonly Figure[]): number | null {
  const meant = figures.filter(
    (figure) =>
      words.test(wordsOf(figure)) &&
      !isAside(figure) &&
      !HANDED.test(figure.label) &&
      (words !== TOTAL || !PART.test(figure.label)),
  );
  if (meant.length === 0) return null;
  const sum = Math.max(...meant.map(({ value }) => value));
  return words === PAID ? sum : reduced(sum, figures);
}

/** 合计 96.30, 优惠 10.00, 微信 86.30: a total may stand there before its discount. */
function reduced(total: number, figures: readonly Figure[]): number {
  const behind = figures.slice(figures.findLastIndex(({ value }) => isSame(value, total)) + 1);
  const left = figures
    .filter(({ label }) => REDUCED.test(label))
    .map((discount) => total - discount.value)
    .find((rest) => behind.some(({ value }) => isSame(value, rest)));
  // 合计 466, 会员价 399, 刷卡 399
  const isTwice = ({ value }: Figure) =>
    value < total && figures.filter((figure) => isSame(figure.value, value)).length > 1;
  const paid = behind.find((figure) => BY.test(figure.label) && isTwice(figure));
  return left ? inCents(left) : (paid?.value ?? total);
}

/** Without a word that leads to it, a sum is only sure where nothing else can be one, or all others add up to it. */
function onlyOne(figures: readonly Figure[]): number | null {
  const open = figures
    .filter((figure) => figure.isMoney && !isAside(figure))
    .map(({ value }) => value);
  const most = Math.max(...open);
  const rest = open.filter((value) => !isSame(value, most));
  const isSum = isSame(
    rest.reduce((sum, value) => sum + value, 0),
    most,
  );
  return open.length > 0 && (rest.length === 0 || isSum) ? most : null;
}
