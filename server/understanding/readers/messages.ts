import { readWhen } from '../days/when.ts';
import type { Reader } from '../line.ts';
import { asWritten, simplified } from '../wording/traditional.ts';
import { englishPersonPattern, personPattern } from './people.ts';

const LEAD = '^(?:你|请|麻烦你?|帮我|替我|帮忙)*';
const TO_SAY =
  '(?:[说讲道](?:一?声|一[下个]|个|下(?![雨雪班午周个次车楼去来]))?(?!好了)|(?:[发留带捎传写]一?[句个条]?(?:话|言|信|消息|短信)?儿?))说?';
const END = '[:：，,\\s]*';

const TELL =
  "^(?:(?!don'?t|never|not)[a-z]+[,!]? )??" +
  '(?:(?:can|could|would|will) you |please |kindly |just |an? )*' +
  '(?:message|text|ping|tell|ask|let|inform|notify|remind|say|write|relay|note|(?:send|give|drop|leave|pass)(?: it| this)?(?: on| along)?)' +
  '(?: word| (?:an? )?(?:message|note|line|text))?(?: on)?(?: to| for)? ';
const THAT =
  '(?: in the family| at home)?(?: know| this| (?:an? )?(?:message|note|line|text))?(?:[:,]| that| to| saying)* ';

/** Asked for once more behind the message. */
const PLEASE =
  /[，,.]\s*(?:帮我|替我|你)?(?:(?:传达|转告|告诉|说)(?:一[下声]|[他她]|给[他她])*|pass (?:it|this) (?:on|along)|(?:just |please )?(?:tell|let) (?:him|her|them)(?: know)?)(?: please| for me)?[.!。！]*$/i;

/** A message for somebody in the family, with the message alone: 跟老婆说晚上不回来吃饭. */
export const passOn: Reader = ({ text, said, people, now }) => {
  const who = personPattern(people);
  const anybody = englishPersonPattern(people);
  const forms = [
    `${LEAD}[跟和对给同向]${who}${TO_SAY}${END}(.*)$`,
    `${LEAD}(?:告诉|转告|转达|通知|话[俾畀])给?${who}(?:一?声|知)?${END}(.+)$`,
    `${LEAD}[发留带捎传]一?[句个条]?(?:话|言|信|消息|短信)?儿?给${who}${END}(.*)$`,
    `${LEAD}[让叫喊催问]{1,2}(?:一?[下声])?${who}(?:知道(?:一下)?)?(.{2,})$`,
    `^${who}那[边里儿](?:你|帮我|替我)*(?:${TO_SAY}|告诉|通知)(?:一[下声])?${END}(.+)$`,
    `${TELL}${anybody}${THAT}(.+)$`,
    `^${anybody} (?:should|must|needs to|has to) know(?: that)? (.+)$`,
    `[跟和对给]${who}${TO_SAY}${END}(.*)$`,
    // Somebody whom nobody here knows by name.
    `${LEAD}(?:告诉|转告|通知|[跟和对给问喊催])([一-龥]{1,4}?)(?:${TO_SAY}|[:：，,\\s])${END}(.+)$`,
  ].map((form) => new RegExp(form, 'is'));
  // In the words of the user where they are known: 三十块 must not reach the partner as 30.
  for (const line of [text.trim(), simplified(text.trim()), said]) {
    for (const form of forms) {
      const [, to, message = ''] = form.exec(line) ?? [];
      // 让老公明天五点接孩子 is for a reminder.
      if (!to || (form === forms[3] && /^[让叫]/.test(line) && readWhen(message, now).at)) continue;
      const words = asWritten(message.replace(PLEASE, ''), text);
      return { intent: 'relay', relay: { text: words.trim(), to_hint: to } };
    }
  }
  return null;
};
