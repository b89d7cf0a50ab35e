import type { OcrLine } from './readText.ts';
import { currencyOn } from './receiptCurrency.ts';
import { dateOn } from './receiptDate.ts';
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
  /** Merchant, day and sum as somebody would type them; empty when none is known. */
  sentence: string;
  /** Everything that was read. */
  raw: string;
}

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
  // Full-width signs and figures become plain ones.
  const rows = written.map((text) => text.normalize('NFKC'));
  const currency = currencyOn(rows);
  const cameIn = cameInOn(rows);
  const amount = sumOn(rows, cameIn);
  const date = dateOn(rows, today);
  const merchant = amount === null && date === null ? null : merchantOn(rows);
  return {
    type: cameIn ? 'income' : 'expense',
    amount,
    ...(currency && { currency }),
    date,
    merchant,
    sentence: [merchant, date, amount].filter((part) => part !== null).join(' '),
    raw: written.join('\n'),
  };
}

const NAMED =
  /^(?:商户(?:全称|名称)?|商家(?:名称)?|收款(?:方|商户|人)(?:全称)?|店名|门店|merchant|paidto|payto)[:\s]*/i;
/** What a slip calls itself, and what stands about it everywhere. */
const NO_NAME =
  /合计|总计|实付|应付|小计|金额|总额|一共|共|小票|结[账帐]单|账单|订单|凭证|发票|收据|详情|欢迎|谢谢|成功|完成|送达|堂食|外卖单|取餐|receipt|invoice|welcome|success|order|thank|\btable\b/i;

/** The shop: as the slip names it, or else the first of its upper rows that can be a name. */
function merchantOn(rows: readonly string[]): string | null {
  const names = rows.map((row) =>
    row
      .replace(/[:·\-—_]/g, ' ')
      .replace(/\s+/g, ' ')
      .trim(),
  );
  const top = names
    .slice(0, 5)
    .find(
      (name) => name.length >= 2 && name.length <= 20 && !/\d/.test(name) && !NO_NAME.test(name),
    );
  if (top) return top;
  const named = names.find((name) => NAMED.test(name) && name.replace(NAMED, '').length >= 2);
  return named?.replace(NAMED, '').slice(0, 20) ?? null;
}
