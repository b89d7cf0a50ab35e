import { kindsOf } from '../learnt/kinds.ts';
import { lineOf, type Reader } from '../line.ts';
import { topicsIn } from '../words/words.ts';
import { dateIn, entriesIn, entryOf } from './entries.ts';
import { remind } from './reminders.ts';

/** Money that was spent or came in. */
export const record: Reader = (line) => {
  const { said, timeless, today } = line;
  const entries = entriesIn(line);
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
      }
    : null;
};

const ASKED =
  /^(?:帮我|请|到时候?)?(?:别忘|记得|提醒|叫我)|^(?:please )?(?:remind|remember|don't forget)/i;
const BREAK = /(?:[，,。；;\s]|另外|还有|对了|顺便|然后|\band\b)+|(?=别忘|记得|提醒)/g;
/** The rest is read anew behind each of them, so a text of nothing but breaks would take long. */
const MOST_BREAKS = 10;

/** A spending with something to do behind it: 午饭30，另外提醒我明天交电费. */
export const recordWithMore: Reader = (line) => {
  const breaks = [...line.text.matchAll(BREAK)].slice(0, MOST_BREAKS);
  for (const { 0: words, index } of breaks) {
    const text = line.text.slice(index + words.length);
    if (!ASKED.test(text)) continue;
    const spent = lineOf(line.text.slice(0, index), line);
    const [likeliest] = kindsOf(spent);
    if (spent.sums.length === 0 || !/spent|earned/.test(likeliest?.is ?? '')) continue;
    const task = remind(lineOf(text, line))?.reminder;
    // 周日随份子600，到时候叫我 asks for one thing only.
    if (!task || task.title === text) continue;
    const answer = record(spent);
    return (
      answer && { ...answer, secondary: { kind: 'reminder', text, amount: task.amount ?? null } }
    );
  }
  return null;
};
