import { SURNAMES } from '../../../src/understand/surnames.ts';

/** Words for the one with whom the user shares the home. */
export const PARTNER =
  '老婆子?|老公|媳妇儿?|老头子|老伴儿?|老太婆|堂客|婆姨|那口子|(?:(?:孩[子儿]|娃儿?)[他她]?|[他她])[爸妈爹娘]|当家的|妻子|丈夫|先生|太太|爱人|对象|另一半|女朋友|男朋友|' +
  'wife|husband|hubby|hubs|missus|partner|spouse|fianc[eé]e?|girlfriend|boyfriend|(?:other|better) half';
/** Parents, brothers, sisters and so on, also as they are called for a child: 孩子爷爷. */
const RELATIVES =
  '(?:(?:孩子|娃儿?|宝宝)[他她]?)?(?:爸爸妈妈|爸妈|[老爷]爸|[老姆阿]妈|老豆|爸爸?|妈妈?|麻麻|粑粑|爹|爷爷|奶奶|外公|外婆|姥姥|姥爷|' +
  '公公|婆婆|岳父|岳母|丈母娘|老丈人|[大小老二三]?(?:姑[妈父姑]?|舅[妈舅]?|姨[妈父]?|叔叔?|伯[伯父]?|婶婶?|嫂子?|哥哥?|姐[姐夫]?|弟弟?|妹妹?儿?))';
const ENGLISH_RELATIVES =
  '(?:(?:grand)?(?:mother|father|ma|pa)|mummy|mommy|mum|mom|daddy|dad|grann?y|gran(?:dad)?|nann?a|nan|brother|sister|son|daughter|aunt(?:ie|y)?|uncle|cousin)(?:[- ]in[- ]law)?';
/** Whoever of the family can have money of their own. */
export const FAMILY = `${RELATIVES}|${ENGLISH_RELATIVES}`;

/** Those for whom others pay at home. */
export const CHILDREN =
  '儿媳妇|儿子|女儿|闺女|孩子们?|娃[儿娃]?|宝宝|[大二三小]宝|老[二三幺]|(?:大|小|外)?(?:侄|外甥|孙)[子女儿]?|[表堂][哥姐弟妹]';
/** Those who share a bill, and give back what was laid out for them. */
export const COMPANIONS = '室友|舍友|闺蜜|发小|同[学事]|朋友|邻居|亲戚|亲家|工友|徒弟|搭子';
export const ENGLISH_COMPANIONS =
  '(?:girl|boy)?friend|mate|flatmate|room ?mate|housemate|colleague|co-?worker|neighbou?r|buddy';
/** Those who get wages from somebody at home or in a shop. */
export const HELPERS =
  '阿姨|保姆|月嫂|钟点工|保洁|师傅|工人|员工|店员|伙计|学徒|司机|兼职|帮工|护工';
/** Those who pay for work, for goods or for a room. */
export const CUSTOMERS =
  '客户|客人|顾客|甲方|买家|金主|品牌方|雇主|学[员生]|租客|房客|家长(?!群|会|委|给老师)';
export const ENGLISH_CUSTOMERS = '(?:clients?|customers?|buyers?|tenants?|lodgers?|pupils?)';
/** Those who pay wages. */
export const ENGLISH_EMPLOYERS = '(?:boss|employer|manager|company|work)';

/** Somebody who is called by name: 小王, 李阿姨, 王总. */
export const CALLED = `[小老阿][${SURNAMES}](?![${SURNAMES}]?[店馆记])|[${SURNAMES}][大小]?(?:总|工|姐|哥|叔叔?|姨|婶|嫂|爷爷|奶奶|老师|师傅|老板|阿姨|经理|先生|太太|女士)`;

/** Whoever can have paid for something, beside oneself. */
export const ANYBODY = `${CALLED}|${PARTNER}|${FAMILY}|${CHILDREN}|${COMPANIONS}|${ENGLISH_COMPANIONS}`;

/** A pattern of some names, the longer ones first, and of others. */
export const anyOf = (names: readonly string[], ...others: string[]) =>
  [
    ...names
      .toSorted((a, b) => b.length - a.length)
      .map((name) => name.replace(/[^\p{L}\p{N}]/gu, '\\$&')),
    ...others,
  ].join('|');

/** The pattern of somebody whom a sentence speaks to, with the word for them as its group "to". */
export const personPattern = (names: readonly string[]) =>
  `(?:(?:我们?|咱们?|俺)?家?)(?<to>${anyOf(
    names,
    RELATIVES,
    CHILDREN,
    COMPANIONS,
    '阿姨|保姆|房东|老师|全家人?|家里人|家人|大家|TA|[他她]们?',
    PARTNER,
    '[小阿老][一-龥]',
    '[A-Z][a-z]+',
  )})`;

/** The same in an English sentence, where anybody can stand behind "tell". */
export const englishPersonPattern = (names: readonly string[]) =>
  `(?:(?:my|our|the|your) )?(?<to>${anyOf(
    names,
    'better half|old (?:man|lady)|[a-z]+[- ]in[- ]law',
    '(?:aunt(?:ie|y)?|uncle|ate|kuya|tit[ao]|cousin|gran[a-z]*|m(?:r|r?s|iss)\\.?) (?-i:[A-Z][a-z]+)',
    '[a-z]+',
  )})`;
