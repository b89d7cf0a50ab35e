import { CN_DIGITS } from '../../../src/understand/chineseNumbers.ts';
import { addMonths } from '../../values/clock.ts';
import { numberOf } from '../days/dayNames.ts';
import type { Line } from '../line.ts';

/** The months of a season, as they follow each other from its first. */
const SEASONS = [
  ['春', 'spring', '3月', '5月'],
  ['夏', 'summer', '6月', '8月'],
  ['秋', 'autumn|fall', '9月', '11月'],
  ['冬', 'winter', '12月', '2月'],
] as const;
type Asked = readonly [RegExp, string];
const END = '(?=$|[?.,!]| (?:or|and|vs|than|on|in)\\b)';

/** 冬天的被子收哪了 asks for no days. */
const OF_SEASONS: readonly Asked[] = [
  [/\blast winter\b/gi, '去年12月到2月'],
  ...SEASONS.flatMap(([chinese, english, first, last]): Asked[] => [
    [new RegExp(`\\bsince (?:last |the )?(?:${english})\\b`, 'gi'), `${first}到现在`],
    [
      new RegExp(
        `${chinese}[天季]|(?:\\b(?:in|last|this|the|over) )*\\b(?:${english})(?: holidays?| break| vacation)?${END}`,
        'gi',
      ),
      `${first}到${last}`,
    ],
  ]),
];

/** the summer before last */
const OLDER_SEASON = new RegExp(
  `(?:\\bthe )?\\b(${SEASONS.map(([, english]) => english).join('|')}) before last\\b`,
  'gi',
);

/** The same with its year: last summer is this year's once it has begun. */
const withOlderSeasons = (said: string, today: string) =>
  said.replace(OLDER_SEASON, (name, season: string) => {
    const known = SEASONS.find(([, english]) => english.includes(season.toLowerCase()));
    if (!known) return name;
    const [, , first, last] = known;
    const hasBegun = season !== 'winter' && Number(today.slice(5, 7)) >= Number.parseInt(first, 10);
    return `${hasBegun ? '去年' : '前年'}${first}到${last}`;
  });

/** All that was ever noted: 从开始记账到现在, 这些年, over the years. */
const EVER_SAID =
  /(?:自从?|从)?(?:一?开始|刚)?记账(?:开始|起)?(?:到?(?:现在|今天|目前|如今)|以来|至今)|从一开始(?:到(?:现在|今天|目前))?|这[些几]年(?:以?来|里|间)?|这辈子|^以来|多年来|历年(?:以?来)?|(?:一直|有史|长期)以来|所有年份|所有的?(?=[^，,。]{1,6}加起来)|\b(?:(?:over|in|through) (?:all )?(?:the|these|those) (?:past |last )?years|all[- ]time|(?:ever )?since (?:we|i) (?:first )?(?:started|began)(?: (?:using this|tracking|budgeting|(?:keeping|noting|recording)[a-z ]*))?|(?:since|from) the (?:very )?(?:beginning|start)|ever)\b/gi;

/** Whether a question is about all days since the first entry. */
export const asksOfAllTime = (text: string) => text.search(EVER_SAID) >= 0;
/** A question with blanks for words of days that sound like a thing. */
export const withoutSpans = (text: string) =>
  text.replace(EVER_SAID, ' ').replace(OLDER_SEASON, ' ');

/** Days that only a question names so, in the words that are known for them. */
const ASKED: readonly Asked[] = [
  // in 2025, between 2023 and 2025, total school fees 2025
  [/\b(?:between|from) (20\d\d) (?:and|to|until|till) (20\d\d)(?!\d)/gi, '$1年到$2年'],
  [
    /\b(?:in|during|for|of|from) (20\d\d)(?![\d年])|^(20\d\d)(?= [a-z])|(?<!\b(?:under|over|than|about|around|is|was|cost|to|spent|paid) )\b(20[12]\d)$/gi,
    '$1$2$3年',
  ],
  [
    /(?<=\b(?:in|for|of|since|during|vs|and|or|than|late|early|mid|april|march|june) )may\b(?! (?:be|have|not|i)\b)/gi,
    '5月',
  ],
  // 今年前三个月, which aren't the last three
  [/(年的?)前两个月/g, '$1 1月到2月'],
  [/(年的?)前([三四五六七八九十\d]+)个月/g, '$1 1月到$2月'],
  [/最[近后]一次/g, '上次'],
  // 从九月开学到现在
  [/(?<=从[^，,。]{1,4}[月天号])[一-龥]{1,3}(?=到(?:现在|今天|目前))/g, ''],
  // 从去年九月开始学琴, 从三月起
  [/(从[^，,。从]{0,6}[月天号年周][初底中]?)(?:开始|起)(?!到)/g, '$1到现在'],
  [/到今天|[之以]后/g, '到现在'],
  [/(?:最近|这)几天/g, '最近7天'],
  [/1年后|一年(?:下来|到头|[要得]?(?:花|用)?(?=多少))|\b(?:a|per|each|every) year\b/gi, '最近1年'],
  [/since new year(?:'?s)?(?: day)?|开年(?!夜)/gi, '年初到现在'],
  [/year to date|\bytd\b/gi, '年初到现在'],
  [/(?:from|between) (周.|\d+号) (?:to|until|till|through|and) (?=周|\d+号|今天)/g, '$1到'],
  [/since (?:the )?(\S*[月号周天一二三四五六日初])|from ([年月]初)/gi, '$1$2到现在'],
  [/(?:(?:at|around) )?(?:(?:the same|this) (?:time|month)|这个月) 去年/gi, '去年这个月'],
  [/(?:(?:on )?(?:this|the same) (?:day|date)|今天) (去年|上个月)/gi, '$1今天'],
  // the first week of June, in late May
  [/first week (?:of|in) (\d+月)/gi, '$1第一周'],
  [/second week (?:of|in) (\d+月)/gi, '$1第二周'],
  [/third week (?:of|in) (\d+月)/gi, '$1第三周'],
  [/上周 (?:of|in) (\d+月)/gi, '$1最后一周'],
  [/\blate (\d+月)/gi, '$1下旬'],
  [/\bmid[- ](\d+月)/gi, '$1中旬'],
  // Nobody asks for the first day alone: 10月初花了多少.
  [/(?<=[\d一二三四五六七八九十个]月)初(?![一二三四五六七八九十])/g, '上旬'],
  [/(?<=[\d一二三四五六七八九十个]月)[底末]/g, '下旬'],
  // in October last year
  [/(\d+月(?:\d+号|[上中下]旬)?) (?:(?:in|of) )?(前年|去年|20\d\d年)/gi, '$2$1'],
  [/(20\d\d年) (?:in )?(?=\d+月)/gi, '$1'],
  [/(?:last|past) fortnight/gi, '最近2周'],
  [/for the year/gi, '今年'],
  [/(?:for|of) the quarter/gi, '这季度'],
  [/(?<!最近|过去|前|近)半个?月(?=来)/g, '最近半个月'],
  [/这一周/g, '这周'],
];

const AGO = new RegExp(
  `(?<!\\d)(?<count>\\d{1,2}|[${CN_DIGITS}十]{1,3})(?:(?<years>年)|个?月)(?:以|之)?前(?:的?今天|的)?`,
  'g',
);

/** What is some years or months ago, by its name: 四年前的五月, 三个月前, a year ago today. */
const named = (said: string, text: string, today: string) =>
  said.replace(AGO, (...found) => {
    const { count, years } = found.at(-1);
    const [year, month] = addMonths(today.slice(0, 7), -numberOf(count) * (years ? 12 : 1)).split(
      '-',
    );
    if (!years) return `${year}年${Number(month)}月`;
    return /今天|\btoday\b/i.test(text) ? `${year}年今天` : `${year}年`;
  });

/** A question of a day with its days in the words that are known for them. */
export const inKnownSpans = ({ text, today }: Line, said: string, isOfMoney: boolean) =>
  [...(isOfMoney ? OF_SEASONS : []), ...ASKED].reduce(
    (words, [asked, known]) => words.replace(asked, known),
    isOfMoney ? named(withOlderSeasons(said, today), text, today) : said,
  );
