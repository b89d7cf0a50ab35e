import type { ParsedReminder } from '../../../contract/intent.ts';
import { addDays, momentOf, wallTime } from '../../values/clock.ts';
import { EACH_LUNAR } from '../days/dayNames.ts';
import { findHour, PART_OF_DAY } from '../days/hours.ts';
import { readWhenToRemind } from '../days/meantTimes.ts';
import { findPeriod } from '../days/periods.ts';
import { withoutTimes } from '../days/when.ts';
import { type Line, lineOf, type Reader, sumsOf } from '../line.ts';
import { numbersIn } from '../sums/numbers.ts';
import { inPlanWording } from '../wording/wording.ts';
import { without } from '../words/found.ts';
import { PARTNER } from '../words/people.ts';
import { plansIn, withEachTime, withoutCount } from './severalReminders.ts';
import { taskIn } from './tasks.ts';

/** The words that ask for somebody to be reminded, the user or the partner. */
const ASKED = new RegExp(
  [
    // 提醒老公 · 到时候叫我
    `(?:到时候?)?(?:提醒|[让叫喊催提])(?:一[下声])?(?:(?:我|俺|咱)?们?家?(?<partner>${PARTNER}|[他她](?!们))(?![子儿]?提醒我)(?:一[下声])?|我)`,
    // 帮老婆定个
    `[帮给替]我?(?<other>${PARTNER}|[他她])也?[定设建加弄]一?[个下]`,
    // remind my wife to · get him to · tell me about
    `\\b(?:remind|tell|ask|nudge|poke|have|let|make sure|(?:get|send)(?= (?:\\w+ )?\\w+ (?:to|an? (?:reminder|nudge))\\b)) (?:(?:my |the )?(?<whom>${PARTNER}|he|she|him|her)(?![a-z])|me\\b|us\\b)(?: to| about| that)?(?: remember)?`,
  ].join('|'),
  'gi',
);
/** The same for somebody who is called by a name: remind Dave to, get Sarah (my wife) to. */
const NAMED =
  /\b(?:[Rr]emind|[Gg]et|[Aa]sk|[Nn]udge|[Pp]oke) (?!M[ou]m|Dad|Gran|Nan|Me\b)[A-Z][a-z]+(?:,? \(?(?:s?he's )?my [a-z]+\)?,?| and me)?[\s，]+(?:to|about|that)(?: remember)?\b|\b(?:[Tt]he|[Mm]y) (?:wife|husband|partner) (?:gets?|needs?|wants?) (?:a |an )?(?:reminder|nudge)(?: for| to| about)?/;

/** Beyond it a number in a task is a sum, with any word for paying smaller ones are: not 三年级2班. */
const MOST_COUNTED = 20;
const PAYING =
  /[交缴付还转充存给买发随包]|[款费钱租贷票]|\b(?:pay|paid|rent|bill|fees?|send|give|transfer|owe|cost|premium|insurance|tax|tuition|mortgage|loan|subscription|dollars?|emi|invoice|dues)\b/i;
/** 去502, 初一十五 */
const NO_SUM = /[去到在初]\s*$/;

const ALARM = /闹[钟铃]|(?:定|倒?计)时器?|\b(?:alarm|timer)(?=s?\b)/i;

/** On several days in a row, or on one that only its month knows: 每周一到周四, the first Monday of every month. */
const OTHER_DAYS =
  /工作日|周.\s*(?:[到至~–-]|\b(?:to|through|till)\b)\s*每?周|第.个?周|\b(?:first|second|third|fourth|last|\d(?:st|nd|rd|th)) (?:mon|tues|wednes|thurs|fri|satur|sun)day/i;

/** No rule knows the months of the moon. */
const LUNAR = new RegExp(EACH_LUNAR);

/** 除了周末每天, daily except Sunday */
const EXCEPTION =
  /除了?(?:周末|周.|节?假日)(?:[以之]?外)?[，,]?(?:都|的)?|[,，]? ?\b(?:except|but not)(?: for)?(?: on)? (?:每?周.|weekends?|holidays)/gi;

/** How often a plan comes, as reminders know it; null for one that comes once or in another way. */
function ruleIn(said: string, at: string | null, sentence: string): string | null {
  if (OTHER_DAYS.test(sentence) || OTHER_DAYS.test(said)) return null;
  if (LUNAR.test(said)) return null;
  if (/每[天日]|天天/.test(said)) return 'daily';
  if (!at) return null;
  if (/每个?周/.test(said)) return `weekly:${new Date(at.slice(0, 10)).getUTCDay()}`;
  const [repeats, end] = /每个?月(底|末|的?最后一天)?/.exec(said) ?? [];
  return repeats ? `monthly:${end ? 31 : Number(at.slice(8, 10))}` : null;
}

const REPEATS =
  /每(?![人位张份次])|天天|年年|隔[天日周\d一二两三四五六七八九十]|(?:[周月年]|(?<![今明后])天)(?:提醒我)?\S{0,3}一[次回]|循环|工作日|周一[到至]|\b(?:every|each|(?:once|twice|times) an?|(?:morn|even)ings|recurring)\b/i;

/** 每周三, said on a Wednesday, begins today if its hour is still to come. */
function firstOf(said: string, at: string | null, now: string): string | null {
  if (!at || !/每个?周/.test(said)) return at;
  const weekBefore = addDays(at.slice(0, 10), -7) + at.slice(10);
  return weekBefore > now ? weekBefore : at;
}

/** Without another hour and anything to pay, a number can be one: dentist Tuesday 9.20, bus 1435. */
const BARE_CLOCK =
  /(?<![\d.,$£€¥])(?!20[23])([01]?\d|2[0-3])(?:\.([0-5]\d)|(?<=\d\d)([0-5][05]))(?![\d.%]|\s*[a-z元块])/i;
/** study group tomorrow 5, bring snacks */
const HOUR_BEHIND_DAY = /(?<=(?:天|周.|号),? )([1-9]|1[0-2])(?=$|[,.;!](?!\d))/;
const withBareClock = (said: string) =>
  findHour(said) || PAYING.test(said)
    ? said
    : said.replace(BARE_CLOCK, '$1点$2$3').replace(HOUR_BEHIND_DAY, '$1点');

/** The reminder that the words of a plan ask for, in its one wording; `text` is the whole sentence. */
function reminderOf(plan: string, { text, now }: Line): ParsedReminder {
  const said = plan.replace(EXCEPTION, '');
  const { at: next, isGuessed, rest } = readWhenToRemind(said, now);
  const first = firstOf(said, next, now);
  const at = first && first.slice(0, 10) < now.slice(0, 10) ? null : first;
  const timeless = withoutTimes(rest, now.slice(0, 10));
  const isPaid = PAYING.test(rest) || numbersIn(timeless).some(({ isMoney }) => isMoney);
  const sum = sumsOf(timeless, text).find(
    ({ at, amount }) => !NO_SUM.test(rest.slice(0, at)) && (amount > MOST_COUNTED || isPaid),
  );
  const task = sum ? without(rest, sum) : rest;
  const [asked] = task.matchAll(ASKED);
  const { partner, other, whom } = asked?.groups ?? {};
  const isForPartner = Boolean(partner ?? other ?? whom) || NAMED.test(task);
  const repeats = REPEATS.test(said);
  const rule = said === plan ? ruleIn(said, at, text) : null;
  return {
    action: 'create',
    title:
      taskIn(isForPartner ? task.replace(ASKED, '  ').replace(NAMED, ' ') : task, text) ||
      // 新建提醒: the app asks what it is about.
      (ALARM.exec(text)?.[0] ?? (at && !isGuessed ? text : '')),
    amount: sum?.amount ?? null,
    remind_at: at,
    time_guessed: isGuessed,
    due_at: null,
    for_partner: isForPartner,
    target_hint: null,
    detail: '',
    one_shot: !repeats,
    recur_rule: rule,
    // It would come once without a word.
    ...(repeats && !rule && { asks: true }),
  };
}

const HALF_DAY = 12 * 60 * 60_000;

/** 七点叫我起床八点吃药: the eight o'clock that soon follows the seven, though another one is nearer. */
function soonAfter(before: string, plan: string, { today }: Line, at: string): string {
  const clock = findHour(plan);
  const isOpen = !findPeriod(plan, today, 'future') && !PART_OF_DAY.test(plan);
  if (!isOpen || !clock || clock.hour > 12) return at;
  const [start, time] = [momentOf(before).getTime(), momentOf(at).getTime()];
  const later = [-1, 1, 2]
    .map((steps) => time + steps * HALF_DAY)
    .find((next) => next > start && next < start + HALF_DAY / 2);
  const next = later ? wallTime(new Date(later)).slice(0, 16) : at;
  return next.slice(11) < '05:00' ? at : next;
}

/** Each thing that a sentence asks to be reminded of, or the same for each of several days or hours. */
function remindersOf(line: Line): ParsedReminder[] {
  const isWhole = ({ title, remind_at }: ParsedReminder) =>
    remind_at && title !== line.text && (title ?? '').length > 1;
  const remindersIn = (text: string) => {
    const said = withBareClock(inPlanWording(withoutCount(text)));
    const plans = plansIn(said, line.today);
    const reminders: ParsedReminder[] = [];
    for (const plan of plans) {
      const reminder = reminderOf(plan, line);
      const [before, at] = [reminders.at(-1)?.remind_at, reminder.remind_at];
      reminders.push({
        ...reminder,
        remind_at: before && at ? soonAfter(before, plan, line, at) : at,
      });
    }
    return plans.length === 1 || reminders.every(isWhole) ? reminders : [reminderOf(said, line)];
  };
  const texts = withEachTime(line.text);
  const reminders = texts.flatMap(remindersIn);
  return texts.length === 1 || reminders.every(isWhole) ? reminders : remindersIn(line.text);
}

/** Speaks of reminders, of the day or of oneself, and names nothing to be done: 提醒太多了, 月底了, 你别忘了我. */
const NO_PLAN = new RegExp(
  [
    '^(?:你|糯糯)?(?:[可千万]*(?:别|不要|不会|没有?))(?:把我)?忘[了记]*我?(?:[吧啊哦呀了]|就[行好])*[。！!~]*$(?<=我.*)',
    '^(?:你|怎么|为什么|你的?)*提醒[^，,。]{0,3}(?:太|好|真|[这那]么)(?:多|烦|吵|频繁|密)',
    '^(?:[都又就快要到]|已经|马上)*(?:月[底初]|年底|周末|周[一二三四五六日天]|春节|过年|中秋|国庆|放假|开学|[春夏秋冬]天|[早晚]上|[中下]午|半夜)了[啊呀呢吧哦]*[。！!~]*$',
    "^(?:please )?(?:don'?t|never) forget (?:about )?me[.!]*$",
    "^(?:(?:there are )?(?:way )?too many reminders|you remind me too (?:much|often)|it'?s (?:already )?(?:the end of the month|the weekend|\\w+day)(?: already| again)?)[.!]*$",
  ].join('|'),
  'i',
);
/** Sounds like a correction or a question for the app and is neither: 其实是我不对, 我不知道怎么办. */
const BETWEEN_PEOPLE =
  /^(?:其实|都|可能)*是?(?:我|他|她)(?:不对|的错|错了|不好)[了吧。]*$|^你能?不?能?(?:看到?|知道).{0,4}(?:老公|老婆|媳妇|对象|[男女]朋友).{0,4}(?:账|钱|花)[^，,。]{0,4}$|^我?(?:真的?)?(?:也)?不知道(?:该)?怎么办(?:才好)?[了啊。]*$|^i (?:really )?don'?t know what to do[.!]*$|^can you see my (?:husband|wife|partner|boyfriend|girlfriend)\b/i;
export const leaveUnplanned: Reader = ({ text }) =>
  NO_PLAN.test(text.trim()) || BETWEEN_PEOPLE.test(text.trim())
    ? { intent: 'unknown', reason: 'chat' }
    : null;

/** What somebody wants to be reminded of, or has to do some day. */
export const remind: Reader = (line) => {
  const reminders = remindersOf(line);
  return {
    intent: 'reminder',
    reminder: reminders[0],
    reminders: reminders.length > 1 ? reminders : null,
  };
};

const BARE =
  /^(?:帮我|请|我[要想])*(?:新[建增加]|添加|增加|[加建设定来])(?:一?[个条])?新?的?(?:提醒|待办|日程)$|^(?:please )?(?:new|add|create|set(?: up)?|make)(?: an?)?(?: new)? reminder$/i;

/** She calls nobody herself: call my mum is to be remembered. */
const TO_CALL =
  /^(?:call|ring|phone) (?:back )?(?:my |our )(?!(?:the )?(?:police|ambulance))[a-z' ]{2,20}[.!]*$/i;

/**
 * Asks for a reminder without a word of what it is about, which the app then wants to know: 新建提醒. Or
 * announces several, with their hours: three things for Saturday: ….
 */
export const askForReminder: Reader = (line) =>
  BARE.test(line.said) || TO_CALL.test(line.text.trim()) || announcesPlans(line)
    ? remind(line)
    : null;

const announcesPlans = ({ text, sums, today }: Line) =>
  sums.length === 0 &&
  withoutCount(text) !== text &&
  plansIn(withBareClock(inPlanWording(withoutCount(text))), today).length > 1;

const CALLS_ME = /(?:提醒|[叫喊催])[我他她]|^[定设]?个?闹[钟铃]|\b(?:remind|wake) me\b/i;

const MOVES =
  /[改推延挪换调]|提[前早]|往[前后]|[早晚]一?点|再[叫提]|重新|别.*点|\bagain\b|\bnot \d|\btoo early\b|\b(?:mov|push|shift|delay|bump|snooz|postpon|reschedul|chang|bring|slip)|\b(?:forward|back|earlier|later|instead|make it)\b/i;

/** Asks to be called at an hour, and not at another than before. */
export const remindAtHour: Reader = (line) =>
  CALLS_ME.test(line.text) &&
  !MOVES.test(line.text) &&
  line.sums.length === 0 &&
  findHour(inPlanWording(line.text))
    ? remind(line)
    : null;

const TO_DO =
  /^(?:take|bring|pick|drop|buy|get|send|book|visit|clean|pay|fix|return|wash|meet|collect|order|renew)\b/i;

/** Something to be done on a day to come: take him to the doctor on Friday. */
export const planForDay: Reader = (line) =>
  TO_DO.test(line.text) &&
  line.sums.length === 0 &&
  (findPeriod(line.said, line.today, 'future')?.from ?? '') > line.today
    ? remind(line)
    : null;

/** What goes onto a calendar: put the party on my calendar for Jan 9. */
const ON_CALENDAR =
  /^(?:please |can you |could you )?(?:put|add|stick|pop|mark|write) (?<thing>.+?) (?:on|in|to|into|onto) (?:my|the|our) (?:calendar|diary|agenda)\b/i;
export const putOnCalendar: Reader = (line) =>
  ON_CALENDAR.test(line.text) && line.sums.length === 0
    ? remind(lineOf(line.text.replace(ON_CALENDAR, '$<thing>'), line))
    : null;

/** What stands on a shopping list, or is used up, is still to be got: 降压药没了，记着买. */
export const toBuy: Reader = (line) =>
  /[加添放写记].*(?:购物|采购|买菜)(?:清单|单子)(?!.*[吗啥?？])|(?:购物|采购|买菜)(?:清单|单子).*[加添写记]|\b(?:add|put|stick|write|pop|needs?|goes)\b.*\b(?:shopping|grocery) list\b|(?:没有?|[用吃喝]完|用光)了[，,\s]*(?:记[着得住]|别忘了?)(?:去|再)?买/i.test(
    line.text,
  ) && line.sums.length === 0
    ? remind(line)
    : null;
