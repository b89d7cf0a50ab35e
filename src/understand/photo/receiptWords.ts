/**
 * What the words beside a figure make of it. They come in small letters and without blanks. A word that
 * bills use for something belongs to its line here; which meaning beats which stands in `receiptSum.ts`.
 */

/** What was paid in the end, whatever else stands there. */
export const PAID =
  /实[付缴交扣]|[现到]付|补(?:差价|[付缴交])|实际(?:支付|付款|消费)|本[次月](?:支?付|消费)|卡扣|在线付|(?:个人(?!账户)|自费|自付)(?:现金)?(?:支付|金额|部分)?|(?:paid|charged)$|^paid|purchaseof|copay|^已(?:支付|付(?:款|金额)?)$/;
/** What was to be paid. */
export const DUE =
  /应[付收缴交]|[需待](?:付|支付|缴)|(?:优惠|折扣?|减免|券)后|(?:amount|total|balance)due|due(?:now|today)|topay|youpay|pay(?:able|now)|grandtotal|netpay|finalprice/;
export const TOTAL = /合计|总计|总额|总金额|总费用|一共|共计|总共|总价|价税|total/;
/** By what it was paid. */
export const BY = /微信|支付宝|银行卡|刷卡|信用卡|储蓄卡|储值卡|会员卡|云闪付|card|visa|mastercard/;
/** Words that lead to a sum where none of the above does, the surest first. */
export const LIKELY = [
  /(?:支付|付款|交易|消费|缴费|收费|结[算账帐]|支出|扣款|转账|转出)(?:金额|合计|人民币|保费)?$|payment(?:of)?$/,
  TOTAL,
];
/** Words that do so only beside what is written as money, if any figure is. */
export const HINTS = [BY, /(?:会员|活动|团购|特惠)价|净额|金额|共|amount|bill|charges/];

/** What came in in the end. */
export const RECEIVED =
  /实[发得领退]|实付工资|实际(?:发放|到账|退款)|到手|应退|净(?:额|工资|收入)|税后|^(?:total)?net|takehome|退款|退[还回]|补贴金额|refund|getback|returnedtoyou|报销(?:金额|总额)?|(?:到账|入账|转入|收款)(?:金额|人民币)?|(?<!税前|总)收入(?:人民币)?$|deposit(?!held)|earningsof|earned|(?:paid|sent|payment)(?:to)?you|(?:we|ha[sv]e?)paid$/;
/** Where money came in: wages before taxes and what was taken off them, and what had been paid at first. */
export const BEFORE =
  /应发|应付工资|税前|基本|底薪|工资总额|收入合计|扣|社保|公积金|保险|订单|商品|原|(?:实付|付款|支付)(?!工资)|gross|base|basic|totalearnings|deductions|pension|security|order|original|purchase|itemprice|买家|buyer|amountpaid|totalpaid/;

export const GROSS = /应发|税前|gross/;
export const DEDUCTED = /扣款|应扣|代扣|deductions/;

/** What remains, may be spent or would be due otherwise. */
const LEFT =
  /余额(?!宝)|结余|剩余|额度|保额|可用|账户总额|累计|今日|[原标]价|[吊标]牌价|零售价|门市价|市场价|划线价|(?:折|优惠)前|价值|申请金额|(?<!in)balance|limit|remaining|sofar|yeartodate|ytd|preauth|^hold|(?:original|list|regular|retail)price|before|rrp|^was$/;
/** What was taken off the price. */
export const REDUCED =
  /优惠|折[扣让]|减|让利|抹零|红包|抵扣?|券|补贴|discount|coupon|promo|voucher|offer|applied/;
/** What an insurance paid. */
export const INSURED = /医保|统筹|个人账户|insurance/;
export const CHANGE = /找[零赎回您]|change/;
/** What was handed over, change included. */
export const HANDED = /实[收交]|收款|收您|(?<!个人)现金|已收|cash(?!ier)|tendered/;
/** What else is no sum. */
const ASIDE =
  /积分|押金|保证金|预授权|[已共]省|节省|所得税|个税|单价|数量|件数|税额|上期|里程|卡号|单号|流水|电话|saved|savings|giftcard|points|deposit(?!of)|tip|gratuity|^tax|tax$|total(?:items|number)|qty/;
/** A part of the bill, though its words may hold one for a total. */
export const PART = /小计|商品(?:总[额价]|金额|合计)|subtotal|items?total|merchandise/;
export const TIP = /^(?:tip|gratuity)/;
export const TAX = /^(?:sales)?tax|^vat/;

/** What holds one of these words and means the opposite. */
const AFTER_ALL =
  /(?:优惠|折扣?|减免|券)后|抹零(?=[后实])|价税|balancedue|余额(?:支付|付款)|红包已|(?:收到|发出的?|的)红包|(?:incl|with)\w*(?:tax|tip)/g;

const says = (words: string, ...meanings: readonly RegExp[]) => {
  const rest = words.replace(AFTER_ALL, '');
  return meanings.some((meaning) => meaning.test(rest));
};

export const isLeft = (words: string) => says(words, LEFT);
/** Whether the words say that their figure isn't what was paid. */
export const isNoSum = (words: string) => says(words, LEFT, REDUCED, INSURED, CHANGE, ASIDE);
