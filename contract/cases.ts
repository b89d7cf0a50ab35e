import type { CaseCard, CaseEvent } from '../src/family/cases';
import type { InboxEvent, InboxItem, InboxTab } from '../src/family/inbox';

export interface CaseReplies {
  'GET /cases': { cards: CaseCard[] };
  'GET /cases/:id': { card: CaseCard; events: CaseEvent[] };
  'GET /inbox': { items: InboxItem[]; counts: Record<InboxTab, number> };
  'GET /inbox/:id': { item: InboxItem; events: InboxEvent[] };
}
