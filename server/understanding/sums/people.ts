import { CN_DIGITS } from '../../../src/understand/chineseNumbers.ts';
import { CHILDREN, COMPANIONS, FAMILY, PARTNER } from '../words/people.ts';
import { numberOf } from './numbers.ts';

const PAIR =
  '爸爸?妈妈?|父母|公婆|爷爷奶奶|外公外婆|姥姥姥爷|岳父岳母|侄子侄女|孙子孙女|儿子女儿|儿子闺女|儿女|双胞胎|老两口';
const RELATIVE = `${CHILDREN}|${FAMILY}|${PARTNER}|老人`;
/** Two kids, and three carers who each got something: 给三个护工各买了一条围巾. */
const SEVERAL = `[\\d${CN_DIGITS}][个位名][小大]?(?:${RELATIVE}|${COMPANIONS}|学生|[一-龥]{2,4}?(?=各|$))`;
const HOUSEHOLD = `${SEVERAL}|${PAIR}|${RELATIVE}`;
const ANYONE = `${HOUSEHOLD}|[小老阿][一-龥]儿?|[一-龥][姐哥叔姨]`;
const AND = '(?:(?:[和跟与同、]|还有|以及|带[着上]?|陪着?)(?:我(?=[^的们]))?)';
const listOf = (person: string) => `((?:${person})(?:${AND}?(?:${person}))*)`;

/** Those that something was for: 给儿子和女儿买鞋. */
const FOR = new RegExp(
  `给(?:[^，,。\\s\\d]{1,3}(?=\\d))?${listOf(ANYONE)}(?=[各每一]|买|发|订|换|报|包|转|做|配|剪|交)`,
);
/** Those who went along with oneself: 跟爸妈看电影, 我和老公带两个娃. */
const WITH = new RegExp(
  `(?:我们?|俺|咱们?)${AND}${listOf(ANYONE)}|(?:带[着上]?|陪着?|[跟和])${listOf(HOUSEHOLD)}|${listOf(HOUSEHOLD)}${AND}(?:我(?!的)|俺)`,
);
/** 孙子孙女压岁包每个200 */
const EACH = new RegExp(`^${listOf(HOUSEHOLD)}(?=.*(?:[每各]|一人))`);

/** Households that got a present each: 随份子两家各800, but not the 两家各出800 of a shared bill. */
const HOUSES = new RegExp(
  `(?:[随礼给送]|份子)[^，,\\d]*?([\\d${CN_DIGITS}])家[^，,\\d]*?各(?![出付掏摊凑])`,
);

const PERSON = new RegExp(ANYONE, 'g');
const IS_PAIR = new RegExp(`^(?:${PAIR})$`);
const IS_SEVERAL = new RegExp(`^[\\d${CN_DIGITS}][个位名]`);

function countIn(list: string): number {
  const sizes = Array.from(list.matchAll(PERSON), ([person]) => {
    if (IS_PAIR.test(person)) return 2;
    return IS_SEVERAL.test(person) ? numberOf(person.charAt(0)) : 1;
  });
  return sizes.reduce((all, size) => all + size, 0);
}

/** What is done to those taken along alone: 带三个娃打疫苗. */
const DONE_TO = /疫苗|针|体检|看(?:病|牙|眼)|洗牙|[剪理]发|剪头|配镜|[他她]们|一个[娃孩老]/;

const firstOf = (found: RegExpExecArray | null) => found?.slice(1).find(Boolean);

/** For how many people something was that names them; 0 where it names none. */
export function countNamed(text: string): number {
  const houses = HOUSES.exec(text)?.[1];
  if (houses) return numberOf(houses);
  const list = firstOf(FOR.exec(text));
  if (list) return countIn(list);
  const found = WITH.exec(text);
  const along = firstOf(found);
  if (!along) return countIn(firstOf(EACH.exec(text)) ?? '');
  return countIn(along) + (/^带|^陪/.test(found?.[0] ?? '') && DONE_TO.test(text) ? 0 : 1);
}
