/*
 * Rewrites English sentences into the mostly Chinese wording that pattern-based readers
 * understand, and takes that wording out again from pieces of the result. The way in is a chain:
 * apostrophes are made straight, number words become digits, then each row of one ordered table is
 * applied to what the rows before it left. Words that no row matches stay English, so the result
 * is usually mixed. The way back deletes Chinese characters, which only works because a sentence
 * that had some of its own is never rewritten. Both directions make that same test and have to
 * agree on it.
 */
import { withDigits } from './englishNumbers.ts';
import { asWritten } from './traditional.ts';

/**
 * Monday has to come first: the position of a name picks its character from 一二三四五六日, so friday at
 * index 4 becomes 周五.
 */
const WEEKDAYS = 'monday tuesday wednesday thursday friday saturday sunday'.split(' ');
const MONTHS =
  'january february march april may(?=\\s\\d) june july august september october november december'.split(
    ' ',
  );
/**
 * The outer brackets capture and the inner ones don't, so a row that uses this finds the person in
 * $1. Another capturing group in here would shift the numbers in those rows. The lookahead keeps
 * "tell me" and "let us" from being read as messages to someone.
 */
const PERSON =
  '((?:my )?(?:wife|husband|partner|girlfriend|boyfriend|mom|mum|mother|dad|father|parents|son|daughter|kids?|sister|brother)|him|her|them|(?!me\\b|us\\b)[A-Z][a-z]+)';

/**
 * How English sentences are built, in the wording that the readers know; later rows build on earlier
 * ones. What a sentence speaks of stays English: "Call mom at 8" becomes "Call mom 8点".
 */
const PHRASES: readonly (readonly [said: string, meant: string])[] = [
  ...WEEKDAYS.map((name, i) => [`(?:on )?${name}(?:'?s)?`, `周${'一二三四五六日'[i]}`] as const),
  ...MONTHS.map(
    (name, i) => [`(?:in |on )?(?:${name}|${name.slice(0, 3)}\\.?(?= \\d))`, `${i + 1}月`] as const,
  ),
  ['(\\d+月) (\\d{1,2})(?:st|nd|rd|th)?', '$1$2号'],
  ['(\\d{1,2})(?:st|nd|rd|th)? (?:of )?(\\d+月)(?!\\d)', '$2$1号'],
  ['(?:from |between )?(\\d+月(?:\\d+号)?) (?:to|until|till|through|and) (?=\\d+月)', '$1到'],
  ['(?:on )?the (\\d{1,2})(?:st|nd|rd|th) of (?:every|each) month', '每月$1号'],
  ['(?:on )?the (\\d{1,2})(?:st|nd|rd|th)(?! floor| time| grade| birthday)', '$1号'],
  ['(周.) next week', '下$1'],
  ['(周.) last week', '上$1'],
  ['(?<=\\b(?:add|have|got|put) )one', '1'],
  ['last weekend', '上周末'],
  ['next weekend', '下周末'],
  ['next (?=周)', '下'],
  ['last (?=周)', '上'],
  ['this (?=周)', '这'],
  ['(?:on )?(?:the )?day after tomorrow', '后天'],
  ['(?:the )?day before yesterday', '前天'],
  ['tomorrow (?:night|evening)', '明天晚上'],
  ["tomorrow(?:'s)?", '明天'],
  ["yesterday(?:'s)?", '昨天'],
  ["today(?:'s)?", '今天'],
  ['tonight', '今天晚上'],
  ['last night', '昨天晚上'],
  ['this (?=morning|afternoon|evening)', '今天'],
  ['(?:in the )?morning', '早上'],
  ['(?:in the )?afternoon', '下午'],
  ['(?:in the )?evening|at night', '晚上'],
  ['(?:at )?noon', '中午12点'],
  ["(?:the )?weekend(?:'s)?", '周末'],
  ['(?:over |on |at )?(?:this )?(?<![上下])周末', '这周末'],
  ["last week(?:'s)?", '上周'],
  ["this week(?:'s)?", '这周'],
  ["next week(?:'s)?", '下周'],
  ["last month(?:'s)?", '上个月'],
  ["this month(?:'s)?", '这个月'],
  ["next month(?:'s)?", '下个月'],
  ["last year(?:'s)?", '去年'],
  ["this year(?:'s)?", '今年'],
  ['(?:in the |over the )?(?:last|past) (\\d+) days', '最近$1天'],
  ['(?:in the |over the )?(?:last|past) (\\d+) weeks', '最近$1周'],
  ['(?:in the |over the )?(?:last|past) (\\d+) months', '最近$1个月'],
  ['(?:in |over )?(?:the )?(?:last|past) half(?: a)? year', '最近半年'],
  ['(?:in )?this half[ -]year', '这半年'],
  ['(\\d+) days? ago', '$1天前'],
  ['(\\d+) weeks? ago', '$1周前'],
  ['in half an hour', '30分钟后'],
  ['in an hour', '1小时后'],
  ['in a week', '1周后'],
  ['in a fortnight', '2周后'],
  ['in (\\d+) weeks?', '$1周后'],
  ['(\\d{1,2}) clock', '$1点'],
  ["parents'? evening", 'parents meeting'],
  ['in (\\d+) min(?:ute)?s?', '$1分钟后'],
  ['in (\\d+) hours?', '$1小时后'],
  ['in (\\d+) days?', '$1天后'],
  ['every (?=周|早上|晚上)', '每'],
  ['every day|daily', '每天'],
  ['every month|monthly', '每月'],
  ['(?:at )?half (?:past )?(\\d{1,2})', '$1点半'],
  ['(?:at )?quarter past (\\d{1,2})', '$1点15'],
  ['(?:at )?quarter to (\\d{1,2})', '差一刻$1点'],
  ['(?:at |by )?(\\d{1,2})(?:[:.](\\d\\d))? ?a\\.?m\\.?', '上午$1点$2'],
  ['(?:at |by )?(\\d{1,2})(?:[:.](\\d\\d))? ?p\\.?m\\.?', '下午$1点$2'],
  ["(?:at |by )?(\\d{1,2}) o'?clock", '$1点'],
  [
    '(?:at|by|past) (\\d{1,2})(?::(\\d\\d))?(?![.\\d月]| ?(?:percent|%|each|an?|per|pounds?|quid|dollars?|bucks|euros?|for))',
    '$1点$2',
  ],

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
  ['(?:spending|expenses?|entries|records|transactions)', '明细'],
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

  ['(?:with|by|via|using) (?:wechat(?: pay)?)', '微信付'],
  ['(?:with|by|via|using) alipay', '支付宝付'],
  ['in cash|(?:with|by) cash', '现金付'],
  ['(?:with|by|on) (?:my |the )?credit card', '信用卡付'],
  [
    "(?:paid|gave|sent|lent|transferred|wired|(?:venmo|zelle|paypal|cash ?app|revolut|monzo)(?:'?e?d)?) (?:me|us)(?: back)?",
    '给了我',
  ],
  ['(?:i )?got (\\d+(?:\\.\\d+)?) (?:back )?from', '收到 $1 from'],
  ['(?:i )?got paid', '发工资'],
  ['(?:i |we )?(?:spent|paid)(?: for)?', '花了'],
];

/**
 * The bracket around each phrase makes both letter checks hold for all of its alternatives, as in
 * "every day|daily". They keep "noon" from matching inside "afternoon", yet let a digit stand
 * right beside a phrase. The order of the table is kept and matters: "friday next week" is 周五 next
 * week after the weekday rows and then 下周五; were the plain "next week" row to run first, 周五 下周
 * would be left.
 */
const ROWS = PHRASES.map(
  ([said, meant]) => [new RegExp(`(?<![a-z])(?:${said})(?![a-z])`, 'gi'), meant] as const,
);

/** An English sentence in the wording that the readers know; any other text comes back as it is. */
export function fromEnglish(text: string): string {
  // One Chinese character is enough to leave the whole text alone, as in "明天 call mom". The check
  // has to come before the rows, which put such characters in themselves. It also means that a
  // sentence which already got some isn't rewritten a second time.
  if (/[一-龥]/.test(text)) return text;
  // Digits come first because the rows look for \d: "at half past seven" is "at half past 7" and
  // then 7点半. Curly apostrophes go before that, as the phrases know only the straight one, in
  // "o'clock" or "don't". A group that took no part in a match is put in as nothing, so "at 8"
  // gives 8点 without minutes.
  return ROWS.reduce(
    (said, [phrase, meant]) => said.replace(phrase, meant),
    withDigits(text.replaceAll('’', "'")),
  );
}

/** Words of a sentence without what the readers' wording put into it, where the sentence is English. */
export function inItsLanguage(words: string, sentence: string): string {
  // The sentence must be the one from before the rewriting. A rewritten one mostly holds Chinese
  // characters and would take this branch, so that the added wording stayed in. Where the
  // characters are the writer's own, the deletion below would remove real words.
  if (/[一-龥]/.test(sentence)) return asWritten(words, sentence);
  // The Chinese goes first, since it can hide a small word that is then left over at the end:
  // "book the dentist for 周五" loses 周五, then "for", and keeps the "the" inside. "with" and "by"
  // are dropped only at the end, so words may still begin with them. The word boundaries protect
  // "salon" and "another". Digits stay, so 8点 leaves an 8 unless the time was taken out before.
  // Words that were nothing but filler, as "for 周五", come back empty.
  return words
    .replace(/[一-龥]+/g, ' ')
    .replace(
      /^(?:\s|(?:on|for|and|at|an?|the)\b)+|(?:\s|\b(?:on|for|and|at|with|by|the|an?))+$/gi,
      '',
    )
    .replace(/\s+/g, ' ');
}
