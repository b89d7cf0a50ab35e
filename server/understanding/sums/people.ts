const PAIRS =
  '爸爸?妈妈?|父母|公婆|爷爷奶奶|外公外婆|姥姥姥爷|岳父岳母|侄子侄女|儿子女儿|儿女|双胞胎|老两口';
const FAMILY = `${PAIRS}|爸爸?|妈妈?|爷爷|奶奶|外公|外婆|姥姥|姥爷|公公|婆婆|岳父|岳母|老公|老婆|媳妇|儿子|女儿|闺女|孩子|娃|哥哥?|姐姐?|弟弟?|妹妹?|侄子|侄女|外甥女?|孙子|孙女`;
const AND = '(?:[和跟与、]|还有|以及)';
const listOf = (person: string) => `((?:${person})(?:${AND}?(?:${person}))*)`;

/** Those that something was for: 给儿子和女儿买鞋. */
const FOR = new RegExp(
  `给${listOf(`${FAMILY}|[小老阿][一-龥]`)}(?=[各每一]|买|发|订|换|报|包|转|做|配|剪|交)`,
);
/** Those of the family whom one took along: 跟爸妈看电影. */
const WITH = new RegExp(`(?:带着?|陪着?|[跟和])${listOf(FAMILY)}`);
const PERSON = new RegExp(`(${PAIRS})|${FAMILY}|[小老阿][一-龥]`, 'g');

const countIn = (list: string) =>
  [...list.matchAll(PERSON)].reduce((count, [, pair]) => count + (pair ? 2 : 1), 0);

/** For how many people something was that names them without a number; 0 where it names none. */
export function countNamed(text: string): number {
  const list = FOR.exec(text)?.[1];
  if (list) return countIn(list);
  const along = WITH.exec(text)?.[1];
  return along ? countIn(along) + 1 : 0;
}
