import { type Phrase, PLAN_TIMES, TIMES } from '../days/englishTimes.ts';
import { withDigits } from '../sums/englishNumbers.ts';
import { asWritten } from './traditional.ts';

const PERSON =
  '((?:my )?(?:wife|husband|partner|girlfriend|boyfriend|mom|mum|mother|dad|father|parents|son|daughter|kids?|sister|brother)|him|her|them|(?!me\\b|us\\b)[A-Z][a-z]+)';

const AMOUNT = '\\W?\\d[\\d.,]*';
const LAST = 'last (?:week|month|year|time)';

/**
 * How English sentences are built, in the wording that the readers know; later rows build on earlier
 * ones. What a sentence speaks of stays English: "Call mom at 8" becomes "Call mom 8点".
 */
const PHRASES: readonly Phrase[] = [
  // No hours: 3 shirts at 20, plants 4 at 12, 48 split by 4.
  [
    '(?<=\\d ?(?:m|h|hr|kg|kilos?|(?:[a-z]+ )?(?!dollars|pounds|euros|bucks)[a-z]+s(?: of(?: [a-z]+){1,3})?) |[a-z]s (?:\\d|1[0-2]) |(?:^|, |\\b(?:bought|got|took|sold) )\\d\\d? )' +
      'at(?= \\d+(?:$|[,;.]|\\D*$| (?:plus|and) [a-z ]+\\d))',
    '@',
  ],
  ['(?<=\\b(?:split|shared?|divided?)\\b.* )by(?= \\d)', 'into'],
  // A sum follows, no minutes.
  ['(?:at )?(?:noon|midday)(?= \\D?\\d)', '中午'],
  ['(?:at )?midnight(?= \\D?\\d)', '夜里'],
  // power 84, last month it was 60 · power was 60 last month, 84 now
  [
    `(?<=\\d|\\d.*[,(–-]),? ?(?:(?:it|they) (?:was|were) ${AMOUNT} ${LAST}|${LAST}(?: (?:it|they) (?:was|were))? ${AMOUNT})(?=$|[,.;!)])` +
      `|${AMOUNT}(?<!,) ${LAST},?(?= (?:and |but |now )*${AMOUNT}(?:$| (?:now|this)))`,
    '',
  ],
  ...TIMES,
  ['(?<=\\b(?:add|have|got|put) )one', '1'],

  ['(?:record|note|log|add)(?: this)?(?: down)?\\s*[—–:,-]', '记一下，'],
  ['(?:and )?(?:please )?remind (?:me|us)(?: to| about)?', '提醒我'],
  [`(?:and )?(?:please )?remind ${PERSON}(?: to)?`, '提醒$1'],
  ["(?:and )?(?:don'?t forget|remember)(?: to)?", '记得'],
  ['set (?:an |my )?alarm(?: for)? (\\d{1,2})[.:](\\d\\d)', '闹钟 $1点$2'],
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
  [
    'how much (?:money )?(?:(?:do|have) (?:i|we) (?:have|got)|is)(?: left)?(?: in (?:my|our|the) (?:bank )?account)?(?= *[?]?$)',
    '还有多少钱',
  ],
  ['how much (?:did|do|have) (?:i|we) (?:earn|make)(?:ed)?', '收入多少'],
  ['how much is(?= (?:the |an? )?(?:us )?(?:dollar|euro|gold|oil))', '多少价'],
  [
    'how much(?: money)?(?: (?:did|do|have|has|was|were|is|are))?(?: (?:i|we|you|the kids))?(?: (?:spend|spent))?(?: (?:on|for))?',
    '花了多少',
  ],
  ['what (?:was|were|is|are) (?:my|our|the) (?:biggest|largest|top)', '最大的是什么'],
  ['when did (?:i|we) last', '上次什么时候'],
  ['what (?:did|have) (?:i|we) (?:buy|bought|spend|spent)(?: on)?', '买了什么'],
  ['how (?:many times|often) (?:did|do|have) (?:i|we)(?: take)?', '几次'],
  ['any (?:bills|payments)(?: due)?', '有什么安排'],
  ['any reminders(?: for)?', '有什么安排'],
  ['(?:show me|list)(?: my| our| the)?', '列一下'],
  ['(?<!\\d )(?:spending|expenses?|entries|records|transactions)', '明细'],
  [
    '(?:do (?:i|we) have |is there |any(?:thing)? )?(?:any(?:thing)? |plans )?(?:left )?(?:to do|planned|scheduled)',
    '有什么安排',
  ],
  ['what (?:do|have) (?:i|we) (?:have|got)(?: on)?', '有什么安排'],
  [
    "what'?s (?:on|up|planned)(?: for)?|do (?:i|we) have (?:anything|any plans|plans)(?: on)?",
    '有什么安排',
  ],
  ['waiting for my (?:confirmation|approval|ok)', '等我确认'],
  ['budget', '预算'],
  ['(?:my )?balance', '余额'],
  ['(?:did|do|have) (?:i|we) (?:overspend|overspent)|over budget', '超支'],
  ['what are (?:my|our) plans(?: for)?', '有什么安排'],
  ['anything (?=.天|.?周|上午|下午|晚上)', '有什么安排'],

  ['(?:change|correct|make)(?: the)? (.+?) (?:to|into) (?=\\d)', '把$1改成'],
  ['(?:was|is|should be) (\\d+(?:\\.\\d+)?),? not (\\d+(?:\\.\\d+)?)', '是$1不是$2'],
  ["(?:it |that )?should(?:'ve| have)? be(?:en)?", '应该是'],
  ['(?:the )?last (?:one|entry)|that one', '上一笔'],

  [`leave a (?:message|note) for ${PERSON}(?: (?:saying|that))?`, '给$1留句话：'],
  [`(?:please )?(?:tell|let) ${PERSON}(?: know)?(?: that)?`, '跟$1说：'],
  ['(?:i want to |we want to |help me )?save(?: up)? (\\d[\\d,]*) (?:for|to)(?: buy)?', '想攒$1 '],
  ['how (?:do|can|would|should) (?:i|we)|how to|where (?:do|can) (?:i|we)', '怎么'],

  [
    "(?:paid|gave|sent|lent|transferred|wired|(?:venmo|zelle|paypal|cash ?app|revolut|monzo)(?:'?e?d)?) (?:me|us)(?: back)?",
    '给了我',
  ],
  ['(?:i )?got (\\d+(?:\\.\\d+)?) (?:back )?from', '收到 $1 from'],
  ['(?:i )?got paid', '发工资'],
  ['(?:i |we )?(?:spent|paid)(?: for)?', '花了'],
];

const patternsOf = (phrases: readonly Phrase[]) =>
  phrases.map(
    ([said, meant]) => [new RegExp(`(?<![a-z])(?:${said})(?![a-z])`, 'gi'), meant] as const,
  );
const ALL = patternsOf(PHRASES);
const ONLY_TIMES = patternsOf(PLAN_TIMES);

/** An English sentence in the wording that the readers know; any other text comes back as it is. */
export const fromEnglish = (text: string) => reword(text, ALL);

/** The same for its days and hours alone: what it asks for stays English. */
export const timesFromEnglish = (text: string) => reword(text, ONLY_TIMES);

/** What people say while they think: um, a new kettle. */
const FILLERS = /\b(?:u+[mh]+|erm+|hm+)\b,?\s*/g;

function reword(text: string, phrases: typeof ALL): string {
  if (/[一-龥]/.test(text)) return text;
  return phrases.reduce(
    (said, [phrase, meant]) => said.replace(phrase, meant),
    withDigits(text.replaceAll('’', "'").replace(FILLERS, '')),
  );
}

/** Words of a sentence without what the readers' wording put into it, where the sentence is English. */
export function inItsLanguage(words: string, sentence: string): string {
  if (/[一-龥]/.test(sentence)) return asWritten(words, sentence);
  return words
    .replace(/[一-龥]+/g, ' ')
    .replace(
      /^(?:[\s.:+]|(?:on|for|and|at|an?|the|then|plus)\b)+|(?:\s|\b(?:on|for|and|at|with|by|of|to|the|an?|is|was|were|each|so|plus|then))+$/gi,
      '',
    )
    .replace(/\s+/g, ' ');
}
