import type { IntentResult } from '../../contract/intent.ts';
import { CATEGORY_ALIAS, canonicalCategoryName } from './categoryMatch.ts';
import { MEASURE_WORDS } from './chineseNumbers.ts';

/** Who can be told something; the word goes along as the hint to whom. */
const ADDRESSEES = '老婆|老公|媳妇|先生|爱人|另一半|爸爸|妈妈|爸|妈|孩子|TA|他|她';

const AMOUNT = '(\\d+(?:\\.\\d{1,2})?)\\s*(?:元|块钱|块)?';

/** What makes the number before it something else than yuan: 改成8点, 改成3万, 改成100美元. */
const NOT_YUAN = `(?!\\s*(?:[\\d${MEASURE_WORDS}百千万亿元块毛角分美欧港英a-zA-Z%％]|[.,，:：/-]\\d))`;

/** With more than this before it, a correction says which entry it means: 昨天的外卖改成28. */
const LAST_ENTRY =
  '^(?:把)?(?:刚[才刚]?(?:的|记的)?)?(?:[这那上]一?[笔条个]|金额|记录)?(?:的?金额)?(?:[记写]?错了?|不对)?[，,\\s]*';
const CORRECTION = new RegExp(
  `${LAST_ENTRY}(?:实际是|应该是|改成|改为|更正为|更正成)\\s*${AMOUNT}${NOT_YUAN}`,
);
const HOUSEHOLD_ITEM = /^家里新?买了(?:一?[台个件辆套])?([一-龥A-Za-z0-9]{1,15})$/;
/** An item with its price or its number takes more than these rules to read. */
const TELLS_PRICE = /^[\d一二两三四五六七八九十]|花了|付了|[元块钱]$|[一-龥]\d+$/;
const MESSAGE = new RegExp(
  `^跟(${ADDRESSEES})说(?:一?声|一下|下(?![雨雪班午周个次车楼去来]))?[:：，,]?((?![:：，,]).{2,80})$`,
);
const MESSAGE_REQUEST = new RegExp(
  `^(?:帮我)?给我?(${ADDRESSEES})(?:留句话|留个言|带句话|带个话|捎句话|传个话)[:：，,]?(.*)$`,
);

/** Words of money that comes back, is lent or changes hands in another way than by buying. */
const NOT_PLAIN_SPENDING = new RegExp(
  '到账|收到|收了|收钱|进账|利息|退货|退了|退|返现|转入|转给|转我|转来|借|还|欠|贷|分期|垫付|' +
    '卖|售|礼金|收房租|房租收入',
);
const SHORT_RECORD = new RegExp(`^([一-龥]{1,3})\\s*${AMOUNT}$`);

const INCOME_WORDS = new Set(
  '工资 薪水 薪资 奖金 年终奖 分红 收款 报销 收租 发工资 奖励'.split(' '),
);
const NOT_SPENT_ON = ['工资', '奖金', '理财收益', '退款', '红包'];
const EXPENSE_WORDS = new Set([
  ...[...CATEGORY_ALIAS].filter(([, name]) => !NOT_SPENT_ON.includes(name)).map(([word]) => word),
  ...'房租 买菜 加油 水果 药费 学费 停车'.split(' '),
]);

/**
 * The answer to a sentence of one of the few shapes that leave no doubt: a corrected amount, an item
 * bought for the home, a message to pass on, or one word and one amount. Null for every other sentence.
 */
export function matchLocal(sentence: string): IntentResult | null {
  const text = sentence.trim();
  return (
    correction(text) ??
    householdItem(text) ??
    message(text) ??
    (NOT_PLAIN_SPENDING.test(text) ? null : shortRecord(text))
  );
}

/** Null for 0 and for what is too long for a number. */
function readAmount(digits: string | undefined): number | null {
  const amount = Number(digits);
  return Number.isFinite(amount) && amount > 0 ? amount : null;
}

function correction(text: string): IntentResult | null {
  const amount = readAmount(CORRECTION.exec(text)?.[1]);
  if (amount === null) return null;
  return {
    text,
    intent: 'correct',
    reason: null,
    correct: {
      target_hint: null,
      target_date: null,
      old_amount: null,
      amount,
      remark: null,
      record_date: null,
    },
  };
}

function householdItem(text: string): IntentResult | null {
  const name = HOUSEHOLD_ITEM.exec(text)?.[1];
  if (!name || TELLS_PRICE.test(name)) return null;
  return {
    text,
    intent: 'asset',
    asset: { name, kind: 'asset', qty: null, amount: null, note: null },
  };
}

function message(text: string): IntentResult | null {
  const [, addressee, words] = MESSAGE.exec(text) ?? MESSAGE_REQUEST.exec(text) ?? [];
  if (!addressee) return null;
  return { text, intent: 'relay', relay: { text: (words ?? '').trim(), to_hint: addressee } };
}

function shortRecord(text: string): IntentResult | null {
  const [, word = '', digits] = SHORT_RECORD.exec(text) ?? [];
  const amount = readAmount(digits);
  const type = INCOME_WORDS.has(word) ? 'income' : EXPENSE_WORDS.has(word) ? 'expense' : null;
  if (amount === null || type === null) return null;
  return {
    text,
    intent: 'record',
    reason: null,
    confidence: 0.9,
    confidence_source: 'rules',
    record: {
      type,
      amount,
      category_candidates: [{ id: null, name: canonicalCategoryName(word) }],
      record_date: null,
      account_hint: null,
      remark: '',
      confidence: 0.9,
    },
    records: null,
    reminder: null,
  };
}
