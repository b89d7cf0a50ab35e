/** A payment app shows its sum alone and with a sign, which settles it. A minus is often read as a 一. */
const SIGNED = /^(?:(\+)|[-—–−一])\s*[¥$€£]?\s*\d[\d,]*\.\d\d\s*元?$/;

// Blanks between words are often lost in reading, so the words below are looked for without them.

/** What pages, slips and messages say when money came in. */
const CAME_IN: readonly RegExp[] = [
  // What had been paid comes back.
  /一笔退款(?!券)|退[款货费票](?:到账|金额|总额|时间|单|完成)|^退款(?:详情|进度)$|(?:已(?:全额)?|同意)退款|^退还|已.{0,3}退[还回]|退.{0,3}成功|退[还回](?:金额|通知|时间)|应退/m,
  /refund(?:receipt|total|amount|issued|approved|processed|completed|successful|received|(?:ed|of)\W{0,2}\d|\W?[$£€¥]\d)|refund(?:ed)?(?:on|to)|^\W*refund\W*$|(?:amount|been|have|ve|we)refunded|(?:total|your)refund(?!rights)|returnreceipt|sent.{0,20}back|returnedtoyou/im,
  // Somebody sent it.
  /(?:^|你|您|\s)(?:已|成功)收款|收款(?:成功|到账|通知|金额)|[向给][你您](?:转账|退款|发)|转账给[你您]|收到的?(?:转账|退款|红包|一笔|.{0,12}(?:转[入账]|汇[入款]|退款))|买家(?:已收货|实付)/m,
  /(?:转账|红包)-?来自(?!零钱|余额)|领取了.*红包|存入零钱/,
  /^receivedfrom(?!:)|youwerepaid|you(?:ha)?(?:ve)?received|(?:paid|sent|payment)(?:.{0,12}to)?you|(?:money|transfer)received|moneyin(?:$|:)|got(?:money|paid)|incoming(?:transfer|payment)|transferfrom/im,
  // Wages and what else is paid out.
  /实[发得领退]|税后|工资(?!卡)|薪[资酬水金]|年终奖|奖金发放|奖学金|稿[费酬]|劳务费|养老金|(?<!无)赔款(?!限额)|赔付(?:成功|到账|金额)|报销(?:到账|金额|详情|款|成功)|助学金|打款时间|已打款(?!给)|发放(?:金额|通知)|已发放|发放[到至]/,
  /salary|wages|rentalincome|gross(?:pay|earnings)|payroll|paycheck|netpay(?!able)|takehome|pay(?:slip|stub|statement|advice|out)|earningsstatement|yourearnings|reimburse/i,
];
/** What they also say of points, or of the shop's money, on the bill of a purchase. */
const ARRIVED: readonly RegExp[] = [
  /买家已付款|到账(?!时间)|入账(?!日|时间)|存入(?:余额|[你您])|(?:转账|利息)收入|(?:收入|[转汇存]入)(?:\(.*?\))?\s*(?:$|[+¥:]*\s*(?:人民币|\d))/m,
  /credited|(?:direct|check)deposit|deposit(?:of|ed)|interestearned|cashbackreceived|paymentreceived/i,
];
const BOUGHT = /合计|小计|实付|应[付收]|付款方式|total|tax|amountdue/i;
/** What they say when it went, though they may hold one of the words above. */
const WENT: readonly RegExp[] = [
  /(?:支付|付款|缴费|充值|扣款|转账|购买)成功|[我你]发出的红包|(?:^|已)发出(?:红包)?$|(?:红包-?发|转)给(?![你您我])|对方(?:银行)?已(?:收|入账)|待.{0,9}(?:收款|收钱)|出账/m,
  /消费(?:合计|总额|金额)|实际消费|补差价|预交|支出.{0,20}收入|退款金额\s*:?\s*[¥$]?\s*0(?:\.0+)?(?!\d)/,
  /^you(?:sent|paid)|thesumof|received\W*thankyou|transferto|paymentreceived.*-\W?\d/im,
];
/** What could be given back one day, and what a slip is good for. */
const POSSIBLE =
  /可(?:全额|随时|申请|以)?退|将|仅供|预计|说明:|规则|政策|期限|最高|within|(?:can|will|may)(?:not)?be|policy|until|norefund|exclude|onlyas/i;

/** Whether a bill is about money that came in. */
export function cameInOn(rows: readonly string[]): boolean {
  const signed = rows.map((row) => SIGNED.exec(row)).find((found) => found !== null);
  if (signed) return signed[1] !== undefined;
  const text = rows
    .map((row) => row.replace(/(?<!\s)\s(?!\s)/g, ''))
    .filter((row) => !POSSIBLE.test(row))
    .join('\n');
  const isSaid = (words: RegExp) => words.test(text);
  if (WENT.some(isSaid)) return false;
  return CAME_IN.some(isSaid) || (ARRIVED.some(isSaid) && !BOUGHT.test(text));
}
