import { EVER, type ParsedQuery } from '../../../src/understand/intent.ts';
import type { Lean } from '../days/dayNames.ts';
import { findPeriod } from '../days/periods.ts';
import { lastOnes, months, readingsOf, type Span, singleDay } from '../days/spans.ts';
import type { Answer, Line, Reader } from '../line.ts';
import { inItsLanguage } from '../wording/ownWords.ts';
import { inPlanWording } from '../wording/wording.ts';
import { moneyAskedAbout, planAskedAbout } from './askedAbout.ts';
import { comparedSpans } from './comparedSpans.ts';
import { leadToOwn, monthByMonth } from './help.ts';
import { record } from './records.ts';
import { thingAtHome } from './thingAtHome.ts';
import { asksForIncome, peopleAskedAbout, whoseMoney } from './whoseMoney.ts';

/** Each kind of question about money, plans and the things at home. */
export const sumUp: Reader = (line) => {
  if (tellsPrice(line)) return record(line);
  if (WHICH_MONTH.test(line.text)) return monthByMonth(line);
  if (NEW_AT_HOME.test(line.text)) return query(line, 'asset_list');
  return query(line, BOUGHT_WHAT.test(line.text) ? 'spend_list' : 'spend_sum');
};
export const listSpending: Reader = (line) => {
  if (tellsPrice(line)) return record(line);
  if (CATEGORIES.test(line.text)) return query(line, 'spend_sum');
  if (NEW_AT_HOME.test(line.text)) return query(line, 'asset_list');
  return LAST_TIME.test(line.said)
    ? query(line, 'spend_list', lastOnes(line.today, 1, '年'))
    : query(line, 'spend_list');
};
export const askForThings: Reader = (line) =>
  leadToOwn(line) ?? query(line, 'asset_list', { from: EVER, to: line.today });
export const askForPlans: Reader = (line) =>
  query(line, 'event_list', singleDay(line.today), 'future');

/** 最近半年家里添了什么 asks for the things, not for what they cost. */
const NEW_AT_HOME =
  /家里?[^花]*(?:新?添置?|置办|多)了?(?:些|点|的)?(?:什么|啥|哪[些几]|几)|\bnew (?:at home|in (?:the|our) (?:house|home|flat))\b/i;
const BOUGHT_WHAT = /买了?(?:些|点)?(?:什么|啥|哪[些几])/;

const CATEGORIES = /哪[几些]?[类样项]|分类|\bcategor(?:y|ies)\b/i;
/** 今年哪个月花钱最多 is answered by the reports, which have all months side by side. */
const WHICH_MONTH =
  /哪(?:一?个)?月(?!份?[的到]).*(?:最|多|少)|\b(?:which|what) month\b.*\b(?:most|least|highest|lowest|biggest|more|less|worst|best)\b|\b(?:most|least) expensive month\b/i;
/** A price behind a question that is none: guess how much I paid for this lamp, 45! */
const tellsPrice = ({ text, sums }: Line) =>
  sums.length === 1 &&
  /(?:[，,。.!！:：'"’”)）]|\s(?:-|—|–))\s*[¥￥$£€]?\d+(?:\.\d+)?\s*(?:元|块钱?|yuan|rmb)?[!！。.]*$/i.test(
    text,
  );

const LAST_TIME = /上[次回趟]|上一次|最近一次|最后一次|[什啥]么?时候|哪天|last time|\bwhen\b/i;

/** What a question of each kind is about. */
const KEYWORDS: Readonly<Record<string, (line: Line) => string | null | undefined>> = {
  spend_sum: moneyAskedAbout,
  spend_list: moneyAskedAbout,
  event_list: planAskedAbout,
  asset_list: ({ timeless }) => thingAtHome(timeless),
};

const SEASONS = (
  [
    ['春', 'spring', '3月到5月'],
    ['夏', 'summer', '6月到8月'],
    ['秋', 'autumn|fall', '9月到11月'],
    ['冬', 'winter', '12月到2月'],
  ] as const
).map(
  ([chinese, english, meant]) =>
    [
      new RegExp(
        `${chinese}[天季]|(?:\\b(?:in|last|this|the|over) )*\\b(?:${english})(?=$|[?.,!]| (?:or|and|vs|than|on|in)\\b)`,
        'gi',
      ),
      meant,
    ] as const,
);

/** Days that only a question names so, in the words that are known for them. */
const SPANS_ASKED: readonly (readonly [RegExp, string])[] = [
  // in 2025, between 2023 and 2025
  [/\b(?:between|from) (20\d\d) (?:and|to|until|till) (20\d\d)(?!\d)/gi, '$1年到$2年'],
  [/\b(?:in|during|for|of|from) (20\d\d)(?![\d年])|^(20\d\d)(?= [a-z])/gi, '$1$2年'],
  // 比上个月多吗 is about this one.
  [/(?:比|than(?: in)?)\s*上个?([周月])/gi, '这个$1'],
  [/(?:比|than(?: in)?)\s*昨天/gi, '今天'],
  [/(?:比|than(?: in)?)\s*去年/gi, '今年'],
  ...SEASONS,
  [/最[近后]一次/g, '上次'],
  [/到今天|[之以]后/g, '到现在'],
  [/(?:最近|这)几天/g, '最近7天'],
  [/since new year(?:'?s)?(?: day)?|开年(?!夜)/gi, '年初到现在'],
  [/year to date|\bytd\b/gi, '年初到现在'],
  [/(?:from|between) (周.|\d+号) (?:to|until|till|through|and) (?=周|\d+号|今天)/g, '$1到'],
  [/since (?:the )?(\S*[月号周天一二三四五六日初])|from ([年月]初)/gi, '$1$2到现在'],
  [/(?:last|past) fortnight/gi, '最近2周'],
  [/for the year/gi, '今年'],
  [/(?<!最近|过去|前|近)半个?月(?=来)/g, '最近半个月'],
  [/这一周/g, '这周'],
];

function query(
  line: Line,
  kind: string,
  otherwise: Span = months(line.today.slice(0, 7)),
  lean: Lean = 'past',
): Answer {
  const { text, today } = line;
  const said = SPANS_ASKED.reduce(
    (words, [asked, known]) => words.replace(asked, known),
    lean === 'future' ? inPlanWording(text) : line.said,
  );
  const candidates = [...readingsOf(said, today), ...comparedSpans(line, said)];
  const { from, to } = candidates[0] ?? findPeriod(said, today, lean) ?? otherwise;
  const isOfMoney = kind.startsWith('spend_');
  const people = isOfMoney ? peopleAskedAbout(line) : null;
  const payload: ParsedQuery = {
    kind,
    from,
    to,
    keyword: people ?? (inItsLanguage(KEYWORDS[kind]?.(line) ?? '', text) || null),
    ...(isOfMoney && {
      who: whoseMoney(line),
      type: asksForIncome(line) ? ('income' as const) : null,
    }),
    range_ambiguity: candidates[0] ? { candidates, default_key: candidates[0].key } : null,
  };
  return { intent: 'query', query: payload };
}
