import type { IntentResult } from '../../../contract/intent.ts';
import { money } from '../../../src/core/money.ts';
import { changeOf, correctionIn } from '../../../src/understand/offered.ts';
import type { User } from '../../auth/sessions.ts';
import type { Database } from '../../db/database.ts';
import { categoriesOf } from '../../ledger/categories.ts';
import { bookOf } from '../../ledger/seeds.ts';
import { understandFor } from '../../understanding/household.ts';
import type { Language } from '../talk/topics.ts';
import type { ChatAction } from './actions.ts';
import { categoryIn, inLanguage } from './wording.ts';

/** An entry that the user has been offered and hasn't stored. */
export interface PendingEntry {
  kind: 'record';
  client_key: string;
  draft: {
    amount: number;
    record_date: string;
    remark: string;
    category_name: string;
    type?: string;
    scope?: string;
  };
}

/**
 * The entry that waits, as a correction wants it: it has the key of its card, which then shows it. Null
 * where the correction is for another entry, or changes nothing that the card knows.
 */
export async function putRight(
  db: Database,
  user: User,
  { client_key, draft }: PendingEntry,
  result: IntentResult,
  language: Language,
): Promise<ChatAction | null> {
  const correct = correctionIn(result);
  const { amount: was, remark: noted, category_name } = draft;
  const change =
    correct && changeOf({ amount: was, remark: noted, category: category_name }, correct);
  // The card of the talk knows yuan and no choice between accounts.
  if (!change || change.currency || change.paid_with) return null;
  const { amount: sum = was, remark, category: filedUnder, ...day } = change;
  // Another thing may belong to another category.
  const named = remark ? (await understandFor(db, user, `${remark} ${sum}`)).record : null;
  const ofName = categoriesOf(db, user.familyId, bookOf(draft.scope), true).find(
    ({ name, type }) => name === filedUnder && type === (draft.type ?? 'expense'),
  );
  const category = ofName ?? named?.category_candidates[0];
  const right = {
    ...draft,
    ...day,
    amount: sum,
    ...(remark && { remark }),
    ...(category && { category_id: category.id, category_name: category.name }),
  };
  const what = `${right.remark || categoryIn(language, right.category_name)} ${money(sum)}`;
  return {
    kind: 'record',
    say: inLanguage(language, `改成「${what}」，写上吗？`, `"${what}" then. Shall I put it down?`),
    draft: right,
    client_key,
    ttl: 30,
  };
}
