import { CN_DIGITS } from '../../../src/understand/chineseNumbers.ts';
import type { Found } from '../words/found.ts';
import { beginsWithTopic, type Topic, topicsIn } from '../words/words.ts';
import type { Measure } from './prices.ts';
import { COUNT_ALONE, LATELY, type Role, UNIT } from './roles.ts';
import type { Sum } from './sums.ts';

/** A sum, with what the ones behind it have to know of it. */
export interface Told extends Sum {
  role: Role;
  /** What one costs, when the sum is for some of a kind, and what they are counted in. */
  price: number | null;
  measure: Measure | null;
  /** Whether it only tells about how much. */
  isRough: boolean;
  /** Whether it took the place of another sum. */
  isRevised: boolean;
}

/** Words between two sums that name nothing of their own. */
const IDLE = new RegExp(
  `(?:[\\d${CN_DIGITS}十百千半]+|每)个?(?:${UNIT}半?|[大小])|` +
    '最[后终]|结果|后来|终于|[这那]次|这回|实[际付]|到手|老板娘?|师傅|司机|人家|自己|大概|差不多|[一总]共|准确|精确|具体|其实|应该|好像|' +
    '来着|正好|一点|来回|往返|单程|每人|人均|进账|平台|代金|优惠|满减|会员|[讲砍还]价|抹了?零头?|[打完]+折|[平均]?[分摊]|aa|下来|' +
    '加满|网上|店里|刚(?=[转付交给])|[我你他她们挣赚花付给转交收结刷扣抵减抹掉买拿挑割称选要去来用只才就又再还也都是的了吧呢啊嗯哦额对不那这个记算按说讲砍到在有家券整年现价]|[^一-龥]',
  'gi',
);
/** Things whose name is a single character. */
const SHORT = /[米面茶烟酒饭饼汤粥奶糖瓜枣姜布伞鞋包表锁门灯笔书画球爸妈哥姐弟妹爷姑姨舅叔亲]/;
/** Whether a text names something that a sum can be for. */
export function namesThing(text: string): boolean {
  const rest = text.replace(IDLE, '');
  return rest.length > 1 || SHORT.test(rest) || topicsIn(text, 'expense').length > 0;
}

const namesKnown = (text: string) => topicsIn(text, 'expense').some(({ isVague }) => !isVague);

/** What the last digit that isn't 0 counts: 100 for 6700. */
const lastPlace = (amount: number) => 10 ** (/0*$/.exec(String(amount))?.[0].length ?? 0);

/** What stands in the same clause as what follows a text. */
export const lastClause = (text: string) => text.split(/[\s，,。、；;]/).at(-1) ?? '';

const FOOD = /餐饮|买菜|零食饮品/;

/** Whether a sum is paid on top of the one before it: 煎饼8加肠2, 去25回来25, 工时费另收60. */
export function isMore(text: string, last: Told, { at, end }: Found): boolean {
  const between = text.slice(last.end, at);
  if (/(?:多给|[另加][收付摊])了?$/.test(between)) return true;
  // 自行车60，外加一把锁15 are two things.
  if (/[外另]加/.test(between)) return FEE.test(between);
  const named = topicsIn(between, 'expense');
  if (/^\s*\+\s*$|(?<![一-龥])回来?[也又还]?是?$/.test(between))
    return named.length === 0 && !beginsWithTopic(text.slice(end));
  const isFood = ({ category }: Topic) => FOOD.test(category);
  const isForFood = topicsIn(text.slice(0, last.at), 'expense').every(isFood);
  return EXTRA.test(between) && (named.length === 0 || (isForFood && named.every(isFood)));
}
/** What is paid on top of something and never alone. */
export const FEE =
  /小费|工时|(?:服务|打包|配送|手续|上门|运)费|\b(?:tip|service|delivery|shipping|tax)\b/i;
const EXTRA = /加(?![油气电班氟工]|起来)了?[^，,\s]{0,5}$/;

const TURN = new RegExp(LATELY);
/** The 花了 of 买锁花了25 and 买布花了60, which are told alike as they are two things. */
const leadTo = (at: number, text: string) =>
  /([花付交结给收扣刷退还]了?|到账)我?\s*$/.exec(text.slice(0, at))?.[1];

/** Whether a sum is for something else than the one before it, though nothing else is named. */
function isForOther(last: Told, { at, end, role }: Told, text: string): boolean {
  const between = text.slice(last.end, at);
  if (role === 'own') {
    // 老公工资9000，我的6000
    const isPay = ({ category }: Topic) => category === '工资';
    return topicsIn(text.slice(0, last.at), 'income').some(isPay);
  }
  if (role !== 'later') return false;
  // 旧的卖了900 新的花了4299, 早上花了20 晚上花了30
  const isSold = /[卖退赚发领收]了?$/.test(text.slice(0, last.at));
  const isOfOtherTime = last.price === null && /\s{2}/.test(between);
  const lead = leadTo(at, text);
  const isAlike = lead && lead === leadTo(last.at, text) && !TURN.test(between);
  return isSold || isOfOtherTime || isAlike || beginsWithTopic(text.slice(end));
}

/** 4000的冰箱3400拿下 */
const isKnockedDown = (between: string, behind: string) =>
  topicsIn(between, 'expense').length < 2 &&
  /^的[^\s，,。、和]{1,8}(?<![中赢卖退返]了?)$/.test(between) &&
  !behind.startsWith('的') &&
  !beginsWithTopic(behind);

/** Whether a sum says anew what the thing before it cost: 打车预估35 结果41, 奶茶18两杯36. */
export function tellsAnew(last: Told, sum: Told, text: string): boolean {
  const { at, end, role, amount, price } = sum;
  const between = text.slice(last.end, at);
  const clause = lastClause(between);
  if (COUNT_ALONE.test(between) || /不对|不算|错了/.test(between)) return true;
  if (isKnockedDown(between, text.slice(end))) return true;
  if (isForOther(last, sum, text)) return false;
  // 早饭8 打车最后30 are two things, 充100话费 实付98 is one.
  if (['settled', 'own', 'later'].includes(role)) {
    const isOther = role === 'later' ? namesThing(clause) : namesKnown(clause);
    return !isOther || /(?:[扣抵减税]|报(?![纸名]))了?[^了\s]{2}|[定订]金/.test(clause);
  }
  // 打车三十多，看了下是三十六
  const isWithin = amount >= last.amount && amount < last.amount + lastPlace(last.amount);
  if (last.isRough && isWithin) return !namesKnown(between);
  // 做了两小时，一小时120，一共给了250; 游泳一次30，带孩子去的，90; but not 面一碗18 饼子2.
  const isMultiple = last.price !== null && amount > last.price && amount % last.price === 0;
  if (last.price !== null && price === null && !(isMultiple ? namesKnown : namesThing)(clause)) {
    const least = Math.min(last.price, last.amount);
    return amount > least || (amount === least && !clause.includes('又'));
  }
  if (namesThing(between)) return false;
  // 九块 九块钱
  if (amount === last.amount) return !/[又再]|\s{2}/.test(between);
  return last.isRough && amount >= 0.8 * last.amount && amount < 2 * last.amount;
}
