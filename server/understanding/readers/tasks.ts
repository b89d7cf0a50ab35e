import { asWritten, isChinese } from '../../../src/understand/traditional.ts';
import { inOwnWords } from '../wording/ownWords.ts';

const ME = '(?:我们?|俺|咱们?)(?![妈爸家老])';
/** 到时候你记得, 麻烦 */
const KINDLY =
  '(?:到(?:时候?|点儿?|日子)|届时|提前)?(?:[你可再先要得各\\s]|一定|务必|千万|记得|别忘了?|[帮给替]我|麻烦|请)*';
const ONCE = '(?:一?[下声]|哈)?';
const ONCE_BEHIND = '(?:一[下声遍次]|[下声哈](?=$|\\s))?';
/** Words with which somebody asks to be reminded, and that say nothing of what is to be done. */
const ASKING = [
  // 每天提醒我一下 · 记得叫我 · 给我吱一声
  `${KINDLY}(?:定[时期]|[年月天每]{2}|每次)?(?:提醒|提个醒儿?)${ONCE}(?:${ME})?${ONCE_BEHIND}`,
  `${KINDLY}(?:[叫喊催闹提]|告诉|通知|知会|跟)${ONCE}${ME}[说讲]?${ONCE_BEHIND}`,
  `${KINDLY}(?:吱|说(?=一声))${ONCE_BEHIND}`,
  // 帮我定个闹钟 · 加个日程
  '(?:[帮给替]我)?(?:新[建加]|[设定订加建弄记来整]|set)(?:置|立|上)?一?[个条]?\\s*的?(?:循环的?)?(?:提醒|闹[钟铃]|倒?计时器?|日程|待办|备忘)(?:叫|[:：])?|设个循环的?|^(?:提醒|待办|备忘|闹[钟铃])(?:[:：]|\\s{2})',
  // 千万别忘了 · 帮我记着
  '(?:千万|可|我怕|莫|别|不要|甭|唔好?)+(?:[让叫给]我)?给?(?:搞?忘[了记喽咯]*|漏了?|记得)[要去]?|记得[要去]?|我?怕忘了?',
  '你?[帮给替]我(?!们?(?:[妈爸家老哥姐弟妹奶爷外姥公婆儿女舅姑叔姨朋同]))(?:[盯记排](?:[着住上]|一?[点笔下])*|设定?)?(?:到日程里)?[喽了]*|记着点?|^你?记[一个]?(?:下|事儿?)|[，,\\s]*记一?下$|^记上$|麻烦你?|请你?(?=帮)|谢谢你?',
  '闹[钟铃][定设调][在到个]?(?=$|\\s)|就[行好](?:了|吧)?(?=$|\\s)|大概|大约|差不多|左右|预计|时间(?=\\s*$)',
];
const TO = '(?: (?:these(?=:)|both|to|about|that|of|for|in|it|on|again|then|me|us|2))*';
const ASKING_IN_ENGLISH = [
  'hey|hi|oi|okay|(?:i (?:need|want) )?to be reminded(?: of| about| to)?|dear|mate|please|pls|kindly|thanks|thank you|(?:can|could|would|will) (?:you|u)(?: mind| maybe)?',
  // "Remind me to remind the lads" is asked for but once.
  `(?:(?:so|and|also|keep) )*(?:(?<!\\bto )remind(?:ing)?|remind(?= (?:me|us)\\b)|remember)${TO}`,
  `(?:ping|nudge|poke|buzz|warn|tell|alert|notify|ring|bug|shout at|let) (?:me|us)(?: know)?${TO}`,
  `(?:(?:(?:i'?ll|i) )?(?:need|want|set|put|add|create|make|stick|new|could i have)(?: (?:me|up|in|an?|my|the))*\\s+)?(?:reminder|(?<!(?:smoke|fire|car|burglar) )alarm|timer)${TO}`,
  `(?:give|send|drop) (?:(?:me|us|him|her|an?) )+(?:reminder|nudge|shout|ping|buzz|heads[- ]up)${TO}`,
  "(?:i )?(?:do not|don'?t|dun|must not|never)(?: let me)? (?:forget|miss)(?: (?:it|about|to|that|ah|i))*",
  '(?:put|set|jot|note|flag|write|make)(?: (?:it|that|this|something|a note))?(?: (?:in|up|down|for|that|to))+|flag it',
  "make sure i(?:'m up)?",
].map((words) => `\\b(?:${words})\\b`);
const REQUEST = new RegExp(
  [...ASKING, ...ASKING_IN_ENGLISH, '^(?:record|note|log|add)(?: this)?\\s*[—–:,-]+'].join('|'),
  'gi',
);

const LEAD = new RegExp(
  [
    '^(?:[\\s，,。、:：的是就]|到(?!期|家)|在(?!家)|我们?(?![妈爸家])|咱们?(?![妈爸家])|还?[要得]|打算|准备(?=[去把给])|需要|[等待过一]一?会儿?|晚点儿?|过[两几]天|改天|回头|有空|去(?=[拿取接买交看体开参办送打做寄领换修配])',
    "(?:i|we)(?:'ve| have| am|'m)?(?: got| need| have| want| must| supposed)+(?: to)?\\b|so (?:that )?(?:i|we) (?:can |could )?|(?:then|to|about|for|gotta|got|is|are|that)\\b)+",
  ].join('|'),
  'i',
);
/** What is left in front of a time or a sum when it is taken out. */
const DANGLING =
  /(?:\s*\b(?:on|at|by|before|b4|after|for|from|in|until|till?|around|about|of|this|coming|next|the|and|so|is|it'?s|due)\b)+(?=\s{2})|(?:\s*\bit'?s)?\s*[$£€¥](?=\s|$)/gi;
const TAIL =
  /(?:[\s，,。、!！~.:]|[啊哦吧呀哈呢嘛噢啦]$|(?<!不)是(?=\s*$)|(?<!\bone? )\b(?:mornings|afternoons|evenings|nights)$|\b(?:ok|leh|lah|hor|po|ah|yeah)$)+$/i;
/** 明天 won't be true any more when the reminder comes. */
const RELATIVE_DAY = /大?[今明后]天(?:[早晚]上|[上下中]午)?的?/g;

const tidy = (clause: string) =>
  clause
    .replace(RELATIVE_DAY, '  ')
    .replace(DANGLING, ' ')
    .replace(REQUEST, ' ')
    .replace(LEAD, '')
    .replace(TAIL, '')
    .replace(/(?<=[一-龥])\s+(?=[一-龥])/g, '')
    .replace(/\s+/g, ' ')
    .trim();

/** What is to be done, of a plan whose time has been taken out: its clauses without the request. */
export function taskIn(rest: string, sentence: string): string {
  const clauses = inOwnWords(rest, sentence)
    .split(/[，,。；;!！?？]+|(?<!\b(?:Dr|Mrs?|Ms|St))\.\s/)
    .map(tidy);
  const task = clauses.filter(Boolean).join(isChinese(sentence) ? '，' : ', ');
  return isChinese(sentence) ? asWritten(task, sentence) : task;
}
