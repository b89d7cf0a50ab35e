import { findHour } from '../days/hours.ts';
import { findPeriod } from '../days/periods.ts';
import { hasDelay, withoutTimes } from '../days/when.ts';

const WEEK = '(?:周|星期|礼拜)';
const WEEKDAY = '[一二三四五六日天]';
const ENGLISH_DAY = '(?:mon|tues?|wed(?:nes)?|thu(?:rs?)?|fri|sat(?:ur)?|sun)(?:day)?s?';
const ORDINAL = '\\d{1,2}(?:st|nd|rd|th)\\b';
const NUMBER = '(?:\\d{1,2}|[一二两三四五六七八九十]{1,3})';
const PART_OF_DAY = '(?:早上?|上午|中午|下午|傍晚|晚上?)';
const CLOCK = `${NUMBER}点(?:半|[一三]刻|\\d{1,2}分?)?`;
const ENGLISH_CLOCK = '\\d{1,2}(?:[:.]\\d\\d)? ?(?:[ap]m)?';
const JOINED = '(?:，|,|、|和|跟|及)+';
const ENGLISH_JOINED = '(?:, and |, | and | & |/)(?:again (?:at )?)?';

/** Several days or hours for one thing: 每周二和周四, 8点和20点, every Mon, Wed and Fri. */
const LISTS: readonly RegExp[] = [
  new RegExp(
    `${WEEK}${WEEKDAY}(?:(?:${JOINED})?${WEEK}?${WEEKDAY}(?![点月号\\d一二三四五六]*[点月号\\d]))+(?!的)`,
  ),
  new RegExp(`\\d{1,2}[号日](?:${JOINED}\\d{1,2}[号日])+(?!的)`),
  new RegExp(`${NUMBER}[号日](?:[和跟及、]${NUMBER}[号日])+(?!的)`),
  new RegExp(`${CLOCK}(?:(?:和|跟|、)(?:[今明后]天?)?${PART_OF_DAY}?${CLOCK})+(?!之间|的)`),
  new RegExp(`\\b${ORDINAL}(?:${ENGLISH_JOINED}(?:the )?${ORDINAL})+`, 'i'),
  new RegExp(`\\b${ENGLISH_DAY}(?:${ENGLISH_JOINED}${ENGLISH_DAY})+\\b`, 'i'),
  new RegExp(
    `(?<=\\b(?:at|alarms?(?: for| at)?),? )${ENGLISH_CLOCK}(?:${ENGLISH_JOINED}${ENGLISH_CLOCK})+(?= to\\b| every| on\\b|,|$)`,
    'i',
  ),
];

/** Nobody says more at once, and each is read by itself. */
const MOST_PIECES = 12;

/** What a time of its own takes the place of: 早上八点和晚上八点, 明早八点和明晚八点. */
const LEADS = [
  { own: /^[今明后]/, before: new RegExp(`[今明后]天?${PART_OF_DAY}?$`) },
  { own: new RegExp(`^${PART_OF_DAY}`), before: new RegExp(`${PART_OF_DAY}$`) },
];

/** 每天早中晚吃药 */
const DAILY = /(?<=每天|天天)(早中?晚)(?:各?[一三两]次)?/;
const PARTS = { 早: '早上', 中: '中午', 晚: '晚上' };

/** A sentence once for each of the days or hours that it lists. */
export function withEachTime(text: string): string[] {
  // 早中晚量血压，八点提醒我 names its hour.
  const daily = /点/.test(text) ? undefined : DAILY.exec(text)?.[1];
  if (daily)
    return [...daily].map((part) => text.replace(DAILY, PARTS[part as keyof typeof PARTS]));
  const list = LISTS.map((form) => form.exec(text)).find(Boolean);
  if (!list) return [text];
  const [said] = list;
  const week = new RegExp(`^${WEEK}`).exec(said)?.[0] ?? '';
  const times = week
    ? // 周一三五, 周二和周四
      [...new Set(said.replaceAll(week, '').match(new RegExp(WEEKDAY, 'g')))].map(
        (day) => week + day,
      )
    : said.split(new RegExp(`${JOINED}|${ENGLISH_JOINED}`));
  if (times.length > MOST_PIECES) return [text];
  const before = text.slice(0, list.index);
  return times.map((time) => {
    const lead = LEADS.find(({ own }) => own.test(time));
    return (
      (lead ? before.replace(lead.before, '') : before) +
      time.replace(/^the /i, '') +
      text.slice(list.index + said.length)
    );
  });
}

/** How many there are to come is no thing to do: 明天两件事，三点开会…, two reminders for Monday: …. */
const COUNTED =
  /(?:还?有)?(?:[两三四五六七几]|[2-9])[个件条](?<what>提醒|闹[钟铃]|待办|事儿?情?)(?=[：:，,\s]|$)(?:要[做办])?[：:，,]?|\b(?:two|three|four|five|[2-5]|a (?:few|couple of)|some) (?:(?<noun>reminder|alarm)|thing|job|appointment)s\b(?: to do)?(?: (?:for|on)\b)?[:,]?/i;
export const withoutCount = (text: string) =>
  text.replace(COUNTED, (...found) => {
    const { what = '', noun = '' } = found.at(-1) as Record<string, string | undefined>;
    return /闹|alarm/i.test(what + noun) ? what + noun : ' ';
  });

const ASKS = /提醒|[叫喊]我|记得|别忘|\b(?:remind|wake|don'?t forget|remember)\b/i;
const ONLY_ASKS =
  /^\s*(?:[都请]|到时候?)*(?:提醒|[叫喊])我?(?:一[下声])?[。！!\s]*$|^\s*remind me(?: please)?[\s.!]*$/i;
/** The same for all that stands before: 七点喂猫九点吃药都提醒我一下. */
const ASKS_FOR_ALL =
  /(?<=[一-龥]{2})(?<!天天|每[天周月年])(?:(?<!成)都|请|到时候?|记得)*(?:提醒|[叫喊])我?(?:一[下声])?[。！!\s]*$/;
/** Where the next thing to do can begin, also 七点喂猫九点吃药. */
const BREAK = new RegExp(
  [
    '[，,。；;\\n]+|(?:还有|另)?一[个件]是|然后|还有|另外|以及|,? (?:and )?then (?=.*点)| and (?=.*点|.*天|.*周.|.*号|.*(?:小时|分钟)后)',
    '(?<=[一-龥]{2})(?<!儿子|女儿|老[公婆大二])(?=(?:儿子|女儿|老[公婆大二])?(?:大?[明后]天|周[一二三四五六日]|\\d+月\\d+号)(?![前之的到]))',
    `(?<=点[^，,。；;\\n]*[一-龥]{2})(?<![\\d一二两三四五六七八九十天日号周到至前后早晚午]|${PART_OF_DAY})(?=${PART_OF_DAY}?${CLOCK}(?![前之的到]))`,
  ].join('|'),
);

/** Its time counts from the end of what stands before: 25 minutes, then 5 minutes of rest. */
const FOLLOWS = /^\s*(?:再|(?:and )?then\b)/i;

/** Of two times the other may be the true one: 明天做不了，让下周四过去. */
const IN_DOUBT = /几点|来着|不了|不对|不是|改|本来|原[来定]|\b(?:not|no|instead|or)\b/i;

/** The parts of a plan that have a time of their own, as 八点吃药，晚上十点关煤气. */
export function plansIn(said: string, today: string): string[] {
  const pieces = said.split(BREAK).filter((piece) => piece?.trim() && !ONLY_ASKS.test(piece));
  if (IN_DOUBT.test(said) || pieces.length > MOST_PIECES) return [said];
  const dayIn = (part: string) => findPeriod(part, today, 'future');
  const isOnlyTime = (part: string) =>
    !/\p{L}{2}/u.test(withoutTimes(part, today).replace(/^\s*(?:提醒我?|remind me)/i, ''));
  const isOpen = (part: string) =>
    !(findHour(part) || dayIn(part) || (hasDelay(part) && !FOLLOWS.test(part))) || isOnlyTime(part);
  const parts: string[] = [];
  for (const [i, part] of pieces.entries()) {
    const last = parts.at(-1);
    // Behind a plan that has its day another one begins something new: 周六，九点洗车.
    const leads = i < pieces.length - 1 && isOnlyTime(part) && dayIn(part) && dayIn(last ?? '');
    // What is open belongs to what stands beside it: 提醒我, 带上医保卡.
    if (last !== undefined && isOpen(last)) parts[parts.length - 1] = `${last} ${part}`;
    else if (last !== undefined && isOpen(part) && !leads) {
      parts[parts.length - 1] = `${last}，${part}`;
    } else parts.push(part);
  }
  const [first = '', ...others] = parts;
  // 三点开会，两点半提醒我 and 周日请客，周六提醒我买菜 say when to remind of the same.
  const asking = others.filter((part) => ASKS.test(part)).length;
  const last = parts.at(-1)?.replace(ASKS_FOR_ALL, '') ?? '';
  const isForAll =
    asking === 1 &&
    !/提[前早]/.test(last) &&
    last !== parts.at(-1) &&
    !ASKS.test(last) &&
    !isOnlyTime(last);
  if (isForAll) parts[parts.length - 1] = last;
  const areAlike = asking === 0 || isForAll || (asking === others.length && ASKS.test(first));
  if (others.length === 0 || !areAlike || parts.some((part) => /^\s*的/.test(part))) return [said];
  const day = dayIn(first);
  const name = day ? first.slice(day.at, day.end) : '';
  return parts.map((part) => (dayIn(part) ? part : `${name} ${part}`));
}
