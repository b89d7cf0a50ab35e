const BANK =
  '(?:工商|建设|农业|中国|交通|招商|邮储|浦发|中信|民生|平安|[工建农中交招]行|[一-龥]{2,3}银行)';
const ACCOUNT =
  `微信|支付宝|花呗|白条|借呗|余额宝|零钱通|零钱|云闪付|现金|饭卡|公交卡|工资卡|尾号\\d{4}(?=的?卡)|` +
  `${BANK}?(?:信用卡|储蓄卡|银行卡|借记卡)|${BANK}卡?`;

const ENGLISH_ACCOUNT =
  '(?:[a-z]+ )?(?:credit card|debit card|card)|amex|visa|mastercard|paypal|apple pay|google pay|gpay|grabpay|venmo|cash app|zelle|monzo|revolut|starling|chase|hsbc|barclays|lloyds|dbs|ocbc|uob|hdfc|icici|sbi|paytm|phonepe|octopus|alipay|wechat(?: pay)?|cash|savings|joint account';

/** Where the money came from, or went to: 用花呗买的, 微信付了35, 打到工行卡, 现金 20. */
const NAMED = new RegExp(
  `(?:用|刷|从|走|[打存转进]到?|到)(?:了|我的?)?(${ACCOUNT})|` +
    `(${ACCOUNT})(?:的?卡)?(?:里|上|支付|付|给我|转|扣|扫|刷|收|出|买|交|点|分期|\\s|$)|` +
    `\\b(?:on|with|via|by|using|through|off|from|into?|hit)(?: (?:my|the|our))? (${ENGLISH_ACCOUNT})\\b|\\b(${ENGLISH_ACCOUNT}) account\\b`,
  'i',
);

/** What a sentence calls the account that money was paid from or into; null when it names none. */
export function accountIn(text: string): string | null {
  return NAMED.exec(text)?.slice(1).find(Boolean) ?? null;
}
