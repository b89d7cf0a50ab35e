import { GAP } from './cells.ts';
import { plainRows } from './plainRows.ts';
import type { OcrLine } from './readText.ts';
import { currencyOn } from './receiptCurrency.ts';
import { dateOn } from './receiptDate.ts';
import { shopOn } from './receiptShop.ts';
import { sumOn } from './receiptSum.ts';
import { cameInOn } from './receiptType.ts';

/** What a bill tells, as far as it could be made out. */
export interface ReceiptGuess {
  type: 'expense' | 'income';
  amount: number | null;
  /** Another currency than yuan, also one that entries can't be in. */
  currency?: string;
  /** "YYYY-MM-DD" */
  date: string | null;
  merchant: string | null;
  /** What it was paid with, where the bill names a bank or a wallet. */
  account: string | null;
  /** Merchant, day and sum as somebody would type them; empty when none is known. */
  sentence: string;
  /** Everything that was read. */
  raw: string;
}

/** Rows with somebody's own words for what was bought or paid, which tell neither sum nor day nor shop. */
const OWN_WORDS =
  /^(?:商品(?:说明|名称|信息|描述)|附言|留言|转账(?:说明|备注)|reference|memo)(?::|\s{2})/i;

/** 付款方式 招商银行储蓄卡(1234) */
const PAID_WITH =
  /(?:(?:付款|支付|扣款)(?:方式|账户|账号|渠道)|payment method|paid (?:with|by|from))[\s:：]*([^\n:：]*?(?:银行|支付宝|微信|零钱|花呗|余额宝|信用卡|\bbank|pay\b)[^\s(（]*)/i;

const LEAST_LINES = 3;
const LEAST_SCORE = 0.5;

/** Whether what was read is good enough to be trusted. */
export function assessOcr(
  lines: readonly OcrLine[],
  { minLines = LEAST_LINES, minScore = LEAST_SCORE } = {},
): 'none' | 'blurry' | 'ok' {
  const written = lines.filter(({ text }) => text.trim());
  if (written.length === 0) return 'none';
  const score = written.reduce((sum, line) => sum + line.score, 0) / written.length;
  return written.length < minLines || score < minScore ? 'blurry' : 'ok';
}

/** Finds the sum, the day and the shop in the rows of a bill. */
export function guessReceipt(lines: readonly OcrLine[], today: string): ReceiptGuess {
  const written = lines.map(({ text }) => text.trim()).filter(Boolean);
  const all = plainRows(written);
  const rows = all.filter((row) => !OWN_WORDS.test(row));
  const currency = currencyOn(rows);
  const cameIn = cameInOn(all);
  const amount = sumOn(rows, cameIn);
  const date = dateOn(rows, today, cameIn);
  const raw = written.join('\n').replaceAll(GAP, ' ');
  const merchant = amount === null && date === null ? null : shopOn(rows, cameIn);
  return {
    type: cameIn ? 'income' : 'expense',
    amount,
    ...(currency && { currency }),
    date,
    merchant,
    account: PAID_WITH.exec(raw)?.[1]?.trim() ?? null,
    sentence: [merchant, date, amount].filter((part) => part !== null).join(' '),
    raw,
  };
}
