import type { ParsedCorrection } from './intent.ts';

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
}

/** What a correction changes of an entry that waits; null when it is for another one, or changes nothing. */
export function changeOf(
  { amount: was, remark: noted, category }: Offered,
  { target_hint: hint, old_amount, amount, remark, record_date }: ParsedCorrection,
): Change | null {
  const isOther =
    (old_amount !== null && old_amount !== was) ||
    (hint && ![noted, category].some((name) => name.toLowerCase().includes(hint.toLowerCase())));
  if (isOther || !(amount || remark || record_date)) return null;
  return {
    ...(amount && { amount }),
    ...(record_date && { record_date }),
    ...(remark && { remark }),
  };
}
