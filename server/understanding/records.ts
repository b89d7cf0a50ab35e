import type { ParsedRecord, SecondaryReminder } from '../../src/understand/intent.ts';
import { dateIn, entriesIn, entryOf, withoutTimes } from './entries.ts';
import { type Answer, lineOf, type Reader } from './line.ts';
import { plan, remind } from './reminders.ts';
import { topicsIn } from './words.ts';

const LEAD = /^(?:帮我|给我|请)?(?:记(?:一下|一笔|个账|账|上|录)?|入账)[，,：:\s]*/;
const BOUGHT = /[买花付交充吃订]了/;
/** Numbers that people name and that aren't money. */
const NOT_MONEY =
  /(?:体重|身高|血[压糖]|密码|房间|房号|考了|温度|电话|手机号|验证码|取件码|成绩|车牌|工号|今年)[^，,]{0,3}\d|没花|等于/;

function answer(records: ParsedRecord[], secondary: SecondaryReminder | null): Answer | null {
  const [record, ...others] = records;
  if (!record) return null;
  if (others.length === 0) return { intent: 'record', record, secondary };
  // The card keeps one entry. It names the others, so that none gets lost unseen.
  const names = others.map(({ remark, amount }) => `${remark} ${amount ?? ''}`.trim());
  const text = [...names, secondary?.text].filter(Boolean).join('；');
  return { intent: 'record', record, records, secondary: { kind: 'reminder', text, amount: null } };
}

/** Money that was spent or came in. */
export const record: Reader = ({ said, today }) => {
  const words = said.replace(LEAD, '');
  if (NOT_MONEY.test(words) || /[?？吗]$/.test(words)) return null;
  const entries = entriesIn(words, today);
  if (entries.length > 0) return answer(entries, null);
  // 买了2个西瓜: the card asks for the price.
  const isBought = BOUGHT.test(words) && topicsIn(words, 'expense').length > 0;
  return isBought
    ? answer([entryOf(withoutTimes(words, today), null, dateIn(words, today))], null)
    : null;
};

const BREAK = /(?:[，,。；;\s]|另外|还有|对了|顺便|然后|\band\b)+/g;

/** A spending with something to do behind it: 午饭30，另外提醒我明天交电费. */
export const recordWithMore: Reader = (line) => {
  for (const { 0: words, index } of line.text.matchAll(BREAK)) {
    const more = lineOf(line.text.slice(index + words.length), line);
    const task = remind(more)?.reminder ?? plan(more)?.reminder;
    // Without a day, 打车38去医院 only says where.
    if (!task || (!task.remind_at && !remind(more))) continue;
    const spent = record(lineOf(line.text.slice(0, index), line));
    if (!spent?.record?.amount) return null;
    return answer(spent.records ?? [spent.record], {
      kind: 'reminder',
      text: more.text,
      amount: task.amount ?? null,
    });
  }
  return null;
};
