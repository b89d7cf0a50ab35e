import { without } from './found.ts';
import type { Reader } from './line.ts';
import { findPeriod, type Period } from './periods.ts';
import { amountsIn } from './sums.ts';
import { topicsIn } from './words.ts';

/** Between what an entry says and what it should say. */
const CHANGE =
  /改[成为到]|换成|更正[为成]|(?:应该|其实|实际)(?:是|花了|(?=\d))|[记写算]错|不对|是(?=\s*\d)|→|should|change|actually|\bnot\b/i;
/** In front of the old sum. */
const NOT = /(?:不是|[记说写打输]成了?|\bnot|instead of|rather than|\bfrom|\bput|typed)\s*$/i;
/** In front of a day that an entry has wrongly. */
const WRONG_DAY = /(?:不是|(?<!应该)[记算写打][到成]了?|\bnot(?: on)?|instead of)\s*$/i;
const NOTE =
  /(?:刚才|上一|那)[笔条个](?:其实|应该|明明)?(?:是| (?:was|is) )(?:an? |the )?(?=[^\d一二两三四五六七八九十])([^\d，,。]+)$|[加写]一?个备注[，,：:\s]*(.+)$|备注(?:改[成为]|应该是|加上?|写一?[下上个]?[，,]?)(.+)$|不是.{1,8}?[，,]?是(?=[^\d一二两三四五六七八九十][^\d]*$)(.+)$|note (?:to|should say) (.+)$/i;

/** The days that a text names, in order, as of something that has been. */
function daysIn(text: string, today: string): (Period & { isWrong: boolean })[] {
  const day = findPeriod(text, today, 'past');
  if (!day) return [];
  const isWrong = WRONG_DAY.test(text.slice(0, day.at));
  const others = daysIn(without(text, day), today);
  return [{ ...day, isWrong }, ...others].sort((a, b) => a.at - b.at);
}

/** What an entry should be instead, which tells nothing of the one that is meant: 上一笔改成交通. */
const NEW_VALUE = /(?:改[成为到]|换成|更正[为成]|应该是|(?<=笔) to\b)[^，,。]*/;
/** Words for an entry that tell nothing of it: 刚才那笔的金额, make it. */
const NO_HINT =
  /刚[才刚]?|(?:上一?|最后一?|那)[笔条个顿次]?|[这把的是不它]|[挪移][到至]?|改[成为到]|应该|其实|[记说写打弄]?错了?|记$|不对|金额|价格|备注|账|[\s，,。]+|\b(?:no|the|it|that|this|one|last|was|were|is|make|fix|change|move|put|sorry|oops|wait|actually|to|i|my)\b/gi;

/** What an entry has wrong and what is right: 昨天打车的38改成28, 午饭是25不是35. */
export const correct: Reader = ({ said, timeless, today }) => {
  const sums = amountsIn(timeless);
  const wrong = sums.find(({ at }) => NOT.test(timeless.slice(0, at)));
  const others = sums.filter((sum) => sum !== wrong);
  const days = daysIn(said, today);
  const note = NOTE.exec(said)?.slice(1).find(Boolean)?.trim();
  const noted = note && findPeriod(note, today, 'past');
  const remark = note && (!noted || noted.end - noted.at < note.length - 2) ? note : null;
  // 刚才那笔少记了5块 doesn't say what it should be.
  const isOff = /[多少]记了?[^\d是]{0,3}\d/.test(timeless) && others.length === 1;
  const right = remark || isOff ? undefined : others.pop();
  const newDay = right || remark ? null : days.findLast(({ isWrong }) => !isWrong);

  const end = CHANGE.exec(timeless)?.index || undefined;
  const words = sums.reduce(without, timeless).replace(remark ?? NEW_VALUE, '');
  const hint = (text: string) => topicsIn(text, 'expense').at(-1)?.word;
  return {
    intent: 'correct',
    correct: {
      target_hint:
        hint(words.slice(0, end)) ??
        hint(words) ??
        (words.slice(0, end).replace(NO_HINT, '') || null),
      target_date: days.find((day) => day !== newDay)?.from ?? null,
      old_amount: (isOff ? null : (wrong ?? others[0])?.amount) ?? null,
      amount: right?.amount ?? null,
      remark,
      record_date: newDay?.from ?? null,
    },
  };
};
