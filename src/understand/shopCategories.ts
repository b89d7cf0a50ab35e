import type { ParsedRecord } from '../../contract/intent.ts';

/** What the words of a shop's entries mean among the categories that each shop's book begins with. */
const SPENT_ON: readonly (readonly [category: string, words: RegExp])[] = [
  [
    '人工',
    /工资|工钱|薪|小工|人工|帮工|临时工|伙计|店员|员工|兼职|师傅费|奖金|社保|\b(?:wages?|salar(?:y|ies)|staff|payroll)\b/i,
  ],
  ['税费', /税|执照|年检|工商|手续费|管理费|卫生费|\b(?:tax(?:es)?|licen[cs]e|fees?)\b/i],
  ['房租', /房租|租金|铺租|店租|摊位费|转让费|\brent\b/i],
  [
    '水电',
    /水电|[水电]费|燃气|煤气|网费|宽带|\b(?:electric(?:ity)?|water bill|gas bill|utilit(?:y|ies)|power bill)\b/i,
  ],
  [
    '维修',
    /维修|修理|修|装修|换灯|通下水|安装|\b(?:repairs?|fix(?:ed|ing)?|plumber|electrician)\b/i,
  ],
  [
    '进货',
    /进货|进了|拿货|补货|货款|采购|批发|供货|供应商|订货|果业|商行|农产品|\b(?:stock|wholesale|wholesalers?|supplier|supplies|restock(?:ed|ing)?|inventory)\b/i,
  ],
];
/** Goods that a shop buys to sell them. */
const GOODS = /^(?:买菜|零食饮品|烟酒)$/;
/** What comes in and was not sold. */
const NOT_SOLD = /退|利息|补贴|押金|返|报销|\b(?:refund|interest|deposit|subsidy)\b/i;

const CAME_IN =
  /[收卖退返赚]|营业|到账|进账|报销|\b(?:sold|sales|takings|received|refund(?:ed)?|income|from)\b/i;

/** Whether words name a cost of a shop, and nothing that came in. */
const isShopCost = (words: string) =>
  !CAME_IN.test(words) && SPENT_ON.some(([, said]) => said.test(words));

/** The shop's categories that an entry belongs to by its words, best first. */
function shopCategoriesOf({ type, category_candidates }: ParsedRecord, words: string): string[] {
  if (type === 'income') return [NOT_SOLD.test(words) ? '其他收入' : '营业收入'];
  const named = SPENT_ON.filter(([, said]) => said.test(words)).map(([name]) => name);
  const isStock = category_candidates.some(({ name }) => GOODS.test(name));
  return [...new Set([...named, ...(isStock ? ['进货'] : []), '其他支出'])];
}

/** An entry with what its words mean in a shop: wages are paid there, not earned. */
export function asShopEntry({ asks, ...entry }: ParsedRecord, words: string): ParsedRecord {
  const isCost = isShopCost(words);
  const type = isCost ? 'expense' : entry.type;
  const names = shopCategoriesOf({ ...entry, type }, words);
  const category_candidates = names.map((name) => ({ id: null, name }));
  return { ...entry, type, category_candidates, ...(asks && !isCost && { asks }) };
}
