import type { PushPrefs } from './people.ts';

/** What the server sends of an entry: it keeps no word of another member. */
type SentRecord = Omit<LedgerRecord, 'note' | 'note_by_name'>;

export interface LedgerCalls {
  'GET /accounts': { reply: Account[] };
  'POST /accounts': { body: AccountFields; reply: Account };
  'PUT /accounts/:id': { body: { name: string; seen: { name: string } } };
  'DELETE /accounts/:id': null;
  'PATCH /accounts/:id/balance': {
    body: { balance: number; balance_before?: number };
    reply: Account;
  };
  'GET /categories': { query: { children?: '1'; scope?: 'shop' }; reply: Category[] };
  'POST /categories': { body: NewCategory };
  'PUT /categories/order': {
    body: { category_id: number; sort_order: number; moved?: boolean }[];
  };
  'GET /dict': { reply: AccountDict };
  'GET /memories': { reply: MemoryList };
  'POST /memories': {
    body: { phrase: string; kind: 'phrase_map'; mapping?: PhraseMapping; declined?: boolean };
  };
  'PUT /memories/:id': { body: { phrase?: string; mapping?: PhraseMapping | null } };
  'DELETE /memories/:id': null;
  'DELETE /memories/:id/purge': null;
  'GET /memories/lookup': { query: { phrase: string }; reply: MemoryLookup };
  'GET /records': { query: RecordFilters; reply: SentRecord[] };
  'POST /records': { body: RecordDraft | RefundDraft | RepaymentDraft; reply: SentRecord };
  'PUT /records/:id': {
    body: RecordChanges & { seen?: RecordChanges; corrected?: true };
    reply: SentRecord;
  };
  'DELETE /records/:id': null;
  'POST /records/:id/confirm': null;
  'GET /records/:id/photos': { reply: RecordPhoto[] };
  'POST /records/:id/photos': null;
  'DELETE /records/:id/photos/:photoId': null;
  'GET /records/:id/refunded': { reply: { refunded: number } };
  'POST /records/:id/reject': null;
  'POST /records/:id/restore': null;
  'PATCH /records/:id/taste': { body: ShopVisit };
  'GET /records/integrity': { query: { start?: string; end?: string }; reply: IntegrityReport };
  'GET /records/price-history': {
    query: { remark: string; exclude_id?: number };
    reply: PriceHistory;
  };
  'GET /summary/today': {
    reply: Omit<HomeSummary, 'budget'> & { budget: Partial<MonthBudget> };
  };
}

/** Which entries are listed. */
export interface RecordFilters {
  page: number;
  pageSize: number;
  remark?: string;
  /** What a question is about, in place of the filter that this stands for. */
  about?: string;
  /** Whose spending it is. */
  member?: 'me' | 'ta';
  /** Who noted it. */
  author?: 'me' | 'ta';
  visibility?: 'family' | 'private';
  /** The oldest day first, or the most money, of what is booked. */
  sort?: 'date_asc' | 'largest';
  type?: LedgerRecord['type'];
  start?: string;
  end?: string;
  category_id?: number;
  trip?: string;
  tag?: string;
  group_id?: number;
  card_id?: number;
  scope?: 'shop';
  include_voided?: '1';
}

/** Money that went between the user and another member, so that they get even. */
export interface RepaymentDraft {
  type: 'debt_out' | 'debt_in';
  amount: number;
  for_user_id: number;
  record_date: string;
  /** The user's account, and that of the other member, in which the money moves the other way. */
  account_id: number | null;
  to_account_id: number | null;
  /** The other one's entry of the same money, once the user was told of it and means another payment. */
  known_id: number | null;
  is_loan?: true;
  client_key: string;
}

/** Which ledger: the household's, or that of a family shop. */
export type Book = 'home' | 'shop';

/** What the server says of the kinds of accounts. */
export interface AccountDict {
  account_types?: readonly { value: string; label?: string }[];
}

/** A place where money lies. */
export interface Account {
  id: number;
  name: string;
  type: string;
  /** Convert it with `Number` before it is shown or reckoned with; below 0 = money owed. */
  balance: number | string;
  /** A private account is seen by its owner alone. */
  visibility: 'family' | 'private';
}

export type AccountFields = Pick<Account, 'name'> &
  Partial<Pick<Account, 'type' | 'visibility'>> & { balance?: number };

/** The pictures of an entry: a receipt, the thing that was bought. */
export interface RecordPhoto {
  id: number;
}

/** The family's budget of this month. While `set` is false there is none, and the rest means nothing. */
export interface MonthBudget {
  set: boolean;
  state: 'over' | (string & {});
  total: number;
  spent: number;
  /** Below 0 when more was spent. */
  remain: number;
  /** What may still be spent today. */
  daily: number;
  /** What may be spent on each day that is left. */
  perDay: number;
  /** Today included. */
  daysLeft: number;
}

/** What stands on the home page and in several cards. */
export interface HomeSummary {
  /** `count` is the number of entries. */
  month: { expense: number; income: number; balance: number; count: number };
  today: { expense: number };
  /** The last seven days, today last. */
  trend7: { date: string; expense: number }[];
  pending: {
    /** The user's own open reminders. */
    reminders: number;
    /** Entries of others that wait for the user's word. */
    confirms: number;
    assigned_to_me: number;
    /** So many of those assigned are things to do at home, the others reminders. */
    cases: number;
  };
  family: {
    id: number;
    name: string | null;
    /** How well the assistant knows the family, from 0 to 1, as are the scores of its closeness. */
    familiarity: number;
    intimacy_score: number;
    member_count: number;
    /** Entries above it wait for another member's word; null = none does. */
    large_amount_threshold: number | null;
    /** "HH:MM", null when there are no quiet hours. */
    quiet_start: string | null;
    quiet_end: string | null;
  };
  budget: MonthBudget;
  daysTogether: { on: boolean; days: number };
  me: {
    memory_optin: 0 | 1;
    push_prefs: PushPrefs;
  };
}

export interface Category {
  id: number;
  name: string;
  type: EntryType;
  /** Null at the top; there are two levels. */
  parent_id: number | null;
  icon?: string | null;
  /** It came with the ledger. */
  is_system: boolean;
}

export interface NewCategory {
  name: string;
  type: EntryType;
  parent_id?: number;
  scope?: 'shop';
}

/** How a phrase is to be recorded; empty for one that was taught without a meaning. */
export interface PhraseMapping {
  intent?: 'record';
  type?: EntryType;
  category_id?: number | null;
}

export interface LearnedPhrase {
  id: number;
  kind: 'phrase_map' | (string & {});
  phrase: string;
  /** In readable words. */
  meaning: string;
  /** How often the phrase was heard. */
  evidenceCount: number;
  mapping?: PhraseMapping | null;
}

export interface MemoryList {
  items: LearnedPhrase[];
  /** How often a phrase must be heard before it applies by itself. */
  threshold: number | null;
}

export interface MemoryLookup {
  exists: boolean;
  /** "active" = it applies. */
  status?: string | null;
  mapping?: PhraseMapping | null;
}

export type EntryType = 'expense' | 'income';

/** What the user wants to have recorded. */
export interface RecordDraft {
  type: EntryType;
  /** Above 0, in the currency of the entry. */
  amount: number;
  /** "YYYY-MM-DD" */
  record_date: string;
  /** "YYYY-MM-DD HH:MM" */
  record_time?: string;
  category_id?: number | null;
  account_id?: number;
  /** The credit card that it is on, in place of an account. */
  card_id?: number;
  /** The member of the family whom the money was for. */
  for_user_id?: number;
  /** The members of the family who bear it; left out, all do. */
  shared_by?: number[];
  /** Left out, the family sees the entry. */
  visibility?: 'private';
  /** Only together with `fx_rate`, what one unit is worth in yuan, and never for yuan. */
  currency?: Currency;
  fx_rate?: number;
  remark?: string;
  client_key: string;
  via?: 'text_ai' | 'manual';
  scope?: 'shop';
  import_batch_id?: number;
  import_line_no?: number;
  /** The bill names the payment by a number that is the same in the bill of another member. */
  numbered?: boolean;
  /** The user had to change the category, the sum or the day that the assistant understood. */
  corrected?: true;
}

export interface RefundDraft {
  type: 'refund';
  amount: number;
  /** The entry whose money came back. */
  refund_of: number;
  record_date: string;
  remark: string;
}

/** An entry of the ledger. */
export interface LedgerRecord {
  id: number;
  /** The household's when left out. */
  book?: Book;
  type: EntryType | 'debt_in' | 'debt_out' | 'transfer' | 'advance_back' | 'refund';
  /** Convert it with `Number` before it is shown or reckoned with. */
  amount: number | string;
  currency?: string | null;
  fx_rate?: number | null;
  record_date: string;
  record_time?: string | null;
  created_at: string;
  remark?: string | null;
  category_id?: number | null;
  category_name?: string | null;
  category_icon_final?: string | null;
  account_id?: number | null;
  account_name?: string | null;
  to_account_id?: number | null;
  card_id?: number | null;
  /** Known to whose card it is alone. */
  card_name?: string | null;
  /** The author. */
  user_id: number;
  user_name: string;
  visibility: 'family' | 'private';
  /** An entry that is neither pending nor rejected counts. */
  confirm_status?: 'pending' | 'rejected' | (string & {}) | null;
  voided_at?: string | null;
  /** A word that another member left. */
  note?: string | null;
  note_by_name?: string | null;
  tags?: string[] | null;
  shop_name?: string | null;
  shop_city?: string | null;
  taste_rating?: number | null;
  /** Of a refund: the entry whose money came back; null where somebody in a group gave it back. */
  refund_of?: number | null;
  /** Of a refund: the remark of the entry whose money came back. */
  refunded_remark?: string | null;
  /** What it adds to the family's spending, in yuan: below 0 for a refund, 0 for what doesn't count. */
  spent: number;
}

/** What a change of an entry may name; everything else about the entry stays. */
export interface RecordChanges {
  type?: LedgerRecord['type'];
  amount?: number;
  record_date?: string;
  remark?: string;
  category_id?: number | null;
  account_id?: number | null;
  to_account_id?: number | null;
  card_id?: number | null;
  currency?: string;
  fx_rate?: number | null;
  /** This and the next are for the author alone to change. */
  visibility?: LedgerRecord['visibility'];
  for_user_id?: number | null;
}

export interface ShopVisit {
  shop_name: string;
  shop_city: string | null;
  /** Stars, 1 to 5. */
  taste_rating: number;
  /** The user's own words. */
  quote: string;
}

/** What was paid before under the same remark. */
export interface PriceHistory {
  remark: string;
  /** 0 = never. */
  count: number;
  avg: number | null;
  last: { amount: number; record_date: string } | null;
}

export interface IntegritySuspect {
  id: number;
  date: string;
  remark: string;
  /** What is wrong; "account" and "category" mean that the linked one is gone. */
  reason: 'amount' | 'date' | 'account' | 'category' | 'type';
}

export interface IntegrityReport {
  start: string;
  end: string;
  ok: boolean;
  count: number;
  /** Every entry was retrieved, their number is right, the amounts add up. */
  checks: { rows: boolean; count: boolean; sum: boolean };
  /** There were too many entries to check them all. */
  truncated: boolean;
  suspect_count: number;
  suspects: IntegritySuspect[];
}

/** The currencies that an entry can be in. */
export type Currency = 'CNY' | 'USD' | 'HKD' | 'EUR' | 'JPY';
