import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { evenOut } from '../ledger/settlement.ts';
import { toYuan } from '../values/cents.ts';
import { momentOf, wallTime } from '../values/clock.ts';
import { balancesOf, type Debt, debtsOf } from './debts.ts';
import { groupFor, idOf, peopleOf, requireGroup } from './groups.ts';

/** How long the nudge stays after it was shown first. */
const NUDGE_MS = 10 * 60_000;

/** Who in a group has to pay whom, and what the user owes and is owed entry by entry. */
export function groupSettlement(db: Database, user: User, groupId: number) {
  const { me } = requireGroup(db, user, groupId);
  const people = new Map(peopleOf(db, groupId).map((person) => [person.id, person]));
  const userIdOf = (id: number) => idOf(people.get(id) ?? { id, user_id: null });
  const nameOf = (id: number) => people.get(id)?.name ?? '';
  const balances = balancesOf(db, groupId);
  // What is settled comes last, and what concerns the same two people stands together.
  const debts = debtsOf(db, groupId).sort(
    (one, other) =>
      Number(one.open === 0) - Number(other.open === 0) ||
      one.creditor - other.creditor ||
      one.debtor - other.debtor,
  );
  const stateOf = ({ amount, open, said_paid }: Debt) => ({
    amount: toYuan(open > 0 ? open : amount),
    saidPaid: said_paid === 1,
    received: open === 0,
  });
  const advance = debts.reduce(
    (sum, { creditor, open }) => sum + (creditor === me.id ? open : 0),
    0,
  );
  return {
    total: toYuan([...balances.values()].reduce((sum, { paid }) => sum + paid, 0)),
    myShare: toYuan(balances.get(me.id)?.share ?? 0),
    mineAdvance: advance > 0 ? toYuan(advance) : null,
    transfers: evenOut(new Map([...balances].map(([id, { net }]) => [id, net]))).map(
      ({ from, to, amount }) => ({
        fromId: userIdOf(from),
        from: nameOf(from),
        toId: userIdOf(to),
        to: nameOf(to),
        amount: toYuan(amount),
      }),
    ),
    members: groupFor(db, user, groupId).members,
    dues: debts
      .filter(({ creditor }) => creditor === me.id)
      .map((debt) => ({
        recordId: debt.entry,
        userId: userIdOf(debt.debtor),
        name: nameOf(debt.debtor),
        ...stateOf(debt),
      })),
    myClaims: debts
      .filter(({ debtor }) => debtor === me.id)
      .map((debt) => ({
        recordId: debt.entry,
        payeeUserId: userIdOf(debt.creditor),
        ...stateOf(debt),
      })),
  };
}

/** What the user paid for others in all groups and has not got back. */
export function advanceOf(db: Database, user: User): { amount: number | null } {
  const groups = db.all<{ id: number; group_id: number }>(
    'SELECT id, group_id FROM group_people WHERE user_id = ?',
    user.id,
  );
  const open = groups.reduce(
    (sum, me) =>
      debtsOf(db, me.group_id).reduce(
        (more, { creditor, open: cents }) => more + (creditor === me.id ? cents : 0),
        sum,
      ),
    0,
  );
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
  const owes = debtsOf(db, groupId).some(
    ({ debtor, open, said_paid }) => debtor === me.id && open > 0 && !said_paid,
  );
  return { show: owes && isNew && !state?.nudge_off, ask: '', note: '' };
}
