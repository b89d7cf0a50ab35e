import type { IntentResult, ParsedReminder } from '../../contract/intent.ts';
import { dayStr, isFutureDateTime, nextOnDate, sinceMonday, todayParts } from '../core/dates.ts';
import { MEASURE_WORDS, parseCnInteger } from './chineseNumbers.ts';

/** A sentence understood as one reminder to come. */
export interface ScheduleMatch extends IntentResult {
  reminder: ParsedReminder & { title: string; amount: number | null; remind_at: string };
}

const MAX_LENGTH = 40;
const MAX_LENGTH_OF_SEVERAL = 120;
const DEFAULT_TIME = '09:00';

export const WEEKDAYS = '日一二三四五六';
export const DAY = `今天|明天|后天|大后天|[这下]?周[${WEEKDAYS}天]|\\d{1,2}月\\d{1,2}[号日]`;

const PERIOD = '上午|早上|清晨|中午|下午|傍晚|晚上|夜里';
const ONE_TO_NINE = '[一二三四五六七八九]';
/** 一时忘了 and 3时段 name no hour. */
const O_CLOCK = '(?<!(?<!十)一)时(?![间候段区常])';
/** Never the end of a longer number, but the number may stand right behind a weekday: 周三三点. */
const HOUR =
  '(?<=^|[^\\d.零〇一二三四五六七八九十两]|[周期拜][一二三四五六])' +
  `(\\d{1,2}|二?十${ONE_TO_NINE}?|${ONE_TO_NINE}|两)\\s*(?:点钟?|${O_CLOCK})`;
const TENS = `[二三四五]?十(?:${ONE_TO_NINE}|(?!${ONE_TO_NINE}))`;
/** 3点5个人, 三点十一个人 and 3点200元 name no minutes. */
const MINUTES =
  `(半(?!个)|[一三]刻|(?:\\d{1,2}|[零〇]${ONE_TO_NINE}|${TENS}|${ONE_TO_NINE}(?=分))` +
  `(?!\\.?\\d|[百千万元块${MEASURE_WORDS}]))\\s*分?`;
const TIME = `${HOUR}(?:\\s*${MINUTES})?`;

const CLOCK = new RegExp(`(?:(${PERIOD})[\\s，,、]*)?${TIME}`, 'g');
const CLOCK_AT_START = new RegExp(`^(?:${PERIOD})?\\s*(?:${TIME})?\\s*`);
const NAMES_AN_HOUR = /[\d零二三四五六七八九十两]\s*点|\d[:：]\d/;

const MINUTE_WORDS: Readonly<Record<string, number>> = { 半: 30, 一刻: 15, 三刻: 45 };
/** 早一点 and 买一点 name no hour, 改到一点 and 周三一点 do. */
const MEANS_A_LITTLE = /[一-龥](?<![在到成为是就那天日号]|[周期拜][一二三四五六])$/;

const LEAD =
  /^(?:(?:我说|我想说|我打算|我准备|我要|我得|我|那|嗯|呃|麻烦|帮我|请)\s*){0,4}(?:(?:要|得|需要|打算|准备)\s*)?/;
const DAY_AND_TASK = new RegExp(`^(${DAY})\\s*(.+)$`);
const ANNOUNCED = /^(?:要|得|需要|记得|别忘了|打算|提醒我)\s*/;
const PAST = /花了|付了|买了|已经|刚刚|刚才|刷了|\d\D*[付花刷请]的[。！!\s]*$/;
const ACTION = new RegExp(
  '要|(?<![好坏热冷多大快美睡过])得(?!很)|需要|记得|别忘|打算|准备|去|来|回|交|开|见|买|拿|送|看|做|办|还|约|订|取|接|学|上|出|到|打|' +
    '发|问|查|装|修|搬|洗|收|付|领|参加|体检|复诊',
);
/**
 * A number with a unit of money, at the very end, or between paying and what for: 交300电费. Never a
 * part of a name, a time or a number.
 */
const AMOUNT = new RegExp(
  '(?<![\\d.a-zA-Z:：/月第块-]|\\d,)(\\d+(?:\\.\\d{1,2})?)\\s*' +
    `(?:(?:元|块钱|块)(?!\\d)的?|$|(?<=[交缴付还充取转][\\d.]+)(?![${MEASURE_WORDS}百千万亿多期分小路])(?=[一-龥]))`,
);
/** 今天早饭12 and 周一打车42 mostly tell what was spent; 周五交电费200 doesn't. */
const MAYBE_SPENT = /^今天|^周.(?!\s*[交缴付还充取转])/;
/** Sums that take more than these rules to read: 学费一千二, 房贷3万, 停车费3块5, 房租1,200元. */
const HARD_SUM = /[\d一二两三四五六七八九][百千万]|\d块\d|\d,\d{3}/;
/** What takes more than these rules to read. */
const HARD_TO_READ = new RegExp(
  [
    // A mood, no task.
    '不想|[热冷累困忙烦堵][得死]',
    // A corrected or reckoned time.
    '不对|提前|差.{1,3}[分刻]|\\d[，,。](?!\\d)|[早晚](?=[\\d一二三四五六七八九十两]+点)',
    // Somebody else's reminder.
    '提醒(?!我(?!老[公婆伴]|媳妇|爱人|对象|先生|太太|家|[爸妈]))',
    // A topic, which only entries have: 12月1号订酒店 1600 #三亚.
    '[#＃]',
    // A question, or what has been.
    '啥|干嘛|来着|居然|没|(?<!忘)了(?=.)|^[交买付花订打吃]的',
    // More of the day than the word in front.
    '^(?:\\d+月)?[\\d一二三十]{1,3}号|^[二三四五六日]+(?=[早晚中傍]|[上下]午)|^[和跟]?周[一二三四五六日天]',
  ].join('|'),
);
/** More than a task: 下周五晚上见房东，七点半, 周三到周五出差, 后天开会十点叫我. */
const MORE_THAN_TASK = new RegExp(
  `[一-龥](?:\\s*[，,。；;]|\\s)\\s*(?!${DAY})[一-龥]|[到至](?:${DAY})|提醒我.*(?:${DAY})|.提醒我|(?:[叫喊]|告诉|跟)我|吱一?声`,
);
/** A word about a reminder that is there already: 明天不去爬山了. */
const CHANGES_PLAN = /^不(?!要?忘)|取消|推迟|延后|提前到|改[到成在]/;

/**
 * The reminder that a short sentence beginning with a day asks for. Null when it says anything else,
 * when its time has passed, and when it names an hour that can't be read for sure.
 */
export function matchSchedule(sentence: string, now = new Date()): ScheduleMatch | null {
  const text = sentence.trim();
  if (!text || text.length > MAX_LENGTH) return null;
  const [, day = '', said = ''] = DAY_AND_TASK.exec(text.replace(LEAD, '')) ?? [];
  let task = said.replace(/^[，,、\s]+|[。！!\s]+$/g, '');
  if (task.length < 2 || /^[的之]/.test(task)) return null;

  const clock = clockOf(task);
  if ((!clock && NAMES_AN_HOUR.test(task)) || HARD_TO_READ.test(task) || isUnclear(task)) {
    return null;
  }
  task = task.replace(CLOCK_AT_START, '');
  if (MORE_THAN_TASK.test(task) || /^[的前]/.test(task)) return null;
  const announced = ANNOUNCED.test(task);
  task = task.replace(ANNOUNCED, '');
  if (task.length < 2 || PAST.test(task) || CHANGES_PLAN.test(task)) return null;

  const amount = Number(AMOUNT.exec(task)?.[1]) || null;
  if (amount) task = task.replace(AMOUNT, '').replace(/[，,、\s]+$/, '');
  if (!clock && !amount && !ACTION.test(task)) return null;

  const title = (announced ? task : task.replace(/^[去把]/, '').trim())
    .replace(/^我(?:要|得|打算|准备)?\s*/, '')
    .trim();
  const date = dateOf(day, now);
  if (title.length < 2 || !date) return null;
  // 12月1号买菜56 that is said in December doesn't speak of the next year.
  const isPast = Number(date.slice(0, 4)) > todayParts(now).year || MAYBE_SPENT.test(day + task);
  if (amount && !clock && !announced && isPast) return null;
  if (!amount && HARD_SUM.test(task)) return null;
  const time = clock ?? DEFAULT_TIME;
  if (!isFutureDateTime(`${date} ${time}`, now)) return null;

  return {
    text,
    intent: 'reminder',
    reason: null,
    confidence: 0.9,
    confidence_source: 'rules',
    reminder: {
      action: 'create',
      title,
      amount,
      remind_at: `${date} ${time}`,
      time_guessed: !clock,
      due_at: null,
      for_partner: false,
      target_hint: null,
      detail: '',
      one_shot: true,
    },
  };
}

/** Whether an hour can lie in either half of the day, as 明天两点, or isn't the only one. */
function isUnclear(task: string): boolean {
  // 周二要穿正装，前一天晚上九点提醒我熨衬衫 is for the day before.
  if (/[，,].*(?:前一天|提醒)/.test(task)) return true;
  const clock = findClock(task);
  if (!clock) return false;
  const isOnly = !findClock(task.slice(clock.at + clock.said.length));
  // 周五公司年会，六点到场 isn't in the morning.
  const isInClause = /[，,]/.test(task.slice(0, clock.at));
  return !isOnly || (!clock.period && clock.hour < (isInClause ? 7 : 6));
}

/** The day that a word names; null for a month or a day of the month that can't be. */
export function dateOf(word: string, now: Date): string | null {
  const ahead = ['今天', '明天', '后天', '大后天'].indexOf(word);
  if (ahead >= 0) return dayStr(-ahead, now);

  const [namedMonth = 0, namedDay = 0] = (word.match(/\d+/g) ?? []).map(Number);
  if (!word.includes('周')) return nextOnDate(namedMonth, namedDay, now);

  const today = sinceMonday(now);
  const weekday = (WEEKDAYS.indexOf(word.slice(-1).replace('天', '日')) + 6) % 7;
  if (word.startsWith('下周')) return dayStr(today - 7 - weekday, now);
  const days = (weekday - today + 7) % 7 || 7;
  // On a Thursday 这周一 is over.
  return word.startsWith('这周') && today + days > 6 ? null : dayStr(-days, now);
}

/** The reminders that one sentence asks for, when they are at least two; else an empty list. */
export function matchScheduleMulti(sentence: string, now = new Date()): ScheduleMatch[] {
  const text = sentence.trim();
  if (text.length > MAX_LENGTH_OF_SEVERAL) return [];
  const clauses = text.split(/[，,。；;、\n\r]|然后|还有|另外|以及/);
  const dayStarts = [...text.matchAll(new RegExp(DAY, 'g'))].map(({ index }) => index);
  const days = dayStarts.map((start, i) => text.slice(start, dayStarts[i + 1]));
  for (const pieces of [clauses, days]) {
    const matches = pieces
      .map((piece) => matchSchedule(piece, now))
      .filter((match) => match !== null);
    if (matches.length > 1) return matches;
  }
  return [];
}

/** The first clock time in a text as "HH:MM"; null without one and when it can't be read for sure. */
export function clockOf(text: string): string | null {
  const clock = findClock(text);
  const hour = clock && hourOfDay(clock.hour, clock.period);
  if (!clock || hour === null || hour > 23 || clock.minutes > 59) return null;
  return [hour, clock.minutes].map((part) => String(part).padStart(2, '0')).join(':');
}

/** A clock time as it was said: the hour may still lie in either half of the day. */
interface SpokenClock {
  at: number;
  said: string;
  /** The word for the part of the day in front of the hour, empty without one. */
  period: string;
  hour: number;
  minutes: number;
}

export function findClock(text: string): SpokenClock | null {
  for (const found of text.matchAll(CLOCK)) {
    const [said, period = '', hour = '', minutes = '0'] = found;
    if (said.startsWith('一点') && MEANS_A_LITTLE.test(text.slice(0, found.index))) continue;
    return {
      at: found.index,
      said,
      period,
      hour: numberOf(hour),
      minutes: MINUTE_WORDS[minutes] ?? numberOf(minutes),
    };
  }
  return null;
}

const numberOf = (said: string) => parseCnInteger(said) ?? Number(said);

/** Null for the hours of a night that belong to the next day: 晚上12点, 夜里两点. */
function hourOfDay(hour: number, period: string): number | null {
  if (period === '下午') return hour < 12 ? hour + 12 : hour;
  if (period === '中午') return hour < 11 ? hour + 12 : hour;
  if (!/晚|夜/.test(period)) return hour;
  if (hour < 5 || hour === 12) return null;
  return hour < 12 ? hour + 12 : hour;
}
