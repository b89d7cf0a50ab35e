import type { IntentResult } from './intent.ts';
import type { Book, EntryType } from './ledger.ts';

export interface AssistantCalls {
  'POST /ai/chat': {
    body: ChatQuestion;
    reply: Omit<ChatReply, 'cards' | 'psyche'> & { cards?: Foundation[] };
  };
  'POST /ai/chat/sat': { body: { vote: 'up' | 'down' } };
  'POST /ai/chat/stream': { body: ChatQuestion };
  'POST /ai/look': { reply: { unclear: boolean; scene: string } };
  'GET /ai/opening': { query: { lang: 'zh' | 'en' }; reply: { say: string } };
  'POST /ai/parse-image': { query: { scope?: 'shop' }; reply: IntentResult };
  'POST /ai/parse-text': { body: Sentence; reply: IntentResult };
  'POST /ai/parse-voice': { query: { said_at?: string; scope?: 'shop' }; reply: IntentResult };
  'POST /ai/report-local': {
    body: { text: string; layer: 'rules' | 'ondevice'; result: unknown; client_key: string };
  };
  'POST /ai/usage-local': { body: ModelUse };
  'GET /briefing/coldstart': { reply: ColdStartBriefing | null };
  'GET /interest/digest': {
    query: { topic: string; days: number; limit: number };
    reply: InterestDigest;
  };
  'POST /interest/request': { body: { topic: 'tech' | 'finance' }; reply: { status: string } };
  'GET /market/quote': { query: { symbol: string }; reply: Partial<MarketQuote> };
  'GET /model/manifest': {
    reply: Omit<ModelManifest, 'files'> & { files: Omit<ModelFile, 'kind'>[] };
  };
  'GET /notices': { query: { limit: number }; reply: NoticeList };
  'GET /proactive/latest': { reply: { item: ProactiveItem | null } };
  'POST /proactive/:id/outcome': { body: { outcome: 'accepted' | 'rejected' } };
  'POST /proactive/optin': { body: { on: 0 | 1 }; reply: { proactive_optin: 1 | 0 } };
  'GET /proactive/state': { reply: ProactiveState };
  'GET /sdui/feed': { query: { scene: string }; reply: SduiFeed | null };
  'POST /style/direct': { body: { text: string }; reply: StyleSpec };
  'POST /typing/events': { body: { events: TypingEvent[] } };
  'POST /typing/optin': { body: { on: 0 | 1 }; reply: TypingState };
  'GET /typing/state': { reply: TypingState };
}

type Foundation = Required<Pick<ChatCiteCard, 'memory_card_id' | 'date' | 'title'>>;

/** A line of the chat with the talk before it. */
export interface ChatQuestion {
  text: string;
  history: ChatTurn[];
  lang: 'zh' | 'en';
  pending?: ChatPending;
  scope?: 'shop';
}

/** Something said or typed that the server is to understand. */
export interface Sentence {
  text: string;
  client_key?: string;
  said_at?: string;
  /** The questions that this one goes on from, oldest first. */
  before?: readonly string[];
  scope?: 'shop';
}

/** Something that a model of the phone did. */
export interface ModelUse {
  feature: 'intent' | 'persona' | 'ocr' | 'asr';
  ok: boolean;
  ms: number;
  /** The length of a recording. */
  audio_ms?: number;
}

export interface StyleSpec {
  paletteKey: string;
  cardRadius: number;
  density: string;
  motion: string;
  illustration: string;
  /** A few words about the look. */
  note: string;
  /** Nothing fitted the wish, so this is the default. */
  fallback: boolean;
}

/** Something that the assistant says on her own. */
export interface ProactiveItem {
  id: number;
  body: string;
}

export interface ProactiveState {
  /** She may speak first. */
  optin: 1 | 0;
  /** When she is silent, as "HH:MM". */
  quiet: { start: string; end: string };
  recent: { id: number; status: string; sent_at: string | null }[];
}

/** One thing that was said, as the server reads the talk so far. */
export interface ChatTurn {
  role: 'user' | 'assistant';
  content: string;
}

/** What the chat proposes to do, by kind. */
export interface Drafts {
  record: {
    /** The book that it belongs to; the open one when left out. */
    scope?: Book;
    type: EntryType;
    /** 0 when it isn't known. */
    amount: number;
    record_date: string;
    category_id: number | null;
    category_name: string;
    remark: string;
    /** What it is paid from, or paid into. */
    account_id?: number | null;
    /** Or the card. */
    card_id?: number | null;
    shared_by?: number[];
    /** Set where the others aren't to see it. */
    visibility?: 'private';
    account_name?: string | null;
  };
  reminder: {
    title: string;
    /** "YYYY-MM-DD HH:MM"; without it this is something to do at any time. */
    remind_at?: string | null;
    amount?: number | null;
    /** How often it comes, as in the rules of reminders. */
    recur_rule?: string | null;
    /** Several reminders on one card. */
    items?: { title: string; remind_at: string; amount: number | null }[];
  };
  asset: { name: string; kind: 'asset' | 'consumable'; amount?: number | null };
  /** The visit of a shop, to be put on an entry. */
  taste: {
    record_id: number;
    /** "rating" when only the stars are open or given; else the shop is asked for. */
    stage: string;
    shop_name?: string | null;
    shop_city?: string | null;
    rating?: number | null;
    amount?: number | null;
    category_name?: string | null;
  };
  place: {
    shop_name?: string | null;
    shop_city?: string | null;
    rating?: number | null;
    quote?: string | null;
  };
}

export type ActionKind = keyof Drafts;

export type DraftOf<Kind extends ActionKind> = Drafts[Kind];

/** A `ChatAction` as the server sends it. */
export interface ProposedAction {
  kind: string;
  say?: string;
  draft?: object | null;
  client_key?: string;
  /** How many seconds it waits for the user. */
  ttl?: number;
}

/** What a reply is founded on: the visit of a shop, or without `record_id` something remembered. */
export interface ChatCiteCard {
  record_id?: number;
  photo_id?: number;
  city?: string | null;
  shop?: string | null;
  date?: string | null;
  rating?: number | null;
  memory_card_id?: number;
  title?: string;
}

export interface ChatReply {
  reply?: string;
  cards?: ChatCiteCard[];
  /** Counts with `on` 1: the reply went by how well she knows the family. */
  psyche?: { on?: number } | null;
  action?: ProposedAction;
  /** Anything true says that the figures in the reply come from the ledger. */
  facts?: unknown;
  /** The home page has a card for the line. */
  at_home?: boolean;
}

/** The card that the next line may speak of: one that asks for a shop and its stars, or an entry to be put right. */
export type ChatPending =
  | {
      kind: 'taste';
      record_id: number;
      stage: string;
      shop_name: string | null;
      shop_city: string | null;
    }
  | { kind: 'record'; client_key: string; draft: DraftOf<'record'> };

/** Of figures that a source doesn't know there is null. */
export interface MarketQuote {
  /** The server has no figures now, and the rest is missing. */
  unavailable?: boolean;
  name: string;
  unit: string;
  price: number | null;
  change: number | null;
  change_pct: number | null;
  high: number | null;
  low: number | null;
  prev_close: number | null;
  source: string;
  date: string;
  time: string;
  /** Several prices in place of one, with the time that they have in common. */
  items?: IndexQuote[];
  as_of?: string;
}

export interface IndexQuote {
  code: string;
  name: string;
  price: number | null;
  change?: number | null;
  change_pct?: number | null;
}

export interface DigestItem {
  url: string;
  title: string;
  summary: string;
  source: string;
}

export interface InterestDigest {
  items: DigestItem[];
  as_of: string;
}

/** A card that the server puts above an answer. */
export interface SduiCard {
  id: string;
  kind?: string;
  props?: { title?: string; text?: string; action?: { label: string; route: string } };
  /** For kinds that this version doesn't know. */
  fallback?: { title?: string; text?: string };
}

export interface SduiFeed {
  v?: number | string;
  cards?: SduiCard[];
}

/** Something of the family that wants to be known. */
export interface Notice {
  /** The same while the fact stands, another for a new fact: phones remember what was put away. */
  id: string;
  kind: 'confirm' | 'done' | 'info' | (string & {});
  title: string;
  body: string;
  action_label: string;
  action: { target: string };
}

export interface NoticeList {
  items: Notice[];
  /** So many others were not sent. */
  more: number;
}

/** What somebody who comes in may want to go on with. */
export interface ColdStartBriefing {
  chat?: { turns?: { text: string }[]; topic?: string } | null;
  tasks?: { id: number; title: string; remind_at: string | null; overdue: boolean }[];
}

export interface ModelFile {
  kind?: string;
  /** Its name in the release. */
  path: string;
  url: string;
  sha256: string;
  /** In bytes. */
  size: number;
}

/** A release of models: every file is installed under its one version. */
export interface ModelManifest {
  version: string;
  /** The share of devices that get it, in percent; missing, it is for all. */
  rollout?: unknown;
  files: ModelFile[];
}

/** Something noticed while the user typed; it never holds what was typed. Lengths are in UTF-16 units. */
export interface TypingEvent {
  kind: 'pause' | 'rewrite' | 'abandon';
  /** How long a pause was; 0 for the others. */
  duration_ms: number;
  chars_before: number;
  chars_after: number;
  source: TypingSource;
}

/** Which field it was. */
export type TypingSource = 'chat' | 'record_remark';

export interface TypingState {
  /** 1: the user lets the app notice how they type; anything else: not. */
  typing_sense: number;
}
