import { dayStr } from '../core/dates.ts';
import { clockOf, DAY, dateOf, findClock, WEEKDAYS } from './schedule.ts';

/** Longer texts say more than a time. */
const LONGEST = 40;

const DAY_FIRST = new RegExp(`^(${DAY})的?[，,、\\s]*(.*)$`);
/** What an answer that only names a time has around it. */
const WORDS_AROUND_TIME =
  /^(?:(?:嗯+|哦|那|就|还是|不对|不是|应该是?|定在?|改[成到为]?|换到|调到|放|在|是|好的?)[，,、\s]*)+|(?:吧|好了|就行|就好|可以|啊|哦|呀|呢|左右|提醒我?|行吗|好吗)*[。.!！~\s]*$/g;

/** A day or a clock time that somebody answers with, or both. */
export interface TimeAlone {
  /** Null when none is named. */
  day: string | null;
  clock: string | null;
  /** The hour may as well be one of the afternoon. */
  isHalfOpen: boolean;
}

/** The time in an answer that holds nothing else, such as 后天晚上8点吧 or "tomorrow at 8pm"; else null. */
export function timeAlone(answer: string, now = new Date()): TimeAlone | null {
  const text = answer.trim();
  if (text.length > LONGEST) return null;
  const chinese = text
    .replace(WORDS_AROUND_TIME, '')
    .replace(/[今明后](?=[早晚])/, '$&天')
    .replace(/天早(?!上)/, '天早上')
    .replace(/天晚(?!上)/, '天晚上')
    .replace(/星期|礼拜/, '周')
    .replace(/(\d{1,2})[:：](\d{2})/, '$1点$2分');
  const [, word = '', rest = chinese] = DAY_FIRST.exec(chinese) ?? [];
  const day = word ? dateOf(word, now) : null;
  if (word && !rest) return { day, clock: null, isHalfOpen: false };
  const spoken = findClock(rest);
  if (!spoken || spoken.said !== rest) return englishTimeAlone(text, now);
  const clock = clockOf(rest);
  if (clock === null) return null;
  return { day, clock, isHalfOpen: !spoken.period && spoken.hour > 0 && spoken.hour < 12 };
}

const ENGLISH_DAYS = [
  'today',
  'tomorrow',
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
  'sunday',
];
const ENGLISH_TIME = new RegExp(
  "^(?:(?:ok(?:ay)?|yes|no|well|then|let[’']?s say|make it|better|rather|on|this)[, ]+)*" +
    `(?:(${ENGLISH_DAYS.join('|')})\\b[, ]*)?(at )?(?:(\\d{1,2})(?:[:.](\\d\\d))?\\s*([ap])?\\.?(?:m\\.?)?` +
    "( ?o[’']?clock)?)?(?: (?:in the|this) (morning|afternoon|evening)| (tonight))?" +
    `(?:,? (?:on )?(${ENGLISH_DAYS.join('|')}))?(?:,? (?:please|then|is fine))*[.!]*$`,
  'i',
);

function englishTimeAlone(answer: string, now: Date): TimeAlone | null {
  const found = ENGLISH_TIME.exec(answer);
  if (!found || !answer) return null;
  const [, before, at, hour, minutes, half, oClock, part, tonight, after] = found;
  const word = (before ?? after ?? '').toLowerCase();
  const weekday = ENGLISH_DAYS.indexOf(word) - 1;
  const day =
    weekday > 0
      ? dateOf(`周${WEEKDAYS[weekday % 7]}`, now)
      : word && dayStr(word === 'today' ? 0 : -1, now);
  if (hour === undefined) return word ? { day: day || null, clock: null, isHalfOpen: false } : null;
  // A bare number may be a sum.
  if (!(word || at || minutes || half || oClock || part || tonight)) return null;
  const isLate =
    half?.toLowerCase() === 'p' || /noon|evening/i.test(part ?? '') || Boolean(tonight);
  const said = Number(hour);
  const hours = isLate && said < 12 ? said + 12 : half && !isLate && said === 12 ? 0 : said;
  if (hours > 23 || Number(minutes ?? 0) > 59) return null;
  return {
    day: day || null,
    clock: `${String(hours).padStart(2, '0')}:${minutes ?? '00'}`,
    isHalfOpen: !half && !part && !tonight && said > 0 && said < 12,
  };
}
