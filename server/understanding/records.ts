import { dateIn, entriesIn, entryOf } from './entries.ts';
import { kindsOf } from './kinds/kinds.ts';
import { type Line, lineOf, type Reader } from './line.ts';
import { remind } from './reminders.ts';
import { topicsIn } from './words.ts';

/** Money that was spent or came in, maybe with something to do behind it: 午饭30，另外提醒我明天交电费. */
export const record: Reader = (line) => {
  const { said, timeless, today } = line;
  const more = taskBehind(line);
  const entries = entriesIn(more ? more.spent : line);
  // 买了2个西瓜: the card asks for the price.
  if (entries.length === 0 && topicsIn(timeless, 'expense').length > 0) {
    entries.push(entryOf(timeless, null, dateIn(said, today)));
  }
  const [first] = entries;
  if (!first) return null;
  return {
    intent: 'record',
    record: first,
    records: entries.length > 1 ? entries : null,
    secondary: more?.task ?? null,
  };
};

const ASKED =
  /(?:帮我|请|到时候?)?(?:别忘|记得|提醒|叫我)|(?:please )?(?:remind|remember|don't forget)/i;
const BREAK = /(?:[，,。；;\s]|另外|还有|对了|顺便|然后|\band\b)+|(?=别忘|记得|提醒)/g;
/** The rest is read anew behind each of them, so a text of nothing but breaks would take long. */
const MOST_BREAKS = 10;

/** A spending and what the user wants to be reminded of besides. */
function taskBehind(line: Line) {
  if (!ASKED.test(line.text)) return null;
  const breaks = [...line.text.matchAll(BREAK)].slice(0, MOST_BREAKS);
  for (const { 0: words, index } of breaks) {
    const rest = lineOf(line.text.slice(index + words.length), line);
    if (rest.text.search(ASKED) !== 0 || kindsOf(rest)[0]?.kind !== 'remind') continue;
    const spent = lineOf(line.text.slice(0, index), line);
    const amount = remind(rest)?.reminder?.amount ?? null;
    if (spent.sums.length > 0)
      return { spent, task: { kind: 'reminder' as const, text: rest.text, amount } };
  }
  return null;
}
