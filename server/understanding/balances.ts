/*
 * Turns a sentence that tells how much is in an account into a help answer which carries the
 * account and the sum. It changes no balance itself, and gives null for what it can't take as such
 * a statement.
 */
import type { IntentResult } from '../../contract/intent.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import { accountsOf } from '../ledger/accounts.ts';
import { lineOf } from './line.ts';
import { guideTo } from './readers/help.ts';
import { accountMeant, accountNamed } from './words/accounts.ts';

const ASKS = /多少|几[块元百千]|[吗么呢?？]|够|\b(?:how|what|is there|enough|do i)\b/i;

/** Who tells what is in an account, and doesn't ask, wants its balance set: my ICBC card has 12400 in it now. */
export function readBalance(
  db: Database,
  user: User,
  text: string,
  now: string,
): IntentResult | null {
  const line = lineOf(text, { now, people: [] });
  const [sum, another] = line.sums;
  const said = accountNamed(text);
  // With two sums it would be open which one is the balance, so such a sentence is declined just
  // like a question.
  if (!sum || another || !said || ASKS.test(text)) return null;
  const accounts = accountsOf(db, user);
  const hint = accountMeant(
    said,
    accounts.map(({ name }) => name),
  );
  // An account that already has exactly this balance leaves nothing to do.
  const isSet = accounts.some(({ name, balance }) => name === hint && balance === sum.amount);
  const help = guideTo('accounts')(line)?.help;
  if (!hint || isSet || !help) return null;
  const told = { hint, amount: sum.amount };
  return { text, intent: 'help', help: { ...help, todo: true, told } };
}
