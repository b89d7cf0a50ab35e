import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { requireRoom } from '../../db/room.ts';
import { insertRow, updateRow } from '../../db/rows.ts';
import { Refusal } from '../../http/refusal.ts';
import { reachableAccount } from '../../ledger/accounts.ts';
import { requireCategory } from '../../ledger/categories.ts';
import { toCents, toPositiveCents, toYuan } from '../../values/cents.ts';
import { wallDay, wallTime } from '../../values/clock.ts';
import { payOnce } from '../payments.ts';
import { billOf } from './bill.ts';

export interface CardForm {
  name?: string;
  bank?: string;
  credit_limit?: number;
  /** Null: not set, as with the two after it. */
  bill_day?: number | null;
  repay_day?: number | null;
  min_payment?: number | null;
}

export interface StoredCard {
  id: number;
  user_id: number;
  name: string;
  bank: string;
  credit_limit: number;
  bill_day: number | null;
  repay_day: number | null;
  min_payment: number | null;
  /** What was owed on it already when it was added, and the day of that; "" for long ago. */
  owed: number;
  owed_on: string;
  deleted_at: string | null;
}

const CARDS = 'SELECT * FROM cards WHERE user_id = ? AND deleted_at IS NULL';

export const storedCards = (db: Database, userId: number) =>
  db.all<StoredCard>(`${CARDS} ORDER BY id`, userId);

/** The credit cards of a user, each with what is owed on it now and what of that is to be repaid next. */
export const cardsOf = (db: Database, userId: number) =>
  storedCards(db, userId).map((card) => {
    const { amount, owed, day } = billOf(db, card);
    return {
      id: card.id,
      name: card.name,
      bank: card.bank,
      credit_limit: toYuan(card.credit_limit),
      current_balance: toYuan(owed),
      due_amount: toYuan(amount),
      due_day: day,
      bill_day: card.bill_day,
      repay_day: card.repay_day,
      min_payment: card.min_payment === null ? null : toYuan(card.min_payment),
    };
  });

/** What a user paid back on cards in a month, in cents. */
export function repaidOnCards(db: Database, userId: number, month: string): number {
  const repaid = db.get<{ amount: number | null }>(
    `SELECT sum(value) AS amount
       FROM cards JOIN records ON card_id = cards.id
      WHERE cards.user_id = ? AND plan_id IS NULL AND voided_at IS NULL
        AND confirm_status = 'confirmed' AND type = 'transfer' AND record_date LIKE ? || '%'`,
    userId,
    month,
  );
  return repaid?.amount ?? 0;
}

/** A card of the user; refuses every other id alike. */
export function requireCard(db: Database, userId: number, id: number): StoredCard {
  const card = db.get<StoredCard>(`${CARDS} AND id = ?`, userId, id);
  if (!card) throw new Refusal(404, '没有这张卡');
  return card;
}

/** The id itself when it is that of a card of the user, else null. */
export const cardOrNone = (db: Database, userId: number, id: number | null) =>
  id !== null && db.get(`${CARDS} AND id = ?`, userId, id) ? id : null;

/** Each is read with all that was bought with it lately. */
const MOST_CARDS = 100;

/** Adds a card. What is `owed` on it was spent before. */
export function addCard(db: Database, userId: number, form: CardForm & { owed?: number | null }) {
  requireRoom(db, 'cards', userId, MOST_CARDS);
  insertRow(db, 'cards', {
    user_id: userId,
    bank: '',
    credit_limit: 0,
    owed: notNegative(form.owed ?? 0),
    owed_on: wallDay(),
    ...valuesOf({ ...form, name: form.name ?? '' }),
  });
}

/** Changes what is given of a card. */
export function updateCard(db: Database, userId: number, id: number, form: CardForm) {
  requireCard(db, userId, id);
  const changes = valuesOf(form);
  if (Object.keys(changes).length > 0) updateRow(db, 'cards', id, changes);
}

/** The columns that a form names. */
function valuesOf({ name, bank, credit_limit, bill_day, repay_day, min_payment }: CardForm) {
  if (name?.trim() === '') throw new Refusal(400, '给卡起个名字吧');
  return {
    ...(name !== undefined && { name: name.trim() }),
    ...(bank !== undefined && { bank: bank.trim() }),
    ...(credit_limit !== undefined && { credit_limit: notNegative(credit_limit) }),
    ...(bill_day !== undefined && { bill_day: dayOfMonth(bill_day) }),
    ...(repay_day !== undefined && { repay_day: dayOfMonth(repay_day) }),
    ...(min_payment !== undefined && {
      min_payment: min_payment === null ? null : notNegative(min_payment),
    }),
  };
}

function notNegative(yuan: number): number {
  const cents = toCents(yuan);
  if (cents < 0) throw new Refusal(400, '金额不对，请检查一下');
  return cents;
}

function dayOfMonth(day: number | null): number | null {
  if (day === null || (Number.isInteger(day) && day >= 1 && day <= 31)) return day;
  throw new Refusal(400, '账单日和还款日是 1 到 31 号');
}

/** Takes a card off the list; entries and installment plans go on naming it. */
export function deleteCard(db: Database, userId: number, id: number) {
  requireCard(db, userId, id);
  db.run('UPDATE cards SET deleted_at = ? WHERE id = ?', wallTime(), id);
}

interface Payment {
  amount: number;
  record_date: string;
  client_key: string;
}

/** Books what was bought with a card. */
export function chargeCard(
  db: Database,
  user: User,
  id: number,
  form: Payment & { category_id?: number | null },
) {
  requireCard(db, user.id, id);
  const action = { type: 'expense', card_id: id, amount: toPositiveCents(form.amount) } as const;
  return payOnce(
    db,
    user,
    form.client_key,
    action,
    () => {
      const category_id = form.category_id ?? null;
      requireCategory(db, user.familyId, { category_id, type: 'expense', book: 'home' });
      return { ...action, category_id, remark: '刷卡', record_date: form.record_date };
    },
    true,
  );
}

/** Books money that went from an account to a card: it was spent when the card was charged. */
export function repayCard(
  db: Database,
  user: User,
  id: number,
  form: Payment & { account_id?: number | null },
) {
  const { name } = requireCard(db, user.id, id);
  const action = { type: 'transfer', card_id: id, amount: toPositiveCents(form.amount) } as const;
  return payOnce(
    db,
    user,
    form.client_key,
    action,
    () => ({
      ...action,
      account_id: accountOf(db, user, form.account_id ?? null),
      remark: `还${name}`,
      record_date: form.record_date,
    }),
    false,
  );
}

function accountOf(db: Database, user: User, id: number | null): number | null {
  const account = reachableAccount(db, user, id);
  if (id !== null && account === null) throw new Refusal(404, '没有这个账户');
  return account;
}
