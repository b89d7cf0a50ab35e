import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { findInTurns } from '../db/portion.ts';
import { updateRow } from '../db/rows.ts';
import { isFeatureOpen } from '../family/features.ts';
import { sendPush } from '../push/push.ts';
import type { Services } from '../services.ts';
import { moneyText, toCents } from '../values/cents.ts';
import { addDays, wallDay, wallTime } from '../values/clock.ts';
import { billOf, lastOn } from './cards/bill.ts';
import { storedCards } from './cards/cards.ts';
import { debtsOf } from './debts/debts.ts';
import { installmentsOf } from './installments/installments.ts';
import { savingsOf } from './savings/savings.ts';

/** Money that has to move by a day. */
interface Due {
  /** The same as long as it isn't settled. */
  id: string;
  title: string;
  body: string;
  /** The notice that tells of it leads there. */
  target: 'debt' | 'cards' | 'installments' | 'savings';
}

/** So many days ahead it is worth a word, and so many days after it still is. */
const AHEAD = 3;
const AFTER = 30;

type Person = Pick<User, 'id' | 'familyId'>;

/** What a user, or the family that saves together, has to see to now. */
export const duesOf = (db: Database, user: Person): Promise<Due[]> =>
  findInTurns([debtsDue, cardsDue, installmentsDue, savingsDue], (find) => find(db, user));

/** Tells days that are worth a word now. */
function dueDays() {
  const [first, last] = [addDays(wallDay(), -AFTER), addDays(wallDay(), AHEAD)];
  return (day: string | null): day is string => day !== null && day >= first && day <= last;
}

const owed = (cents: number, day: string) => `还差 ${moneyText(cents)}，${day.slice(5)} 到期。`;

function debtsDue(db: Database, { id: userId }: Person): Due[] {
  const isDue = dueDays();
  return debtsOf(db, userId).flatMap((debt) => {
    const day = debt.next_plan_date ?? debt.due_date;
    if (debt.status === 'done' || !isDue(day)) return [];
    const { id, direction, debtor, total_amount, repaid_amount } = debt;
    return {
      id: `debt-${id}-${day}`,
      title: direction === 'out' ? `该还${debtor}钱了` : `${debtor}该还你钱了`,
      body: owed(toCents(total_amount - repaid_amount), day),
      target: 'debt',
    };
  });
}

/** A statement stays until it is paid, however long ago it was due. */
function cardsDue(db: Database, { id: userId }: Person): Due[] {
  const soon = addDays(wallDay(), AHEAD);
  return storedCards(db, userId).flatMap((card) => {
    const { amount, day, isOpen } = billOf(db, card);
    if (!isOpen || day === null || day > soon) return [];
    return {
      // With each due day there is more to be paid.
      id: `card-${card.id}-${lastOn(card.repay_day ?? 1, soon)}`,
      title: `「${card.name}」该还款了`,
      body: owed(amount, day),
      target: 'cards',
    };
  });
}

function installmentsDue(db: Database, { id: userId }: Person): Due[] {
  const isDue = dueDays();
  return installmentsOf(db, userId).flatMap((plan) => {
    const day = plan.schedules.find(({ status }) => status === 'open')?.due_date ?? null;
    if (!isDue(day)) return [];
    return {
      id: `installment-${plan.id}-${day}`,
      title: `「${plan.title || plan.card_name}」该还一期了`,
      body: owed(toCents(plan.per_amount), day),
      target: 'installments',
    };
  });
}

function savingsDue(db: Database, { familyId }: Person): Due[] {
  if (!isFeatureOpen(db, familyId, 'savings')) return [];
  const isDue = dueDays();
  return (
    savingsOf(db, familyId)
      // Before its day a period can't be saved.
      .filter(({ dueNow, nextDueAt }) => dueNow && isDue(nextDueAt))
      .map(({ id, title, nextDueAt }) => ({
        id: `savings-${id}-${nextDueAt}`,
        title: `「${title}」该存一期了`,
        body: `${nextDueAt.slice(5)} 这一期，存了就记一下。`,
        target: 'savings',
      }))
  );
}

/** When people hear of it, once a day. */
const HOUR = '09:00:00';
const AT_ONCE = 20;
/** Nobody reads more notifications at a time. */
const MOST_TOLD = 20;

/** Sends some users what has come to be due for them since they last heard, and tells whether others wait. */
export async function tellDues({ db }: Pick<Services, 'db'>): Promise<boolean> {
  const users = db.all<{ id: number; familyId: number; told: string }>(
    `SELECT id, family_id AS familyId, dues_told AS told FROM users
      WHERE dues_at <= ? ORDER BY dues_at LIMIT ?`,
    wallTime(),
    AT_ONCE,
  );
  if (users.length === 0) return false;
  const today = `${wallDay()} ${HOUR}`;
  const next = today > wallTime() ? today : `${addDays(wallDay(), 1)} ${HOUR}`;
  const found = await findInTurns(users, async (user) => [{ user, dues: await duesOf(db, user) }]);
  const tell = ({ user, dues }: (typeof found)[number]) => {
    const told = new Set<string>(JSON.parse(user.told));
    const unheard = dues.filter(({ id }) => !told.has(id));
    for (const { title, body } of unheard.slice(0, MOST_TOLD)) {
      sendPush(db, user.id, { title, content: body, pref: 'repay' });
    }
    updateRow(db, 'users', user.id, {
      dues_at: next,
      dues_told: JSON.stringify(dues.map(({ id }) => id)),
    });
  };
  await db.whenFree(() => db.transaction(() => found.forEach(tell)));
  return true;
}
