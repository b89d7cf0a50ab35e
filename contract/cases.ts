export interface CaseCalls {
  'GET /cases': { query: { status: 'live' | 'closed' }; reply: { cards: CaseCard[] } };
  'POST /cases': { body: NewCase };
  'GET /cases/:id': { reply: { card: CaseCard; events: CaseEvent[] } };
  'POST /cases/:id/accept': null;
  'POST /cases/:id/assign': { body: { user_id: number } };
  'POST /cases/:id/cancel': { body: object };
  'POST /cases/:id/decline': { body: object };
  'POST /cases/:id/done': { body: { receipt_text: string } };
  'POST /cases/:id/progress': { body: object };
  'GET /inbox': {
    query: { status: InboxTab };
    reply: { items: InboxItem[]; counts: Record<InboxTab, number> };
  };
  'POST /inbox': { body: { text: string } };
  'GET /inbox/:id': { reply: { item: InboxItem; events: InboxEvent[] } };
  'POST /inbox/:id/cancel': null;
  'POST /inbox/:id/confirm': { body: NewCase };
}

/** A thing that somebody in the family has to get done. */
export interface CaseCard {
  id: number;
  /** "declined" is one that was handed back; anybody can take it, as they can an open one. */
  status: 'open' | 'accepted' | 'doing' | 'declined' | 'done' | 'cancelled';
  title: string;
  detail: string | null;
  next_step: string | null;
  /** A day, or a day with a time: "2026-11-02 09:00". */
  due_at: string | null;
  /** The money involved, in yuan. */
  amount: number | null;
  assignee_user_id: number | null;
  assignee_name: string | null;
  created_by_name: string | null;
  /** How it ended. */
  receipt_text: string | null;
}

export interface CaseEvent {
  id: number;
  created_at: string;
  user_name: string | null;
  action: string;
  note: string | null;
}

/** What somebody says of a new thing to do. */
export interface NewCase {
  title: string;
  next_step?: string;
  due_at?: string;
  amount?: number;
  /** Left out or null, nobody is on it yet. */
  assignee_user_id?: number | null;
}

/** A sentence that is kept as it was said until somebody decides what it is. */
export interface InboxItem {
  id: number;
  /** Only one that is "needs_confirm" can be decided on. */
  status: string;
  created_at: string;
  raw_text: string;
  user_name: string | null;
}

export interface InboxEvent {
  id: number;
  created_at: string;
  actor_name: string | null;
  event: string;
}

export type InboxTab = 'pending' | 'done' | 'cancelled';
