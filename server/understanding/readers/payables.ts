import type { ParsedQuery } from '../../../contract/intent.ts';
import { addDays } from '../../values/clock.ts';
import { findPeriod } from '../days/periods.ts';
import type { Line, Reader } from '../line.ts';
import { accountNamed } from '../words/accounts.ts';
import { planAskedAbout } from './askedAbout.ts';

const CARD =
  /信用卡(?!额度)|还款日|花呗|白条|(?<!银)行卡|\b(?:credit card|visa|mastercard|amex|(?<!debit |bank )card)\b(?! limit)/i;
const INSTALLMENT = /分期|月供|\binstal?lments?\b/i;
/** What is paid again and again, or by a day: homework is due, too. */
const BILL =
  /[房租]租|房贷|[车贷]贷|贷款|[水电]费|水电|燃气|物业|话费|宽带|网费|学费|保险|保费|会员|账单|[一-龥]费(?!用)|税|\b(?:rent|mortgage|loans?|bills?|insurance|tuition|tax(?:es)?|fees?|dues|registration|licen[cs]e|subscription|electric(?:ity)?|gas|water|internet|phone|council tax|payments?)\b/i;

/** What has to be paid: 下周要付什么钱, 接下来要交哪些费, what do I have to pay this week, which bills are due. */
const TO_PAY = new RegExp(
  [
    '(?:[要得该]|需要?|还有)(?:[付交缴还])(?:的)?(?:什么|哪[些几]|多少|几)[^，,。]{0,2}(?:[钱款费账]|$)',
    '(?:什么|哪[些几])(?:[要得该]|需要?)?[付交缴还]的[^，,。]{0,3}[钱款费账]|(?:哪[些几]|什么)[^，,。]{0,3}[款费账]单?没[付交缴还]',
    '(?:什么|哪[些几]|多少)[^，,。]{0,2}[钱款费账]单?(?:[要得该]|需要?)(?:[付交缴还])(?!了)',
    '\\b(?:what|which|how much|any|anything)\\b.*\\b(?:(?:have|has|need|got) to|must|should) pay\\b',
    '\\b(?:what|which|how much|any|are there)\\b.*\\b(?:bills?|payments?|money|rent|fees?)\\b.*\\b(?:due|coming up|to pay|upcoming)\\b',
    "^what(?:'s| is) due\\b(?!.*\\b(?:homework|school|library)\\b)",
  ].join('|'),
  'i',
);
/** When: 房租什么时候交, 信用卡几号还, when is the rent due. */
const WHEN =
  /(?:什么时候|几号|哪天|何时|多久)(?:[要得该]|需要?)?(?:[付交缴还扣]|到期)(?!了)|(?:还款日|到期日?)是?(?:什么时候|几号|哪[天一]|多少号)|\bwhen\b.*\b(?:due|pay|payable|next (?:[a-z]+ ){0,2}payment)\b/i;
/** How much on cards and plans: 信用卡还要还多少, 下期分期多少钱, how much do I owe on my Visa. */
const HOW_MUCH =
  /(?:还[要差剩欠]|[要该得]还|欠|账单|下一?期|下个?月|每期|[这本]个?[月期]).*(?:多少|几[块百千])|(?:多少|几[块百千]).*(?:没还|要还)|\bhow much\b.*\b(?:owe|due|left|to (?:pay|repay)|is|are)\b|\b(?:next|instal?lment)\b.*\bhow much\b/i;

/** What is there, not what is owed: 招行卡里还剩多少. */
const BALANCE = /里[还只]?[有剩]/;
const IS_OVER = /[付交缴还花]了(?!吗)|\b(?:paid|spent|did)\b/i;

/** What is still to be paid, of all that the app knows: bills, cards, instalments, debts. */
export const askToPay: Reader = (line) => {
  const { text, sums } = line;
  if (
    sums.length > 0 ||
    IS_OVER.test(text) ||
    BALANCE.test(text) ||
    /提醒|AA|每人|\bremind|\beach\b/i.test(text)
  )
    return null;
  const of = INSTALLMENT.test(text) ? 'installment' : CARD.test(text) ? 'card' : null;
  const isOne = of !== null && (WHEN.test(text) || HOW_MUCH.test(text));
  const isWhen = WHEN.test(text) && BILL.test(text);
  if (!isOne && !isWhen && !TO_PAY.test(text)) return null;
  return { intent: 'query', query: queryOf(line, of, isOne || isWhen) };
};

const A_YEAR = 366;
const A_MONTH = 31;

function queryOf(line: Line, of: ParsedQuery['of'], isOne: boolean): ParsedQuery {
  const { today, text, said } = line;
  const period = findPeriod(said, today, 'future');
  const named = of === 'card' ? accountNamed(text) : isOne ? planAskedAbout(line) : null;
  const about = named?.replace(/^(?:the|my|our) /i, '');
  const isAny = !about || /^(?:信用卡|credit card|分期|instal?lments?|payments?)$/i.test(about);
  return {
    kind: 'payables',
    from: period?.from ?? today,
    to: period?.to ?? addDays(today, isOne ? A_YEAR : A_MONTH),
    keyword: isAny ? null : about,
    of: isAny || of === 'card' ? of : null,
    next: isOne && !period,
    range_ambiguity: null,
  };
}
