import { dateIn, withoutTimes } from './entries.ts';
import { type Reader, without } from './line.ts';
import { sumsIn } from './sums.ts';
import { topicsIn } from './words.ts';

/** Between what an entry says and what it should say. */
const CHANGE = /改[成为到]|换成|更正[为成]|(?:应该|其实|实际|才)(?:是|花了)|是(?=\s*\d)/;
const WRONG = /^错了|[记说写打弄]错|不对|改[成为到]|更正|(?:应该|其实|实际)(?:是|花了)|不是\s*\d/;
const NOT = /(?:不是|而不是|[记说写]成了?)\s*$/;

/** Words for an entry that tell nothing of it: 刚才那笔的金额. */
const NO_HINT =
  /刚才|刚刚?|\bno\b|上一?[笔条个]|最后一?[笔条个]|那[笔条顿个次]?|[这把的是不]|错了|记$|金额|价格|[记说写打弄]错了?|不对|账|[\s，,。]+|the\b/gi;

/** What an entry has wrong and what is right: 昨天打车的38改成28, 午饭是25不是35. */
export const correct: Reader = ({ said, today }) => {
  if (!WRONG.test(said) || /[?？吗]|怎么/.test(said)) return null;
  const text = withoutTimes(said, today);
  const sums = sumsIn(text);
  const change = CHANGE.exec(text);
  const wrong = sums.filter(({ at }) => NOT.test(text.slice(0, at)));
  const right = sums.filter((sum) => !wrong.includes(sum));
  const amount = right.at(-1)?.yuan ?? null;
  const newNote = /备注(?:改[成为]|应该是)(.+)$/.exec(said)?.[1]?.trim() ?? null;
  if (amount === null && !newNote) return null;

  const entry = text.slice(0, change?.index);
  const words = sums.reduce((rest, sum) => without(rest, sum), text).slice(0, entry.length);
  const topic = topicsIn(words, 'expense').at(-1)?.word;
  return {
    intent: 'correct',
    correct: {
      target_hint: topic ?? (words.replace(NO_HINT, '') || null),
      target_date: dateIn(said.slice(0, entry.length), today),
      old_amount: wrong[0]?.yuan ?? (right.length > 1 ? (right[0]?.yuan ?? null) : null),
      amount,
      remark: newNote,
      record_date: null,
    },
  };
};
