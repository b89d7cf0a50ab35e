import type { ParsedRecord } from '../../src/understand/intent.ts';
import { daysBetween } from '../values/clock.ts';
import { accountIn } from './accounts.ts';
import { inItsLanguage } from './english.ts';
import { without } from './found.ts';
import type { Line } from './line.ts';
import { ELDERS } from './people.ts';
import { findPeriod } from './periods.ts';
import type { Sum } from './sums.ts';
import { type EntryType, topicsIn } from './words.ts';

/** Not 给我妈. */
const ME = '我(?![妈爸爷奶哥姐弟妹姑舅姨叔公婆老])';
/** Money that comes in whatever else is said: 老妈给了我2000买衣服. */
const COMES_IN = new RegExp(
  `退(?:了|款|货|钱|回|税|押金)|返现|(?:[退还赔转]了?|给了|[塞转]给)${ME}|给我了|^\\s*\\+|refund|` +
    `^我?(?:${ELDERS}).{0,2}给[了我]|` +
    '(?<!给)(?:朋友|亲戚|同[事学]|室友|邻居|[小老阿][一-龥]|[哥姐弟妹叔舅姑姨])还(?:钱|了(?!.*[卡贷]))',
  'i',
);

/** Words of income. The first are only income by themselves: 拿奖金买手机, 还利息, 工资卡. */
const EARNED = new RegExp(
  '(?<![买交还])(?:工资|薪水|薪资|奖金|年终奖|绩效|提成|分红|股息|收益|利息|公积金|奖学金|加班费|退休金|养老金|补贴|津贴|补助|稿费)(?!卡)|' +
    '到账|到手|进账|收(?:到|了|的|入|租|房租|钱|款|礼)|领[了到]|抢(?:红包|[了到])|赚|挣|赢|报销(?!不)|结款|兼职|私活|外快|打款|过节费|资助|捡到|得了\\s|[全满]勤奖|奖励了\\s|租出去|收废品|闲鱼出|中奖|中了|(?<![外小])卖(?!部)|' +
    `转来|转${ME}|` +
    '给我[转发打汇]|客户.*结了|(?<!我)给[转打汇]了|租客|(?:老板|公司|单位|工会|学校|社区).{0,4}发|[款钱金].{0,4}到了|打工|摆摊|日结|跑单|' +
    '^我?(?:儿子|女儿|闺女|老公|老婆).{0,2}给[了我]|' +
    `^(?:${ELDERS}).{0,2}给(?:的|(?:孩子|娃|宝宝|儿子|女儿|闺女).{0,3}(?:红包|压岁|零花|\\s))|` +
    'salary|发工资|received|earned|bonus|sold',
  'i',
);
/** Signs of spending in a sentence that also has a word of income. */
const SPENT = new RegExp(
  '花了|付了|买|(?<!租客|学生|家长|客户|上)交|收(?!到).{1,7}费|[要能可]以?报销|给(?!我).{1,5}[发转]|还贷|利息还|阿姨|保姆|月嫂|员工|' +
    '收了?我|(?:师傅|司机|医生|中介|物业|店|停车场?|洗车|补胎|开锁|理发)收',
);

/** Behind these a word tells where somebody went, not what was paid for: 打车去医院. */
const WHERE = /[去到在回从往]$/;

/** Between one spending and the next. */
const SEPARATOR = /(?:[\s，,。；;、和跟再]|然后|还有|另外|\band\b)+/g;
const LEAD = /^(?:[\s，,。；;、]|然后|还有|另外|and\b)+/;
/** Before a sum, these tell nothing of what was paid for: 打车花了38. A flower was bought: 买花38. */
const PAYING =
  /(?:一共|总共)?(?:(?:花费?|付|用|交)了|(?<!^|[买卖送订鲜插养束朵支盆兰菜棉瑰合桂菊])花)(?=\s|$)|^花(?=\s+\S)/g;

/** The entries that a sentence tells of, one for each sum of money. */
export function entriesIn(line: Line): ParsedRecord[] {
  return entriesFor(line).map((entry) => ({
    ...entry,
    remark: inItsLanguage(entry.remark, line.text),
  }));
}

function entriesFor({ said, timeless, sums, today }: Line): ParsedRecord[] {
  const entries: ParsedRecord[] = [];
  const parts = sums.filter(({ isTotal }) => !isTotal);
  // 打车20吃饭30都是昨天的
  const dateOfAll = said.includes('都是') ? dateIn(said, today) : null;
  for (const { sum, at, end } of cutBetween(timeless, parts)) {
    // 昨天打车38吃饭25: both were yesterday.
    const date = dateIn(said.slice(at, end), today, entries.at(-1)?.record_date ?? dateOfAll);
    entries.push(entryOf(without(timeless, sum).slice(at, end), sum, date));
  }
  const total = sums.findLast(({ isTotal }) => isTotal);
  if (!total) return entries;

  // 苹果10香蕉15一共25 is one entry; 买菜35打车20一共55 are two.
  const categories = new Set(entries.map((entry) => entry.category_candidates[0]?.name));
  const addUp = entries.reduce((sum, { amount }) => sum + (amount ?? 0), 0) === total.amount;
  if (categories.size > 1 && addUp) return entries;
  return [entryOf(without(timeless, total), total, dateIn(said, today))];
}

/** The entry that some words tell of, their sum taken out. */
export function entryOf(words: string, sum: Sum | null, date: string | null): ParsedRecord {
  const type = typeOf(words);
  return {
    type,
    amount: sum?.amount ?? null,
    ...(sum?.currency && { currency: sum.currency }),
    ...(sum?.whole && { share_of: sum.whole }),
    category_candidates: categoriesOf(words, type).map((name) => ({ id: null, name })),
    record_date: date,
    account_hint: accountIn(words),
    remark: tellingWords(words),
  };
}

/** Words from which the sum was taken out, without what only led to it. */
export const tellingWords = (words: string) =>
  words
    .replace(LEAD, '')
    .replace(PAYING, '')
    .replace(/[\s，,。；;、]+/g, ' ')
    .trim();

function typeOf(words: string): EntryType {
  const isIncome = COMES_IN.test(words) || (EARNED.test(words) && !SPENT.test(words));
  return isIncome ? 'income' : 'expense';
}

/** The names of the categories that suit, best first: what is named last is mostly what was bought. */
function categoriesOf(words: string, type: EntryType): string[] {
  const topics = topicsIn(words, type).reverse();
  const things = topics.filter(({ at }) => !WHERE.test(words.slice(0, at)));
  const clear = things.filter(({ isVague }) => !isVague);
  // Whatever a pet needs, from food to injections, is spent on the pet.
  const forPet = clear.filter(({ category }) => category === '宠物');
  const names = [...forPet, ...clear, ...things, ...topics].map(({ category }) => category);
  if (type === 'income') names.push('其他收入');
  return [...new Set(names)].slice(0, 3);
}

/** How many days back a name still tells when money was spent, and not what for. */
function mostDaysBack(name: string, isOneDay: boolean): number {
  // 8月电费 that is entered in December was paid for August, not then.
  if (!isOneDay) return 31;
  // 23号的机票 that is entered on the 17th is for a day to come.
  if (/^\D{0,2}\d+号$/.test(name)) return 20;
  // 三八节的补贴
  return /[月年前]/.test(name) ? Number.POSITIVE_INFINITY : 60;
}

/** Signs that a day to come isn't the one on which the money goes: 他说明天给我. */
const PAID = /了|[付交]过|今天|说|\b(?:paid|bought|booked)\b/i;

/** The day of an entry, null for today; without a word for it, the day given. */
export function dateIn(text: string, today: string, otherwise: string | null = null) {
  const period = findPeriod(text, today, 'past');
  if (!period) return otherwise;
  // 明天午饭30 is meant for tomorrow; 后天的机票800 and 买了明早的票100 were paid today.
  if (period.from === period.to && period.from > today) {
    return text[period.end] === '的' || PAID.test(text) ? null : period.from;
  }
  const most = mostDaysBack(text.slice(period.at, period.end), period.from === period.to);
  return period.to < today && daysBetween(period.to, today) <= most ? period.to : null;
}

/** Where each sum's own words begin and end. */
function cutBetween(text: string, sums: Sum[]): { sum: Sum; at: number; end: number }[] {
  const isNamedFirst = /[一-龥a-z]/i.test(text.slice(0, sums[0]?.at).replace(PAYING, ''));
  const cuts = sums.slice(1).map((sum, i) => {
    const before = sums[i]?.end ?? 0;
    const gap = text.slice(before, sum.at);
    const separators = [...gap.matchAll(SEPARATOR)];
    // 早饭8 午饭25 names the thing first; 50的肉和30的菜 and 35买菜20打车 name the price first.
    if (isNamedFirst && !/^(?:的| (?:for|on) )/.test(gap))
      return before + (separators[0]?.index ?? 0);
    const last = separators.at(-1);
    return before + (last ? last.index + last[0].length : gap.length);
  });
  return sums.map((sum, i) => ({ sum, at: cuts[i - 1] ?? 0, end: cuts[i] ?? text.length }));
}
