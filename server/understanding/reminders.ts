import type { ParsedReminder } from '../../src/understand/intent.ts';
import { daysBetween } from '../values/clock.ts';
import { without } from './found.ts';
import { type Answer, isQuestion, type Line, type Reader } from './line.ts';
import { PARTNER } from './people.ts';
import { findPeriod } from './periods.ts';
import { readWhen } from './when.ts';

/** What asks for a reminder in so many words. */
export const ASKED = /提醒|闹钟|(?:别|不要).{0,3}忘|记得|叫醒?我|喊我|备忘/;

/** What is to be done, as opposed to how things are: 明天去医院, not 明天天气好. */
const TO_DO = new RegExp(
  '去|要|得|准备|把|转|付|充|穿|交|缴|还|拿|取|接|送|寄|买|带|办|约|订|修|洗|换|搬|领|打|关|倒|浇|喂|晒|' +
    '参加|跟.+[吃去玩]|吃[饭席]|过来|回来|上[班课学]|开会|家长会|会议|有[个场]?会|看[牙病]|看医生|体检|复诊|复查|考试|面试|开学|放假|出差|聚[会餐]|生日|婚礼|到期|值班|' +
    '\\b(?:call|pay|buy|pick|get|send|take|visit|meet|book|return|clean|renew|see|go|appointment|meeting|birthday|party|exam|interview)',
  'i',
);
const NO_PLAN =
  /(?:(?<!约|把.{1,12})了|过(?![生节年来去]|[两几]天))(?!.*[号点天])|[买订付花抢交]了.*\d|刚才|刚刚|已经|不想|还是|没花|加班到/;
/** Without a day, only what begins like an errand is one. */
const ERRAND = new RegExp(
  '^(?:去|给.{1,6}打个?电话|[交缴].*[费租款]|拿|取(?!消)|寄|买|预?约|订|还(?![有是没行好不])|修|洗(?!澡)|' +
    'call |pay |buy |pick up |book |return |send )',
  'i',
);
const LONGEST_ERRAND = 20;

const FOR_PARTNER = new RegExp(
  `(?:提醒(?:一下)?|^\\s*[让叫])\\s*(?:我|my )?(?:${PARTNER})(?: to)?`,
  'i',
);

/** The words of the request around and within what is to be done. */
const REQUEST = new RegExp(
  [
    '帮我|麻烦你?|请你?(?=提醒|帮)|谢谢你?|到点(?=[叫提])',
    '(?:[定设加建]置?一?[个条]?的?)?提醒(?:一下)?(?:(?:我们?|咱们?)(?![妈爸家老婆]))?(?:一下)?',
    '别.{0,3}忘[了记]?[要去]?|记得[要去]?|[叫喊]我(?=.)|[定设]置?一?个|记着|备忘',
    '大概|大约|差不多|左右|预计',
  ].join('|'),
  'g',
);
const LEAD = new RegExp(
  '^(?:[\\s，,。、:：的在到]|[那当]天|to |我们?(?![妈爸家])|咱们?(?![妈爸家])|还?[要得]|打算|准备|需要|之?前(?=.{2})|过[两几]天|改天|回头|有空|' +
    '去(?=[拿取接买交看体开参办送打做寄领]))+',
);
const TAIL = /(?:[\s，,。、!！~]|[啊哦吧呀哈呢](?=$))+$/;

function titleIn(text: string): string {
  return text
    .replace(REQUEST, ' ')
    .replace(LEAD, '')
    .replace(TAIL, '')
    .replace(/(?<=[一-龥])\s+(?=[一-龥])/g, '')
    .replace(/\s+/g, ' ')
    .trim();
}

function reminderOf({ said, sums, now }: Line): ParsedReminder {
  const { at, isGuessed, rest } = readWhen(said, now);
  const [sum] = sums;
  const task = sum ? without(rest, sum) : rest;
  return {
    action: 'create',
    title: titleIn(task.replace(FOR_PARTNER, '')),
    amount: sum?.amount ?? null,
    remind_at: at,
    time_guessed: isGuessed,
    due_at: null,
    for_partner: FOR_PARTNER.test(task),
    target_hint: null,
    detail: '',
    one_shot: !said.includes('每'),
  };
}

const answer = (reminder: ParsedReminder): Answer => ({ intent: 'reminder', reminder });

/** What somebody asks to be reminded of. */
export const remind: Reader = (line) => (ASKED.test(line.said) ? answer(reminderOf(line)) : null);

/** What is to be done some day, or an errand without one. */
export const plan: Reader = (line) => {
  const { said, sums, now, today } = line;
  // 交电费200 has been paid, unless it says that it is still to come.
  if (isQuestion(said) || NO_PLAN.test(said) || (sums.length > 0 && !isAhead(line))) return null;
  const { at, isGuessed, rest } = readWhen(said, now);
  if (at && at.slice(0, 10) < today) return null;
  const isPlan =
    (at && !isGuessed) ||
    // 下周去体检 leaves the day open.
    (findPeriod(said, today, 'future') && (TO_DO.test(rest) || /\d号/.test(said))) ||
    (said.length <= LONGEST_ERRAND && ERRAND.test(titleIn(said)));
  const reminder = isPlan && reminderOf(line);
  return reminder && (reminder.title?.length ?? 0) > 1 ? answer(reminder) : null;
};

/** Whether a sentence speaks of a day to come: 明天, or 1月1号 when the last one is long past. */
function isAhead({ said, today }: Line): boolean {
  const next = findPeriod(said, today, 'future');
  const last = findPeriod(said, today, 'past');
  if (!next || !last || next.from <= today || next.from !== next.to) return false;
  if (/每个?[月周年]/.test(said)) return true;
  return last.from >= today || daysBetween(today, next.from) < daysBetween(last.from, today);
}
