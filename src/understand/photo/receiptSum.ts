/** A figure of a bill with the words that stand before it. */
interface Figure {
  value: number;
  /** In small letters and without blanks, which are read where there are none and the other way round. */
  label: string;
  /** Written as money: with a currency or with cents. */
  isMoney: boolean;
}

const MOST = 10_000_000;

/** Days, times, long numbers and shares, which are no money. */
const NO_MONEY = [
  /20\d\d\s*[-/年.]\s*\d{1,2}\s*[-/月.:]\s*\d{1,2}日?/g,
  /(?<!\d)\d{1,2}[-/.]\d{1,2}[-/.](?:20)?\d\d(?!\d)/g,
  /\d{1,2}:\d{1,2}(?::\d{1,2})?/g,
  /(?<![\d.])\d{1,2}\s*(?:-|\/|月)\s*\d{1,2}日?(?![\d.])/g,
  /(?:\d{3,4}[-\s]){2,}\d{2,}/g,
  /\d*\*{2,}\d*|\(\d+\)/g,
  /\d+(?:\.\d+)?\s*(?:%|折)/g,
];
/** What is counted or measured. */
const MEASURE =
  /^\s*(?:[件份个只瓶袋盒包杯升度分位人晚天桌号次笔张盘条斤克公小]|千克|毫升|吨|kg|km|ml|g\b|l\b|pcs|items?\b|pts)/i;

const FIGURE =
  /([¥$€£]\s*)?(?<![\d.,])(\d{1,3}(?:,\d{3})+|\d+)((?:\s?[.,]\s?\d{1,2})?)(?![\d]|[.,]\d)(\s*元)?/g;

const TOTAL = /合计|总计|总额|总金额|一共|总价|价税|total/;
/** By what it was paid. */
const BY = /微信|支付宝|银行卡|刷卡|信用卡|储蓄卡|储值卡|会员卡|云闪付|card|visa|mastercard/;
/** Words that lead to what was paid in the end, the surest first. */
const PAID = [
  /实付|实缴|实际(?:支付|付款|消费)|本次支付|(?:个人|自费|自付)(?:现金)?(?:支付|金额|部分)?|amountpaid|totalpaid|youpaid/,
  /应付|应收|应缴|需付|待付|(?:优惠|折扣?|减免)后|amountdue|totaldue|balancedue|grandtotal|netpay/,
  /支付金额|付款金额|交易金额|消费金额|缴费金额|支付合计/,
  TOTAL,
  BY,
  /会员价|小计|金额|共|subtotal|amount/,
];
/** Words that lead to what came in in the end, not to what it was before taxes or of which a part came back. */
const RECEIVED =
  /实[发得]|实付工资|到手|应退|净额|税后|netpay|takehome|退款|refund|报销(?:金额|总额)?|(?:到账|入账)(?:金额|人民币)?/;
/** Words that make a figure something else, whatever stands beside them. */
const ASIDE =
  /找零|找赎|余额|结余|积分|押金|优惠|折扣|减免|满减|立减|红包|已省|节省|抵扣|医保|统筹|所得税|个税|代扣|单价|数量|件数|税额|上期|里程|卡号|单号|流水|电话|原价|change|discount|saved|savings|coupon|points|deposit|tip|gratuity|^tax|totaltax|totalitems|qty/;
/** What sounds like something else and isn't. */
const AFTER_ALL = /(?:优惠|折扣|减免|折)后|价税|balancedue|(?:incl|with)\w*(?:tax|tip)/;
const REDUCED = /优惠|折扣|减免|满减|立减|红包|抵扣|discount|coupon/;
const CHANGE = /找零|找赎|change/;
/** What was handed over, change included. */
const HANDED = /实收|收款|现金|已收|cash|tendered/;
const SUBTOTAL = /小计|subtotal/;
/** The page on which a phone says that something was paid: the sum stands there alone and large. */
const PAYMENT =
  /(?:支付|付款|交易|转账|收款|缴费|充值|退款)(?:成功|完成)|当前状态|交易单号|payment\s*(?:successful|complete)/i;

/** What was paid in the end, or came in; null when a bill shows no figure that can be it. */
export function sumOn(rows: readonly string[], cameIn = false): number | null {
  const figures = rows.flatMap(figuresOf);
  const received = figures.filter(({ label }) => RECEIVED.test(label) && !isAside({ label }));
  if (cameIn && received.length > 0) return largest(received);
  const alone = figures.filter(({ label, isMoney }) => label === '' && isMoney);
  if (alone[0] && PAYMENT.test(rows.join('\n'))) return alone[0].value;
  return handedOver(figures) ?? labelled(figures) ?? largest(figures.filter(isPlain));
}

function figuresOf(row: string): Figure[] {
  const plain = NO_MONEY.reduce(
    (text, no) => text.replace(no, (found) => '#'.repeat(found.length)),
    row,
  );
  const figures: Figure[] = [];
  let from = 0;
  let label = '';
  for (const { 0: text, 1: sign, 2: whole = '', 3: cents = '', 4: unit, index } of plain.matchAll(
    FIGURE,
  )) {
    if (MEASURE.test(plain.slice(index + text.length)) || /[x×]\s*$/i.test(plain.slice(0, index)))
      continue;
    // 合计 3 38.50: both belong to the word.
    label =
      plain
        .slice(from, index)
        .replace(/[^\p{L}]/gu, '')
        .toLowerCase() || label;
    from = index + text.length;
    const value = Number(whole.replaceAll(',', '') + cents.replace(/\s/g, '').replace(',', '.'));
    const isMoney = Boolean(sign || unit || cents);
    if (value > 0 && value < MOST) figures.push({ value, label, isMoney });
  }
  return figures;
}

const isAside = ({ label }: Pick<Figure, 'label'>) => ASIDE.test(label.replace(AFTER_ALL, ''));
const isPlain = (figure: Figure) =>
  figure.isMoney && !isAside(figure) && !HANDED.test(figure.label);

const largest = (figures: readonly Figure[]) =>
  figures.length > 0 ? Math.max(...figures.map(({ value }) => value)) : null;

const isSame = (one: number, other: number) => Math.abs(one - other) < 0.005;

/** 实收 100, 找零 13.70: what was handed over less what came back; without change, all of it. */
function handedOver(figures: readonly Figure[]): number | null {
  const handed = figures.filter((figure) => HANDED.test(figure.label) && !isAside(figure));
  const insured = figures.filter(({ label }) => /医保|统筹/.test(label));
  const back = figures.find(({ label }) => CHANGE.test(label))?.value ?? 0;
  for (const { value } of handed) {
    const kept = value - back;
    const isNamed = figures.some(
      (figure) => isSame(figure.value, kept) && !handed.includes(figure),
    );
    // 总金额 86, 医保支付 50, 现金 36
    const isRest = insured.some((part) =>
      figures.some((all) => isSame(all.value - part.value, kept)),
    );
    if (isNamed || isRest) return Math.round(kept * 100) / 100;
  }
  return handed.find(({ label }) => /实收/.test(label) && back === 0)?.value ?? null;
}

/** The figure beside the word that says best what was paid. */
function labelled(figures: readonly Figure[]): number | null {
  const open = figures.filter((figure) => !isAside(figure) && !HANDED.test(figure.label));
  for (const words of PAID) {
    const meant = open.filter(({ label }) => words.test(label) && isEnd(label, words));
    const value = largest(meant);
    if (value !== null) return words === TOTAL ? reduced(value, figures) : value;
  }
  return null;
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
  return left ? Math.round(left * 100) / 100 : (paid?.value ?? total);
}

/** A part of the bill is no total, though "subtotal" holds the word. */
const isEnd = (label: string, words: RegExp) => !SUBTOTAL.test(label) || words.test('小计');
