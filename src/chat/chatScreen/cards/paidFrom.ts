import type { DraftOf } from '../../../../contract/assistant';
import { openingAccount } from '../../../answers/record/openingAccount';

/** An entry with the account that the card on the home page would choose, where it has none yet. */
export async function withAccount(
  draft: DraftOf<'record'>,
  sentence: string,
): Promise<DraftOf<'record'>> {
  if (draft.account_id || draft.card_id) return draft;
  const { account } = await openingAccount('', sentence);
  return account ? { ...draft, account_id: account.id, account_name: account.name } : draft;
}
