import { CN_DIGITS } from '../../../src/understand/chineseNumbers.ts';
import { inOwnWords } from '../wording/ownWords.ts';
import { subjectFinder } from './namedThings.ts';

/** What becomes of a reminder. */
export type Change = 'done' | 'cancel' | 'reschedule';

/** Tells for what a reminder is, by what else is said of it and of what becomes of it. */
const reminderIn = subjectFinder([
  // 别再提醒我 · 不用叫我 · 把闹钟
  '(?:别|不[用要必使]|唔[使用]|没有?)?再?(?:提醒|叫醒?|喊|催|提)(?:一[下遍声])?(?:我们?|咱们?)(?:一[下遍声])?',
  '(?:别|不[用要必]|怎么还在)再?(?=\\s|$)|提醒|闹[钟铃]|日程|安排|备忘|待办|(?:预约|的?计划)(?=\\s|$|取消|改)',
  // 取消 · 划掉 · 不去了 · 没空
  '取消|撤销|作废|结束|标[成记]为?|打个?[勾钩]|[划删去关勾消拿撤][掉了除销]|算了|黄了|泡汤|改天|停(?:一[停下])?(?=$|\\s|了|办)',
  '不[用要去开做办约来弄上]|不[打学看买吃穿练](?=了)|(?<=^|我|\\s)不[一-龥](?=[一-龥]{2,}了)|[来去做办赶]不[了上]|没(?:空|时间)',
  // 都已经办完了
  '所有|全部|(?:都|刚刚?)?已经?|搞定|完[成事]儿?|[办做弄还打清写订]?[完好妥成清]了|[过掉]?[了啦咯喽](?=$|\\s|[吧啊哦唉])',
  // 推迟到 · 往后挪两天 · 改时间 · 原定
  '(?:[改推延挪换调押顺缓晚][约迟后期天延]?)+(?:[到成为至在去做]|一[下点]|(?=\\s|$|[\\d半一两三几]))|提[前早]|往[后前]|变成|[改换]了?(?:时间|期)|晚点|再说|从(?=\\s|$)',
  `(?:\\d+|[半${CN_DIGITS}十]+)个?半?(?:小时|分钟|天|周)|原[来定]约?的?|以后|(?:[那这]个?(?:月|周末?)|每[天周月])的?`,
  // 那件事 · 的时间
  '约[到在](?=\\s|$)|[设定建]的',
  '[那这嗰][个件条笔](?:事儿?情?|约(?=$|\\s))?|[那这]事儿?|的事儿?情?|(?:的|同一?个?)?(?:时间|日子)(?=$|\\s|从|改)|上面|^一[下遍声]',
  '(?<=^|[我了\\s])刚?[把将]|刚[刚才]?|现在|可以|更新|谢谢|我们?(?![妈爸家哥姐弟妹])|咱们?(?!家)|帮我|给我|能不能|先|都|[说等的要也就还](?=$|\\s)|[吧啊哦呀哈唉]+$',
  `\\b(?:${[
    "cancel(?:l?ed)?|delete|remove|drop|scrap(?:ped)?|skip|stop|kill|wipe|undo|unsubscribe|call(?:ed)? off|get rid of|forget|never|bother|need(?:s|ing)?|wants?|any ?more|any ?longer|after all|let'?s|going|coming|happening",
    'mark(?:ed)?|tick(?:ed)?|cross(?:ed)?|clear|close|finished|completed?|sorted|finally|yep|yeah|yes|thank|ok|all|everything|things?|got|gets?|doing|turn',
    'mov(?:e|ed)|push(?:ed)?|shift(?= (?:the|my|our|it|that)\\b)|postpone|rescheduled?|delay|bump|snooze|prepone|hold|bring|brought|put|switch|make|changed|slipped|forward|back|off|out|later|earlier|another|same time|than',
    '(?:change|bin|lose)(?= (?:the|my|that|it)\\b)|list|calendar|take|said|ask|remind(?:ers?|ing|ed)?|alarm|alert|one|him|her(?= *(?:$|remind|alarm))',
  ].join('|')})\\b|'s\\b(?= (?:been|gone|off|out|now|done|sorted)\\b)`,
]);

/** 医生说不用复查了 has two of them. */
const CLAUSES =
  /[，,。；;:：!！?？✅~→]+|(?<!来|[跟和给对][一-龥]{1,3})说(?![过好一了]|$)|\.(?:\s|$)|\b(?:so|but|because)\s/i;
const EDGE =
  '(?:[\\s"“”]|\\b(?:the|my|our|your|an?|to|for|with|of|about|at|on|in|by|from|until|till|as|and)\\b)+';
const EDGES = new RegExp(`^(?:\\w+ (?:of )?(?:the|my|our|his|her)(?: |$)|${EDGE})|${EDGE}$`, 'gi');
/** A reminder that is called by what it is for: 接站提醒取消, 不用提醒我开会, the reminder about the gym. */
const CALLED =
  /^(?<before>.*?)(?:(?:提醒|[叫催喊提](?=我))(?:一[下声])?(?:我们?(?<behind>.*))?|闹[钟铃]|日程|(?<=[一-龥])那[条件]|\b(?:remind(?:ers?|ing)?|alarm|alert)\b(?: (?:me|us))?(?: (?:to|for|about|of)\b(?<about>.*))?)/i;

/** 六点半的闹钟, the 6am alarm */
const CALLED_BY_TIME = /\s{2}的?闹[钟铃]|\s{2}alarm\b(?! (?:to|for|about|of))/i;

/** What stands behind it is the new time: 班会挪到第三节课. */
const MOVED_TO = /(?:[改推延挪换调押放]|提前)[^，,。]{0,3}[到成至在去]/;

/** What calls off a plan, as opposed to what says why: the vet's ill so cancel the jab. */
const CALLED_OFF =
  /取消|[删划]掉|算了|黄了|泡汤|停[了一掉]|不[要去用来上开做办约搞打学看买][^，]{0,3}了|\b(?:cancel|delete|remove|drop|scrap|skip|kill|forget)\b/i;

/** What was done with it: 快递拿回来了, 花浇好了. */
const DEED =
  /(?<=[一-龥])(?<!不)[拿取收交缴转还办做寄洗修接送领约打买倒浇喂换看吃喝续放写拆带扔丢铲刷拖扫擦叠晾晒剪贴装退熨](?:回来|[出过下上]去|上)?(?:[好完过掉]?[了啦咯喽喇](?!解)|[好完过掉]$)|\b(?:been (?:\w+ and )?\w+|(?:is|are|was|were) (?:\w+ and )?\w+(?:ed|id|nt|ne|ught))\b/g;

/** The plain name of a task: 开会 for 开完会, 打电话 for 打过电话. */
const plainName = (said: string) =>
  said
    .replace(/(?<=[开打吃做看写交洗浇喂签])[完过](?=[一-龥])/, '')
    .replace(/^的|^去(?=..)|(?<=..)的$/g, '')
    .replace(/'s$/, '')
    .replace(/^\w+(?: (?:up|out|off|back|in))? (?:the|my|our|his|her) /i, '');

/** Of the stretches between words that tell nothing, the one that names a thing, or the longest. */
const subjectIn = (clause: string) =>
  (reminderIn(clause.replace(DEED, ' ')) ?? '').replace(EDGES, '');

/**
 * Which reminder somebody speaks of, of a text and the same without its times: one that is called so, or
 * what is called off, or what has got another time, as in 下雨了，爬山改周日.
 */
export function reminderMeant(
  change: Change,
  said: string,
  rest: string,
  sentence: string,
): string | null {
  const clauses = rest.split(CLAUSES).map((clause) => inOwnWords(clause, sentence));
  if (clauses.some((clause) => CALLED_BY_TIME.test(clause))) return null;
  const called = clauses.flatMap((clause) => {
    const { before = '', behind = '', about = '' } = CALLED.exec(clause)?.groups ?? {};
    return [behind, before, about].map(subjectIn);
  });
  const [whole, open] = [said.split(CLAUSES), rest.split(CLAUSES)];
  const changed = clauses
    .filter((clause, i) => (change === 'cancel' ? CALLED_OFF.test(clause) : open[i] !== whole[i]))
    .map((clause) => subjectIn(clause.split(MOVED_TO)[0] ?? '') || subjectIn(clause))
    .toReversed();
  const subject =
    [...called, ...changed].find((name) => name.length > 1) ??
    clauses.map(subjectIn).find((name) => name && !/^[再又也]$/.test(name));
  return (subject && plainName(subject)) || null;
}
