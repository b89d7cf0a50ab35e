import type { Line } from '../line.ts';
import { isChinese } from '../wording/traditional.ts';
import { withMarkedAccounts } from '../words/accounts.ts';
import { without } from '../words/found.ts';
import { type Topic, topicsIn } from '../words/words.ts';

/** Stand for a sum and for a place where one's own money lies. */
const [SUM, PLACE] = ['Ⓜ', 'Ⓟ'];

/** How a language tells that money only changed its place. */
interface Moves {
  /** What else money lies in, beside accounts that have a name. */
  places: RegExp;
  /** What is filled up to be spent, or paid back: no place of one's own money. */
  prepaid: RegExp;
  /** From one place to another. */
  between: RegExp;
  /** Out of a place or into one, where nobody else is named. */
  toOrFrom: RegExp;
  /** The same without a place, which may as well have been spent or received. */
  open: RegExp;
  /** From somewhere to somewhere, which may be places of one's own. */
  fromTo: RegExp;
  /** What tells nothing more. */
  idle: RegExp;
}

const ZH: Moves = {
  places:
    /(?:我|自己|家里?|另外?一?张|[这那]张)*的?(?:Ⓟ的?|(?:基金|股票|证券|理财|活期|定期|储蓄)(?:账户|(?=里))|定期(?:存款)?|活期|理财|[老新另]?(?:银行)?卡(?=[里上]|$|\s)|银行|柜台|柜员机|取款机|atm机?|钱包|存钱罐|保险柜|股市)的?(?:卡|账户|钱包|零钱|余额)*(?:里[面头]?|上|中|那边)?/gi,
  prepaid:
    /信用(?!社)|花[呗贝被]|借呗|白条|公交|地铁|交通|一卡通|饭卡|食堂|餐卡|油卡|校园|购物卡|储值|etc|八达通|悠游|羊城通|医保|社保|公积金|月付|亲/i,
  between: /Ⓟ[^，,。Ⓟ]{0,8}[转提取存挪划充倒汇打放到进→][^，,。Ⓟ]{0,8}Ⓟ/,
  toOrFrom: /[提取存挪倒].*Ⓟ|Ⓟ.*[提取存挪倒]|取[款钱了出现]*Ⓜ|存了Ⓜ|[到进入去往给]了?Ⓟ/,
  open: /转账|Ⓟ.*[转汇打充]|转[出了]Ⓜ|提现Ⓜ|^存[钱款]Ⓜ/,
  fromTo: /从.{1,8}(?:转|挪|划|倒)了?Ⓜ?(?:到|进|去|至)(?!.*(?:号线|学))/,
  idle: /把(?:工资|奖金)(?=[转存放])|今天|刚[才刚]?|[我咱]们?|又|先|已经?|全|都|用|去|回家|放在?家里|备用|楼下|门口|附近|路边|把|从|由|往|给(?=Ⓟ)|在|自己的?|零花钱?|的?钱|现钱|[一总]共|一?[下笔]|[了块元去来出过的再，,。\sⓅⓂ→>-]|提现|取款|存款|转账|充值|[到进入回至]|[转提取存挪划充倒汇打放]|现/g,
};

/** Words that take money to a place of one's own or out of it, and never to somebody else. */
const EN_MOVE =
  'mov(?:ed?|ing)|shift(?:ed)?|put|pulled|swept|deposit(?:ed)?|withdr[ae]w(?:al|n)?|took|drew|got(?=.* out of )|top(?:ped)?[ -]?up|loaded|stashed|stuck|tucked|cashed|花了(?=.* into )|paid(?=.* into )';
/** The same of what may go to somebody else. */
const EN_SEND = 'transfer(?:r?ed)?|sent';

const EN: Moves = {
  places:
    /\b(?:(?:my|our|the|a|other|own|joint|main|cash|instant|holiday|rainy day) )*(?:Ⓟ(?: (?:account|acct|card|wallet|balance|pot|isa|machine|point))?|savings?(?: (?:account|pot))?|checking|current|bank(?: account)?|account|wallet|purse|piggy bank|isa|atm|cash ?(?:machine|point)|cash(?! ?back)|Ⓟ)(?![a-z])|Ⓟ/gi,
  prepaid:
    /credit(?! union)|oyster|octopus|ez-?link|suica|pasmo|icoca|fastag|t-money|easycard|opal|transit|metro|bus|food stamps|ebt/i,
  between: /\bfrom .*Ⓟ.*(?:to|into|onto) Ⓟ|Ⓟ (?:to|into|->|→) Ⓟ/i,
  toOrFrom: new RegExp(
    `(?<![a-z])(?:${EN_MOVE})(?![a-z]).*Ⓟ|Ⓟ.*(?:withdrawal|top[ -]?up)|(?:${EN_SEND}) .*\\b(?:to|into) Ⓟ|\\bwithdr[ae]w Ⓜ`,
    'i',
  ),
  open: /\b(?:transferred|moved|shifted|transfer|sent) (?:.*Ⓟ|Ⓜ)/i,
  fromTo:
    /\b(?:moved|shifted|transferred) .*\bfrom .* to (?!(?:(?:my|our|the) )?(?:m[uo]m|dad|wife|husband|partner|son|daughter|sister|brother|landl|him\b|her\b|them\b))|\b(?:moved|shifted)\b.* (?:to|into) Ⓟ/i,
  idle: new RegExp(
    `(?<![a-z])(?:${EN_MOVE}|${EN_SEND}|i|i've|we|just|now|also|had|have|a|an|the|my|our|own|some|from|to|into|in|onto|out|of|over|off|at|with(?= Ⓜ)|by(?= Ⓜ)|money|bucks|and|it|more|another|up|aside|away|today|back|across|again)(?![a-z])|[ⓅⓂ\\s,.!>→-]`,
    'gi',
  ),
};

/** What costs money on the way from one place to another. */
const FEE = /手续费|利息|服务费|\b(?:fees?|charges?|interest|commission)\b/i;
const isPay = ({ category }: Topic) => /工资|奖金|营业收入/.test(category);
const BOUGHT = /买(?!Ⓟ)|花了|付了|\b(?:bought|spent)\b/i;
/** Behind a sum that was drawn or put aside, what it is meant for. */
const MEANT_FOR = /\bfor .*$/i;

/**
 * Whether money that a text tells of only went from one place of one's own to another: "yes" when nothing
 * else can be meant, "maybe" when it can.
 */
export function isMoved({ text, timeless, sums }: Line): 'yes' | 'maybe' | 'no' {
  if (sums.length !== 1 || FEE.test(timeless)) return 'no';
  const zh = isChinese(text);
  const { places, prepaid, between, toOrFrom, open, fromTo, idle } = zh ? ZH : EN;
  const [sum] = sums;
  if (!sum) return 'no';
  const marked = withMarkedAccounts(
    `${timeless.slice(0, sum.at)}${SUM}${timeless.slice(sum.end)}`,
    (name) => (prepaid.test(name) ? name : PLACE),
  );
  const said = marked.replace(places, (place) => (prepaid.test(place) ? place : PLACE));
  const form = zh ? said.replace(/\s+/g, '') : said.replace(/\s+/g, ' ');
  const isBetween = between.test(form);
  const isNamed = isBetween || toOrFrom.test(form);
  const isFromTo = isBetween || fromTo.test(form);
  if (!isNamed && !isFromTo && !open.test(form)) return 'no';
  const rest = (isNamed && !zh ? form.replace(MEANT_FOR, '') : form).replace(idle, '');
  if (rest === '') return isNamed ? 'yes' : 'maybe';
  // 存钱罐里倒出来的零钱买了瓶酱油 was spent after all.
  const isOther = BOUGHT.test(form) || topicsIn(without(timeless, sum), 'income').some(isPay);
  return isFromTo && !isOther ? 'maybe' : 'no';
}
