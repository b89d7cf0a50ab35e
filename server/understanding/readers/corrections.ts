import type { ParsedCorrection } from '../../../contract/intent.ts';
import { findPeriod, type Period } from '../days/periods.ts';
import { type Line, lineOf, type Reader } from '../line.ts';
import { amountsIn } from '../sums/sums.ts';
import { inItsLanguage } from '../wording/ownWords.ts';
import { type Found, without } from '../words/found.ts';
import { correctedSums, WRONG } from './correctedSums.ts';
import { subjectFinder, thingIn } from './namedThings.ts';
import { findNewName } from './newNames.ts';
import { JOINING_WORDS } from './smallWords.ts';

/** Behind a day that tells which entry is meant: 前天买鱼那笔. */
const OF_ENTRY = /^[^，,。]{0,8}[那这][笔单条]/;

/** The days that a text names, in order, as of something that has been. */
function daysIn(text: string, today: string): (Period & { isNew: boolean })[] {
  const day = findPeriod(text, today, 'past');
  if (!day) return [];
  const isNew = !WRONG.test(text.slice(0, day.at)) && !OF_ENTRY.test(text.slice(day.end));
  const others = daysIn(without(text, day), today);
  return [{ ...day, isNew }, ...others].sort((a, b) => a.at - b.at);
}

const QUOTED = /["“「]([^"”」]+)["”」]/;
/** Tells which entry is meant, by what else is said of it: 刚才那笔的金额, make it. */
const entryIn = subjectFinder([
  // 刚才那笔 · 把 · 原来的
  '刚[才刚]?|(?:上一?|最后一?|[那这])[笔条个顿次单杯件趟项本]?|(?<=^|[请我你，,\\s])[把将]|(?:原[来先本]|之前)的?|帮我|我们?|你|人家|(?<!打)的(?!士)|是',
  // 记错了 · 不对，应该改成 · 少打个零
  '[记写说打弄搞算填录看按听][的成为错了多少反岔]+|[记写填](?=\\s|$)|错了?|不对|不[是止]|应[该当为]|其实|实际|明明|只?[花付给收]了',
  '改[成为到][^，,。]*|[修更]改|修?一下|改|更正|[挪移]到?|[多少漏][^，,。]{0,4}零',
  '重新[记写算]?|数字|反了|小数点|时间|金额|价[格钱]|备注|名字|账|日期|支出|收入',
  '(?<=^|\\b(?:you|pls|please|kindly|just|and|to|sorry|oops|actually|no|wait|oh|ok)[, ]*)(?:make|fix|change|correct|update|amend|edit|move|put|set|call)\\b',
  `\\b(?:${[
    JOINING_WORDS,
    'one|last|income|expenses?|slipped|turn|zero|dot|missed|round|numbers?|dated|button|stick|things?|those|these|off|down|oops|wait|wrong|mistake|entry|amount|price|date|description|name|title|note|share|money',
    'scratch|scrap|forget|heard|meant?|made|swap|said|says?|told|typed|wrote|written|write|put|entered|logged|recorded|keyed|rename|relabel|label|add|knock|bump|update',
    'won|sold|happened|needs|costs?|charged|paid|spent|got|left',
  ].join('|')})\\b`,
]);

/** Where an entry belongs, and who paid it, is no part of its name: 应该算餐饮, 是老公花的. */
const FILED_UNDER =
  /[记算]错人了?(?:[，,\s]*是.*$)?|\b(?:i|we) paid for (?:that|it|this),? not .*$|(?:分类|类别)[^，,。]{0,3}(?:错|不对)[了啦]*[，,\s]*(?:应?该?是|应?该?[算归放记进]).*$|\bwrong category\b[,.]? (?:that|it|this|should)\b.*$|\b(?:was|is|from) [a-z ]*(?:[a-z]'s?|his|her|our|their) money\b.*$|不?是[^，,。\s]{1,5}[花付买]的|归错了?类?.*$|\bunder [a-z' ]+$|(?:应该|得)?(?:[算归放记](?:到|在|进|作|成|入|为)?|属于)(?=[一-龥]{2,6}(?:类|分类|里|吧|的)?$)[一-龥]+$|(?:应该是|\b(?:(?:should|needs? to|ought to) (?:be|go)|belongs?|goes|file (?:it|that)|put (?:it|that))) (?:under|in(?:to)?)\b.*$/gi;

/** Says what is right of the last entry, not what it is called: 上一笔其实是收入, the last one was a refund. */
const OF_LAST =
  /((?:上一?|最后一?|刚[才刚]?(?:记的)?[那这]?)[笔条个]|刚[才刚]?(?=其实)|\b(?:last|latest|previous) (?:one|entry|record)\b|^\W*(?:actually|wait|no|oops|sorry)\b\W*that(?= was [^\d]*, not )).*$/i;
const SAYS_OF_IT = /^[，,\s]*(?:(?:其实|实际上?|应该|本来|明明)*不?是|(?:was|is|should)\b)/i;

/** What a sentence calls the entry that is meant: mostly what stands before its sum, though nobody may know it. */
function hintIn(text: string): string {
  // Unit 4's rent
  const sums = amountsIn(text).filter(({ end }) => !text.startsWith("'s", end));
  const words = sums
    .reduce(without, text)
    .replace(FILED_UNDER, ' ')
    .replace(OF_LAST, (all, last: string) =>
      SAYS_OF_IT.test(all.slice(last.length)) ? last : all,
    );
  // I forgot the tip, so lunch was 38
  const beside = /[,;] so ([^,;]+)$/.exec(words.slice(0, sums[0]?.at))?.[1] ?? '';
  const hints = [beside, words.slice(0, sums[0]?.at), words].map((part) => {
    const subject = entryIn(part) ?? '';
    return thingIn(subject) ?? (subject.length > 1 ? subject : '');
  });
  return hints.find(Boolean) ?? '';
}

/** A sum, not an hour: I put parking at 5. */
const PUT_AT =
  /\b((?:put|down|entered|logged|recorded|set)\b[^,.;]*) at (?!\d+(?::\d\d)? ?(?:[ap]\.?m|o'clock))/gi;

/** Whether a sum is what each of several got: 每人30, 30 each. */
const isForEach = (text: string, { at, end }: Found) =>
  /(?:[每一]个?人|每个|各)\s*(?:[是给]|应该)*\s*[¥￥$€£]?$/.test(text.slice(0, at)) ||
  /^(?:块钱?|元)? ?(?:一个?人(?!$)|\b(?:each|apiece|per (?:person|head|child|kid)|a head)\b)/i.test(
    text.slice(end),
  );

/** What an entry has wrong and what is right: 昨天打车的38改成28, 午饭是25不是35. */
export const correct: Reader = (spoken) => {
  const line = lineOf(spoken.text.replace(PUT_AT, '$1 as '), spoken);
  const name = findNewName(line);
  const remark = name && line.text.slice(name.at, name.end);
  const { text, said, timeless } = name ? lineOf(without(line.text, name), line) : line;
  const days = daysIn(said, line.today);
  const newDays = days.filter(({ isNew }) => isNew);
  const { isOnlyOut, ...sums } = correctedSums(timeless);
  // 午饭那38不是昨天的，是前天: where the day was wrong, a single sum tells which entry is meant.
  const isMoved = newDays.length > 0 && newDays.length < days.length && !sums.old;
  const { old, right } = isMoved ? { old: sums.right, right: undefined } : sums;
  const newDay = right || remark || isOnlyOut ? null : newDays.at(-1);
  return {
    intent: 'correct',
    correct: {
      target_hint: QUOTED.exec(text)?.[1]?.trim() || inItsLanguage(hintIn(timeless), text) || null,
      target_date: days.find((day) => day !== newDay)?.from ?? null,
      old_amount: (remark ? (old ?? right) : old)?.amount ?? null,
      amount: (!remark && right?.amount) || null,
      ...(!remark && right?.currency && { currency: right.currency }),
      ...(right && isForEach(timeless, right) && { is_each: true }),
      remark,
      record_date: newDay?.from ?? null,
    },
  };
};

/** no, 15 and 不，15 say no more than the right sum. */
export const correctSum: Reader = (line) => {
  const said = /^(?:no|nope|nah|不|不不)[\s,，.。!！]+(?=\D?\d[\d.]*\D{0,5}$)/i.exec(
    line.text.trim(),
  );
  const [sum, another] = line.sums;
  if (!said || !sum || another || /[一-龥a-z]{3}/i.test(line.text.slice(said[0].length)))
    return null;
  return correct(lineOf(line.text.trim().slice(said[0].length), line));
};

const DELETING =
  /删[掉除了]?|作废|撤[销回掉]|取消|[去划抹]掉|(?:不要|不算|别算|别记)了?|[两多]了?一?[遍次](?=\S)|\b(?:please|pls|delete|remove|void|undo|scrap|scratch|forget|erase|strike|cancel|cross out|don't count|get rid of|take (?:off|out)|what i just \w+)\b/gi;

/** Which entry a sentence speaks of that is to go: 把昨天打车那笔18删掉. */
export function entryMeant(spoken: Line): ParsedCorrection {
  const { text, said, timeless, today } = lineOf(spoken.text.replace(DELETING, ' '), spoken);
  const { old, right } = correctedSums(timeless);
  return {
    target_hint: inItsLanguage(hintIn(timeless), text) || null,
    target_date: daysIn(said, today)[0]?.from ?? null,
    old_amount: (old ?? right)?.amount ?? null,
    amount: null,
    remark: null,
    record_date: null,
  };
}
