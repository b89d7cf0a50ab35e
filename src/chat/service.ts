import type { Book, EntryType } from '../../contract/ledger';
import type { Replies } from '../../contract/replies';
import { request } from '../core/net/client';
import { queryOf } from '../core/net/query';
import { getLocale, type Locale } from '../i18n/i18n';
import { scopeOf } from '../ledger/book';

/** One thing that was said, as the server reads the talk so far. */
export interface ChatTurn {
  role: 'user' | 'assistant';
  content: string;
}

/** What the chat proposes to do, by kind. */
interface Drafts {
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

/** Something that the chat offers to do. Nothing of it is stored before the user agrees. */
export type ChatAction = {
  [Kind in ActionKind]: { kind: Kind; draft: Drafts[Kind]; client_key: string };
}[ActionKind];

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

const MOST_TURNS = 16;

/** What both ways to ask for a reply send. */
export const chatQuestion = (
  text: string,
  history: readonly ChatTurn[],
  lang: Locale,
  pending?: ChatPending,
) => ({
  text,
  history: history.slice(-MOST_TURNS),
  lang,
  ...(pending && { pending }),
  scope: scopeOf(),
});

export type ChatQuestion = ReturnType<typeof chatQuestion>;

/** Her whole reply to a line at once; fails with `ApiError`. */
export const chatWithPemmo = (question: ChatQuestion) =>
  request<ChatReply>('/ai/chat', { method: 'POST', body: question });

/** What she says first today; null when she has nothing to say. Fails with `ApiError`. */
export async function fetchOpening(): Promise<string | null> {
  const opening = await request<Replies['GET /ai/opening']>(
    `/ai/opening${queryOf({ lang: getLocale() })}`,
  );
  const say = opening?.say;
  return typeof say === 'string' && say ? say : null;
}

/** Only the vote travels, not what it is about. */
export const submitChatSat = (vote: 'up' | 'down') =>
  request('/ai/chat/sat', { method: 'POST', body: { vote } });
