import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { toCents, toYuan } from '../values/cents.ts';
import { momentOf, wallTime } from '../values/clock.ts';
import { debtsOf, debtsWith } from './debts.ts';
import { groupFor, idOf, peopleOf, requireGroup } from './groups.ts';
import type { Payment } from './payments.ts';

/** How long the nudge stays after it was shown first. */
const NUDGE_MS = 10 * 60_000;

/** More payments than anybody looks through. */
const LISTED = 100;

/** What went between a person of a group and others: what waits for a yes first, then the latest. */
const paymentsWith = (db: Database, personId: number) =>
  db.all<Payment>(
    `SELECT * FROM group_payments WHERE (from_id = :personId OR to_id = :personId) AND amount > 0
      ORDER BY confirmed_at IS NOT NULL, id DESC LIMIT :most`,
    { personId, most: LISTED },
  );

/** Who in a group has to pay whom, with what the user owes and is owed, and what was paid of it. */
export function groupSettlement(db: Database, user: User, groupId: number) {
  const { me } = requireGroup(db, user, groupId);
  const people = new Map(peopleOf(db, groupId).map((person) => [person.id, person]));
  const userIdOf = (id: number) => idOf(people.get(id) ?? { id, user_id: null });
  const nameOf = (id: number) => people.get(id)?.name ?? '';
  const { members } = groupFor(db, user, groupId);
  const debts = debtsOf(db, groupId);
  const ofMine = [
    ...debts
      .filter(({ from, to }) => from === me.id || to === me.id)
      .map((debt) => ({ ...debt, paymentId: null, saidPaid: false, received: false })),
    ...paymentsWith(db, me.id).map(({ id, from_id, to_id, amount, confirmed_at }) => ({
      ...{ from: from_id, to: to_id, amount, paymentId: id },
      ...{ saidPaid: true, received: confirmed_at !== null },
    })),
  ];
  const stateOf = ({ paymentId, amount, saidPaid, received }: (typeof ofMine)[number]) => ({
    ...{ recordId: null, paymentId, amount: toYuan(amount), saidPaid, received },
  });
  const advance = advanceTo(db, me.id);
  return {
    total: toYuan(members.reduce((sum, { paid }) => sum + toCents(paid), 0)),
    myShare: members.find(({ isMe }) => isMe)?.share ?? 0,
    mineAdvance: advance > 0 ? toYuan(advance) : null,
    transfers: debts.map(({ from, to, amount }) => ({
      fromId: userIdOf(from),
      from: nameOf(from),
      toId: userIdOf(to),
      to: nameOf(to),
      amount: toYuan(amount),
    })),
    members,
    dues: ofMine
      .filter(({ to }) => to === me.id)
      .map((due) => ({ userId: userIdOf(due.from), name: nameOf(due.from), ...stateOf(due) })),
    myClaims: ofMine
      .filter(({ from }) => from === me.id)
      .map((claim) => ({ payeeUserId: userIdOf(claim.to), ...stateOf(claim) })),
  };
}

/** What a person is owed in a group and hasn't got for sure. */
function advanceTo(db: Database, personId: number): number {
  const said = db.get<{ amount: number }>(
    `SELECT coalesce(sum(amount), 0) AS amount FROM group_payments
      WHERE to_id = ? AND confirmed_at IS NULL`,
    personId,
  );
  return debtsWith(db, personId)
    .filter(({ to }) => to === personId)
    .reduce((sum, { amount }) => sum + amount, said?.amount ?? 0);
}

/** What the user paid for others in all groups and has not got back. */
export function advanceOf(db: Database, user: User): { amount: number | null } {
  const open = db
    .all<{ id: number }>('SELECT id FROM group_people WHERE user_id = ?', user.id)
    .reduce((sum, { id }) => sum + advanceTo(db, id), 0);
  return { amount: open > 0 ? toYuan(open) : null };
}

/** The nudge for who still owes something: it comes once, and not to those who don't want it. */
export function groupNudge(
  db: Database,
  user: User,
  groupId: number,
  { seen, off, restore }: { seen?: boolean; off?: boolean; restore?: boolean },
) {
  const { me } = requireGroup(db, user, groupId);
  const now = wallTime();
  if (seen) {
    db.run('UPDATE group_people SET nudged_at = coalesce(nudged_at, ?) WHERE id = ?', now, me.id);
  }
  if (off || restore) {
    db.run('UPDATE group_people SET nudge_off = ? WHERE id = ?', off ? 1 : 0, me.id);
  }
  const state = db.get<{ nudged_at: string | null; nudge_off: 0 | 1 }>(
    'SELECT nudged_at, nudge_off FROM group_people WHERE id = ?',
    me.id,
  );
  const shownAt = state?.nudged_at;
  const isNew = !shownAt || momentOf(now).getTime() - momentOf(shownAt).getTime() < NUDGE_MS;
  const owes = debtsWith(db, me.id).some(({ from }) => from === me.id);
  return { show: owes && isNew && !state?.nudge_off, ask: '', note: '' };
}
