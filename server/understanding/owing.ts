import type { IntentResult } from '../../src/understand/intent.ts';
import { readLoan } from '../../src/understand/loans.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { storedCards } from '../money/cards/cards.ts';
import { debtsOf } from '../money/debts/debts.ts';
import { lineOf } from './line.ts';
import { leadToDebts } from './readers/help.ts';

/** What reads like an entry, 小李把200还我了, pays back a debt if the user has noted one. */
export function readDebtRepayment(
  db: Database,
  user: User,
  { text, record, records }: IntentResult,
  now: string,
): IntentResult | null {
  const { hint, direction } = (!records && record?.amount && readLoan(text)) || {};
  const isNoted =
    hint &&
    debtsOf(db, user.id).some(
      (debt) =>
        debt.status !== 'done' && debt.direction === direction && debt.debtor.includes(hint),
    );
  const answer = isNoted && leadToDebts(lineOf(text, { now, people: [] }));
  return answer ? { text, ...answer } : null;
}

/** Spells the card that a sentence speaks of as its user does: visa is the Visa. */
export function nameCard(db: Database, user: User, result: IntentResult): IntentResult {
  const { help } = result;
  const said = help?.told?.hint;
  if (!said) return result;
  const spelt = storedCards(db, user.id)
    .map(({ name }) => {
      const at = name.toLowerCase().indexOf(said.toLowerCase());
      return at < 0 ? '' : name.slice(at, at + said.length);
    })
    .find(Boolean);
  return { ...result, help: { ...help, told: { ...help.told, hint: spelt ?? said } } };
}
