import type { IntentResult, PaidWith, ParsedCorrection } from '../../contract/intent.ts';

/** An entry that the user was offered and hasn't stored. */
interface Offered {
  amount: number | null;
  remark: string;
  category: string;
}

/** What a correction changes of it. */
interface Change {
  amount?: number;
  record_date?: string;
  remark?: string;
  currency?: string;
  category?: string;
  account_hint?: string;
  paid_with?: PaidWith[];
}

/** "no, 8.50" names no entry, and with none that waits it would be a new one. */
const ONLY_SUM =
  /^(?:不对?|不是|错了|no|nope|sorry|oops|wait|actually)[，,、 ]*(?:是|it'?s|was|make it)?\s*[¥￥$€£]?(\d+(?:\.\d{1,2})?)(?:元|块)?[吧。.!！]*$/i;

/** What a sentence puts right, if it does. */
export function correctionIn({ text, correct }: IntentResult): ParsedCorrection | null {
  const amount = Number(ONLY_SUM.exec(text.trim())?.[1]) || null;
  const nothing = { target_hint: null, target_date: null, old_amount: null, remark: null };
  return correct ?? (amount ? { ...nothing, amount, record_date: null } : null);
}

/** What a correction changes of an entry that waits; null when it is for another one, or changes nothing. */
export function changeOf(
  { amount: was, remark: noted, category }: Offered,
  correct: ParsedCorrection,
): Change | null {
  const { target_hint: hint, old_amount, amount, remark, record_date } = correct;
  const { currency, category: filedUnder, account_hint, paid_with } = correct;
  const isOther =
    (old_amount !== null && old_amount !== was) ||
    (hint && ![noted, category].some((name) => name.toLowerCase().includes(hint.toLowerCase())));
  if (isOther || !(amount || remark || record_date || filedUnder || paid_with)) return null;
  return {
    ...(amount && { amount }),
    ...(record_date && { record_date }),
    ...(remark && { remark }),
    ...(currency && { currency }),
    ...(filedUnder && { category: filedUnder }),
    ...(paid_with && { account_hint, paid_with }),
  };
}
