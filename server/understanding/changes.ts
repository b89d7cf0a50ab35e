import type { ParsedReminder } from '../../src/understand/intent.ts';
import { withoutTimes } from './entries.ts';
import type { Answer, Reader } from './line.ts';
import { findPeriod } from './periods.ts';
import { sumsIn } from './sums.ts';
import { readWhen } from './when.ts';

/** Reminders that are there already: done, called off, or moved. */

const DONE: readonly RegExp[] = [
  /^(?:我们?)?(?:已经|刚)?把?(.{1,12}?)(?:那?件?事)?我?(?:都?已经|都|刚)?(?:[拿取交缴还办做寄洗修接送领约打买]|[办做弄搞开上打看吃]?完|[办做弄搞]好)(?:回来|完|好|过|到)?了$/,
  /^(?:我|我们)?(?:已经|刚)?[办做开上打看接送写交洗]完(.{1,12}?)了$/,
  /^(?:我|我们)?(?:已经|刚)?(.{0,8}[打去看问查])过(.{1,8}?)了$/,
];
const CALLED_OFF: readonly RegExp[] = [
  /^(?:把)?(?:取消|删掉|删除|划掉|撤销|去掉)(?:了)?(.*)$/,
  /^(?:不用|别|不要)(?:再)?提醒(?:我们?)?(.*?)了?$/,
  /^(.*?)不[用去]再?去?(.+?)了$/,
  /^(?:把)?(.+?)(?:不[开去用办做约](?:去|了)?了?|取消了?|[关删]了|删掉|划掉)[吧啊]?$/,
];
const MOVED =
  /^(?:把)?(.*?)(?:的?时间)?(?:改|推迟|提前|挪|延期?|推|换|调)(?:一下)?(?:时间)?[到成至在](.+)$/;
const PUT_OFF = /^(?:把)?(.+?)(?:往后推|推迟|延后|往后挪|缓一?缓|晚点再)/;

const NOT_A_TITLE = /的?(?:提醒|闹钟|安排|日程|那?[件条]事?)?了?$|^[\s，,的]+|[\s，,的]+$/g;
const titleIn = (text: string) => text.replace(NOT_A_TITLE, '').replace(/\s+/g, ' ').trim() || null;

const change = (
  action: 'done' | 'cancel' | 'reschedule',
  target: string,
  now: string,
  moved?: string,
): Answer => {
  const was = readWhen(target, now);
  // 明天的会改到下午4点: still tomorrow.
  const movesDay = moved && findPeriod(moved, now.slice(0, 10), 'future');
  const at = moved === undefined ? was : readWhen(movesDay ? moved : target + moved, now);
  const reminder: ParsedReminder = {
    action,
    title: null,
    remind_at: at.at,
    time_guessed: at.isGuessed,
    target_hint: titleIn(was.rest),
  };
  return { intent: 'reminder', reminder };
};

export const changeReminder: Reader = ({ said, now, today }) => {
  if (sumsIn(withoutTimes(said, today)).length > 0 || /[?？吗]|怎么/.test(said)) return null;
  const [, target = '', moved = ''] = MOVED.exec(said) ?? [];
  if (moved && readWhen(moved, now).at) return change('reschedule', target, now, moved);
  const putOff = PUT_OFF.exec(said)?.[1];
  if (putOff) return change('reschedule', putOff, now, '');
  for (const form of CALLED_OFF) {
    const calledOff = form.exec(said)?.slice(1).join('');
    if (calledOff) return change('cancel', calledOff, now);
  }
  for (const form of DONE) {
    const done = form.exec(said)?.slice(1).join('');
    if (done) return change('done', done, now);
  }
  return null;
};
