import type { Answer, Line, Reader } from './line.ts';
import { isQuestion } from './line.ts';
import { findPeriod } from './periods.ts';
import { ASKED } from './reminders.ts';
import { readWhen } from './when.ts';

/** What is left of each form between its words is the reminder that is meant. */
const DONE: readonly RegExp[] = [
  // 快递拿了, 体检做完了
  /^把?(.{1,12}?)(?:那?件?事)?我?(?:都?已经|都|刚)?(?:[拿取收交缴转还办做寄洗修接送领约打买倒浇喂换]|[办做弄搞开上打看吃]?完|[办做弄搞充修洗订买约]好)(?:回来|[出过]去|走|[完好过到])?了$/,
  /^(.{1,8}?)(?:都?已经|都|刚)?[看吃打考]过了$/,
  // 开完会了, 给妈妈打过电话了
  /^(.{0,8}?)(?:[办做开上打看接送写交洗]完|(?<=[打去看问查])过)(.{1,12}?)了$/,
];
/** 吃药的提醒完成了 */
const REMINDER_DONE = [/^(.+?)的?(?:提醒|闹钟)(?:已经|都)?(?:完成|[办做弄][完好])了$/];
const CALLED_OFF: readonly RegExp[] = [
  /^把?(?:取消|删掉|删除|划掉|撤销|去掉)了?(.+)$/,
  /^(?:不用|别|不要)再?提醒(?:我们?)?(.+?)了?$/,
  /^(.*?)不[用去]再?去?(.{2,}?)了$/,
  /^把?(.+?)(?:不[开去用办做约]去?了?|取消了?|[关删]了|删掉|划掉)[吧啊]?$/,
];
/** 26号之前把社保交了 */
const STILL_TO_DO = /(?:前|[明后]天|下个?[周月].?|周末|要|得|去)把/;
const MOVED =
  /^把?(.*?)(?:的?时间)?(?:改|推迟|提前|挪|延期?|推|换|调)(?:一下)?(?:时间)?(?:[到成至在]|(?=[今明后周下]))(.+)$/;
const PUT_OFF = /^把?(.+?)(?:往后[推挪]|推迟|延后|缓一?缓|晚点再)/;

const LEAD = /^(?:我们?)?(?:已经|刚)?/;
const NOT_A_TITLE = /的?(?:提醒|闹钟|安排|日程|那?[件条]事?)?了?$|^[\s，,的]+|[\s，,的]+$/g;

/** A word about a reminder that is there already: it is done, called off or moved. */
export const changeReminder: Reader = (line) => {
  if (line.sums.length > 0 || isQuestion(line.said)) return null;
  const said = line.said.replace(LEAD, '');
  const [, moved, to] = MOVED.exec(said) ?? [];
  if (moved !== undefined && to && readWhen(to, line.now).at) {
    // 明天的会改到下午4点: still tomorrow.
    const namesDay = findPeriod(to, line.today, 'future');
    return answer('reschedule', moved, line, namesDay ? to : moved + to);
  }
  const putOff = PUT_OFF.exec(said)?.[1];
  if (putOff) return answer('reschedule', putOff, line, '');
  const calledOff = targetIn(said, CALLED_OFF);
  if (calledOff) return answer('cancel', calledOff, line);
  // 周五前提醒我把报销单交了 asks for a new one.
  if (STILL_TO_DO.test(said)) return null;
  const done = targetIn(said, ASKED.test(said) ? REMINDER_DONE : DONE);
  return done ? answer('done', done, line) : null;
};

function targetIn(said: string, forms: readonly RegExp[]): string | null {
  const form = forms.find((each) => each.test(said));
  return form?.exec(said)?.slice(1).join('') ?? null;
}

/** The time tells which reminder is meant, or for a moved one when it is to come. */
function answer(
  action: 'done' | 'cancel' | 'reschedule',
  target: string,
  { now }: Line,
  time = target,
): Answer {
  const { at, isGuessed } = readWhen(time, now);
  const hint = readWhen(target, now).rest.replace(NOT_A_TITLE, '').replace(/\s+/g, ' ').trim();
  return {
    intent: 'reminder',
    reminder: {
      action,
      remind_at: at,
      time_guessed: isGuessed,
      target_hint: hint || null,
    },
  };
}
