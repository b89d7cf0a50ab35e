import { CN_DIGITS } from '../../src/understand/chineseNumbers.ts';
import type { Answer, Line, Reader } from './line.ts';
import { findPeriod } from './periods.ts';
import { subjectBetween } from './subjectPiece.ts';
import { readWhen } from './when.ts';

/** What is said about a reminder; the longest stretch between these words is what it is for. */
const AROUND = new RegExp(
  [
    '[，,。、；;:：!！?？✅~]+|(?<=[一-龥])\\s+|\\s+(?=[一-龥])',
    '(?:别|不[用要必]|不|没有?)?再?(?:提醒|叫醒?|喊)(?:一下)?(?:我们?|咱们?)?|闹钟|日程|安排|备忘',
    `(?:\\d+|[半${CN_DIGITS}十]+)个?半?(?:小时|钟头|分钟|天|周)`,
    '[那这][个条件](?:事情?)?|的?事情?(?=$|[\\s，,])|上面',
    '标[成记]为?|打个?[勾钩]|[划删去关]掉|删[了除]|取消|撤销|作废',
    '(?:都|刚刚?)?已经|搞定|完成|[办做弄]?[完好妥成]了|[过掉]?了(?=$|[\\s，,。])',
    '不[用要去开做办约](?=.)|[改推延挪调换](?:迟|后|期|天)?(?:[到成为至]|一下)|提前|推迟|延[后期]|往后|晚点|再说|算了',
    '^[把将]|的(?=提醒|闹钟|事|$)|我们?|咱们?|帮我|给我|[吧啊哦呀哈]$',
    "\\b(?:cancel|delete|remove|drop|scrap|stop|turn|don'?t|do|not?|need|remind(?:ers?|ing)?|me|us|about|the|my|an?|to|already|done|finished|with|it'?s?|that|this|mark(?:ed)?|as|tick(?:ed)?|off|cross(?:ed)?|out|any ?more|move|push|shift|postpone|reschedule|change|back|by|instead|i'?(?:ve|m)?|we'?(?:ve|re)?|have|can|you|please|is|are|has|been|got|was|alarm|forget|going|rather|than|from|for|until|till|on|at|of|list|complete[d]?|just|now|today)\\b",
  ].join('|'),
  'i',
);
/** What was done with it: 快递拿了, 花浇好了. */
const DEED = /(?<=..)(?:[拿取收交缴转还办做寄洗修接送领约打买倒浇喂换看吃喝]|续上|收好|回来)$/;

/** The plain name of a task: 开会 for 开完会, 打电话 for 打过电话. */
const plainName = (said: string) =>
  said
    .replace(/(?<=[一-龥])[完过](?=[一-龥])/, '')
    .replace(/^的|^去(?=..)/, '')
    .replace(/'s$/, '')
    .replace(DEED, '');

/** The time tells which reminder is meant, or for a moved one when it is to come. */
function answer(
  action: 'done' | 'cancel' | 'reschedule',
  target: string,
  { now }: Line,
  time = target,
): Answer {
  const { at, isGuessed } = readWhen(time, now);
  const subject = subjectBetween(readWhen(target, now).rest, AROUND);
  return {
    intent: 'reminder',
    reminder: {
      action,
      remind_at: at,
      time_guessed: isGuessed,
      target_hint: subject && plainName(subject),
    },
  };
}

/** What a reminder asked for has been done. */
export const finish: Reader = (line) => answer('done', line.said, line);

/** A plan that comes to nothing, or a reminder that isn't wanted any more. */
export const callOff: Reader = (line) => answer('cancel', line.said, line);

const MOVED =
  /^(.*?)(?:改约?|推迟|提前|挪|延期?|推|换|调)(?:一下)?(?:时间)?(?:[到成至在]|(?=[今明后周下]))(.+)$/;

/** A reminder or an appointment that gets another time; nothing that is moved to a day gone by. */
export const move: Reader = (line) => {
  const [, target = line.said, to = ''] = MOVED.exec(line.said) ?? [];
  const day = findPeriod(to, line.today, 'future');
  if (day && day.from < line.today) return null;
  // 明天的会改到下午4点: still tomorrow.
  const time = day ? to : target + to;
  return answer('reschedule', target, line, time);
};
