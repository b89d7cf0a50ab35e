import { dateIn } from './entries.ts';
import { without } from './found.ts';
import { isQuestion, type Reader } from './line.ts';
import { topicsIn } from './words.ts';

const SHOULD_BE = '(?:应该|其实|实际)(?:是|花了|(?=\\d))';
const WRONG = new RegExp(`^错了|[记说写打弄]错|不对|改[成为到]|更正|${SHOULD_BE}|不是\\s*\\d`);
/** Between what an entry says and what it should say. */
const CHANGE = new RegExp(`改[成为到]|换成|更正[为成]|${SHOULD_BE}|是(?=\\s*\\d)`);
/** In front of the old sum. */
const NOT = /(?:不是|[记说写]成了?)\s*$/;
/** What day an entry should have: 那笔火锅的日期改成昨天. */
const NEW_DAY = /(?:日期|时间|[那这]笔).*改[成到为](.+)$/;
const NOTE = /备注(?:改[成为]|应该是)(.+)$/;

/** Words for an entry that tell nothing of it: 刚才那笔的金额. */
const NO_HINT =
  /刚[才刚]?|(?:上一?|最后一?|那)[笔条个顿次]?|[这把的是不]|[记说写打弄]?错了?|记$|不对|金额|价格|备注|账|[\s，,。]+|\b(?:no|the)\b/gi;

/** What an entry has wrong and what is right: 昨天打车的38改成28, 午饭是25不是35. */
export const correct: Reader = ({ said, timeless, sums, today }) => {
  if (!WRONG.test(said) || isQuestion(said)) return null;
  const [wrong] = sums.filter(({ at }) => NOT.test(timeless.slice(0, at)));
  const others = sums.filter((sum) => sum !== wrong);
  const right = others.pop();
  const remark = NOTE.exec(said)?.[1]?.trim() ?? null;
  const day = right || remark ? null : dateIn(NEW_DAY.exec(said)?.[1] ?? '', today);
  if (!right && !remark && !day) return null;

  const end = CHANGE.exec(timeless)?.index;
  const words = sums.reduce(without, timeless).slice(0, end);
  const topic = topicsIn(words, 'expense').at(-1)?.word;
  return {
    intent: 'correct',
    correct: {
      target_hint: topic ?? (words.replace(NO_HINT, '') || null),
      target_date: dateIn(said.slice(0, end), today),
      old_amount: (wrong ?? others[0])?.amount ?? null,
      amount: right?.amount ?? null,
      remark,
      record_date: day,
    },
  };
};
