import { kindsOf } from '../learnt/kinds.ts';
import { type Line, lineOf, type Reader } from '../line.ts';
import { topicsIn } from '../words/words.ts';
import { entriesIn } from './entries.ts';
import { entryOf } from './entry.ts';
import { dateIn } from './entryDay.ts';
import { isLeftInShop, isPriceToKeep } from './hearsay.ts';
import { nothingToRecord, writeNote } from './help.ts';
import { remind } from './reminders.ts';
import { isLoanAlone } from './told.ts';

/** Money that was spent or came in. */
export const record: Reader = (line) => {
  const { said, timeless, today } = line;
  if (isLeftInShop(line)) return { intent: 'unknown', reason: 'chat' };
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
