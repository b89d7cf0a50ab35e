import { CN_DIGITS } from '../../../src/understand/chineseNumbers.ts';
import { topicsIn } from '../words/words.ts';
import { isSum, numberOf, type SpokenNumber } from './numbers.ts';
import { countNamed } from './people.ts';
import { FOR_ONE, ONE, type Role, UNIT } from './roles.ts';

/** A number of a sentence, with what it stands for. */
export interface ToldNumber extends SpokenNumber {
  role: Role;
}

/** What a price is for, and where that is said: 斤 of 5块一斤. */
export interface Measure {
  name: string;
  at: number;
}

/** As far as the words beside a price tell what it is for. */
const NEAR = 18;
const BEFORE = new RegExp(
  `(?:${ONE}个?|(?=人均|千字))(${UNIT})(?:[^\\d\\s，,。半了]{0,3}|(?<=[每一][人位])[^\\d\\s，,。]{0,5})\\s*$`,
);
const BEHIND = new RegExp(`^\\s*${FOR_ONE}(${UNIT})`);

export function measureOf(text: string, { at, end }: SpokenNumber): Measure | null {
  const from = Math.max(0, at - NEAR);
  const before = BEFORE.exec(text.slice(from, at));
  if (before?.[1]) return { name: before[1], at: from + before.index };
  const behind = BEHIND.exec(text.slice(end, end + NEAR));
  return behind?.[1] ? { name: behind[1], at: end + behind[0].search(/\S/) } : null;
}

/** A measure with which a clause ends, and no price of its own follows as in 西瓜两个 9块. */
const ENDS = new RegExp(`^\\s*.{1,2}(?:[\\s，,。](?!\\s*[\\d${CN_DIGITS}十每])|$)`);
/** What people are counted in: 三个人, 五口, 两个侄子. */
const PEOPLE = /^(?:人|个|口|位|名)/;

const PERSON = /^个?(?:人|口|小?孩|娃|[女儿孙侄]|闺女|外甥|老人|同[事学]|朋友)/;

/** How many people a text speaks of, 1 when it doesn't say. */
export const countPeople = (text: string, numbers: readonly ToldNumber[]) =>
  numbers.find(
    ({ role, end }) => role === 'count' && /^个?人|^[口位家]|^个[平均分]/.test(text.slice(end)),
  )?.value ?? 1;

/** Whether a price that stands before its thing is that of one. */
export const isOfEach = (text: string, { at, end }: SpokenNumber, numbers: readonly ToldNumber[]) =>
  numbers
    .filter(({ role }) => role === 'count')
    .some((count) => {
      const between = text.slice(end, count.at);
      // 三张10块的, 4块的豆浆喝了两杯, 停车5块停了两次
      return (
        (text[end] === '的' && PIECE.test(text.slice(count.end, at))) ||
        TAKEN.test(between) ||
        (/^[一-龥]了$/.test(between) && /^[次趟回]/.test(text.slice(count.end)))
      );
    });
const PIECE = /^[个只件本包瓶杯碗盒袋张份支根双套条桶盘串罐]$/;
const TAKEN = /^的[^\d，,。\s]{1,6}?[喝吃买要拿点坐]了$/;

/** Spans that a price for a month or a night is paid for at once, and how many of those they hold. */
export const SPANS = [
  ['月', '半年', 6],
  ['月', '(?:一?整|一|全)?年', 12],
  ['月', '一?个?季度?', 3],
  ['[天晚]', '一个?周', 7],
] as const;
const PAID_FOR = '[交付买开续订给住]了?';
/** Two that need no number: 来回各4块, 给爸妈各一千. */
const PAIR =
  /来回|往返|上下班|爸妈|父母|公婆|爷爷奶奶|外公外婆|姥姥姥爷|侄子侄女|儿子女儿|我[和跟]/;

/** What each of several people gets one of. */
const OF_PEOPLE = /^[人位双件条张个份套顶副部台只碗杯]?$/;

/** Whether a number counts what a price is for: the 三斤 of 5块一斤 三斤. */
export function isCountedIn(measure: string, text: string, { end }: ToldNumber): boolean {
  const behind = text.slice(end, end + 10).trimStart();
  return (
    behind.startsWith(measure) ||
    behind.replace(/^个/, '').startsWith(measure) ||
    measure === `千${behind[0]}` ||
    /^个(?:$|[\s，,。](?![一-龥]+[一\d]))/.test(behind) ||
    ((/[人位]/.test(measure) || /每人/.test(text)) && PEOPLE.test(behind)) ||
    // 两个人的车票一张50, 给三个孩子买了羽绒服，一件300
    (/[张件条双套针]/.test(measure) && PERSON.test(behind)) ||
    // 两个猫打疫苗，一只90
    (measure === '只' && /^个[猫狗]/.test(behind))
  );
}

/** How many times a price for several was paid: 2 for 10块3斤，买了6斤. */
export function packsFor(price: ToldNumber, numbers: readonly ToldNumber[], text: string): number {
  const [pack, taken, more] = numbers.slice(numbers.indexOf(price) + 1);
  const isPack = pack?.role === 'count' && text.slice(price.end, pack.at).trim() === '';
  const isTaken = taken?.role === 'count' && /[买拿要称割打]了?$/.test(text.slice(0, taken.at));
  if (!isPack || !isTaken || more) return 1;
  return isCountedIn(text.charAt(pack.end), text, taken) ? taken.value / pack.value : 1;
}

/** How many were bought at a price for one: 3 for 5块一斤买了3斤, 1 where nothing tells. */
export function countFor(
  price: ToldNumber,
  measure: string,
  numbers: readonly ToldNumber[],
  text: string,
): number {
  // Of 西红柿两斤8块 排骨一斤42 the 两斤 belongs to the other price, of 一根2块 两根 豆浆3块 to this one.
  const isPriceBetween = (from: number, to: number) =>
    numbers.some(
      (each) =>
        each.at > from && each.at < to && isSum(each) && !['count', 'name'].includes(each.role),
    );
  // The two of 两箱水果，一箱苹果68 aren't all apples.
  const isOfOther = (from: number) => {
    const [, ...ones] = text.slice(from, price.at).split(`一${measure}`);
    return measure !== '' && topicsIn(ones.at(-1) ?? '', 'expense').length > 0;
  };
  const isNear = ({ at, end }: ToldNumber) =>
    at < price.at
      ? !isOfOther(end) && !isPriceBetween(text.slice(0, at).search(/[^\s，,。]*$/), price.at)
      : !isPriceBetween(price.end, at) &&
        (ENDS.test(text.slice(end, end + 5)) || !isPriceBetween(at, text.length));
  const half = ({ end }: ToldNumber) =>
    measure && text.startsWith(`${measure}半`, end) && text[end + 2] !== '价' ? 0.5 : 0;
  const counts: number[] = numbers
    .filter((each) => each.role === 'count' && isNear(each) && isCountedIn(measure, text, each))
    .map((count) => (measure === '千字' ? count.value / 1000 : count.value + half(count)));
  const span = SPANS.find(
    ([one, span]) => new RegExp(one).test(measure) && new RegExp(`${PAID_FOR}${span}`).test(text),
  );
  if (span) counts.push(span[2]);
  // 虾一斤98，要了半斤
  const isHalf = new RegExp(`(?<![${CN_DIGITS}\\d个])半${measure || '$'}`).test(text);
  if (isHalf && counts.every((count) => count === 1)) return 0.5;
  const named = OF_PEOPLE.test(measure) ? countNamed(text) : 0;
  if (named > Math.max(1, ...counts)) counts.push(named);
  else if ((!measure || /各|[一每]个?人/.test(text)) && PAIR.test(text)) counts.push(2);
  const count = Math.max(1, ...counts);
  // 第二杯半价
  return /第二[^，,\s]?半价/.test(text) ? count - Math.floor(count / 2) / 2 : count;
}

const REDUCED = new RegExp(`([\\d.]+|[${CN_DIGITS}]{1,2})折|(?<!第二[^，,\\s]?)半价`);

/** What is left of an old price: 0.8 for 打八折, 0.95 for 九五折, and 1 where nothing was taken off. */
export function shareLeft(text: string): number {
  const found = REDUCED.exec(text);
  if (!found) return 1;
  const [, tenths = '5'] = found;
  return Number(`0.${[...tenths.replace('.', '')].map(numberOf).join('')}`);
}
