import type { ParsedReminder } from '../../src/understand/intent.ts';
import { addDays } from '../values/clock.ts';
import { without } from './found.ts';
import type { Line, Reader } from './line.ts';
import { PARTNER } from './people.ts';
import { readWhenToRemind } from './when.ts';

const FOR_PARTNER = new RegExp(
  `提醒(?:一下)?\\s*(?:我|my )?(?:${PARTNER}|[他她])(?: to)?|^\\s*[让叫](?:我)?(?:${PARTNER})|` +
    `[帮给替]\\s*(?:我)?(?:${PARTNER}|[他她])(?:也)?[定设建加弄]一?[个下]`,
  'i',
);
/** What makes a number in a task a sum: 交停车费 20, but not 三年级2班. */
const PAYING =
  /[交缴付还转充存给买发随包]|[款费钱租贷票]|[元块¥$]|\b(?:pay|rent|bill|fees?|send|give|transfer|owe|cost|premium|dollars?|emi|invoice)\b/i;

/** The words of the request around and within what is to be done. */
const REQUEST = new RegExp(
  [
    '帮我|麻烦你?|请你?(?=提醒|帮)|谢谢你?|到点(?=[叫提])',
    '(?:[定设加建]置?一?[个条]?的?)?提醒(?:一下)?(?:(?:我们?|咱们?)(?![妈爸家老婆]))?(?:一下)?',
    '别.{0,3}忘[了记]?[要去]?|记得[要去]?|[叫喊]我(?=.)|[定设]置?一?个|记着|备忘|[，,\\s]*记一?下$',
    '大概|大约|差不多|左右|预计',
  ].join('|'),
  'g',
);
const LEAD = new RegExp(
  "^(?:[\\s，,。、:：的在到]|[那当]天|to |(?:i |we )?(?:need|have|got|want) to |i'?ve got to |gotta |我们?(?![妈爸家])|咱们?(?![妈爸家])|还?[要得]|打算|准备|需要|之?前(?=.{2})|过[两几]天|改天|回头|有空|" +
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

/** How often a plan comes, as reminders know it; null for one that comes once or on no known day. */
function ruleIn(said: string, at: string | null): string | null {
  if (/每[天日]|天天/.test(said)) return 'daily';
  if (!at) return null;
  if (/每个?周/.test(said)) return `weekly:${new Date(at.slice(0, 10)).getUTCDay()}`;
  // 每月31号 is the 31st wherever there is one, whatever day comes next.
  const [repeats, day = at.slice(8, 10)] = /每个?月(?:的?(\d{1,2})号)?/.exec(said) ?? [];
  return repeats ? `monthly:${Number(day)}` : null;
}

/** 每周三, said on a Wednesday, begins today if its hour is still to come. */
function firstOf(said: string, at: string | null, now: string): string | null {
  if (!at || !/每个?周/.test(said)) return at;
  const weekBefore = addDays(at.slice(0, 10), -7) + at.slice(10);
  return weekBefore > now ? weekBefore : at;
}

function reminderOf({ said, timeless, sums, now }: Line): ParsedReminder {
  const { at: next, isGuessed, rest } = readWhenToRemind(said, now);
  const at = firstOf(said, next, now);
  const sum = PAYING.test(timeless) ? sums[0] : undefined;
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
    recur_rule: ruleIn(said, at),
  };
}

/** What somebody wants to be reminded of, or has to do some day. */
export const remind: Reader = (line) => ({ intent: 'reminder', reminder: reminderOf(line) });
