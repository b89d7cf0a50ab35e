import { GAP } from './cells.ts';

/** Rows that name who was paid or who paid. */
const NAMED =
  /^(?:商户|商家|收款|付款|缴费|销售|对方)?(?:全称|名称|方|商户|单位|户名|人)(?:全称|名称)?(?:\(章\))?[:\s]+|^(?:商户|商家|店名|门店|merchant|paid to|pay to|from|to)[:\s]+/i;
/** Titles and sentences that hold a name. */
const TOLD = [
  /^(?:退款|转账|微信红包|扫二维码付款|二维码收款)-(?:来自|转给|发给|给)?(.+)$/,
  /^(?:来自)?(.+?)(?:(?:发出)?的红包|的转账|已收款|向[你您]转账)$/,
  /^(?:receipt|received|payment|refund|order) from (.+)$/i,
  /^(?:thank(?:s| you) for (?:shopping|dining|staying) (?:at|with)) (.+?)[.!]*$/i,
  /^(.+?) (?:sent|paid) you\b/i,
  /在["“「]?([^"”」，。\d]{2,20}?)["”」]?消费|收到([\p{Script=Han}]{2,4}?)(?:转|汇)/u,
  /purchase of \S+ at (.+)$/i,
];
/** What shops, offices and firms call themselves. */
const KIND =
  /店|超市|市场|商[城场行]|餐厅|饭[店馆]|[面菜酒宾]馆|[酒食茶]楼|小[院吃]|公司|药房|医院|诊所|影城|旅行社|驾校|停车场|加油站|\b(?:ltd|llc|inc|cafe|market|hotel|inn|pharmacy|grill|deli|store|car park)\b/i;
/** What a slip or a page calls itself, and what stands about it everywhere. */
const NO_NAME =
  /合计|总计|实付|应付|小计|金额|总额|额度|余额|一共|共|小票|结[账帐]|账单|订单|凭证|发票|收\s*据|单$|详情|通知|提醒|进度|明细|欢迎|光临|感谢|谢谢|成功|完成|送达|到账|已|等待|待对方|堂食|取餐|缴费|退款|收款|红包|押金|工资|今收到|交来|时间|日期|方式|receipt|invoice|statement|pay ?slip|notification|welcome|success|complete|confirm|order|refund|payment|payout|deposit|thank|\btable\b|\bguest|\bserver\b|^(?:hi|dear|hello|you|your|for|bar)\b/i;
/** 启明软件公司 工资条: a title may stand beside the name. */
const BETWEEN = /\s{2,}|(?<=\p{Script=Han})\s/u;
const LONGEST = 20;

/** The shop, or the person on the other side: as a title says it, or else the best of the upper rows. */
export function shopOn(rows: readonly string[]): string | null {
  const told = rows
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
    upper[0] ??
    named.find(isName) ??
    cells.find((cell) => KIND.test(cell));
  return best ? shortened(best) : null;
}

const isName = (text: string | undefined): text is string =>
  text !== undefined &&
  /\p{L}.*\p{L}/u.test(text) &&
  text.length <= 2 * LONGEST &&
  !/\d/.test(text) &&
  !NO_NAME.test(text);

const shortened = (name: string) =>
  name
    .replace(/[:·\-—_]|\s+/g, ' ')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, LONGEST);
