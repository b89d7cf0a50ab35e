import type { ParsedQuery } from '../../../contract/intent.ts';
import { EVER } from '../../../src/understand/intent.ts';
import type { Lean } from '../days/dayNames.ts';
import { findPeriod } from '../days/periods.ts';
import { months, readingsOf, type Span, singleDay } from '../days/spans.ts';
import type { Answer, Line, Reader } from '../line.ts';
import { inItsLanguage } from '../wording/ownWords.ts';
import { inPlanWording } from '../wording/wording.ts';
import { moneyAskedAbout, planAskedAbout } from './askedAbout.ts';
import { comparedPeople, strangerIn } from './askedPeople.ts';
import { comparedSpans } from './comparedSpans.ts';
import { guideTo, leadToOwn } from './help.ts';
import { record } from './records.ts';
import { asksOfAllTime, inKnownSpans } from './spansAsked.ts';
import { thingAtHome } from './thingAtHome.ts';
import { asksForIncome, whoseMoney } from './whoseMoney.ts';

/** Each kind of question about money, plans and the things at home. */
export const sumUp: Reader = (line) => {
  if (tellsPrice(line)) return record(line);
  if (asksForMonth(line)) return guideTo('reports')(line);
  if (LENT.test(line.text)) return guideTo('debts')(line);
  if (asksForAccount(line)) return guideTo('accounts')(line);
  if (NEW_AT_HOME.test(line.text)) return query(line, 'asset_list');
  return query(line, BOUGHT_WHAT.test(line.text) ? 'spend_list' : 'spend_sum');
};
/** total school fees 2025 names a year, not a price. */
export const askForYear: Reader = (line) => {
  const year = /^(?:total|overall|sum of)\b.*[a-z] (20\d\d)$/i.exec(line.text.trim())?.[1];
  return year && year <= line.today.slice(0, 4) ? sumUp(line) : null;
};
/** 上一笔多少钱 asks for the entry, which nobody calls wrong. */
export const askForEntry: Reader = (line) =>
  /^(?:我们?|家里)?(?:的)?(?:上|最后|最近|第)一笔账?(?:是|花了?|记的?)*(?:多少钱?|什么|啥)[?？。呢啊]*$|^(?:what|how much) (?:was|is) (?:my|our|the) (?:last|latest|first|earliest) (?:entry|record|expense)[?.]*$/i.test(
    line.text.trim(),
  )
    ? listSpending(line)
    : null;
export const listSpending: Reader = (line) => {
  if (tellsPrice(line)) return record(line);
  if (asksForMonth(line)) return guideTo('reports')(line);
  if (CATEGORIES.test(line.text)) return query(line, 'spend_sum');
  if (NEW_AT_HOME.test(line.text)) return query(line, 'asset_list');
  return query(line, 'spend_list');
};
export const askForThings: Reader = (line) =>
  leadToOwn(line) ??
  // 双十一买了哪些东西 asks for what was paid, 家里买了哪些大件 for what is there.
  (BOUGHT_WHAT.test(line.text) && !line.text.includes('家') ? listSpending(line) : null) ??
  query(line, 'asset_list', { from: EVER, to: line.today });
/** 这个月还剩多少 is asked of the money, as 还剩多少钱 is. */
const REST_OF_MONEY =
  /^(?:[我咱]们?|家里)?(?:这个月|本月|今天|现在|目前|到现在|到今天)?[我咱]?们?(?:还|总共)?[剩余]下?(?:了|有)?多少(?:钱)?[了呢啊呀吗]*[?？。]*$|^(?:how much|what)(?:'s| is| do (?:i|we) have)? (?:left|remaining)(?: (?:this month|now|today|so far))?[?.]*$/i;
export const askForRest: Reader = ({ text }) =>
  REST_OF_MONEY.test(text.trim()) ? { intent: 'balance' } : null;

export const askForPlans: Reader = (line) =>
  (LAST_PAID.test(line.text) ? listSpending(line) : null) ??
  (/[花省钱]|\bspen[dt]\b/i.test(line.text) && asksForMonth(line)
    ? guideTo('reports')(line)
    : null) ??
  query(line, 'event_list', singleDay(line.today), 'future');

/** 最近半年家里添了什么 asks for the things, not for what they cost. */
const NEW_AT_HOME =
  /家里?[^花]*(?:新?添置?|置办|多)了?(?:些|点|的)?(?:什么|啥|哪[些几]|几)|\bnew (?:at home|in (?:the|our) (?:house|home|flat))\b/i;
const BOUGHT_WHAT = /买了?(?:些|点)?(?:什么|啥|哪[些几])/;

const CATEGORIES =
  /哪[几些]?[类项]|哪样|[按各每]个?分类|\bcategories\b|\b(?:by|which|what|(?:big|larg|high)est|top) category\b/i;
/** 今年哪个月花钱最多 is answered by the reports, which have all months side by side. */
const WHICH_MONTH =
  /最(?:省|费|烧|贵|多|少|高|低)[^，,。]{0,3}哪(?:一?个)?(?:月|天|周)|哪(?:一?个)?(?:月|周|星期|礼拜|天)(?!份?[的到]).*(?:最|多(?!少)|(?<!多)少)|\b(?:which|what) (?:month|week|day)\b.*\b(?:most|least|highest|lowest|biggest|more|less|worst|best)\b|\b(?:most|least) expensive (?:month|week|day)\b/i;
/** 微信这个月花了多少 is about an account, of which no entry has to speak. */
const PAID_FROM =
  /微信|支付宝|花呗|白条|现金|(?<!还[完了清掉])(?:信用|储蓄|银行|[工农建招交]行)卡|\b(?:credit|debit) card|\b(?:in|with|by) cash\b(?! in hand)/i;
function asksForAccount(line: Line): boolean {
  if (!PAID_FROM.test(line.text)) return false;
  const thing = moneyAskedAbout(line);
  const rest = thing?.replace(PAID_FROM, '').replace(/^(?:credit|debit|card|cash)$/i, '');
  return !rest || /^[支里上]$/.test(rest);
}

const asksForMonth = (line: Line) =>
  WHICH_MONTH.test(line.text) && comparedSpans(line.said, line).length === 0;
/** 今年借出去多少 is told by the debts. */
const LENT =
  /借(?:出去?|进来?|给|了)|欠[了我]?.*多少|\b(?:lend|lent|borrow(?:ed)?|owed?|pay me back)\b/i;
/** A price behind a question that is none: guess how much I paid for this lamp, 45! */
const tellsPrice = ({ text, sums }: Line) =>
  sums.length === 1 &&
  /(?:['"’”」》]|^(?:guess|you'll never guess|你?猜).*)[\s,，]*[¥￥$£€]?\d+(?:\.\d+)?\s*(?:元|块钱?|yuan|rmb)?[!！。.]*$/i.test(
    text,
  );

const LAST_TIME = /上[次回趟]|上一[次笔]|最近一[次笔]|最后一[次笔]|last time/i;
/** 最早的一笔账, our very first expense, 第一次买咖啡 */
const FIRST_TIME =
  /最[早先初]的?.{0,6}(?:[笔条]|记录|流水|账)|(?<!前)第一[笔条]|第一次(?=.*(?:花|买|付|记|[什啥]么?时候|哪天))|\b(?:earliest|oldest|first)(?: ever)? (?:entry|record|expense|purchase|transaction|spending|payment)\b|\bfirst time (?:we|i) (?:paid|bought|ordered|spent|recorded)\b/i;
/** 什么时候买的冰箱 */
const WHEN = /[什啥]么?时候|哪天|\bwhen\b/i;

/** when is the last time we paid the window cleaner, which is no plan */
const LAST_PAID =
  /上[次回趟][^说]*(?:买|交|付|花了|充)|\blast time (?:we|i) (?:paid|bought|ordered|filled|had to pay)\b/i;

/** What a question of each kind is about. */
const KEYWORDS: Readonly<Record<string, (line: Line) => string | null | undefined>> = {
  spend_sum: moneyAskedAbout,
  spend_list: moneyAskedAbout,
  event_list: planAskedAbout,
  asset_list: ({ timeless }) => thingAtHome(timeless),
};

function query(
  line: Line,
  kind: string,
  otherwise: Span = months(line.today.slice(0, 7)),
  lean: Lean = 'past',
): Answer {
  const { text, today } = line;
  const isOfMoney = kind.startsWith('spend_');
  const said = inKnownSpans(line, lean === 'future' ? inPlanWording(text) : line.said, isOfMoney);
  const compared = isOfMoney ? comparedSpans(said, line) : [];
  const candidates = compared[0] ? compared : readingsOf(said, today);
  const named = candidates[0] ?? findPeriod(said, today, lean);
  const isFirst = FIRST_TIME.test(text);
  const isLast = LAST_TIME.test(line.said) || (kind === 'spend_list' && WHEN.test(line.said));
  const isEver = isOfMoney && !named && (isFirst || isLast || asksOfAllTime(text));
  const { from, to } = named ?? (isEver ? { from: EVER, to: today } : otherwise);
  const thing = inItsLanguage(KEYWORDS[kind]?.(line) ?? '', text);
  const people = isOfMoney ? strangerIn(line) : null;
  const sideBySide = kind === 'spend_sum' && !thing ? comparedPeople(line) : [];
  const payload: ParsedQuery = {
    kind,
    from,
    to,
    keyword: [...new Set([people, thing, ...sideBySide])].filter(Boolean).join('、') || null,
    ...(isOfMoney && {
      who: whoseMoney(line),
      type: asksForIncome(line) ? ('income' as const) : null,
      days: isFirst ? 'first' : isLast ? 'last' : named || isEver ? null : 'any',
    }),
    range_ambiguity: candidates[0]
      ? { candidates, default_key: compared[0] ? '' : candidates[0].key }
      : null,
  };
  return { intent: 'query', query: payload };
}
