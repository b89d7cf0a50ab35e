import type { EntryType } from '../words/words.ts';

/** What wasn't paid. */
const NOT_YET = '(?!.{0,3}(?:没|不|要|说|欠))';
/** Those who pay for work. */
const CUSTOMER =
  '(?<![给请送退陪跟和见帮替还约问])(?:客户|客人|顾客|甲方|买家|金主|品牌方|雇主|学员|家长(?!群|会|委|给老师))';
/** Those who get wages from somebody at home or in a shop. */
const HAND =
  '(?:[小老阿][一-龥](?![婆公爸妈子板]|费)|阿姨|保姆|月嫂|钟点工|保洁|师傅|工人|工友|员工|店员|伙计|学徒|司机|兼职|帮工|护工)';

/** What tells on which side of a payment one was, whatever the money is called. */
const SIGNS: readonly (readonly [EntryType, RegExp])[] = [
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
    /^(?:我|[今昨前]天|昨晚|刚刚?|又|\s)*给(?!我|咱)[^，,。\s\d]{1,6}?(?:红包|转账|转了)/,
  ],
  [
    'income',
    /^(?:公司|单位|厂里|今天|刚刚?|昨天|\s)*发了?(?:工资|薪水)了?[，,\s]*\d+[块元]?钱?了?$/,
  ],
  // 客户先付了800定金
  [
    'income',
    new RegExp(
      `^(?!.*(?:退|少付)).*${CUSTOMER}${NOT_YET}[^，,。\\s\\d]{0,6}?(?:预?付|[给转结打交])(?![校学折]|.?老师|我买)(?:清|来|过来)?[了的]?`,
    ),
  ],
  [
    'income',
    /\b(?:clients?|customers?|buyers?|employer)\b(?: (?:just|has|have|already|finally))* (?!.*\b(?:back|returned)\b)(?:花了|paid|gave|sent|put down|transferred|settled)\b/i,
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

/** Whether the words of an entry say who paid whom; null when that is left to how such sentences usually are. */
export const typeTold = (said: string): EntryType | null =>
  SIGNS.find(([, sign]) => sign.test(said))?.[0] ?? null;
