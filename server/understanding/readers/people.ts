/** Words for the one with whom the user shares the home. */
export const PARTNER =
  '老婆子?|老公|媳妇儿?|老头子|老伴儿?|老太婆|堂客|婆姨|那口子|(?:(?:孩[子儿]|娃儿?)[他她]?|[他她])[爸妈爹娘]|当家的|妻子|丈夫|先生|太太|爱人|对象|另一半|女朋友|男朋友|' +
  'wife|husband|hubby|hubs|missus|partner|spouse|fianc[eé]e?|girlfriend|boyfriend|(?:other|better) half';
/** Parents, brothers, sisters and so on, also as they are called for a child: 孩子爷爷. */
const RELATIVES =
  '(?:(?:孩子|娃儿?|宝宝)[他她]?)?(?:爸爸妈妈|爸妈|[老爷]爸|[老姆阿]妈|老豆|爸爸?|妈妈?|爹|爷爷|奶奶|外公|外婆|姥姥|姥爷|' +
  '公公|婆婆|岳父|岳母|丈母娘|老丈人|[大小老二三]?(?:姑[妈父]?|舅[妈舅]?|姨[妈父]?|叔叔?|伯[伯父]?|婶婶?|嫂子?|哥哥?|姐姐?|弟弟?|妹妹?儿?))';
const ENGLISH_RELATIVES =
  '(?:(?:grand)?(?:mother|father|ma|pa)|mummy|mommy|mum|mom|daddy|dad|grann?y|gran(?:dad)?|nann?a|nan|brother|sister|son|daughter|aunt(?:ie|y)?|uncle|cousin)(?:[- ]in[- ]law)?';
/** Whoever of the family can have money of their own. */
export const FAMILY = `${RELATIVES}|${ENGLISH_RELATIVES}`;

const KIN =
  `${RELATIVES}|` +
  '儿媳妇|儿子|女儿|闺女|孩子们?|娃|宝宝|(?:大|小|外)?(?:侄|外甥|孙)[子女]?|[表堂][哥姐弟妹]|亲家|阿姨|保姆|室友|闺蜜|发小|同[学事]|朋友|邻居|房东|老师|全家人?|家里人|家人|大家|TA|[他她]们?';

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
  `(?:(?:我们?|咱们?|俺)?家?)(?<to>${anyOf(names, KIN, PARTNER, '[小阿老][一-龥]', '[A-Z][a-z]+')})`;

/** The same in an English sentence, where anybody can stand behind "tell". */
export const englishPersonPattern = (names: readonly string[]) =>
  `(?:(?:my|our|the|your) )?(?<to>${anyOf(
    names,
    'better half|old (?:man|lady)|[a-z]+[- ]in[- ]law',
    '(?:aunt(?:ie|y)?|uncle|ate|kuya|tit[ao]|cousin|gran[a-z]*|m(?:r|r?s|iss)\\.?) (?-i:[A-Z][a-z]+)',
    '[a-z]+',
  )})`;
