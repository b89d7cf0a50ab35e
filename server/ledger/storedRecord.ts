import type { Book } from './seeds.ts';

export type RecordType =
  'expense' | 'income' | 'refund' | 'transfer' | 'debt_in' | 'debt_out' | 'advance_back';

/**
 * What is stored of an entry when it is made, in cents. All other types of entries rest on this one, so
 * that the compiler finds every place that a new column concerns.
 */
export interface NewRecord {
  family_id: number;
  user_id: number;
  book: Book;
  type: RecordType;
  /** In its own currency. */
  amount: number;
  currency: string;
  /** Null for yuan. */
  fx_rate: number | null;
  /** In yuan. */
  value: number;
  record_date: string;
  record_time: string | null;
  created_at: string;
  remark: string;
  category_id: number | null;
  account_id: number | null;
  to_account_id: number | null;
  /** What it was paid with, or paid back on; `obligations.ts` reads this and the next three. */
  card_id: number | null;
  debt_id: number | null;
  /** The installment plan that it pays a period of. */
  plan_id: number | null;
  /** Which period of that plan, or of the plan of its debt. */
  period_no: number | null;
  for_user_id: number | null;
  visibility: 'family' | 'private';
  confirm_status: 'confirmed' | 'pending' | 'rejected';
  refund_of: number | null;
  group_id: number | null;
  /** What counts of it in yuan where not all does: of a group entry the parts of the author's household. */
  own_share: number | null;
  /** Of that the author's own part, which alone the family divides. */
  author_share: number | null;
  /** JSON list: the members when it was made, who bear it together. */
  shared_by: string | null;
  client_key: string | null;
  /** Whether a sentence was understood or a form filled in. */
  via: 'text_ai' | 'manual' | null;
  import_batch_id: number | null;
  /** The line of the bill that it was read from. */
  import_line_no: number | null;
}

/** An entry as it is stored, with what became of it. */
export interface StoredRecord extends NewRecord {
  id: number;
  confirmed_by: number | null;
  confirmed_at: string | null;
  voided_at: string | null;
  shop_name: string | null;
  shop_city: string | null;
  taste_rating: number | null;
  taste_quote: string | null;
}
