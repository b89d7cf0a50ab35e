/*
 * Runs sentences through the parser with a fixed time and no database, and checks that card
 * repayments and questions about coming payments are told from sentences that look much like them.
 * A card is known here only by the words of the sentence, so its hint is what was said, as in
 * amex.
 */
import { expect, test } from 'vitest';
import { understand } from './understand.ts';

const NOW = '2026-03-10 10:00:00';

test.each([
  ['Paid 200 off my Visa', 200, 'Visa'],
  ['put 300 toward the amex', 300, 'amex'],
  ['credit card bill 640', 640, null],
  ['paid my credit card bill yesterday 640', 640, null],
  ['paid the Chase card 250', 250, 'Chase'],
  ['还信用卡 640', 640, null],
  ['交信用卡 640', 640, null],
  ['花呗账单 500', 500, '花呗'],
  ['花呗 还款 500', 500, '花呗'],
  ['paid down my visa by 150', 150, 'visa'],
])('%s pays a card back, which is no spending', (text, amount, hint) => {
  expect(understand(text, NOW)).toMatchObject({
    intent: 'help',
    help: { go: 'cards', todo: true, told: { amount, hint } },
  });
});

test.each([
  'credit card annual fee 200',
  'paid my library card 5',
  'paid 80 on my Visa for shoes',
  '信用卡年费 200',
  '信用卡买衣服200',
])('%s is spending', (text) => {
  expect(understand(text, NOW)).toMatchObject({ intent: 'record', record: { type: 'expense' } });
});

/**
 * Expected where a question is about the next payment and not a span of days: it counts from the
 * day of `NOW`, and no end is checked.
 */
const NEXT = { from: '2026-03-10', next: true };

// 2026-03-10 is a Tuesday, so next week runs from Monday the 16th to Sunday the 22nd, while 接下来
// reaches a month ahead, to 2026-04-10.
test.each([
  ['下周要付什么钱', { from: '2026-03-16', to: '2026-03-22', keyword: null, next: false }],
  ['what bills are due next week', { from: '2026-03-16', to: '2026-03-22', next: false }],
  ['接下来要付哪些钱', { from: '2026-03-10', to: '2026-04-10', next: false }],
  ['when is the rent due', { ...NEXT, keyword: 'rent' }],
  ['房租什么时候交', { ...NEXT, keyword: '房租' }],
  ['下期分期多少钱', { ...NEXT, keyword: null, of: 'installment' }],
  ['冰箱分期还剩多少', { ...NEXT, keyword: '冰箱' }],
  ['信用卡还要还多少', { ...NEXT, keyword: null, of: 'card' }],
  ['when is my next card payment', { ...NEXT, keyword: null, of: 'card' }],
  ['when is the next payment', { ...NEXT, keyword: null, of: null }],
  ['how much do I owe on my Visa', { ...NEXT, keyword: 'Visa', of: 'card' }],
])('%s asks what is to be paid', (text, query) => {
  // Fields that a row leaves out aren't compared: 冰箱分期还剩多少 says nothing of `of`.
  expect(understand(text, NOW).query).toMatchObject({ kind: 'payables', ...query });
});

test.each([
  ['作业什么时候交', 'event_list'],
  ['when is the library book due', 'event_list'],
  ['这个月学费花了多少', 'spend_sum'],
  ['when did we pay the rent', 'spend_list'],
  ['信用卡额度还剩多少', undefined],
  ['how much do I owe ben', undefined],
])('%s asks for something else', (text, kind) => {
  // An undefined kind also passes where no query comes back at all.
  expect(understand(text, NOW).query?.kind).toBe(kind);
});
