import { wasRobbed } from '../../../src/understand/danger/need.ts';
import type { Line } from '../line.ts';
import { accountIn } from '../words/accounts.ts';
import {
  ANYBODY,
  anyOf,
  CALLED,
  CHILDREN,
  COMPANIONS,
  CUSTOMERS,
  ENGLISH_COMPANIONS,
  ENGLISH_CUSTOMERS,
  FAMILY,
  HELPERS,
  PARTNER,
} from '../words/people.ts';
import { type EntryType, topicsIn } from '../words/words.ts';
import { tellsCategory } from './entry.ts';

/** What wasn't paid. */
const NOT_YET = '(?!.{0,3}(?:没|不|要|说|欠))';
const CUSTOMER = `(?<![给请送退陪跟和见帮替还约问])(?:${CUSTOMERS})`;
const HAND = `(?:[小老阿][一-龥](?![婆公爸妈子板]|费)|${HELPERS})`;
const SOMEBODY = `(?:我们?家?|咱们?家?)?(?:${CALLED}|${FAMILY}|${PARTNER}|${COMPANIONS}|${CUSTOMERS}|${HELPERS})`;
const ENGLISH_SOMEBODY = `(?:(?:my|our|the|an?|one) )?(?:${FAMILY}|${PARTNER}|${ENGLISH_COMPANIONS}|${ENGLISH_CUSTOMERS}|(?-i:[A-Z][a-z]+))`;
const PAID_IN_ENGLISH = '(?:花了|paid|gave|sent|handed|slipped|wired|transferred)';

/** What tells on which side of a payment one was, whatever the money is called. */
const SIGNS: readonly (readonly [EntryType, RegExp])[] = [
  // 妈妈给我报了驾校3800 is no money that came back, unlike 公司给报了300.
  ['expense', /报了?(?:一?个|了)*(?:名|驾校|[^，,。\d]{0,6}(?:班|课|团|学校|比赛|考试))/],
  // 给顾客退款60, refunded a customer 30, gave a customer her 25 back
  [
    'expense',
    new RegExp(
      `给(?:${CUSTOMERS})[^，,。\\d]{0,4}退|退(?:款|钱|货款|了|给)*(?:${CUSTOMERS})|\\brefund(?:ed|s)? (?:to )?(?:(?:my|our|the|an?|one) )?${ENGLISH_CUSTOMERS}\\b|${PAID_IN_ENGLISH} (?:(?:my|our|the|an?|one) )?${ENGLISH_CUSTOMERS}\\b.*\\bback\\b`,
      'i',
    ),
  ],
  // 收到小李饭钱35, 收学生学费800
  [
    'income',
    new RegExp(
      `(?:^|[^没代\\S])[又刚]?收(?:到了?|了)?(?:[楼对隔][上下门壁面]|合租的?)?(?!我[^们家爸妈哥姐弟妹])${SOMEBODY}`,
    ),
  ],
  // 麻麻给了一百, 奶奶给老三包了1000红包
  [
    'income',
    new RegExp(
      `^\\s*${SOMEBODY}[又刚也非先\\s]*[给塞转打发寄汇]给?(?:了|我们?|咱们?|家里|${CHILDREN}|小[弟妹]|[包塞转打发封寄汇])*个?(?:红包|压岁钱|零花钱|生活费)?\\s*[¥￥]?\\d`,
    ),
  ],
  // Tom paid me 90, lunch money 20 from dad
  [
    'income',
    new RegExp(
      `${PAID_IN_ENGLISH} (?:me|us)\\b(?!.*\\b(?:off|discount|change)\\b)|\\bmoney\\b.* from ${ENGLISH_SOMEBODY}\\b`,
      'i',
    ),
  ],
  // 给保姆发工资, 发工资 小李5000
  [
    'expense',
    new RegExp(
      `给(?!我|自己|每|管)[^，,。\\s\\d]{1,6}?(?:发|付|开|结|转)[^，,。\\d]{0,3}(?:工资|工钱|薪水|奖金|提成)|` +
        `(?:[发付开结]了?)(?:\\d+的?)?(?:工资|工钱|薪水)[给，,：:\\s]*(?:\\d+[块元]?给?)?${HAND}|(?:员工|店员|工人|伙计|帮工)的?(?:工资|工钱)[发付结]了`,
    ),
  ],
  // 给老婆发红包520 is none from her.
  [
    'expense',
    /^(?:我|[今昨前]天|昨晚|刚刚?|又|\s)*给(?!我|咱)[^，,。\s\d]{1,6}?(?:红包|转账|[转分]了)/,
  ],
  // 公司发工资6000, but not 给保姆发工资6000
  [
    'income',
    /^(?:公司|单位|厂里|今天|刚刚?|昨天|\s)*发了?(?:工资|薪水)了?[，,\s]*\d+[块元]?钱?了?$|^(?:[一二三四五六七八九十\d]+月份?|[这上]个?月|[今去]年)?的?(?:工资|薪水|奖金|年终奖)\d+[块元]?(?:今天|现在|刚|才|都)*(?:发|到账?)了?$/,
  ],
  // 给客人便宜了5块，收了95
  ['income', new RegExp(`给(?:${CUSTOMERS})[^。]*[，,]\\s*收了?\\d`)],
  // 客户先付了800定金
  [
    'income',
    new RegExp(
      `^(?!.*(?:退|少付)).*${CUSTOMER}${NOT_YET}[^，,。\\s\\d]{0,6}?(?:预?付|充值|[给转结打交])(?![校学折]|.?老师|我买)(?:清|来|过来)?[了的]?`,
    ),
  ],
  // 收到王老师打衣柜的订金300, 橱柜的尾款收了3200
  [
    'income',
    /^(?!.*收了?我).*(?:收到?了?[^，,。\s\d]{0,10}(?:[定订]金|首款|尾款|预付款|工钱)|(?:[定订]金|首款|尾款|预付款|工钱)[^，,。\s\d]{0,4}\d*[块元]?(?:收[到了]|[到入进][账手]|给我))/,
  ],
  // 给邻居染头发收了180, but not 给孩子看牙医生收了180
  [
    'income',
    /(?:^|[，,\s天末午晚])[给帮替](?!我|咱|自己)[^，,。\s\d]+(?<![师傅板生家店员机方他她们姨])[，,\s]*收(?:[到了]|入)[他她]?们?\d|(?:让|叫|找|请)我[^，,。\d]*[，,\s]*先?[给付]了\d/,
  ],
  // 张姐做窗帘先付了300定金, 今天收了剩下的70
  [
    'income',
    /^(?:[今昨前]天|刚刚?|\s)*(?![我咱给帮请替和跟陪])[一-龥]{1,2}(?:阿姨|姐|哥|叔|婶|嫂|总|老师|先生|太太|女士|老板)(?![给家收])[^，,。\d]{0,12}[付交转]了?\d+[块元]?的?[定订尾]|收[到了]{0,2}(?:剩下|余下)的/,
  ],
  // Dad covered half of the 1,200 repair: the other half is left to pay.
  ['expense', /(?:花了|\b(?:cover(?:ed|s)|pays)) (?:for )?half\b/i],
  // paid Jess her wages
  [
    'expense',
    /(?:花了|\b(?:paid|gave)) (?!me\b|us\b)[a-z' ]{2,30}? (?:his|her|their) [^,.;]*\b(?:wages?|pay|tips?|share)\b/i,
  ],
  // got a 300 advance for the wedding shoot
  [
    'income',
    /^(?:i |we |just |finally )*(?:got|received|took|收到) [^,.;]*\b(?:advance|down ?payment|retainer|deposit)\b|\b(?:client|customer|buyer)'?s'? [^,.;]*\b(?:arrived|landed|came in|is in|cleared)\b|^(?:an? )?(?:advance|retainer|deposit) (?:received|from (?!the bank))\b/i,
  ],
  // last instalment for the tiling came through, half upfront from the school
  [
    'income',
    /\b(?:instal?lment|deposit|balance|payment|advance|fee|half|rest)\b[^,.;]*\b(?:came (?:in|through)|arrived|landed|cleared|(?:is |are )?in (?:for|from)|received)\b|^(?:i |we )*(?:got|received|收到) the (?:[a-z]+ )?(?:instal?lment|payment|half|rest|balance) from\b|\b(?:up ?front|in advance) from\b/i,
  ],
];

/** 40 from Sarah for the tickets, 60 from mum */
const FROM = new RegExp(
  `^\\W*\\d[\\d.,]*(?: [a-z]+)? from (?<who>${ENGLISH_SOMEBODY}(?= for\\b|\\W*$))`,
  'i',
);

/** Whether a sum comes from somebody, and not what it paid for from a shop: 40 from Tesco. */
function isFromSomebody(said: string): boolean {
  const who = FROM.exec(said)?.groups?.who;
  return who !== undefined && !tellsCategory(who, 'expense') && !accountIn(who, 'expense');
}

/** Whether the words of an entry say who paid whom; null when that is left to how such sentences usually are. */
export function typeTold(said: string): EntryType | null {
  if (wasRobbed(said)) return 'expense';
  return SIGNS.find(([, sign]) => sign.test(said))?.[0] ?? (isFromSomebody(said) ? 'income' : null);
}

/**
 * Says of money that it was given back or lent, that several paid, or that it reached oneself, unlike what
 * somebody bought: Tom bought me a scarf for 25.
 */
const OTHERWISE =
  /[还欠借]|(?<![帮替给])我[也只就]?[出付掏]|一半|aa|[各平均]分|每人|给我(?!们?[买付垫])|工资|[定订尾余首][金款]|(?<!\bbought )\bme\b|\b(?:back|owes?|lent|borrowed|half|split|shared?|each|share|wages?|salary)\b/i;

const PAYING =
  '(?:今天|刚才?|先|[帮替给]我们?(?=[付买垫])|也|都|已经|全|来|又|\\s)*(?:[付出掏垫](?![租息差])|买单|结账|请客?(?=[了的\\s\\d]))';
const payersIn = (who: string) => [
  new RegExp(`^\\s*(?:我们?家?)?(?<who>${who})${PAYING}`, 'i'),
  // 晚饭小王请的 88
  new RegExp(
    `(?<![给帮替跟和与请让叫找还借欠同个的位])(?<who>${who})(?:[付出掏垫请]了?|买单|结账)的`,
    'i',
  ),
];
/** Tom paid 60 for petrol, but not rent paid 900. */
const englishPayersIn = (who: string) => [
  new RegExp(
    `^(?:(?:my|our|the) )?(?<who>(?:${who})(?: (?-i:[A-Z][a-z]+))?|(?-i:[A-Z][a-z]+)|s?he)(?: (?:just|already|also|has|kindly|then|again))* (?:paid|covered|bought|got the|fronted|(?:chipped|put) in|(?:forked|shelled|laid) out|picked up)\\b`,
    'i',
  ),
];
/** Whose money is one's own, and words that a sentence of one's own begins with. */
const OWN = new RegExp(
  `^(?:${CHILDREN}|(?:my )?(?:sons?|daughters?|kids?)|i|we|you|it|got|just|have|has|had|already|also|finally|then|today|yesterday|all|both|everything|bills?|deposit|invoice|balance|fees?|total|someone|nobody)$`,
  'i',
);

/** Who paid a sum that a sentence tells of, where that was neither the user nor money for them: 小王出了100. */
export function otherPayer({ text, timeless, sums, people }: Line): string | null {
  if (sums.length !== 1 || OTHERWISE.test(text)) return null;
  const who = anyOf(people, ANYBODY, HELPERS);
  const chinese = payerAmong(payersIn(who), timeless);
  const name = chinese ?? payerAmong(englishPayersIn(who), text);
  if (!name || OWN.test(name)) return null;
  // Rent paid 900 names no Rent.
  const isThing = (type: EntryType) => topicsIn(name, type).length > 0;
  return chinese || !(isThing('expense') || isThing('income')) ? name : null;
}

const payerAmong = (forms: readonly RegExp[], text: string): string | null =>
  forms.map((form) => form.exec(text)?.groups?.who).find(Boolean) ?? null;
