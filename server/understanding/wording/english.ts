import { isChinese } from '../../../src/understand/traditional.ts';
import { withDigits } from '../sums/englishNumbers.ts';
import { PLAN_TIMES } from './englishPlans.ts';
import { type Phrase, TIMES } from './englishTimes.ts';
import { type Rewording, reworded } from './rewordings.ts';

const PERSON =
  '((?:my )?(?:wife|husband|partner|girlfriend|boyfriend|mom|mum|mother|dad|father|parents|son|daughter|kids?|sister|brother)|him|her|them|(?!me\\b|us\\b)[A-Z][a-z]+)';

const AMOUNT = '\\W?\\d[\\d.,]*';
const LAST = 'last (?:week|month|year|time)';

/** Numbers that are money though an hour could stand there, and sums of another time. */
const SUMS: readonly Phrase[] = [
  // 3 shirts at 20, plants 4 at 12, 48 split by 4
  [
    '(?<=\\d ?(?:m|h|hr|kg|kilos?|(?:[a-z]+ )?(?!dollars|pounds|euros|bucks)[a-z]+s(?: of(?: [a-z]+){1,3})?) |[a-z]s (?:\\d|1[0-2]) |(?:^|, |\\b(?:bought|got|took|sold) )\\d\\d? )' +
      'at(?= \\d+(?:$|[,;.]|\\D*$| (?:plus|and) [a-z ]+\\d))',
    '@',
  ],
  ['(?<=\\b(?:split|shared?|divided?)\\b.* )by(?= \\d)', 'into'],
  ['(?:at )?(?:noon|midday)(?= \\D?\\d)', '中午'],
  ['(?:at )?midnight(?= \\D?\\d)', '夜里'],
  // power 84, last month it was 60 · power was 60 last month, 84 now
  [
    `(?<=\\d|\\d.*[,(–-]),? ?(?:(?:it|they) (?:was|were) ${AMOUNT} ${LAST}|${LAST}(?: (?:it|they) (?:was|were))? ${AMOUNT})(?=$|[,.;!)])` +
      `|${AMOUNT}(?<!,) ${LAST},?(?= (?:and |but |now )*${AMOUNT}(?:$| (?:now|this)))`,
    '',
  ],
];

const REQUESTS: readonly Phrase[] = [
  [
    '^(?:(?:oh|and|also),? )*(?:(?:i )?(?:just|only) remembered,?(?: that)?|(?:i )?forgot to (?:log|note|record|add|mention|enter|put in)|(?:oh|also),?(?: and)?)(?=.* \\W?\\d)',
    '',
  ],
  ['(?:record|note|log|add)(?: this)?(?: down)?\\s*[—–:,-]', '记一下，'],
  ['(?:and )?(?:please )?remind (?:me|us)(?: to| about)?', '提醒我'],
  [`(?:and )?(?:please )?remind ${PERSON}(?: to)?`, '提醒$1'],
  ["(?:and )?(?:don'?t forget|remember)(?: to)?", '记得'],
  ['set (?:an |my )?alarm(?: for)?', '闹钟'],
  ['(?:cancel|delete)(?: the)?', '取消'],
  [
    '(?:can (?:you|we) |please |kindly )?(?:move|reschedule|postpone|push|shift|change|put|delay|bring|prepone|snooze)(?: the| my| our)? (.+?)(?: back| off| forward)? (?:to|until|till) (?=.*(?:天|周|点|月))',
    '把$1改到',
  ],
  [
    "i(?:'ve| have)?(?: already)? (?:picked up|paid|finished|did|done|called|returned|sent|booked) (?:the )?([^\\d]+)",
    '$1办完了',
  ],
  ['(?:has|have) been (?:picked up|paid|done|sent|returned|booked)', '办完了'],
];

const QUESTIONS: readonly Phrase[] = [
  ['how much (?:did|do|have) (?:i|we) (?:earn|make)(?:ed)?', '收入多少'],
  ['how much is(?= (?:the |an? )?(?:us )?(?:dollar|euro|gold|oil))', '多少价'],
  [
    'how much(?: money)?(?: (?:did|do|have|has|was|were|is|are))?(?: (?:i|we|you|the kids))?(?: (?:spend|spent))?(?: (?:on|for))?',
    '花了多少',
  ],
  ['what (?:was|were|is|are) (?:my|our|the) (?:biggest|largest|top)', '最大的是什么'],
  ['what (?:did|have) (?:i|we) (?:buy|bought|spend|spent)(?: on)?', '买了什么'],
  ['how (?:many times|often) (?:did|do|have) (?:i|we)(?: take)?', '几次'],
  ['(?:show me|list)(?: my| our| the)?', '列一下'],
  ['(?<!\\d )(?:spending|expenses?|entries|records|transactions)', '明细'],
  [
    "any reminders(?: for)?|what (?:do|have) (?:i|we) (?:have|got)(?: on)?|what'?s (?:on|up|planned)(?: for)?|" +
      'do (?:i|we) have (?:anything|any plans|plans)(?: on)?|' +
      '(?:do (?:i|we) have |is there |any(?:thing)? )?(?:any(?:thing)? |plans )?(?:left )?(?:to do|planned|scheduled)',
    '有什么安排',
  ],
  ['budget', '预算'],
  ['(?:my )?balance', '余额'],
  ['(?:did|do|have) (?:i|we) (?:overspend|overspent)|over budget', '超支'],
  ['how (?:do|can|would|should) (?:i|we)|how to|where (?:do|can) (?:i|we)', '怎么'],
];

const CORRECTIONS: readonly Phrase[] = [
  ['(?:change|correct|make)(?: the)? (.+?) (?:to|into) (?=\\d)', '把$1改成'],
  ["(?:it |that )?should(?:'ve| have)? be(?:en)?", '应该是'],
  ['(?:the )?last (?:one|entry)|that one', '上一笔'],
];

const MESSAGES: readonly Phrase[] = [
  [`leave a (?:message|note) for ${PERSON}(?: (?:saying|that))?`, '给$1留句话：'],
  [`(?:please )?(?:tell|let) ${PERSON}(?: know)?(?: that)?`, '跟$1说：'],
];

const MONEY: readonly Phrase[] = [
  [
    "(?:paid|gave|sent|lent|transferred|wired|(?:venmo|zelle|paypal|cash ?app|revolut|monzo)(?:'?e?d)?) (?:me|us)(?: back)?",
    '给了我',
  ],
  ['(?:i )?got (\\d+(?:\\.\\d+)?) (?:back )?from', '收到 $1 from'],
  ['(?:i )?got paid', '发工资'],
  ['(?:i |we )?(?:spent|paid)(?: for)?', '花了'],
];

/**
 * How English sentences are built, in the wording that the readers know; later rows build on earlier
 * ones. What a sentence speaks of stays English: "Call mom at 8" becomes "Call mom 8点".
 */
const PHRASES: readonly Phrase[] = [
  ...SUMS,
  ...TIMES,
  ['(?<=\\b(?:add|have|got|put) )one', '1'],
  ...REQUESTS,
  ...QUESTIONS,
  ...CORRECTIONS,
  ...MESSAGES,
  ...MONEY,
];

const inWholeWords = (phrases: readonly Phrase[]) =>
  phrases.map(
    ([said, known]): Rewording => [new RegExp(`(?<![a-z])(?:${said})(?![a-z])`, 'gi'), known],
  );
const ALL = inWholeWords(PHRASES);
const ONLY_TIMES = inWholeWords(PLAN_TIMES);

/** An English sentence in the wording that the readers know; any other text comes back as it is. */
export const fromEnglish = (text: string) => reword(text, ALL);

/** The same for its days and hours alone: what it asks for stays English. */
export const timesFromEnglish = (text: string) => reword(text, ONLY_TIMES);

/** What people say while they think: um, a new kettle. */
const FILLERS = /\b(?:u+[mh]+|erm+|hm+)\b,?\s*/g;

function reword(text: string, phrases: readonly Rewording[]): string {
  if (isChinese(text)) return text;
  return reworded(withDigits(text.replaceAll('’', "'").replace(FILLERS, '')), phrases);
}
