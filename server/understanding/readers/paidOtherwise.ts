/*
 * Turns a sentence about what paid for an entry into a correction of that entry's account. The
 * patterns split it into the words for the entry and those for the account; entryMeant works out
 * the entry from the former, while the latter go along trimmed as account_hint. Null means that
 * the sentence is no such correction.
 */
import { findPeriod } from '../days/periods.ts';
import { type Line, lineOf, type Reader } from '../line.ts';
import { accountNamed } from '../words/accounts.ts';
import { entryMeant } from './corrections.ts';

const ENTRY = '(?:[上那这]一?[笔单条个顿]|最后一?[笔条]|刚[才刚]?(?:[那这]?[笔单条个]|记的))';
const END = '(?:[，,]?\\s*(?:不是|不对|记错).*)?[吧啦。.!！]*$';

/** Says what an entry was paid with, and which entry: 上一笔用的是招行, 买菜那笔是用微信付的. */
const SAYS_ACCOUNT = [
  `^(?<entry>[^，,。]*?${ENTRY})(?:账|其实|应该|[，,\\s])*(?:(?:不是|不对|[记搞弄]错了?)[^，,]{0,10}[，,]\\s*)?(?:是|改成|换成)[用走刷拿从]?(?<account>[^，,。\\d]{1,20}?)[付刷扣出]的?${END}`,
  `^(?<entry>[^，,。]{2,12}?)(?:其实|应该|是)*用的是(?<account>[^，,。\\d]{1,20}?)${END}`,
  `^(?<entry>[^，,。]*?${ENTRY})(?:账|其实|实际上?|应该|明明|我|[，,\\s])*(?:是|改成|换成)?(?:[用走刷拿从]的?是?|的?(?:账户|付款方式|支付方式)(?:应该)?(?:改成|改为|换成|是))(?<account>[^，,。\\d]{1,20}?)(?:里|上)?(?:付|出|买|刷|支付|交|扣)?的?${END}`,
  "^(?<entry>(?:the |my )?(?:last|latest|previous) (?:one|entry|expense|purchase)|(?:the |my )?[a-z' ]+ (?:one|entry))(?: was| is)?(?: actually| really)*(?: paid| charged| put)?(?: for)? (?:with|from|on|by|using) (?:my |the |our )?(?<account>[a-z][\\w' ]*?)(?:,? not .*)?[.!]*$",
  "^(?:no,? )?i(?: actually)? paid (?:for )?(?<entry>(?:the |my )?[a-z' ]*(?:one|entry)) (?:with|from|on|by|using) (?:my |the |our )?(?<account>[a-z][\\w' ]*?)(?:,? not .*)?[.!]*$",
].map((form) => new RegExp(form, 'i'));
const PAYS = /[用走刷付扣]|\b(?:paid|charged|using|with)\b/i;
const ASKS = /什么|哪|吗|谁|多少|[?？]|^(?:which|what|how)\b/i;

/**
 * The forms overlap, so their order counts: the first that matches supplies both groups.
 */
const accountSaid = ({ text }: Line) =>
  ASKS.test(text) ? null : SAYS_ACCOUNT.map((form) => form.exec(text)?.groups).find(Boolean);

/** An entry that was paid with something else than it says. */
export const payOtherwise: Reader = (line) => {
  const { entry = '', account = '' } = accountSaid(line) ?? {};
  // 上一笔是昨天付的 fits the first form with 昨天 as its account, but tells the day.
  const isDay = findPeriod(lineOf(account, line).said, line.today, 'past') !== null;
  if (!account.trim() || isDay) return null;
  // 上一笔的账户改成招行 has no word for paying, so it passes only if accountNamed finds an account in 招行.
  if (!PAYS.test(line.text) && !accountNamed(account)) return null;
  const correct = { ...entryMeant(lineOf(entry, line)), account_hint: account.trim() };
  return { intent: 'correct', correct };
};
