import { kindsOf } from '../learnt/kinds.ts';
import { type Line, lineOf, type Reader } from '../line.ts';
import { without } from '../words/found.ts';
import { topicsIn } from '../words/words.ts';
import { entriesIn } from './entries.ts';
import { entryOf } from './entry.ts';
import { dateIn } from './entryDay.ts';
import { isLeftInShop, isOnlySpokenOf, isPriceToKeep } from './hearsay.ts';
import { guideTo, keepElsewhere, nothingToRecord, writeNote } from './help.ts';
import { remind } from './reminders.ts';
import { isLoanAlone } from './told.ts';
import { otherPayer } from './whoPaid.ts';

/** Money that was spent or came in. */
export const record: Reader = (line) => {
  const { said, timeless, today } = line;
  if (isLeftInShop(line) || isOnlySpokenOf(line)) return { intent: 'unknown', reason: 'chat' };
  const entries = entriesIn(line);
  if (entries.length === 0 && line.sums.length > 0) return nothingToRecord(line);
  // 买了2个西瓜: the card asks for the price.
  if (entries.length === 0 && topicsIn(timeless, 'expense').length > 0) {
    entries.push(entryOf(timeless, null, dateIn(said, today)));
  }
  const [first] = entries;
  return first
    ? {
        intent: 'record',
        record: first,
        records: entries.length > 1 ? entries : null,
        secondary: null,
        // For those who answer that the money only moved.
        ...(entries.some(({ asks }) => asks) && { help: nothingToRecord(line)?.help }),
      }
    : null;
};

/** What somebody else paid, who has to be known before it counts as spent at home. */
export const recordOfOther: Reader = (line) => (otherPayer(line) ? record(line) : null);

/** A repayment with what it cost behind it: 借呗还了1000利息23, paid off the visa 300, 12 interest. */
const CHARGED =
  /^(?<repaid>.*\d(?:块钱?|元)?)(?:[\s，,、]+|(?=利息|手续费|服务费|滞纳金|罚息))(?:还有|另外|加上?|and |plus )?(?<charge>(?:利息|手续费|服务费|滞纳金|罚息|interest|fees?)\D*\d[\d.]*\D*|\D?\d[\d.]* (?:in )?(?:interest|fees?|charges?))$/i;

/** Interest and charges were spent; what was repaid is no entry and so only named beside them. */
export const recordCharge: Reader = (line) => {
  const { repaid = '', charge = '' } = CHARGED.exec(line.text)?.groups ?? {};
  const { timeless, sums } = lineOf(charge, line);
  if (!sums[0] || !keepElsewhere(lineOf(repaid, line))) return null;
  const entry = entryOf(without(timeless, sums[0]), sums[0], dateIn(line.said, line.today));
  const amount = lineOf(repaid, line).sums[0]?.amount ?? null;
  return { intent: 'record', record: entry, secondary: { kind: 'reminder', text: repaid, amount } };
};

/** Bought and given back in one sentence, it comes to nothing: 买了件羽绒服399又退了. */
const RETURNED =
  /买了[^，,。]*\d[^\d]*退(?:了|掉了?|货了?|回去了?)[吧。！!]*$|\b(?:bought|ordered)\b.*\d[^\d]*\b(?:returned (?:it|them)|(?:took|sent|brought|gave) (?:it|them) back)(?: again| later| today| the same day)*[.!]*$/i;
export const recordNoReturn: Reader = (line) =>
  line.sums.length === 1 && RETURNED.test(line.text) ? guideTo('returned')(line) : null;

/** A price that nobody paid goes among the notes. */
export const notePrice: Reader = (line) =>
  isPriceToKeep(line) ? writeNote(line, line.text) : null;

/** What asks to be reminded. */
const ASKS =
  /提醒|[叫喊]我|别(?:[让叫]我)?忘|记得|\b(?:remind(?:er)?|remember|(?:don'?t|do not) (?:let me )?forget)\b/gi;
/** Where something new can begin: behind a comma, but not that of 1,200, and in 午饭30明天提醒我. */
const BREAK =
  /(?:(?:[，。；;、\n]|[,.](?!\d)|\s[–—-]\s|另外|还有|对了|顺便|然后|\b(?:and|also|so|but|plus)\b)\s*)+|\s(?!(?<=\d\s)[点号月日年分个])(?=[一-龥]|remind|remember|don'?t)|(?<=\d[元块]?钱?)(?=[今明后大下周每过晚早提记别])/gi;
/** The rest is read anew behind each of them, so a text of nothing but breaks would take long. */
const MOST_BREAKS = 10;
/** Whether a part tells of money that moved, not of what somebody owes. */
function tellsOfEntry(part: Line): boolean {
  const [likeliest] = kindsOf(part);
  return (
    part.sums.length > 0 && !/欠|\bowe/i.test(part.text) && /spent|earned/.test(likeliest?.is ?? '')
  );
}

/** A spending with something to do behind it: 午饭30，明天提醒我交电费. */
export const recordWithMore: Reader = (line) => {
  const asked = [...line.text.matchAll(ASKS)].at(-1)?.index ?? 0;
  const breaks = [...line.text.matchAll(BREAK)].filter(({ index }) => index < asked);
  // What is to be done can stand before the words that ask for it: 牙医200，过两周复查，提醒我.
  for (const { 0: words, index } of breaks.slice(-MOST_BREAKS).reverse()) {
    const text = line.text.slice(index + words.length);
    const spent = lineOf(line.text.slice(0, index), line);
    if (!tellsOfEntry(spent)) continue;
    const task = remind(lineOf(text, line))?.reminder;
    // 周日随份子600，到时候叫我 asks for one thing only.
    if (!task?.title || task.title === text) continue;
    const answer = record(spent);
    return (
      answer && { ...answer, secondary: { kind: 'reminder', text, amount: task.amount ?? null } }
    );
  }
  return null;
};

/** Behind an entry, what somebody still has to give for it: 和小王吃饭128，他欠我一半. */
const STILL_OWED =
  /^(.*?)[，,。;；]\s*((?:但是?|不过|but |and )?(?=\S)[^，,。;；]{0,20}?(?:欠|\b(?:still )?owes?\b|\bstill to come\b)[^，,。;；]*?)[。.!！]*$/i;
const HALF = /一半|\bhalf\b/i;

/** An entry with what is still owed for it, which is named beside it as it is none yet. */
export const recordWithDebt: Reader = (line) => {
  const [, paid = '', text = ''] = STILL_OWED.exec(line.text) ?? [];
  const spent = lineOf(paid, line);
  const amount = lineOf(text, line).sums.at(-1)?.amount ?? null;
  if (!tellsOfEntry(spent) || isLoanAlone(spent) || !(amount || HALF.test(text))) return null;
  const answer = record(spent);
  return answer?.record ? { ...answer, secondary: { kind: 'reminder', text, amount } } : null;
};
