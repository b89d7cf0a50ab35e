import type { IntentResult } from '../../contract/intent.ts';
import { dayStr } from '../core/dates.ts';
import { CN_NUMERALS, MEASURE_WORDS } from './chineseNumbers.ts';

/** What makes a sentence with a sum more than an entry of today, yesterday or the day before, or none at all. */
const MORE_THAN_ENTRY = new RegExp(
  [
    // Questions, wishes and plans
    '[?？吗呢]|什么|怎么|多少|哪|想|打算|准备|提醒|记得|别忘|[叫告].{0,2}[我诉]|来着|明[天晚早]|后天|[下每]个?[周月年]',
    '^(?:how|what|when|where|who|why|which|did|do|does|is|are|can|could|should|show|tell)\\b|\\b(?:remind|remember|forget|message|tomorrow|next|every|want|need|going to|will|plan)\\b',
    // What was not so, and what is put right
    '没(?!事)|不(?!锈)|差点|应该|其实|实际|记[多少成]|那笔|改|错|删|取消|撤',
    "\\b(?:not|no|never|wrong(?:ly)?|should|correct|make it|change|delete|cancel|instead|actually)\\b|n['’]t\\b",
    // Money that is owed, shared, saved or left, and prices beside the one that was paid
    '预算|目标|存|攒|剩|借|欠|贷|垫|还[款钱给了信花]|信用卡|分期|[取提]现|余额|平分|各[付出]|一半|\\baa\\b|[原涨降减免折]|优惠|押金|定金|找[了回零]',
    '\\b(?:budget|goal|sav(?:e|ed|ings)|left|owes?|owed|lent|borrow(?:ed)?|loan|repa(?:y|id)|transfer(?:red)?|withdrew|balance|split|shared?|half|each|off|deposit|instal?ments?)\\b',
    // What one costs, and numbers in words beside the sum
    `一[${MEASURE_WORDS}][\\s，,]*\\d|\\d[块元]?钱?一[${MEASURE_WORDS}]|每|[${CN_NUMERALS}]{2}`,
    // Things at home, and what else is measured
    '登记|物品|囤|household|验证码|密码|血[压糖]|体[温重]|身高|发烧|考了',
    // Other days, and other money
    '大前天|周[一二三四五六日天末]|星期|礼拜|上个?[周月]|去年|\\d[月号]|\\b(?:(?:mon|tues|wednes|thurs|fri|satur|sun)day|last (?!night)|ago)\\b',
    '[$€£₹]|[美欧日港]元|英镑|港币|韩元|泰铢|\\b(?:dollars?|bucks|euros?|pounds?|quid|cents|r[sm]|usd|eur|gbp|hkd)\\b',
  ].join('|'),
  'i',
);

/** A number that can be a sum: no part of a name, a time or a longer number. */
const NUMBER =
  /(?<![\da-z.:：/-])\d+(?:\.\d{1,2})?(?![\d:：/%％-]|\.\d|\s?(?:[ap]m\b|[百千万亿多])|[a-z])/gi;
/** Behind a number that tells how many there are: 3斤苹果, 2 books, 12000步. */
const COUNTED = new RegExp(`^\\s?(?:[${MEASURE_WORDS}罐卷步寸分公度]|(?:people|[a-z]+s)\\b)`, 'i');

const DAYS = [
  [2, /前天|\bday before yesterday\b/i],
  [1, /昨[天晚日儿]|\byesterday\b|\blast night\b/i],
] as const;

/** Words by which money came in, and of what category it is. */
const CAME_IN = [
  ['工资', /工资(?!卡)|薪|\b(?:salary|wages?|got paid|payday)\b/i],
  ['奖金', /奖[学]?金|年终奖|\bbonus\b/i],
  ['退款', /退[款货了回]|\brefund/i],
  ['理财收益', /利息|分红|\b(?:interest|dividends?)\b/i],
  ['红包', /收.{0,4}(?:红包|压岁钱)/],
  ['其他收入', /收[到入]|[到进入]账|报销|(?<![外小])卖|[赚挣赢]|\b(?:received|sold|earned|won)\b/i],
] as const;
/** Where money passes from one to another, the words alone leave open to whom. */
const EITHER_WAY =
  /给[我了]|给.{1,6}[发转打]|[转塞汇]|发[了的下]|补[了贴助发]|到[了啦手]|打[到给款]|报了|收(?![纳款据])|红包|压岁|利是|[养退]\S{0,2}金|阿姨|保姆|\b(?:maid|nanny|helper|tenant|benefit|pay|(?:paid|gave) me|got (?!an? |paid)|from|salary for)\b|['’]s salary/i;

/** What English words say of the category; Chinese ones the card knows itself, but for what is just eaten. */
const SPENT_ON = [
  ['宠物', /\b(?:cat|dog|pet|vet)\b/i],
  ['送礼', /\b(?:presents?|gifts?)\b/i],
  ['居住', /\b(?:rent|mortgage)\b/i],
  ['水电', /\b(?:electric(?:ity)?|water bill|power|utilities)\b/i],
  ['燃气', /\bgas bill\b/i],
  ['宽带', /\b(?:internet|wi-?fi|broadband)\b/i],
  ['通讯', /\b(?:phone bill|top-?up|mobile plan)\b/i],
  ['停车', /\bparking\b/i],
  ['加油', /\b(?:petrol|gas|fuel|diesel)\b/i],
  ['长途票', /\b(?:trains?|flights?|plane)\b/i],
  ['交通', /\b(?:taxi|cab|uber|bus|metro|subway|tube)\b/i],
  ['电影演出', /\b(?:movies?|cinema|films?|concert|theatre)\b/i],
  ['教育', /\b(?:school|tuition|lessons?|course|class)\b/i],
  ['书籍', /\bbooks?\b/i],
  ['药品', /\b(?:medicines?|pills|pharmacy)\b/i],
  ['医疗', /\b(?:doctor|dentist|hospital|clinic)\b/i],
  ['美妆个护', /\b(?:haircut|hairdresser|make-?up|shampoo)\b/i],
  ['服装鞋帽', /\b(?:clothes|coat|shoes|shirt|dress|jacket|trousers|jeans|socks)\b/i],
  ['烟酒', /\b(?:beers?|wine|cigarettes)\b/i],
  ['零食饮品', /\b(?:snacks?|sweets|chocolate|ice cream|drinks?)\b/i],
  ['买菜', /\b(?:groceries|vegetables|fruit|meat|supermarket)\b/i],
  [
    '餐饮',
    /吃(?!药)|\b(?:breakfast|lunch|dinner|supper|coffee|tea|pizza|takeaway|restaurant|meal)\b/i,
  ],
] as const;

const nameIn = (text: string, names: readonly (readonly [string, RegExp])[]) =>
  names.find(([, words]) => words.test(text))?.[0];

/** The one sum of a sentence, beside which others only count things; null where there are more or none. */
function sumIn(text: string): number | null {
  const sums = [...text.matchAll(NUMBER)]
    .filter(({ 0: said, index }) => !COUNTED.test(text.slice(index + said.length)))
    .map(([said]) => Number(said));
  return sums.length === 1 ? sums[0] || null : null;
}

/**
 * The entry that a sentence with one sum tells of, where nobody but the phone may read it; null where more
 * than that is said. The server reads far more, so it is asked wherever that is allowed.
 */
export function plainEntry(sentence: string, now = new Date()): IntentResult | null {
  const text = sentence.trim().replace(/(?<=\d),(?=\d{3}(?!\d))/g, '');
  const amount = MORE_THAN_ENTRY.test(text) ? null : sumIn(text);
  const source = nameIn(text, CAME_IN);
  if (amount === null || !/\p{L}/u.test(text)) return null;
  const name = source ?? nameIn(text, SPENT_ON);
  const daysBack = DAYS.find(([, words]) => words.test(text))?.[0];
  return {
    text,
    intent: 'record',
    reason: null,
    confidence: 0.9,
    confidence_source: 'rules',
    record: {
      type: source ? 'income' : 'expense',
      amount,
      category_candidates: name ? [{ id: null, name }] : [],
      record_date: daysBack ? dayStr(daysBack, now) : null,
      account_hint: null,
      remark: '',
      confidence: 0.9,
      ...(EITHER_WAY.test(text) && { asks: true }),
    },
    records: null,
    reminder: null,
  };
}
