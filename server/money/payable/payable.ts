import type { Payable } from '../../../contract/money.ts';
import { nextDay } from '../../../src/core/recurrence.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { MOST_KEPT, MOST_LISTED } from '../../db/room.ts';
import { OPEN, readReminders } from '../../reminders/reminders.ts';
import { placesMeant } from '../../understanding/paidWith.ts';
import { topicsIn } from '../../understanding/words/words.ts';
import { toCents, toYuan } from '../../values/cents.ts';
import { addDays, daysBetween, wallDay } from '../../values/clock.ts';
import { billOf, nextBillOf } from '../cards/bill.ts';
import { storedCards } from '../cards/cards.ts';
import { debtsOf } from '../debts/debts.ts';
import { installmentsOf } from '../installments/installments.ts';
import { rulesOf } from '../recurring/recurring.ts';

interface Question {
  from: string;
  to: string;
  of?: Payable['kind'];
  /** What it is called, or a part of that. */
  about?: string;
  /** "1": only what comes next of each. */
  next?: string;
}

/**
 * What a user has to pay in some days, soonest first. What wasn't paid in time belongs to today, and what
 * has no day to every question that names it.
 */
export function payablesFor(db: Database, user: User, asked: Question): Payable[] {
  const { from, to, of, about, next } = asked;
  const today = wallDay();
  const all = [
    ...cardsOf(db, user, about),
    ...ofTitle(about, [
      ...reminded(db, user, about),
      ...recurring(db, user, to),
      ...installments(db, user),
      ...debts(db, user),
    ]),
  ].filter(({ kind, day }) => {
    if (of && kind !== of) return false;
    if (day === null) return Boolean(of ?? about);
    return day <= to && (day >= from || (day < today && from <= today));
  });
  const sorted = withoutReminded(all).sort(
    (a, b) => Number(dayOf(a) > dayOf(b)) - Number(dayOf(a) < dayOf(b)),
  );
  return next === '1' ? firstOfEach(sorted) : sorted;
}

function firstOfEach(all: readonly Payable[]): Payable[] {
  const firsts = new Map<string, Payable>();
  for (const each of all) {
    const key = `${each.kind} ${each.id}`;
    if (!firsts.has(key)) firsts.set(key, each);
  }
  return [...firsts.values()];
}

/** So many days may lie between a payment and the reminder of it. */
const BESIDE = 3;
/** No day has so many payments of the same sum. */
const MOST_ALIKE = 20;

/** Leaves out reminders of what is known already: 交房租 3000 beside the rent that books itself. */
function withoutReminded(all: readonly Payable[]): Payable[] {
  const known = Map.groupBy(
    all.filter(({ kind, day }) => kind !== 'reminder' && day !== null).map(inSmallLetters),
    ({ day, amount }) => `${numberOf(day)} ${amount}`,
  );
  const isKnown = (reminder: Payable) => {
    const { title, day, amount } = inSmallLetters(reminder);
    const beside = Array.from({ length: 2 * BESIDE + 1 }, (_, at) => numberOf(day) + at - BESIDE);
    return beside.some((near) =>
      known
        .get(`${near} ${amount}`)
        ?.slice(0, MOST_ALIKE)
        .some((other) => isCalled(other.title, title)),
    );
  };
  return all.filter((each) => each.kind !== 'reminder' || !isKnown(each));
}

/** A day as a number, which is quicker to reckon with. */
const numberOf = (day: string | null) =>
  day === null ? Number.NaN : daysBetween('1970-01-01', day);

const inSmallLetters = (payable: Payable) => ({ ...payable, title: payable.title.toLowerCase() });

/** Whether a title is named, also by more or by fewer words; both in small letters. */
const isCalled = (title: string, said: string) =>
  title.includes(said) || (title.length > 1 && said.includes(title));

const dayOf = ({ day }: Payable) => day ?? '9';

/** A card's bill, and what has been bought with it since, which the next one will ask for. */
function cardsOf(db: Database, user: User, about?: string): Payable[] {
  const cards = storedCards(db, user.id).map((card) => ({ ...card, kind: 'card' as const }));
  return (about ? placesMeant(about, cards) : cards).flatMap((meant) => {
    const card = cards.find(({ id }) => id === meant.id);
    if (!card) return [];
    const { id, name: title } = card;
    const bill = billOf(db, card);
    return [bill, nextBillOf(card, bill)]
      .filter(({ amount }) => amount > 0)
      .map(({ amount, day }) => ({ kind: 'card', id, title, day, amount: toYuan(amount) }));
  });
}

const PAYS =
  /[付交缴还]|[费租贷款税]|账单|\b(?:pay|bills?|fees?|rent|mortgage|loan|insurance|tax|due)\b/i;

function reminded(db: Database, user: User, about?: string): Payable[] {
  const latest = `${OPEN} AND type = 'custom' ORDER BY remind_at DESC LIMIT :most`;
  return readReminders(db, user, latest, { most: MOST_KEPT })
    .filter(({ title, amount }) => about || amount !== null || PAYS.test(title))
    .flatMap(({ id, title, amount, remind_at, next_at }) =>
      [remind_at, next_at]
        .filter((time, i) => i === 0 || time)
        .map((time) => ({
          kind: 'reminder' as const,
          id,
          title,
          day: time?.slice(0, 10) ?? null,
          amount,
        })),
    );
}

function recurring(db: Database, user: User, to: string): Payable[] {
  const rules = rulesOf(db, user.familyId);
  // A question may reach for centuries ahead. The sum of a year is whole where a home has up to 90 rules.
  const most = Math.ceil(MOST_LISTED / rules.length);
  return rules.flatMap((rule) => {
    if (rule.type !== 'expense' || !rule.next_run_at) return [];
    const days: string[] = [];
    const recurrence = `${rule.freq}:${rule.day_of_month ?? rule.day_of_week}`;
    let day = rule.next_run_at;
    for (; day <= to && days.length < most; day = nextDay(recurrence, addDays(day, 1))) {
      days.push(day);
    }
    const title = rule.remark || (rule.category_name ?? '');
    const { id, amount } = rule;
    return days.map((day) => ({ kind: 'recurring' as const, id, title, day, amount }));
  });
}

function installments(db: Database, user: User): Payable[] {
  const plans = installmentsOf(db, user.id).filter(({ remaining }) => remaining > 0);
  const most = Math.ceil(MOST_KEPT / plans.length);
  return plans.flatMap(({ id, title, card_name, per_amount, schedules }) =>
    schedules
      .filter(({ status }) => status === 'open')
      .slice(0, most)
      .map(({ due_date }) => ({
        kind: 'installment' as const,
        id,
        title: title || card_name,
        day: due_date,
        amount: per_amount,
      })),
  );
}

const debts = (db: Database, user: User): Payable[] =>
  debtsOf(db, user.id)
    .filter(({ direction, status }) => direction === 'out' && status !== 'done')
    .map(({ id, debtor, next_plan_date, due_date, total_amount, repaid_amount }) => ({
      kind: 'debt' as const,
      id,
      title: debtor,
      day: next_plan_date ?? due_date,
      amount: toYuan(toCents(total_amount - repaid_amount)),
    }));

/** Those that are called so, or else those for the same kind of thing: rent for 房租. */
function ofTitle(about: string | undefined, all: Payable[]): Payable[] {
  if (!about) return all;
  const said = about.toLowerCase();
  const called = all.filter(({ title }) => isCalled(title.toLowerCase(), said));
  const categoryOf = (words: string) => topicsIn(words, 'expense')[0]?.category;
  const category = categoryOf(said);
  return called[0] || !category
    ? called
    : all.filter(({ title }) => categoryOf(title.toLowerCase()) === category);
}
