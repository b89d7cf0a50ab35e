import type { IntentResult, ParsedRepayment } from '../../contract/intent.ts';
import { roundCents } from '../../src/core/money.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { type Member, membersOf } from '../family/families.ts';
import { usualAccount } from '../ledger/accounts.ts';
import { settlementFor } from '../ledger/settlement.ts';
import { debtsOf } from '../money/debts/debts.ts';

const SUM = /[¥￥]?(\d+(?:\.\d{1,2})?)\s*(?:块钱?|元|yuan)?/i;

/** What is left of such a sentence once the name reads @ and the sum #, without blanks and marks. */
const GAVE = /^(?:记一笔)?我?(?:今天|刚才?)?(?:(?:还给?|转给)@?了?@(?:钱|了)?#|把#还给?@)了?$/;
const GOT = /^(?:记一笔)?@(?:今天|刚才?)?(?:还|转)给?了?我(?:钱|了)?#了?$/;
const GAVE_EN = /^i?(?:just)?(?:repaid@#|paid@back#|paidback@#|paid#backto@)$/i;
const GOT_EN = /^@(?:just)?(?:repaidme#|paidmeback#|paidme#back)$/i;
/** The same only where the other one owes something: Tom paid me 90. */
const GAVE_ME = /^@(?:just)?(?:paid|gave|sent)me#$|^@(?:今天|刚才?)?给了?我#$/i;
const OPEN = /^(?:记一笔)?还款@#$/;

/**
 * Money that went from one member of the family to another so that they get even. A sentence that
 * doesn't say who gave it goes by who owes whom.
 */
export function readRepayment(db: Database, user: User, text: string): ParsedRepayment | null {
  const others = membersOf(db, user.familyId).filter(({ user_id }) => user_id !== user.id);
  const name = others
    .map(({ nickname }) => nickname)
    .filter((nickname) => text.includes(nickname))
    .sort((a, b) => b.length - a.length)[0];
  if (name === undefined) return null;
  const [before = '', ...after] = text.split(name);
  const rest = after.join(name);
  const sum = SUM.exec(rest) ?? SUM.exec(before);
  const amount = Number(sum?.[1]);
  if (!sum || !(amount > 0)) return null;
  const form = `${before}@${rest}`.replace(sum[0], '#').replace(/[\s，。,.!！~～]/g, '');
  const direction = directionOf(form);
  if (!direction) return null;
  const owed = owedBetween(db, user);
  const called = others.filter(({ nickname }) => nickname === name);
  const isOwed = ({ other, way }: (typeof owed)[number]) =>
    way === 'in' && called.some(({ user_id }) => user_id === other);
  if (GAVE_ME.test(form) && !owed.some(isOwed)) return null;
  // What was lent before the home kept such loans itself is paid back where it was noted.
  if (direction !== 'open' && isNoted(db, user, name, { amount, direction })) return null;
  return between(db, user, called, { amount, direction }, owed);
}

/** What is open between the user and each other member, and which way it would go. */
export const owedBetween = (db: Database, user: User) =>
  (settlementFor(db, user).transfers ?? []).flatMap(({ fromId, toId, amount }) => {
    if (fromId === user.id) return { other: toId, way: 'out' as const, amount };
    return toId === user.id ? { other: fromId, way: 'in' as const, amount } : [];
  });

/** Whether a debt of the user can be what is paid back. */
const isNoted = (
  db: Database,
  user: User,
  name: string,
  { amount, direction }: { amount: number; direction: 'in' | 'out' },
) =>
  debtsOf(db, user.id).some(
    (debt) =>
      debt.debtor === name &&
      debt.direction === direction &&
      roundCents(debt.total_amount - debt.repaid_amount) >= amount,
  );

/**
 * What one member lends another or pays back in other words is owed between the two, as all that they share:
 * a debt noted by one of them would stay when the other one settles up.
 */
export function readLoanAtHome(
  db: Database,
  user: User,
  { text, help }: IntentResult,
): ParsedRepayment | null {
  const { name, hint, amount, direction } = (help?.go === 'debts' && help.told) || {};
  const who = name ?? hint;
  // 小雨欠我50 tells of no money that went anywhere.
  if (!who || !amount || !direction || /欠|\bowes?\b/i.test(text)) return null;
  const called = membersOf(db, user.familyId).filter(
    ({ user_id, nickname }) => user_id !== user.id && nickname.toLowerCase() === who.toLowerCase(),
  );
  if (called.length === 0 || (hint && isNoted(db, user, who, { amount, direction }))) return null;
  const money = between(db, user, called, { amount, direction });
  return name ? { ...money, is_loan: true } : money;
}

/** Money between the user and whoever is called so, with the accounts that both mostly use. */
function between(
  db: Database,
  user: User,
  called: readonly Member[],
  { amount, direction }: { amount: number; direction: 'in' | 'out' | 'open' },
  owed = owedBetween(db, user),
): ParsedRepayment {
  // Of several with that name the one is meant with whom this very sum is open.
  const open = owed.filter(
    ({ other, way, amount: sum }) =>
      sum === amount &&
      (direction === 'open' || way === direction) &&
      called.some(({ user_id }) => user_id === other),
  );
  const meant = called.length === 1 ? called[0]?.user_id : open.length === 1 && open[0]?.other;
  return {
    with_user_id: meant || null,
    name: called[0]?.nickname ?? '',
    people: called.map(({ user_id, username }) => ({
      user_id,
      username,
      account_id: usualAccount(db, user, user_id),
    })),
    account_id: usualAccount(db, user, user.id),
    amount,
    direction:
      direction === 'open' ? (owed.find(({ other }) => other === meant)?.way ?? null) : direction,
  };
}

function directionOf(form: string): 'out' | 'in' | 'open' | null {
  if (GAVE.test(form) || GAVE_EN.test(form)) return 'out';
  if ([GOT, GOT_EN, GAVE_ME].some((got) => got.test(form))) return 'in';
  return OPEN.test(form) ? 'open' : null;
}
