const PAUSE = '[\\s，,、。.!！~～]*';
const POLITE =
  '谢谢你?|多谢|辛苦了?|麻烦你?了?|糯糯|吧|please|pls|thanks|thank you|pemmo|then|now|bear';
const YES = [
  '好+[的呀啊嘞吧滴]*|行[啊吧的]?|可以[的啊]?|对+[的啊呀]?|是的?|嗯+|没错|没问题|就这样|确[认定]|同意|当然|要的?',
  '你?(?:就|直接)?(?:帮我|给我|替我)?(?:记|设置?|弄|存)(?:一下|下来|上|下|好|着)?[吧呗啊了]?',
  'ok(?:ay)?|yes|yeah|yep|yup|sure|right|correct|(?:please )?do(?: it| that)?|go ahead|fine|good|sounds good',
  '(?:record|save|set|add|keep|put|note|write)(?: (?:it|that|this))?(?: (?:down|in))?',
].join('|');
const NO = [
  '算了|不用了?|不要了?|不了|不必了?|不记了?|不算|取消|别记了?|不对|不是',
  "no(?:pe)?|no thanks|never ?mind|cancel(?: it| that)?|don[’']?t",
].join('|');
/** Longer lines say something of their own. */
const LONGEST = 30;

const only = (word: string) => {
  const form = new RegExp(
    `^${PAUSE}(?:(?:${POLITE})${PAUSE})*(?:${word})(?:${PAUSE}(?:${word}|${POLITE}))*${PAUSE}$`,
    'i',
  );
  return (line: string) => line.length <= LONGEST && form.test(line);
};

/** Whether a line holds nothing but agreement, such as 好的，记上 or "yes please". */
export const isYes = only(YES);
/** The same for a line that declines. */
export const isNo = only(NO);
