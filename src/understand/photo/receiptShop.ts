import { GAP } from './cells.ts';

/** Rows that name who was paid or who paid. */
const NAMED =
  /^(?:商户|商家|交易|消费|收款|付款|缴费|销售|对方)?(?:全称|名称|方|商户|单位|户名|人)(?:全称|名称)?(?:\(章\))?[:\s]+|^(?:商户|商家|店名|门店|停车场|对方姓名|承保公司|merchant|paid to|pay to|from|to)[:\s]+/i;
/** Who pays is the user, unless money came in. */
const PAYER = /^(?:[付交]款[方人]|户名|购买方|租客|received from)/i;
/** Titles and sentences that hold a name. */
const TOLD = [
  /^(?:退款|转账|微信红包|扫二维码付款|二维码收款)-(?:来自|转给|发给|给)?(.+)$/,
  /^来自\s?(\p{Script=Han}{2,4})(?=\s|·|$)/u,
  /^(?:来自)?(.+?)(?:(?:发出)?的红包|的转账|已收款|向[你您]转账)$/,
  /^(?:(?:receipt|received|payment|refund|order) from|sold by) (.+)$/i,
  /^(.+?(?:公司|[店站院馆厂]))\s?\S{1,3}[单条据]$|^(.+) [-–—|] .*(?:receipt|invoice)$/i,
  /^(?:thank(?:s| you) for (?:shopping|dining|staying) (?:at|with)|welcome to) (.+?)[.!]*$/i,
  /^(.+?) (?:(?:sent|paid) you\b|paid [¥$€£]\d.*\b(?:in)?to\b)/i,
  /^我?发给\s+(\p{Script=Han}{2,4})$/u,
  /在["“「]?([^"”」，。\d]{2,20}?)["”」]?消费|收到([\p{Script=Han}]{2,4}?)(?:转|汇)|向([^你您我\d][^\d]{1,20}?)(?:付款|支付|转账)/u,
  /(?:purchase of|spent|paid|used for) [¥$€£]\S+ (?:at|to) (.+?)(?:\.| on\b|$)/i,
  /^you (?:paid|sent) (\p{L}+(?: \p{L}+)?)$/iu,
];
/** What shops, offices and firms call themselves. */
const KIND =
  /店|超市|市场|商[城场行]|餐厅|饭[店馆]|[面菜酒宾]馆|[酒食茶]楼|小[院吃]|公司|药房|医院|诊所|影城|旅行社|驾校|停车场|加油站|水务|燃气|电力|\b(?:ltd|llc|inc|cafe|market|hotel|inn|pharmacy|grill|deli|store|car park)\b/i;
/** What stands about everywhere and names nobody. */
const NO_NAME: readonly RegExp[] = [
  // What a slip or a page calls itself, and how things stand.
  /小票|结[账帐]|账单|订单|凭[证据]|[发车]票|票据|监制|税务局|收\s*据|单$|详情|通知|提醒|进度|明细|记录|证书|消息|成功|完成|结束|送达|到账|已|等待|^待/,
  /@|billed|receipt|invoice|statement|pay ?slip|notification|details|success|complete|confirm|incoming|transfer|transaction|support|^help$|money in/i,
  // Labels, and what is paid for.
  /合计|总计|实付|应付|小计|金额|总额|额度|余额|零钱|优惠|共|堂食|取餐|满减|缴[费纳款]|支付|提取|还款|限乘|费用?(?:\(元\))?$|退款|收款|红包|押金|工资|充值|今收到|交来|[品姓]名|发[起件]人|租客|客户|房租|报销|^公司$|时间|日期|方式|号$/,
  /the sum|order|refund|payment|payout|deposit|readings?$|\btable\b|\bguest|\bserver\b/i,
  // Headings with an arrow, the card, and where the user lives.
  /信息$|^[<‹]|街道|小区|\*\*|^(?:visa|mastercard|amex)$/i,
  // What is said to the reader.
  /^[请您]|尊敬|欢迎|光临|感谢|谢谢|恭喜|快乐|我发给|welcome|thank|^(?:hi|dear|company$|employee|hello|you|your|we|for|bar)\b/i,
  // Initials beside a picture, ends of sentences, sums in words, towns, and a branch without its shop.
  /^[A-Z]{2}$|^[a-z].*[-. ]|[壹贰叁肆伍陆柒捌玖拾佰仟]{2}|元整|^.{2,3}(?<!超)市$|^\(?[^(]{1,6}[路街区城分]店\)?$/,
];
/** 启明软件公司 工资条: a title may stand beside the name. */
const BETWEEN = /\s{2,}|(?<=\p{Script=Han})\s/u;
const LONGEST = 20;

/** The shop, or the person on the other side: as a title says it, or else the best of the upper rows. */
export function shopOn(all: readonly string[], cameIn: boolean): string | null {
  const rows = cameIn ? all : all.filter((row) => !PAYER.test(row));
  const told = rows
    .flatMap((row) => [row, ...row.split(GAP)])
    .flatMap((row) => TOLD.map((title) => title.exec(row)?.slice(1).find(Boolean)))
    .find(isName);
  if (told) return shortened(told);
  const cells = rows.flatMap((row) => (NAMED.test(row) ? [] : row.split(BETWEEN))).filter(isName);
  const upper = rows
    .slice(0, 6)
    .filter((row) => !row.includes(GAP) && !NAMED.test(row) && isName(row));
  const named = rows.filter((row) => NAMED.test(row)).map((row) => row.replace(NAMED, ''));
  const best =
    upper.find((row) => KIND.test(row)) ??
    named.find((name) => isName(name) && KIND.test(name)) ??
    upper[0] ??
    named.find(isName) ??
    cells.find((cell) => KIND.test(cell)) ??
    rows
      .slice(0, 2)
      .map((row) => row.split(/\s{2}|\s?·/)[0])
      .find(isName);
  return best ? shortened(best) : null;
}

const isName = (text: string | undefined): text is string =>
  text !== undefined &&
  /\p{L}.*\p{L}/u.test(text) &&
  text.length <= 2 * LONGEST &&
  !/\d/.test(text) &&
  !NO_NAME.some((words) => words.test(text));

const shortened = (name: string) =>
  name
    .replace(/[:·\-—_>]|\s+/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, LONGEST);
