import { asWritten, simplified } from '../../../src/understand/traditional.ts';
import { readWhen } from '../days/when.ts';
import type { Reader } from '../line.ts';
import { anyOf, englishPersonPattern, personPattern } from '../words/people.ts';

const LEAD = '^(?:你|请|麻烦你?|帮我|替我|帮忙|回头|[等待]会儿?|顺便|记得)*';
/** 跟老婆说一声, 给老婆留句话 */
const TO_SAY =
  '(?:(?:(?:[说讲]|道(?!个?歉))(?:一?声|一[下个]|个|下(?![雨雪班午周个次车楼去来]))?(?!好了)|(?:[发留带捎传写]一?[句个条]?(?:话|言|信|消息|短信|条)?儿?))说?|(?=道个?歉))';
/** 转告一下老婆, 把这话带给老婆 */
const TELLING = '(?:告诉|转告|转达|通知|话[俾畀]|把[这那]句?话[带传转]达?)(?:一[下声])?给?';
const MESSAGE = '[:：，,\\s]*(?<message>.*)$';

/** could you please let my wife know that */
const TELL =
  "^(?:(?!don'?t|never|not)[a-z]+[,!]? )??" +
  '(?:(?:can|could|would|will) you |please |kindly |just |an? )*' +
  '(?:message|text|ping|tell|ask|let|inform|notify|remind|say|whisper|mention|write|relay|note|get(?= word)|(?:send|give|drop|leave|pass)(?: it| this)?(?: on| along)?)' +
  '(?: word| (?:an? )?(?:message|note|line|text))?(?: on)?(?: to| for)? ';
const THAT =
  '(?: in the family| at home)?(?: know| this| (?:an? )?(?:message|note|line|text))?(?:[:,]| that| to| saying)* ';

/** Asked for once more behind the message. */
const PLEASE =
  /[，,.]\s*(?:帮我|替我|你)?(?:(?:传达|转告|告诉|说)(?:一[下声]|[他她]|给[他她])*|pass (?:it|this) (?:on|along)|(?:just |please )?(?:tell|let) (?:him|her|them)(?: know)?)(?: please| for me)?[.!。！]*$/i;

const PRONOUN = /^(?:[他她]们?|him|her|them)$/i;

/** The forms that a message has, with whom it is for and what it says. */
function formsFor(people: readonly string[]): RegExp[] {
  const who = personPattern(people);
  const anybody = englishPersonPattern(people);
  return [
    // 跟老婆说 · 告诉安娜 · 留句话给老婆 · 让老公
    `${LEAD}[跟和对给同向]${who}${TO_SAY}${MESSAGE}`,
    `${LEAD}${TELLING}${who}(?:一?声|知)?${MESSAGE}`,
    `${LEAD}[发留带捎传]一?[句个条]?(?:话|言|信|消息|短信)?儿?给${who}${MESSAGE}`,
    `${LEAD}[让叫喊催问]{1,2}(?:一?[下声])?${who}(?:知道(?:一下)?)?${MESSAGE}`,
    // 替我谢谢大姨 · 老婆那边你说一声 · 儿子要是问，就说
    `^[替帮代]我(?<message>(?:谢谢?|祝|恭喜|问候)${who}.*)$`,
    `^${who}那[边里儿](?:你|帮我|替我)*(?:${TO_SAY}|告诉|通知)(?:一[下声])?${MESSAGE}`,
    `^(?:要是|如果|万一)?${who}[^。]{0,8}就说${MESSAGE}`,
    // say hi to Sam · tell my wife that · Sam should know
    `^(?:please )?say (?<message>.+) to ${anybody}(?: (?:from|for) (?:me|us))?[.!]*$`,
    `${TELL}${anybody}${THAT}(?<message>.+)$`,
    `^${anybody} (?:should|must|needs to|has to) know(?: that)? (?<message>.+)$`,
    // 粥在锅里，跟老婆说一声 · dinner's ready, tell the kids
    `^(?<message>.+?)[，,。；\\s](?:帮我|你|记得)*(?:[跟和对给]|${TELLING})${who}(?:${TO_SAY}|一[下声])?[。！]*$`,
    `^(?<message>.+)[,.;] ?(?:can you |please |pls )?(?:tell|let|inform) ${anybody}(?: know)?(?: please| pls)?[.!]*$`,
    `(?:[跟和对给]${who}${TO_SAY}|${TELLING}(?<them>[他她]们?))${MESSAGE}`,
    // Somebody whom nobody here knows by name.
    `${LEAD}(?:${TELLING}|[跟和对给问喊催])(?<to>[一-龥]{1,4}?)(?:${TO_SAY}|[:：，,\\s])${MESSAGE}`,
  ].map((form) => new RegExp(form, 'is'));
}

/** Whom a message for him or her is for, where somebody was named before: 女儿要是问，就跟她说在医院. */
function meantBy(pronoun: string, line: string, people: readonly string[]): string {
  const before = line.slice(0, line.lastIndexOf(pronoun));
  const named = new RegExp(`^(?:要是|如果|等)?${personPattern(people)}`).exec(before)?.groups?.to;
  const inEnglish =
    /\b(?:my|our) ([a-z]+)|\b(?:when|if|once|see) (?!(?:you|we|i|the|my|our)\b)([a-z]+)/i.exec(
      before,
    );
  return named ?? inEnglish?.[1] ?? inEnglish?.[2] ?? pronoun;
}

/** A message for somebody in the family, with the message alone: 跟老婆说晚上不回来吃饭. */
export const passOn: Reader = ({ text, said, people, now }) => {
  const forms = formsFor(people);
  // In the words of the user where they are known: 三十块 must not reach the partner as 30.
  for (const line of [text.trim(), simplified(text.trim()), said]) {
    for (const form of forms) {
      const { to, them, message = '' } = form.exec(line)?.groups ?? {};
      const who = to ?? them;
      // 让老公明天五点接孩子 is for a reminder.
      if (!who || (/^[让叫]/.test(line) && readWhen(message, now).at)) continue;
      const words = asWritten(message.replace(PLEASE, ''), text);
      const to_hint = PRONOUN.test(who) ? meantBy(who, line, people) : who;
      return { intent: 'relay', relay: { text: words.trim(), to_hint } };
    }
  }
  return null;
};

/** 转告老婆明天记得交水费 is for her, whatever else it sounds like. */
export const passOnAsSaid: Reader = (line) =>
  /^(?:请|麻烦你?|帮我|替我)*转[告达]/.test(line.text.trim()) ? passOn(line) : null;

/** What asks for something at once. In Chinese people also begin what they paid for with a name and a blank. */
const REQUEST =
  "[，,\\s]+(?=(?:(?:can|could|would|will) you|please|pls|don'?t forget|remember to)\\b)|" +
  '[，,]\\s*(?=记得|别忘|麻烦你|你?能不能)';

/** Whoever is at home is asked to do something: 谁去拿一下快递, somebody please call the landlord. */
const WHOEVER =
  /^(?:家里|你们)?(?:谁|哪[个位]|有没有人|来个人)(?:现在|今天|明天|今晚|待会儿?|等下)?(?:有空|方便|顺路|在家|帮忙?|能不?能?|可以|去|来)(?!过|年|了|懂|知道)(?!.*(?:多少|告诉|[花付]了|什么|怎么))|^(?:(?:hey|ok|can|could|would|will),? )?(?:someone|somebody|anyone|anybody|one of you|whoever(?:'s| is))(?: here| at home| in)?,? (?!(?:remind|at|in|from|on|with|could|left|took|ate|broke|forgot|\w+ed|is|was|has|had|who|else|told|said|gave|paid|sent|just|bought|owes?|stole)\b)/i;
export const askWhoever: Reader = ({ text, sums, people }) =>
  WHOEVER.test(text.trim()) && sums.length === 0 && people.length !== 1
    ? { intent: 'relay', relay: { text: text.trim(), to_hint: null } }
    : null;

/** Somebody of the family is asked by name, as if they were here: Tom, can you take out the trash. */
export const callByName: Reader = ({ text, people }) => {
  if (people.length === 0) return null;
  const called = `^(?:(?:hey|hi|ok),? )?(?<to>${anyOf(people)})(?:${REQUEST})(?<message>.+)$`;
  const { to, message } = new RegExp(called, 'is').exec(text.trim())?.groups ?? {};
  return to && message ? { intent: 'relay', relay: { text: message, to_hint: to } } : null;
};
