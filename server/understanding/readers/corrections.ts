import { findPeriod, type Period } from '../days/periods.ts';
import { type Line, lineOf, type Reader } from '../line.ts';
import { amountsIn } from '../sums/sums.ts';
import { inItsLanguage } from '../wording/english.ts';
import { simplified } from '../wording/traditional.ts';
import { type Found, without } from '../words/found.ts';
import { subjectFinder, thingIn } from './namedThings.ts';
import { JOINING_WORDS } from './smallWords.ts';

const SIGN = '\\s*(?:[¥￥$€£₹]|\\br)?\\s*$';
/** Stands before what an entry has wrongly, a sum or a day: 不是38, 写成昨天. */
const WRONG = new RegExp(
  `(?:${[
    '[不毋][是止]|别[^，,。\\d]{0,4}|[^改换变调正转]成了?|怎么[^，,。\\d]{0,4}|[记写打输填录算][为到]了?|误[记写]|从|原价?|(?:原[来先本]|之前)[^，,。\\d改应]{0,6}|预估价?|账上还?是',
    "\\b(?:entered|logged|recorded|down|written) as|\\bnot?(?: on| be)?|n't|instead of|rather than|(?<!\\bbe |应该是 )\\bfrom|(?:logged|entered|recorded|put) (?:it )?(?:for|on)|replace(?: the)?|used to (?:say|be)|heard|(?<!(?:be|是) )dated|under|showing",
  ].join('|')})${SIGN}`,
  'i',
);
/** The same where nothing tells it more clearly: 记了38, I typed 38. */
const SAID = new RegExp(
  `(?:(?:[记写说打输填录]的?|刚才?)(?:是|了|成)?(?:一[张个份笔])?|[,.] (?:it )?was|\\b(?<!(?:can|could|would) )(?:i|you|we|it)(?:'d|'ve| have| had| was| got| went)?(?: \\w+)? (?:put|typed?|said|say|told|wrote|written|entered|logged|recorded|keyed|rounded|have|got|noted|down|in)\\b[^,.;\\d]*)${SIGN}`,
  'i',
);
/** Behind a sum that only tells which entry is meant: 把169那笔改了, the 150 I noted, 300 should be 30. */
const MEANT =
  /^(?:的?[那这][笔条个单]|的?[改换变→]|的(?=[^，,。]*[改是])|是我[记写打输]|\s*->| (?:i|we|you)(?:'ve| had)? \w+\b(?! (?:it |as |at )*\d)|[^,.;\d]*\b(?:to|should|needs?)\b[^,.;\d]*\d)/i;
/** Before the sum that an entry should have, whatever is said behind it: it is 35, I typed it wrong. */
const RIGHT = /(?:\b(?:is|was|to|be)|改成|应该是)\s*[¥￥$€£₹]?$/i;
/** Before a sum by which an entry is out: 少记了5块. */
const OUT_BY =
  /(?:[多少][记写算打输说报]?了?个?|退了?我?|[减扣]掉|\b(?:(?:off|over|short) by|knock|add))\s*$/i;
/** Behind the price of one, where what all of them cost follows. */
const OF_ONE = /^ (?:each|apiece|per\b|an? (?:head|night|ticket|person)\b)/i;

/** How many times the wrong sum is the right one where only that was said: 记成了80，多打个零. */
const TENFOLD: readonly (readonly [RegExp, number])[] = [
  [/多[^，,。]{0,3}[零0]|extra zero|zero too many|(?:drop|lose) (?:a|the) zero/i, 0.1],
  [/[少漏][^，,。]{0,3}[零0]|(?:forgot|missed|missing) an? zero/i, 10],
];

/** The sum that tells which entry is meant, and the one that it should have. */
function sumsOf(text: string) {
  const sums = amountsIn(text).filter(
    ({ at, end, amount }, i, all) =>
      amount > 0 &&
      !OUT_BY.test(text.slice(0, at)) &&
      !(all[i + 1] && OF_ONE.test(text.slice(end))) &&
      !all.slice(i + 1).some((later) => later.amount === amount),
  );
  const zeros = TENFOLD.find(([words]) => words.test(text))?.[1];
  const behind = (words: RegExp) => sums.find(({ at }) => words.test(text.slice(0, at)));
  const old =
    behind(WRONG) ??
    sums.find(({ at, end }) => MEANT.test(text.slice(end)) && !RIGHT.test(text.slice(0, at))) ??
    (sums.length > 1 || zeros ? behind(SAID) : undefined) ??
    (sums.length > 1 ? sums[0] : undefined);
  const right = sums.findLast(({ amount }) => amount !== old?.amount);
  return { old, right: old && !right && zeros ? { ...old, amount: old.amount * zeros } : right };
}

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

const NAME = '(?:备注|名[字称]?|标题|改叫)';
const QUOTE = '[\\s"“”「」]*';
const END = `(?:[，,.。?]?\\s*(?:instead\\b.*|please\\b.*|thanks?|not .*|谢谢|吧|别.*|${NAME}.*))?[?.。]?$`;
/** What comes before the new name of an entry, which may hold a day: 备注改成十一月水电. */
const RENAMED = [
  `^(?=.*${NAME}).*?(?:(?:[改换写更命]名?|名)[成为作叫]|应该[是叫写]|叫做?|[写加]上?(?:一?[个下])?(?=["“])|(?<=${NAME}[里中]?)[写加填]上?|[：:])`,
  '\\b(?:re-?name|re-?label|label|name|title|description|note|remark)\\b.*?\\b(?:to|as|say)\\b',
  '[改换写标][成为](?=["“「])',
  '\\b(?:called|named|should read)\\b',
  '\\b(?:call|name) .*?\\b(?:one|entry|it|that)\\b',
  '\\b(?:put|file|log|mark|book) [^,.;]*?\\b(?:down )?as\\b',
];
/** What comes before the name of something else, or before the right day. */
const ELSE_IT_WAS = [
  '不是[^，,。\\d]{1,8}?[，,]?而?是',
  '(?:[笔条个]|其实)(?:其实|应该|明明)?是',
  "(?:\\bnot|n't) [a-z ]+, (?:but|it's|it was)\\b",
];
const formOf = (before: string) => new RegExp(`${before}${QUOTE}([^，,。]+?)${QUOTE}${END}`, 'id');
const NEW_NAMES = [
  ...RENAMED.map((before) => ({ form: formOf(before), mayHaveDay: true })),
  ...ELSE_IT_WAS.map((before) => ({ form: formOf(before), mayHaveDay: false })),
];

/** Where a sentence says what an entry should be called; a sum or a day alone is no name. */
function newNameIn(line: Line): Found | null {
  const known = simplified(line.text);
  for (const { form, mayHaveDay } of NEW_NAMES) {
    const [at = 0, end = 0] = form.exec(known)?.indices?.[1] ?? [];
    const { said } = lineOf(known.slice(at, end), line);
    const day = findPeriod(said, line.today, 'past');
    const name = day ? without(said, day).replace(/[\s的]/g, '') : said;
    const isName = name && !/^[\d一二两三四五六七八九十]/.test(name);
    if (isName && (!day || mayHaveDay)) return { at, end };
  }
  return null;
}

const QUOTED = /["“「]([^"”」]+)["”」]/;
/** What is said of an entry that tells nothing of it: 刚才那笔的金额, make it. */
const entryIn = subjectFinder([
  '刚[才刚]?|(?:上一?|最后一?|[那这])[笔条个顿次单杯件趟项本]?|(?<=^|[请我你，,\\s])[把将]|帮我|我们?|你|(?<!打)的(?!士)|是|[修更]改|修?一下',
  '[记写说打弄搞算填录看按听][的成为错了多少反岔]+|[记写填](?=\\s|$)|错了?|不对|不[是止]|应[该当为]|其实|实际|明明|改[成为到][^，,。]*|改|更正|[挪移]到?|人家|只?[花付给收]了',
  '金额|价[格钱]|备注|名字|账|日期|支出|收入',
  '(?<=^|\\b(?:you|pls|please|kindly|just|and|to|sorry|oops)[, ]*)(?:make|fix|change|correct|update|amend|edit|move|put|set|call)\\b',
  `\\b(?:${JOINING_WORDS})\\b`,
  '\\b(?:one|last|those|these|off|down|rename|relabel|label|oops|wait|entry|amount|price|date|description|name|title|note|wrong|share|heard|meant?|made|mistake|swap|said|says?|told|typed|wrote|written|write|put|entered|logged|recorded|keyed|won|sold|happened|needs|costs?|add|charged|paid|spent|got|money|knock|bump|update|left)\\b',
]);

/** What a sentence calls the entry that is meant: mostly what stands before its sum, though nobody may know it. */
function hintIn(text: string): string {
  // Unit 4's rent
  const sums = amountsIn(text).filter(({ end }) => !text.startsWith("'s", end));
  const words = sums.reduce(without, text);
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

/** What an entry has wrong and what is right: 昨天打车的38改成28, 午饭是25不是35. */
export const correct: Reader = (spoken) => {
  const line = lineOf(spoken.text.replace(PUT_AT, '$1 as '), spoken);
  const name = newNameIn(line);
  const remark = name && line.text.slice(name.at, name.end);
  const { text, said, timeless } = name ? lineOf(without(line.text, name), line) : line;
  const days = daysIn(said, line.today);
  const newDays = days.filter(({ isNew }) => isNew);
  const sums = sumsOf(timeless);
  // 午饭那38不是昨天的，是前天: where the day was wrong, a single sum tells which entry is meant.
  const isMoved = newDays.length > 0 && newDays.length < days.length && !sums.old;
  const { old, right } = isMoved ? { old: sums.right, right: undefined } : sums;
  const newDay = right || remark ? null : newDays.at(-1);
  return {
    intent: 'correct',
    correct: {
      target_hint: QUOTED.exec(text)?.[1]?.trim() || inItsLanguage(hintIn(timeless), text) || null,
      target_date: days.find((day) => day !== newDay)?.from ?? null,
      old_amount: (remark ? (old ?? right) : old)?.amount ?? null,
      amount: (!remark && right?.amount) || null,
      remark,
      record_date: newDay?.from ?? null,
    },
  };
};
