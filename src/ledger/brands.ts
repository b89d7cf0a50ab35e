export type AccountBrandKey =
  | 'huabei'
  | 'baitiao'
  | 'jiebei'
  | 'yuebao'
  | 'lingqiantong'
  | 'buscard'
  | 'mealcard'
  | 'creditcard'
  | 'stock'
  | 'fund'
  | 'deposit'
  | 'custom';

/** A well-known payment product or card that people name their accounts after. */
export interface AccountBrand {
  key: AccountBrandKey;
  /** The text under the brand's badge. */
  label: string;
  /** The account name that choosing the brand fills in. */
  name: string;
  /** The account type that choosing the brand sets. */
  type: string;
  color: string;
  /** How people say or write it, its name included. */
  aliases: readonly string[];
}

/** In the order in which they are offered and searched; "custom" has no words to be found by. */
export const ACCOUNT_BRANDS: readonly AccountBrand[] = [
  brand('huabei', '花呗', 'card', '#C9705E', ['花呗', '花贝', '花被', '花倍']),
  brand('baitiao', '白条', 'card', '#C99A3E', ['白条', '京东白条']),
  brand('jiebei', '借呗', 'debt', '#B26B52', ['借呗', '借款']),
  brand('yuebao', '余额宝', 'other', '#C9A227', ['余额宝']),
  brand('lingqiantong', '零钱通', 'other', '#5E8F86', ['零钱通']),
  brand('buscard', '公交卡', 'other', '#6E86A8', ['公交卡', '交通卡']),
  brand('mealcard', '饭卡', 'other', '#7E9B6B', ['饭卡', '食堂卡']),
  brand('creditcard', '信用卡', 'card', '#6C7FA0', ['信用卡']),
  brand('stock', '股票', 'other', '#9A7B4F', ['股票', '证券']),
  brand('fund', '基金', 'other', '#6F8F6A', ['基金']),
  brand('deposit', '定期存款', 'other', '#A5813F', ['定期存款', '定期']),
  { key: 'custom', label: '自定义', name: '', type: 'cash', color: '#8A8578', aliases: [] },
];

function brand(
  key: AccountBrandKey,
  name: string,
  type: string,
  color: string,
  aliases: readonly string[],
): AccountBrand {
  return { key, label: name, name, type, color, aliases };
}

/** The first brand that the text names or is part of (as 信用 is of 信用卡), or null. */
export function brandOf(text: string): AccountBrand | null {
  const asked = text.trim();
  if (asked.length < 2) return null;
  const named = (alias: string) => asked.includes(alias) || alias.includes(asked);
  return ACCOUNT_BRANDS.find(({ aliases }) => aliases.some(named)) ?? null;
}

const CASH = /现金|零钱|钱包|私房钱|小金库|备用金|\bcash\b/i;
/** Banks are often called by their initials. */
const BANK = /行|卡|存折|储蓄|bank|card|debit|credit|savings|checking|^[a-z]{3,4}$/i;

/** The type of an account that is only known by its name. */
export function accountTypeOf(name: string): string {
  const known = brandOf(name);
  if (known) return known.type;
  if (CASH.test(name)) return 'cash';
  return BANK.test(name.trim()) ? 'card' : 'other';
}

/** The key of the first brand that the text names or is part of, or empty text. */
export function brandKeyOf(text: string): AccountBrandKey | '' {
  return brandOf(text)?.key ?? '';
}

/** The name of the one brand that a sentence mentions; empty text when it mentions none or several. */
export function brandNameInText(text: string): string {
  const [found, ...others] = ACCOUNT_BRANDS.filter(({ aliases }) =>
    aliases.some((alias) => text.includes(alias)),
  );
  return found && others.length === 0 ? found.name : '';
}

/** The name without a last word such as 卡, which people add and leave out as they like. */
function coreOf(name: string): string {
  return name.replace(/(?:银行卡|储蓄卡|借记卡|信用卡|银行|账户|帐户|卡)$/, '').trim();
}

function eitherContains(a: string, b: string): boolean {
  return a.includes(b) || b.includes(a);
}

/** Whether two names mean the same account: one contains the other, as they stand or in their core. */
export function accountNameMatches(a: string, b: string): boolean {
  const [nameA, nameB] = [a.trim(), b.trim()];
  if (!nameA || !nameB) return false;
  if (eitherContains(nameA, nameB)) return true;
  const [coreA, coreB] = [coreOf(nameA), coreOf(nameB)];
  return coreA.length >= 2 && coreB.length >= 2 && eitherContains(coreA, coreB);
}

/** The account of that very name, or else the first that the spoken name fits; null for none. */
export function pickAccountByHint<Account extends { name?: string | null }>(
  accounts: readonly Account[],
  hint: string,
): Account | null {
  return (
    accounts.find(({ name }) => name && name === hint) ??
    accounts.find(({ name }) => accountNameMatches(name ?? '', hint)) ??
    null
  );
}
