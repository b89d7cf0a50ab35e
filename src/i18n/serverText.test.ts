/*
 * Checks the English that serverText and notedText give for the server's Chinese, first on sample
 * sentences and then on the raw source of the server modules. The scans gather Chinese string
 * literals and fail on one that comes back unchanged, so a new sentence there needs its pattern in
 * serverText.ts.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { setLocale } from './i18n';
import { notedText, serverText } from './serverText';

const server = import.meta.glob<string>(
  ['/server/**/*.ts', '!/server/**/*.test.ts', '!/server/**/test*.ts'],
  {
    query: '?raw',
    import: 'default',
    eager: true,
  },
);

/** The Chinese texts in some code, with a number in place of what is worked out. */
const chineseIn = (code: string) =>
  [...code.matchAll(/'([^'\n]*)'|`([^`]*)`/g)]
    .map(([, text, worked]) => text ?? worked?.replace(/\$\{[^{}]*\}/g, '8') ?? '')
    .filter((text) => /\p{Script=Han}/u.test(text));

// Both lookups hand the text back untouched unless the locale is 'en'.
beforeEach(() => setLocale('en'));
afterEach(() => setLocale('zh'));

test.each([
  ['安娜今天记了 1 笔', '安娜 recorded 1 entry today'],
  ['安娜记了一笔 ¥600.00，等你确认', '安娜 recorded ¥600.00, waiting for your OK'],
  ['还剩 ¥12.50，还有 3 天。', '¥12.50 left for 3 days.'],
  ['11 月一共花了 ¥30.00', 'Spent ¥30.00 in Nov'],
  ['银行卡/信用卡', 'Bank or credit card'],
  ['「招行卡」该还款了', '“招行卡” wants to be repaid'],
  ['还差 ¥300.00，02-28 到期。', '¥300.00 to go, due 02-28.'],
  ['(无标题)', '(Untitled)'],
  // A family's own words.
  ['去办签证', '去办签证'],
])('%s is read as %s', (text, english) => {
  expect(serverText(text)).toBe(english);
});

// The first matching pattern wins, so the broad '还{card}' has to stay behind '还款' and '还给{who}';
// ahead of them it would turn 还款 into 'Repaid 款'.
test.each([
  ['刷卡', 'Paid by card'],
  ['还给老张', 'Paid back to 老张'],
  ['老张还款', 'Paid back by 老张'],
  ['还款', 'Repayment'],
  ['手机 第 1/3 期', '手机, period 1 of 3'],
  ['还招行卡', 'Repaid 招行卡'],
])('with a payment %s is noted as %s', (text, english) => {
  expect(notedText(text)).toBe(english);
  expect(serverText(text)).toBe(text);
});

test('all that notices and cards can say has its English', () => {
  const speakers = [
    'assistant/notices',
    'assistant/feed',
    'money/due',
    'memory/relation',
    'reminders/owner',
  ];
  // A path that the glob doesn't hold yields no texts instead of an error; the two toContain
  // checks keep a wholly empty scan from passing.
  const texts = speakers.flatMap((file) => chineseIn(server[`/server/${file}.ts`] ?? ''));
  expect(texts).toContain('去看看');
  expect(texts).toContain('「8」该还款了');
  expect(texts.filter((text) => serverText(text) === text)).toEqual([]);
});

test('all that the server notes with payments has its English', () => {
  const remarks = Object.values(server).flatMap((code) =>
    [...code.matchAll(/\bremark: (.+)/g)].flatMap(([, value = '']) => chineseIn(value)),
  );
  expect(remarks).toContain('刷卡');
  expect(remarks.filter((text) => notedText(text) === text)).toEqual([]);
});
