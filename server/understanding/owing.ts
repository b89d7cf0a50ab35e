import type { IntentResult, ParsedHelp, ToldMoney } from '../../contract/intent.ts';
import { readLoan } from '../../src/understand/loans.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { debtsOf } from '../money/debts/debts.ts';
import { lineOf } from './line.ts';
import { accountCalled, ownAccountIn, placesMeant, placesOf } from './paidWith.ts';
import { repaysCard } from './readers/cardRepayments.ts';
import { guideTo, leadToDebts } from './readers/help.ts';
import { accountIn } from './words/accounts.ts';

/** What reads like an entry, 小李把200还我了, pays back a debt if the user has noted one. */
export function readDebtRepayment(
  db: Database,
  user: User,
  { text, record, records }: IntentResult,
  now: string,
): IntentResult | null {
  const given = !records && record?.amount ? (readLoan(text) ?? readGift(text)) : null;
  const { hint, direction } = given ?? {};
  const amount = record?.amount ?? null;
  const isNoted =
    hint &&
    debtsOf(db, user.id).some(
      (debt) =>
        debt.status !== 'done' && debt.direction === direction && debt.debtor.includes(hint),
    );
  const answer = isNoted && leadToDebts(lineOf(text, { now, people: [] }));
  return answer
    ? { text, ...answer, help: { ...answer.help, told: { amount, hint, direction } } as ParsedHelp }
    : null;
}

/** Who gave the user money, which may be what they owed: Tom paid me 90. */
function readGift(text: string): Pick<ToldMoney, 'hint' | 'direction'> | null {
  const [, english, chinese] = GAVE_ME.exec(text) ?? [];
  const hint = english ?? chinese;
  return hint ? { hint, direction: 'in' } : null;
}
const GAVE_ME =
  /^(?:my )?([a-z][a-z'’-]*) (?:just )?(?:paid|gave|sent) me\b|^([^\s\d，,给]{1,6}?)(?:今天|刚才?)?给了我/i;

/**
 * Names the card that a sentence repays as its user does: visa is the HSBC Visa, and 招行 that of this
 * bank. What it is repaid from comes along.
 */
export function nameCard(db: Database, user: User, result: IntentResult): IntentResult {
  const { help, text } = result;
  const said = help?.told?.hint;
  const [card, another] = said ? cardsMeant(db, user, said) : [];
  const named = card && !another && { hint: card.name };
  const from = help?.told?.amount
    ? accountBeside(db, user, text, [card?.name ?? '', said ?? ''])
    : null;
  return named || from
    ? {
        ...result,
        help: { ...help, told: { ...help?.told, ...named, account_id: from?.id } } as ParsedHelp,
      }
    : result;
}

/** The account that a sentence names beside a card: 还招行信用卡2300，从招行卡扣的. */
function accountBeside(db: Database, user: User, text: string, card: readonly string[]) {
  const named = card.find((name) => name && text.includes(name)) ?? '';
  const words = text.replace(named, CARD_PLACE);
  const accounts = placesOf(db, user).filter(({ kind }) => kind === 'account');
  const said = accountIn(words, 'expense');
  const name =
    ownAccountIn(words, { type: 'expense' }, accounts) ?? (said && accountCalled(said, accounts));
  return accounts.find((account) => account.name === name) ?? null;
}
const CARD_PLACE = ' · ';

/** What reads like an entry, paid 500 off the Blue card, repays a card that only its user calls so. */
export function readOwnCardRepayment(
  db: Database,
  user: User,
  { text, record, records }: IntentResult,
  now: string,
): IntentResult | null {
  if (records || !record?.amount) return null;
  const words = text.toLowerCase();
  const card = placesOf(db, user).find(
    ({ kind, name, bank }) =>
      kind === 'card' &&
      [name, bank].some((called) => {
        const own = called.toLowerCase();
        return own && words.includes(own) && repaysCard(words.replace(own, 'credit card'));
      }),
  );
  if (!card) return null;
  const guide = guideTo('cards')(lineOf(text, { now, people: [] }))?.help;
  const told = { hint: card.name, amount: record.amount };
  const result = { text, intent: 'help', help: { ...guide, todo: true, told } };
  return guide ? nameCard(db, user, result as IntentResult) : null;
}

/** What reads like a debt that is paid back, 还了招行3000, repays a card if the user has one of that name. */
export function readCardRepayment(
  db: Database,
  user: User,
  { text, help }: IntentResult,
  now: string,
): IntentResult | null {
  const { hint, amount, direction } = (help?.go === 'debts' && help.told) || {};
  if (!hint || !amount || direction !== 'out' || cardsMeant(db, user, hint).length === 0)
    return null;
  if (debtsOf(db, user.id).some(({ debtor }) => debtor.includes(hint))) return null;
  const guide = guideTo('cards')(lineOf(text, { now, people: [] }))?.help;
  if (!guide) return null;
  const result = { text, intent: 'help', help: { ...guide, todo: true, told: { hint, amount } } };
  return nameCard(db, user, result as IntentResult);
}

const cardsMeant = (db: Database, user: User, said: string) =>
  placesMeant(
    said,
    placesOf(db, user).filter(({ kind }) => kind === 'card'),
  );
