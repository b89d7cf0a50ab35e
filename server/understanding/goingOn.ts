/*
 * Follow-up questions are answered by replaying the conversation: every earlier line and the new
 * one are read in turn, and each step either alters the question so far or starts afresh. Nothing
 * is stored between calls, so the caller has to pass the earlier lines, oldest first.
 */
import type { IntentResult, ParsedQuery } from '../../contract/intent.ts';
import { asksWhereTo, namedAnew } from '../../src/understand/goesOn.ts';
import type { User } from '../auth/sessions.ts';
import type { Database } from '../db/database.ts';
import type { Book } from '../ledger/seeds.ts';
import { wallDay } from '../values/clock.ts';
import { findPeriod } from './days/periods.ts';
import { understandFor } from './household.ts';
import { inOneWording } from './wording/wording.ts';

/** What a question asks for that goes on from those before it; null when it stands alone. */
export async function goOnFrom(
  db: Database,
  user: User,
  before: readonly string[],
  line: string,
  open?: Book,
): Promise<IntentResult | null> {
  // A line that names nothing anew and doesn't ask where the money went is left to the caller,
  // before any replay.
  if (!namedAnew(line) && !asksWhereTo(line)) return null;
  let asked: IntentResult | null = null;
  for (const said of [...before, line]) asked = await next(db, user, asked, said, open);
  return asked;
}

async function next(
  db: Database,
  user: User,
  asked: IntentResult | null,
  said: string,
  open?: Book,
): Promise<IntentResult | null> {
  // Without its keyword the question covers all spending again, while its days and other limits
  // stay.
  if (asked?.query && asksWhereTo(said)) {
    return { ...asked, text: said, query: { ...asked.query, keyword: null } };
  }
  const other = namedAnew(said);
  if (other && asked?.query) {
    return { ...asked, query: await changed(db, user, asked.query, other) };
  }
  const result = await understandFor(db, user, said, undefined, open);
  // Anything but a question about spending ends the chain, so a later follow-up has nothing to
  // build on.
  return result.intent === 'query' && /^spend_/.test(result.query?.kind ?? '') ? result : null;
}

/** A question with other days, or about another thing or person. */
async function changed(
  db: Database,
  user: User,
  query: ParsedQuery,
  other: string,
): Promise<ParsedQuery> {
  // A bare word is no question yet, so it is put into a full one that the usual readers
  // understand.
  const whole = /[一-龥]/.test(other) ? `${other}花了多少` : `how much did we spend on ${other}`;
  const { query: named } = await understandFor(db, user, whole, undefined, query.scope);
  // The full question may bring days that nobody named; the earlier range gives way only when the
  // words themselves hold a period.
  const hasDays = findPeriod(inOneWording(other), wallDay(), 'past') !== null;
  return {
    ...query,
    ...(hasDays &&
      named && { from: named.from, to: named.to, range_ambiguity: named.range_ambiguity ?? null }),
    ...(named?.keyword && { keyword: named.keyword }),
    ...(named?.who && { who: named.who }),
    ...(named?.scope && { scope: named.scope }),
  };
}
