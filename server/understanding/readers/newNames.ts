import { simplified } from '../../../src/understand/traditional.ts';
import { findPeriod } from '../days/periods.ts';
import { type Line, lineOf } from '../line.ts';
import { type Found, without } from '../words/found.ts';

const NAME = '(?:备注|名[字称]?|标题|改叫)';
const QUOTE = '[\\s"“”「」]*';
const END = `(?:[，,.。?]?\\s*(?:instead\\b.*|please\\b.*|thanks?|not .*|谢谢|吧|别.*|${NAME}.*)|不是\\D*)?[?.。]?$`;

/** What comes before the new name of an entry, which may hold a day: 备注改成十一月水电. */
const RENAMED = [
  `^(?=.*${NAME}).*?(?:(?:[改换写更命]名?|名)[成为作叫]|应该[是叫写]|叫做?|[写加]上?(?:一?[个下])?(?=["“])|(?<=${NAME}[里中]?)[写加填]上?|[：:])`,
  '\\b(?:re-?name|re-?label|label|name|title|description|note|remark)\\b.*?\\b(?:to|as|say)\\b',
  '[改换写标][成为](?=["“「])',
  '\\b(?:called|named|should read)\\b',
  '\\b(?:call|name) .*?\\b(?:one|entry|it|that)\\b',
  '\\b(?:put|file|log|mark|book) [^,.;]*?\\b(?:down )?as\\b',
];
/** What comes before the name of something else, or before the right day: 不是买菜，是吃饭. */
const ELSE_IT_WAS = [
  '不是[^，,。\\d]{1,8}?[，,]?而?是',
  '(?:[笔条个]|其实)(?:其实|应该|明明)?(?:[记说写]错了?[，,]?\\s*|不对[，,]?\\s*)?(?:应该)?是',
  "(?:\\bnot|n't) [a-z ]+, (?:but|it's|it was)\\b",
];

const formOf = (before: string) => new RegExp(`${before}${QUOTE}([^，,。]+?)${QUOTE}${END}`, 'id');
const FORMS = [
  ...RENAMED.map((before) => ({ form: formOf(before), mayHaveDay: true })),
  ...ELSE_IT_WAS.map((before) => ({ form: formOf(before), mayHaveDay: false })),
];

/** Where a sentence says what an entry should be called; a sum or a day alone is no name. */
export function findNewName(line: Line): Found | null {
  const known = simplified(line.text);
  for (const { form, mayHaveDay } of FORMS) {
    const [at = 0, end = 0] = form.exec(known)?.indices?.[1] ?? [];
    const { said } = lineOf(known.slice(at, end), line);
    const day = findPeriod(said, line.today, 'past');
    const name = day ? without(said, day).replace(/[\s的]/g, '') : said;
    // Neither which kind of entry it is nor whose: 其实是支出, 是老公花的.
    const isName =
      name &&
      !/^[\d一二两三四五六七八九十]|^(?:支出|收入|退款|报销|(?:an? )?(?:expense|income|refund)\b)|[花付买给]的$/i.test(
        name,
      );
    if (isName && (!day || mayHaveDay)) return { at, end };
  }
  return null;
}
