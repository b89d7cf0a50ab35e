/*
 * Keeps sentences that a family has jotted down until a member decides on them. `capture` stores
 * one as needs_confirm; `confirmItem` turns it into a card through `addCase`, and `letGo` closes
 * it without one. Both go through `decide`, which lets a sentence be decided once and notes by
 * whom and when. Reading goes through the family's id, so another family's sentence looks like a
 * missing one.
 */
import type { InboxItem } from '../../contract/cases.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { insertNewRow, updateRow } from '../db/rows.ts';
import { Refusal } from '../http/refusal.ts';
import { wallTime } from '../values/clock.ts';
import { addCase, type CaseForm } from './cases.ts';

/**
 * The tab pending stands for the stored status needs_confirm; the other two are stored under their
 * own names.
 */
export type InboxTab = 'pending' | 'done' | 'cancelled';

const READ = `
  SELECT inbox.id, status, inbox.created_at, raw_text, coalesce(nickname, '已注销') AS user_name
    FROM inbox LEFT JOIN users ON users.id = user_id
   WHERE inbox.family_id = ?`;

/** The latest; older ones come up as these are decided. */
const LISTED = 500;

export function inboxOf(db: Database, familyId: number, tab: InboxTab) {
  const items = db.all<InboxItem>(
    `${READ} AND status = ? ORDER BY inbox.id DESC LIMIT ${LISTED}`,
    familyId,
    tab === 'pending' ? 'needs_confirm' : tab,
  );
  // Counted over the whole family, whatever the tab, so the numbers may exceed the items listed.
  const counts = db.get<Record<InboxTab, number>>(
    `SELECT count(*) FILTER (WHERE status = 'needs_confirm') AS pending,
            count(*) FILTER (WHERE status = 'done') AS done,
            count(*) FILTER (WHERE status = 'cancelled') AS cancelled
       FROM inbox WHERE family_id = ?`,
    familyId,
  );
  return { items, counts: counts ?? { pending: 0, done: 0, cancelled: 0 } };
}

function requireItem(db: Database, user: User, id: number): InboxItem {
  const item = db.get<InboxItem>(`${READ} AND inbox.id = ?`, user.familyId, id);
  if (!item) throw new Refusal(404, '这一条不在了');
  return item;
}

export function readInboxItem(db: Database, user: User, id: number) {
  // This must come first: the query below goes by the id alone and relies on the family having
  // been checked here.
  const item = requireItem(db, user, id);
  const decision = db.get<{ at: string; name: string }>(
    `SELECT decided_at AS at, coalesce(nickname, '已注销') AS name
       FROM inbox LEFT JOIN users ON users.id = decided_by
      WHERE inbox.id = ? AND decided_at IS NOT NULL`,
    id,
  );
  // The events aren't stored but put together from the row: the capture, and the decision once
  // `decided_at` is set.
  const { created_at, user_name } = item;
  const events = [{ id: 1, created_at, actor_name: user_name, event: 'capture' }];
  if (decision) {
    const event = item.status === 'done' ? 'confirm' : 'cancel';
    events.push({ id: 2, created_at: decision.at, actor_name: decision.name, event });
  }
  return { item, events };
}

/** Keeps a sentence; under a key that is known it is there already. */
export function capture(db: Database, user: User, text: string, key: string | null) {
  if (!text.trim()) throw new Refusal(400, '先写一句吧');
  insertNewRow(db, 'inbox', {
    family_id: user.familyId,
    raw_text: text.trim(),
    user_id: user.id,
    created_at: wallTime(),
    client_key: key,
  });
}

/**
 * Gives the item as it was read before the update, so its status is still needs_confirm.
 */
function decide(db: Database, user: User, id: number, status: 'done' | 'cancelled'): InboxItem {
  const item = requireItem(db, user, id);
  if (item.status !== 'needs_confirm') throw new Refusal(409, '这一条已经整理过了');
  updateRow(db, 'inbox', id, { status, decided_by: user.id, decided_at: wallTime() });
  return item;
}

/** Makes one thing to do of a sentence, which stays to be read there where the title says less. */
export function confirmItem(db: Database, user: User, id: number, form: CaseForm) {
  // Decision and card stand or fall together: when `addCase` refuses a blank title or a stranger
  // as assignee, the sentence is pending again.
  db.transaction(() => {
    const { raw_text } = decide(db, user, id, 'done');
    addCase(db, user, { ...form, detail: raw_text === form.title.trim() ? null : raw_text });
  });
}

/** Nothing comes of a sentence; it stays to be read. */
export function letGo(db: Database, user: User, id: number) {
  decide(db, user, id, 'cancelled');
}
