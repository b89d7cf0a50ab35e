import type { Book } from './ledger.ts';

/** The structured answer to one sentence. Fields that don't apply are null or missing; the two count alike. */
export interface IntentResult {
  /** The sentence that the answer is about. */
  text: string;
  intent: Intent;
  /** Somebody just talks, and the mascot may too. */
  reason?: 'chat' | null;
  confidence?: number | null;
  confidence_source?: 'rules' | 'model';
  /** True when the category came from a phrase that the family taught. */
  memory_hit?: boolean;
  /** A follow-up that was added after a spending in the same sentence. */
  secondary?: SecondaryReminder | null;
  record?: ParsedRecord | null;
  records?: ParsedRecord[] | null;
  repayment?: ParsedRepayment | null;
  refund?: ParsedRefund | null;
  reminder?: ParsedReminder | null;
  /** Of several reminders in one sentence, all of them. */
  reminders?: ParsedReminder[] | null;
  balance?: ParsedBalance | null;
  query?: ParsedQuery | null;
  asset?: ParsedAsset | null;
  relay?: ParsedRelay | null;
  goal?: ParsedGoal | null;
  place?: ParsedPlace | null;
  /** Beside help it tells which entry that is about. */
  correct?: ParsedCorrection | null;
  help?: ParsedHelp | null;
  info?: ParsedInfo | null;
  quote?: ParsedQuote | null;
}

export type Intent =
  | 'record'
  | 'reminder'
  | 'balance'
  | 'query'
  | 'budget'
  | 'asset'
  | 'relay'
  | 'goal'
  | 'place'
  | 'correct'
  | 'help'
  | 'info'
  | 'quote'
  | 'refuse'
  | 'unknown';

export interface SecondaryReminder {
  kind: 'reminder';
  text: string;
  amount: number | null;
}

export interface CategoryCandidate {
  id: number | null;
  name: string;
}

export interface ParsedRecord {
  /** The book that it belongs to; the open one when left out. */
  scope?: Book;
  type: 'expense' | 'income' | null;
  amount: number | null;
  /** Another currency than yuan that the amount is in, also one that entries can't be in, or `NO_CURRENCY`. */
  currency?: string;
  /** How many yuan one of it was worth, where the sentence says it. */
  rate?: number;
  /** It is open whether this was spent, came in or only moved between one's own accounts: the user says it. */
  asks?: true;
  /** The whole bill, when the amount is only one's own share of it. */
  share_of?: number;
  /** The members of the household who bear it together, where not simply all do. */
  shared_by?: number[];
  /** Who paid, where it wasn't the user. */
  paid_by?: string;
  /** Best first. */
  category_candidates: CategoryCandidate[];
  /** "YYYY-MM-DD"; null means today. */
  record_date: string | null;
  account_hint: string | null;
  /** The card that it was paid with; where the words fit an account or another card as well, all of them. */
  paid_with?: PaidWith[];
  /** In how many periods its card is repaid for it: they are what is owed there, not the whole sum. */
  periods?: number;
  remark: string;
  confidence?: number | null;
}

/** An account or a card of the user. */
export interface PaidWith {
  kind: 'account' | 'card';
  id: number;
  name: string;
}

/** Money that went between the user and another member of the family, so that they get even or as a loan. */
export interface ParsedRepayment {
  is_loan?: true;
  /** Null when several members have that name and it is open which of them is meant. */
  with_user_id: number | null;
  name: string;
  /** All who have it, each with the account that they mostly use. */
  people: { user_id: number; username: string; account_id: number | null }[];
  /** The account that the user mostly uses. */
  account_id: number | null;
  amount: number;
  /** Whether the user gave it or got it; null when neither was said and nothing is owed. */
  direction: 'out' | 'in' | null;
}

/** Money that came back for something that was bought. */
export interface ParsedRefund {
  /** How much came, where the sentence says it. */
  amount?: number;
  /** The entries that it may be for, the newest first. */
  entries: {
    id: number;
    remark: string;
    category_name: string | null;
    record_date: string;
    currency: string;
    /** What earlier refunds have left of it, in its currency. */
    left: number;
  }[];
}

export interface ParsedReminder {
  action?: 'create' | 'done' | 'cancel' | 'reschedule' | null;
  title?: string | null;
  amount?: number | null;
  /** "YYYY-MM-DD HH:MM" in local time. */
  remind_at?: string | null;
  /** True when no clock time was said. */
  time_guessed?: boolean;
  /** What a reminder that is moved keeps of its own time, as the sentence says nothing of it. */
  keeps?: 'day' | 'time' | null;
  /** By how much one is moved, counted from its own time; below 0 it comes earlier. */
  shift_minutes?: number;
  due_at?: string | null;
  for_partner?: boolean;
  /** Which existing reminder a done, cancel or reschedule means. */
  target_hint?: string | null;
  detail?: string;
  one_shot?: boolean;
  /** How often it comes, as in the rules of reminders. */
  recur_rule?: string | null;
  /** It was to repeat in a way that reminders don't know, which has to be said before it is set. */
  asks?: boolean;
}

export interface RangeCandidate {
  key: string;
  label: string;
  from: string;
  to: string;
}

export interface ParsedQuery {
  /** The book that it is about; the household's when left out. */
  scope?: Book;
  /** It asks for the price of a thing: all that is known is what was last paid for it. */
  is_price?: true;
  /** It asks what is left of what came in: 店里这个月赚了多少. */
  net?: true;
  kind: 'spend_sum' | 'spend_list' | 'event_list' | 'asset_list' | 'payables' | (string & {});
  from: string;
  to: string;
  /** What it is about; several things with 、 between them. */
  keyword?: string | null;
  /** Whose money it is about: "我" and "me" are who asks, others are called as the question does. */
  who?: string | null;
  /** What came in is asked for, not what was spent. */
  type?: 'income' | null;
  /** The question names no days, or asks for the first or the last time; whoever knows the ledger looks for them there. */
  days?: 'any' | 'first' | 'last' | null;
  /** What has to be paid is asked for on cards, or on instalment plans, alone. */
  of?: 'card' | 'installment' | null;
  /** Only what comes next is asked for: when is the rent due. */
  next?: boolean;
  /** Days that may be meant, and the likeliest of them; with "" for it, all are, one beside the other. */
  range_ambiguity?: { candidates: RangeCandidate[]; default_key: string } | null;
}

export interface ParsedBalance {
  amount: number | null;
  account_hint: string | null;
}

export interface ParsedAsset {
  name: string;
  kind: 'asset' | 'consumable';
  qty?: number | null;
  amount?: number | null;
  note?: string | null;
}

export interface ParsedRelay {
  text: string;
  to_hint: string | null;
}

/** A shop to keep in mind. */
export interface ParsedPlace {
  shop_name: string;
  /** Stars, 1 to 5. */
  rating: number | null;
  /** What was said of it. */
  quote: string;
}

export interface ParsedGoal {
  title: string;
  target_amount: number | null;
}

/** Old values find the record, new ones change it. */
export interface ParsedCorrection {
  /** The book in which the entry stands; either when left out. */
  scope?: Book;
  target_hint: string | null;
  target_date: string | null;
  old_amount: number | null;
  amount: number | null;
  /** Another currency than yuan that the amount is in. */
  currency?: string;
  /** The name of the category that it belongs to. */
  category?: string;
  /** What it was paid with, as the sentence calls it. */
  account_hint?: string;
  /** The accounts and cards that this fits. */
  paid_with?: PaidWith[];
  /** The amount is what each of several got or paid, not the whole. */
  is_each?: true;
  remark: string | null;
  record_date: string | null;
}

export interface ParsedHelp {
  id: string;
  title: string;
  steps: string[];
  go?: string;
  /** The sentence didn't ask how, it told of something that is still to be done there. */
  todo?: boolean;
  /** It tells what was asked for, not how something is done. */
  tells?: boolean;
  /** Whether it is to be done there at all is for the user to say. */
  asks?: boolean;
  /** What it told, for the form there. */
  told?: ToldMoney;
}

/** What a sentence told that isn't an entry: a debt, a budget, something to save for, words to be noted. */
export interface ToldMoney {
  /** In yuan, above 0. */
  amount?: number | null;
  /** Of whom or what it speaks; all that a note shall say. */
  name?: string | null;
  /** Whether the money comes to the user or leaves them. */
  direction?: 'in' | 'out' | null;
  /** What tells the thing meant from others of its kind. */
  hint?: string | null;
  /** The account that it is paid from, where the words name one. */
  account_id?: number | null;
}

export interface ParsedInfo {
  topic: 'tech' | 'finance' | null;
}

export interface ParsedQuote {
  symbol: string | null;
}

export type RecognitionLayer = 'rules' | 'ondevice' | 'cloud';
