import type { Reader } from './line.ts';
import { personPattern } from './people.ts';
import { readWhen } from './when.ts';

const LEAD = '^(?:帮我|请|麻烦你?|替我|发消息)?';
const TO_SAY = '(?:说(?:一?[声下])?(?!好了)|讲一?声?|(?:[留带捎传]一?[句个]?[话言信]儿?))(?:说)?';

/** A message for somebody in the family, with the message alone: 跟老婆说晚上不回来吃饭. */
export const passOn: Reader = ({ text, said, people, now }) => {
  const who = personPattern(people);
  const forms = [
    `${LEAD}[跟和对给]${who}${TO_SAY}[:：，,\\s]*(.*)$`,
    `${LEAD}(?:告诉|转告|通知)${who}[:：，,\\s]*(.+)$`,
    `${LEAD}[留带捎传]一?[句个]?[话言信]儿?给${who}[:：，,\\s]*(.*)$`,
    `${LEAD}[让叫喊催问]{1,2}(?:一下)?${who}(.{2,})$`,
    `^(?:can you |could you |please )?(?:message|text|tell|ask|let|say to|remind) ${who}(?: know)?(?: that| to)? (.+)$`,
    `[跟和对给]${who}(?:带|捎|留|传|发|讲|说)(?:一?[个句条声下])?(?:话|信|消息|言)?(?:说|儿)?[:：，,\\s]*(.*)$`,
    // Somebody whom nobody here knows by name.
    `${LEAD}(?:告诉|转告|通知|[跟和对给问喊催])([一-龥]{1,4}?)(?:说|讲一?声?|[:：，,\\s])(.+)$`,
    '^(?:message|text|tell|ask|let|inform) ([a-z]+)(?: know)?(?: that| to)? (.+)$',
  ].map((form) => new RegExp(form, 's'));
  // In the words of the user where they are Chinese: 三十块 must not reach the partner as 30.
  for (const line of [text.trim(), said]) {
    for (const form of forms) {
      const [, to, message = ''] = form.exec(line) ?? [];
      // 让老公明天五点接孩子 is for a reminder.
      if (!to || (form === forms[3] && /^[让叫]/.test(line) && readWhen(message, now).at)) continue;
      return { intent: 'relay', relay: { text: message.trim(), to_hint: to } };
    }
  }
  return null;
};
