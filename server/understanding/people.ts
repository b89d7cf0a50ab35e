/** Words for the one with whom the user shares the home. */
export const PARTNER =
  '老婆|老公|媳妇儿?|老头子|老伴儿?|老太婆|(?:孩子|娃儿?)他?[爸妈]|当家的|妻子|丈夫|先生|太太|爱人|对象|另一半|女朋友|男朋友|' +
  'wife|husband|partner|girlfriend|boyfriend';
const KIN =
  '(?:孩子|娃)他?[爸妈]|爸爸妈妈|爸妈|[老爷]爸|[老姆]妈|爸爸?|妈妈?|爷爷|奶奶|外公|外婆|姥姥|姥爷|公公|婆婆|岳父|岳母|丈母娘|老丈人|' +
  '哥哥?|姐姐?|弟弟?|妹妹?|儿子|女儿|闺女|孩子们?|娃|宝宝|家里人|家人|大家|TA|[他她]们?|' +
  'mom|mum|mother|dad|father|parents|son|daughter|kids?|sister|brother|him|her|them';

/** Those who give to the young: what comes from them was not spent. */
export const ELDERS =
  '爸妈?|妈妈?|爷爷|奶奶|外公|外婆|姥姥|姥爷|公婆|公公|婆婆|岳父|岳母|丈母娘|老丈人|[大小老]?[姑舅姨叔伯]';

/** The pattern of somebody whom a sentence speaks to, with the word for them as its group. */
export function personPattern(names: readonly string[]): string {
  const known = names
    .toSorted((a, b) => b.length - a.length)
    .map((name) => name.replace(/[^\p{L}\p{N}]/gu, '\\$&'));
  return `(?:(?:我们?|咱们?)家?|my )?(${[...known, PARTNER, KIN, '[小阿老][一-龥]', '[A-Z][a-z]+'].join('|')})`;
}
