import type { ParsedRecord, SecondaryReminder } from '../../src/understand/intent.ts';
import { dateIn, entriesIn, entryOf } from './entries.ts';
import { type Answer, isQuestion, lineOf, type Reader } from './line.ts';
import { plan, remind } from './reminders.ts';
import { topicsIn } from './words.ts';

const BOUGHT = /[买花付交充吃订]了/;
/** An age, nothing spent, or a sum for the sake of counting. */
const NO_ENTRY =
  /(?:今年|^我?[妈爸爷奶他她娃]{1,2})(?:都|刚|已经)?[\d一二三四五六七八九十]+了?$|没花|没买$|算一下/;

/** Money that was spent or came in. */
export const record: Reader = (line) => {
  const { said, timeless, today } = line;
  if (NO_ENTRY.test(said) || isQuestion(said)) return null;
  const entries = entriesIn(line);
  // 买了2个西瓜: the card asks for the price.
  if (entries.length === 0 && BOUGHT.test(said) && topicsIn(timeless, 'expense').length > 0) {
    entries.push(entryOf(timeless, null, dateIn(said, today)));
  }
  return answer(entries, null);
};

function answer(records: ParsedRecord[], secondary: SecondaryReminder | null): Answer | null {
  const [record] = records;
  return record
    ? { intent: 'record', record, records: records.length > 1 ? records : null, secondary }
    : null;
}

const ASKED = /别忘|记得|提醒/;
const BREAK = /(?:[，,。；;\s]|另外|还有|对了|顺便|然后|\band\b)+|(?=别忘|记得|提醒)/g;
/** The rest is read anew behind each of them, so a text of nothing but breaks would take long. */
const MOST_BREAKS = 10;

/** A spending with something to do behind it: 午饭30，另外提醒我明天交电费. */
export const recordWithMore: Reader = (line) => {
  const breaks = [...line.text.matchAll(BREAK)].slice(0, MOST_BREAKS);
  for (const { 0: words, index } of breaks) {
    const more = lineOf(line.text.slice(index + words.length), line);
    // Another spending comes first: 午饭30，打车20，提醒我明天交电费.
    const [sum] = more.sums;
    if (sum && more.timeless.slice(sum.end).search(ASKED) >= 0) continue;
    const asked = remind(more)?.reminder;
    const task = asked ?? plan(more)?.reminder;
    // Without a day, 打车38去医院 only says where.
    if (!task || !(asked || task.remind_at)) continue;
    const spent = record(lineOf(line.text.slice(0, index), line));
    if (!spent?.record?.amount) continue;
    return answer(spent.records ?? [spent.record], {
      kind: 'reminder',
      text: more.text,
      amount: task.amount ?? null,
    });
  }
  return null;
};
