/** What slips, pages and messages say when money came in: wages, refunds, red packets, transfers. */
const CAME_IN = new RegExp(
  [
    '^\\+\\s*[¥$]?\\s*\\d',
    '应退|退款(?:成功|详情|到账|金额|总额|时间)|(?:已|成功)收款|收款成功|(?<!预计)到账|收款通知|向你转账|收到(?:转账|退款|红包|一笔)|领取了.*红包|存入零钱|买家已(?:付款|收货)|已打款(?!给)',
    '入账(?!日|时间)|收入\\s*[¥:：]?\\s*\\d|实[发得]|税后(?:工资|收入|金额)|工资(?:[条单]|结算|发放)|薪[资酬](?:明细|通知|单)|稿[费酬]|劳务费|报销(?:到账|金额)|打款时间|发放通知|已发放',
    '\\b(?:refund (?:receipt|total|amount|issued|approved|\\W?\\d[\\d.,]*)|salary|refunded|your refund|net pay|pay ?slip|credited to|you received|paid you|direct deposit)\\b',
  ].join('|'),
  'im',
);
/** A purchase of which the same page says what would come back. */
const GONE = /你发出的|发出红包|退款金额\s*[:：]?\s*[¥$]?\s*0(?:\.0+)?(?!\d)|出账/;

/** Whether a bill is about money that came in. */
export function cameInOn(rows: readonly string[]): boolean {
  const text = rows.join('\n');
  return CAME_IN.test(text) && !GONE.test(text);
}
