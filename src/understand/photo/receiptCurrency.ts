import { NO_CURRENCY } from '../intent.ts';

/** How bills abroad write their currencies, also those that entries can't be in; a plain $ is left to the dollar. */
const ABROAD: readonly (readonly [RegExp, string])[] = [
  [/HK\s?\$|\bHKD/i, 'HKD'],
  [/JP\s?¥|\bJPY|円|消費税|税込/i, 'JPY'],
  [/€|\bEUR\b/i, 'EUR'],
  [/£|\bGBP\b/, 'GBP'],
  [/\bAUD\b|\bA\$/, 'AUD'],
  [/\bCAD\b|\bC\$/, 'CAD'],
  [/\bSGD\b|\bS\$/, 'SGD'],
  [/\$\s?\d|\bUSD/i, 'USD'],
];
/** What was paid abroad as a bank at home books it. */
const EXCHANGED = /汇率|交易地金额|折合/;
const YUAN = /¥|元|\b(?:CNY|RMB|WeChat|Alipay|UnionPay)\b|微信|支付宝/i;

/** The currency of a bill; null for yuan, and a value of its own where it says none. On Chinese bills a sign alone says nothing: ¥ is easily misread. */
export function currencyOn(rows: readonly string[]): string | null {
  const text = rows.join('\n');
  if (EXCHANGED.test(text)) return null;
  const [, code = null] = ABROAD.find(([sign]) => sign.test(text)) ?? [];
  if (code === 'HKD' || code === 'JPY') return code;
  if (YUAN.test(text) || /\p{Script=Han}/u.test(text)) return null;
  // Signs such as £ and € may be lost in reading.
  return code ?? (/\p{L}{3}/u.test(text) ? NO_CURRENCY : null);
}
